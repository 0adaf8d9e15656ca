import { DeviceEventEmitter, NativeModules } from 'react-native';
import { getApi, setTransport } from './api';

test('a request without a response times out even while Android has stopped ordinary timers', async () => {
  jest.useFakeTimers();
  const start = jest.fn();
  NativeModules.KovanTimers = { start, stop: jest.fn() };
  setTransport(() => new Promise(() => {}));
  const request = getApi('local/get-gate-status');
  await jest.advanceTimersByTimeAsync(0);
  expect(start).toHaveBeenCalledWith(expect.any(Number), 30_000);
  DeviceEventEmitter.emit('KovanTimer', start.mock.calls[0]![0]);
  await expect(request).rejects.toMatchObject({ isNetWorkTimeout: true });
});
