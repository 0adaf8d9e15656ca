import { lazyImport } from './lazyImport';

test('an import that failed is tried again, and a successful one is not repeated', async () => {
  const fetch = jest.fn(async () => 'table').mockRejectedValueOnce(new Error('Loading module x failed'));
  const { load, ifLoaded } = lazyImport(fetch);
  await expect(load()).rejects.toThrow('网络异常，请稍后再试');
  expect(await Promise.all([load(), load()])).toEqual(['table', 'table']);
  expect([ifLoaded(), fetch.mock.calls.length]).toEqual(['table', 2]);
});
