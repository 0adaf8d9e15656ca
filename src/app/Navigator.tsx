import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import {
  CardStyleInterpolators,
  createStackNavigator,
  type StackNavigationOptions,
} from '@react-navigation/stack';
import type { NavigationState, RootNavigator } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { type RouteEntry, setRouteRegistry } from 'kovan-state/routes';
import { setNav } from 'kovan-state/stores/nav';
import { type ComponentType, Fragment, type ReactNode, Suspense, use, useEffect } from 'react';
import { createNavigation } from '@/components/header';
import { linking } from './links';
import { onNavigation } from './onNavigation';
import { PageBoundary } from './PageBoundary';
import { routes } from './routes';

setRouteRegistry(routes);

const Stack = createStackNavigator();

interface ScreenProps {
  navigation: any;
  route: { name: string; params?: object };
}

/** These do without the stores of signed-in people. */
const beforeSignIn = ['BootIndex', 'Login'];

function WithStores({ children }: { children?: ReactNode }) {
  use(rootStore.boot.loadStores());
  return children;
}

/** Every screen gets a navigator that passes the entry check, and hands it to the `nav` store while it shows. */
function guardedScreen(name: string, Screen: ComponentType<any>) {
  const Ready = beforeSignIn.includes(name) ? Fragment : WithStores;
  return function GuardedScreen({ navigation, route }: ScreenProps) {
    const guarded = setNav(navigation, rootStore.nav);
    useEffect(
      () => navigation.addListener('focus', () => rootStore.nav.setNavigation(guarded)),
      [navigation, guarded],
    );
    return (
      <PageBoundary navigation={guarded}>
        <Suspense fallback={null}>
          <Ready>
            <Screen navigation={guarded} route={route} />
          </Ready>
        </Suspense>
      </PageBoundary>
    );
  };
}

const plainHeader = createNavigation();

function optionsOf({ navigationOptions }: RouteEntry) {
  return (screen: any): StackNavigationOptions => {
    const own = typeof navigationOptions === 'function' ? navigationOptions(screen) : navigationOptions;
    const slideUp = getParam(screen, 'transition') === 'SlideUp';
    return {
      ...plainHeader(screen),
      ...own,
      ...(own?.header === null && { header: undefined, headerShown: false }),
      ...(own?.gesturesEnabled === false && { gestureEnabled: false }),
      ...(slideUp && { cardStyleInterpolator: CardStyleInterpolators.forVerticalIOS }),
    };
  };
}

const screens = Object.entries(routes).map(([name, entry]) => (
  <Stack.Screen
    key={name}
    name={name}
    component={guardedScreen(name, entry.screen)}
    options={optionsOf(entry)}
  />
));

const look: StackNavigationOptions = {
  presentation: 'transparentModal',
  cardStyleInterpolator: CardStyleInterpolators.forHorizontalIOS,
  gestureDirection: 'horizontal',
  // In a browser a screen would otherwise grow with its content, and nothing in it could scroll.
  cardStyle: { flex: 1 },
};

const noTitle = { enabled: false };

const container = createNavigationContainerRef<any>();
globalThis.__navigator = container as unknown as RootNavigator;

const changed = () => onNavigation(container.getRootState() as NavigationState);

export const Navigator = () => (
  <NavigationContainer
    ref={container}
    linking={linking}
    documentTitle={noTitle}
    onReady={changed}
    onStateChange={changed}
  >
    <Stack.Navigator initialRouteName="BootIndex" screenOptions={look}>
      {screens}
    </Stack.Navigator>
  </NavigationContainer>
);
