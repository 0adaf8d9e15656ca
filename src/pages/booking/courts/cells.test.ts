import type { GroundAvailability } from 'kovan-stadium/grounds';
import type { SlotEntry } from 'kovan-stadium/slot';
import { blocksOf, cellsOf } from './cells';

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

test('an order stays in sight when its hours are no longer sold by the hour', () => {
  const slots = [9, 10].map((hour) => ({ hour, src_avaliable: 0 })) as SlotEntry[];
  const ground = { hours: { 9: { ordered: 0 }, 10: { ordered: 1 } } } as unknown as GroundAvailability;
  expect(cellsOf(slots, ground)).toBe('cb');
});
