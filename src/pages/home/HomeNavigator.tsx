import { HeaderShownContext } from '@react-navigation/elements';
import {
  createNavigatorFactory,
  type DrawerActionHelpers,
  type DrawerNavigationState,
  DrawerRouter,
  type DrawerRouterOptions,
  type ParamListBase,
  useNavigationBuilder,
} from '@react-navigation/native';
import { Column } from 'kovan-component/layout';
import { Pager } from 'kovan-component/tabs/Pager';
import { usePlace } from 'kovan-component/tabs/usePlace';
import type { Navigator as AppNavigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { setNav } from 'kovan-state/stores/nav';
import { type ReactNode, useEffect, useMemo } from 'react';
import { DrawerContent } from './drawer/DrawerContent';
import { SideDrawer } from './drawer/SideDrawer';
import { HomeFoot } from './HomeFoot';
import { HomeTabBar } from './HomeTabBar';
import { tabs } from './tabs';

/** Tabs to swipe, all of them there from the start, beneath a side drawer. */
function HomeFrame({ children }: { children: ReactNode }) {
  const { state, descriptors, navigation, render } = useNavigationBuilder<
    DrawerNavigationState<ParamListBase>,
    DrawerRouterOptions,
    DrawerActionHelpers<ParamListBase>,
    object,
    Record<string, any>
  >(DrawerRouter, { children });
  const { index, routes, history } = state;
  const isOpen = history.some(({ type }) => type === 'drawer');
  const { scrollValue, onMove } = usePlace(index);
  const guarded = useMemo(() => setNav(navigation as object as AppNavigator, rootStore.nav), [navigation]);
  // The pager reports its page late, and `navigate` would close a screen that was opened meanwhile.
  const show = (tab: number) => navigation.jumpTo(routes[tab]!.name);

  useEffect(() => {
    const { homeTab } = rootStore;
    if (homeTab.isDrawerOpen !== isOpen) homeTab.setDrawerOpenState(isOpen);
  }, [isOpen]);

  return render(
    <SideDrawer
      isOpen={isOpen}
      onOpen={navigation.openDrawer}
      onClose={navigation.closeDrawer}
      drawer={<DrawerContent navigation={guarded} isHome withGuide />}
    >
      <Column flex color="black">
        <HomeTabBar index={index} place={scrollValue} navigation={guarded} onTab={show} />
        <HeaderShownContext value>
          <Pager index={index} onIndex={show} onMove={onMove}>
            {routes.map(({ key }, at) => (
              <Column key={key} flex role="tabpanel" aria-label={tabs[at]!.label} tabIndex={0}>
                {descriptors[key]!.render()}
              </Column>
            ))}
          </Pager>
        </HeaderShownContext>
        <HomeFoot />
      </Column>
    </SideDrawer>,
  );
}

export const { Navigator, Screen } = createNavigatorFactory(HomeFrame)();
