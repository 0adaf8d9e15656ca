import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import type { ReactNode } from 'react';
import { StatementLines, type StatementLinesProps, useUnfolded } from './StatementLines';

interface SplitCardsProps extends Pick<StatementLinesProps, 'lines' | 'titleOf' | 'settledFor'> {
  /** The total over the lines of the fees. */
  fees: ReactNode;
  /** The total over the lines of the income. */
  paidOut: ReactNode;
}

/** A statement of split payments, open or settled. The kind of venue decides which of its totals show. */
export const SplitCards = observer(({ fees, paidOut, ...statement }: SplitCardsProps) => {
  const { stadium } = rootStore;
  const lines = { ...statement, unfolded: useUnfolded() };
  const showsPaidOut = stadium.hasLimitAI(true, 1);
  return (
    <>
      {(showsPaidOut || !stadium.hasLimitAI(true)) && (
        <>
          {fees}
          <StatementLines {...lines} look="fees" />
        </>
      )}
      {showsPaidOut && paidOut}
      <StatementLines {...lines} look="income" />
    </>
  );
});
