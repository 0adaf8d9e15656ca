import { isRefusal } from './apiResult';
import { Failure, quietly, setFaultHandler } from './failure';

test('a fault over a strange answer is no refusal, and is told in words', async () => {
  const reading = async (answer: any) => answer.price.type;
  const cause = await reading({ price: null }).catch((error) => error);
  expect([isRefusal(cause), Failure.from(cause).message]).toEqual([false, '出错了，请稍后再试']);
  expect(isRefusal(new Error('余额不足'))).toBe(true);
});

test('a fault in the code leaves its trace, also where nobody asks for the outcome', async () => {
  const faults: unknown[] = [];
  setFaultHandler((cause) => faults.push(cause));
  const fault = new TypeError('Cannot read properties of undefined');
  await quietly(Promise.reject(fault));
  await quietly(Promise.reject(new Error('余额不足')));
  setFaultHandler(() => {});
  expect(faults).toEqual([fault]);
});
