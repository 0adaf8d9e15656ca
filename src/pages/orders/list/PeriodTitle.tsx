import { Text } from 'kovan-component/text';
import type { BillRecord } from '@/stores/orders/types';
import { periodLine } from './billRow';

/**
 * An order's time and courts, in a narrow font that leaves room for an amount beside it. Wraps to a second
 * line if there are several courts.
 */
export const PeriodTitle = ({ bill }: { bill: BillRecord }) => (
  <Text size={28} lineHeight={44} color="black" family="DINCondensed-Bold" numberOfLines={2}>
    {periodLine(bill)}
  </Text>
);
