/*
 * Shows the turnover for the `financy` store's period, with a breakdown by kind of order.
 */
import { rootStore } from 'kovan-state/rootStore';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';
import { FailedRequestsBar } from '../overview/RefreshablePage';
import { useSummary } from '../overview/summary';
import { KindRows, useIncomeByKind } from './KindRows';
import { DaysLine, SumBand } from './parts';

export default observer(function TurnoverPage() {
  const { range } = rootStore.financy;
  const summary = useSummary();
  const kinds = useIncomeByKind();
  // `fen` stays `undefined` until the summary has loaded. After that, a missing or non-numeric
  // turnover counts as 0.
  return (
    <CardPage>
      <FailedRequestsBar requests={[summary, kinds]} />
      <DaysLine label="营业日期" range={range} />
      <SumBand fen={summary.data && (Number(summary.data.month_summary?.turnover) || 0)} />
      <KindRows totalRange={range} />
    </CardPage>
  );
});
