import { keyValue } from 'kovan-platform/keyValue';
import { resetPlatform } from 'kovan-platform/testing';
import { storage } from './storage';

beforeEach(() => {
  resetPlatform();
  storage.forget();
});
afterEach(() => jest.restoreAllMocks());

test('values survive a restart, each under its own id', async () => {
  await storage.set('list', [1, { a: 2 }]);
  await storage.set('list', 'other', 'second');
  storage.forget();
  expect(await storage.get('list')).toEqual([1, { a: 2 }]);
  expect(await storage.getIds('list')).toEqual(['kovan', 'second']);
  await storage.clear('list');
  expect(await storage.get('list')).toBeNull();
});

test('changing a value after storing or reading it does not change the stored one', async () => {
  const given = { rows: [1] };
  await storage.set('cache', given);
  given.rows.push(2);
  (await storage.get('cache')).rows.push(3);
  expect(await storage.get('cache')).toEqual({ rows: [1] });
});

test('an unreadable value or storage is replaced by the default', async () => {
  await keyValue.set('old|kovan', '{broken');
  expect(await storage.getWithDefault('old', 'default')).toBe('default');
  jest.spyOn(keyValue, 'keys').mockRejectedValue(new Error('本机存储读取失败'));
  storage.forget();
  expect(await storage.getWithDefault('any', 5)).toBe(5);
  await expect(storage.get('any')).rejects.toThrow('本机存储读取失败');
});

test('on a full device, messages are deleted before anything that the user has chosen', async () => {
  await storage.set('u1:choice', 'chosen');
  for (const id of ['a', 'b']) await storage.set(`u1:push-${id}`, id, 'push');
  const write = keyValue.set;
  jest.spyOn(keyValue, 'set').mockRejectedValueOnce(new Error('满了')).mockImplementation(write);
  await storage.set('u1:push-c', 'c', 'push');
  expect(await storage.getIds('u1:push-a')).toEqual([]);
  expect([await storage.get('u1:push-b'), await storage.get('u1:choice')]).toEqual(['b', 'chosen']);
});

test('on a full device, old caches are deleted, but never the sign-in or records of unconfirmed requests', async () => {
  await storage.set('USERINFO', { id: 1 });
  await storage.set('u1:sent spending 12', 1);
  await storage.set('paid-fee', 1);
  await storage.set('u1:cache', 'old');
  const write = keyValue.set;
  let full = true;
  jest.spyOn(keyValue, 'remove').mockImplementation(async () => {
    full = false;
  });
  jest
    .spyOn(keyValue, 'set')
    .mockImplementation((key, value) => (full ? Promise.reject(new Error('满了')) : write(key, value)));
  await storage.set('u1:new', 'new');
  expect(await storage.get('u1:new')).toBe('new');
  expect(await storage.get('u1:cache')).toBeNull();
  expect(await storage.get('USERINFO')).toEqual({ id: 1 });
  expect([await storage.get('u1:sent spending 12'), await storage.get('paid-fee')]).toEqual([1, 1]);
});

test('a device that stays full keeps unsubmitted forms and documents, and new values until the app ends', async () => {
  const drafts = ['application-101-', 'StadiumManageStadiumInfoPageCache101with', 'upgradepapers101with'];
  const keys = drafts.map((name) => `u1:${name}`);
  for (const key of keys) await storage.set(key, 'typed');
  jest.spyOn(keyValue, 'set').mockRejectedValue(new Error('满了'));
  for (let index = 0; index < 5; index++) await storage.set(`u1:choice${index}`, 1).catch(() => {});
  expect(await Promise.all(keys.map(storage.get))).toEqual(['typed', 'typed', 'typed']);
  expect(await storage.get('u1:choice0')).toBe(1);
});

test('a written value can be read until the app ends, even if the storage is unreadable', async () => {
  jest.spyOn(keyValue, 'keys').mockRejectedValue(new Error('本机存储读取失败'));
  await expect(storage.set('choice', 'new')).rejects.toThrow('本机存储读取失败');
  expect(await storage.get('choice')).toBe('new');
  await expect(storage.get('other')).rejects.toThrow('本机存储读取失败');
});

test('if nothing can be written, stored values are kept, and the new one lasts until the app ends', async () => {
  for (let index = 0; index < 20; index++) await storage.set(`u1:cache${index}`, index);
  jest.spyOn(keyValue, 'set').mockRejectedValue(new Error('写入失败'));
  await expect(storage.set('u1:choice', 'new')).rejects.toThrow('写入失败');
  expect(await storage.get('u1:choice')).toBe('new');
  storage.forget();
  expect(await storage.get('u1:cache19')).toBe(19);
  expect(await storage.get('u1:choice')).toBeNull();
});
