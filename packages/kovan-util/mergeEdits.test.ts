import { applySaved, mergeEdits } from './mergeEdits';

const row = (id: number, name: string, price = 30) => ({ id, name, price });
const rows = [row(1, '甲'), row(2, '乙'), row(3, '丙')];

test.each<[string, base: any, mine: any, now: any, becomes: any, keepingNow?: any]>([
  ['changes to different fields', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1, b: 2 }, { a: 2, b: 2 }],
  [
    'changes to the same field',
    { a: 1, b: 1 },
    { a: 2, b: 5 },
    { a: 3, b: 1 },
    { a: 2, b: 5 },
    { a: 3, b: 5 },
  ],
  ['a change that was saved, although the response was lost', { a: 1 }, { a: 2 }, { a: 2 }, { a: 2 }],
  [
    'a change to one field while another one was removed',
    { a: 1, b: 1 },
    { a: 2, b: 1 },
    { a: 1 },
    { a: 2, b: undefined },
  ],
  ['lists of ids', [1, 2, 3], [1, 3, 4], [2, 3, 5], [3, 5, 4]],
  ['lists of pictures with empty entries', ['', ''], ['/a', ''], ['', '/b'], ['/a', ''], ['', '/b']],
  [
    'a change to one row with changed and added rows of someone else',
    rows,
    [row(1, '甲一'), ...rows.slice(1)],
    [row(1, '甲', 35), row(2, '乙二'), rows[2], row(4, '丁')],
    [row(1, '甲一', 35), row(2, '乙二'), rows[2], row(4, '丁')],
  ],
  [
    'opening hours, which only make sense as a whole',
    { hours: [{ from: 8, to: 22 }] },
    { hours: [{ from: 8, to: 12 }] },
    { hours: [{ from: 13, to: 22 }] },
    { hours: [{ from: 8, to: 12 }] },
    { hours: [{ from: 13, to: 22 }] },
  ],
  [
    'opening hours that both have changed in the same way',
    { hours: [{ from: 8, to: 22 }] },
    { hours: [{ from: 8, to: 12 }] },
    { hours: [{ from: 8, to: 12 }], price: 30 },
    { hours: [{ from: 8, to: 12 }], price: 30 },
  ],
  [
    'rows that either side has deleted, and a new row',
    rows,
    [row(1, '甲一'), rows[1], { name: '新' }],
    rows.slice(1),
    [rows[1], { name: '新' }],
  ],
  [
    'a new order of the rows',
    rows,
    [rows[2], rows[0], rows[1]],
    [row(1, '甲', 35), rows[1], rows[2], row(4, '丁')],
    [rows[2], row(1, '甲', 35), rows[1], row(4, '丁')],
  ],
  [
    'a new row that was saved, although the response was lost',
    rows,
    [...rows, { name: '新' }],
    [...rows, { id: 9, name: '新' }],
    [...rows, { id: 9, name: '新' }],
  ],
  [
    'two identical new rows that were saved',
    rows,
    [...rows, { name: '新' }, { name: '新' }],
    [...rows, { id: 8, name: '新' }, { id: 9, name: '新' }],
    [...rows, { id: 8, name: '新' }, { id: 9, name: '新' }],
  ],
])('merges %s', (_, base, mine, now, becomes, keepingNow = becomes) => {
  expect(mergeEdits(base, mine, now)).toStrictEqual(becomes);
  expect(mergeEdits(base, mine, now, true)).toEqual(keepingNow);
});

test.each<[string, base: any, sent: any, now: any, is: any]>([
  ['all of them', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 2, b: 1 }, { a: 2, b: 1 }],
  ['none of them', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1, b: 3 }, { a: 1, b: 1 }],
  [
    'one field, while someone else changed another one',
    { a: 1, b: 1 },
    { a: 2, b: 1 },
    { a: 2, b: 3 },
    { a: 2, b: 1 },
  ],
  ['unknown for a field that someone else has changed since', { a: 1 }, { a: 2 }, { a: 3 }, { a: undefined }],
  ['ids, while someone else added another one', [1, 2], [2, 3], [2, 3, 4], [2, 3]],
  ['no ids, while someone else added one', [1, 2], [2, 3], [1, 2, 4], [1, 2]],
  [
    'a new row, a change and a deletion, while someone else added a row',
    rows,
    [row(1, '甲', 600), rows[1], { name: '新' }],
    [row(1, '甲', 600), rows[1], { id: 8, name: '他' }, { id: 9, name: '新', price: 0 }],
    [row(1, '甲', 600), rows[1], { id: 9, name: '新' }],
  ],
  ['no rows, while someone else added one', rows, [rows[0], { name: '新' }], [...rows, row(8, '他')], rows],
  [
    'a new order of the rows',
    rows,
    [rows[2], rows[0], rows[1]],
    [rows[2], rows[0], row(2, '乙', 9)],
    [rows[2], rows[0], rows[1]],
  ],
])('finds out what was saved of the sent changes: %s', (_, base, sent, now, is) =>
  expect(applySaved(base, sent, now)).toEqual(is),
);
