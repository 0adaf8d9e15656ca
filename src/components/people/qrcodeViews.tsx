import { Box } from 'kovan-component/Box';
import { Card, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { createStyle, styles } from 'kovan-style/style';
import QRCode from 'react-native-qrcode-svg';
import { SexIcon } from './SexIcon';

interface QrCodeViewProps {
  /** Text encoded in the QR code. */
  value: string;
  /** Side length in screen units: convert design units with `getSize`. */
  size: number;
  getRef?: (view: any) => void;
}

export const QrCodeView = (props: QrCodeViewProps) => <QRCode {...props} />;

interface QrcodeProps extends QrCodeViewProps {
  name?: string;
  mobile?: string;
  sex?: number;
  remark?: string;
}

const localStyles = createStyle({ person: { gap: 12 } });

/** A card with a person's QR code, name and phone number. */
export const Qrcode = ({ name, mobile, sex, remark, ...code }: QrcodeProps) => (
  <Card center color="white" style={styles.p48}>
    <Box role="img" aria-label={remark}>
      <QrCodeView {...code} />
    </Box>
    <Row centerV style={[styles.mt24, localStyles.person]}>
      <Text bold size={32} color="black">
        {name}
      </Text>
      {sex !== undefined && <SexIcon sex={sex} />}
      <Text size={32} color="black">
        {mobile}
      </Text>
    </Row>
    <Text center size={26} color="text2" style={styles.mt12}>
      {remark}
    </Text>
  </Card>
);
