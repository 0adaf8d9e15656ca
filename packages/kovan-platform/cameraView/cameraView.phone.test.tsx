import { DeviceEventEmitter, NativeModules } from 'react-native';
import { androidView } from './android';
import { iosView } from './ios';
import type { ViewCamera, ViewEvents } from './types';

const hall: ViewCamera = { device_id: 'F1', channel_no: 3, isEntrance: false };
const door: ViewCamera = { device_id: 'F1', channel_no: 2, isEntrance: true };
const options = { name: '正门', speaks: false, warns: true, keepsOpen: 1, setsPeriod: true };
const access = { appKey: 'key', appSecret: 'secret', token: async () => 'token' };

let calls: unknown[][] = [];
/** A module that notes what it is asked, and answers by the first callback. */
const module = () =>
  new Proxy(
    {},
    {
      get: (_, name) =>
        ['addListener', 'removeListeners'].includes(String(name))
          ? undefined
          : (...args: unknown[]) => {
              calls.push([name, ...args.filter((arg) => typeof arg !== 'function')]);
              (args.find((arg) => typeof arg === 'function') as undefined | ((path: string) => void))?.(
                '/a.jpg',
              );
            },
    },
  );

const heard: unknown[][] = [];
const events = new Proxy({} as ViewEvents, {
  get:
    (_, name) =>
    (...args: unknown[]) =>
      heard.push([name, ...args]),
});

beforeEach(() => {
  calls = [];
  heard.length = 0;
  Object.assign(NativeModules, { RNHikVision: module(), ZVVideo: module() });
});

test('Android: readied once, a fresh token for each view, then its look and the picture', async () => {
  await androidView.prepare(access, [hall, door]);
  androidView.open(door, options, [hall, door]);
  expect(calls).toEqual([
    ['init', 'key', 'secret'],
    ['setToken', 'token'],
    ['setDeviceIds', 'F1_3;F1_2'],
    ['setGateDeviceList', 'F1_2'],
    ['setIsTimeSettingEnable', 1],
    ['setWarningDisplay', true],
    ['setCameraDisplayName', '正门'],
    ['setKeepOpenGateState', 1],
    ['startPlayback', 'F1', 2],
  ]);
  calls = [];
  await androidView.prepare(access, [door]);
  expect(calls[0]).toEqual(['setToken', 'token']);
});

test('Android: reports by their type; what nobody knows is dropped', () => {
  androidView.listen(events);
  const told = [
    { type: 'openDoor' },
    { type: 'setIsAlwaysOpenDoor', value: 1 },
    { type: 'refreshCover', value: { path: '/a.jpg', camera: '2' } },
    { type: 'toString' },
  ];
  for (const one of told) DeviceEventEmitter.emit('HikCallbackEvent', JSON.stringify(one));
  DeviceEventEmitter.emit('HikCallbackEvent', 'no json');
  expect(heard).toEqual([['openDoor'], ['keepOpenDoor', '1'], ['cover', '/a.jpg']]);
});

test('iOS: started again after a failure, and gets the devices again only when they differ', async () => {
  const failing = { ...access, token: () => Promise.reject(new Error('offline')) };
  await expect(iosView.prepare(failing, [hall])).rejects.toThrow('offline');
  await iosView.prepare(access, [hall, door]);
  iosView.open(hall, { ...options, speaks: true }, [hall, door]);
  await iosView.prepare(access, [hall, door]);
  await iosView.prepare(access, [{ ...door, device_id: 'F2' }]);
  expect(calls).toEqual([
    ['addEvent', 0, 'key', 'token', [], 0],
    ['setGateDeviceList', ['F1_2']],
    ['addEvent', 1, '', '', ['F1'], 0],
    ['setIsTimeSettingEnable', 1],
    ['addEvent', 5, 'F1', '3', ['F1'], 1],
    ['setWarningDisplay', true],
    ['setCameraDisplayName', '正门'],
    ['setKeepOpenGateState', ''],
    ['setGateDeviceList', ['F2_2']],
    ['addEvent', 1, '', '', ['F2'], 0],
  ]);
});

test('a shell without the cameras says so', async () => {
  Object.assign(NativeModules, { RNHikVision: undefined });
  await expect(androidView.prepare(access, [])).rejects.toThrow('当前安装的应用不支持“监控”');
});
