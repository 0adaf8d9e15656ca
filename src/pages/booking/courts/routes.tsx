import type { RouteMap } from 'kovan-state/routes';
import { createNavigationBlack } from '@/components/header';
import { Situation } from '@/pages/home/next';
import { AiBroadcastHeaderAction } from './AiBroadcastHeaderAction';

export const groundSituationRoutes: RouteMap = {
  StadiumGroundLeaveSituation: {
    screen: Situation,
    navigationOptions: createNavigationBlack({
      title: '片场剩余情况',
      headerRightWraper: (navigation) => <AiBroadcastHeaderAction navigation={navigation} />,
    }),
    label: '首页 - 片场剩余情况',
    guard: true,
    key: '',
  },
};
