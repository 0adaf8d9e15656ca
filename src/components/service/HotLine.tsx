import { Text } from 'kovan-component/text';
import { mobileFilter } from 'kovan-util/phone';

export const HotLine = ({ phone, size, color }: { phone: string; size: number; color: string }) => (
  <Text size={size} color={color}>
    <Text bold size={size} color={color}>
      客服专线：
    </Text>
    <Text size={size} color={color} family="DINAlternate-Bold">
      {mobileFilter(phone)}
    </Text>
  </Text>
);
