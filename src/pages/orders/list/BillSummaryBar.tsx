import { MainButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { TotalsBar } from '@/components/list/TotalsBar';
import type { BillPage } from '@/stores/orders/types';
import { isTraded } from './billRow';

const styles = createStyle({ buttons: { gap: 16 } });

export const creditedText = '入账金额合计：';

/** The buttons of a totals bar, by their names. */
export const BarButtons = ({ ops }: { ops: Record<string, () => unknown> }) => (
  <Box row style={styles.buttons}>
    {Object.entries(ops).map(([name, onPress]) => (
      <MainButton key={name} small height={56} size={26} width={name.length * 26 + 36} onPress={onPress}>
        {name}
      </MainButton>
    ))}
  </Box>
);

interface BillSummaryBarProps {
  /** Nothing: not known yet. */
  page: BillPage | undefined;
  failed: boolean;
  /** Sums what is credited, not what the orders cost. */
  settle?: boolean;
  text?: string;
  /** Never the traded amount. */
  plain?: boolean;
  children?: ReactNode;
}

/** How many orders a list has found, and what they come to. */
export const BillSummaryBar = observer((props: BillSummaryBarProps) => {
  const { page, settle, text = creditedText, plain, ...bar } = props;
  const { total_counts, total_cost, total_settle, total_money } = page?.total_data ?? {};
  const known = (figure?: number) => page && (figure ?? 0);
  // Its words are there before the figures, so that nothing jumps when they come.
  const isSumTraded = isTraded(page ? total_money : 0);
  const sums =
    !plain && isSumTraded
      ? [
          { label: '订单金额', fen: known(total_cost) },
          { label: '交易金额', fen: total_money },
        ]
      : [{ label: text, fen: known(settle ? total_settle : total_cost) }];
  return <TotalsBar spaced {...bar} count={known(total_counts)} sums={sums} />;
});
