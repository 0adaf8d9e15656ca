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
import { earningSums, financeSums, hasOwnTotals, settledSums, waitingSums } from './sums';

const { getEarningBills, getFinanceBills, getSettleBills } = settleListService;

/** How each list loads its pages and calculates its totals, by route name. */
const presets = {
  BillListForEarning: { requestPage: getEarningBills, sumsOf: earningSums, isInStatement: false },
  BillListForFinance: { requestPage: getFinanceBills, sumsOf: financeSums, isInStatement: false },
  BillListForWaitingSettle: { requestPage: getSettleBills, sumsOf: waitingSums, isInStatement: true },
  BillListForHistorySettle: { requestPage: getSettleBills, sumsOf: settledSums, isInStatement: true },
};

/** The orders behind one line of a statement or report, with their totals below. */
export default observer(function SettleBillList({ route }: ScreenProps<'BillListForEarning'>) {
  const { requestPage, sumsOf, isInStatement } = presets[route.name as keyof typeof presets];
  const { params = {}, title = '' } = getParams({ route });
  const { venue } = currentScope();
  const getRef = useReloadOn(orderEvent);

  async function load(page: number) {
    const { data } = await requestPage(venue, page, params);
    return { rows: settleRowsOf(data), totals: data ?? {}, rowCount: data?.total_count };
  }

  return (
    <SafeView>
      <ListCard<SettleBillRow, SettleBillPage>
        queryKey={[venue, params]}
        load={load}
        perpage={settlePageSize}
        diffHeight={300}
        // If the tapped line of the statement or report passed its own totals, don't reload after an order is
        // cancelled: those totals would still include the order. Its row stays in the list instead, marked as
        // cancelled.
        getRef={hasOwnTotals(params) ? undefined : getRef}
        loadingText="加载中..."
        empty="暂无订单"
        renderItem={({ item, scrollRef: rows }) => (
          <SettleBillItem
            item={item}
            isInStatement={isInStatement}
            // Find the row by object identity, not by id: an order and its refund are two rows with the same
            // id.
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
