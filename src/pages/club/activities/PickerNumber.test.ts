import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import numberPicker from './PickerNumber';

assembleStores();

test.each<[string, () => Promise<string>, string[], string]>([
  ['a single number', () => numberPicker.pickerWithFrom(2, 2, 2), ['2'], '2'],
  ['only the chosen number, if the range is empty', () => numberPicker.pickerWithFrom(5, 6, 4), ['5'], '5'],
  [
    'a fractional maximum, which is rounded down',
    () => numberPicker.pickerWithFrom(2, 2, 4.5),
    ['2', '3', '4'],
    '2',
  ],
  ['a chosen number given as text', () => numberPicker.pickerWithFrom('4', 2, 5), ['2', '3', '4', '5'], '4'],
  ['no number chosen yet', () => numberPicker.pickerWith(0, 3), ['1', '2', '3'], '1'],
  ['a chosen number', () => numberPicker.pickerWith(2, 3), ['1', '2', '3'], '2'],
])('a wheel with %s', async (_, pick, texts, chosen) => {
  const opened = jest.spyOn(rootStore.picker, 'pickerList').mockImplementation(async (_, at) => at);
  expect(await pick()).toBe(chosen);
  expect(opened.mock.lastCall?.[0]).toEqual(texts);
});
