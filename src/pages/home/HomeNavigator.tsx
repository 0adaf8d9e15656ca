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
import { usePagerPosition } from 'kovan-component/tabs/usePagerPosition';
import type { Navigator as AppNavigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { setNav } from 'kovan-state/stores/nav';
import { type ReactNode, useEffect, useMemo } from 'react';
import { DrawerContent } from './drawer/DrawerContent';
import { SideDrawer } from './drawer/SideDrawer';
import { HomeFoot } from './HomeFoot';
import { HomeTabBar } from './HomeTabBar';
import { tabs } from './tabs';

/**
 * The tabs of the home screen, and the side drawer that slides over them. A swipe changes the tab. All tabs
 * are mounted from the start, but a `LazyTab` renders its content only when it is first shown.
 */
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
  const { scrollValue, onMove } = usePagerPosition(index);
  const guardedNavigation = useMemo(
    () => setNav(navigation as object as AppNavigator, rootStore.nav),
    [navigation],
  );
  // Uses `jumpTo` instead of `navigate`: the pager reports a page change late, and `navigate` could then
  // close a screen that has been opened on top in the meantime.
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
      drawer={<DrawerContent navigation={guardedNavigation} isHome withGuide />}
    >
      <Column flex color="black">
        <HomeTabBar index={index} pagerPosition={scrollValue} navigation={guardedNavigation} onTab={show} />
        <HeaderShownContext value>
          <Pager index={index} onIndexChange={show} onMove={onMove}>
            {routes.map(({ key }, tab) => (
              <Column key={key} flex role="tabpanel" aria-label={tabs[tab]!.label} tabIndex={0}>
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
