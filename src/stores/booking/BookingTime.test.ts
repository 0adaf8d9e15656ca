/*
 * Taps through `BookingTime` with a real `Stadium` engine, while the simulated server behind
 * `sandbox()` answers. The date, cart and ground stores come from the one `rootStore`, so a tap is
 * checked in the view and in the stores it is copied to. Each test calls `open` first, because the
 * taps need the slots that it loads.
 */
import { Stadium } from 'kovan-stadium/engines';
import { STATE_FAILED, STATE_SUCCEED } from 'kovan-stadium/slot';
import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { signInAs, useSandbox } from '../../../sandbox/testing';
import { BookingTime } from './BookingTime';

const sandbox = useSandbox();
assembleStores();
const { bookingDateStadium: dates, cart, ground, stadium } = rootStore;
const dayPath = 'stadium-ground/daily-free-b';

// The clock comes first, because the days are counted from it: `dates.dates[1]` is 2024-05-14 in
// the tests below. At 10:17:20 the 10:00 slot has already begun, which the test of the current
// hour relies on.
beforeEach(() => {
  setClock('2024-05-13 10:17:20');
  signInAs(sandbox());
  stadium.setInfo({ id: 101 });
  dates.reset();
});

const createBookingTime = () => new BookingTime(new Stadium(), dates);
/**
 * Looks in the view as it is at the moment of the call. While a day is loading, the list is empty
 * and this gives undefined in spite of the `!`, so await the tap first.
 */
const slotOf = (time: BookingTime, hourMin: string) =>
  time.view.src_data.find((slot) => slot.hourMin === hourMin)!;

test('a court that was booked in five taps is taken when the day reloads', async () => {
  const time = createBookingTime();
  await time.open();
  expect(time.view).toMatchObject({ tipText: '请选择开始时间', hour_state: STATE_SUCCEED });
  await time.tapDay(dates.dates[1]!);
  await time.tapStart(slotOf(time, '19:00'));
  // No end is chosen yet, so `tapStart` returns without requesting grounds.
  expect(time.view).toMatchObject({ tipText: '请选择结束时间', maxDuration: 4, can_booking_grounds: {} });
  await time.tapEnd(slotOf(time, '21:00'));
  expect(time.view).toMatchObject({ tipText: '', end_time: '2024-05-14 21:00:00' });
  expect(dates).toMatchObject({ date: { date: '2024-05-14' }, hour: 19, duration: 2 });

  const [picked] = ground.enableGroundList;
  cart.add({ ...picked!, real_fee: time.engine.getGroundPrice(picked!.id) as number });
  expect(cart.selected(picked!.id)).toBe(true);
  cart.setMobile('13910010001');
  cart.setDataAttr('pay_status')(1);
  await cart.tapPay();

  const free = slotOf(time, '19:00').leave_count;
  await time.refresh();
  expect(slotOf(time, '19:00').leave_count).toBe(free - 1);
  expect(time.engine.canBeOrdered(picked!.id)).toBe(false);
});

test('of two days that are tapped quickly, only the second is shown', async () => {
  const time = createBookingTime();
  await time.open();
  const release = sandbox().holdReplies(dayPath);
  // Not awaited: `refresh` empties the slots before any reply arrives, so the view shows the new
  // day without slots at once.
  const first = time.tapDay(dates.dates[2]!);
  expect(time.view).toMatchObject({ date: { date: '2024-05-15' }, src_data: [] });
  const second = time.tapDay(dates.dates[3]!);
  release();
  await expect(first).rejects.toMatchObject({ stale: true });
  await second;
  expect(time.view).toMatchObject({ date: { date: '2024-05-16' }, start_time: '' });
  expect(time.view.src_data[0]!.date_time).toBe('2024-05-16 00:00:00');
  expect(dates.date.date).toBe('2024-05-16');
});

test('the end is set automatically if the next slot is taken, even in the current hour', async () => {
  const slot = (hour: number, leave_count: number) => ({
    date_time: `2024-05-13 ${hour}:00:00`,
    avaliable: 1,
    leave_count,
  });
  // 12:00 has one possible end, 13:00, since the 13:00 slot is full, so `tapStart` goes on to
  // `tapEnd` by itself. The same holds for 10:00 and 11:00, but there the start becomes the
  // present time, 10:17:20.
  sandbox().reply(dayPath, { code: 200, data: [slot(10, 2), slot(11, 0), slot(12, 2), slot(13, 0)] });
  const time = createBookingTime();
  await time.open();
  await time.tapStart(slotOf(time, '12:00'));
  expect(time.view).toMatchObject({ start_time: '2024-05-13 12:00:00', end_time: '2024-05-13 13:00:00' });
  await time.tapStart(slotOf(time, '10:00'));
  expect(time.view).toMatchObject({ start_time: '2024-05-13 10:17:20', end_time: '2024-05-13 11:00:00' });
  expect(ground.enableGroundIdList.length).toBeGreaterThan(0);
});

test('a day that fails to load is shown closed, and can be tapped again', async () => {
  const time = createBookingTime();
  sandbox().reply(dayPath, { code: 500, message: '服务器繁忙' });
  await time.open();
  expect(time.view.hour_state).toBe(STATE_FAILED);
  expect(time.view.src_data.some((slot) => slot.tually)).toBe(false);
  sandbox().reply(dayPath);
  await time.tapDay(dates.date);
  expect(time.view.hour_state).toBe(STATE_SUCCEED);
});

test('a booking until midnight', async () => {
  const time = createBookingTime();
  await time.open();
  await time.tapStart(slotOf(time, '22:00'));
  await time.tapEnd(slotOf(time, '24:00'));
  // The end falls on the next date, but the day is derived from the start, and `hour_during`
  // writes midnight as 24:00.
  expect(dates).toMatchObject({ end_time: '2024-05-14 00:00:00', duration: 2, hour_during: '22:00-24:00' });
  expect(ground.enableGroundIdList).toHaveLength(10);
});

test('the cart is emptied if the period that its prices are for has to be shortened', async () => {
  const time = createBookingTime();
  await time.open();
  await time.tapStart(slotOf(time, '19:00'));
  await time.tapEnd(slotOf(time, '21:00'));
  cart.add({ ...ground.enableGroundList[0]!, real_fee: 19600 });
  await time.refresh();
  expect(cart.totalFee).toBe(19600);
  const slot = (hour: number, leave_count: number) => ({
    date_time: `2024-05-13 ${hour}:00:00`,
    avaliable: 1,
    leave_count,
  });
  // With 20:00 full, the end moves back from 21:00 to 20:00. `#load` sees that the period differs
  // and empties the cart. The refresh before this left the period alone, so the 19600 stayed.
  sandbox().reply(dayPath, { code: 200, data: [slot(19, 2), slot(20, 0)] });
  await time.refresh();
  expect([time.view.end_time, cart.totalFee]).toEqual(['2024-05-13 20:00:00', 0]);
});

test('a screen that is still open after midnight updates its days', async () => {
  const time = createBookingTime();
  await time.open();
  // Both entries date from before midnight, so `tapDay` looks the tapped date up in the rebuilt
  // days: 2024-05-14 is found and is now today, while 2024-05-13 is gone and the first day is
  // taken instead.
  const [yesterday, newToday] = dates.dates;
  setClock('2024-05-14 00:20:00');
  await time.tapDay(newToday!);
  expect(time.view.date).toMatchObject({ date: '2024-05-14', isToday: true });
  await time.tapDay(yesterday!);
  expect([time.view.date.date, dates.dates[0]!.date]).toEqual(['2024-05-14', '2024-05-14']);
});
