import { act, render, screen } from '@testing-library/react-native';
import { rootStore } from 'kovan-state/rootStore';
import { storage } from 'kovan-util/storage';
import { control, hasLoaded, press, signIn, start, text } from '../../sandbox/phoneSteps';
import { App } from './App';

/**
 * Delays the secure store: on a phone it has to decrypt its values, which takes longer than reading the link
 * that opened the app.
 */
jest.mock('expo-secure-store', () => {
  const store = jest.requireActual('expo-secure-store');
  const getItemAsync = async (key: string) => {
    await new Promise((done) => setTimeout(done, 30));
    return store.getItemAsync(key);
  };
  return { ...store, getItemAsync };
});

/**
 * Android recreates the app's activity in the same process when the phone's font size, display size or
 * language changes, as these aren't among its `configChanges`.
 */
test('a manager stays signed in when the phone recreates the app', async () => {
  // The manager has accepted the terms on an earlier start, so this one begins with the sign-in screen.
  await storage.set('userAgreeAndPrivacyAgree', true);
  start();
  await signIn('13800000001');
  await press(text('飞羽智能羽毛球馆'));
  await control('button', '添加订场');
  await act(async () => screen.unmount());
  render(<App />);
  await text('飞羽智能羽毛球馆');
  await hasLoaded(1000);
  expect(rootStore.nav.state?.routes.map(({ name }) => name)).toEqual(['SwitchRole']);
}, 90_000);
