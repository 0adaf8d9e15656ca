import { Carousel, type CarouselHandle } from 'kovan-component/Carousel';
import { Line } from 'kovan-component/Line';
import { Center, Column, Row } from 'kovan-component/layout';
import { Share } from 'kovan-component/share/share';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { toast } from 'kovan-state/toast';
import { styles } from 'kovan-style/style';
import { useRef, useState } from 'react';
import { RightText } from '@/components/screen/headerButtons';

const done = (text: string) => () => {
  Share.close();
  toast(text);
};

const steps = [
  { label: '现场勘测', checked: true },
  { label: '签署投资协议', checked: true },
  { label: '预约施工' },
  { label: '升级为AI场馆', is_ai: true },
];

const Try = ({ name, onPress }: { name: string; onPress: () => void }) => (
  <Row color="bg" padding={20} style={styles.m8} onPress={onPress}>
    <Text size={28}>{name}</Text>
  </Row>
);

export function Steps() {
  const carousel = useRef<CarouselHandle>(null);
  const [page, setPage] = useState(0);
  return (
    <Column>
      <Row wrap centerV>
        <Try
          name="分享"
          onPress={() => Share.ask({ weixin: done('已分享给好友'), timeline: done('已分享到朋友圈') })}
        />
        <Try
          name="只给好友"
          onPress={() => Share.ask({ title: '会员卡销售专项运营链接分享至', weixin: done('已分享给好友') })}
        />
        <Column color="black" padding={20}>
          <RightText onPressIn={() => rootStore.wrap.setCallback(() => toast('已保存'))}>保存</RightText>
        </Column>
      </Row>
      <Row>
        <Try name="上一页" onPress={() => carousel.current?.prev()} />
        <Try name="下一页" onPress={() => carousel.current?.next()} />
        <Center>
          <Text size={28}>第 {page + 1} 页</Text>
        </Center>
      </Row>
      <Carousel ref={carousel} onPageChange={setPage} style={styles.mtb16} pageWidth={600}>
        {['#6C8EAD', '#7FA99B', '#C9A66B', '#B5838D'].map((color) => (
          <Center key={color} height={240} borderRadius={15} color={color}>
            <Text size={32} color="white">
              {color}
            </Text>
          </Center>
        ))}
      </Carousel>
      <Carousel loop duration={1500} pageWidth={702} sneak={0}>
        {['周六全天比赛', '新到拍线三款'].map((text) => (
          <Center key={text} height={88} color="bg">
            <Text size={28}>{text}</Text>
          </Center>
        ))}
      </Carousel>
      <Line menus={steps} />
      <Line menus={steps.map((step) => ({ ...step, checked: true }))} />
    </Column>
  );
}
