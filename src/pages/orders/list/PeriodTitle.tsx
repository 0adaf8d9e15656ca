import { Text, type TextProps } from 'kovan-component/text';
import type { BillRecord } from '@/stores/orders/types';
import { periodLine } from './billRow';

/** When and where, narrow enough for one line beside a sum. */
export const PeriodTitle = ({ bill, ...text }: { bill: BillRecord } & TextProps) => (
  <Text size={28} lineHeight={44} color="black" family="DINCondensed-Bold" numberOfLines={1} {...text}>
    {periodLine(bill)}
  </Text>
);
