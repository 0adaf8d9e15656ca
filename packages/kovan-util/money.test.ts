import { toYuan, toYuanWithFen, typedYuanToFen, yuanParts, yuanToFen } from './money';

test.each([
  [1250, '12.50', 12],
  [-50, '-0.50', 0],
  [-250, '-2.50', -2],
  [5, '0.05', 0],
  ['12345', '123.45', 123],
  [0, '0.00', 0],
  [undefined, '0.00', 0],
  [null, '0.00', 0],
  ['abc', '0.00', 0],
])('%s fen are %s', (fen, text, yuan) => {
  expect(toYuanWithFen(fen)).toBe(text);
  expect(toYuan(fen)).toBe(yuan);
});

test('an amount split into yuan and fen keeps its minus sign below one yuan', () => {
  expect(yuanParts(-50)).toEqual(['-0', '.50']);
});

test.each([
  [19.9, 1990],
  ['0.29', 29],
  [1.15, 115],
  ['1.005', 101],
  ['1.0049', 100],
  ['0.995', 100],
  ['-1', -100],
  ['-0', 0],
  [1e-7, 0],
  ['12345678.91', 1234567891],
  ['', Number.NaN],
  ['12.', Number.NaN],
  ['1,200', Number.NaN],
  ['99999999999999999', Number.NaN],
  [null, Number.NaN],
])('%s yuan are %s fen', (yuan, fen) => {
  expect(yuanToFen(yuan)).toBe(fen);
});

test.each([
  ['1,000', 100_000],
  ['12,345.6', 1_234_560],
  ['1，000', 100_000],
  ['1,00', Number.NaN],
  ['1,5', Number.NaN],
  ['.5', 50],
])('the typed or pasted amount "%s" means %s fen', (text, fen) => expect(typedYuanToFen(text)).toBe(fen));
