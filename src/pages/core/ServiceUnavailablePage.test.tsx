/** @jest-environment jsdom */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { toasts } from 'kovan-state/toast';
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { globalRoutes } from './routes';
import ServiceUnavailablePage from './ServiceUnavailablePage';

// React reads this flag to learn that updates are wrapped in `act`. Without it, React warns that
// the environment isn't set up for `act`.
(globalThis as any).IS_REACT_ACT_ENVIRONMENT = true;
// Defined only if the environment has no `ResizeObserver`. This one never reports a size.
globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
};

const { Navigator, Screen } = createStackNavigator();

it.each([
  ['cannot be closed if no other venue was open before', false, '升级维护中，请稍后再试'],
  ['can be closed to return to the previous venue', true, undefined],
])('the maintenance notice %s', async (_, canBack, text) => {
  // The container has to be in `document.body`, because the checks below search the whole
  // document.
  const root = createRoot(document.body.appendChild(document.createElement('div')));
  await act(async () =>
    root.render(
      <NavigationContainer>
        <Navigator>
          <Screen
            name="Notice"
            component={ServiceUnavailablePage as any}
            options={globalRoutes.ServiceUnavailablePage.navigationOptions as any}
            initialParams={{ canBack }}
          />
        </Navigator>
      </NavigationContainer>,
    ),
  );
  expect(Boolean(document.querySelector('[aria-label="返回"]'))).toBe(canBack);
  // Escape stands for the back action. With `canBack` false it must bring up the toast, and with
  // `canBack` true there must be none.
  const back = new KeyboardEvent('keydown', { key: 'Escape', bubbles: true });
  await act(async () => document.dispatchEvent(back));
  const toast = toasts.text;
  expect(toast?.text).toBe(text);
  // `toasts` outlives a case. The message of the first case would otherwise still be there in the
  // second, which expects `undefined`.
  toasts.text = null;
  await act(async () => root.unmount());
});
