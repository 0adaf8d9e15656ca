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
// A long list that can't measure its rows would draw all that there are.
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

/** A film that is there at once. */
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

// The one of the preset remembers every call, and React asks all the time.
performance.now = Date.now;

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

jest.mock('expo-contacts', () => ({
  getPermissionsAsync: async () => ({ accessPrivileges: 'all' }),
  ContactField: {},
  Contact: {
    getAllDetails: async () => [{ familyName: '周', givenName: '洋', phones: [{ number: '13910010077' }] }],
  },
}));
