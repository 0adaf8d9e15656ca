import { keyValue } from 'kovan-platform/keyValue';
import { rootStore } from 'kovan-state/rootStore';
import { getApi, postApi } from 'kovan-util/api';
import { now, setClock, thisMonth, today } from 'kovan-util/clock';
import { delay } from 'kovan-util/tools';
import { autorun, toJS } from 'mobx';
import { assembleStores } from '@/app/stores';
import { routes } from '../../../sandbox/areas';
import { settled, showScreens, signInAs, useSandbox, waitUntil } from '../../../sandbox/testing';
import { afterMemberChange } from '../members/changes';
import { reloadHome } from './reloadHome';
import { getStatistics } from './statisticsService';
import { turnoverService } from './turnoverService';

const sandbox = useSandbox();
assembleStores();
const { stadium, home, ai, homeStadiumManager, homeRefresh, message, user } = rootStore;

const mainPath = 'stadium-statistics/main';

/**
 * Makes a venue the current one, as a sign-in does, but only loads the figures that are stored on the device.
 */
async function enterVenue(id: number) {
  if (!user.isLogin()) signInAs(sandbox(), 1);
  stadium.setInfo({ id, alias_id: id, online_status: 12, apply_status: 2 });
  home.initCachedData();
  ai.initCachedData();
  await settled();
}

const income = (turnover_total: number) => ({
  code: 200,
  data: { today_bill: { turnover_total }, today_play: {}, player_bill: { total: turnover_total } },
});

/**
 * Holds back the responses to requests for a path. Call the returned function to let later requests pass: it
 * returns the function that releases the responses held so far.
 */
function holdBack(path: string) {
  const release = sandbox().holdReplies(path);
  return () => {
    sandbox().holdReplies(path)();
    return release;
  };
}

describe('after a venue switch', () => {
  it('the new venue loads at once, and a late response for the previous one is dropped', async () => {
    await enterVenue(101);
    sandbox().reply(mainPath, income(1), income(1), income(2), income(2));
    const end = holdBack(mainPath);
    const lateRequest = home.getHomeData();
    await settled();
    const release = end();

    await enterVenue(102);
    await home.getHomeData();
    expect([home.todayIncome.turnover_total, home.unspeakCount]).toEqual([2, 2]);
    release();
    expect(await lateRequest).toEqual({ code: 200, data: [], message: '' });
    expect([home.todayIncome.turnover_total, home.unspeakCount]).toEqual([2, 2]);

    await enterVenue(101);
    expect(home.todayIncome.turnover_total).toBe(0);
    await enterVenue(102);
    expect([home.todayIncome.turnover_total, home.unspeakCount]).toEqual([2, 2]);
  });

  it('stored figures do not replace loaded ones', async () => {
    await enterVenue(101);
    sandbox().reply(mainPath, income(1));
    await home.fetchStatistics();
    home.todayIncome.turnover_total = 7;
    await home.initCachedData();
    expect(home.todayIncome.turnover_total).toBe(7);
  });

  it('a page that was still loading the previous venue reloads when it is shown', async () => {
    await enterVenue(101);
    const pages = [0, 1].map(() => ({ __refresh: jest.fn(async () => {}) }));
    for (const [index, page] of pages.entries()) homeRefresh.setRefBy(index, page);
    let finish = () => {};
    const earlierLoad = homeRefresh.loadPage(0, () => new Promise<void>((resolve) => (finish = resolve)));
    homeRefresh.showTab(1);
    expect(homeRefresh.currentPageIndex).toBe(1);

    await enterVenue(102);
    homeRefresh.forceRefreshAll();
    finish();
    await earlierLoad;
    expect(pages.map(({ __refresh }) => __refresh.mock.calls.length)).toEqual([0, 1]);
    homeRefresh.refreshByIndex(0);
    homeRefresh.refreshByIndex(0);
    expect(pages.map(({ __refresh }) => __refresh.mock.calls.length)).toEqual([1, 1]);
  });
});

describe('a change that affects the home screen', () => {
  /**
   * Registers loaded pages for the tabs. Returns a function that returns how often each page has reloaded
   * since.
   */
  function registerPages() {
    const pages = [0, 1, 2].map(() => ({ __refresh: jest.fn(async () => {}) }));
    for (const [index, page] of pages.entries()) {
      homeRefresh.setRefBy(index, page);
      homeRefresh.setInit(index);
    }
    return () => pages.map(({ __refresh }) => __refresh.mock.calls.length);
  }

  afterEach(() => {
    jest.useRealTimers();
    showScreens();
  });

  it('reloads the visible tab once, and the others when they are shown', async () => {
    await enterVenue(101);
    const loads = registerPages();
    homeRefresh.showTab(2);
    afterMemberChange();
    reloadHome();
    await settled();
    expect(loads()).toEqual([0, 0, 1]);
    for (const tab of [0, 1, 2, 0]) homeRefresh.showTab(tab);
    expect(loads()).toEqual([1, 1, 1]);
  });

  it('is combined with others in the same second', async () => {
    await enterVenue(101);
    const loads = registerPages();
    jest.useFakeTimers();
    for (let pushes = 0; pushes < 5; pushes++) {
      reloadHome();
      await jest.advanceTimersByTimeAsync(100);
    }
    expect(loads()).toEqual([1, 0, 0]);
    await jest.advanceTimersByTimeAsync(10_000);
    expect(loads()).toEqual([2, 0, 0]);
  });

  it('waits until no other screen covers the home screen', async () => {
    await enterVenue(101);
    const loads = registerPages();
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

  it('reloads the management system that is open above the tabs, and the tabs too', async () => {
    await enterVenue(101);
    const loads = registerPages();
    showScreens('IntroIndexUnEntryPage', 'WechatStadiumModulesPage', 'BillPure');
    reloadHome();
    await settled();
    expect(loads()).toEqual([0, 0, 0]);
    showScreens('IntroIndexUnEntryPage', 'WechatStadiumModulesPage');
    expect(loads()).toEqual([1, 0, 1]);
    homeRefresh.refreshAfterPause();
    await waitUntil(() => loads()[2] === 2);
    expect([loads(), homeRefresh.currentPageIndex]).toEqual([[2, 0, 2], 0]);
  });

  it('also reloads hidden tabs if it was made while the app was in the background', async () => {
    await enterVenue(101);
    const loads = registerPages();
    sandbox().reply('notification/status', { code: 200, data: 3 });
    showScreens('HomeTab', 'BillPure');
    homeRefresh.refreshAfterPause();
    await settled();
    showScreens('HomeTab');
    homeRefresh.showTab(2);
    expect([loads(), message.count]).toEqual([[1, 0, 1], 3]);
  });

  it('also reloads a tab that was already loading', async () => {
    await enterVenue(101);
    const loads = registerPages();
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

test('of two requests for the same figures the later one counts, whichever response comes first', async () => {
  await enterVenue(101);
  sandbox().reply(mainPath, income(1), income(2));
  const end = holdBack(mainPath);
  const older = home.fetchStatistics();
  await settled();
  const release = end();
  await home.fetchStatistics();
  release();
  expect(await older).toBe(true);
  expect(home.todayIncome.turnover_total).toBe(2);
});

test('a screen that shows a figure of the day is updated on the next day', async () => {
  setClock('2026-03-20 23:59:00');
  await enterVenue(101);
  sandbox().reply(mainPath, income(1));
  await home.fetchStatistics();
  const shownValues: unknown[] = [];
  const stop = autorun(() => shownValues.push(home.getFigure('todayIncome')?.turnover_total));
  setClock('2026-03-21 00:01:00');
  sandbox().reply(mainPath, income(2));
  await home.fetchStatistics();
  stop();
  expect(shownValues).toEqual([1, undefined, 2]);
});

test('a new figure only updates the screens that show it', async () => {
  await enterVenue(101);
  let renderCount = 0;
  const stop = autorun(() => {
    home.getFigure('todayIncome');
    renderCount++;
  });
  home.clubUnreadCount = 3;
  stop();
  expect([home.getFigure('clubUnreadCount'), renderCount]).toEqual([3, 1]);
});

test('a response without data is a failure, and changes neither the shown nor the stored figures', async () => {
  await enterVenue(101);
  sandbox().reply(mainPath, income(1));
  const load = () =>
    Promise.all([
      home.fetchStatistics(),
      ai.fetchStatisticsSettlement(),
      homeStadiumManager.fetchStatisticsBillAnalysis(),
    ]);
  const shownFigures = () => toJS([home.todayIncome, ai.settlement, ai.isAi, homeStadiumManager.groundBill]);
  expect(await load()).toEqual([true, true, true]);
  const before = shownFigures();
  const nothing = { code: 200, data: null };
  for (const page of ['main', 'business', 'management'])
    sandbox().reply(`stadium-statistics/${page}`, nothing, nothing);
  expect(await load()).toEqual([false, false, false]);
  expect([shownFigures(), ai.failureOf('settlement')?.stale]).toEqual([before, false]);
  expect(await home.fetchStatisticsAI()).toBe(true);
  ai.resetVenue();
  await ai.initCachedData();
  expect(toJS(ai.settlement)).toEqual(before[1]);
});

test('counts the notices of the requested venue until another one becomes current', async () => {
  await enterVenue(101);
  const requestedVenues = () =>
    sandbox()
      .sent('notification/status')
      .map(({ params }) => params.stadium_id);
  await message.getData(102);
  await message.addNewMessageWithSubType();
  expect([requestedVenues(), message.venueId]).toEqual([['102', '102'], 102]);
  sandbox().reply('notification/status', { code: 500, message: '服务器忙' });
  await message.getData(101);
  expect(message.count).toBe(0);
  await enterVenue(102);
  expect(message.venueId).toBe(0);
});

test('reloading a page from its error bar ends only once the figures have loaded', async () => {
  await enterVenue(101);
  const release = sandbox().holdReplies('stadium-statistics/management');
  homeStadiumManager.setRef({ scrollTo() {}, onHeaderRefresh: homeStadiumManager.getStadiumManagerData });
  const ended = jest.fn();
  homeStadiumManager.refresh().then(ended);
  await delay(300);
  expect(ended).not.toHaveBeenCalled();
  release();
  await waitUntil(() => ended.mock.calls.length);
  expect(homeStadiumManager.getFigure('groundBill')).toBeDefined();
});

test('a sign-out clears all figures', async () => {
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
  const filledNames = () => Object.entries(shown()).flatMap(([name, value]) => (value ? [name] : []));
  // The current month, because the sandbox's orders begin when its venue went online, 300 days ago.
  setClock(`${thisMonth()}-20 21:00:00`);
  rootStore.init.updateDates();
  await enterVenue(101);
  home.fetchAICurrentMonthIncome();
  await Promise.all([home.getHomeData(), ai.getAIStadiumData(), homeStadiumManager.getStadiumManagerData()]);
  await Promise.all([home.fetchStatisticsStadiumCount(), message.getData()]);
  await settled();
  expect(filledNames()).toEqual(names);
  expect(ai.isAi).toBe(true);
  const onDevice = async () => (await keyValue.keys()).filter((key) => key.includes('settlement'));
  expect(await onDevice()).toHaveLength(1);
  await rootStore.init.afterLogout();
  await settled();
  expect(filledNames()).toEqual([]);
  expect(ai.isAi).toBe(false);
  expect(await onDevice()).toEqual([]);
});

test('a manual booking appears in the figures of today, even if they were just loading', async () => {
  setClock('2026-03-20 09:30:00');
  await enterVenue(101);
  await home.fetchStatistics();
  const { manual_paid = 0, manual_paid_count = 0 } = toJS(home.todayIncome);
  const previousCount = home.todayPlayBill.total_count;
  const period = { stadium_id: 101, date: today(), hour_start: 22, hour_last: 1 };
  const { data } = await getApi<object>('stadium-ground/list-for-time-block-b', period);
  const [ground, offer] = Object.entries<any>(data).find(([, { can_be_ordered }]) => can_be_ordered)!;
  const order = { mobile: '13910010002', ground_ids: ground, is_pay: 1, realfee: offer.real_fee };
  // The home screen is still loading when the order is sent, and gets figures from before it.
  const { data: before } = await getStatistics('main', 101, '-ai');
  const outdatedReply = { code: 200, data: before };
  sandbox().reply(
    'stadium-statistics/main',
    outdatedReply,
    outdatedReply,
    routes['GET stadium-statistics/main']!,
  );
  const release = sandbox().holdReplies('stadium-statistics/main');
  home.getHomeData();
  await settled();
  await postApi('bill/create-by-manager', { ...period, ...order });
  release();
  await home.getHomeData();
  expect(home.todayIncome).toMatchObject({
    manual_paid: manual_paid + offer.real_fee,
    manual_paid_count: manual_paid_count + 1,
  });
  expect(home.todayPlayBill.total_count).toBe(previousCount + 1);
});

test('after midnight "today" is the new day', async () => {
  await enterVenue(101);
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

test('figures that are missing from a response are kept or reset, depending on the figure', async () => {
  await enterVenue(101);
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
  expect(homeStadiumManager.getFigure('stadiumSale')).toEqual({ status: 1, month_count: 0, today_count: 0 });

  reply('business', { stadium_vip: { total: 4 } });
  expect([await ai.fetchStatistics(), ai.stadiumVip.total]).toEqual([false, 0]);
  await ai.fetchStatisticsTessaro();
  expect(toJS(ai.robotTessaro)).toEqual({ type: 1, list: [], summary: '已累计销售0单 0元' });
});

test('new material is marked until the manager has looked at it', async () => {
  await enterVenue(101);
  const published = { has_new_material: now().format('YYYY-MM-DD HH:mm:ss') };
  await ai.setStadiumPublicity(published);
  expect(ai.stadiumPublicity).toMatchObject({ has_new_material: true, has_new_poster: false });
  ai.setNewMaterialRead();
  await ai.setStadiumPublicity(published);
  expect(ai.stadiumPublicity.has_new_material).toBe(false);
});

test('the countdown picture shows once for each day', async () => {
  await enterVenue(101);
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

describe('the figures on a screen', () => {
  const errorReply = { code: 500, message: '服务器忙' };
  const shownIncome = () => [home.getFigure('todayIncome')?.turnover_total, home.failureOf()?.message];

  it('are unknown until the first response, and keep their old value when a reload fails', async () => {
    await enterVenue(201);
    sandbox().reply(mainPath, errorReply, income(0), errorReply);
    expect(shownIncome()).toEqual([undefined, undefined]);
    for (const expected of [
      [undefined, '服务器忙'],
      [0, undefined],
      [0, '服务器忙'],
    ]) {
      await home.fetchStatistics();
      expect(shownIncome()).toEqual(expected);
    }
    await enterVenue(202);
    expect(shownIncome()).toEqual([undefined, undefined]);
    await enterVenue(201);
    expect(shownIncome()).toEqual([0, undefined]);
  });

  it.each([
    ['2026-03-20 23:59:00', [true, true, true]],
    ['2026-03-21 00:01:00', [false, true, true]],
    ['2026-04-20 12:00:00', [false, false, true]],
  ])(
    'of 20 March are only shown at %s if they are still valid, in memory and on the device',
    async (time, expected) => {
      const areKnown = () =>
        [
          home.getFigure('todayIncome'),
          home.getFigure('currentMonthAIIncome'),
          homeStadiumManager.getFigure('stadiumBlock'),
        ].map((figure) => figure !== undefined);
      setClock('2026-03-20 12:00:00');
      await enterVenue(101);
      await Promise.all([
        home.fetchStatistics(),
        home.fetchStatisticsAI(),
        homeStadiumManager.fetchStatistics(),
      ]);
      setClock(time);
      rootStore.init.refreshForToday();
      expect(areKnown()).toEqual(expected);

      // Storing a figure again doesn't give it a new date.
      home.cacheFigure('todayIncome');
      await enterVenue(102);
      await enterVenue(101);
      await homeStadiumManager.initCachedData();
      expect(areKnown()).toEqual(expected);
    },
  );

  it('do not include stored ones without a date', async () => {
    await enterVenue(206);
    homeRefresh.cacheHomeApiData('todayIncome', { turnover_total: 5 });
    homeRefresh.cacheHomeApiData('unspeakCount', 5);
    await home.initCachedData();
    expect([home.getFigure('todayIncome'), home.getFigure('unspeakCount')]).toEqual([undefined, undefined]);
  });

  it.each([
    ['a newer response', 203],
    ['a venue switch', 204],
  ])('are not marked as failed by a failure that arrives after %s', async (_, venue) => {
    await enterVenue(203);
    sandbox().reply(mainPath, errorReply, income(5));
    const end = holdBack(mainPath);
    const late = home.fetchStatistics();
    await settled();
    const release = end();
    await enterVenue(venue);
    await home.fetchStatistics();
    release();
    await late;
    expect(shownIncome()).toEqual([5, undefined]);
  });

  it('stay marked as failed until a load of the same part succeeds', async () => {
    await enterVenue(205);
    sandbox().reply('stadium-statistics/management', errorReply, errorReply, () => ({}));
    await homeStadiumManager.fetchStatisticsBillAnalysis();
    await homeStadiumManager.fetchStatisticsAiAnalysis();
    await homeStadiumManager.fetchStatistics();
    expect(homeStadiumManager.failureOf('bill')).toBeUndefined();
    expect(homeStadiumManager.failureOf()?.message).toBe('服务器忙');
  });
});
