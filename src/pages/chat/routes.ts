import type { RouteMap } from 'kovan-state/routes';
import { lazy } from 'react';
import { createNavigationBlack } from '@/app/header';

export const chatRoutes: RouteMap = {
  Chat: {
    screen: lazy(async () => ({ default: (await import('@/pages/home/ComingTab')).ComingTab })),
    navigationOptions: createNavigationBlack({ title: '球友集合' }),
    label: '首页 - 模板分享',
    guard: true,
    key: 'stadium-friendship',
  },
};
