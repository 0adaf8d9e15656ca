import { StackRouter } from '@react-navigation/routers';
import { simulation } from 'kovan-platform/testing';
import { Base } from 'kovan-state/Base';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { unknownRouteText } from 'kovan-state/stores/nav';
import { toasts } from 'kovan-state/toast';
import { setToast } from 'kovan-util/api';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { getDeviceToken } from 'kovan-util/requestParams';
import { settings } from 'kovan-util/settings';
import { delay } from 'kovan-util/tools';
import { assembleStores } from '@/app/stores';
import { pushMessage } from '../../../../sandbox/areas/messages/push';
import type { SampleName } from '../../../../sandbox/areas/messages/pushSamples';
import {
  currentToast,
  settled,
  showScreens,
  signInAs,
  useSandbox,
  waitUntil,
} from '../../../../sandbox/testing';
import { timers } from '../../core/timers';
import { unsavedChecks } from '../../unsavedChecks';
import { listenToPush } from './listen';
import { getInfo, unwrap } from './notification';
import { UmengPushStore } from './umengPush';

assembleStores();
const sandbox = useSandbox();
const { umengPush, nav, stadium, user, auth, permission } = rootStore;

const screen = () => null;
const screenNames = [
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
  ...Object.fromEntries(screenNames.map((name) => [name, { screen }])),
  FeedbackDetail: { screen, guard: true, key: 'stadium-workform' },
};

/** Screens that were opened, with their params. */
let openedScreens: [string, object?][];
const names = () => openedScreens.map(([name]) => name);

/** Lengths of the pauses that were requested, in milliseconds. Each one ends at once. */
let pauses: number[];

const cleanups: (() => void)[] = [];

/** Replaces a store with a mock for one test. Returns the mock. */
function mockStore<Members extends object>(name: string, members: Members) {
  const store = Object.assign(new Base(), members);
  const real = rootStore.all().find(([known]) => known === name)?.[1];
  cleanups.push(() => (real ? rootStore.addStore(name, real) : rootStore.removeStore(name)));
  rootStore.addStore(name, store);
  return store;
}

beforeEach(async () => {
  openedScreens = [];
  pauses = [];
  jest.spyOn(timers, 'pause').mockImplementation(async (ms) => void pauses.push(ms));
  setRouteRegistry(routes);
  permission.setRoutes(routes);
  globalThis.__navigator = {
    isReady: () => true,
    getRootState: () => ({ key: 'root', ...nav.state }) as any,
    dispatch: ({ type, payload }: any) => {
      const { name, params } = payload.routes?.[0] ?? payload;
      openedScreens.push([type === 'RESET' ? `reset ${name}` : name, params]);
      if (type === 'RESET') showScreens(name);
    },
  };
  showScreens('Login');
  await rootStore.boot.loadStores('all');
  listenToPush();
});

afterEach(() => {
  for (const step of cleanups.splice(0)) step();
  timers.cancelAll();
  jest.restoreAllMocks();
  auth.is_master = true;
});

async function signInAtHome(venue = 101, userId = 1) {
  signInAs(sandbox(), userId);
  await stadium.fetchList(false);
  await stadium.fetchStadiumInfo(venue, undefined, { withAfterCallback: false });
  showScreens('HomeTab');
  await settled();
}

type Message = SampleName | object;
const sample = (title: SampleName, venue = 101) => pushMessage(sandbox().world, title, venue);
const rawMessage = (payload: object) => ({ msg_id: 'm', extra: payload });

const deliver =
  (event: string) =>
  (...messages: Message[]) => {
    for (const one of messages) simulation.emit(event, typeof one === 'string' ? sample(one) : one);
    return settled();
  };
const tap = deliver('push.open');
const arrive = deliver('push.receive');

const counts = () => sandbox().sent('notification/status').length;
const notificationRequests = () => sandbox().sent('notification/by-uni-md5').length;
const anyId = expect.any(Number);

test.each<[SampleName, number]>([
  ['新订单', 1],
  ['会员卡充值', 1],
  ['工单回复', 0],
])('after %s the figures of the home screen reload %d times', async (title, times) => {
  await signInAtHome();
  const reload = jest.spyOn(rootStore.homeRefresh, 'forceRefreshCurrent');
  await arrive(title);
  expect(reload).toHaveBeenCalledTimes(times);
});

test('a new order does not reset a transfer that is being confirmed', async () => {
  await signInAtHome();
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
    [
      rawMessage({ msg_type: '3', extra: '{"bill_id":5,"bill_type":"9"}' }),
      [['BillDetail', { billId: 5 }]],
      1,
    ],
    [rawMessage({ msg_type: 3 }), [], 1],
    [rawMessage({ msg_type: 4, msg_sub_type: '2', extra: { id: 5 } }), [], 1],
    [rawMessage({ msg_type: 2, extra: { subject_id: 404 } }), [], 0],
    [rawMessage({ msg_type: 7, business_type: 'constructor' }), [], 1],
    [rawMessage({ msg_type: 8, route: 'SwitchRole' }), [], 0],
    [
      { ...rawMessage({ msg_type: 3, extra: { bill_id: 5 } }), msg_id: settings.services.ignoredPushId },
      [],
      0,
    ],
    [{ msg_id: 'm' }, [], 0],
    [{ extra: '{"json":"7"}' }, [], 0],
  ])('%j', async (message, opened, counted) => {
    await signInAtHome();
    await arrive(message);
    expect([openedScreens, counts()]).toEqual([[], counted]);
    await tap(message);
    expect(openedScreens).toEqual(opened);
  });

  test.each<[SampleName, string, venue?: number, userId?: number]>([
    ['系统消息', 'NoticeMessageList'],
    ['工单回复', 'FeedbackDetail'],
    ['穿线订单', 'BindDetailPage'],
    ['安装申请通过', 'ApplySucceedWithNoticeStaffPage'],
    ['放弃免费升级', 'StadiumProgress', 103, 2],
  ])(
    'tapping %s does not close a form that is open above an earlier %s',
    async (title, name, venue = 101, userId = 1) => {
      await signInAtHome(venue, userId);
      const stack = ['HomeTab', name, 'HandBooking'];
      const options = { routeNames: [...screenNames, ...stack], routeParamList: {}, routeGetIdList: {} };
      const router = StackRouter({});
      const state = router.getRehydratedState({ routes: stack.map((name) => ({ name })) }, options);
      nav.setRootState(state as any);
      const dispatch = jest.spyOn(globalThis.__navigator!, 'dispatch');
      await tap(sample(title, venue));
      const next = router.getStateForAction(state, dispatch.mock.calls[0]![0] as any, options);
      expect(next?.routes.map(({ name }) => name)).toEqual([...stack, name]);
    },
  );

  test('refuses staff without the permission', async () => {
    auth.is_master = false;
    await signInAtHome(101, 3);
    await tap('工单回复');
    expect([openedScreens, currentToast()]).toEqual([[], '无权限访问']);
  });

  test.each<SampleName>(['穿线订单', '结算完成', '安装申请通过'])(
    'if the app lacks its screen, %s only shows an error when it is tapped',
    async (title) => {
      setRouteRegistry({ HomeTab: { screen } });
      await signInAtHome();
      await arrive(title);
      expect(currentToast()).toBeUndefined();
      umengPush.applyChecking = false;
      await tap(title);
      expect(currentToast()).toBe(unknownRouteText);
    },
  );

  test('a business notice reloads the data of the manager without opening the form for the venue', async () => {
    await signInAtHome();
    await tap('业务通知');
    expect(sandbox().sent('stadium-manager/info')).toHaveLength(1);
    expect(rootStore.stadiumManager.fill_visible).toBe(false);
  });
});

describe('an alarm', () => {
  function video() {
    const doors: unknown[] = [];
    const launchEntryView = (warns: boolean) => doors.push([stadium.info.id, warns]);
    return mockStore('video', { doors, launchEntryView, showAlarmAlert: jest.fn(), closeView() {} });
  }

  test('is shown at once among five messages in a second, even if no notification can be loaded', async () => {
    const { showAlarmAlert } = video();
    await signInAtHome();
    const release = sandbox().holdReplies('notification/by-uni-md5');
    const alarm = sample('门禁报警');
    await arrive('新订单', '新订单', alarm, alarm, '结算完成', '业务通知');
    expect([showAlarmAlert.mock.calls.length, counts(), notificationRequests()]).toEqual([1, 5, 5]);
    release();
  });

  test.each([
    [101, [[101, true]]],
    [102, [[102, true]]],
    [103, []],
  ])('of venue %d opens no door of another venue', async (venue, shown) => {
    const { doors } = video();
    await signInAtHome();
    await tap(sample('门禁报警', venue));
    expect([doors, names()]).toEqual([shown, []]);
  });

  test('opens no door if its venue fails to load', async () => {
    const { doors } = video();
    await signInAtHome();
    sandbox().reply('stadium/info', { code: 500, message: '服务器忙' });
    await tap(sample('门禁报警', 102));
    expect([doors, currentToast()]).toEqual([[], '服务器忙']);
  });
});

describe('receiving messages', () => {
  test('a message that arrives and is tapped twice is loaded once and opened once', async () => {
    await signInAtHome();
    const order = sample('新订单');
    simulation.emit('push.receive', order);
    await tap(order, order, '系统消息');
    expect([names().sort(), notificationRequests()]).toEqual([['BillDetail', 'NoticeMessageList'], 2]);
  });

  test('the loaded notification overrides the payload, and is cached until the sign-out', async () => {
    await signInAtHome();
    sandbox().reply('notification/by-uni-md5', { code: 200, data: { msg_type: 4, extra: '{oops' } });
    // `latestStadiumId` is also a storage key of the app. The two must not clash.
    const payload = unwrap(rawMessage({ uni_md5: 'latestStadiumId', msg_type: 1, business_type: 'x' }));
    const full = { ...payload, msg_type: 4, extra: {}, srcExtra: '{oops' };
    expect([await getInfo(payload), await getInfo(payload), notificationRequests()]).toEqual([full, full, 1]);
    await user.logout();
    await signInAtHome();
    await getInfo(payload);
    expect(notificationRequests()).toBe(2);
  });

  test('a tap shows a loading toast, and a lost connection is only reported after a tap', async () => {
    await signInAtHome();
    const showToast = jest.fn();
    setToast(showToast);
    const release = sandbox().holdReplies('notification/by-uni-md5');
    await tap('系统消息');
    await delay(600);
    expect(toasts.loading).toMatchObject({ isBlocking: false });
    release();
    await settled();
    expect([names(), toasts.loading]).toEqual([['NoticeMessageList'], null]);
    for (const path of ['notification/status', 'club/detail'])
      sandbox().reply(path, new TypeError('offline'));
    await arrive('新订单');
    await ignoreFailure(rootStore.club.clubInfoManagerControllerInstance.getClubDetail());
    expect(showToast).not.toHaveBeenCalled();
    // Without its notification, the message doesn't say which order to open. So the lost connection has to be
    // reported.
    sandbox().reply('notification/by-uni-md5', new TypeError('offline'));
    await tap('新订单');
    expect([names(), showToast.mock.calls]).toEqual([['NoticeMessageList'], [['网络连接错误！']]]);
  });

  test('a tap uses the payload if the notification cannot be loaded', async () => {
    await signInAtHome();
    sandbox().reply('notification/by-uni-md5', { code: 500, message: '服务器忙' });
    await tap('系统消息');
    expect([names(), currentToast()]).toEqual([['NoticeMessageList'], undefined]);
  });

  test('a tap waits for the sign-in and the choice of a venue, while a message that only arrives is dropped', async () => {
    await tap('新订单');
    await arrive('新订单');
    signInAs(sandbox());
    showScreens('SwitchRole');
    await settled();
    expect([openedScreens, notificationRequests()]).toEqual([[], 0]);
    await signInAtHome();
    expect([names(), notificationRequests()]).toEqual([['BillDetail'], 1]);
  });

  test.each(['the choice of venue', 'its notification'])(
    'a sign-out drops a tap that waits for %s',
    async (awaited) => {
      await signInAtHome();
      const release = sandbox().holdReplies('notification/by-uni-md5');
      if (awaited === 'the choice of venue') showScreens('SwitchRole');
      await tap('系统消息');
      await user.logout();
      await signInAtHome();
      release();
      await settled();
      expect(names()).toEqual(['reset Login']);
    },
  );
});

describe('the push alias', () => {
  const attempts = () => simulation.callsOf('push.setAlias');
  const signIn = () => {
    signInAs(sandbox(), 2);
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

  test('that a sign-out while offline has left behind is removed later, even after a restart', async () => {
    const removals = () => simulation.callsOf('push.removeAlias').length;
    simulation.answer('push.removeAlias', 'fail');
    signIn();
    await user.logout();
    await waitUntil(() => removals() === 2);
    delete simulation.answers['push.removeAlias'];
    simulation.calls = [];
    new UmengPushStore();
    await waitUntil(removals);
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
  ] as const)('is removed by a sign-out during an attempt that is going to %s', async (outcome, removals) => {
    simulation.answer('push.setAlias', outcome);
    signIn();
    await Promise.all([umengPush.setAlias(), umengPush.resetUser()]);
    expect([attempts().length, simulation.callsOf('push.removeAlias').length]).toEqual([1, removals]);
  });
});

describe('a decision of the platform', () => {
  const setUnderReview = (id: number) => Object.assign(sandbox().world.venue(id)!, { apply_status: 1 });
  const statuses = () => stadium.list.data.map(({ apply_status }) => apply_status);

  test.each<[SampleName, number]>([
    ['入驻审核通过', 2],
    ['入驻审核未通过', 3],
    ['安装申请通过', 1],
    ['升级进入下一步', 1],
  ])('%s for another venue only updates the venue list', async (title, status) => {
    setUnderReview(102);
    await signInAtHome();
    await arrive(sample(title, 102));
    expect([stadium.info.id, stadium.info.apply_status, statuses(), openedScreens]).toEqual([
      101,
      2,
      [2, status],
      [],
    ]);
  });

  test('does not interrupt the application of another venue', async () => {
    [101, 102].forEach(setUnderReview);
    await signInAtHome();
    await arrive(sample('入驻审核通过', 102));
    expect([stadium.info.id, statuses(), openedScreens]).toEqual([101, [1, 2], []]);
  });

  test.each<[SampleName, string[], number]>([
    ['入驻审核通过', ['SwitchRole'], 101],
    ['可以升级AI馆', ['SwitchRole'], 101],
    ['安装申请通过', ['ApplySucceedWithNoticeStaffPage'], 101],
    ['升级进入下一步', ['HomeTab'], 102],
    ['升级进度更新', [], 101],
  ])(
    '%s for another venue opens its screen, if it has one, when it is tapped',
    async (title, last, current) => {
      await signInAtHome();
      await tap(sample(title, 102));
      expect([names().slice(-2), stadium.info.id]).toEqual([last, current]);
    },
  );

  test('that is tapped opens a venue that was not in the list yet', async () => {
    await signInAtHome();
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
  ])('%s does not close an open form when it arrives', async (title, opened) => {
    await signInAtHome();
    const routes = ['HomeTab', 'HandBooking'].map((name) => ({ key: name, name }));
    nav.setRootState({ index: 1, routes } as any);
    await arrive(title);
    expect(names()).toEqual(opened);
  });

  test('that is tapped asks before it closes a form with unsaved changes', async () => {
    await signInAtHome();
    const hasChanges = () => true;
    unsavedChecks.add(hasChanges);
    cleanups.push(() => unsavedChecks.delete(hasChanges));
    const confirm = jest.spyOn(rootStore.alert, 'confirm').mockResolvedValue(false);
    cleanups.push(() => confirm.mockRestore());
    await tap('升级进入下一步');
    expect([names(), confirm.mock.calls]).toMatchObject([[], [[{ title: '返回首页？' }]]]);
  });

  test.each([
    ['the second of two waiting venues', [101, 102], 102, [1, 3]],
    ['a venue that is approved by now', [101], 102, [1, 2]],
    ['a venue by the id of its application', [102], 9102, [2, 3]],
  ])('that rejects %s does not mark another venue as rejected', async (_, waiting, id, expected) => {
    const statusListener = jest.fn();
    cleanups.push(eventBus.on('IntroIndexUnEntryPageStatus', statusListener));
    waiting.forEach(setUnderReview);
    await signInAtHome();
    await arrive(
      rawMessage({ msg_type: 7, business_type: 'apply', business_status: 0, business_data: { id } }),
    );
    expect([statuses(), stadium.info.apply_status, statusListener.mock.calls]).toEqual([
      expected,
      expected[0],
      [],
    ]);
  });

  test('that has the id of an application requests the installation for the venue, not for that id', async () => {
    await signInAtHome();
    const business_data = { id: 9102, stadium_id: 102 };
    await tap(rawMessage({ msg_type: 7, business_type: 'apply_install', business_status: 1, business_data }));
    expect(openedScreens).toEqual([['ApplySucceedWithNoticeStaffPage', { stadiumId: 102 }]]);
  });

  test.each<[SampleName, string]>([
    ['安装申请通过', 'stadium/info'],
    ['放弃免费升级', 'stadium/info'],
    ['升级进入下一步', 'project/items'],
  ])('%s has no effect once another user has signed in', async (title, path) => {
    await signInAtHome();
    const release = sandbox().holdReplies(path);
    await tap(title);
    await user.logout();
    signInAs(sandbox(), 3);
    await stadium.fetchList(false);
    release();
    await settled();
    expect([names(), umengPush.giveUpQuestion]).toEqual([['reset Login'], undefined]);
  });

  test('reaches a manager who is waiting with a single venue, whether it is approved or rejected', async () => {
    const decisionListener = jest.fn();
    cleanups.push(eventBus.on('IntroIndexUnEntryPageStatus', decisionListener));
    setUnderReview(103);
    await signInAtHome(103, 2);
    await arrive(sample('入驻审核未通过', 103));
    expect([stadium.info.apply_status, decisionListener.mock.calls]).toEqual([3, [[{ applyStatus: 3 }]]]);
    umengPush.applyChecking = false;
    // The home screen is just loading the list, which still has the old status.
    const release = sandbox().holdReplies('stadium/list');
    stadium.fetchList(false);
    await arrive(sample('入驻审核通过', 103));
    release();
    await settled();
    expect(names()).toEqual(['reset HomeTab']);
  });

  test('does not interrupt a manual booking: only a tap opens the home screen, after a question', async () => {
    setUnderReview(103);
    await signInAtHome(103, 2);
    const routes = ['IntroIndexUnEntryPage', 'WechatStadiumManagePage', 'HandBooking'];
    nav.setRootState({ index: 2, routes: routes.map((name) => ({ key: name, name })) } as any);
    const hasUnsavedChanges = () => true;
    unsavedChecks.add(hasUnsavedChanges);
    cleanups.push(() => unsavedChecks.delete(hasUnsavedChanges));
    await arrive(sample('入驻审核通过', 103));
    expect([names(), stadium.info.apply_status]).toEqual([[], 2]);
    umengPush.applyChecking = false;
    const confirmMock = jest.spyOn(rootStore.alert, 'confirm').mockResolvedValue(true);
    cleanups.push(() => confirmMock.mockRestore());
    await tap(sample('入驻审核通过', 103));
    expect([names(), confirmMock.mock.calls]).toMatchObject([['reset HomeTab'], [[{ title: '进入首页？' }]]]);
  });

  test('that follows another one within 5 s is ignored', async () => {
    await signInAtHome();
    const after = jest.spyOn(timers, 'after');
    await arrive('升级进度更新');
    await tap('可以升级AI馆');
    expect([openedScreens, counts()]).toEqual([[], 1]);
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
  ])('about step %d of the upgrade loads its items', async (step, customer_operation, expectedScreens) => {
    await signInAtHome();
    sandbox().reply('project/items', { code: 200, data: { id: 9, items: [{ id: 6, customer_operation }] } });
    await arrive(
      rawMessage({ msg_type: 7, business_type: `invest_cooperation${step}`, business_status: '1' }),
    );
    expect([rootStore.stadiumAIProject.item.id, names()]).toEqual([9, expectedScreens]);
  });
});

describe('giving up the free upgrade', () => {
  const venue = (id: number) => sandbox().world.venue(id)!;

  test('is confirmed once, and updates the application', async () => {
    await signInAtHome();
    const { applyJoin, applyProgress } = rootStore;
    applyJoin.syncData({ cooperate_sign_ways: 2 });
    await arrive('放弃免费升级');
    const question = umengPush.giveUpQuestion!;
    await Promise.allSettled([question.answer(true), question.answer(false)]);
    await settled();
    expect(venue(101)).toMatchObject({ give_up_status: 1, cooperate_sign_ways: 1 });
    expect([applyJoin.data.cooperate_sign_ways, applyJoin.temp_data.cooperate_sign_ways]).toEqual([1, 1]);
    expect([applyProgress.isGiveUpUpgradeAIStadium, umengPush.giveUpQuestion]).toEqual([true, undefined]);
  });

  test('is asked about again after a restart, until it was answered', async () => {
    await signInAtHome();
    const { applyProgress, auth } = rootStore;
    venue(101).give_up_status = -1;
    auth.is_master = false;
    await applyProgress.fetchList();
    expect(umengPush.giveUpQuestion).toBeUndefined();
    auth.is_master = true;
    await applyProgress.fetchList();
    await umengPush.giveUpQuestion!.answer(false);
    await settled();
    expect([venue(101).give_up_status, umengPush.giveUpQuestion]).toEqual([0, undefined]);
  });

  test.each([tap, arrive])(
    'is not asked about again if its message finishes loading after the answer',
    async (deliver) => {
      await signInAtHome();
      const { applyProgress } = rootStore;
      const message = sample('放弃免费升级');
      const release = sandbox().holdReplies('stadium/list');
      await deliver(message);
      await applyProgress.fetchList();
      await umengPush.giveUpQuestion!.answer(false);
      release();
      await settled();
      expect([venue(101).give_up_status, umengPush.giveUpQuestion]).toEqual([0, undefined]);

      // A later message asks again: the manager may have told customer service once more to give up the
      // upgrade.
      umengPush.applyChecking = false;
      await arrive('放弃免费升级');
      expect(umengPush.giveUpQuestion?.isCurrent).toBe(true);
    },
  );

  test('does not block the manager if the servers refuse the answer', async () => {
    await signInAtHome();
    const { applyProgress } = rootStore;
    venue(101).give_up_status = -1;
    await applyProgress.fetchList();
    sandbox().reply('stadium-online-progress/give-up-status', { code: 500, message: '服务器繁忙' });
    await umengPush.giveUpQuestion!.answer(true);
    await settled();
    expect([currentToast(), umengPush.giveUpQuestion]).toEqual(['服务器繁忙', undefined]);
  });

  test('is answered for the venue of the message, not for the current one', async () => {
    await signInAtHome();
    await arrive(sample('放弃免费升级', 102));
    await umengPush.giveUpQuestion!.answer(true);
    expect(venue(102)).toMatchObject({ give_up_status: 1, cooperate_sign_ways: 1 });
    expect([venue(101).give_up_status, stadium.info.id]).toEqual([undefined, 101]);
  });

  test.each([
    [tap, ['StadiumProgress']],
    [arrive, []],
  ])(
    'opens the remaining setup steps, but only when its message is tapped',
    async (deliver, expectedScreens) => {
      await signInAtHome(103, 2);
      await deliver(sample('放弃免费升级', 103));
      expect([umengPush.giveUpQuestion?.isCurrent, names()]).toEqual([true, expectedScreens]);
    },
  );

  test.each([{}, { stadium_id: 103 }])('is not asked about for %j', async (business_data) => {
    await signInAtHome();
    await tap(rawMessage({ msg_type: 7, business_type: 'give_up_upgrade', business_data }));
    expect([umengPush.giveUpQuestion, openedScreens]).toEqual([undefined, []]);
  });
});
