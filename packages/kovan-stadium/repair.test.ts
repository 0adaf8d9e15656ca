/*
 * Checks what happens to a chosen period when the day's slots or the day itself change.
 * `repairPeriod` and `latestEnd` work on slots from the real `buildDay`, while `carryTo` and
 * `startFor` get dates and times and need the clock set beforehand. Times are written as "HH:mm"
 * and expanded to full date texts, with an empty text standing for a time that isn't chosen.
 */
import { dayjs, setClock } from 'kovan-util/clock';
import { carryTo, startFor } from './carry';
import { buildDay } from './day';
import { latestEnd, slotAt } from './reach';
import { repairPeriod } from './repair';
import { perHour } from './slot';

afterEach(() => setClock());

const date = '2024-05-10';
/**
 * An empty time stays empty instead of becoming a date without a time, because `repairPeriod`
 * tests for that.
 */
const at = (time: string, day = date) => (time ? `${day} ${time}:00`.slice(0, 19) : '');
const timeOf = (text: string) => text.slice(11, 16);

/** Returns the slots of a day, one every `step` hours, free from `from` to `to`. */
function day(from: number, to: number, step = 1, now = `${date} 00:00:00`) {
  // `leave_count` is 2 throughout, so `avaliable` alone decides which slots are free. `from` is
  // included and `to` is not: 8 to 12 frees the hours 8, 9, 10 and 11.
  const reply = Array.from({ length: 24 / step }, (_, index) => ({
    date_time: dayjs(date)
      .add(index * step, 'hour')
      .format('YYYY-MM-DD HH:mm:ss'),
    avaliable: index * step >= from && index * step < to ? 1 : 0,
    leave_count: 2,
    is_half_time: step === 0.5 ? 1 : 0,
  }));
  return buildDay(reply, { date, price_type: perHour, now: dayjs(now) }).slots;
}

// With 8 to 12 free, 18:00 to 20:00 moves to the first free slot, 08:00, whose latest end is
// 12:00. Those four hours exceed the two chosen, so the start becomes 10:00. An end before the
// start is ignored and the length falls back to one hour: from 18:00 the latest end is 22:00,
// which gives 21:00 to 22:00.
test.each([
  ['it fits and stays', day(8, 23), '18:00', '20:00', '18:00', '20:00'],
  ['the venue closes an hour earlier', day(8, 19), '18:00', '20:00', '18:00', '19:00'],
  [
    'the start is not free: moves into the first free stretch and keeps its length',
    day(8, 12),
    '18:00',
    '20:00',
    '10:00',
    '12:00',
  ],
  ['an end before its start', day(8, 23), '18:00', '17:00', '21:00', '22:00'],
  ['longer than 4 hours', day(8, 23), '09:00', '15:00', '09:00', '13:00'],
  ['no end yet', day(8, 23), '18:00', '', '18:00', ''],
  ['a start within a slot', day(8, 23), '18:20', '', '18:00', ''],
  ['a booking that began within a slot', day(8, 23), '10:17', '12:00', '10:00', '12:00'],
  ['no start: nothing to repair', day(8, 23), '', '', '', ''],
  ['nothing is free: the choice stays', day(8, 8), '18:00', '20:00', '18:00', '20:00'],
  ['half-hour slots', day(8, 22, 0.5), '18:30', '20:00', '18:30', '20:00'],
  ['half-hour slots up to closing time', day(8, 19.5, 0.5), '18:30', '21:00', '18:30', '19:30'],
  ['an end within a slot', day(8, 22, 0.5), '14:30', '15:41', '14:30', '16:00'],
  ['a single half hour', day(8, 22, 0.5), '18:30', '19:00', '18:30', '19:00'],
])('repairing the chosen period: %s', (_, slots, start, end, newStart, newEnd) => {
  const repaired = repairPeriod(slots, { start_time: at(start), end_time: at(end) });
  expect([timeOf(repaired.start_time), timeOf(repaired.end_time)]).toEqual([newStart, newEnd]);
});

// The slot labelled 24:00 has the next day's date, so the repaired end must carry that date too.
test('midnight is written as the start of the next day', () => {
  const repaired = repairPeriod(day(8, 24), {
    start_time: at('22:00'),
    end_time: at('00:00', '2024-05-11'),
  });
  expect(repaired).toEqual({ start_time: at('22:00'), end_time: '2024-05-11 00:00:00' });
});

// From 09:30 the search goes on while a slot starts no later than 13:29, so it steps from 13:00 to
// 13:30 and stops. A taken first slot ends it at once, which returns the start itself.
test.each([
  ['4 hours after the start', day(8, 24), '09:00', '13:00'],
  ['4 hours after the start, with half-hour slots', day(8, 24, 0.5), '09:30', '13:30'],
  ['the start of the first taken slot', day(8, 11), '09:00', '11:00'],
  ['the start itself, if it is taken', day(8, 11), '12:00', '12:00'],
])('the latest end of a booking: %s', (_, slots, start, end) => {
  const slot = slotAt(slots, dayjs(at(start)).valueOf())!;
  expect(latestEnd(slot).hourMin).toBe(end);
});

const tomorrow = '2024-05-11';

test.each([
  ['later today stays', date, '14:30', '16:30', 0, '14:30:00', '16:30:00'],
  ['tomorrow stays, even at an earlier time of day', tomorrow, '08:00', '10:00', 0, '08:00:00', '10:00:00'],
  ['earlier today becomes now', date, '13:00', '14:00', 0, '14:10:20', '15:10:00'],
  ['with a lead time, only on full hours', date, '13:00', '14:00', 1.5, '15:00:00', '16:00:00'],
  ['the first half hour of a day', tomorrow, '00:00', '00:30', 0, '00:00:00', '00:30:00'],
  ['without an end', tomorrow, '18:00', '', 0, '18:00:00', ''],
])('moving the chosen period to another day: %s', (_, day, start, end, lead, newStart, newEnd) => {
  setClock(`${date} 14:10:20`);
  // This date differs from both target days, so a result that kept the old date would fail.
  const old = '2024-05-20';
  const carried = carryTo(day, { start_time: at(start, old), end_time: at(end, old) }, lead);
  // An empty `newEnd` must stay empty, not turn into a date followed by a space.
  expect(carried).toEqual({ start_time: `${day} ${newStart}`, end_time: newEnd && `${day} ${newEnd}` });
});

// This end is dated one day after the start, and must still be so after the move: 21 May for a
// start on 20 May.
test('an end at midnight stays the end of the day', () => {
  setClock(`${date} 14:10:20`);
  const evening = { start_time: at('22:00'), end_time: at('00:00', tomorrow) };
  expect(carryTo('2024-05-20', evening).end_time).toBe('2024-05-21 00:00:00');
});

// At 14:10:20 a start at 14:30 is kept and comes with the end of its hour, 15:00. A start at 14:56
// becomes 15:00 and has no `hourEnd`. For another day, the start keeps its own date and time.
test.each([
  ['nothing chosen', date, '', `${date} 15:00:00`, false],
  ['later today', date, '16:00', `${date} 16:00:00`, false],
  ['in the current hour', date, '14:30', `${date} 14:30:00`, true],
  ['in the last minutes of the current hour', date, '14:56', `${date} 15:00:00`, false],
  ['earlier today', date, '13:00', `${date} 15:00:00`, false],
  ['any time of another day', tomorrow, '13:00', `${date} 13:00:00`, false],
])('the start to carry over to the chosen day: %s', (_, day, start, expected, isRunning) => {
  setClock(`${date} 14:10:20`);
  const { start_time, hourEnd } = startFor(day, at(start));
  expect([start_time, hourEnd]).toEqual([expected, isRunning ? `${date} 15:00:00` : undefined]);
});
