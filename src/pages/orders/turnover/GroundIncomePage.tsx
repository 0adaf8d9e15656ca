import { rootStore } from 'kovan-state/rootStore';
import { useRequest } from 'kovan-state/useRequest';
import { today } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { DrillDownScreen } from './DrillDownScreen';
import { billLists } from './lists';
import { PagedBillList } from './PagedBillList';

/** Today's income from the courts, split by where the orders came from. */
export default observer(() => {
  const { home } = rootStore;
  // Load the amounts here too: the home screen only loads them while today is selected there.
  const loadFigures = async () => ({ data: await home.fetchGroundSituation() });
  const { failure, reload } = useRequest(loadFigures, [today()], { quiet: true });
  const situation = home.getFigure('groundSituation');
  const fen = (name: `${'total' | 'kovan' | 'manual'}_receive`) =>
    situation && (Number(situation[name]) || 0);
  return (
    <DrillDownScreen
      dateLine={null}
      fen={fen('total_receive')}
      failure={failure}
      onReload={reload}
      tabs={[
        {
          label: '来自Kovan',
          fen: fen('kovan_receive'),
          body: <PagedBillList list={billLists.GroundIncomeKovanList} />,
        },
        {
          label: '来自手动',
          fen: fen('manual_receive'),
          body: <PagedBillList list={billLists.GroundIncomeManualList} />,
        },
      ]}
    />
  );
});
