import { CustomItem } from 'kovan-component/item';
import { Skeleton } from 'kovan-component/Skeleton';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { Amount } from '@/components/Amount';

/** Shows the time that the cards below refer to. For dark backgrounds. */
export const TimeCaption = ({ text }: { text: string }) => (
  <Text size={28} lineHeight={40} color="white" style={styles.plr32}>
    {text}
  </Text>
);

interface ValueRowProps {
  label: string;
  value: ReactNode;
  /** Shows a placeholder while the value is loading. */
  isLoading?: boolean;
}

/** A read-only row of a `Group`. */
export const ValueRow = ({ label, value, isLoading }: ValueRowProps) => (
  <CustomItem
    divide
    showNext={false}
    label={label}
    value={isLoading ? <Skeleton width={200} height={32} /> : value}
  />
);

/** A row with the amount of a transfer. */
export const AmountRow = ({ label, fen }: { label: string; fen?: number }) => (
  <ValueRow label={label} value={<Amount fen={fen} size={64} room={10} color="black" />} />
);
