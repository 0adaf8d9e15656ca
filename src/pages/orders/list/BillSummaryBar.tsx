import { MainButton } from 'kovan-component/ActionButton';
import { Box } from 'kovan-component/Box';
import { createStyle } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { TotalsBar } from '@/components/list/TotalsBar';
import type { BillPage } from '@/stores/orders/types';
import { showsTransactionAmount } from './billRow';

const styles = createStyle({ buttons: { gap: 16 } });

export const creditedText = '入账金额合计：';

/** Buttons for a totals bar. `ops` maps their labels to their actions. */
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
  /** The latest page of the list, or `undefined` until one is loaded. */
  page: BillPage | undefined;
  failed: boolean;
  /** Whether to sum the credited amounts instead of the orders' prices. */
  settle?: boolean;
  text?: string;
  /**
   * Whether to show only one sum. By default, a venue that is paid by monthly statement sees two: the order
   * amount and the transaction amount.
   */
  singleSum?: boolean;
  children?: ReactNode;
}

/** Bar with the number of orders that a list has found, and their total amount. */
export const BillSummaryBar = observer((props: BillSummaryBarProps) => {
  const { page, settle, text = creditedText, singleSum, ...bar } = props;
  const { total_counts, total_cost, total_settle, total_money } = page?.total_data ?? {};
  const ifLoaded = (figure?: number) => page && (figure ?? 0);
  // Pass 0 until the totals are loaded, so that the bar already shows the labels for this venue and the
  // layout doesn't jump.
  const hasTransactionSum = showsTransactionAmount(page ? total_money : 0);
  const sums =
    !singleSum && hasTransactionSum
      ? [
          { label: '订单金额', fen: ifLoaded(total_cost) },
          { label: '交易金额', fen: total_money },
        ]
      : [{ label: text, fen: ifLoaded(settle ? total_settle : total_cost) }];
  return <TotalsBar spaced {...bar} count={ifLoaded(total_counts)} sums={sums} />;
});
