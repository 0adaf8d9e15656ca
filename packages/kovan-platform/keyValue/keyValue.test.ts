import { keyValue } from 'kovan-platform/keyValue';
import { secrets } from 'kovan-platform/secrets';
import { resetPlatform, simulation } from 'kovan-platform/testing';

beforeEach(resetPlatform);

test('stores texts by name, separately from the secrets', async () => {
  await keyValue.set('name', '球馆');
  await secrets.set('name', 'token');
  expect(await keyValue.get('name')).toBe('球馆');
  expect(await secrets.keys()).toEqual(['name']);
  await keyValue.remove('name');
  expect(await keyValue.get('name')).toBeNull();
  expect(await secrets.get('name')).toBe('token');
});

test('a full or unreadable storage fails with a message for the user, and keeps the old value', async () => {
  await keyValue.set('name', 'old');
  simulation.answer('keyValue.set', 'fail', new Error('QuotaExceededError'));
  await expect(keyValue.set('name', 'new')).rejects.toThrow('本机存储写入失败，请检查剩余空间');
  expect(await keyValue.get('name')).toBe('old');
  simulation.answer('keyValue.get', 'fail');
  await expect(keyValue.get('name')).rejects.toThrow('本机存储读取失败');
});

test('if the browser forbids storage, reading a value rejects instead of throwing', async () => {
  const { document, window } = globalThis as any;
  const forbidden = {
    get localStorage(): Storage {
      throw new Error('SecurityError');
    },
  };
  Object.assign(globalThis, { document: {}, window: forbidden });
  try {
    await expect(keyValue.get('name')).rejects.toThrow('本机存储读取失败');
  } finally {
    Object.assign(globalThis, { document, window });
  }
});
