import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StatementLines, type StatementLinesProps, useExpandedLines } from './StatementLines';

interface SplitCardsProps extends Pick<StatementLinesProps, 'lines' | 'titleOf' | 'settledFor'> {
  /** Total shown above the fee lines. */
  fees: ReactNode;
  /** Total shown above the income lines. */
  paidOut: ReactNode;
}

/**
 * The current or a past statement of a venue with split payments, which receives its share of every payment
 * at once. The type of venue determines which totals are shown.
 */
export const SplitCards = observer(({ fees, paidOut, ...statement }: SplitCardsProps) => {
  const { stadium } = rootStore;
  const lineProps = { ...statement, expandedLines: useExpandedLines() };
  const showsPaidOut = stadium.hasLimitAI(true, 1);
  return (
    <>
      {(showsPaidOut || !stadium.hasLimitAI(true)) && (
        <>
          {fees}
          <StatementLines {...lineProps} styleName="fees" />
        </>
      )}
      {showsPaidOut && paidOut}
      <StatementLines {...lineProps} styleName="income" />
    </>
  );
});
