import { SafeView } from 'kovan-component/SafeView';
import type { ScreenProps } from 'kovan-state/navigator';
import { getParams } from 'kovan-state/params';
import { currentScope } from 'kovan-state/scope';
import { observer } from 'mobx-react-lite';
import { ListCard } from '@/components/list/ListCard';
import { TotalsBar } from '@/components/list/TotalsBar';
import { useReloadOn } from '@/components/screen/useReloadOn';
import { orderEvent } from '@/stores/orders/changes';
import {
  type SettleBillPage,
  type SettleBillRow,
  settleListService,
  settlePageSize,
  settleRowsOf,
} from '@/stores/orders/settleListService';
import { SettleBillItem } from './SettleBillItem';
import { earningSums, financeSums, hasOwnFigures, settledSums, waitingSums } from './sums';

const { getEarningBills, getFinanceBills, getSettleBills } = settleListService;

/** By route. */
const presets = {
  BillListForEarning: { ask: getEarningBills, sumsOf: earningSums, ofStatement: false },
  BillListForFinance: { ask: getFinanceBills, sumsOf: financeSums, ofStatement: false },
  BillListForWaitingSettle: { ask: getSettleBills, sumsOf: waitingSums, ofStatement: true },
  BillListForHistorySettle: { ask: getSettleBills, sumsOf: settledSums, ofStatement: true },
};

/** The orders behind one line of a statement or a report, over what they come to. */
export default observer(function SettleBillList({ route }: ScreenProps<'BillListForEarning'>) {
  const { ask, sumsOf, ofStatement } = presets[route.name as keyof typeof presets];
  const { params = {}, title = '' } = getParams({ route });
  const { venue } = currentScope();
  const getRef = useReloadOn(orderEvent);

  async function load(page: number) {
    const { data } = await ask(venue, page, params);
    return { rows: settleRowsOf(data), totals: data ?? {}, rowCount: data?.total_count };
  }

  return (
    <SafeView>
      <ListCard<SettleBillRow, SettleBillPage>
        question={[venue, params]}
        load={load}
        perpage={settlePageSize}
        diffHeight={300}
        // Figures that can't follow a cancel keep their rows: the cancelled one is only marked.
        getRef={hasOwnFigures(params) ? undefined : getRef}
        loadingText="加载中..."
        empty="暂无订单"
        renderItem={({ item, scrollRef: rows }) => (
          <SettleBillItem
            item={item}
            ofStatement={ofStatement}
            // An order and its refund are two rows of one id.
            refresh={({ bill_status }) => rows.updateItem(rows.list.indexOf(item), { ...item, bill_status })}
          />
        )}
        footer={(page, failed) => (
          <TotalsBar
            spaced
            count={page && (page.total_count ?? 0)}
            failed={failed}
            {...sumsOf({ params, title, page })}
          />
        )}
      />
    </SafeView>
  );
});
