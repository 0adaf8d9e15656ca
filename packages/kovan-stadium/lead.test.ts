/*
 * Checks the rules for activities with a lead time: which hours can start or end a booking, which
 * start is suggested, when a start is too soon, and which courts are listed. Slots come from the
 * real `buildDay`, and the code under test reads the shared clock, so each timed test sets the
 * clock first.
 */
import { atHour, now, setClock } from 'kovan-util/clock';
import { buildDay } from './day';
import { fullHourSlots, isSoldByHour, isTooSoon, suggestedStart } from './lead';
import { timeText } from './time';

const date = '2026-05-13';

afterEach(() => setClock());

/**
 * Returns the slots of a day, each `step` hours long. Only those that start at an hour in `free` are free;
 * 7.5 is half past seven.
 */
function dayWith(free: number[], step: number) {
  const reply = Array.from({ length: 24 / step }, (_, at) => ({
    date_time: timeText(atHour(date, at * step)),
    avaliable: 1,
    leave_count: free.includes(at * step) ? 2 : 0,
  }));
  return buildDay(reply, { date, price_type: 0, now: now() }).slots;
}

// At 10:20 with 480 minutes, the limit is 10:00 plus 539 minutes, or 18:59, so 18:00 is closed and
// 19:00 stays. Closing a slot leaves its `is_end` alone, which is why 13 and even 24 remain as
// ends.
test.each`
  what                                           | time       | lead   | step   | free                    | starts      | ends
  ${'none within the lead time'}                 | ${'10:20'} | ${480} | ${1}   | ${[12, 18, 19, 20]}     | ${[19, 20]} | ${[13, 21]}
  ${'not the hour at which the lead time ends'}  | ${'10:00'} | ${480} | ${1}   | ${[18, 19]}             | ${[19]}     | ${[20]}
  ${'a lead time of 30 minutes'}                 | ${'10:20'} | ${30}  | ${1}   | ${[10, 11, 12]}         | ${[12]}     | ${[13]}
  ${'only full hours'}                           | ${'08:00'} | ${60}  | ${0.5} | ${[19, 19.5, 20, 20.5]} | ${[19, 20]} | ${[21]}
  ${'only if both halves of the hour are free'}  | ${'08:00'} | ${60}  | ${0.5} | ${[18.5, 19, 19.5, 20]} | ${[19]}     | ${[20]}
  ${'up to the last hour of the day'}            | ${'08:00'} | ${60}  | ${1}   | ${[22, 23]}             | ${[22, 23]} | ${[24]}
  ${'none if the lead time ends after midnight'} | ${'16:10'} | ${480} | ${1}   | ${[17, 22, 23]}         | ${[]}       | ${[18, 24]}
`('hours at which a booking can start: $what', ({ time, lead, step, free, starts, ends }) => {
  setClock(`${date} ${time}:00`);
  const hours = fullHourSlots(dayWith(free, step), lead);
  const hoursWith = (field: 'tually' | 'is_end') =>
    hours.filter((slot) => slot[field]).map(({ hour }) => hour);
  expect([hoursWith('tually'), hoursWith('is_end')]).toEqual([starts, ends]);
  // `fullHourSlots` returns copies, so the neighbours must be those copies and not the original
  // slots, which may be half hours.
  expect(hours.every((slot, at) => slot.next === hours[at + 1] && slot.prev === hours[at - 1])).toBe(true);
});

// 14:59 plus nine hours is 23:59, cut to 23:00; one minute later the result is midnight of the
// next day.
test.each([
  ['10:20', '2026-05-13 19:00:00'],
  ['14:59', '2026-05-13 23:00:00'],
  ['15:00', '2026-05-14 00:00:00'],
])('at %s the suggested start is %s', (time, start) => {
  setClock(`${date} ${time}:00`);
  expect(timeText(suggestedStart(480))).toBe(start);
});

// 10:20 plus 480 minutes is 18:20:00, and a start at exactly that moment is still allowed.
test.each([
  ['2026-05-13 18:20:00', false],
  ['2026-05-13 18:19:59', true],
  ['', false],
])('whether the start "%s" is too soon', (start, isSoon) => {
  setClock(`${date} 10:20:00`);
  expect(isTooSoon(start, 480)).toBe(isSoon);
});

/**
 * The empty `list` counts as present; a missing one means that the court isn't sold by the hour.
 */
const offer = { can_be_ordered: false, real_fee: 4000, price_type: 0, list: [] };

test.each([
  ['one that is taken', offer, true],
  ['one that the servers do not mention', undefined, true],
  ['one without slots at that time', { ...offer, list: undefined }, false],
  ['one that is sold per person', { ...offer, price_type: 1 }, false],
])('whether the courts to choose from include %s', (_, courtOffer, isShown) => {
  expect(isSoldByHour(courtOffer)).toBe(isShown);
});
