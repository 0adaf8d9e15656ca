import { rowsOf } from 'kovan-component/list/PagedList';
import { RecordForm } from 'kovan-state/RecordForm';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteRegistry } from 'kovan-state/routes';
import { eventBus } from 'kovan-util/eventBus';
import { quietly } from 'kovan-util/failure';
import { observable, runInAction } from 'mobx';
import { assembleStores } from '@/app/stores';
import { allActivities } from '../../../sandbox/data/activities';
import { clubsOf } from '../../../sandbox/data/clubs';
import { stamp } from '../../../sandbox/replies';
import { settled, showScreens, signedIn, told, until, useSandbox } from '../../../sandbox/testing';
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

const [own, evening, morning] = [9101, 9102, 9103];
const screens = [
  'StadiumClubsPage',
  'ClubAddPage',
  'ChatIndexPage',
  'ActivityDetailPage',
  'MemberManagerPage',
];

let open: jest.SpyInstance;
const opened = () => open.mock.calls.map(([name]) => name);

beforeEach(async () => {
  setRouteRegistry(Object.fromEntries(screens.map((name) => [name, { screen: () => null }])));
  open = jest.spyOn(nav, 'navigatePure').mockImplementation((name) => showScreens('StadiumClubsPage', name));
  jest.spyOn(nav, 'replace').mockImplementation((name) => showScreens('StadiumClubsPage', name));
  signedIn(sandbox());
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

test('of three clubs opened one after another on a slow line, the last one opens', async () => {
  const release = sandbox().hold('club/detail');
  const openings = [own, evening, morning].map(openClub);
  await settled();
  release();
  expect(await Promise.all(openings)).toEqual([false, false, true]);
  expect([opened(), club.info.club_name, told()]).toEqual([['ChatIndexPage'], '晨练小队', undefined]);
  expect(open.mock.lastCall[1].chatParams).toMatchObject({ userId: '9001', sessionId: 'club-9103' });
});

test('a manager whom the sign-in has not read yet is read before he talks', async () => {
  rootStore.stadiumManager.setInfo({});
  rootStore.user.is_stadium_manager = true;
  sandbox().reply('stadium-manager/info', new Error('断网'));
  expect(await openClub(own)).toBe(false);
  await quietly(rootStore.chatGather.goChat(42)());
  expect(opened()).toEqual([]);
  sandbox().reply('stadium-manager/info');
  expect(await openClub(own)).toBe(true);
  expect(open.mock.lastCall[1].chatParams).toMatchObject({ userId: '9001' });
});

test('a club that is left before it has come neither opens nor complains; one that fails does', async () => {
  const release = sandbox().hold('club/detail');
  const opening = openClub(own);
  showScreens('HomeTab');
  release();
  expect([await opening, opened()]).toEqual([false, []]);
  sandbox().reply('club/detail', new Error('断网'));
  expect(await openClub(evening)).toBe(false);
  expect([opened(), told()]).toEqual([[], '网络异常，请稍后再试']);
});

test.each([[null], [{}]])('an answer of %j takes nothing away from what is known of a club', async (data) => {
  await openClub(own);
  const { club_name } = club.info;
  sandbox().reply('club/detail', { code: 200, data });
  await expect(manager.getClubDetail()).rejects.toThrow('暂无俱乐部信息');
  expect(club.info).toMatchObject({ club_name });
});

test('muting shows at once, also when an older record comes after it', async () => {
  await openClub(own);
  const release = sandbox().hold('club/detail');
  const late = manager.getClubDetail();
  await settled();
  await manager.postForbidTalking(1);
  sandbox().reply('club/detail', { code: 200, data: { id: own, is_forbid_talking: 0 } });
  release();
  await late;
  expect([club.info.is_forbid_talking, clubsOf(sandbox().world)[0]!.is_forbid_talking]).toEqual([1, 1]);
});

test('a new club is current, and its form can tell whether the home has opened', async () => {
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

test('a club that may not be closed says why and stays', async () => {
  await openClub(own);
  await expect(manager.onCloseClub()).rejects.toThrow();
  await until(() => alert.config.state);
  expect([alert.config.title, club.id]).toEqual(['场馆默认俱乐部不能注销', own]);
  await alert.hide();
  await openClub(morning);
  await manager.onCloseClub();
  expect([opened().at(-1), club.id, clubsOf(sandbox().world).length]).toEqual(['StadiumClubsPage', 0, 2]);
});

test('hints are counted by venue; another venue ends all that is about a club, but not the lead time', async () => {
  await config.fetchConfigSetting();
  club.choose(own);
  for (let times = 0; times < 3; times++) club.addBottomTipCount('yearPrizeTipShowCount');
  const shows = () => [
    club.isBottomTipShow('yearPrizeTipShowCount'),
    club.isBottomTipShow('monthPrizeTipShowCount'),
  ];
  expect(shows()).toEqual([false, true]);
  stadium.setInfo({ id: 102, alias_id: 102 });
  await settled();
  expect([club.id, config.advanceMinutes, shows()]).toEqual([0, 480, [true, true]]);
  stadium.setInfo({ id: 101, alias_id: 101 });
  await settled();
  expect(shows()).toEqual([false, true]);
});

test.each([
  ['closed', { code: 400, message: '俱乐部不存在或已注销' }],
  ['taken from the manager', { code: 403, message: '没有该操作的权限，请联系馆长' }],
])(
  'a club that is %s while its home is open says so and leads out, once that lies on top',
  async (_, refusal) => {
    jest.spyOn(timers, 'pause').mockImplementation(settled);
    await openClub(evening);
    // By now the app may know, too, that he has lost his right.
    jest.spyOn(nav, 'canEnter').mockReturnValue(false);
    showScreens('StadiumClubsPage', 'ChatIndexPage', 'ActivityCreatePage');
    sandbox().reply('club/detail', new Error('断网'));
    const visit = chat.enter();
    const asked = () => sandbox().sent('club/detail').length;
    await until(() => asked() > 2);
    sandbox().reply('club/detail', refusal);
    const before = asked();
    await until(() => asked() > before);
    await settled();
    expect([club.id, told()]).toEqual([evening, undefined]);
    showScreens('StadiumClubsPage', 'ChatIndexPage');
    await until(() => !club.id);
    expect([opened().at(-1), told()]).toEqual(['StadiumClubsPage', refusal.message]);
    visit.end();
  },
);

describe('what a club has to tell', () => {
  const notice = (title: string, more = {}) => ({ title, content: '说明', activity_id: 70_000, ...more });
  const entries = [
    { activity_fail: notice('活动取消'), activity_pay: notice('已支付', { fee: 0 }) },
    { activity_pay: { content: '没有标题' }, score: { activity_id: 5, total_rounds: 3 } },
  ];
  const never = new Promise<void>(() => {});
  /** The next dialog, once it shows. */
  async function next() {
    await until(() => alert.config.state || activities.postScoreData);
    return alert.config.state ? alert.config.title : activities.postScoreData?.activity_id;
  }

  test('comes one at a time, only over the home and between two messages, and ends with it', async () => {
    jest.spyOn(timers, 'pause').mockImplementation((ms) => (ms > 1000 ? never : settled()));
    sandbox().reply('club/check-activity-status', { code: 200, data: { data: entries } });
    await openClub(own);
    const visit = chat.enter();
    expect(await next()).toBe('俱乐部成员');
    runInAction(() => mockSheet.set(true));
    alert.tapCancel();
    for (let pauses = 0; pauses < 3; pauses++) await settled();
    expect(alert.config.state).toBe(false);
    runInAction(() => mockSheet.set(false));
    expect(await next()).toBe('活动取消');
    alert.tapConfirm();
    await until(() => nav.isTopRouter('ActivityDetailPage'));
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
    expect(activities.isScoreRefused).toBe(true);
    visit.end();
    expect(activities.postScoreData).toBeUndefined();
    await openClub(own);
    chat.enter().end();
    await settled();
    expect(alert.config.state).toBe(false);
  });
});

describe('who joins an activity', () => {
  /** One of the club's that has a single place left, and what those hear who show it. */
  async function withOnePlace() {
    await openClub(own);
    const { data } = await activityService.getActivityList(0, 1, 40);
    const refreshed = jest.fn();
    eventBus.on(clubEvents.activities, refreshed);
    const seed = allActivities(sandbox().world).find(
      ({ club_id, users, starttime, isCancelled }) =>
        club_id === own && users.length === 3 && starttime > stamp() && !isCancelled,
    )!;
    expect(rowsOf(data).map(({ id }) => id)).not.toContain(seed.id);
    const { data: activity } = await activityService.getActivityDetail(seed.id);
    return { seed, activity: activity!, refreshed };
  }
  async function join(activity: ClubActivity) {
    const joining = activities.onJoinActivity(activity.id, activity);
    await until(() => alert.config.state);
    expect(alert.config.title).toBe('订场费支付保证');
    alert.tapConfirm();
    await quietly(joining);
  }

  test('gets the last place, or hears that it has gone', async () => {
    const { seed, activity, refreshed } = await withOnePlace();
    await join(activity);
    // A number would name one row to read.
    expect([told(), seed.users.length, refreshed.mock.calls]).toEqual(['参与成功', 4, [[]]]);
    seed.users = [...seed.users.slice(0, 3), { ...seed.users[0]!, user_id: 1 }];
    await join(activity);
    expect([told(), refreshed.mock.calls.length]).toEqual(['活动已满员', 2]);
  });

  test('is led to a recharge while the balance is too low', async () => {
    const { seed, activity, refreshed } = await withOnePlace();
    sandbox().world.users[0]!.balance = 0;
    await join(activity);
    await until(() => rootStore.alertRepeat.config.state);
    expect([
      rootStore.alertRepeat.config.confirmText,
      refreshed.mock.calls.length,
      seed.users.length,
    ]).toEqual(['去充值', 1, 3]);
    await rootStore.alertRepeat.hide();
  });
});

test('members are muted and allowed to talk in one request, or in none', async () => {
  await openClub(own);
  await members.postForbidMemberTalk([], []);
  await members.postForbidMemberTalk([8001], [8002, 8003]);
  const path = 'club/forbid-member-talk';
  expect(
    sandbox()
      .sent(path)
      .map(({ params }) => [params.deny_users, params.allow_users]),
  ).toEqual([[['8001'], ['8002', '8003']]]);
  expect(told()).toBe('禁言设置成功');
});
