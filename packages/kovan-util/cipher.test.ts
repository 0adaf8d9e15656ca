import { decode, encode } from './cipher';
import { settings } from './settings';

test.each([
  ['TBZA8VtxIN7mSdsoFxC/XQ==', '13812345678'],
  ['xfH6xhch+ZxkgF7/fVoRNtXYoP5nN+a6', '馆长 13812345678'],
  ['ZlPRALPmGOk=', ''],
  ['', ''],
])('%s is decrypted to %j', (secret, text) => {
  expect(decode(secret)).toBe(text);
  if (secret) expect(encode(text, settings.cipherKey)).toBe(secret);
});

test('encrypts with a key from the server', () => {
  expect(encode('13812345678', 'abcdefghijklmnopqrstuvwx')).toBe('RoQAl2Xp2+BK+NiBrkhB7g==');
});

test('a result that is not text fails with a message for the user', () => {
  expect(() => decode('1s1dgxWzLVg=')).toThrow('号码解密失败');
});
