import { arrived, broughtUp } from './versions';

const row = (id: number, name: string, price = 30) => ({ id, name, price });
const rows = [row(1, '甲'), row(2, '乙'), row(3, '丙')];

test.each<[string, known: any, mine: any, now: any, becomes: any, keepingNow?: any]>([
  ['other fields', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1, b: 2 }, { a: 2, b: 2 }],
  ['the same field', { a: 1, b: 1 }, { a: 2, b: 5 }, { a: 3, b: 1 }, { a: 2, b: 5 }, { a: 3, b: 5 }],
  ['a save of my own that was lost', { a: 1 }, { a: 2 }, { a: 2 }, { a: 2 }],
  ['a field that is gone', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1 }, { a: 2, b: undefined }],
  ['ids', [1, 2, 3], [1, 3, 4], [2, 3, 5], [3, 5, 4]],
  ['pictures that may be empty', ['', ''], ['/a', ''], ['', '/b'], ['/a', ''], ['', '/b']],
  [
    'fields of one row and of others, where he has added one',
    rows,
    [row(1, '甲一'), ...rows.slice(1)],
    [row(1, '甲', 35), row(2, '乙二'), rows[2], row(4, '丁')],
    [row(1, '甲一', 35), row(2, '乙二'), rows[2], row(4, '丁')],
  ],
  [
    'what only means something together',
    { hours: [{ from: 8, to: 22 }] },
    { hours: [{ from: 8, to: 12 }] },
    { hours: [{ from: 13, to: 22 }] },
    { hours: [{ from: 8, to: 12 }] },
    { hours: [{ from: 13, to: 22 }] },
  ],
  [
    'the same, as he has changed it too',
    { hours: [{ from: 8, to: 22 }] },
    { hours: [{ from: 8, to: 12 }] },
    { hours: [{ from: 8, to: 12 }], price: 30 },
    { hours: [{ from: 8, to: 12 }], price: 30 },
  ],
  [
    'a row that he has deleted, one of mine, and a new one',
    rows,
    [row(1, '甲一'), rows[1], { name: '新' }],
    rows.slice(1),
    [rows[1], { name: '新' }],
  ],
  [
    'another order',
    rows,
    [rows[2], rows[0], rows[1]],
    [row(1, '甲', 35), rows[1], rows[2], row(4, '丁')],
    [rows[2], row(1, '甲', 35), rows[1], row(4, '丁')],
  ],
  [
    'a new row whose answer was lost',
    rows,
    [...rows, { name: '新' }],
    [...rows, { id: 9, name: '新' }],
    [...rows, { id: 9, name: '新' }],
  ],
  [
    'two new rows that are alike',
    rows,
    [...rows, { name: '新' }, { name: '新' }],
    [...rows, { id: 8, name: '新' }, { id: 9, name: '新' }],
    [...rows, { id: 8, name: '新' }, { id: 9, name: '新' }],
  ],
])('%s', (_, known, mine, now, becomes, keepingNow = becomes) => {
  expect(broughtUp(known, mine, now)).toStrictEqual(becomes);
  expect(broughtUp(known, mine, now, true)).toEqual(keepingNow);
});

test.each<[string, known: any, sent: any, now: any, is: any]>([
  ['the whole', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 2, b: 1 }, { a: 2, b: 1 }],
  ['nothing', { a: 1, b: 1 }, { a: 2, b: 1 }, { a: 1, b: 3 }, { a: 1, b: 1 }],
  [
    'one field, beside another that he has changed',
    { a: 1, b: 1 },
    { a: 2, b: 1 },
    { a: 2, b: 3 },
    { a: 2, b: 1 },
  ],
  ['a field that he has changed since', { a: 1 }, { a: 2 }, { a: 3 }, { a: undefined }],
  ['ids, beside one that he has added', [1, 2], [2, 3], [2, 3, 4], [2, 3]],
  ['no ids, where he has added one', [1, 2], [2, 3], [1, 2, 4], [1, 2]],
  [
    'a new row, a change and a deletion, beside a row that he has added',
    rows,
    [row(1, '甲', 600), rows[1], { name: '新' }],
    [row(1, '甲', 600), rows[1], { id: 8, name: '他' }, { id: 9, name: '新', price: 0 }],
    [row(1, '甲', 600), rows[1], { id: 9, name: '新' }],
  ],
  ['no row', rows, [rows[0], { name: '新' }], [...rows, row(8, '他')], rows],
  [
    'another order',
    rows,
    [rows[2], rows[0], rows[1]],
    [rows[2], rows[0], row(2, '乙', 9)],
    [rows[2], rows[0], rows[1]],
  ],
])('of what was sent %s has arrived', (_, known, sent, now, is) =>
  expect(arrived(known, sent, now)).toEqual(is),
);
