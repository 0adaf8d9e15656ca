import { Center } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import type { Color } from 'kovan-style/colors';
import { styles } from 'kovan-style/style';
import { HotLine } from './HotLine';
import { ServiceQr } from './ServiceQr';

interface CustomerServiceCardProps {
  mobile: string;
  color?: Color;
  isNewQrcode?: boolean;
}

/** Shows how to reach the platform's customer service: by WeChat or by phone. */
export const CustomerServiceCard = ({ mobile, color = 'bg', isNewQrcode }: CustomerServiceCardProps) => (
  <Center width={653} height={667} color={color}>
    <ServiceQr size={400} isNew={isNewQrcode} />
    <Text size={28} lineHeight={40} color="black" style={[styles.mt16, styles.mb48]}>
      识别二维码加客服微信
    </Text>
    <HotLine phone={mobile} size={40} color="#212121" />
  </Center>
);
