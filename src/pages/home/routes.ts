import type { RouteMap } from 'kovan-state/routes';
import { lazy } from 'react';
import { loadHome } from './loadHome';

const noHeader = { header: null };

export const homeRoutes: RouteMap = {
  HomeTab: { screen: lazy(loadHome), navigationOptions: noHeader, label: '首页' },
  SwitchRole: { screen: lazy(() => import('./SwitchRolePage')), navigationOptions: noHeader },
};
