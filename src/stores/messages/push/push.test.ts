import { StackRouter } from '@react-navigation/routers';
import { simulation } from 'kovan-platform/testing';
import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { unknownText } from 'kovan-state/stores/nav';
import { toasts } from 'kovan-state/toast';
import { setToast } from 'kovan-util/api';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';
import { getDeviceToken } from 'kovan-util/requestParams';
import { settings } from 'kovan-util/settings';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { pushMessage } from '../../../../sandbox/areas/messages/push';
import type { SampleName } from '../../../../sandbox/areas/messages/pushSamples';
import { settled, showScreens, signedIn, told, until, useSandbox } from '../../../../sandbox/testing';
import { timers } from '../../core/timers';
import { openEdits } from '../../openEdits';
import { listenToPush } from './listen';
import { getInfo, unwrap } from './notification';
import { UmengPushStore } from './umengPush';

assembleStores();
const sandbox = useSandbox();
const { umengPush, nav, stadium, user, auth, permission } = rootStore;

const screen = () => null;
const built = [
  'Login',
  'HomeTab',
  'SwitchRole',
  'BillDetail',
  'BindDetailPage',
  'NoticeMessageList',
  'SettledAccountDetail',
  'ApplySucceedWithNoticeStaffPage',
  'StadiumProgress',
];
const routes = {
  ...Object.fromEntries(built.map((name) => [name, { screen }])),
  FeedbackDetail: { screen, guard: true, key: 'stadium-workform' },
};

/** Where the app was led, and with which parameters. */
let moves: [string, object?][];
const names = () => moves.map(([name]) => name);

/** The pauses that were asked for; all of them are over at once. */
let pauses: number[];

const undo: (() => void)[] = [];

/** Stands in for a store of another area for one test. */
function fake<Members extends object>(name: string, members: Members) {
  const store = Object.assign(new Base(), members);
  const real = rootStore.all().find(([known]) => known === name)?.[1];
  undo.push(() => (real ? rootStore.addStore(name, real) : rootStore.removeStore(name)));
  rootStore.addStore(name, store);
  return store;
}

beforeEach(async () => {
  moves = [];
  pauses = [];
  jest.spyOn(timers, 'pause').mockImplementation(async (ms) => void pauses.push(ms));
  setRouteRegistry(routes);
  permission.setRoutes(routes);
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ key: 'root', ...nav.state }) as any,
    dispatch: ({ type, payload }: any) => {
      const { name, params } = payload.routes?.[0] ?? payload;
      moves.push([type === 'RESET' ? `reset ${name}` : name, params]);
      if (type === 'RESET') showScreens(name);
    },
  };
  showScreens('Login');
  await rootStore.boot.loadStores('all');
  listenToPush();
});

afterEach(() => {
  for (const step of undo.splice(0)) step();
  timers.forget();
  jest.restoreAllMocks();
  auth.is_master = true;
});

async function atWork(venue = 101, userId = 1) {
  signedIn(sandbox(), userId);
  await stadium.fetchList(false);
  await stadium.fetchStadiumInfo(venue, undefined, { withAfterCallback: false });
  showScreens('HomeTab');
  await settled();
}

type Message = SampleName | object;
const sample = (title: SampleName, venue = 101) => pushMessage(sandbox().world, title, venue);
const bare = (payload: object) => ({ msg_id: 'm', extra: payload });

const deliver =
  (event: string) =>
  (...messages: Message[]) => {
    for (const one of messages) simulation.emit(event, typeof one === 'string' ? sample(one) : one);
    return settled();
  };
const tap = deliver('push.open');
const arrive = deliver('push.receive');

const counts = () => sandbox().sent('notification/status').length;
const fetches = () => sandbox().sent('notification/by-uni-md5').length;
const anyId = expect.any(Number);

test.each<[SampleName, number]>([
  ['新订单', 1],
  ['会员卡充值', 1],
  ['工单回复', 0],
])("after %s the home's figures load anew %d times", async (title, times) => {
  await atWork();
  const reload = jest.spyOn(rootStore.homeRefresh, 'forceRefreshCurrent');
  await arrive(title);
  expect(reload).toHaveBeenCalledTimes(times);
});

test('an order that comes in leaves a transfer alone that is being confirmed', async () => {
  await atWork();
  const { canSettlement } = rootStore;
  canSettlement.isChecked = true;
  await arrive('新订单');
  expect(canSettlement.isChecked).toBe(true);
});

describe('where a message leads', () => {
  test.each<[Message, [string, object][], number]>([
    ['系统消息', [['NoticeMessageList', { title: '系统消息', list_type: 1, stadiumId: 101 }]], 1],
    ['工单回复', [['FeedbackDetail', { item: expect.objectContaining({ username: '王馆长' }) }]], 0],
    ['新订单', [['BillDetail', { billId: anyId, stadium_id: 101 }]], 1],
    ['穿线订单', [['BindDetailPage', { stadiumId: 101, billId: anyId }]], 1],
    ['平台余额充值', [], 1],
    ['会员卡充值', [['BillDetail', { billId: anyId, is_old: 1 }]], 1],
    [
      '结算完成',
      [
        [
          'SettledAccountDetail',
          {
            title: expect.stringMatching(/^\d{4}\.\d\d\.\d\d 10\.00$/),
            record: expect.objectContaining({ stadium_id: 101 }),
            venue: 101,
          },
        ],
      ],
      1,
    ],
    [bare({ msg_type: '3', extra: '{"bill_id":5,"bill_type":"9"}' }), [['BillDetail', { billId: 5 }]], 1],
    [bare({ msg_type: 3 }), [], 1],
    [bare({ msg_type: 4, msg_sub_type: '2', extra: { id: 5 } }), [], 1],
    [bare({ msg_type: 2, extra: { subject_id: 404 } }), [], 0],
    [bare({ msg_type: 7, business_type: 'constructor' }), [], 1],
    [bare({ msg_type: 8, route: 'SwitchRole' }), [], 0],
    [{ ...bare({ msg_type: 3, extra: { bill_id: 5 } }), msg_id: settings.services.ignoredPushId }, [], 0],
    [{ msg_id: 'm' }, [], 0],
    [{ extra: '{"json":"7"}' }, [], 0],
  ])('%j', async (message, opened, counted) => {
    await atWork();
    await arrive(message);
    expect([moves, counts()]).toEqual([[], counted]);
    await tap(message);
    expect(moves).toEqual(opened);
  });

  test.each<[SampleName, string, venue?: number, userId?: number]>([
    ['系统消息', 'NoticeMessageList'],
    ['工单回复', 'FeedbackDetail'],
    ['穿线订单', 'BindDetailPage'],
    ['安装申请通过', 'ApplySucceedWithNoticeStaffPage'],
    ['放弃免费升级', 'StadiumProgress', 103, 2],
  ])('%s closes no form that lies over an earlier %s', async (title, name, venue = 101, userId = 1) => {
    await atWork(venue, userId);
    const stack = ['HomeTab', name, 'HandBooking'];
    const options = { routeNames: [...built, ...stack], routeParamList: {}, routeGetIdList: {} };
    const router = StackRouter({});
    const state = router.getRehydratedState({ routes: stack.map((name) => ({ name })) }, options);
    nav.setRootState(state as any);
    const dispatch = jest.spyOn(globalThis.__navigator!, 'dispatch');
    await tap(sample(title, venue));
    const next = router.getStateForAction(state, dispatch.mock.calls[0]![0] as any, options);
    expect(next?.routes.map(({ name }) => name)).toEqual([...stack, name]);
  });

  test('staff without the right are refused', async () => {
    auth.is_master = false;
    await atWork(101, 3);
    await tap('工单回复');
    expect([moves, told()]).toEqual([[], '无权限访问']);
  });

  test.each<SampleName>(['穿线订单', '结算完成', '安装申请通过'])(
    'without its screen %s says so only when it is tapped',
    async (title) => {
      setRouteRegistry({ HomeTab: { screen } });
      await atWork();
      await arrive(title);
      expect(told()).toBeUndefined();
      umengPush.applyChecking = false;
      await tap(title);
      expect(told()).toBe(unknownText);
    },
  );

  test('a business notice reads the manager again without asking for the venue', async () => {
    await atWork();
    await tap('业务通知');
    expect(sandbox().sent('stadium-manager/info')).toHaveLength(1);
    expect(rootStore.stadiumManager.fill_visible).toBe(false);
  });
});

describe('an alarm', () => {
  function video() {
    const doors: unknown[] = [];
    const launchEntryView = (warns: boolean) => doors.push([stadium.info.id, warns]);
    return fake('video', { doors, launchEntryView, showAlarmAlert: jest.fn(), closeView() {} });
  }

  test('gets through among five messages in one second, while no notification can be had', async () => {
    const { showAlarmAlert } = video();
    await atWork();
    const release = sandbox().hold('notification/by-uni-md5');
    const alarm = sample('门禁报警');
    await arrive('新订单', '新订单', alarm, alarm, '结算完成', '业务通知');
    expect([showAlarmAlert.mock.calls.length, counts(), fetches()]).toEqual([1, 5, 5]);
    release();
  });

  test.each([
    [101, [[101, true]]],
    [102, [[102, true]]],
    [103, []],
  ])('of venue %d shows no other door', async (venue, shown) => {
    const { doors } = video();
    await atWork();
    await tap(sample('门禁报警', venue));
    expect([doors, names()]).toEqual([shown, []]);
  });

  test('shows no door when its venue does not load', async () => {
    const { doors } = video();
    await atWork();
    sandbox().reply('stadium/info', { code: 500, message: '服务器忙' });
    await tap(sample('门禁报警', 102));
    expect([doors, told()]).toEqual([[], '服务器忙']);
  });
});

describe('taking messages', () => {
  test('one that arrives and is tapped twice is fetched once and opens once', async () => {
    await atWork();
    const order = sample('新订单');
    simulation.emit('push.receive', order);
    await tap(order, order, '系统消息');
    expect([names().sort(), fetches()]).toEqual([['BillDetail', 'NoticeMessageList'], 2]);
  });

  test('the notification lies over the payload, and is kept until the sign-out', async () => {
    await atWork();
    sandbox().reply('notification/by-uni-md5', { code: 200, data: { msg_type: 4, extra: '{oops' } });
    // Also the name of something that the app keeps for itself.
    const payload = unwrap(bare({ uni_md5: 'latestStadiumId', msg_type: 1, business_type: 'x' }));
    const full = { ...payload, msg_type: 4, extra: {}, srcExtra: '{oops' };
    expect([await getInfo(payload), await getInfo(payload), fetches()]).toEqual([full, full, 1]);
    await user.logout();
    await atWork();
    await getInfo(payload);
    expect(fetches()).toBe(2);
  });

  test('a tap shows that something comes of it, and nobody hears of a broken line who has not asked', async () => {
    await atWork();
    const lineBroke = jest.fn();
    setToast(lineBroke);
    const release = sandbox().hold('notification/by-uni-md5');
    await tap('系统消息');
    await delay(600);
    expect(toasts.loading).toMatchObject({ isBlocking: false });
    release();
    await settled();
    expect([names(), toasts.loading]).toEqual([['NoticeMessageList'], null]);
    for (const path of ['notification/status', 'club/detail'])
      sandbox().reply(path, new TypeError('offline'));
    await arrive('新订单');
    await quietly(rootStore.club.clubInfoManagerControllerInstance.getClubDetail());
    expect(lineBroke).not.toHaveBeenCalled();
    // Without its notification nobody knows which order it is about.
    sandbox().reply('notification/by-uni-md5', new TypeError('offline'));
    await tap('新订单');
    expect([names(), lineBroke.mock.calls]).toEqual([['NoticeMessageList'], [['网络连接错误！']]]);
  });

  test('a tap goes by the payload when the notification can not be had', async () => {
    await atWork();
    sandbox().reply('notification/by-uni-md5', { code: 500, message: '服务器忙' });
    await tap('系统消息');
    expect([names(), told()]).toEqual([['NoticeMessageList'], undefined]);
  });

  test('a tap waits for the sign-in and the choice of venue, an arrival is for nobody', async () => {
    await tap('新订单');
    await arrive('新订单');
    signedIn(sandbox());
    showScreens('SwitchRole');
    await settled();
    expect([moves, fetches()]).toEqual([[], 0]);
    await atWork();
    expect([names(), fetches()]).toEqual([['BillDetail'], 1]);
  });

  test.each(['the choice of venue', 'its notification'])(
    'a sign-out drops a tap that waits for %s',
    async (what) => {
      await atWork();
      const release = sandbox().hold('notification/by-uni-md5');
      if (what === 'the choice of venue') showScreens('SwitchRole');
      await tap('系统消息');
      await user.logout();
      await atWork();
      release();
      await settled();
      expect(names()).toEqual(['reset Login']);
    },
  );
});

describe('the alias', () => {
  const attempts = () => simulation.callsOf('push.setAlias');
  const signIn = () => {
    signedIn(sandbox(), 2);
    umengPush.startPushSdk();
  };

  test('is set after a sign-in, with the token for all requests, and removed by the sign-out', async () => {
    await umengPush.setAlias();
    signIn();
    await umengPush.setAlias();
    await settled();
    expect([attempts(), getDeviceToken()]).toEqual([[['prod_2']], 'browser-push-token']);
    await user.logout();
    expect(simulation.callsOf('push.removeAlias')).toEqual([['prod_2']]);
  });

  test('that a sign-out without a line left behind is removed later, also after a restart', async () => {
    const removals = () => simulation.callsOf('push.removeAlias').length;
    simulation.answer('push.removeAlias', 'fail');
    signIn();
    await user.logout();
    await until(() => removals() === 2);
    delete simulation.answers['push.removeAlias'];
    simulation.calls = [];
    new UmengPushStore();
    await until(removals);
    await settled();
    simulation.calls = [];
    new UmengPushStore();
    await settled();
    expect(removals()).toBe(0);
  });

  test('is tried ten times, with growing pauses', async () => {
    simulation.answer('push.setAlias', 'fail');
    signIn();
    await umengPush.setAlias();
    expect(attempts()).toHaveLength(10);
    expect(pauses.map((ms) => ms / 1000)).toEqual([1, 2, 4, 8, 16, 32, 60, 60, 60]);
  });

  test.each([
    ['fail', 1],
    ['succeed', 2],
  ] as const)('is gone after a sign-out during an attempt that is to %s', async (outcome, removals) => {
    simulation.answer('push.setAlias', outcome);
    signIn();
    await Promise.all([umengPush.setAlias(), umengPush.resetUser()]);
    expect([attempts().length, simulation.callsOf('push.removeAlias').length]).toEqual([1, removals]);
  });
});

describe('an answer of the platform', () => {
  const applying = (id: number) => Object.assign(sandbox().world.venue(id)!, { apply_status: 1 });
  const statuses = () => stadium.list.data.map(({ apply_status }) => apply_status);

  test.each<[SampleName, number]>([
    ['入驻审核通过', 2],
    ['入驻审核未通过', 3],
    ['安装申请通过', 1],
    ['升级进入下一步', 1],
  ])('%s for another venue changes only the list', async (title, status) => {
    applying(102);
    await atWork();
    await arrive(sample(title, 102));
    expect([stadium.info.id, stadium.info.apply_status, statuses(), moves]).toEqual([
      101,
      2,
      [2, status],
      [],
    ]);
  });

  test('leaves an application alone that another venue is filling in', async () => {
    [101, 102].forEach(applying);
    await atWork();
    await arrive(sample('入驻审核通过', 102));
    expect([stadium.info.id, statuses(), moves]).toEqual([101, [1, 2], []]);
  });

  test.each<[SampleName, string[], number]>([
    ['入驻审核通过', ['SwitchRole'], 101],
    ['可以升级AI馆', ['SwitchRole'], 101],
    ['安装申请通过', ['ApplySucceedWithNoticeStaffPage'], 101],
    ['升级进入下一步', ['HomeTab'], 102],
    ['升级进度更新', [], 101],
  ])('%s for another venue leads on when it is tapped', async (title, last, current) => {
    await atWork();
    await tap(sample(title, 102));
    expect([names().slice(-2), stadium.info.id]).toEqual([last, current]);
  });

  test('that is tapped leads to a venue that the list did not have yet', async () => {
    await atWork();
    stadium.list.data = stadium.list.data.slice(0, 1);
    await tap(sample('升级进入下一步', 102));
    expect([names().at(-1), stadium.info.id]).toEqual(['HomeTab', 102]);
  });

  test.each<[SampleName, string[]]>([
    ['入驻审核通过', []],
    ['安装申请通过', ['ApplySucceedWithNoticeStaffPage']],
    ['放弃免费升级', []],
    ['升级勘测结果', []],
    ['升级进入下一步', []],
  ])('%s closes no form unless it is tapped', async (title, opened) => {
    await atWork();
    const routes = ['HomeTab', 'HandBooking'].map((name) => ({ key: name, name }));
    nav.setRootState({ index: 1, routes } as any);
    await arrive(title);
    expect(names()).toEqual(opened);
  });

  test('that is tapped closes no typed form without a yes', async () => {
    await atWork();
    const isTyped = () => true;
    openEdits.add(isTyped);
    undo.push(() => openEdits.delete(isTyped));
    const asked = jest.spyOn(rootStore.alert, 'confirm').mockResolvedValue(false);
    undo.push(() => asked.mockRestore());
    await tap('升级进入下一步');
    expect([names(), asked.mock.calls]).toMatchObject([[], [[{ title: '返回首页？' }]]]);
  });

  test.each([
    ['the second of two that wait', [101, 102], 102, [1, 3]],
    ['one that is approved by now', [101], 102, [1, 2]],
    ['an application', [102], 9102, [2, 3]],
  ])('that refuses %s marks no other venue', async (_, waiting, id, expected) => {
    const heard = jest.fn();
    undo.push(eventBus.on('IntroIndexUnEntryPageStatus', heard));
    waiting.forEach(applying);
    await atWork();
    await arrive(bare({ msg_type: 7, business_type: 'apply', business_status: 0, business_data: { id } }));
    expect([statuses(), stadium.info.apply_status, heard.mock.calls]).toEqual([expected, expected[0], []]);
  });

  test.each<[SampleName, string]>([
    ['安装申请通过', 'stadium/info'],
    ['放弃免费升级', 'stadium/info'],
    ['升级进入下一步', 'project/items'],
  ])('%s does nothing for the next person who signs in', async (title, path) => {
    await atWork();
    const release = sandbox().hold(path);
    await tap(title);
    await user.logout();
    signedIn(sandbox(), 3);
    await stadium.fetchList(false);
    release();
    await settled();
    expect([names(), umengPush.givingUp]).toEqual([['reset Login'], undefined]);
  });

  test('lets in or refuses somebody who waits with one venue', async () => {
    const heard = jest.fn();
    undo.push(eventBus.on('IntroIndexUnEntryPageStatus', heard));
    applying(103);
    await atWork(103, 2);
    await arrive(sample('入驻审核未通过', 103));
    expect([stadium.info.apply_status, heard.mock.calls]).toEqual([3, [[{ applyStatus: 3 }]]]);
    umengPush.applyChecking = false;
    // The home is just reading the list, as it was before.
    const release = sandbox().hold('stadium/list');
    stadium.fetchList(false);
    await arrive(sample('入驻审核通过', 103));
    release();
    await settled();
    expect(names()).toEqual(['reset HomeTab']);
  });

  test('lets in whoever books by phone for that venue only once the booking is done', async () => {
    applying(103);
    await atWork(103, 2);
    const routes = ['IntroIndexUnEntryPage', 'WechatStadiumManagePage', 'HandBooking'];
    nav.setRootState({ index: 2, routes: routes.map((name) => ({ key: name, name })) } as any);
    const isTyped = () => true;
    openEdits.add(isTyped);
    undo.push(() => openEdits.delete(isTyped));
    await arrive(sample('入驻审核通过', 103));
    expect([names(), stadium.info.apply_status]).toEqual([[], 2]);
    umengPush.applyChecking = false;
    const asked = jest.spyOn(rootStore.alert, 'confirm').mockResolvedValue(true);
    undo.push(() => asked.mockRestore());
    await tap(sample('入驻审核通过', 103));
    expect([names(), asked.mock.calls]).toMatchObject([['reset HomeTab'], [[{ title: '进入首页？' }]]]);
  });

  test('that follows another within 5 s is dropped whole', async () => {
    await atWork();
    const after = jest.spyOn(timers, 'after');
    await arrive('升级进度更新');
    await tap('可以升级AI馆');
    expect([moves, counts()]).toEqual([[], 1]);
    after.mock.calls.find(([ms]) => ms === 5000)![1]();
    await tap('可以升级AI馆');
    expect(names()).toEqual(['SwitchRole']);
  });

  test.each([
    [3, '0', []],
    [5, '2', ['HomeTab']],
    [6, '1', []],
    [9, '0', ['HomeTab']],
    [13, '0', []],
  ])('about step %d of the upgrade reads its items', async (step, customer_operation, led) => {
    await atWork();
    sandbox().reply('project/items', { code: 200, data: { id: 9, items: [{ id: 6, customer_operation }] } });
    await arrive(bare({ msg_type: 7, business_type: `invest_cooperation${step}`, business_status: '1' }));
    expect([rootStore.stadiumAIProject.item.id, names()]).toEqual([9, led]);
  });
});

describe('giving up the free upgrade', () => {
  const venue = (id: number) => sandbox().world.venue(id)!;

  test('is confirmed once, and the application follows', async () => {
    await atWork();
    const { applyJoin, applyProgress } = rootStore;
    applyJoin.syncData({ cooperate_sign_ways: 2 });
    await arrive('放弃免费升级');
    const question = umengPush.givingUp!;
    await Promise.allSettled([question.answer(true), question.answer(false)]);
    await settled();
    expect(venue(101)).toMatchObject({ give_up_status: 1, cooperate_sign_ways: 1 });
    expect([applyJoin.data.cooperate_sign_ways, applyJoin.temp_data.cooperate_sign_ways]).toEqual([1, 1]);
    expect([applyProgress.isGiveUpUpgradeAIStadium, umengPush.givingUp]).toEqual([true, undefined]);
  });

  test('is asked again after a restart, until it was answered', async () => {
    await atWork();
    const { applyProgress, auth } = rootStore;
    venue(101).give_up_status = -1;
    auth.is_master = false;
    await applyProgress.fetchList();
    expect(umengPush.givingUp).toBeUndefined();
    auth.is_master = true;
    await applyProgress.fetchList();
    await umengPush.givingUp!.answer(false);
    await settled();
    expect([venue(101).give_up_status, umengPush.givingUp]).toEqual([0, undefined]);
  });

  test.each([tap, arrive])(
    'is not asked again when its message has loaded after the answer',
    async (deliver) => {
      await atWork();
      const { applyProgress } = rootStore;
      const message = sample('放弃免费升级');
      const release = sandbox().hold('stadium/list');
      await deliver(message);
      await applyProgress.fetchList();
      await umengPush.givingUp!.answer(false);
      release();
      await settled();
      expect([venue(101).give_up_status, umengPush.givingUp]).toEqual([0, undefined]);

      // The customer service may be told so once more.
      umengPush.applyChecking = false;
      await arrive('放弃免费升级');
      expect(umengPush.givingUp?.isCurrent).toBe(true);
    },
  );

  test('keeps nobody from his work while the servers take no answer', async () => {
    await atWork();
    const { applyProgress } = rootStore;
    venue(101).give_up_status = -1;
    await applyProgress.fetchList();
    sandbox().reply('stadium-online-progress/give-up-status', { code: 500, message: '服务器繁忙' });
    await umengPush.givingUp!.answer(true);
    await settled();
    expect([told(), umengPush.givingUp]).toEqual(['服务器繁忙', undefined]);
  });

  test('is answered for the venue of the message, not for the current one', async () => {
    await atWork();
    await arrive(sample('放弃免费升级', 102));
    await umengPush.givingUp!.answer(true);
    expect(venue(102)).toMatchObject({ give_up_status: 1, cooperate_sign_ways: 1 });
    expect([venue(101).give_up_status, stadium.info.id]).toEqual([undefined, 101]);
  });

  test.each([
    [tap, ['StadiumProgress']],
    [arrive, []],
  ])('leads to what is left before the first booking, once it is tapped', async (deliver, led) => {
    await atWork(103, 2);
    await deliver(sample('放弃免费升级', 103));
    expect([umengPush.givingUp?.isCurrent, names()]).toEqual([true, led]);
  });

  test.each([{}, { stadium_id: 103 }])('is not asked for %j', async (business_data) => {
    await atWork();
    await tap(bare({ msg_type: 7, business_type: 'give_up_upgrade', business_data }));
    expect([umengPush.givingUp, moves]).toEqual([undefined, []]);
  });
});
