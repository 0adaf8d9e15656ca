import { BottomBar } from 'kovan-component/BottomBar';
import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';
import { observer } from 'mobx-react-lite';
import { CardPage } from '@/components/form/FormPage';
import { FailureOf } from '../overview/PulledPage';
import { KindRows, useKinds } from './KindRows';
import { DaysLine, SumBand } from './parts';
import { useFigures } from './useLoad';

function apply() {
  const { unSettlement, nav } = rootStore;
  const goOn = (hasCard: boolean) =>
    nav.isTopRouter('UnSettlement') && nav.navigate(hasCard ? 'SettlementCheck' : 'SettlementBank');
  quietly(unSettlement.hasPayee().then(goOn, unSettlement.rejectWith));
}

export default observer(function UnSettlementPage() {
  const { unSettlement, stadiumManagerBank } = rootStore;
  const { figures, range } = unSettlement;
  const answers = [useFigures(), useKinds()];
  const busy = stadiumManagerBank.loading('fetchManagerBankList');
  return (
    <CardPage bottomBar={<BottomBar text="申请结算" busy={busy} onPress={apply} />}>
      <FailureOf answers={answers} />
      <DaysLine label="待结算日期" range={range} />
      <SumBand label="入账金额" fen={figures && (Number(figures.turnover) || 0)} />
      <KindRows above={range} />
    </CardPage>
  );
});
