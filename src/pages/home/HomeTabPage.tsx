import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { useLayoutEffect } from 'react';
import { EveryHalfHour } from '@/components/screen/useNow';
import { Navigator, Screen } from './HomeNavigator';
import { HomePage } from './HomePage';
import { AITab, ManagementTab } from './laterTabs';

/** The first screen after signing in. A loading cover hides it until the Home tab has rendered. */
export default function HomeTabPage(props: ScreenProps<'HomeTab'>) {
  useLayoutEffect(() => rootStore.homeTab.enableHomeLoading(), []);
  useLayoutEffect(() => rootStore.homeTab.setOuterNavigation(props.navigation), [props.navigation]);
  return (
    <>
      <Navigator>
        <Screen name="Home" component={HomePage} initialParams={props.route.params} />
        <Screen name="HomeAI" component={AITab} />
        <Screen name="StadiumManager" component={ManagementTab} />
      </Navigator>
      {/* The app may stay open at the front desk for days, and no message says that a game has begun or
          ended. If another screen covers this one, it reloads once it is visible again. */}
      <EveryHalfHour onTick={rootStore.homeRefresh.forceRefreshCurrent} />
    </>
  );
}
