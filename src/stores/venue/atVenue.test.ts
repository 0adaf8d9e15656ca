import { simulation } from 'kovan-platform/testing';
import { rootStore } from 'kovan-state/rootStore';
import { type RouteName, setRouteRegistry } from 'kovan-state/routes';
import { toasts } from 'kovan-state/toast';
import { linking } from '@/app/links';
import { assembleStores } from '@/app/stores';
import { pushMessage } from '../../../sandbox/areas/messages/push';
import type { SampleName } from '../../../sandbox/areas/messages/pushSamples';
import { settlementsOf } from '../../../sandbox/areas/orders/settlements';
import { ordersOf } from '../../../sandbox/data/orders';
import { listed } from '../../../sandbox/data/venues';
import { settled, signedIn, told, useSandbox } from '../../../sandbox/testing';
import { listenToPush } from '../messages/push/listen';
import { openEdits } from '../openEdits';
import { listedVenue, takeOver } from './switchVenue';

assembleStores();
const sandbox = useSandbox();
const { alert, auth, nav, permission, stadium, trade } = rootStore;

const key = 'stadium-bill-manage';
const routes = {
  ...Object.fromEntries(
    [
      'HomeTab',
      'IntroIndexUnEntryPage',
      'HandBooking',
      'BindDetailPage',
      'NoticeMessageList',
      'SettledAccountDetail',
    ].map((name) => [name, { screen: () => null }]),
  ),
  BillDetail: { screen: () => null, guard: true, key, needs: ['billId', 'id'] },
};

/** The screens that are open, the last on top, each with the venue at which it was opened. */
let screens: [name: string, venue: number | undefined][];
let count = 0;
const show = (...open: typeof screens) => {
  screens = open;
  const stack = open.map(([name]) => ({ key: `${name} ${++count}`, name }));
  nav.setRootState({ index: stack.length - 1, routes: stack } as any);
};

beforeEach(async () => {
  setRouteRegistry(routes);
  permission.setRoutes(routes);
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ key: 'root', ...nav.state }) as any,
    // The state follows a moment later, as that of the real navigator does.
    dispatch: ({ type, payload }: any) => {
      const opened: (typeof screens)[0] = [payload.routes?.[0].name ?? payload.name, stadium.info.id];
      const below = type === 'RESET' ? [] : screens;
      setTimeout(() => show(...below, opened));
    },
  };
  await rootStore.boot.loadStores('all');
});
afterEach(() => {
  openEdits.clear();
  auth.is_master = true;
  jest.restoreAllMocks();
});

/** A form of the AI venue lies over its home. */
async function atWork(userId = 1) {
  signedIn(sandbox(), userId);
  await stadium.fetchList(false);
  await stadium.fetchStadiumInfo(101, undefined, { withAfterCallback: false });
  show(['HomeTab', 101], ['HandBooking', 101]);
  await settled();
}

const other = 102;
/** Players book it, and nobody has applied for robots. */
const withoutRobots = (id = other) =>
  Object.assign(sandbox().world.venue(id)!, { ...listed, apply_status: 0 });
const tap = (title: SampleName) => () =>
  simulation.emit('push.open', pushMessage(sandbox().world, title, other));
const order = () => ordersOf(sandbox().world).find(({ stadium_id }) => stadium_id === other)!.id;
/** As the navigator does, which takes off the prefix. */
const follow = (url: string) => linking.getStateFromPath!(url.replace(linking.prefixes![0]!, ''), undefined);
const link = (route: () => string) => () => follow(`kovan://stadium${route()}`);
/** A row of the wallet, which has those of all venues. */
const row = (page_key: string, param: () => object) => () =>
  trade.tapLogDetail({
    id: 1,
    stadium_id: other,
    type: 1,
    created_time: '2026-05-01 08:30:00',
    click: { api: 'x', page_key, param: param() },
  });
const settlement = () => settlementsOf(sandbox().world).find(({ stadium_id }) => stadium_id === other)!.id;

const ways: [string, screen: string, go: () => unknown][] = [
  ['a message about an order', 'BillDetail', tap('新订单')],
  ['a message about a card that was sold', 'BillDetail', tap('会员卡充值')],
  ['a message about a racket', 'BindDetailPage', tap('穿线订单')],
  ['a message about a settlement', 'SettledAccountDetail', tap('结算完成')],
  ['a message of the platform', 'NoticeMessageList', tap('系统消息')],
  ['a link to an order', 'BillDetail', link(() => `BillDetail?id=${order()}&stadium_id=${other}`)],
  ['a link to a racket', 'BindDetailPage', link(() => `BindDetailPage?billId=5&stadiumId=${other}`)],
  ['an order in the wallet', 'BillDetail', row('BillDetail', () => ({ billId: order() }))],
  [
    'a settlement in the wallet',
    'SettledAccountDetail',
    row('SettledAccountDetail', () => ({ stadium_id: other, settle_id: settlement() })),
  ],
];

describe.each(ways)('%s of another venue', (_, screen, go) => {
  let stop = () => {};
  beforeEach(async () => {
    stop = listenToPush();
    await atWork();
  });
  afterEach(() => stop());

  it('opens at that venue, over its home', async () => {
    await go();
    await settled();
    expect(screens).toEqual([
      ['HomeTab', other],
      [screen, other],
    ]);
    expect(told()).toBe('已切换到“城东羽毛球俱乐部”');
  });

  it('does not open when the venue does not load', async () => {
    sandbox().reply('stadium/info', { code: 500, message: '服务器忙' });
    await go();
    await settled();
    expect([screens.map(([name]) => name), stadium.info.id, told()]).toEqual([
      ['HomeTab', 'HandBooking'],
      101,
      '服务器忙',
    ]);
  });

  it('does not open when the manager stays with what was typed', async () => {
    openEdits.add(() => true);
    const asked = jest.spyOn(alert, 'confirm').mockResolvedValue(false);
    await go();
    await settled();
    expect(asked.mock.calls).toMatchObject([[{ title: '切换到“城东羽毛球俱乐部”？' }]]);
    expect([screens.at(-1), stadium.info.id]).toEqual([['HandBooking', 101], 101]);
  });
});

it.each(ways)('%s of a venue without robots opens there too', async (_, screen, go) => {
  withoutRobots();
  const stop = listenToPush();
  await atWork();
  await go();
  await settled();
  stop();
  expect(screens).toEqual([
    ['IntroIndexUnEntryPage', other],
    [screen, other],
  ]);
});

/** An order of a venue without robots was tapped. Answers what lets that venue come. */
async function whileItLoads() {
  withoutRobots();
  const stop = listenToPush();
  await atWork();
  const release = sandbox().hold('stadium/info');
  tap('新订单')();
  await settled();
  return async () => {
    release();
    await settled();
    stop();
  };
}

test('nothing can be typed while a venue without robots loads, whose home would close it', async () => {
  const come = await whileItLoads();
  expect(toasts.loading).toMatchObject({ isBlocking: true });
  await come();
  expect([screens.at(-1), toasts.loading]).toEqual([['BillDetail', other], null]);
});

test('whoever goes back while a venue without robots loads works on at his own', async () => {
  const come = await whileItLoads();
  // The cover keeps taps away, but not the back key.
  show(['HomeTab', 101], ['NoticeMessageList', 101]);
  await come();
  expect([screens.at(-1), stadium.info.id]).toEqual([['NoticeMessageList', 101], 101]);
});

test('the order whose message has started the app opens while its venue is still loading', async () => {
  withoutRobots(104);
  signedIn(sandbox(), 4);
  const [venue] = await stadium.fetchList(false);
  const release = sandbox().hold('stadium/info');
  const entered = rootStore.init.goApplyIntro(venue!);
  await settled();
  const stop = listenToPush();
  simulation.emit('push.open', pushMessage(sandbox().world, '新订单', 104));
  await settled();
  release();
  await entered;
  await settled();
  stop();
  expect(screens.map(([name]) => name)).toEqual(['IntroIndexUnEntryPage', 'BillDetail']);
});

test('an order of the current venue stays at it, though another one was about to become current', async () => {
  withoutRobots();
  const stop = listenToPush();
  await atWork();
  const release = sandbox().hold('stadium/info');
  const taken = takeOver(listedVenue(other)!);
  await settled();
  simulation.emit('push.open', pushMessage(sandbox().world, '新订单', 101));
  await settled();
  release();
  await taken;
  await settled();
  stop();
  expect([screens.at(-1), stadium.info.id]).toEqual([['BillDetail', 101], 101]);
});

it.each([
  [key, ['BillDetail', other], '已切换到“城东羽毛球俱乐部”', false],
  ['stadium-addbill', ['HomeTab', other], '无权限访问', false],
  [key, ['BillDetail', other], '已切换到“城东羽毛球俱乐部”', true],
  ['stadium-addbill', ['IntroIndexUnEntryPage', other], '无权限访问', true],
])('staff open with the rights that they have there: %s', async (permissions, top, text, lacksRobots) => {
  const stop = listenToPush();
  auth.is_master = false;
  if (lacksRobots) withoutRobots();
  sandbox().world.venue(other)!.staff.push({ user: 3, role_id: 7, role_name: '店员', permissions });
  await atWork(3);
  const release = sandbox().hold('stadium-user/permissions');
  tap('新订单')();
  await settled();
  release();
  await settled();
  expect([screens.at(-1), told()]).toEqual([top, text]);
  stop();
});

test('a link gives no functions, whatever it calls its texts', async () => {
  await atWork();
  const opened = jest.spyOn(nav, 'navigate').mockImplementation();
  const texts = { id: '7', settle_id: '8', title: '订单', online: '1', actionLogTitle: '海报' };
  const others = { callback: 'x', refresh: '1', onSelectUser: 'x', goNext: 'x', actionLog: 'x', key: 'x' };
  const query = new URLSearchParams({ ...texts, ...others });
  follow(`kovan://stadiumBillDetail?${query}`);
  await settled();
  expect(opened.mock.calls).toEqual([['BillDetail', texts]]);
});

test.each([
  ['kovan://stadiumBillDetail?id=7', 1],
  ['kovan://stadium/BillDetail?billId=7', 1],
  ['kovan://stadiumBillDetail?title=7', 0],
  ['kovan://BillDetail?id=7', 0],
])('the link %s opens %d screens', async (url, count) => {
  await atWork();
  const opened = jest.spyOn(nav, 'navigate').mockImplementation();
  follow(url);
  await settled();
  expect(opened).toHaveBeenCalledTimes(count);
});

test('a link closes the camera view, which would hide what it opens', async () => {
  await atWork();
  await rootStore.video.launchOverallView();
  const closed = () => simulation.callsOf('cameraView.close').length;
  expect([simulation.callsOf('cameraView.open'), closed()]).toMatchObject([{ length: 1 }, 0]);
  follow('kovan://stadiumNoticeMessageList');
  await settled();
  expect([screens.at(-1), closed()]).toEqual([['NoticeMessageList', 101], 1]);
});

test('a camera that is still being made ready then stays away too', async () => {
  await atWork();
  const release = sandbox().hold('equipment-camera/list-for-manager');
  void rootStore.video.launchOverallView();
  await settled();
  follow('kovan://stadiumNoticeMessageList');
  await settled();
  release();
  await settled();
  expect(simulation.callsOf('cameraView.open')).toEqual([]);
});

test.each<[stack: [name: string, params?: object][], opened: unknown[] | undefined]>([
  [[['BillDetail', { billId: 7, callback: () => {} }]], ['BillDetail', { billId: '7' }]],
  [[['NoticeMessageList', { row: {} }]], ['NoticeMessageList', {}]],
  [
    [['BillDetail', { billId: 7 }], ['Done'], ['Done']],
    ['BillDetail', { billId: '7' }],
  ],
  [
    [['BillDetail', { billId: 7 }], ['Form']],
    ['Form', {}],
  ],
  [
    [
      ['BillDetail', { billId: 7 }],
      ['Form', { record: {} }],
    ],
    ['BillDetail', { billId: '7' }],
  ],
  [[['Form', { record: {} }]], undefined],
  [
    [['BillDetail', { billId: 7 }], ['Row']],
    ['BillDetail', { billId: '7' }],
  ],
  [[['Row']], ['NoticeMessageList']],
])('a reload of %j opens %j', async (stack, opened) => {
  setRouteRegistry({
    ...routes,
    Done: { screen: () => null, step: true },
    Row: { screen: () => null, step: true, instead: () => 'NoticeMessageList' as RouteName },
    Form: { screen: () => null, unkept: 'record' },
  });
  await atWork();
  const calls = jest.spyOn(nav, 'navigate').mockImplementation().mock.calls;
  const open = [['HomeTab'] as const, ...stack].map(([name, params]) => ({ name, params }));
  linking.getStateFromPath!(linking.getPathFromState!({ routes: open }, undefined), undefined);
  await settled();
  expect(calls[0]).toEqual(opened);
});
