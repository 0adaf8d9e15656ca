import { Image } from 'kovan-component/image';
import { Center, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import type { ActionLog } from 'kovan-util/actionLog';
import { urlConstants } from 'kovan-util/urls';
import type { SlideProps } from './Slide';
import { Headline, Slide } from './Slide';

const videos = [
  ['平台介绍', 'platform_introduction', require('@/assets/introduction/overview.webp')],
  ['经营管理云系统', 'business_management', require('@/assets/introduction/system.webp')],
  ['馆长手动营销系统', 'curator_manual_marketing', require('@/assets/introduction/push.webp')],
  ['全场景无人化智能营业', 'intelligent_business', require('@/assets/introduction/night.webp')],
] as const;

const styles = createStyle({
  panel: { marginTop: 32, padding: 24, gap: 24 },
  video: { gap: 12 },
  picture: { width: 307, height: 307 },
  play: { position: 'absolute', left: 16, bottom: 16 },
});

const play = (name: string, file: string, actionLog: ActionLog) =>
  rootStore.nav.navigate('VideoPage', {
    url: `${urlConstants.DATA}/assets/introduction_video/${file}.mp4`,
    actionLogWithTime: (seconds: number) => actionLog(['客服视频介绍', `观看${name}视频${seconds}秒`]),
  });

export const VideoSlide = ({ actionLog }: SlideProps) => (
  <Slide isShort>
    <Text center size={28} lineHeight={42} color="text2Dark">
      了解更多，点击观看
    </Text>
    <Headline center size={48} lineHeight={68} text="客服视频介绍" />
    <Row wrap spread color="surfaceDark" borderRadius={16} style={styles.panel}>
      {videos.map(([name, file, picture]) => (
        <Column key={name} style={styles.video} onPress={() => play(name, file, actionLog)}>
          <Column color="black" borderRadius={12} overflow="hidden">
            <Image aria-hidden source={picture} mode="cover" style={styles.picture} />
            <Center width={72} height={72} borderRadius={36} color="brand" style={styles.play}>
              <Icons name="arrow_right_" size={36} color="black" />
            </Center>
          </Column>
          <Text center size={28} lineHeight={42} color="white">
            {name}
          </Text>
        </Column>
      ))}
    </Row>
  </Slide>
);
