import { DeviceEventEmitter, NativeModules } from 'react-native';
import { getApi, setCoverCheck, setTransport } from './api';

/** Ids of the running background timers. Jest's fake timers stand for the ordinary ones. */
const running = new Set<number>();

beforeEach(() => {
  jest.useFakeTimers();
  const start = (id: number) => running.add(id);
  NativeModules.KovanTimers = { start, stop: (id: number) => running.delete(id) };
});

async function endBackgroundTimers() {
  await jest.advanceTimersByTimeAsync(0);
  for (const id of running) DeviceEventEmitter.emit('KovanTimer', id);
}

test('a request without a response times out even while the camera view covers the app', async () => {
  setCoverCheck(() => true);
  setTransport(() => new Promise(() => {}));
  const request = getApi('local/get-gate-status');
  await endBackgroundTimers();
  await expect(request).rejects.toMatchObject({ isNetWorkTimeout: true });
  expect(running.size).toBe(0);
});

test('a request without a response is repeated when the user returns from another app, not before', async () => {
  setCoverCheck(() => false);
  let isOnline = false;
  setTransport(async () => (isOnline ? new Response('{"code":200,"data":1}') : new Promise(() => {})));
  const request = getApi('stadium/list', { retryTime: 3 });
  for (let attempts = 0; attempts < 3; attempts++) await endBackgroundTimers();
  isOnline = true;
  await jest.advanceTimersByTimeAsync(30_000);
  expect((await request).data).toBe(1);
});
