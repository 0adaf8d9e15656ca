import { validityOf } from './CardChoice';

test.each([
  ['2025-03-01 23:59:59', '2024.03.01-2025.03.01'],
  ['1999-12-31 00:00:00', '永久有效'],
  ['0000-00-00 00:00:00', '永久有效'],
  ['2076-05-13 00:00:00', '永久有效'],
  ['', ''],
])('a card that expires on "%s" has the validity "%s"', (valid_time_end, text) =>
  expect(validityOf({ created_time: '2024-03-01 10:00:00', valid_time_end })).toBe(text),
);
