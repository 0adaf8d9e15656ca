/*
 * Shows the income that can be settled, by kind of order, and starts the settlement. The totals
 * and the kinds load separately, and each reuses what its store already has. The button runs
 * `apply`, which picks the next page by whether a payee exists.
 */
import { BottomBar } from 'kovan-component/BottomBar';
import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';
import { FailedRequestsBar } from '../overview/RefreshablePage';
import { KindRows, useIncomeByKind } from './KindRows';
import { DaysLine, SumBand } from './parts';
import { useMonthFigures } from './useLoad';

function apply() {
  const { unSettlement, nav } = rootStore;
  // Without a card, the bank form comes first. The route check drops an answer that arrives after
  // the manager has left.
  const goOn = (hasCard: boolean) =>
    nav.isTopRouter('UnSettlement') && nav.navigate(hasCard ? 'SettlementCheck' : 'SettlementBank');
  ignoreFailure(unSettlement.hasPayee().then(goOn, unSettlement.rejectWith));
}

export default observer(function UnSettlementPage() {
  const { unSettlement, stadiumManagerBank } = rootStore;
  const { figures, range } = unSettlement;
  const requests = [useMonthFigures(), useIncomeByKind()];
  // Follows the store's own request state, so the page needs no flag for it.
  const busy = stadiumManagerBank.loading('fetchManagerBankList');
  return (
    <CardPage bottomBar={<BottomBar text="申请结算" busy={busy} onPress={apply} />}>
      <FailedRequestsBar requests={requests} />
      <DaysLine label="待结算日期" range={range} />
      <SumBand label="入账金额" fen={figures && (Number(figures.turnover) || 0)} />
      <KindRows totalRange={range} />
    </CardPage>
  );
});
