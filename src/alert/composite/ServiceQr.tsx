import { Image } from 'kovan-component/image';
import { urlConstants } from 'kovan-util/urls';

export const serviceQrPath = '/assets/b/custom_service_qrcode.jpg';

/** The code that adds the platform's customer service in WeChat. */
export const ServiceQr = ({ size }: { size: number }) => (
  <Image
    size={size}
    mode="contain"
    source={{ uri: urlConstants.DATA + serviceQrPath }}
    accessibilityLabel="客服二维码"
  />
);
