import { headerPart, type ModuleLoader, page } from '@/components/screen/page';

const Help = headerPart(() => import('./FinanceHelpButton'));

/**
 * The permission that the home screen's tile for `FinanceRobotPage` checks. The routes require it too, so
 * that links and typed URLs can't bypass the check.
 */
const key = 'stadium-financial-manage';

const robot = (load: ModuleLoader) => page(load, '财务机器人', { key, header: { right: <Help /> } });

export const reportRoutes = {
  FinanceRobotPage: robot(() => import('./FinanceRobotPage')),
  RealTimeFinancePage: robot(() => import('./RealTimeFinancePage')),
  FinanceReportPage: robot(() => import('./FinanceReportPage')),
  // Only links lead here. Opens the same screen as `FinanceRobotPage`, whose header has a button for the
  // instructions.
  FinanceInstructionPage: robot(() => import('./FinanceRobotPage')),
  InvoicesPage: page(() => import('./InvoicesPage'), '发票管理', { key }),
  BusinessAnalysisPage: page(() => import('./analysis/BusinessAnalysisPage'), 'AI经营分析'),
};
