import { NativeModules } from 'react-native';
import { wechat } from './index';

test("a cancel is known by its code, and React Native's English stays away from the user", async () => {
  const refuse = async () => {
    throw Object.assign(new Error('Error not specified.'), { code: '-2' });
  };
  NativeModules.KovanWechat = { auth: refuse };
  await expect(wechat.auth()).rejects.toMatchObject({ code: -2, errStr: '', cancelled: true });
});
