import { late } from './late';

test('what couldn’t be loaded is tried again, and loaded once', async () => {
  const fetch = jest.fn(async () => 'table').mockRejectedValueOnce(new Error('Loading module x failed'));
  const { load, ifLoaded } = late(fetch);
  await expect(load()).rejects.toThrow('网络异常，请稍后再试');
  expect(await Promise.all([load(), load()])).toEqual(['table', 'table']);
  expect([ifLoaded(), fetch.mock.calls.length]).toEqual(['table', 2]);
});
