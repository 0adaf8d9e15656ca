import { CustomItem } from 'kovan-component/item';
import { Skeleton } from 'kovan-component/Skeleton';
import { Text } from 'kovan-component/text';
import { styles } from 'kovan-style/style';
import type { ReactNode } from 'react';
import { Amount } from '@/components/Amount';

/** On the dark ground: the time that the cards below are about. */
export const TimeLine = ({ text }: { text: string }) => (
  <Text size={28} lineHeight={40} color="white" style={styles.plr32}>
    {text}
  </Text>
);

interface ValueRowProps {
  label: string;
  value: ReactNode;
  /** The value is still to come. */
  waits?: boolean;
}

/** A row of a `Group` that is only read. */
export const ValueRow = ({ label, value, waits }: ValueRowProps) => (
  <CustomItem
    divide
    showNext={false}
    label={label}
    value={waits ? <Skeleton width={200} height={32} /> : value}
  />
);

/** What a transfer is about to move. */
export const AmountRow = ({ label, fen }: { label: string; fen?: number }) => (
  <ValueRow label={label} value={<Amount fen={fen} size={64} room={10} color="black" />} />
);
