import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { render, screen } from '@testing-library/react-native';
import { Platform } from 'react-native';
import { PanGestureHandler } from 'react-native-gesture-handler';
import { createNavigation } from './header';

const Stack = createStackNavigator();

test.each([
  ['goes back on an iPhone', 'ios', undefined, true],
  ['does not go back on a page that disables it', 'ios', false, false],
  ['does not go back on Android, which has its own gesture for that', 'android', undefined, false],
] as const)('a drag to the right %s', (_, os, gesturesEnabled, expected) => {
  jest.replaceProperty(Platform, 'OS', os);
  render(
    <NavigationContainer initialState={{ routes: [{ name: 'home' }, { name: 'booking' }] }}>
      <Stack.Navigator screenOptions={createNavigation({ gesturesEnabled }) as object}>
        <Stack.Screen name="home">{() => null}</Stack.Screen>
        <Stack.Screen name="booking">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(screen.UNSAFE_getAllByType(PanGestureHandler).at(-1)!.props.enabled).toBe(expected);
});
