import { type GlyphName, Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { useEventOverlay } from '../eventOverlay';
import { Center, Column, Row, SizedBox } from '../layout';
import { Sheet } from '../Sheet';
import { Text } from '../text';
import type { ShareOptions } from './share';

const styles = createStyle({
  targets: { paddingTop: 56, gap: 128 },
});

interface TargetProps {
  name: string;
  icon: GlyphName;
  color: string;
  event: string;
}

const Target = ({ name, icon, color, event }: TargetProps) => (
  <Column centerH onPress={() => eventBus.emit(event)}>
    <Center width={120} height={120} borderRadius={60} color={color}>
      <Icons name={icon} size={72} color="white" />
    </Center>
    <SizedBox height={16} />
    <Text size={28} color="black">
      {name}
    </Text>
  </Column>
);

export default function ShareSheet() {
  const { visible, values, close } = useEventOverlay<[ShareOptions?]>('share_dialog');
  const { title, visibleWeixin = true, visibleTimeline = true } = values[0] ?? {};
  return (
    <Sheet visible={visible} title={title || '分享至'} cancelText="取消" onClose={close}>
      <Row center style={styles.targets}>
        {visibleWeixin && <Target name="微信好友" icon="wechat" color="#2FB06A" event="share_weixin" />}
        {visibleTimeline && <Target name="朋友圈" icon="shutter" color="brand" event="share_timeline" />}
      </Row>
    </Sheet>
  );
}
