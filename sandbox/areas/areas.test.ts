/*
 * Tests routes of several areas through `getApi` and `postApi`, as a client would call them. The
 * tests also reach into the sandbox's world, to pick suitable orders and to set up states
 * directly. Each one signs in before its first request, since the answers depend on the user.
 */
import { getApi, postApi } from 'kovan-util/api';
import { now, setClock } from 'kovan-util/clock';
import { membersOf } from '../data/members';
import { ordersOf } from '../data/orders';
import { signInAs, useSandbox } from '../testing';
import { payoutOf } from './finance/payout';

const sandbox = useSandbox();
const fetchData = async (path: string, params: object) => (await getApi<any>(path, params)).data;

test('an order can be found by its payment number', async () => {
  signInAs(sandbox(), 1);
  const { id } = ordersOf(sandbox().world).find(
    ({ stadium_id, channel_code, bill_status }) =>
      stadium_id === 101 && channel_code === 'wechat_app' && bill_status === 1,
  )!;
  // Searches the whole reply as text, so the test doesn't depend on the field that holds the
  // payment number.
  const [search_key] = /4200\d+/.exec(JSON.stringify(await fetchData('bill/detail', { id, is_old: 0 })))!;
  const { page_list } = await fetchData('bill/list', { stadium_id: 101, version: 3, search_key });
  expect(page_list.map((order: { id: number }) => order.id)).toEqual([id]);
});

test('only members of a club have unread messages there', async () => {
  const unread = async (user: number) => {
    signInAs(sandbox(), user);
    return (await fetchData('club/unread-message-count', { stadium_id: 101 })).count;
  };
  expect(await unread(1)).toBeGreaterThan(0);
  expect(await unread(3)).toBe(0);
});

test('a player who becomes a member keeps their history', async () => {
  signInAs(sandbox(), 1);
  const { world } = sandbox();
  const members = membersOf(world).map(({ user_id }) => user_id);
  // The player must not be a member of any venue, and the order must have cost money, so that
  // there is a history to compare.
  const { user_id } = ordersOf(world).find(
    (order) => order.stadium_id === 102 && order.money && !members.includes(order.user_id),
  )!;
  const person = { stadium_id: 102, user_id };
  const history = async () => [
    await fetchData('trade-log/list-v2', { ...person, page_size: 50 }),
    (await postApi<any>('user/extra-info', person)).data,
  ];
  const before = await history();
  await postApi('stadium-vip/upgrade-to-vip', { stadium_id: 102, user_ids: String(user_id) });
  expect(membersOf(world).some((one) => one.stadium_id === 102 && one.user_id === user_id)).toBe(true);
  expect(await history()).toEqual(before);
  // Without this, two empty histories would pass the comparison above.
  expect(before[0].data.length).toBeGreaterThan(0);
});

test('a new venue keeps the phone number entered for it, and gets visits once players book', async () => {
  signInAs(sandbox(), 6);
  const { stadium } = await fetchData('stadium-enter-manage/info', { is_create: 1 });
  const { stadium_id } = stadium;
  // Starts from the form that the server returned, so that its `stadium_id` is kept, and replaces
  // only what a user would enter.
  const info = { ...stadium, stadium_name: '新馆', stadium_phone: '010-88886666', is_online: 0 };
  await postApi('stadium-enter-manage/add-stadium', info);
  const day = now().format('YYYY-MM-DD');
  const visits = async () => {
    const query = { stadium_id, date_start: day, date_end: day, scope: 'stadium' };
    const { today_access, summary_access } = (await fetchData('stadium-statistics/management', query))
      .stadium;
    return [today_access, summary_access];
  };
  expect((await fetchData('stadium/info', { stadium_id })).phone).toBe('010-88886666');
  expect(await visits()).toEqual([0, 0]);
  const [order] = ordersOf(sandbox().world);
  // A copy of an existing order stands for a booking. Its creation time is moved to today, which
  // is the only day that the query covers.
  ordersOf(sandbox().world).push({ ...order!, stadium_id, created_time: `${day} 00:00:00` });
  // The smaller of the two counts must be above zero, so today's visits and the total are both
  // checked.
  expect(Math.min(...(await visits()))).toBeGreaterThan(0);
});

test('a month without fees owed to the partner is closed automatically', async () => {
  // With the clock in the middle of May, a period that starts on 1 May shows that April has been
  // closed.
  setClock('2026-05-13 10:00');
  signInAs(sandbox(), 5);
  // Set directly in the world before the request, because the period is to be worked out with this
  // type.
  payoutOf(sandbox().world, 105).settle_type = 2;
  const { date_from } = await fetchData('settlement-record/during-date', { stadium_id: 105 });
  expect(date_from).toBe('2026-05-01 00:00:00');
});
