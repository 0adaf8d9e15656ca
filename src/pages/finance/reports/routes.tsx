import { headerPart, type Load, page } from '@/components/screen/page';

const Help = headerPart(() => import('./FinanceHelpButton'));

/** The home's tile asks for it; a link or a typed address must not get round it. */
const key = 'stadium-financial-manage';

const robot = (load: Load) => page(load, '财务机器人', { key, header: { right: <Help /> } });

export const reportRoutes = {
  FinanceRobotPage: robot(() => import('./FinanceRobotPage')),
  RealTimeFinancePage: robot(() => import('./RealTimeFinancePage')),
  FinanceReportPage: robot(() => import('./FinanceReportPage')),
  // Only a link names it; its instructions are in that page's header.
  FinanceInstructionPage: robot(() => import('./FinanceRobotPage')),
  InvoicesPage: page(() => import('./InvoicesPage'), '发票管理', { key }),
  BusinessAnalysisPage: page(() => import('./analysis/BusinessAnalysisPage'), 'AI经营分析'),
};
