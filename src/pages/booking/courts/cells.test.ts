import { blocksOf } from './cells';

test.each([
  ['a free day', 'ffff', ''],
  ['one hour', 'fbff', 'b1-2'],
  ['hours in a row', 'fbbbf', 'b1-4'],
  ['a free hour between two bookings', 'bbfb', 'b0-2 b3-4'],
  ['booked from opening to closing', 'ccbbcc', 'c0-2 b2-4 c4-6'],
  ['a closed hour between two bookings', 'bcb', 'b0-1 c1-2 b2-3'],
  ['the whole day', 'b'.repeat(48), 'b0-48'],
])('blocks of %s', (_, cells, expected) => {
  const blocks = blocksOf(cells).map(({ code, from, to }) => `${code}${from}-${to}`);
  expect(blocks.join(' ')).toBe(expected);
});
