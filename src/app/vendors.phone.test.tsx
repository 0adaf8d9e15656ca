import { auth } from 'kovan-util/wechat';
import { DeviceEventEmitter, NativeModules } from 'react-native';
import { start, text } from '../../sandbox/phoneSteps';

jest.mock('kovan-platform/push', () => ({ push: require('kovan-platform/push/android').androidPush }));
jest.mock('kovan-platform/wechat', () => jest.requireActual('../../packages/kovan-platform/wechat/index.ts'));

afterEach(() => {
  delete NativeModules.RNMessagePush;
});

test('the app starts beside a push module that React Native can not read', async () => {
  const said = jest.spyOn(console, 'error').mockReturnValue();
  Object.defineProperty(NativeModules, 'RNMessagePush', {
    configurable: true,
    get() {
      throw new Error('Unable to parse @ReactMethod annotation: RNMessagePush.addAlias()');
    },
  });
  start();
  await text('同意并继续');
  said.mockRestore();
});

test('a TurboModule, which names its events by a function, is heard', () => {
  const { androidPush } = require('kovan-platform/push/android');
  NativeModules.RNMessagePush = { getConstants: () => ({ DidOpenMessage: 'opened' }) };
  const heard = jest.fn();
  androidPush.onOpen(heard);
  DeviceEventEmitter.emit('opened', { msg_id: '1' });
  expect(heard).toHaveBeenCalledWith({ msg_id: '1' });
});

test('a cancelled WeChat sign-in says nothing in English', async () => {
  const reject = () => Promise.reject(Object.assign(new Error('Error not specified.'), { code: '-2' }));
  NativeModules.KovanWechat = { isInstalled: async () => true, auth: reject };
  await expect(auth()).rejects.toThrow('登录失败');
});
