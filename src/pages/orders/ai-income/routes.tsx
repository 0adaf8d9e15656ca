import { page } from '@/components/screen/page';
import { onlyFromList } from '../turnover/routes';
import type { OpenedRow } from '../turnover/useOpenedRow';
import { withListButton } from '../turnover/withListButton';

const income = () => import('./ServiceIncomePage');

const guard = true;

/** Screens with the monthly income from the platform's AI services, and two screens for unattended venues. */
export const aiIncomeRoutes = {
  CurrentMonthIncomeNew: page(income, '本月AI精准降本增收', {
    guard,
    header: withListButton('CurrentMonthAddIncomeList'),
  }),
  CurrentMonthIncomeNewWidthDate: page<OpenedRow<{ date: string }>>(income, '当月AI精准降本增收', {
    guard,
    ...onlyFromList('CurrentMonthAddIncomeList'),
  }),
  AddBillIncome: page(() => import('./RobotOrdersPage'), '增加订场订单收益', { guard }),
  NewServiceCurrentMonthTotalIncome: page(() => import('./SamplePage'), '本月累计收益', { guard }),
  ManageRule: page<{ callback?: unknown }>(() => import('./ManageRulePage'), '管理规则', { guard }),
  PowerFailure: page(() => import('./PowerFailurePage'), '停电报备', { key: 'stadium-power-failure' }),
};
