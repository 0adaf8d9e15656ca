import QRCode from 'react-native-qrcode-svg';

interface QrCodeViewProps {
  /** The text that the code holds. */
  value: string;
  /** In screen units. */
  size: number;
  getRef?: (view: any) => void;
}

export const QrCodeView = (props: QrCodeViewProps) => <QRCode {...props} />;
