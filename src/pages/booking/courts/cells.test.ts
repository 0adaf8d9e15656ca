import type { GroundAvailability } from 'kovan-stadium/grounds';
import type { SlotEntry } from 'kovan-stadium/slot';
import { cellRunsOf, cellsOf } from './cells';

test.each([
  ['a free day', 'ffff', ''],
  ['one booked hour', 'fbff', 'b1-2'],
  ['booked hours in a row', 'fbbbf', 'b1-4'],
  ['a free hour between two bookings', 'bbfb', 'b0-2 b3-4'],
  ['a day that is booked from opening to closing', 'ccbbcc', 'c0-2 b2-4 c4-6'],
  ['a closed hour between two bookings', 'bcb', 'b0-1 c1-2 b2-3'],
  ['a whole day in half hours', 'b'.repeat(48), 'b0-48'],
])('neighbouring cells are drawn as one block: %s', (_, cells, expected) => {
  const blocks = cellRunsOf(cells).map(({ code, from, to }) => `${code}${from}-${to}`);
  expect(blocks.join(' ')).toBe(expected);
});

test('an order is still shown if its hours can no longer be booked by the hour', () => {
  const slots = [9, 10].map((hour) => ({ hour, src_avaliable: 0 })) as SlotEntry[];
  const ground = { hours: { 9: { ordered: 0 }, 10: { ordered: 1 } } } as unknown as GroundAvailability;
  expect(cellsOf(slots, ground)).toBe('cb');
});
