import { Image } from 'kovan-component/image';
import { Card, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import type { ImageSourcePropType } from 'react-native';
import QRCode from 'react-native-qrcode-svg';

interface QrCodeViewProps {
  /** The text that the code holds. */
  value: string;
  /** In screen units. */
  size: number;
  getRef?: (view: any) => void;
}

export const QrCodeView = (props: QrCodeViewProps) => <QRCode {...props} />;

interface QrcodeProps extends QrCodeViewProps {
  name?: string;
  mobile?: string;
  /** The picture beside the name. */
  sex?: ImageSourcePropType;
  remark?: string;
}

/** A code that belongs to a person. */
export const Qrcode = ({ name, mobile, sex, remark, ...code }: QrcodeProps) => (
  <Card center color="white" style={styles.p48}>
    <QrCodeView {...code} />
    <Row centerV style={styles.mt24}>
      <Text size={32} bold>
        {name}
      </Text>
      {sex && <Image source={sex} size={32} style={styles.mlr12} />}
      <Text size={32}>{mobile}</Text>
    </Row>
    <Text size={24} color="label" style={styles.mt12}>
      {remark}
    </Text>
  </Card>
);
