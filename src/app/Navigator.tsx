import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import {
  CardStyleInterpolators,
  createStackNavigator,
  type StackNavigationOptions,
} from '@react-navigation/stack';
import { recordSystemBack } from 'kovan-component/DoubleTapGuard';
import { prefersReducedMotion } from 'kovan-component/motion';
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
import { HiddenWhenCovered } from '@/components/screen/HiddenWhenCovered';
import { createNavigation } from '@/components/screen/header';
import { PageBoundary } from '@/components/screen/PageBoundary';
import { ScreenPlaceholder } from '@/components/screen/ScreenPlaceholder';
import { renderedRoutes } from './addRoutes';
import { linking } from './links';
import { onNavigation } from './onNavigation';
import { scopedRouter } from './scopedRouter';

const Stack = createStackNavigator();

const PassThrough = ({ children }: { children?: ReactNode }) => children;

/**
 * Returns a component that renders its children once the stores of `stage` have loaded. If loading fails, the
 * screen shows the error and a 重试 button.
 */
const waitForStores = (stage: StoreStage) =>
  lazy(() => rootStore.boot.loadStores(stage).then(() => ({ default: PassThrough })), ScreenPlaceholder);
const storeGates = { none: PassThrough, home: waitForStores('home'), all: waitForStores('all') };

function WithStores({ stage, children }: { stage: keyof typeof storeGates; children?: ReactNode }) {
  const { boot } = rootStore;
  const [Ready] = useState(() =>
    boot.stage === 'all' || boot.stage === stage ? PassThrough : storeGates[stage],
  );
  return <Ready>{children}</Ready>;
}

/**
 * Wraps every screen, and gives it a navigator that checks whether the user may open a route. While the
 * screen has the focus, the `nav` store uses the same navigator.
 */
function GuardedScreen({ navigation, route }: ScreenProps) {
  const { screen: Screen, stores = 'all' } = routeRegistry()[route.name!]!;
  const guarded = setNav(navigation, rootStore.nav);
  globalThis.__navigation ??= guarded;
  useEffect(
    () => navigation.addListener('focus', () => rootStore.nav.setNavigation(guarded)),
    [navigation, guarded],
  );
  return (
    <HiddenWhenCovered takesFocus style={styles.flex}>
      <PageBoundary navigation={guarded}>
        <WithStores stage={stores}>
          <Screen navigation={guarded} route={route} />
        </WithStores>
      </PageBoundary>
    </HiddenWhenCovered>
  );
}

const plainHeader = createNavigation();

/**
 * Returns a screen's header options, or a plain header if they throw: the navigator renders all screens, so
 * an error there would take down the whole app.
 */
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
      ...(prefersReducedMotion() && {
        cardStyleInterpolator: ({ current }) => ({ cardStyle: { opacity: current.progress } }),
      }),
    };
  };
}

const Screens = observer(() => {
  const routes = routeRegistry();
  useEffect(() => renderedRoutes.set(routes), [routes]);
  return (
    <Stack.Navigator
      initialRouteName={rootStore.boot.firstRoute}
      screenOptions={screenOptions}
      screenListeners={screenListeners}
      UNSTABLE_router={scopedRouter}
    >
      {Object.entries(routes).map(([name, entry]) => (
        <Stack.Screen key={name} name={name} component={GuardedScreen} options={optionsOf(entry)} />
      ))}
    </Stack.Navigator>
  );
});

/**
 * Records each swipe back from the edge on an iPhone. Otherwise, a tap right after it could be blocked as the
 * second tap of a double tap.
 */
const screenListeners = { gestureEnd: recordSystemBack };

const screenOptions: StackNavigationOptions = {
  presentation: 'transparentModal',
  cardStyleInterpolator: CardStyleInterpolators.forHorizontalIOS,
  gestureDirection: 'horizontal',
  // Width of the strip along the screen's edge in which a swipe goes back. A wider strip would overlap
  // horizontally scrolling content, which starts right next to it.
  gestureResponseDistance: 20,
  // Without `flex`, a screen in a browser would grow with its content, and nothing in it could scroll.
  cardStyle: { flex: 1, backgroundColor: colors.black },
};

const noTitle = { enabled: false };

const container = createNavigationContainerRef<any>();
globalThis.__navigator = container as unknown as RootNavigator;

const handleStateChange = () => onNavigation(container.getRootState() as NavigationState);

export const Navigator = observer(
  () =>
    rootStore.boot.firstRoute && (
      <NavigationContainer
        ref={container}
        linking={linking}
        documentTitle={noTitle}
        onReady={handleStateChange}
        onStateChange={handleStateChange}
      >
        <Screens />
      </NavigationContainer>
    ),
);
