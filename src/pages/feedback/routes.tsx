import { lazy } from 'kovan-state/lazy';
import type { RouteMap } from 'kovan-state/routes';
import type { ComponentType } from 'react';
import { createNavigationBlack, type HeaderOptions } from '@/components/header';
import { PageSwitch } from './PageSwitch';

const entry = (
  load: () => Promise<{ default: ComponentType<any> }>,
  label: string,
  header: HeaderOptions,
) => ({
  screen: lazy(load),
  navigationOptions: createNavigationBlack(header),
  label,
  guard: true,
  key: 'stadium-workform',
});

const detail = () => import('./WorkOrderPage');

export const feedbackRoutes: RouteMap = {
  Feedback: entry(() => import('./FeedbackPage'), '反馈', { headerTitle: <PageSwitch /> }),
  FeedbackDetail: entry(detail, '反馈详情', { title: '反馈详情' }),
  PlayerSuggestion: entry(() => import('./SuggestionsPage'), '球友反馈', { title: '球友意见' }),
  PlayerSuggestionDetail: entry(detail, '球友反馈详情', { title: '球友反馈详情' }),
};
