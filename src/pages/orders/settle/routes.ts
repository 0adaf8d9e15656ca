import { type Load, page } from '@/components/screen/page';

const lines = () => import('./SettleBillList');

/** Title and period are those of the line that leads to it. */
const list = (load: Load, name: string) =>
  page(load, '', { key: 'stadium-bill-manage', label: `订单管理 - ${name}`, step: true });

export const settleRoutes = {
  BillListForEarning: list(lines, '可结算列表'),
  BillListForFinance: list(lines, '财务列表'),
  BillListForWaitingSettle: list(lines, '待结算列表'),
  BillListForHistorySettle: list(lines, '已结算列表'),
  BillSettlementList: list(() => import('./BillSettlementList'), '结算列表'),
};
