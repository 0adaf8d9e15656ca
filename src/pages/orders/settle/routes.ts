import { type Load, page } from '@/components/screen/page';
import type { SettleListParams } from '@/stores/orders/settleListService';

const lines = () => import('./SettleBillList');

/** Title and period are those of the line that leads to it. */
const list = <Params extends object>(load: Load, name: string) =>
  page<Params>(load, '', { key: 'stadium-bill-manage', label: `订单管理 - ${name}`, step: true });

export const settleRoutes = {
  BillListForEarning: list<{ params: SettleListParams }>(lines, '可结算列表'),
  BillListForFinance: list<{ params: SettleListParams }>(lines, '财务列表'),
  BillListForWaitingSettle: list<{ params: SettleListParams }>(lines, '待结算列表'),
  BillListForHistorySettle: list<{ params: SettleListParams }>(lines, '已结算列表'),
  BillSettlementList: list(() => import('./BillSettlementList'), '结算列表'),
};
