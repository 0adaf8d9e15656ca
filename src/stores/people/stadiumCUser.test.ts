import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';
import { assembleStores } from '@/app/stores';
import { ordersOf } from '../../../sandbox/data/orders';
import { currentToast, settled, showScreens, signInAs, useSandbox } from '../../../sandbox/testing';

const sandbox = useSandbox();
assembleStores();
const { alert, stadium, stadiumCUser: players } = rootStore;

const sent = (path: string) =>
  sandbox()
    .sent(path)
    .map(({ params }) => params);

beforeEach(() => {
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

it("loads a player with or without the venue's own data, and keeps the previous player after a failure", async () => {
  expect(await players.fetchUserInfo(8001)).toMatchObject({ username: '周杰', all_cost: expect.any(Number) });
  sandbox().reply('user/extra-info', { code: 400, message: '没有记录' });
  expect(await players.fetchUserInfo(8002)).not.toHaveProperty('all_cost');
  await expect(players.fetchUserInfo(0)).rejects.toThrow('Not User');
  expect(currentToast()).toBeUndefined();
  await expect(players.fetchUserInfo(5)).rejects.toThrow();
  expect([currentToast(), players.info.id]).toEqual(['球友不存在', 8002]);
});

it('offers a call with a masked number, and logs it once it starts, except for the booker of an order', async () => {
  const callSpy = jest.spyOn(alert, 'tapCallMobile').mockResolvedValue(false);
  const [first, second] = await Promise.allSettled([
    players.dialPhone(8002, '139****0002'),
    players.dialPhone(8001),
  ]);
  expect([first, second]).toMatchObject([{ value: '13910010002' }, { reason: { busy: true } }]);
  const order = ordersOf(sandbox().world).find(({ user_id }) => user_id === 8003)!;
  await players.dialPhoneWithBillId(order.id);
  expect(callSpy.mock.calls).toMatchObject([
    ['13910010002', { title: '立即拨打 139 **** 0002', confirmText: '呼叫' }],
    ['13910010003', { title: '立即拨打 139 **** 0003' }],
  ]);
  expect(sent('user/tellog')).toEqual([]);
  for (const [, options] of callSpy.mock.calls) options?.onOpenCall?.();
  await settled();
  expect(sent('user/tellog')).toMatchObject([{ to_user_id: '8002', phone_number: '13910010002' }]);
});

it('offers no call on another screen, where it would seem to be for somebody else', async () => {
  const callSpy = jest.spyOn(alert, 'tapCallMobile').mockResolvedValue(false);
  const release = sandbox().holdReplies('user/dial-phone');
  const call = ignoreFailure(players.dialPhone(8001));
  await settled();
  showScreens('BillDetail');
  release();
  await call;
  expect(callSpy).not.toHaveBeenCalled();
});

it('removes the nickname of a player even if the response to this change was lost', async () => {
  const player = await players.fetchUserInfo(8001);
  players.setInfo({ ...player, remark_name: '老周' });
  sandbox().reply('user/remark-name', new TypeError('offline'));
  sandbox().reply('user/info', { code: 200, data: { ...player, remark_name: null } });
  await ignoreFailure(players.updateRemarkName(players.info, ''));
  await settled();
  expect(players.info.remark_name).toBe('');
});

it.each([
  ['用户不存在', () => players.dialPhone(0), 0],
  ['订单不存在', () => players.dialPhoneWithBillId(0), 0],
  ['号码解密失败', () => players.dialPhone(8001), 1],
])('offers no call and says %s', async (text, dial, requests) => {
  sandbox().reply('user/dial-phone', () => '');
  await expect(dial()).rejects.toThrow(text);
  expect([currentToast(), alert.config.state, sent('user/dial-phone').length]).toEqual([
    text,
    false,
    requests,
  ]);
});

it("keeps the players' phone numbers only for the current venue", async () => {
  await players.getPlayers();
  expect(sent('user/list-info')).toMatchObject([{ page: '1', page_size: '5000', no_secret: '1' }]);
  expect([players.playerCount, players.playersNoSecret[0]?.mobile]).toEqual([862, '13910010001']);
  for (const query of [{ search_key: '吴敏' }, { page: 2 }, { user_type: 1 }])
    await players.getPlayers(query);
  expect([players.playerCount, players.playersNoSecret.length]).toEqual([862, 862]);
  const late = players.getPlayers();
  stadium.setInfo({ id: 102 });
  players.resetVenue();
  await expect(late).rejects.toMatchObject({ stale: true });
  expect([players.playerCount, players.playersNoSecret]).toEqual([0, []]);
});

it('loads further pages until it has all players of a large venue', async () => {
  await players.getPlayers({ page_size: 400 });
  expect(players.playersNoSecret).toHaveLength(400);
  await settled();
  expect(new Set(players.playersNoSecret.map(({ mobile }) => mobile)).size).toBe(862);
  expect(sent('user/list-info').map(({ page }) => page)).toEqual(['1', '2', '3']);
});

it('searches once typing pauses', () => {
  jest.useFakeTimers();
  const onHeaderRefresh = jest.fn();
  players.setRef({ onHeaderRefresh });
  players.setSearchValue('周');
  jest.advanceTimersByTime(100);
  players.setSearchValue('周杰');
  jest.advanceTimersByTime(199);
  expect(onHeaderRefresh).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(onHeaderRefresh).toHaveBeenCalledTimes(1);
});
