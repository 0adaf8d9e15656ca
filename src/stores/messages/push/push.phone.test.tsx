import { rootStore } from 'kovan-state/rootStore';
import { getDeviceToken } from 'kovan-util/requestParams';
import { DeviceEventEmitter, NativeModules } from 'react-native';
import { assembleStores } from '@/app/stores';
import { settled, signInAs, useSandbox } from '../../../../sandbox/testing';
import { timers } from '../../core/timers';
import { listenToPush } from './listen';
import { UmengPushStore } from './umengPush';

let mockSystem: 'android' | 'ios' = 'android';
jest.mock('kovan-platform/push', () => ({
  get push() {
    const phones = { ...require('kovan-platform/push/android'), ...require('kovan-platform/push/ios') };
    return phones[`${mockSystem}Push`];
  },
}));

assembleStores();
const sandbox = useSandbox();

const order = (bill_id: number) => ({ msg_type: 3, extra: { bill_id } });
const giveToken = (token: string) => (answer: (token: string) => void) => answer(token);

let aliases: string[];
let opened: jest.SpyInstance;
let stop = () => {};

function start(system: typeof mockSystem, modules: object) {
  mockSystem = system;
  Object.assign(
    NativeModules,
    { RNMessagePush: undefined, UMPushModule: undefined, AppDelegate: undefined },
    modules,
  );
  aliases = [];
  opened = jest.spyOn(rootStore.nav, 'push').mockImplementation(() => {});
  rootStore.addStore('umengPush', new UmengPushStore());
  stop = listenToPush();
}

async function signIn() {
  await rootStore.boot.loadStores();
  signInAs(sandbox(), 2);
  rootStore.umengPush.startPushSdk();
  rootStore.stadium.setInfo({ id: 103 });
  rootStore.nav.setRootState({ index: 0, routes: [{ key: 'home', name: 'HomeTab' }] } as any);
  await settled();
}

const openedOrders = () => opened.mock.calls.map(([, { billId }]) => billId);
const counts = () => sandbox().sent('notification/status').length;

afterEach(() => {
  stop();
  opened.mockRestore();
});

test('Android: reads the content from `extra`, and keeps a tap that arrives before any store exists', async () => {
  const change = (sign: string) => (alias: string, type: string, answer: (code: number) => void) => {
    aliases.push(`${sign}${type} ${alias}`);
    answer(200);
  };
  start('android', {
    RNMessagePush: {
      DidReceiveMessage: 'received',
      DidOpenMessage: 'opened',
      startPushSdk() {
        throw new Error('started already');
      },
      getDeviceToken: giveToken('android-token'),
      addAlias: change('+'),
      deleteAlias: change('-'),
    },
  });
  DeviceEventEmitter.emit('opened', { msg_id: '1', extra: JSON.stringify(order(1)) });
  await signIn();
  DeviceEventEmitter.emit('received', { msg_id: '2', extra: { json: JSON.stringify(order(2)) } });
  DeviceEventEmitter.emit('opened', { msg_id: '3', ...order(3), extra: undefined });
  await rootStore.umengPush.setAlias();
  await settled();
  expect([openedOrders(), counts(), getDeviceToken()]).toEqual([[1], 2, 'android-token']);
  await rootStore.user.logout();
  expect(aliases).toEqual(['+KOVAN prod_2', '-KOVAN prod_2']);
});

test('Android: supports a TurboModule, which returns its event names from a function', async () => {
  start('android', { RNMessagePush: { getConstants: () => ({ DidOpenMessage: 'opened' }) } });
  DeviceEventEmitter.emit('opened', { msg_id: '1', extra: order(1) });
  await signIn();
  expect(openedOrders()).toEqual([1]);
});

test('Android: a module that React Native cannot read does not prevent the start', () => {
  const consoleError = jest.spyOn(console, 'error').mockReturnValue();
  const get = () => {
    throw new Error('Unable to parse @ReactMethod annotation: RNMessagePush.addAlias()');
  };
  Object.defineProperty(NativeModules, 'RNMessagePush', { configurable: true, get });
  expect(listenToPush).not.toThrow();
  delete NativeModules.RNMessagePush;
  consoleError.mockRestore();
});

test.each([
  ['android', { RNMessagePush: { DidReceiveMessage: 'received', DidOpenMessage: 'opened' } }],
  ['ios', { UMPushModule: {} }],
  ['android', {}],
] as const)(
  '%s: a native shell that cannot remove an alias does not prevent the sign-out',
  async (system, modules) => {
    start(system, modules);
    await signIn();
    await rootStore.user.logout();
    await settled();
    expect(rootStore.user.isLogin()).toBe(false);
  },
);

test.each(['android', 'ios'] as const)(
  '%s: does not retry if the native shell has no push service',
  async (system) => {
    start(system, {});
    await signIn();
    const pause = jest.spyOn(timers, 'pause').mockResolvedValue();
    await rootStore.umengPush.setAlias();
    expect(pause).not.toHaveBeenCalled();
    pause.mockRestore();
  },
);

test('iOS: takes the whole record as the content, and a message that started the app opens only once', async () => {
  start('ios', {
    AppDelegate: { getLastNotificationData: async () => order(1) },
    UMPushModule: {
      setUmengSDK: giveToken('ios-token'),
      addAlias: async (alias: string) => aliases.push(`+${alias}`),
      deleteAlias: async (alias: string) => aliases.push(`-${alias}`),
    },
  });
  // The system may also report the message that started the app as an event.
  DeviceEventEmitter.emit('openUmengNotificationCallBack', order(1));
  await signIn();
  DeviceEventEmitter.emit('receiveUmengNotificationCallBack', order(2));
  DeviceEventEmitter.emit('openUmengNotificationCallBack', { json: JSON.stringify(order(3)) });
  await rootStore.umengPush.setAlias();
  await settled();
  expect([openedOrders(), counts(), getDeviceToken()]).toEqual([[1, 3], 3, 'ios-token']);
  await rootStore.user.logout();
  await signIn();
  expect([openedOrders(), aliases]).toEqual([
    [1, 3],
    ['+prod_2', '-prod_2'],
  ]);
});
