import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { ordersOf } from '../../../../sandbox/data/orders';
import { settled, showScreens, signedIn, told, useSandbox } from '../../../../sandbox/testing';
import { Courts } from './Courts';
import { openBill } from './openBill';

const sandbox = useSandbox();
assembleStores();
const { bookingDateStadium: booking, stadium } = rootStore;

const days = 'stadium-ground/daily-free-b';
const offers = 'stadium-ground/list-for-time-block-b';
const grounds = 'stadium-ground/list';
const [court, other] = [10201, 10202];

beforeEach(() => {
  setClock('2024-05-13 14:10:00');
  signedIn(sandbox());
  stadium.setInfo({ id: 102 });
  rootStore.ground.setList([]);
  booking.updateDates();
  const orders = ordersOf(sandbox().world);
  const order = orders.find(({ stadium_id }) => stadium_id === 102)!;
  const [valid_time_start, valid_time_end] = ['2024-05-14 08:30:00', '2024-05-14 09:30:00'];
  orders.length = 0;
  orders.push({ ...order, id: 77, bill_status: 1, ground_ids: [court], valid_time_start, valid_time_end });
});

/** From 08:00 to 10:00. */
const morning = (courts: Courts, id = court) => courts.cells?.[id]?.slice(16, 20);

test('tells booked, free and closed slots apart, those that are over too', async () => {
  const courts = new Courts();
  await courts.choose();
  expect(courts.loading).toBe(false);
  expect(morning(courts)).toBe('ffff');
  await courts.choose(booking.dates[1]);
  expect([morning(courts), morning(courts, other)]).toEqual(['fbbf', 'ffff']);
  expect(courts.cells![court]!.slice(12, 17)).toBe('ccccf');
  expect([courts.marks.length, courts.marks[17], courts.marks.at(-1)]).toEqual([49, '08:30', '24:00']);
});

test('a court of which the server says nothing is free wherever the venue is open', async () => {
  sandbox().reply(offers, { code: 200, data: { [other]: { can_be_ordered: false } } });
  const courts = new Courts();
  await courts.choose(booking.dates[1]);
  expect([morning(courts), morning(courts, other)]).toEqual(['ffff', 'cccc']);
});

test('of two quick taps the second day is shown', async () => {
  const courts = new Courts();
  const release = sandbox().hold(offers);
  const first = courts.choose(booking.dates[1]);
  await settled();
  const second = courts.choose(booking.dates[2]);
  release();
  await first;
  expect(courts.loading).toBe(true);
  await second;
  expect([courts.loading, courts.date.date, told()]).toEqual([false, '2024-05-15', undefined]);
  expect(morning(courts)).toBe('ffff');
});

test('while another day loads there are no cells; a reload of the same day keeps them', async () => {
  const courts = new Courts();
  await courts.choose(booking.dates[1]);
  const again = courts.choose();
  expect([courts.loading, morning(courts)]).toEqual([true, 'fbbf']);
  const other = courts.choose(booking.dates[2]);
  expect([courts.loading, courts.cells, courts.marks.length]).toEqual([true, undefined, 49]);
  await Promise.all([again, other]);
  expect(morning(courts)).toBe('ffff');
});

const broken = { code: 500, message: '系统维护中' };

test.each([days, offers, grounds])(
  'without an answer of %s the day has failed until a retry works',
  async (path) => {
    const courts = new Courts();
    sandbox().reply(path, broken);
    await courts.choose(booking.dates[1]);
    expect(courts).toMatchObject({ loading: false, hasFailed: true, isEmpty: false, cells: undefined });
    expect(told()).toBe('系统维护中');

    sandbox().reply(path);
    const retry = courts.choose();
    expect(courts.hasFailed).toBe(true);
    await retry;
    expect([courts.hasFailed, morning(courts)]).toEqual([false, 'fbbf']);
  },
);

test('a failed reload keeps the cells; its failure is not that of the next day', async () => {
  const courts = new Courts();
  await courts.choose(booking.dates[1]);
  sandbox().reply(offers, broken);
  await courts.choose();
  expect([courts.hasFailed, morning(courts)]).toEqual([true, 'fbbf']);
  const next = courts.choose(booking.dates[2]);
  expect(courts.hasFailed).toBe(false);
  await next;
});

test('the failure of a day that was left meanwhile is not told', async () => {
  const courts = new Courts();
  await courts.choose();
  sandbox().reply(days, broken);
  const release = sandbox().hold(days);
  const left = courts.choose(booking.dates[2]);
  await settled();
  sandbox().reply(days);
  const chosen = courts.choose(booking.dates[1]);
  release();
  await Promise.all([left, chosen]);
  expect([courts.hasFailed, morning(courts), told()]).toEqual([false, 'fbbf', undefined]);
});

test('a day for which the server has no slots is closed, not failed', async () => {
  sandbox().reply(days, { code: 200, data: {} });
  const courts = new Courts();
  await courts.choose();
  expect([courts.hasFailed, courts.cells?.[court]]).toEqual([false, 'c'.repeat(24)]);
});

test('opens the order that holds the slot', async () => {
  setRouteRegistry({ BillDetail: { screen: () => null } });
  const navigate = jest.spyOn(rootStore.nav, 'navigate').mockImplementation();
  await openBill(court, '2024-05-14 08:30:00');
  expect(navigate.mock.calls).toEqual([['BillDetail', { id: 77 }]]);
  expect(sandbox().sent('bill/id-by')[0]!.params).toMatchObject({ from_leave: '1', ground_id: `${court}` });

  await openBill(court, '2024-05-14 10:00:00');
  expect([navigate.mock.calls.length, told()]).toEqual([1, '订单不存在']);

  // Somebody has walked in.
  ordersOf(sandbox().world)[0]!.valid_time_start = '2024-05-14 08:42:10';
  await openBill(court, '2024-05-14 08:30:00');
  expect(navigate).toHaveBeenCalledTimes(2);

  // The page of another order, for example, would turn into this one.
  const release = sandbox().hold('bill/id-by');
  const opening = openBill(court, '2024-05-14 08:30:00');
  showScreens('BillDetail');
  release();
  await opening;
  expect([navigate.mock.calls.length, told()]).toEqual([2, '订单不存在']);
});

test.each([
  ['today gives way to the new one', 0, '2024-05-14'],
  ['a later day stays', 2, '2024-05-15'],
])('at midnight the days renew, and %s', async (_, index, date) => {
  booking.setDateByIndex(0);
  const courts = new Courts();
  await courts.choose(booking.dates[index]);
  await courts.followClock();
  expect(sandbox().sent(days)).toHaveLength(1);
  setClock('2024-05-14 00:00:00');
  await courts.followClock();
  expect(courts.days[0]).toMatchObject({ date: '2024-05-14', isToday: true });
  expect([courts.date.date, sandbox().sent(days).at(-1)!.params.date]).toEqual([date, date]);
});
