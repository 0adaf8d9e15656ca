import { headerPart, page } from '@/components/screen/page';
import type { WorkOrder } from '@/stores/feedback/workOrderApi';

const PageSwitch = headerPart(() => import('./PageSwitch'));
const key = 'stadium-workform';

export const feedbackRoutes = {
  HelpList: page(() => import('./HelpListPage'), '使用说明', { guard: true }),
  Feedback: page(() => import('./FeedbackPage'), '反馈', { key, header: { headerTitle: <PageSwitch /> } }),
  FeedbackDetail: page<{ item: WorkOrder; refresh?: () => void }>(
    () => import('./WorkOrderPage'),
    '反馈详情',
    { key, step: true },
  ),
  PlayerSuggestion: page(() => import('./SuggestionsPage'), '球友意见', { key, label: '球友反馈' }),
  PlayerSuggestionDetail: page<{ item: WorkOrder; refresh?: () => void }>(
    () => import('./WorkOrderPage'),
    '球友反馈详情',
    { key, step: true },
  ),
};
