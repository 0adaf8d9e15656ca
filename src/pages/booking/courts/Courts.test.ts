import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { setClock } from 'kovan-util/clock';
import { assembleStores } from '@/app/stores';
import { ordersOf } from '../../../../sandbox/data/orders';
import { currentToast, settled, showScreens, signInAs, useSandbox } from '../../../../sandbox/testing';
import { Courts } from './Courts';
import { openBill } from './openBill';

const sandbox = useSandbox();
assembleStores();
const { bookingDateStadium: booking, stadium } = rootStore;

const days = 'stadium-ground/daily-free-b';
const offers = 'stadium-ground/list-for-time-block-b';
const grounds = 'stadium-ground/list';
const [courtId, other] = [10201, 10202];

beforeEach(() => {
  setClock('2024-05-13 14:10:00');
  signInAs(sandbox());
  stadium.setInfo({ id: 102 });
  rootStore.ground.setList([]);
  booking.updateDates();
  const orders = ordersOf(sandbox().world);
  const order = orders.find(({ stadium_id }) => stadium_id === 102)!;
  const [valid_time_start, valid_time_end] = ['2024-05-14 08:30:00', '2024-05-14 09:30:00'];
  orders.length = 0;
  orders.push({ ...order, id: 77, bill_status: 1, ground_ids: [courtId], valid_time_start, valid_time_end });
});

/** Returns a court's cells from 08:00 to 10:00. */
const morningCells = (courts: Courts, id = courtId) => courts.cells?.[id]?.slice(16, 20);

test('distinguishes booked, free and closed slots, including past ones', async () => {
  const courts = new Courts();
  await courts.choose();
  expect(courts.loading).toBe(false);
  expect(morningCells(courts)).toBe('ffff');
  await courts.choose(booking.dates[1]);
  expect([morningCells(courts), morningCells(courts, other)]).toEqual(['fbbf', 'ffff']);
  expect(courts.cells![courtId]!.slice(12, 17)).toBe('ccccf');
  expect([courts.marks.length, courts.marks[17], courts.marks.at(-1)]).toEqual([49, '08:30', '24:00']);
});

test('a court that is missing from the response is free during opening hours', async () => {
  sandbox().reply(offers, { code: 200, data: { [other]: { can_be_ordered: false } } });
  const courts = new Courts();
  await courts.choose(booking.dates[1]);
  expect([morningCells(courts), morningCells(courts, other)]).toEqual(['ffff', 'cccc']);
});

test('shows the second of two days that are tapped in quick succession', async () => {
  const courts = new Courts();
  const release = sandbox().holdReplies(offers);
  const first = courts.choose(booking.dates[1]);
  await settled();
  const second = courts.choose(booking.dates[2]);
  release();
  await first;
  expect(courts.loading).toBe(true);
  await second;
  expect([courts.loading, courts.date.date, currentToast()]).toEqual([false, '2024-05-15', undefined]);
  expect(morningCells(courts)).toBe('ffff');
});

test('clears the cells while another day loads, but keeps them while the same day reloads', async () => {
  const courts = new Courts();
  await courts.choose(booking.dates[1]);
  const again = courts.choose();
  expect([courts.loading, morningCells(courts)]).toEqual([true, 'fbbf']);
  const other = courts.choose(booking.dates[2]);
  expect([courts.loading, courts.cells, courts.marks.length]).toEqual([true, undefined, 49]);
  await Promise.all([again, other]);
  expect(morningCells(courts)).toBe('ffff');
});

const broken = { code: 500, message: '系统维护中' };

test.each([days, offers, grounds])(
  'a failed request to %s marks the day as failed until a retry succeeds',
  async (path) => {
    const courts = new Courts();
    sandbox().reply(path, broken);
    await courts.choose(booking.dates[1]);
    expect(courts).toMatchObject({ loading: false, hasFailed: true, isEmpty: false, cells: undefined });
    expect(currentToast()).toBe('系统维护中');

    sandbox().reply(path);
    const retry = courts.choose();
    expect(courts.hasFailed).toBe(true);
    await retry;
    expect([courts.hasFailed, morningCells(courts)]).toEqual([false, 'fbbf']);
  },
);

test('a failed reload keeps the cells, and does not mark the next day as failed', async () => {
  const courts = new Courts();
  await courts.choose(booking.dates[1]);
  sandbox().reply(offers, broken);
  await courts.choose();
  expect([courts.hasFailed, morningCells(courts)]).toEqual([true, 'fbbf']);
  const next = courts.choose(booking.dates[2]);
  expect(courts.hasFailed).toBe(false);
  await next;
});

test('ignores the failure of a day that is no longer chosen', async () => {
  const courts = new Courts();
  await courts.choose();
  sandbox().reply(days, broken);
  const release = sandbox().holdReplies(days);
  const left = courts.choose(booking.dates[2]);
  await settled();
  sandbox().reply(days);
  const chosen = courts.choose(booking.dates[1]);
  release();
  await Promise.all([left, chosen]);
  expect([courts.hasFailed, morningCells(courts), currentToast()]).toEqual([false, 'fbbf', undefined]);
});

test('a day for which the server has no slots is closed, not failed', async () => {
  sandbox().reply(days, { code: 200, data: {} });
  const courts = new Courts();
  await courts.choose();
  expect([courts.hasFailed, courts.cells?.[courtId]]).toEqual([false, 'c'.repeat(24)]);
});

test('opens the order that holds the slot', async () => {
  setRouteRegistry({ BillDetail: { screen: () => null } });
  const navigate = jest.spyOn(rootStore.nav, 'navigate').mockImplementation();
  await openBill(courtId, '2024-05-14 08:30:00');
  expect(navigate.mock.calls).toEqual([['BillDetail', { id: 77 }]]);
  expect(sandbox().sent('bill/id-by')[0]!.params).toMatchObject({ from_leave: '1', ground_id: `${courtId}` });

  await openBill(courtId, '2024-05-14 10:00:00');
  expect([navigate.mock.calls.length, currentToast()]).toEqual([1, '订单不存在']);

  // A walk-in order starts in the middle of the slot.
  ordersOf(sandbox().world)[0]!.valid_time_start = '2024-05-14 08:42:10';
  await openBill(courtId, '2024-05-14 08:30:00');
  expect(navigate).toHaveBeenCalledTimes(2);

  // Opens nothing if another order's page is on top by now: that page would switch to this order.
  const release = sandbox().holdReplies('bill/id-by');
  const opening = openBill(courtId, '2024-05-14 08:30:00');
  showScreens('BillDetail');
  release();
  await opening;
  expect([navigate.mock.calls.length, currentToast()]).toEqual([2, '订单不存在']);
});

test.each([
  ['today is replaced by the new day', 0, '2024-05-14'],
  ['a later day stays chosen', 2, '2024-05-15'],
])('at midnight the list of days is updated, and %s', async (_, index, date) => {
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
