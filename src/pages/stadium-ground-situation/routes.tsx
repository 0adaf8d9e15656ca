import type { RouteMap } from 'kovan-state/routes';
import { lazy } from 'react';
import { createNavigationBlack } from '@/app/header';
import { AiBroadcastHeaderAction } from './AiBroadcastHeaderAction';

export const groundSituationRoutes: RouteMap = {
  StadiumGroundLeaveSituation: {
    screen: lazy(() => import('./SituationPage')),
    navigationOptions: createNavigationBlack({
      title: '片场剩余情况',
      headerRightWraper: (navigation) => <AiBroadcastHeaderAction navigation={navigation} />,
    }),
    label: '首页 - 片场剩余情况',
    guard: true,
    key: '',
  },
};
