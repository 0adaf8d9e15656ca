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
import { currentToast, settled, signInAs, useSandbox } from '../../../sandbox/testing';
import { listenToPush } from '../messages/push/listen';
import { unsavedChecks } from '../unsavedChecks';
import { findVenue, switchInPlace } from './switchVenue';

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

/** The open screens, the top one last, each with the venue that was current when it opened. */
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
    // Change the state a moment later, as the real navigator does.
    dispatch: ({ type, payload }: any) => {
      const opened: (typeof screens)[0] = [payload.routes?.[0].name ?? payload.name, stadium.info.id];
      const below = type === 'RESET' ? [] : screens;
      setTimeout(() => show(...below, opened));
    },
  };
  await rootStore.boot.loadStores('all');
});
afterEach(() => {
  unsavedChecks.clear();
  auth.is_master = true;
  jest.restoreAllMocks();
});

/** Signs in at the AI venue and opens a form on top of its home screen. */
async function signInAndOpenForm(userId = 1) {
  signInAs(sandbox(), userId);
  await stadium.fetchList(false);
  await stadium.fetchStadiumInfo(101, undefined, { withAfterCallback: false });
  show(['HomeTab', 101], ['HandBooking', 101]);
  await settled();
}

const other = 102;
/** Makes a venue one that players can book, but that hasn't applied for robots. */
const removeRobots = (id = other) =>
  Object.assign(sandbox().world.venue(id)!, { ...listed, apply_status: 0 });
const tapMessage = (title: SampleName) => () =>
  simulation.emit('push.open', pushMessage(sandbox().world, title, other));
const order = () => ordersOf(sandbox().world).find(({ stadium_id }) => stadium_id === other)!.id;
/** Opens a link like the navigator does, which removes the prefix first. */
const openLink = (url: string) =>
  linking.getStateFromPath!(url.replace(linking.prefixes![0]!, ''), undefined);
const link = (route: () => string) => () => openLink(`kovan://stadium${route()}`);
/** Returns a function that taps an entry in the wallet's log, which covers all venues. */
const row = (page_key: string, param: () => object) => () =>
  trade.tapLogDetail({
    id: 1,
    stadium_id: other,
    type: 1,
    created_time: '2026-05-01 08:30:00',
    click: { api: 'x', page_key, param: param() },
  });
const settlement = () => settlementsOf(sandbox().world).find(({ stadium_id }) => stadium_id === other)!.id;

const entryPoints: [string, screen: string, go: () => unknown][] = [
  ['a message about an order', 'BillDetail', tapMessage('新订单')],
  ['a message about a card that was sold', 'BillDetail', tapMessage('会员卡充值')],
  ['a message about a racket', 'BindDetailPage', tapMessage('穿线订单')],
  ['a message about a settlement', 'SettledAccountDetail', tapMessage('结算完成')],
  ['a system message', 'NoticeMessageList', tapMessage('系统消息')],
  ['a link to an order', 'BillDetail', link(() => `BillDetail?id=${order()}&stadium_id=${other}`)],
  ['a link to a racket', 'BindDetailPage', link(() => `BindDetailPage?billId=5&stadiumId=${other}`)],
  ['a wallet entry about an order', 'BillDetail', row('BillDetail', () => ({ billId: order() }))],
  [
    'a wallet entry about a settlement',
    'SettledAccountDetail',
    row('SettledAccountDetail', () => ({ stadium_id: other, settle_id: settlement() })),
  ],
];

describe.each(entryPoints)('%s of another venue', (_, screen, go) => {
  let stop = () => {};
  beforeEach(async () => {
    stop = listenToPush();
    await signInAndOpenForm();
  });
  afterEach(() => stop());

  it('switches to that venue and opens on top of its home screen', async () => {
    await go();
    await settled();
    expect(screens).toEqual([
      ['HomeTab', other],
      [screen, other],
    ]);
    expect(currentToast()).toBe('已切换到“城东羽毛球俱乐部”');
  });

  it('does not open if the venue fails to load', async () => {
    sandbox().reply('stadium/info', { code: 500, message: '服务器忙' });
    await go();
    await settled();
    expect([screens.map(([name]) => name), stadium.info.id, currentToast()]).toEqual([
      ['HomeTab', 'HandBooking'],
      101,
      '服务器忙',
    ]);
  });

  it('does not open if the manager stays because of unsaved changes', async () => {
    unsavedChecks.add(() => true);
    const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(false);
    await go();
    await settled();
    expect(confirm.mock.calls).toMatchObject([[{ title: '切换到“城东羽毛球俱乐部”？' }]]);
    expect([screens.at(-1), stadium.info.id]).toEqual([['HandBooking', 101], 101]);
  });
});

it.each(entryPoints)('%s of a venue without robots switches to that venue too', async (_, screen, go) => {
  removeRobots();
  const stop = listenToPush();
  await signInAndOpenForm();
  await go();
  await settled();
  stop();
  expect(screens).toEqual([
    ['IntroIndexUnEntryPage', other],
    [screen, other],
  ]);
});

/**
 * Taps a message about an order of a venue without robots. Returns a function that lets the venue finish
 * loading.
 */
async function tapWhileLoading() {
  removeRobots();
  const stop = listenToPush();
  await signInAndOpenForm();
  const release = sandbox().holdReplies('stadium/info');
  tapMessage('新订单')();
  await settled();
  return async () => {
    release();
    await settled();
    stop();
  };
}

test('blocks input while a venue without robots loads, as opening its home screen would discard the input', async () => {
  const finishLoading = await tapWhileLoading();
  expect(toasts.loading).toMatchObject({ isBlocking: true });
  await finishLoading();
  expect([screens.at(-1), toasts.loading]).toEqual([['BillDetail', other], null]);
});

test('going back while a venue without robots loads keeps the current venue', async () => {
  const finishLoading = await tapWhileLoading();
  // The loading toast blocks taps, but not the back key.
  show(['HomeTab', 101], ['NoticeMessageList', 101]);
  await finishLoading();
  expect([screens.at(-1), stadium.info.id]).toEqual([['NoticeMessageList', 101], 101]);
});

/** Opens the URL of an order as a reload does: before the first screen shows. */
function reloadOrder() {
  const open = screens;
  show();
  openLink('kovan://stadiumBillDetail?id=7&at=104');
  show(...open);
}

test.each([
  ['message', () => simulation.emit('push.open', pushMessage(sandbox().world, '新订单', 104))],
  ['URL', reloadOrder],
])('an order whose %s has started the app opens even if its venue is still loading', async (_, open) => {
  removeRobots(104);
  signInAs(sandbox(), 4);
  const [venue] = await stadium.fetchList(false);
  const release = sandbox().holdReplies('stadium/info');
  const entering = rootStore.init.goApplyIntro(venue!);
  await settled();
  const stop = listenToPush();
  open();
  await settled();
  release();
  await entering;
  await settled();
  stop();
  expect(screens.map(([name]) => name)).toEqual(['IntroIndexUnEntryPage', 'BillDetail']);
});

test('opening an order of the current venue cancels a switch to another one that is still loading', async () => {
  removeRobots();
  const stop = listenToPush();
  await signInAndOpenForm();
  const release = sandbox().holdReplies('stadium/info');
  const switching = switchInPlace(findVenue(other)!);
  await settled();
  simulation.emit('push.open', pushMessage(sandbox().world, '新订单', 101));
  await settled();
  release();
  await switching;
  await settled();
  stop();
  expect([screens.at(-1), stadium.info.id]).toEqual([['BillDetail', 101], 101]);
});

it.each([
  [key, ['BillDetail', other], '已切换到“城东羽毛球俱乐部”', false],
  ['stadium-addbill', ['HomeTab', other], '无权限访问', false],
  [key, ['BillDetail', other], '已切换到“城东羽毛球俱乐部”', true],
  ['stadium-addbill', ['IntroIndexUnEntryPage', other], '无权限访问', true],
])('staff need the permission at the other venue: %s', async (permissions, top, text, lacksRobots) => {
  const stop = listenToPush();
  auth.is_master = false;
  if (lacksRobots) removeRobots();
  sandbox().world.venue(other)!.staff.push({ user: 3, role_id: 7, role_name: '店员', permissions });
  await signInAndOpenForm(3);
  const release = sandbox().holdReplies('stadium-user/permissions');
  tapMessage('新订单')();
  await settled();
  release();
  await settled();
  expect([screens.at(-1), currentToast()]).toEqual([top, text]);
  stop();
});

test('a link can only pass strings: params that are functions in the app are dropped', async () => {
  await signInAndOpenForm();
  const opened = jest.spyOn(nav, 'navigate').mockImplementation();
  const stringParams = { id: '7', settle_id: '8', title: '订单', online: '1', actionLogTitle: '海报' };
  const functionParams = {
    callback: 'x',
    refresh: '1',
    onSelectUser: 'x',
    goNext: 'x',
    actionLog: 'x',
    key: 'x',
  };
  const query = new URLSearchParams({ ...stringParams, ...functionParams });
  openLink(`kovan://stadiumBillDetail?${query}`);
  await settled();
  expect(opened.mock.calls).toEqual([['BillDetail', stringParams]]);
});

test.each([
  ['kovan://stadiumBillDetail?id=7', 1],
  ['kovan://stadium/BillDetail?billId=7', 1],
  ['kovan://stadiumBillDetail?title=7', 0],
  ['kovan://BillDetail?id=7', 0],
])('the link %s opens %d screens', async (url, count) => {
  await signInAndOpenForm();
  const opened = jest.spyOn(nav, 'navigate').mockImplementation();
  openLink(url);
  await settled();
  expect(opened).toHaveBeenCalledTimes(count);
});

test.each([false, true])(
  'a link that leads back to an open screen asks before it closes a form above that screen (answer: %s)',
  async (answer) => {
    await signInAndOpenForm();
    show(['HomeTab', 101], ['BillDetail', 101], ['HandBooking', 101]);
    unsavedChecks.add(() => true);
    const confirm = jest.spyOn(alert, 'confirm').mockResolvedValue(answer);
    const opened = jest.spyOn(nav, 'navigate').mockImplementation();
    openLink('kovan://stadiumBillDetail?id=7&stadium_id=101');
    await settled();
    expect([confirm.mock.calls.length, opened.mock.calls.length]).toEqual([1, Number(answer)]);
  },
);

test('the dialog about an alarm at another venue leads to that venue', async () => {
  await signInAndOpenForm();
  await rootStore.video.showAlarmAlert(other);
  await rootStore.video.showAlarmCamera();
  expect([screens, currentToast()]).toEqual([[['HomeTab', other]], '暂无入口监控']);
});

test('a link closes the camera view, which would hide what it opens', async () => {
  await signInAndOpenForm();
  await rootStore.video.launchOverallView();
  const closeCount = () => simulation.callsOf('cameraView.close').length;
  expect([simulation.callsOf('cameraView.open'), closeCount()]).toMatchObject([{ length: 1 }, 0]);
  openLink('kovan://stadiumNoticeMessageList');
  await settled();
  expect([screens.at(-1), closeCount()]).toEqual([['NoticeMessageList', 101], 1]);
});

test('a link also cancels a camera view that is still loading', async () => {
  await signInAndOpenForm();
  const release = sandbox().holdReplies('equipment-camera/list-for-manager');
  void rootStore.video.launchOverallView();
  await settled();
  openLink('kovan://stadiumNoticeMessageList');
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
])('reloading the browser with %j open shows %j', async (stack, opened) => {
  setRouteRegistry({
    ...routes,
    Done: { screen: () => null, step: true },
    Row: { screen: () => null, step: true, instead: () => 'NoticeMessageList' as RouteName },
    Form: { screen: () => null, unkept: 'record' },
  });
  await signInAndOpenForm();
  const calls = jest.spyOn(nav, 'navigate').mockImplementation().mock.calls;
  const open = [['HomeTab'] as const, ...stack].map(([name, params]) => ({ name, params }));
  linking.getStateFromPath!(linking.getPathFromState!({ routes: open }, undefined), undefined);
  await settled();
  expect(calls[0]).toEqual(opened);
});
