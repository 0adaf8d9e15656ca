import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import {
  CardStyleInterpolators,
  createStackNavigator,
  type StackNavigationOptions,
} from '@react-navigation/stack';
import { lessMotion } from 'kovan-component/motion';
import { fingerOutside } from 'kovan-component/SecondTap';
import { lazy } from 'kovan-state/lazy';
import type { NavigationState, RootNavigator, ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { type RouteEntry, routeRegistry } from 'kovan-state/routes';
import type { StoreStage } from 'kovan-state/stores/boot';
import { setNav } from 'kovan-state/stores/nav';
import { colors } from 'kovan-style/colors';
import { styles } from 'kovan-style/style';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useState } from 'react';
import { createNavigation } from '@/components/screen/header';
import { PageBoundary } from '@/components/screen/PageBoundary';
import { ScreenOnItsWay } from '@/components/screen/ScreenOnItsWay';
import { WhileOnTop } from '@/components/screen/WhileOnTop';
import { drawnRoutes } from './addRoutes';
import { linking } from './links';
import { onNavigation } from './onNavigation';
import { ownScreens } from './ownScreens';

const Stack = createStackNavigator();

const Pass = ({ children }: { children?: ReactNode }) => children;

/** Draws its children once the stores are there; a load that fails fails the screen, until 重试. */
const after = (stage: StoreStage) =>
  lazy(() => rootStore.boot.loadStores(stage).then(() => ({ default: Pass })), ScreenOnItsWay);
const waiting = { none: Pass, home: after('home'), all: after('all') };

function WithStores({ stage, children }: { stage: keyof typeof waiting; children?: ReactNode }) {
  const { boot } = rootStore;
  const [Ready] = useState(() => (boot.stage === 'all' || boot.stage === stage ? Pass : waiting[stage]));
  return <Ready>{children}</Ready>;
}

/** Every screen gets a navigator that passes the entry check, and hands it to the `nav` store while it shows. */
function GuardedScreen({ navigation, route }: ScreenProps) {
  const { screen: Screen, stores = 'all' } = routeRegistry()[route.name!]!;
  const guarded = setNav(navigation, rootStore.nav);
  globalThis.__navigation ??= guarded;
  useEffect(
    () => navigation.addListener('focus', () => rootStore.nav.setNavigation(guarded)),
    [navigation, guarded],
  );
  return (
    <WhileOnTop takesFocus style={styles.flex}>
      <PageBoundary navigation={guarded}>
        <WithStores stage={stores}>
          <Screen navigation={guarded} route={route} />
        </WithStores>
      </PageBoundary>
    </WhileOnTop>
  );
}

const plainHeader = createNavigation();

/** The navigator draws all screens: what one header throws would take the whole app with it. */
function headerOf(
  { navigationOptions }: RouteEntry,
  screen: ScreenProps,
): StackNavigationOptions | undefined {
  try {
    return navigationOptions?.(screen);
  } catch (cause) {
    const { message, stack } = cause as Error;
    rootStore.dev.add('screen', { message, stack });
    return plainHeader(screen);
  }
}

function optionsOf(entry: RouteEntry) {
  const { seeThrough } = entry;
  return (screen: ScreenProps<{ transition: string }>): StackNavigationOptions => {
    const slideUp = seeThrough || getParam(screen, 'transition') === 'SlideUp';
    return {
      ...(seeThrough && { cardStyle: styles.flex }),
      ...headerOf(entry, screen),
      ...(slideUp && { cardStyleInterpolator: CardStyleInterpolators.forVerticalIOS }),
      ...(lessMotion() && {
        cardStyleInterpolator: ({ current }) => ({ cardStyle: { opacity: current.progress } }),
      }),
    };
  };
}

const Screens = observer(() => {
  const routes = routeRegistry();
  useEffect(() => drawnRoutes.set(routes), [routes]);
  return (
    <Stack.Navigator
      initialRouteName={rootStore.boot.firstRoute}
      screenOptions={look}
      screenListeners={swipedBack}
      UNSTABLE_router={ownScreens}
    >
      {Object.entries(routes).map(([name, entry]) => (
        <Stack.Screen key={name} name={name} component={GuardedScreen} options={optionsOf(entry)} />
      ))}
    </Stack.Navigator>
  );
});

/** An iPhone's swipe from the edge. */
const swipedBack = { gestureEnd: fingerOutside };

const look: StackNavigationOptions = {
  presentation: 'transparentModal',
  cardStyleInterpolator: CardStyleInterpolators.forHorizontalIOS,
  gestureDirection: 'horizontal',
  // What can be scrolled sideways begins right behind it.
  gestureResponseDistance: 20,
  // In a browser a screen would otherwise grow with its content, and nothing in it could scroll.
  cardStyle: { flex: 1, backgroundColor: colors.black },
};

const noTitle = { enabled: false };

const container = createNavigationContainerRef<any>();
globalThis.__navigator = container as unknown as RootNavigator;

const changed = () => onNavigation(container.getRootState() as NavigationState);

export const Navigator = observer(
  () =>
    rootStore.boot.firstRoute && (
      <NavigationContainer
        ref={container}
        linking={linking}
        documentTitle={noTitle}
        onReady={changed}
        onStateChange={changed}
      >
        <Screens />
      </NavigationContainer>
    ),
);
