import { keyValue } from 'kovan-platform/keyValue';
import { rootStore } from 'kovan-state/rootStore';
import { getApi, postApi } from 'kovan-util/api';
import { now, setClock, today } from 'kovan-util/clock';
import { delay } from 'kovan-util/tools';
import { autorun, toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import { routes } from '../../../sandbox/areas';
import { settled, showScreens, signedIn, until, useSandbox } from '../../../sandbox/testing';
import { afterMemberChange } from '../members/changes';
import { reloadHome } from './reloadHome';
import { getStatistics } from './statisticsService';
import { turnoverService } from './turnoverService';

const sandbox = useSandbox();
assembleStores();
const { stadium, home, ai, homeStadiumManager, homeRefresh, message, user } = rootStore;

const main = 'stadium-statistics/main';

/** A venue becomes current as after a sign-in, without all else that it loads. */
async function enter(id: number) {
  if (!user.isLogin()) signedIn(sandbox(), 1);
  stadium.setInfo({ id, alias_id: id, online_status: 12, apply_status: 2 });
  home.initCachedData();
  ai.initCachedData();
  await settled();
}

const income = (turnover_total: number) => ({
  code: 200,
  data: { today_bill: { turnover_total }, today_play: {}, player_bill: { total: turnover_total } },
});

/** The replies of a path to what is asked from now until it is called wait for the function that it answers. */
function holdBack(path: string) {
  const release = sandbox().hold(path);
  return () => {
    sandbox().hold(path)();
    return release;
  };
}

describe('after a venue switch', () => {
  it('the new venue loads at once, and the late reply of the former one is neither shown nor kept', async () => {
    await enter(101);
    sandbox().reply(main, income(1), income(1), income(2), income(2));
    const end = holdBack(main);
    const former = home.getHomeData();
    await settled();
    const release = end();

    await enter(102);
    await home.getHomeData();
    expect([home.todayIncome.turnover_total, home.unspeakCount]).toEqual([2, 2]);
    release();
    expect(await former).toEqual({ code: 200, data: [], message: '' });
    expect([home.todayIncome.turnover_total, home.unspeakCount]).toEqual([2, 2]);

    await enter(101);
    expect(home.todayIncome.turnover_total).toBe(0);
    await enter(102);
    expect([home.todayIncome.turnover_total, home.unspeakCount]).toEqual([2, 2]);
  });

  it('the device only fills what no reply has filled yet', async () => {
    await enter(101);
    sandbox().reply(main, income(1));
    await home.fetchStatistics();
    home.todayIncome.turnover_total = 7;
    await home.initCachedData();
    expect(home.todayIncome.turnover_total).toBe(7);
  });

  it('a page that was still loading the former venue loads again when it is shown', async () => {
    await enter(101);
    const pages = [0, 1].map(() => ({ __refresh: jest.fn(async () => {}) }));
    for (const [index, page] of pages.entries()) homeRefresh.setRefBy(index, page);
    let finish = () => {};
    const former = homeRefresh.loadPage(0, () => new Promise<void>((resolve) => (finish = resolve)));
    homeRefresh.showTab(1);
    expect(homeRefresh.currentPageIndex).toBe(1);

    await enter(102);
    homeRefresh.forceRefreshAll();
    finish();
    await former;
    expect(pages.map(({ __refresh }) => __refresh.mock.calls.length)).toEqual([0, 1]);
    homeRefresh.refreshByIndex(0);
    homeRefresh.refreshByIndex(0);
    expect(pages.map(({ __refresh }) => __refresh.mock.calls.length)).toEqual([1, 1]);
  });
});

describe('a change', () => {
  /** Puts pages that have loaded into the tabs. Answers how often each has loaded since. */
  function openPages() {
    const pages = [0, 1, 2].map(() => ({ __refresh: jest.fn(async () => {}) }));
    for (const [index, page] of pages.entries()) {
      homeRefresh.setRefBy(index, page);
      homeRefresh.setInit(index);
    }
    return () => pages.map(({ __refresh }) => __refresh.mock.calls.length);
  }

  afterEach(() => showScreens());

  it('reloads the tab that shows at once, once, and the others when they are shown', async () => {
    await enter(101);
    const loads = openPages();
    homeRefresh.showTab(2);
    afterMemberChange();
    reloadHome();
    await settled();
    expect(loads()).toEqual([0, 0, 1]);
    for (const tab of [0, 1, 2, 0]) homeRefresh.showTab(tab);
    expect(loads()).toEqual([1, 1, 1]);
  });

  it('is gathered with those of the same second', async () => {
    await enter(101);
    const loads = openPages();
    for (let pushes = 0; pushes < 5; pushes++) {
      reloadHome();
      await settled();
    }
    expect(loads()).toEqual([1, 0, 0]);
    await until(() => loads()[0] === 2);
    await delay(1100);
    expect(loads()).toEqual([2, 0, 0]);
  });

  it('waits under another screen until the home shows', async () => {
    await enter(101);
    const loads = openPages();
    showScreens('HomeTab', 'HandBooking');
    reloadHome();
    await settled();
    expect(loads()).toEqual([0, 0, 0]);
    showScreens('HomeTab');
    expect(loads()).toEqual([1, 0, 0]);
    showScreens('HomeTab', 'HandBooking');
    showScreens('HomeTab');
    expect(loads()).toEqual([1, 0, 0]);
  });

  it('reloads the management tools that lie over the tabs, and those too', async () => {
    await enter(101);
    const loads = openPages();
    showScreens('IntroIndexUnEntryPage', 'WechatStadiumModulesPage', 'BillPure');
    reloadHome();
    await settled();
    expect(loads()).toEqual([0, 0, 0]);
    showScreens('IntroIndexUnEntryPage', 'WechatStadiumModulesPage');
    expect(loads()).toEqual([1, 0, 1]);
    homeRefresh.refreshAfterPause();
    await until(() => loads()[2] === 2);
    expect([loads(), homeRefresh.currentPageIndex]).toEqual([[2, 0, 2], 0]);
  });

  it('also loads what was out of sight when the app came back', async () => {
    await enter(101);
    const loads = openPages();
    sandbox().reply('notification/status', { code: 200, data: 3 });
    showScreens('HomeTab', 'BillPure');
    homeRefresh.refreshAfterPause();
    await settled();
    showScreens('HomeTab');
    homeRefresh.showTab(2);
    expect([loads(), message.count]).toEqual([[1, 0, 1], 3]);
  });

  it('is not covered by a load that began before it', async () => {
    await enter(101);
    const loads = openPages();
    let finish = () => {};
    const older = homeRefresh.loadPage(0, () => new Promise<void>((resolve) => (finish = resolve)));
    showScreens('HomeTab', 'HandBooking');
    reloadHome();
    await settled();
    finish();
    await older;
    showScreens('HomeTab');
    expect(loads()).toEqual([1, 0, 0]);
  });
});

test('of two questions for the same figures the newer one counts, whichever is answered first', async () => {
  await enter(101);
  sandbox().reply(main, income(1), income(2));
  const end = holdBack(main);
  const older = home.fetchStatistics();
  await settled();
  const release = end();
  await home.fetchStatistics();
  release();
  expect(await older).toBe(true);
  expect(home.todayIncome.turnover_total).toBe(2);
});

test('whoever draws a figure of the day draws the next one too', async () => {
  setClock('2026-03-20 23:59:00');
  await enter(101);
  sandbox().reply(main, income(1));
  await home.fetchStatistics();
  const drawn: unknown[] = [];
  const stop = autorun(() => drawn.push(home.known('todayIncome')?.turnover_total));
  setClock('2026-03-21 00:01:00');
  sandbox().reply(main, income(2));
  await home.fetchStatistics();
  stop();
  expect(drawn).toEqual([1, undefined, 2]);
});

test('a figure that arrives is drawn anew only where it shows', async () => {
  await enter(101);
  let drawn = 0;
  const stop = autorun(() => {
    home.known('todayIncome');
    drawn++;
  });
  home.clubUnreadCount = 3;
  stop();
  expect([home.known('clubUnreadCount'), drawn]).toEqual([3, 1]);
});

test('a reply without data is a failure and leaves the figures as they are, on the device too', async () => {
  await enter(101);
  sandbox().reply(main, income(1));
  const load = () =>
    Promise.all([
      home.fetchStatistics(),
      ai.fetchStatisticsSettlement(),
      homeStadiumManager.fetchStatisticsBillAnalysis(),
    ]);
  const shown = () => toJS([home.todayIncome, ai.settlement, ai.isAi, homeStadiumManager.groundBill]);
  expect(await load()).toEqual([true, true, true]);
  const before = shown();
  const nothing = { code: 200, data: null };
  for (const page of ['main', 'business', 'management'])
    sandbox().reply(`stadium-statistics/${page}`, nothing, nothing);
  expect(await load()).toEqual([false, false, false]);
  expect([shown(), ai.failureOf('settlement')?.stale]).toEqual([before, false]);
  expect(await home.fetchStatisticsAI()).toBe(true);
  ai.resetVenue();
  await ai.initCachedData();
  expect(toJS(ai.settlement)).toEqual(before[1]);
});

test('the notices of the venue that was asked for are counted until another one is current', async () => {
  await enter(101);
  const asked = () =>
    sandbox()
      .sent('notification/status')
      .map(({ params }) => params.stadium_id);
  await message.getData(102);
  await message.addNewMessageWithSubType();
  expect([asked(), message.venueId]).toEqual([['102', '102'], 102]);
  sandbox().reply('notification/status', { code: 500, message: '服务器忙' });
  await message.getData(101);
  expect(message.count).toBe(0);
  await enter(102);
  expect(message.venueId).toBe(0);
});

test('whoever loads a page anew by its bar hears when the figures have come or failed', async () => {
  await enter(101);
  const release = sandbox().hold('stadium-statistics/management');
  homeStadiumManager.setRef({ scrollTo() {}, onHeaderRefresh: homeStadiumManager.getStadiumManagerData });
  const ended = jest.fn();
  homeStadiumManager.refresh().then(ended);
  await delay(300);
  expect(ended).not.toHaveBeenCalled();
  release();
  await until(() => ended.mock.calls.length);
  expect(homeStadiumManager.known('groundBill')).toBeDefined();
});

test('a sign-out empties every figure', async () => {
  const shown = () => ({
    todayIncome: home.todayIncome.turnover_total,
    groundSituation: home.groundSituation.total_receive,
    announcements: home.announcements.length,
    unspeakCount: home.unspeakCount,
    clubUnreadCount: home.clubUnreadCount,
    stadiumCount: home.stadiumCount,
    currentMonthAIIncome: home.currentMonthAIIncome,
    KOCurrentMonthIncome: home.KOCurrentMonthIncome,
    AIStadiumCurrentIncome: home.AIStadiumCurrentIncome.bill_earning,
    count: message.count,
    settlement: ai.settlement.money,
    stadiumVip: ai.stadiumVip.total,
    ai_equipment_control: ai.ai_equipment_control.guard_gate,
    stadiumClub: homeStadiumManager.stadiumClub.total,
    groundBill: homeStadiumManager.groundBill.month_count,
  });
  const names = Object.keys(shown());
  const filled = () => Object.entries(shown()).flatMap(([name, value]) => (value ? [name] : []));
  setClock('2026-03-20 21:00:00');
  rootStore.init.updateDates();
  await enter(101);
  home.fetchAICurrentMonthIncome();
  await Promise.all([home.getHomeData(), ai.getAIStadiumData(), homeStadiumManager.getStadiumManagerData()]);
  await Promise.all([home.fetchStatisticsStadiumCount(), message.getData()]);
  await settled();
  expect(filled()).toEqual(names);
  expect(ai.isAi).toBe(true);
  const onDevice = async () => (await keyValue.keys()).filter((key) => key.includes('settlement'));
  expect(await onDevice()).toHaveLength(1);
  await rootStore.init.afterLogout();
  await settled();
  expect(filled()).toEqual([]);
  expect(ai.isAi).toBe(false);
  expect(await onDevice()).toEqual([]);
});

test('a booking that is taken by hand shows in the figures of today', async () => {
  setClock('2026-03-20 09:30:00');
  await enter(101);
  await home.fetchStatistics();
  const { manual_paid = 0, manual_paid_count = 0 } = toJS(home.todayIncome);
  const played = home.todayPlayBill.total_count;
  const period = { stadium_id: 101, date: today(), hour_start: 22, hour_last: 1 };
  const { data } = await getApi<object>('stadium-ground/list-for-time-block-b', period);
  const [ground, offer] = Object.entries<any>(data).find(([, { can_be_ordered }]) => can_be_ordered)!;
  const order = { mobile: '13910010002', ground_ids: ground, is_pay: 1, realfee: offer.real_fee };
  // The home screen is still loading when the order goes out, and is answered as of before.
  const { data: before } = await getStatistics('main', 101, '-ai');
  const asOfBefore = { code: 200, data: before };
  sandbox().reply('stadium-statistics/main', asOfBefore, asOfBefore, routes['GET stadium-statistics/main']!);
  const release = sandbox().hold('stadium-statistics/main');
  home.getHomeData();
  await settled();
  await postApi('bill/create-by-manager', { ...period, ...order });
  release();
  await home.getHomeData();
  expect(home.todayIncome).toMatchObject({
    manual_paid: manual_paid + offer.real_fee,
    manual_paid_count: manual_paid_count + 1,
  });
  expect(home.todayPlayBill.total_count).toBe(played + 1);
});

test('after midnight "today" is the new day', async () => {
  await enter(101);
  setClock('2026-03-01 23:59:00');
  await turnoverService.getTurnoverFromTo({}).catch(() => {});
  setClock('2026-03-02 00:01:00');
  await turnoverService.getTurnoverFromTo({ stadium_id: 101 }).catch(() => {});
  expect(
    sandbox()
      .sent('turnover/from-to')
      .map(({ params }) => [params.stadium_id, params.time_from, params.time_to]),
  ).toEqual([
    ['0', '2026-03-01 00:00:00', '2026-03-01 23:59:59'],
    ['101', '2026-03-02 00:00:00', '2026-03-02 23:59:59'],
  ]);
});

test('what a reply lacks stays or falls back, as the figure wants it', async () => {
  await enter(101);
  const reply = (page: string, data: unknown) =>
    sandbox().reply(`stadium-statistics/${page}`, { code: 200, data });
  reply('main', { today_bill: { turnover_total: 5 }, player_bill: { total: 3 } });
  expect(await home.fetchStatistics()).toBe(true);
  reply('main', { today_bill: { turnover_total: 6 } });
  expect(await home.fetchStatistics()).toBe(false);
  expect([home.todayIncome.turnover_total, home.todayPlayBill.total_count, home.unspeakCount]).toEqual([
    6, 0, 3,
  ]);
  expect(home.failureOf()).toBeUndefined();

  reply('management', { ai_analysis: { title: '运营指数', value: '91%' } });
  await homeStadiumManager.fetchStatisticsAiAnalysis();
  reply('management', { stadium_sale: { status: 0 } });
  await homeStadiumManager.fetchStatistics();
  expect([homeStadiumManager.aiAnalysis.value, homeStadiumManager.stadiumSale.status]).toEqual(['91%', 0]);
  reply('management', {});
  await homeStadiumManager.fetchStatistics();
  expect(homeStadiumManager.known('stadiumSale')).toEqual({ status: 1, month_count: 0, today_count: 0 });

  reply('business', { stadium_vip: { total: 4 } });
  expect([await ai.fetchStatistics(), ai.stadiumVip.total]).toEqual([false, 0]);
  await ai.fetchStatisticsTessaro();
  expect(toJS(ai.robotTessaro)).toEqual({ type: 1, list: [], summary: '已累计销售0单 0元' });
});

test('new material is marked until the manager has looked at it', async () => {
  await enter(101);
  const published = { has_new_material: now().format('YYYY-MM-DD HH:mm:ss') };
  await ai.setStadiumPublicity(published);
  expect(ai.stadiumPublicity).toMatchObject({ has_new_material: true, has_new_poster: false });
  ai.setNewMaterialRead();
  await ai.setStadiumPublicity(published);
  expect(ai.stadiumPublicity.has_new_material).toBe(false);
});

test('the countdown picture shows once for each day', async () => {
  await enter(101);
  const { stadiumOnlineDowncount: picture } = rootStore;
  const shows = async (rest_days: number) => {
    await picture.checkIsOnlineByPush({ url: 'a.png', rest_days });
    return picture.visible;
  };
  await expect(shows(3)).rejects.toThrow('已经上线');
  stadium.updateAttr({ online_status: 4 });
  expect(await shows(3)).toBe(true);
  picture.close();
  expect([await shows(3), await shows(2), await shows(9)]).toEqual([false, true, true]);
});

describe('what a screen may show', () => {
  const busy = { code: 500, message: '服务器忙' };
  const shown = () => [home.known('todayIncome')?.turnover_total, home.failureOf()?.message];

  it('is nothing until the venue has answered, and the old figure when a reload fails', async () => {
    await enter(201);
    sandbox().reply(main, busy, income(0), busy);
    expect(shown()).toEqual([undefined, undefined]);
    for (const expected of [
      [undefined, '服务器忙'],
      [0, undefined],
      [0, '服务器忙'],
    ]) {
      await home.fetchStatistics();
      expect(shown()).toEqual(expected);
    }
    await enter(202);
    expect(shown()).toEqual([undefined, undefined]);
    await enter(201);
    expect(shown()).toEqual([0, undefined]);
  });

  it.each([
    ['2026-03-20 23:59:00', [true, true, true]],
    ['2026-03-21 00:01:00', [false, true, true]],
    ['2026-04-20 12:00:00', [false, false, true]],
  ])('of 20 March is at %s only what still holds, in memory and from the device', async (time, expected) => {
    const known = () =>
      [
        home.known('todayIncome'),
        home.known('currentMonthAIIncome'),
        homeStadiumManager.known('stadiumBlock'),
      ].map((figure) => figure !== undefined);
    setClock('2026-03-20 12:00:00');
    await enter(101);
    await Promise.all([
      home.fetchStatistics(),
      home.fetchStatisticsAI(),
      homeStadiumManager.fetchStatistics(),
    ]);
    setClock(time);
    rootStore.init.followDay();
    expect(known()).toEqual(expected);

    // Writing a figure again doesn't make it newer.
    home.keep('todayIncome');
    await enter(102);
    await enter(101);
    await homeStadiumManager.initCachedData();
    expect(known()).toEqual(expected);
  });

  it('is not what the device kept without a date', async () => {
    await enter(206);
    homeRefresh.cacheHomeApiData('todayIncome', { turnover_total: 5 });
    homeRefresh.cacheHomeApiData('unspeakCount', 5);
    await home.initCachedData();
    expect([home.known('todayIncome'), home.known('unspeakCount')]).toEqual([undefined, undefined]);
  });

  it.each([
    ['a newer answer', 203],
    ['a venue switch', 204],
  ])('is no failure that comes after %s', async (_, venue) => {
    await enter(203);
    sandbox().reply(main, busy, income(5));
    const end = holdBack(main);
    const late = home.fetchStatistics();
    await settled();
    const release = end();
    await enter(venue);
    await home.fetchStatistics();
    release();
    await late;
    expect(shown()).toEqual([5, undefined]);
  });

  it('is a failure until a load works that brings the same part', async () => {
    await enter(205);
    sandbox().reply('stadium-statistics/management', busy, busy, () => ({}));
    await homeStadiumManager.fetchStatisticsBillAnalysis();
    await homeStadiumManager.fetchStatisticsAiAnalysis();
    await homeStadiumManager.fetchStatistics();
    expect(homeStadiumManager.failureOf('bill')).toBeUndefined();
    expect(homeStadiumManager.failureOf()?.message).toBe('服务器忙');
  });
});
