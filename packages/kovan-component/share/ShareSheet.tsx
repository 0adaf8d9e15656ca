import { Icons } from 'kovan-icon/Icons';
import { createStyle, getSize } from 'kovan-style/style';
import { eventBus } from 'kovan-util/eventBus';
import { View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useEventOverlay } from '../eventOverlay';
import { Center, Column, Row, SizedBox } from '../layout';
import { Popup } from '../Popup';
import { Text } from '../text';
import type { ShareOptions } from './share';

const styles = createStyle({
  bottom: { flex: 1, alignSelf: 'stretch', justifyContent: 'flex-end' },
  panel: { backgroundColor: '#fff' },
  targets: { minHeight: 320, gap: getSize(128) },
});

interface TargetProps {
  name: string;
  icon: string;
  color: string;
  event: string;
}

const Target = ({ name, icon, color, event }: TargetProps) => (
  <Column centerH onPress={() => eventBus.emit(event)}>
    <Center width={120} height={120} borderRadius={60} color={color}>
      <Icons name={icon} size={72} color="white" />
    </Center>
    <SizedBox height={16} />
    <Text size={24} color="black">
      {name}
    </Text>
  </Column>
);

export default function ShareSheet() {
  const { visible, values, close } = useEventOverlay<[ShareOptions?]>('share_dialog');
  const { title, visibleWeixin = true, visibleTimeline = true } = values[0] ?? {};
  const heading = title || '分享至';
  return (
    <Popup visible={visible} label={heading} dialogAnimation="slideBottom" onCancel={close} onOutside={close}>
      <View style={styles.bottom} pointerEvents="box-none">
        <SafeAreaView edges={['bottom']} style={styles.panel}>
          <Row height={80} spread centerV>
            <Center width={126} height={80} onPress={close}>
              <Text size={30} color="placeholder">
                取消
              </Text>
            </Center>
            <Text size={32} color="black" bold numberOfLines={1} style={{ flexShrink: 1 }}>
              {heading}
            </Text>
            <SizedBox width={126} />
          </Row>
          <SizedBox height={1} color="underline" />
          <Row center style={styles.targets}>
            {visibleWeixin && <Target name="微信好友" icon="wechat" color="#2FB06A" event="share_weixin" />}
            {visibleTimeline && <Target name="朋友圈" icon="shutter" color="brand" event="share_timeline" />}
          </Row>
        </SafeAreaView>
      </View>
    </Popup>
  );
}
