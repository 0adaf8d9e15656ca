import { digitsIn, format_number, formatNumber, isMore2Dot, isNumber } from './number';

test.each([
  [12.5, true],
  [0, true],
  ['12', true],
  ['-12.50', true],
  ['12.', false],
  ['.5', false],
  ['1e3', false],
  ['1.2.3', false],
  ['', false],
  [Number.NaN, false],
  [null, false],
])('%s is a number: %s', (value, expected) => {
  expect(isNumber(value)).toBe(expected);
});

test.each([
  ['012.5', '12.5'],
  ['1.2.3', '1.2'],
  ['12.', '12.'],
  ['..5', '5'],
  ['0.5', '0.5'],
  ['¥1,200', '1200'],
  ['12。50', '12.50'],
  ['１2．50', '12.50'],
  ['', ''],
  [null, ''],
])('%s is cleaned to %s', (typed, expected) => {
  expect(format_number(typed)).toBe(expected);
});

test('finds digits, detects more than two decimals, and pads numbers to two digits', () => {
  expect(digitsIn('１2 片')).toBe('12');
  expect(['1.25', '1.250', '100'].map(isMore2Dot)).toEqual([false, true, false]);
  expect([0, 9, 10].map(formatNumber)).toEqual(['00', '09', 10]);
});
