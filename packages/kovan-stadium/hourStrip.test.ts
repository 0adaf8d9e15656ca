/*
 * Checks the hour strip against days built by the real `buildDay`, so these tests also cover how
 * slots are opened, closed and linked. A helper turns a slot length, a list of taken times, a
 * chosen period and a clock time into lookups by "HH:mm". The cases follow a user's taps: choosing
 * a start, seeing how far the booking can reach, choosing an end, and starting over. The later
 * ones cover the slot that is running now.
 */
import { dayjs } from 'kovan-util/clock';
import { buildDay } from './day';
import { type ChosenPeriod, hourStrip, slotFrom } from './hourStrip';

const day = '2024-05-10';
const at = (time: string) => `${day} ${time}:00`;

/**
 * Creates the hour strip of a day with slots from 08:00 to 23:00, all free except for those in `taken`.
 * Returns functions that look up a slot by its time, and the times of the highlighted `band`.
 */
function strip(step: 0.5 | 1, taken: string[], chosen: ChosenPeriod, now = '07:00:00') {
  // Half-hour steps give 30 slots, the last at 22:30; full hours give 15, the last at 22:00.
  // `buildDay` then adds 24:00, which directly follows that last slot.
  const reply = Array.from({ length: 15 / step }, (_, index) => {
    const date_time = dayjs(`${day} 08:00`)
      .add(index * step * 60, 'minute')
      .format('YYYY-MM-DD HH:mm:ss');
    const isTaken = taken.includes(date_time.slice(11, 16));
    // A taken slot keeps `avaliable` at 1, because a `leave_count` of 0 is enough for `slotOf` to
    // close it.
    return { date_time, avaliable: 1, leave_count: isTaken ? 0 : 2, is_half_time: step === 0.5 };
  });
  const time = dayjs(`${day} ${now}`);
  const { slots } = buildDay(reply, { date: day, price_type: 0, now: time });
  // Both calls need the same `time`; without it `hourStrip` would use the current time and could
  // treat slots as past.
  const { cells, tapAction } = hourStrip(slots, chosen, time);
  // A time without a slot gives index -1, so the lookups below throw instead of returning a wrong
  // state.
  const find = (hourMin: string) => slots.findIndex((slot) => slot.hourMin === hourMin);
  return {
    state: (hourMin: string) => cells[find(hourMin)]!.state,
    label: (hourMin: string) => cells[find(hourMin)]!.label,
    tapAction: (hourMin: string) => tapAction(slots[find(hourMin)]!),
    band: slots.filter((_, index) => cells[index]!.state === 'band').map(({ hourMin }) => hourMin),
  };
}

const evening = { startTime: at('18:00') };

test('until an end is chosen, a highlighted band shows how long the booking can be', () => {
  // The taken slot at 22:00 belongs to the band, since a booking may end where it begins.
  expect(strip(0.5, ['22:00'], { startTime: at('20:00') }).band).toEqual([
    '20:30',
    '21:00',
    '21:30',
    '22:00',
  ]);
  // Four hours from 09:00 is 13:00, although later slots are free too.
  expect(strip(1, [], { startTime: at('09:00') }).band).toEqual(['10:00', '11:00', '12:00', '13:00']);
  expect(strip(1, [], { ...evening, endTime: at('20:00') }).band).toEqual(['19:00']);
});

test.each([
  ['a free slot, nothing chosen yet', {}, '18:00', 'start'],
  ['a taken slot, nothing chosen yet', {}, '22:00', undefined],
  ['an end within reach', evening, '20:00', 'end'],
  ['the taken slot that ends the free ones', evening, '22:00', 'end'],
  ['a free slot after a taken one', evening, '22:30', 'start'],
  ['an earlier slot', evening, '17:00', 'start'],
  ['the start again', evening, '18:00', 'start'],
  ['any slot when start and end are already chosen', { ...evening, endTime: at('20:00') }, '19:00', 'start'],
  [
    'a free slot when the chosen start has been taken meanwhile',
    { startTime: at('22:00') },
    '22:30',
    'start',
  ],
  ['the end of the day', { startTime: at('22:30') }, '24:00', 'end'],
])('what a tap chooses: %s', (_, chosen, slot, expected) => {
  // 22:00 is taken, but it closes a run of free slots. It can therefore be tapped as an end from
  // 18:00, yet gives `undefined` while there is no start.
  expect(strip(0.5, ['22:00'], chosen).tapAction(slot)).toBe(expected);
});

test('a start that was taken meanwhile is still shown, without a highlighted band', () => {
  const { state, band } = strip(0.5, ['22:00'], { startTime: at('22:00') });
  expect([state('22:00'), band]).toEqual(['start', []]);
});

// At 10:54 six minutes are left, so the label still follows the clock, but `buildDay` already
// counts the slot as over. At 10:56 only four are left, and the label falls back to 10:00.
test.each([
  ['10:17:00', '10:17', 'free', 'start'],
  ['10:54:00', '10:54', 'taken', undefined],
  ['10:56:00', '10:00', 'taken', undefined],
])('at %s the current slot reads %s and is %s', (now, label, state, tapAction) => {
  const running = strip(1, [], {}, now);
  expect([running.label('10:00'), running.state('10:00'), running.tapAction('10:00')]).toEqual([
    label,
    state,
    tapAction,
  ]);
});

test('a start within the current slot marks that slot, and keeps its time while the clock goes on', () => {
  const running = strip(1, [], { startTime: at('10:17') }, '10:18:20');
  expect([running.state('10:00'), running.label('10:00')]).toEqual(['start', '10:17']);
  expect(running.tapAction('11:00')).toBe('end');
});

// Slots are compared as text, so "19:15" finds 19:30. At 10:17 the slots up to 09:30 have ended,
// so "08:00" finds 10:00.
test.each([
  ['', undefined],
  ['19:00', '19:00'],
  ['19:15', '19:30'],
  ['08:00', '10:00'],
])('the first slot to show from "%s" on is %s', (hour, shown) => {
  const { slots } = buildDay(
    Array.from({ length: 28 }, (_, index) => ({
      date_time: dayjs(`${day} 08:00`)
        .add(index * 30, 'minute')
        .format('YYYY-MM-DD HH:mm:ss'),
      avaliable: 1,
      leave_count: 2,
    })),
    { date: day, price_type: 0, now: dayjs(`${day} 10:17`) },
  );
  expect(slotFrom(slots, hour, dayjs(`${day} 10:17`))?.hourMin).toBe(shown);
});
