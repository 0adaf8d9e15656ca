import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { PayType } from './payType';

test('the picker starts at the given code, and returns the chosen one', async () => {
  assembleStores();
  const answer = PayType.pickerWith(4);
  const wheels = rootStore.picker.wheels!;
  expect(wheels.positions).toEqual([3]);
  wheels.choose([2]);
  expect(await answer).toBe(3);
});
