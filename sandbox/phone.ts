/**
 * Prepares tests that draw the app as on a phone. The toolkit stays real as far as it goes; what answers here is
 * the native half, which no test can run.
 */
import { NativeModules } from 'react-native';
import 'react-native-gesture-handler/jestSetup';

// The stand-ins for these check nothing, or leave out their children.
jest.unmock('react-native/Libraries/Components/ScrollView/ScrollView');
jest.unmock('react-native/Libraries/Components/RefreshControl/RefreshControl');

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

const secrets = new Map<string, string>();

Object.assign((globalThis as any).expo.modules, {
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
    setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
    deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
  },
});

NativeModules.RNCWebViewModule = { shouldStartLoadWithLockIdentifier() {} };
NativeModules.RNPermissions = { check: async () => 'granted', request: async () => 'granted' };

/** Timers that outlive a test would end the whole run. */
const timers = new Set<ReturnType<typeof setTimeout>>();
const start = globalThis.setTimeout;
globalThis.setTimeout = ((...args: Parameters<typeof setTimeout>) => {
  const timer = start(...args);
  timers.add(timer);
  return timer;
}) as typeof setTimeout;
afterAll(() => {
  for (const timer of timers) clearTimeout(timer);
});

const warn = console.warn;
console.warn = (...said: unknown[]) => {
  // Of the navigator: what its next version changes, and that functions as parameters can't be stored.
  if (!/InteractionManager|Non-serializable/.test(String(said[0]))) warn(...said);
};

jest.mock('expo-network', () => ({
  ...jest.requireActual('expo-network'),
  addNetworkStateListener: () => ({ remove() {} }),
}));
