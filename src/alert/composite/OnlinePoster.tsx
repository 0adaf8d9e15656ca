import { MainButton } from 'kovan-component/ActionButton';
import { ImageBackground } from 'kovan-component/image';
import { Card, Center, Column, Flex, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { useState } from 'react';
import { QrCodeView } from '@/components/qrcodeViews';

const styles = createStyle({ poster: { paddingHorizontal: 37 } });

function share(url: string) {
  const { share, env } = rootStore;
  if (!url) return;
  const report = () => share.shareSuccess(share.ORDER_ONLINE);
  share.onWxShare(url, {
    beforeWeixinFn: report,
    beforeTimelineFn: report,
    onShared: () => env.toast('分享成功'),
  });
}

/** The poster of a venue that has gone online, as the server has filled it. */
export function Content() {
  const [{ url, stadium_name, stadium_qrcode, date }] = useState(rootStore.share.online);
  return (
    <Column centerH>
      <Card zeroMargin width={678} height={826} color="brand" centerH>
        <SizedBox height={24} />
        <Text bold size={36} lineHeight={48} color="black">
          您现在进入的是正式经营账号
        </Text>
        <Text size={28} lineHeight={48} color="black">
          为了经营安全,请妥善保管好账户及密码
        </Text>
        <Flex />
        <ImageBackground source={require('@/assets/dialogs/online-poster.webp')} size={670} borderRadius={15}>
          <Column style={styles.poster}>
            <SizedBox height={50} />
            <Text bold size={36} lineHeight={50} color="white" numberOfLines={1}>
              {stadium_name}
            </Text>
            <SizedBox height={8} />
            <Text size={54} lineHeight={80} color="white" numberOfLines={1}>
              {date}
            </Text>
            <SizedBox height={267} />
            <Center width={150} height={150} color="white">
              <QrCodeView value={stadium_qrcode || '场馆二维码'} size={getSize(135)} />
            </Center>
          </Column>
        </ImageBackground>
        <SizedBox height={4} />
      </Card>
      <SizedBox height={16} />
      <MainButton width={678} onPress={() => share(url)}>
        分享海报
      </MainButton>
    </Column>
  );
}
