import { setClock } from 'kovan-util/clock';
import { rootStore } from '../rootStore';
import { MaskStore } from '../stores/mask';
import { PickerStore } from '../stores/picker';
import { chosenTexts, type NestedOptions, selectInColumn } from './columns';
import { PickerBase } from './PickerBase';
import { birthYear, monthRangePicker, yearMonthPicker } from './pickers';

rootStore.addStore('mask', new MaskStore());
rootStore.addStore('picker', new PickerStore());
const { picker, mask } = rootStore;

beforeAll(() => setClock('2024-02-29 08:05'));
afterAll(() => setClock());

/**
 * Turns the wheels to the given [column, position] pairs and confirms. Returns the texts that were shown
 * first, and the picker's result.
 */
async function choose(result: Promise<unknown>, ...turns: [number, number][]) {
  const { columns, positions, choose: confirm } = picker.wheels!;
  const shownFirst = chosenTexts(columns, positions);
  confirm(turns.reduce((now, [at, to]) => selectInColumn(columns, now, at, to), positions));
  return [shownFirst, await result];
}

const regions: NestedOptions = [
  { 福建省: [{ 福州市: ['鼓楼区', '台江区'] }, { 厦门市: ['湖里区', '思明区'] }] },
  { 北京市: [{ 北京市: ['东城区'] }] },
];
const hours: NestedOptions = [
  { '14:00': ['15:00', '16:00', '17:00'] },
  { '15:00': ['16:00', '17:00'] },
  { '16:00': ['17:00'] },
];
const fromYear = 2020;

class Bank extends PickerBase {
  list = ['工商银行', '农业银行'];
  value = 1;
  map(position: number) {
    return this.list[position];
  }
  callback(name: string) {
    return this.resolve({ name });
  }
}

test.each<[string, () => Promise<unknown>, [number, number][], unknown, unknown]>([
  ['one wheel', () => picker.pickerList(['a', 'b', 'c'], 1), [[0, 2]], ['b'], 2],
  [
    'two wheels with texts instead of indexes',
    () =>
      picker.pickerList(
        [
          ['08', '09'],
          ['00', '30'],
        ],
        ['09', 1],
        true,
      ),
    [],
    ['09', '30'],
    ['09', '30'],
  ],
  [
    'linked columns',
    () => picker.pickerList(regions, ['福建省', '厦门市', '思明区'], true),
    [[0, 1]],
    ['福建省', '厦门市', '思明区'],
    ['北京市', '北京市', '东城区'],
  ],
  [
    'an earlier start keeps the end',
    () => picker.pickerList(hours, ['15:00', '17:00'], true),
    [[0, 0]],
    ['15:00', '17:00'],
    ['14:00', '17:00'],
  ],
  [
    'a start after the end moves the end',
    () => picker.pickerList(hours, ['14:00', '15:00'], true),
    [[0, 2]],
    ['14:00', '15:00'],
    ['16:00', '17:00'],
  ],
  [
    'an unknown preset',
    () => picker.pickerList(regions, ['福建省', '漳州市'], true),
    [],
    ['福建省', '福州市', '鼓楼区'],
    ['福建省', '福州市', '鼓楼区'],
  ],
  [
    'a day that the new month does not have',
    () => picker.date({ defaultValue: '2024-01-31', enableString: true, fromYear }),
    [[1, 1]],
    ['2024年', '1月', '31日'],
    '2024-02-29',
  ],
  [
    'no default date',
    () => picker.date({ defaultValue: '0001-01-01', fromYear }),
    [[0, 5]],
    ['2024年', '2月', '29日'],
    [2025, 2, 28],
  ],
  [
    'a default time without minutes',
    () => picker.datetime({ defaultValue: '2024-03-09 18', enableString: true }),
    [[4, 5]],
    ['2024年', '3月', '9日', '18时', '0分'],
    '2024-03-09 18:05',
  ],
  [
    'year and month',
    () => yearMonthPicker.pickerWith('2024-11-02'),
    [[1, 1]],
    ['2024年', '11月'],
    ['2024', '02'],
  ],
  [
    'a month before the first year on offer',
    () => yearMonthPicker.pickerWith('2020-11-02', [2024, 2073]),
    [],
    ['2024年', '11月'],
    ['2024', '11'],
  ],
  ['no default month', () => yearMonthPicker.pickerWith(''), [], ['1990年', '9月'], ['1990', '09']],
  ['a year', () => birthYear.pickerWith(2001), [], ['2001年'], ['2001']],
  [
    'a range of months',
    () => monthRangePicker.pickerWith(['1月', '2月', '3月'], 0, 1),
    [[0, 2]],
    ['1月', '2月'],
    [2, 1],
  ],
  [
    'a custom picker',
    () => new Bank().pickerWith({ text: '银行' }),
    [[0, 0]],
    ['农业银行'],
    { name: '工商银行' },
  ],
])('the texts shown first and the result: %s', async (_, open, turns, shownFirst, result) => {
  expect(await choose(open(), ...turns)).toEqual([shownFirst, result]);
});

test('a picker that is closed by the back key, by cancelling or by another picker rejects silently', async () => {
  const ways = [() => mask.hardwareBackPress(), () => picker.cancel()];
  for (const close of ways) {
    const answer = picker.pickerList(['a']);
    expect(mask.mask).toBe(true);
    close();
    await expect(answer).rejects.toMatchObject({ message: '' });
    expect([mask.mask, picker.wheels]).toEqual([false, undefined]);
  }
  const first = picker.pickerList(['a']);
  const second = picker.pickerList(['b']);
  await expect(first).rejects.toMatchObject({ message: '' });
  expect(await choose(second)).toEqual([['b'], 0]);
});
