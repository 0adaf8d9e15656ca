import { DeviceEventEmitter, NativeModules } from 'react-native';
import { androidView } from './android';
import { iosView } from './ios';
import type { ViewCamera, ViewEvents } from './types';

const hall: ViewCamera = { device_id: 'F1', channel_no: 3, isEntrance: false };
const door: ViewCamera = { device_id: 'F1', channel_no: 2, isEntrance: true };
const options = { name: '正门', speaks: false, warns: true, keepsOpen: 1, setsPeriod: true };
const access = { appKey: 'key', appSecret: 'secret', token: async () => 'token' };

let calls: unknown[][] = [];
/**
 * Creates a mock of a native module. It records each call in `calls`, and runs the first callback among the
 * arguments.
 */
const mockModule = () =>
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

const receivedEvents: unknown[][] = [];
const events = new Proxy({} as ViewEvents, {
  get:
    (_, name) =>
    (...args: unknown[]) =>
      receivedEvents.push([name, ...args]),
});

beforeEach(() => {
  calls = [];
  receivedEvents.length = 0;
  Object.assign(NativeModules, { RNHikVision: mockModule(), ZVVideo: mockModule() });
});

test('Android: the camera module is initialised once, and gets a new token and the options for each view', async () => {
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

test('Android: reports from the camera module are handled by type, and unknown ones are ignored', () => {
  androidView.listen(events);
  const reports = [
    { type: 'openDoor' },
    { type: 'setIsAlwaysOpenDoor', value: 1 },
    { type: 'refreshCover', value: { path: '/a.jpg', camera: '2' } },
    { type: 'toString' },
  ];
  for (const one of reports) DeviceEventEmitter.emit('HikCallbackEvent', JSON.stringify(one));
  DeviceEventEmitter.emit('HikCallbackEvent', 'no json');
  expect(receivedEvents).toEqual([['openDoor'], ['keepOpenDoor', '1'], ['cover', '/a.jpg']]);
});

test('iOS: the camera module is started again after a failure, and gets the devices again only if they have changed', async () => {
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

test('iOS: the camera module is started again when the servers have a new token, and keeps the old one if they can’t be reached', async () => {
  for (const token of ['old', '', 'old', 'new'])
    await iosView.prepare({ ...access, token: async () => token }, [hall]);
  const starts = calls.filter(([name, code]) => name === 'addEvent' && code === 0);
  expect(starts.map((one) => one[3])).toEqual(['old', 'new']);
  // The module may have forgotten the devices when it was started again.
  expect(calls.at(-1)).toEqual(['addEvent', 1, '', '', ['F1'], 0]);
});

test('iOS: the camera module gets a new token before the view opens or, if the response is slow, the next time', async () => {
  await iosView.prepare(access, [hall]);
  jest.useFakeTimers();
  const tokenAfterOpening = async (newToken: string, responseTime: number) => {
    const token = () => new Promise<string>((resolve) => setTimeout(resolve, responseTime, newToken));
    const preparation = iosView.prepare({ ...access, token }, [hall]);
    await jest.advanceTimersByTimeAsync(2000);
    await preparation;
    return calls.findLast(([name, code]) => name === 'addEvent' && code === 0)?.[3];
  };
  expect(await tokenAfterOpening('quick', 500)).toBe('quick');
  expect(await tokenAfterOpening('slow', 3000)).toBe('quick');
  expect(await tokenAfterOpening('slower', 3000)).toBe('slow');
  jest.useRealTimers();
});

test('preparing the camera view fails with a message for the user if the installed app lacks the camera module', async () => {
  Object.assign(NativeModules, { RNHikVision: undefined });
  await expect(androidView.prepare(access, [])).rejects.toThrow('当前安装的应用不支持“监控”');
});
