import { act, render, screen } from '@testing-library/react-native';
import { rootStore } from 'kovan-state/rootStore';
import { storage } from 'kovan-util/storage';
import { control, hasLoaded, press, signIn, start, text } from '../../sandbox/phoneSteps';
import { App } from './App';

/** The phone deciphers what its secure store answers, which takes longer than to tell of a link. */
jest.mock('expo-secure-store', () => {
  const store = jest.requireActual('expo-secure-store');
  const getItemAsync = async (key: string) => {
    await new Promise((done) => setTimeout(done, 30));
    return store.getItemAsync(key);
  };
  return { ...store, getItemAsync };
});

/**
 * Android makes the app's activity anew, in the same process, when the phone's font size, display size or language
 * changes, for those are not among its `configChanges`.
 */
test('whoever has signed in stays signed in when the phone draws the app anew', async () => {
  // He has agreed at an earlier start, so this one begins with the sign-in screen.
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
