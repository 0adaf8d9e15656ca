import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import numberPicker from './PickerNumber';

assembleStores();

test.each<[string, () => Promise<string>, string[], string]>([
  ['one number', () => numberPicker.pickerWithFrom(2, 2, 2), ['2'], '2'],
  ['no number but the chosen one', () => numberPicker.pickerWithFrom(5, 6, 4), ['5'], '5'],
  ['half a number less', () => numberPicker.pickerWithFrom(2, 2, 4.5), ['2', '3', '4'], '2'],
  ['the chosen text', () => numberPicker.pickerWithFrom('4', 2, 5), ['2', '3', '4', '5'], '4'],
  ['none chosen', () => numberPicker.pickerWith(0, 3), ['1', '2', '3'], '1'],
  ['the chosen one', () => numberPicker.pickerWith(2, 3), ['1', '2', '3'], '2'],
])('a wheel with %s', async (_, pick, texts, chosen) => {
  const opened = jest.spyOn(rootStore.picker, 'pickerList').mockImplementation(async (_, at) => at);
  expect(await pick()).toBe(chosen);
  expect(opened.mock.lastCall?.[0]).toEqual(texts);
});
