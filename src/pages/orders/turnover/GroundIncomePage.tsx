import { rootStore } from 'kovan-state/rootStore';
import { useAnswer } from 'kovan-state/useAnswer';
import { today } from 'kovan-util/clock';
import { observer } from 'mobx-react-lite';
import { DrillDownScreen } from './DrillDownScreen';
import { billLists } from './lists';
import { PagedBillList } from './PagedBillList';

/** What the grounds earn today, by where the orders came from. */
export default observer(() => {
  const { home } = rootStore;
  // The home has them only while its chosen day is today.
  const ask = async () => ({ data: await home.fetchGroundSituation() });
  const { failure, reload } = useAnswer(ask, [today()], { quiet: true });
  const situation = home.known('groundSituation');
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
