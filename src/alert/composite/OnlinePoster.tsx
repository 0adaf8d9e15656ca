import { BrandButton } from 'kovan-component/button';
import { Card, Center, Column, Flex, SizedBox } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { useState } from 'react';
import { QrCodeView } from '@/components/qrcodeViews';

const styles = createStyle({ poster: { paddingLeft: 37 } });

function share(url: string) {
  const { share, env } = rootStore;
  if (!url) return;
  share?.onWxShare(url, {
    callback(failed: boolean) {
      if (failed) return;
      env.toast('分享成功');
      share.shareSuccess(share.ORDER_ONLINE);
    },
  });
}

/** The poster of a venue that has gone online, as the server has filled it. */
export function Content() {
  const [{ url, stadium_name, stadium_qrcode, date }] = useState(() => ({ ...rootStore.share?.online }));
  return (
    <Column centerH>
      <Card zeroMargin width={678} height={826} color="brand" centerH>
        <SizedBox height={24} />
        <Text bold size={36} lineHeight={48} color="#212121">
          您现在进入的是正式经营账号
        </Text>
        <Text size={28} lineHeight={48} color="#212121">
          为了经营安全,请妥善保管好账户及密码
        </Text>
        <Flex />
        <Column
          width={670}
          height={670}
          borderRadius={15}
          gradient={{ colors: ['#2B2F4A', '#FF8700'] }}
          style={styles.poster}
        >
          <SizedBox height={50} />
          <Text bold size={36} lineHeight={50} color="white">
            {stadium_name}
          </Text>
          <SizedBox height={8} />
          <Text size={54} lineHeight={80} color="white">
            {date}
          </Text>
          <SizedBox height={267} />
          <Center width={150} height={150} color="white">
            <QrCodeView value={stadium_qrcode || '场馆二维码'} size={getSize(135)} />
          </Center>
        </Column>
        <SizedBox height={4} />
      </Card>
      <SizedBox height={16} />
      <BrandButton zeroMargin width={678} onPress={() => share(url)}>
        分享海报
      </BrandButton>
    </Column>
  );
}
