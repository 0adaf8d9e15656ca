import { page } from '@/components/page';

/** What the platform's AI services earned a venue in a month, and two pages of its unattended operation. */
export const aiIncomeRoutes = {
  ManageRule: page(() => import('./ManageRulePage'), '管理规则', { guard: true }),
  PowerFailure: page(() => import('./PowerFailurePage'), '停电报备', { key: 'stadium-power-failure' }),
};
