import { lazy } from 'kovan-state/lazy';
import type { RouteMap } from 'kovan-state/routes';
import { HomeTab } from './loadHome';

const noHeader = { header: null };

export const homeRoutes: RouteMap = {
  HomeTab: { screen: HomeTab, navigationOptions: noHeader, label: '首页' },
  SwitchRole: { screen: lazy(() => import('./SwitchRolePage')), navigationOptions: noHeader },
};
