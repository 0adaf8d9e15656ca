import { isRefusal } from './apiResult';
import { Failure, ignoreFailure, setFaultHandler } from './failure';

test('an error caused by a malformed response is not a refusal, and has a message for the user', async () => {
  const readPriceType = async (answer: any) => answer.price.type;
  const cause = await readPriceType({ price: null }).catch((error) => error);
  expect([isRefusal(cause), Failure.from(cause).message]).toEqual([false, '出错了，请稍后再试']);
  expect(isRefusal(new Error('余额不足'))).toBe(true);
});

test('a programming error is reported even where failures are ignored', async () => {
  const faults: unknown[] = [];
  setFaultHandler((cause) => faults.push(cause));
  const fault = new TypeError('Cannot read properties of undefined');
  await ignoreFailure(Promise.reject(fault));
  await ignoreFailure(Promise.reject(new Error('余额不足')));
  setFaultHandler(() => {});
  expect(faults).toEqual([fault]);
});
