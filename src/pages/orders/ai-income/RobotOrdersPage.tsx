import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { thisMonth } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { DrillDownScreen } from '../turnover/DrillDownScreen';
import { PagedBillList } from '../turnover/PagedBillList';
import { serviceLists } from './lists';

/** This month's income from orders that the robot has handled. */
export default observer(() => {
  const { ai } = rootStore;
  const ask = async () => ({ data: await ai.fetchKoRobotCurrentMonthIncome() });
  const answer = useAnswer(ask, [thisMonth()], { quiet: true });
  return (
    <DrillDownScreen
      dateLine={null}
      fen={ai.known('koRobotCurrentMonthIncome')}
      failure={answer.failure}
      onReload={answer.reload}
    >
      <PagedBillList list={serviceLists.AddBillIncomeList} />
    </DrillDownScreen>
  );
});
