import { rootStore } from 'kovan-state/rootStore';
import { toasts } from 'kovan-state/toast';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { currentToast, signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { date, bookingDateStadium: booking, customDateStadium, cart, stadium } = rootStore;
const fullyBooked = '该时间段片场已被预定满了，你可以去看看其他的时间段。';

beforeEach(() => {
  setClock('2024-05-13 14:10:20');
  signInAs(sandbox());
  stadium.setInfo({ id: 102, business_clock_start: 8, business_clock_end: 22 });
  booking.reset();
});

test('there are eight days from today, each with its remaining hours and all its hours', () => {
  booking.refresh();
  expect(booking.dates.map((day) => day.date)).toHaveLength(8);
  expect(booking.dates[0]).toMatchObject({ date: '2024-05-13', isToday: true, M_D: '05月13日' });
  expect(booking.dates[1]).toMatchObject({ date: '2024-05-14', prev_is_today: true, weekFull: '周二' });
  expect(booking.today.datetime).toBe('2024-05-13 14:10:20');
  const [first] = booking.dates;
  expect([first!.times[0]!.hour, first!.times.length, first!.times_24.length]).toEqual([14, 10, 24]);
});

test.each([
  ['2024-05-13 16:30:00', '2024-05-13', 18],
  ['2024-05-13 17:10:00', '2024-05-14', 17],
  ['2024-05-20 09:00:00', '2024-05-20', 11],
])('at %s the suggested booking starts on %s at %i', (time, day, hour) => {
  booking.setPeriod({ start_time: '2024-05-15 20:00:00', end_time: '2024-05-15 21:00:00' });
  setClock(time);
  booking.reset();
  expect(booking).toMatchObject({ date: { date: day }, hour, duration: 0, start_time: '', end_time: '' });
});

test('a chosen day stays chosen until it has passed', () => {
  booking.setDateByIndex(1);
  booking.start_time = '2024-05-14 20:00:00';
  setClock('2024-05-14 00:00:10');
  booking.updateDates();
  expect(booking).toMatchObject({ date: { date: '2024-05-14' }, is_today: true, hour: 20 });
  setClock('2024-05-15 00:00:10');
  booking.updateDates();
  expect(booking).toMatchObject({ date: { date: '2024-05-15' }, start_time: '' });
});

test.each([
  ['', '', 0, ''],
  ['19:00', '', 0, '19:00'],
  ['19:30', '21:00', 1, '19:30-21:00'],
  ['20:00', '24:00', 4, '20:00-24:00'],
])('start "%s" and end "%s" are %i hours, "%s"', (start, end, hours, text) => {
  booking.start_time = start && `2024-05-14 ${start}:00`;
  booking.end_time = end === '24:00' ? '2024-05-15T00:00:00' : end && `2024-05-14 ${end}:00`;
  expect(booking).toMatchObject({ duration: hours, hour_during: text });
  if (start) expect(booking).toMatchObject({ date: { date: '2024-05-14' }, hour: Number(start.slice(0, 2)) });
});

test('choosing another day keeps the chosen time and empties the cart', async () => {
  booking.setPeriod({ start_time: '2024-05-13 20:00:00', end_time: '2024-05-13 22:00:00' });
  cart.add({ id: 10201, name: '1号片场', real_fee: 10000 });
  const done = jest.fn();
  booking.onChangeDate(booking.dates[0]!, done);
  expect(done).not.toHaveBeenCalled();
  booking.onChangeDate(booking.dates[3]!, done);
  expect(done).toHaveBeenCalledTimes(1);
  expect(booking).toMatchObject({ start_time: '2024-05-16 20:00:00', end_time: '2024-05-16 22:00:00' });
  await booking.onChangeHourDuration(1);
  expect(cart.selectedList).toEqual([]);
  expect(booking.end_time).toBe('2024-05-16 21:00:00');
  expect(sandbox().sent('stadium-ground/list-for-time-block').at(-1)!.params).toMatchObject({
    date: '2024-05-16',
    hour_start: '20',
    hour_last: '1',
  });
});

test.each([
  [true, fullyBooked],
  [false, undefined],
])('a time at which every ground is taken is refused, with a toast: %s', async (showToast, text) => {
  booking.setDateByIndex(2);
  booking.hour = 19;
  cart.add({ id: 10201, name: '1号片场', real_fee: 10000 });
  booking.toastLoading();
  await expect(booking.onChangeHourDuration(1, { showToast })).rejects.toThrow(fullyBooked);
  expect([currentToast(), toasts.loading, cart.selectedList.length]).toEqual([text, null, 1]);
});

test('nothing is requested if no duration is chosen', async () => {
  await customDateStadium.onChangeHourDuration(0);
  expect(sandbox().sent()).toEqual([]);
});

test.each([
  ['2024-05-13 08:05:00', '08:05'],
  ['2024-05-12 23:00:00', '昨天 23:00'],
  ['2024-02-01 10:00:00', '02月01日 10:00'],
  ['2023-12-31 10:00:00', '2023年12月31日'],
  ['0000-00-00 00:00:00', ''],
])('a message from %s is dated "%s"', (time, text) => expect(date.format(time)).toBe(text));
