import { NativeModules } from 'react-native';
import { wechat } from './index';

test("a cancelled call is recognised by its code, and React Native's English message is dropped", async () => {
  const refuse = async () => {
    throw Object.assign(new Error('Error not specified.'), { code: '-2' });
  };
  NativeModules.KovanWechat = { auth: refuse };
  await expect(wechat.auth()).rejects.toMatchObject({ code: -2, errStr: '', cancelled: true });
});
