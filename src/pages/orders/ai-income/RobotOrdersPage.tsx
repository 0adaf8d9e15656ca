import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { thisMonth } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { DrillDownScreen } from '../turnover/DrillDownScreen';
import { PagedBillList } from '../turnover/PagedBillList';
import { serviceLists } from './lists';

/** Shows the current month's income from orders that the robot has placed. */
export default observer(() => {
  const { ai } = rootStore;
  const loadIncome = async () => ({ data: await ai.fetchKoRobotCurrentMonthIncome() });
  const request = useRequest(loadIncome, [thisMonth()], { quiet: true });
  return (
    <DrillDownScreen
      dateLine={null}
      fen={ai.getFigure('koRobotCurrentMonthIncome')}
      failure={request.failure}
      onReload={request.reload}
    >
      <PagedBillList list={serviceLists.AddBillIncomeList} />
    </DrillDownScreen>
  );
});
