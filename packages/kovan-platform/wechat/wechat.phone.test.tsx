import { NativeModules } from 'react-native';
import { wechat } from './index';

test.each([
  ['rejects', () => Promise.reject(Object.assign(new Error('Error not specified.'), { code: '-2' }))],
  ["resolves to the SDK's response", async () => ({ errCode: -2, errStr: 'user cancel' })],
])('a cancelled payment is an error without an English message if the module %s', async (_, pay) => {
  NativeModules.KovanWechat = { pay };
  await expect(wechat.pay({})).rejects.toMatchObject({ code: -2, errStr: '', cancelled: true });
});
