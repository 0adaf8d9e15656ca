import { NavigationContainer, NavigationIndependentTree } from '@react-navigation/native';
import {
  CardStyleInterpolators,
  createStackNavigator,
  type StackNavigationOptions,
} from '@react-navigation/stack';
import { prefersReducedMotion } from 'kovan-component/motion';
import type { ReactElement } from 'react';
import { type PageRoute, pages } from './container';

const Stack = createStackNavigator<{ page: PageRoute }>();

const { forVerticalIOS, forHorizontalIOS, forNoAnimation, forFadeFromCenter } = CardStyleInterpolators;
const transitions = {
  FloatFromBottom: forVerticalIOS,
  PushFromRight: forHorizontalIOS,
  Replace: forNoAnimation,
  Suspension: forFadeFromCenter,
};

const optionsOf = ({ scene = 'PushFromRight' }: PageRoute): StackNavigationOptions => ({
  headerShown: false,
  cardStyle: { flex: 1 },
  cardStyleInterpolator: prefersReducedMotion() ? forFadeFromCenter : transitions[scene],
});

const noTitle = { enabled: false };

/**
 * An independent navigation stack, separate from the app's routes and controlled by `navigate`. The child is
 * the first page.
 */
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
