import { atHour, now, setClock } from 'kovan-util/clock';
import { buildDay } from './day';
import { easyStart, hourSlots, isSoldByHour, isTooSoon } from './lead';
import { timeText } from './time';

const date = '2026-05-13';

afterEach(() => setClock());

/** A day whose free slots are named by their hours; 7.5 is half past seven. */
function dayWith(free: number[], step: number) {
  const reply = Array.from({ length: 24 / step }, (_, at) => ({
    date_time: timeText(atHour(date, at * step)),
    avaliable: 1,
    leave_count: free.includes(at * step) ? 2 : 0,
  }));
  return buildDay(reply, { date, price_type: 0, now: now() }).slots;
}

test.each`
  what                                       | time       | lead   | step   | free                    | starts      | ends
  ${'the lead time closes what is too near'} | ${'10:20'} | ${480} | ${1}   | ${[12, 18, 19, 20]}     | ${[19, 20]} | ${[13, 21]}
  ${'on the hour too'}                       | ${'10:00'} | ${480} | ${1}   | ${[18, 19]}             | ${[19]}     | ${[20]}
  ${'a shorter one'}                         | ${'10:20'} | ${30}  | ${1}   | ${[10, 11, 12]}         | ${[12]}     | ${[13]}
  ${'half hours are no starts'}              | ${'08:00'} | ${60}  | ${0.5} | ${[19, 19.5, 20, 20.5]} | ${[19, 20]} | ${[21]}
  ${'half of an hour is not enough'}         | ${'08:00'} | ${60}  | ${0.5} | ${[18.5, 19, 19.5, 20]} | ${[19]}     | ${[20]}
  ${'until the end of the day'}              | ${'08:00'} | ${60}  | ${1}   | ${[22, 23]}             | ${[22, 23]} | ${[24]}
  ${'late there is nothing left'}            | ${'16:10'} | ${480} | ${1}   | ${[17, 22, 23]}         | ${[]}       | ${[18, 24]}
`('$what', ({ time, lead, step, free, starts, ends }) => {
  setClock(`${date} ${time}:00`);
  const hours = hourSlots(dayWith(free, step), lead);
  const namesOf = (field: 'tually' | 'is_end') => hours.filter((slot) => slot[field]).map(({ hour }) => hour);
  expect([namesOf('tually'), namesOf('is_end')]).toEqual([starts, ends]);
  expect(hours.every((slot, at) => slot.next === hours[at + 1] && slot.prev === hours[at - 1])).toBe(true);
});

test.each([
  ['10:20', '2026-05-13 19:00:00'],
  ['14:59', '2026-05-13 23:00:00'],
  ['15:00', '2026-05-14 00:00:00'],
])('at %s one begins with %s', (time, start) => {
  setClock(`${date} ${time}:00`);
  expect(timeText(easyStart(480))).toBe(start);
});

test.each([
  ['2026-05-13 18:20:00', false],
  ['2026-05-13 18:19:59', true],
  ['', false],
])('whether %s comes too soon', (start, isSoon) => {
  setClock(`${date} 10:20:00`);
  expect(isTooSoon(start, 480)).toBe(isSoon);
});

const offer = { can_be_ordered: false, real_fee: 4000, price_type: 0, list: [] };

test.each([
  ['one that is taken', offer, true],
  ['one of which nothing is known', undefined, true],
  ['one without a price', { ...offer, list: undefined }, false],
  ['one that is sold by the person', { ...offer, price_type: 1 }, false],
])('whether %s is among the grounds to choose from', (_, given, isShown) => {
  expect(isSoldByHour(given)).toBe(isShown);
});
