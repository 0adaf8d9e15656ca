import { rowsOf } from 'kovan-component/list/PagedList';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { eventBus } from 'kovan-util/eventBus';
import { ignoreFailure } from 'kovan-util/failure';
import { observable, runInAction } from 'mobx';
import { assembleStores } from '@/app/stores';
import { allActivities } from '../../../sandbox/data/activities';
import { clubsOf } from '../../../sandbox/data/clubs';
import { stamp } from '../../../sandbox/replies';
import {
  currentToast,
  settled,
  showScreens,
  signInAs,
  useSandbox,
  waitUntil,
} from '../../../sandbox/testing';
import { timers } from '../core/timers';
import { activityService } from './activityService';
import { clubEvents } from './events';
import type { ClubActivity } from './types';

const mockSheet = observable.box(false);
jest.mock('kovan-component/overlay', () => ({ hasModal: () => mockSheet.get() }));

const sandbox = useSandbox();
assembleStores();
const { club, nav, alert, stadium, config } = rootStore;
const {
  activityControllerInstance: activities,
  chatControllerInstance: chat,
  clubInfoManagerControllerInstance: manager,
  memberControllerInstance: members,
} = club;

const [venueClub, evening, morning] = [9101, 9102, 9103];
const screens = [
  'StadiumClubsPage',
  'ClubAddPage',
  'ChatIndexPage',
  'ActivityDetailPage',
  'MemberManagerPage',
];

let open: jest.SpyInstance;
const openedScreens = () => open.mock.calls.map(([name]) => name);

beforeEach(async () => {
  setRouteRegistry(Object.fromEntries(screens.map((name) => [name, { screen: () => null }])));
  open = jest.spyOn(nav, 'navigatePure').mockImplementation((name) => showScreens('StadiumClubsPage', name));
  jest.spyOn(nav, 'replace').mockImplementation((name) => showScreens('StadiumClubsPage', name));
  signInAs(sandbox());
  stadium.setInfo({ id: 101, alias_id: 101 });
  rootStore.stadiumManager.setInfo({ user_id: 9001 });
  showScreens('StadiumClubsPage');
  await settled();
});

afterEach(() => {
  stadium.setInfo({});
  jest.restoreAllMocks();
});

const openClub = (id: number) => {
  club.choose(id);
  return chat.goChatIndexPage();
};

test('of three clubs tapped in a row on a slow connection, only the last one opens', async () => {
  const release = sandbox().holdReplies('club/detail');
  const openings = [venueClub, evening, morning].map(openClub);
  await settled();
  release();
  expect(await Promise.all(openings)).toEqual([false, false, true]);
  expect([openedScreens(), club.info.club_name, currentToast()]).toEqual([
    ['ChatIndexPage'],
    '晨练小队',
    undefined,
  ]);
  expect(open.mock.lastCall[1].chatParams).toMatchObject({ userId: '9001', sessionId: 'club-9103' });
});

test('loads the data of the manager before a chat opens, if the sign-in has not done so', async () => {
  rootStore.stadiumManager.setInfo({});
  rootStore.user.is_stadium_manager = true;
  sandbox().reply('stadium-manager/info', new Error('断网'));
  expect(await openClub(venueClub)).toBe(false);
  await ignoreFailure(rootStore.chatGather.goChat(42)());
  expect(openedScreens()).toEqual([]);
  sandbox().reply('stadium-manager/info');
  expect(await openClub(venueClub)).toBe(true);
  expect(open.mock.lastCall[1].chatParams).toMatchObject({ userId: '9001' });
});

test('leaving while a club loads shows neither the club nor an error; staying shows the error', async () => {
  const release = sandbox().holdReplies('club/detail');
  const opening = openClub(venueClub);
  showScreens('HomeTab');
  release();
  expect([await opening, openedScreens()]).toEqual([false, []]);
  sandbox().reply('club/detail', new Error('断网'));
  expect(await openClub(evening)).toBe(false);
  expect([openedScreens(), currentToast()]).toEqual([[], '网络异常，请稍后再试']);
});

test.each([[null], [{}]])('a response with the data %j does not clear the open club', async (data) => {
  await openClub(venueClub);
  const { club_name } = club.info;
  sandbox().reply('club/detail', { code: 200, data });
  await expect(manager.getClubDetail()).rejects.toThrow('暂无俱乐部信息');
  expect(club.info).toMatchObject({ club_name });
});

test('muting a club shows at once, even if an older response arrives afterwards', async () => {
  await openClub(venueClub);
  const release = sandbox().holdReplies('club/detail');
  const late = manager.getClubDetail();
  await settled();
  await manager.postForbidTalking(1);
  sandbox().reply('club/detail', { code: 200, data: { id: venueClub, is_forbid_talking: 0 } });
  release();
  await late;
  expect([club.info.is_forbid_talking, clubsOf(sandbox().world)[0]!.is_forbid_talking]).toEqual([1, 1]);
});

test('a new club becomes the current one, and its form is told whether the club has opened', async () => {
  expect(await manager.postAddClub(new RecordForm({ name: '夜猫子', desc: '' }))).toBe(true);
  expect([club.info.club_name, nav.topRoute?.name]).toEqual(['夜猫子', 'ChatIndexPage']);
  sandbox().reply('club/detail', new Error('断网'));
  expect(await manager.postAddClub(new RecordForm({ name: '早鸟', desc: '' }))).toBe(false);
  expect(clubsOf(sandbox().world).map(({ club_name }) => club_name)).toContain('早鸟');
  const refreshed = jest.fn();
  const stop = eventBus.on(clubEvents.clubs, refreshed);
  await expect(manager.postAddClub(new RecordForm({ name: '早鸟', desc: '' }))).rejects.toThrow(
    '俱乐部名称已存在',
  );
  stop();
  expect(refreshed).toHaveBeenCalledTimes(1);
});

test('shows why a club cannot be closed, and keeps it', async () => {
  await openClub(venueClub);
  await expect(manager.onCloseClub()).rejects.toThrow();
  await waitUntil(() => alert.config.state);
  expect([alert.config.title, club.id]).toEqual(['场馆默认俱乐部不能注销', venueClub]);
  await alert.hide();
  await openClub(morning);
  await manager.onCloseClub();
  expect([openedScreens().at(-1), club.id, clubsOf(sandbox().world).length]).toEqual([
    'StadiumClubsPage',
    0,
    2,
  ]);
});

test('counts for each venue how often a hint was closed; a switch leaves the club, but keeps the booking lead time', async () => {
  await config.fetchConfigSetting();
  club.choose(venueClub);
  for (let times = 0; times < 3; times++) club.addBottomTipCount('yearPrizeTipShowCount');
  const areTipsShown = () => [
    club.isBottomTipShow('yearPrizeTipShowCount'),
    club.isBottomTipShow('monthPrizeTipShowCount'),
  ];
  expect(areTipsShown()).toEqual([false, true]);
  stadium.setInfo({ id: 102, alias_id: 102 });
  await settled();
  expect([club.id, config.advanceMinutes, areTipsShown()]).toEqual([0, 480, [true, true]]);
  stadium.setInfo({ id: 101, alias_id: 101 });
  await settled();
  expect(areTipsShown()).toEqual([false, true]);
});

test.each([
  ['closed', { code: 400, message: '俱乐部不存在或已注销' }],
  ['taken from the manager', { code: 403, message: '没有该操作的权限，请联系馆长' }],
])('if the open club is %s, its home page closes with a message once it is on top', async (_, errorReply) => {
  jest.spyOn(timers, 'pause').mockImplementation(settled);
  await openClub(evening);
  // Refuse all navigation: by now, the app may also know that the manager has lost the permission.
  jest.spyOn(nav, 'canEnter').mockReturnValue(false);
  showScreens('StadiumClubsPage', 'ChatIndexPage', 'ActivityCreatePage');
  sandbox().reply('club/detail', new Error('断网'));
  const visit = chat.startVisit();
  const requestCount = () => sandbox().sent('club/detail').length;
  await waitUntil(() => requestCount() > 2);
  sandbox().reply('club/detail', errorReply);
  const countBefore = requestCount();
  await waitUntil(() => requestCount() > countBefore);
  await settled();
  expect([club.id, currentToast()]).toEqual([evening, undefined]);
  showScreens('StadiumClubsPage', 'ChatIndexPage');
  await waitUntil(() => !club.id);
  expect([openedScreens().at(-1), currentToast()]).toEqual(['StadiumClubsPage', errorReply.message]);
  visit.end();
});

describe('the pop-ups of a club', () => {
  const notice = (title: string, more = {}) => ({ title, content: '说明', activity_id: 70_000, ...more });
  const entries = [
    { activity_fail: notice('活动取消'), activity_pay: notice('已支付', { fee: 0 }) },
    { activity_pay: { content: '没有标题' }, score: { activity_id: 5, total_rounds: 3 } },
  ];
  const never = new Promise<void>(() => {});
  /** Waits for the next pop-up. Returns its title, or the activity's id if it asks for a score. */
  async function next() {
    await waitUntil(() => alert.config.state || activities.postScoreData);
    return alert.config.state ? alert.config.title : activities.postScoreData?.activity_id;
  }

  test('show one at a time, only on its home page, never while the manager is typing, and end with the visit', async () => {
    jest.spyOn(timers, 'pause').mockImplementation((ms) => (ms > 1000 ? never : settled()));
    sandbox().reply('club/check-activity-status', { code: 200, data: { data: entries } });
    await openClub(venueClub);
    const visit = chat.startVisit();
    expect(await next()).toBe('俱乐部成员');
    runInAction(() => mockSheet.set(true));
    alert.tapCancel();
    for (let pauses = 0; pauses < 3; pauses++) await settled();
    expect(alert.config.state).toBe(false);
    runInAction(() => mockSheet.set(false));
    expect(await next()).toBe('活动取消');
    alert.tapConfirm();
    await waitUntil(() => nav.isTopRouter('ActivityDetailPage'));
    expect(sandbox().sent('club/update-activity-status')).toHaveLength(1);
    await settled();
    expect(alert.config.state).toBe(false);
    showScreens('StadiumClubsPage', 'ChatIndexPage');
    expect(await next()).toBe('已支付');
    visit.isBusy = true;
    alert.tapCancel();
    await settled();
    expect(activities.postScoreData).toBeUndefined();
    visit.isBusy = false;
    expect(await next()).toBe(5);

    await expect(activities.postReportScore(1)).rejects.toThrow('活动不存在');
    expect(activities.hasReportFailed).toBe(true);
    visit.end();
    expect(activities.postScoreData).toBeUndefined();
    await openClub(venueClub);
    chat.startVisit().end();
    await settled();
    expect(alert.config.state).toBe(false);
  });
});

describe('joining an activity', () => {
  /**
   * Finds an activity of the club with a single place left. Also returns its record in the sandbox, and a
   * mock that is called when activities reload.
   */
  async function findAlmostFullActivity() {
    await openClub(venueClub);
    const { data } = await activityService.getActivityList(0, 1, 40);
    const refreshed = jest.fn();
    eventBus.on(clubEvents.activities, refreshed);
    const seed = allActivities(sandbox().world).find(
      ({ club_id, users, starttime, isCancelled }) =>
        club_id === venueClub && users.length === 3 && starttime > stamp() && !isCancelled,
    )!;
    expect(rowsOf(data).map(({ id }) => id)).not.toContain(seed.id);
    const { data: activity } = await activityService.getActivityDetail(seed.id);
    return { seed, activity: activity!, refreshed };
  }
  async function join(activity: ClubActivity) {
    const joining = activities.onJoinActivity(activity.id, activity);
    await waitUntil(() => alert.config.state);
    expect(alert.config.title).toBe('订场费支付保证');
    alert.tapConfirm();
    await ignoreFailure(joining);
  }

  test('takes the last place, or reports that it is gone', async () => {
    const { seed, activity, refreshed } = await findAlmostFullActivity();
    await join(activity);
    // The event has no value: an id would reload only that activity.
    expect([currentToast(), seed.users.length, refreshed.mock.calls]).toEqual(['参与成功', 4, [[]]]);
    seed.users = [...seed.users.slice(0, 3), { ...seed.users[0]!, user_id: 1 }];
    await join(activity);
    expect([currentToast(), refreshed.mock.calls.length]).toEqual(['活动已满员', 2]);
  });

  test('offers a top-up if the balance is too low', async () => {
    const { seed, activity, refreshed } = await findAlmostFullActivity();
    sandbox().world.users[0]!.balance = 0;
    await join(activity);
    await waitUntil(() => rootStore.alertRepeat.config.state);
    expect([
      rootStore.alertRepeat.config.confirmText,
      refreshed.mock.calls.length,
      seed.users.length,
    ]).toEqual(['去充值', 1, 3]);
    await rootStore.alertRepeat.hide();
  });
});

test('mutes and unmutes members in a single request, or in none if nothing has changed', async () => {
  await openClub(venueClub);
  await members.postForbidMemberTalk([], []);
  await members.postForbidMemberTalk([8001], [8002, 8003]);
  const path = 'club/forbid-member-talk';
  expect(
    sandbox()
      .sent(path)
      .map(({ params }) => [params.deny_users, params.allow_users]),
  ).toEqual([[['8001'], ['8002', '8003']]]);
  expect(currentToast()).toBe('禁言设置成功');
});
