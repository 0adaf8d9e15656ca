import { DialogCenter } from 'kovan-component/dialog';
import { Image } from 'kovan-component/image';
import { Center, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';

const styles = createStyle({ sides: { paddingLeft: 0, paddingRight: 0 } });

/**
 * A poster that counts down the days until the venue goes online as an AI venue, with a button to share it.
 */
export default observer(() => {
  const { visible, url, close, shareTo } = rootStore.stadiumOnlineDowncount;
  return (
    <DialogCenter
      visible={visible}
      label="上线倒计时"
      center={false}
      centerH
      padding={0}
      height={1088}
      outStyle={styles.sides}
      onPress={close}
      onCancel={close}
    >
      <SizedBox height={347} />
      <Center
        width={684}
        height={506}
        color="black"
        bcolor="brand"
        style={styles.bw2}
        accessibilityLabel="关闭"
        onPress={close}
      >
        <Image source={{ uri: url }} width={680} height={502} mode="contain" aria-hidden />
      </Center>
      <SizedBox height={62} />
      <Center width={176} height={176} borderRadius={88} bcolor="brand" style={styles.bw1} onPress={shareTo}>
        <Center width={140} height={140} borderRadius={70} color="brand">
          <Text bold size={36} color="black">
            分享
          </Text>
        </Center>
      </Center>
    </DialogCenter>
  );
});
