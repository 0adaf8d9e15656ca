import { page } from '@/components/screen/page';
import { rowOf } from '../turnover/routes';
import type { OpenedRow } from '../turnover/useOpenedRow';
import { withList } from '../turnover/withList';

const income = () => import('./ServiceIncomePage');

const guard = true;

/** What the platform's AI services earned a venue in a month, and two pages of its unattended operation. */
export const aiIncomeRoutes = {
  CurrentMonthIncomeNew: page(income, '本月AI精准降本增收', {
    guard,
    header: withList('CurrentMonthAddIncomeList'),
  }),
  CurrentMonthIncomeNewWidthDate: page<OpenedRow<{ date: string }>>(income, '当月AI精准降本增收', {
    guard,
    ...rowOf('CurrentMonthAddIncomeList'),
  }),
  AddBillIncome: page(() => import('./RobotOrdersPage'), '增加订场订单收益', { guard }),
  NewServiceCurrentMonthTotalIncome: page(() => import('./SamplePage'), '本月累计收益', { guard }),
  ManageRule: page<{ callback?: unknown }>(() => import('./ManageRulePage'), '管理规则', { guard }),
  PowerFailure: page(() => import('./PowerFailurePage'), '停电报备', { key: 'stadium-power-failure' }),
};
