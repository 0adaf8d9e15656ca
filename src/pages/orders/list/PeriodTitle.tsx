import { Text } from 'kovan-component/text';
import type { BillRecord } from '@/stores/orders/types';
import { periodLine } from './billRow';

/** When and where, narrow enough to stand beside a sum. Several courts take a second line. */
export const PeriodTitle = ({ bill }: { bill: BillRecord }) => (
  <Text size={28} lineHeight={44} color="black" family="DINCondensed-Bold" numberOfLines={2}>
    {periodLine(bill)}
  </Text>
);
