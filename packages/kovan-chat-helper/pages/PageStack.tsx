import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import {
  CardStyleInterpolators,
  createStackNavigator,
  type StackNavigationOptions,
} from '@react-navigation/stack';
import { lessMotion } from 'kovan-component/motion';
import type { ReactElement } from 'react';
import { type PageRoute, pages } from './container';

const Stack = createStackNavigator<{ page: PageRoute }>();

const { forVerticalIOS, forHorizontalIOS, forNoAnimation, forFadeFromCenter } = CardStyleInterpolators;
const moves = {
  FloatFromBottom: forVerticalIOS,
  PushFromRight: forHorizontalIOS,
  Replace: forNoAnimation,
  Suspension: forFadeFromCenter,
};

const optionsOf = ({ scene = 'PushFromRight' }: PageRoute): StackNavigationOptions => ({
  headerShown: false,
  cardStyle: { flex: 1 },
  cardStyleInterpolator: lessMotion() ? forFadeFromCenter : moves[scene],
});

const noTitle = { enabled: false };

/** A stack of pages of its own, on which `navigate` works; its child is the first one. */
export const PageStack = ({ children }: { children: ReactElement }) => (
  <NavigationIndependentTree>
    <NavigationContainer ref={pages.setContainer} documentTitle={noTitle}>
      <Stack.Navigator>
        <Stack.Screen
          name="page"
          initialParams={{ view: children }}
          options={({ route }) => optionsOf(route.params)}
        >
          {({ route }) => route.params.view}
        </Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>
  </NavigationIndependentTree>
);
