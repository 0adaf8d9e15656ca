/**
 * Set-up of the tests that render the app as on a phone. As much as possible of React Native is real; only
 * the native side, which no test can run, is replaced.
 */
import { NativeModules } from 'react-native';
import 'react-native-gesture-handler/jestSetup';

// The preset's mocks of these components check nothing, or don't render their children.
jest.unmock('react-native/Libraries/Components/ScrollView/ScrollView');
jest.unmock('react-native/Libraries/Components/RefreshControl/RefreshControl');

jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
// Give all lists a fixed size: a long list that can't measure its rows would render all of them.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  const size = (width: number, height: number) => () => ({ x: 0, y: 0, width, height });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: size(400, 900),
    measureFirstChildLayout: size(400, 900),
    measureItemLayout: size(400, 100),
  };
});

const secrets = new Map<string, string>();

const { expo } = globalThis as any;

/** A video player whose video loads immediately. */
class VideoPlayer extends expo.SharedObject {
  replace() {}
  async replaceAsync() {
    this.emit('sourceLoad', { duration: 6, availableVideoTracks: [] });
  }
  play() {}
  pause() {}
}

Object.assign(expo.modules, {
  ExpoMediaLibraryNext: { Album: class {}, Asset: class {}, Query: class {} },
  ExpoSecureStore: {
    getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
    setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
    deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
  },
  ExpoVideo: { VideoPlayer },
});

Object.defineProperty(NativeModules, 'ImageLoader', {
  value: { getSize: async () => ({ width: 320, height: 240 }), prefetchImage: async () => true },
});
NativeModules.RNCWebViewModule = { shouldStartLoadWithLockIdentifier() {} };

const grant = async (names: string[]) => Object.fromEntries(names.map((name) => [name, 'granted']));
NativeModules.RNPermissions = {
  check: async () => 'granted',
  request: async () => 'granted',
  checkMultiple: grant,
  requestMultiple: grant,
  checkNotifications: async () => ({ status: 'granted', settings: {} }),
  requestNotifications: async () => ({ status: 'granted', settings: {} }),
};

// Replace the preset's mock: it records every call, and React calls it all the time.
performance.now = Date.now;

/** All timers, to clear them after the tests: one that fired later would end the whole test run. */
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
console.warn = (...args: unknown[]) => {
  // Hides two warnings of the navigator: about changes in its next version, and about functions in params,
  // which can't be saved.
  if (!/InteractionManager|Non-serializable/.test(String(args[0]))) warn(...args);
};

jest.mock('expo-network', () => ({
  ...jest.requireActual('expo-network'),
  addNetworkStateListener: () => ({ remove() {} }),
}));

jest.mock('expo-contacts', () => ({
  getPermissionsAsync: async () => ({ accessPrivileges: 'all' }),
  ContactField: {},
  Contact: {
    getAllDetails: async () => [{ familyName: '周', givenName: '洋', phones: [{ number: '13910010077' }] }],
  },
}));
