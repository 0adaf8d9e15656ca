import type { RouteMap } from 'kovan-state/routes';
import { lazy } from 'react';

export const homeRoutes: RouteMap = {
  HomeTab: { screen: lazy(() => import('./HomePage')), navigationOptions: { header: null }, label: '首页' },
  SwitchRole: {
    screen: lazy(() => import('./SwitchRolePage')),
    navigationOptions: { title: '选择场馆' },
    label: '选择场馆',
  },
};
