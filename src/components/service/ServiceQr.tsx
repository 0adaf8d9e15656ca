import { Image } from 'kovan-component/image';
import { urlConstants } from 'kovan-util/urls';
import { useState } from 'react';

export const serviceQrPath = '/assets/b/custom_service_qrcode.jpg';
const newerPath = '/assets/b/custom_service_qrcode_2.jpg';

/**
 * QR code for adding customer service as a contact in WeChat. With `isNew`, shows the new code, or the old
 * one if the new one is missing.
 */
export function ServiceQr({ size, isNew, onLoad }: { size: number; isNew?: boolean; onLoad?: () => void }) {
  const [isMissing, setMissing] = useState(false);
  return (
    <Image
      size={size}
      mode="contain"
      source={{ uri: urlConstants.DATA + (isNew && !isMissing ? newerPath : serviceQrPath) }}
      onLoad={onLoad}
      onError={() => setMissing(true)}
      accessibilityLabel="客服二维码"
    />
  );
}
