import { type ModuleLoader, page } from '@/components/screen/page';
import type { SettleListParams } from '@/stores/orders/settleListService';

const loadSettleList = () => import('./SettleBillList');

/**
 * Creates the route for an order list. The list is opened from a line of a statement or report, which passes
 * its title and period.
 */
const list = <Params extends object>(load: ModuleLoader, name: string) =>
  page<Params>(load, '', { key: 'stadium-bill-manage', label: `订单管理 - ${name}`, step: true });

export const settleRoutes = {
  BillListForEarning: list<{ params: SettleListParams }>(loadSettleList, '可结算列表'),
  BillListForFinance: list<{ params: SettleListParams }>(loadSettleList, '财务列表'),
  BillListForWaitingSettle: list<{ params: SettleListParams }>(loadSettleList, '待结算列表'),
  BillListForHistorySettle: list<{ params: SettleListParams }>(loadSettleList, '已结算列表'),
  BillSettlementList: list(() => import('./BillSettlementList'), '结算列表'),
};
