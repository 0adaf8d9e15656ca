import { createElement } from 'react';
import { headerPart, page } from '@/components/page';
import { reportRoutes } from './reports/routes';

const key = 'stadium-settlement';

const RecordsButton = headerPart(() => import('./statement/RecordsButton'));

export const financyRoutes = {
  // The statement and its transfer-out
  AccountTobeSettledNew: page(() => import('./statement/CurrentStatementPage'), '结算转出', {
    key,
    label: '结算 - 详情',
  }),
  AccountTobeSettledAI: page(() => import('./statement/MonthStatementPage'), '结算对账单', {
    key,
    label: '月结算对账单',
    header: { right: createElement(RecordsButton) },
  }),
  Settle: page(() => import('./transfer/SettlePage'), '转出确认', { key, label: '结算 - 确认' }),
  // Records
  // The account that gets the money
  // Reports
  ...reportRoutes,
  // The finance home and the first settlement pages
};
