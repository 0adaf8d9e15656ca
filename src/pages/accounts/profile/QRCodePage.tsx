import { Avatar } from 'kovan-component/image';
import { Center, Column } from 'kovan-component/layout';
import { SafeView } from 'kovan-component/SafeView';
import { Text } from 'kovan-component/text';
import { rootStore } from 'kovan-state/rootStore';
import { createStyle, getSize } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { QrCodeView } from '@/components/people/qrcodeViews';
import { Background } from '../login/Background';

const styles = createStyle({
  page: { flexGrow: 1, paddingBottom: 32 },
  // The gap shrinks on a short screen, so that the whole QR code is visible.
  gap: { flexGrow: 1, minHeight: 96, maxHeight: 300 },
  ring: { marginTop: getSize(-64) },
});

/** Shows the user's QR code, which opens the door of an AI venue. */
export default observer(() => {
  const { user, stadiumManager } = rootStore;
  const code = stadiumManager.info.qr_code || user.info.user_qr;
  return (
    <SafeView keyboard>
      <Column centerH style={styles.page}>
        <Background />
        <Column style={styles.gap} />
        <Column centerH width={622} height={830} borderRadius={16} color="white20">
          <Center width={164} height={164} borderRadius={82} color="white" style={styles.ring}>
            <Avatar size={160} source={{ uri: user.avatar }} />
          </Center>
          <Text
            size={40}
            lineHeight={56}
            color="white"
            numberOfLines={1}
            style={[styles.mtb24, styles.mlr32]}
          >
            {user.info.username}
          </Text>
          <Center width={502} height={502} color="white">
            {code ? (
              <Column role="img" aria-label="进场二维码">
                <QrCodeView value={code} size={getSize(462)} />
              </Column>
            ) : (
              <Text size={32} color="text2">
                暂无二维码
              </Text>
            )}
          </Center>
          <Text size={28} color="white" style={styles.mt40}>
            在AI馆可扫描二维码开门进场
          </Text>
        </Column>
      </Column>
    </SafeView>
  );
});
