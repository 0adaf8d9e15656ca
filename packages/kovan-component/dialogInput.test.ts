import { formatDecimal } from './dialogInput';

test.each([
  ['12.345', '12.34'],
  ['12.', '12.'],
  ['.5', '.5'],
  ['1.2.3', '1.2'],
  ['¥1,280', '1280'],
  ['12。5', '12.5'],
])('the number dialog turns "%s" into "%s"', (typed, taken) => expect(formatDecimal(typed)).toBe(taken));
