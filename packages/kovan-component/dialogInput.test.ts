import { decimal } from './dialogInput';

test.each([
  ['12.345', '12.34'],
  ['12.', '12.'],
  ['.5', '.5'],
  ['1.2.3', '1.2'],
  ['¥1,280', '1280'],
  ['12。5', '12.5'],
])('of "%s" the number dialog takes "%s"', (typed, taken) => expect(decimal(typed)).toBe(taken));
