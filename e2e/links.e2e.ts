import { equipmentOf } from '../sandbox/data/equipment';
import { ordersOf } from '../sandbox/data/orders';
import { type App, expect, test } from './app';
import {
  button,
  enterVenue,
  expectText,
  lastButton,
  openAsStaff,
  openAtVenue,
  openRoute,
  sentParams,
  stack,
} from './steps';

/**
 * For each kind of user: how they enter the app, and the least number of screens that links must open for
 * them.
 */
const people: Record<string, [enter: (app: App) => Promise<unknown>, least: number]> = {
  manager: [enterVenue, 200],
  staff: [openAsStaff, 60],
  nobody: [(app) => app.open().then(() => app.agree()), 4],
};

/**
 * Opens the URL of each route in turn without reloading the app, checks the screen and leaves it again.
 * Returns the problems found and the number of screens opened. Runs inside the page: driven from outside,
 * each check and each tap would take longer than the screens themselves.
 */
async function checkAllLinks(home: string) {
  const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
  const waitUntil = async (test: () => unknown, ms: number) => {
    for (const end = performance.now() + ms; !test() && performance.now() < end; ) await wait(10);
    return Boolean(test());
  };
  const navigator = globalThis.__navigator!;
  const root = () =>
    navigator.getRootState() as unknown as { routes: { name: string }[]; routeNames: string[] };
  const isHome = () => root().routes.length === 1;
  const visibleElements = (selector: string) =>
    [...document.querySelectorAll<HTMLElement>(selector)].filter(
      (element) =>
        element.checkVisibility({ visibilityProperty: true }) &&
        !element.closest('[inert], [aria-hidden="true"]'),
    );
  // biome-ignore lint/performance/useDomNodeTextContent: what is covered has text too
  const textOf = (part: HTMLElement) => part.innerText;
  const pageText = () => textOf(document.body);
  // Whether the screen shows nothing but headings and toasts. A toast may be left over from the previous
  // link.
  const isBlank = () => {
    const ignored = visibleElements('[role="heading"], [role="alert"]');
    const remainingText = ignored.reduce((text, part) => text.replace(textOf(part), ''), pageText());
    return (
      !/[^\s\p{Co}]/u.test(remainingText) &&
      !visibleElements('img, input, textarea, canvas, video, iframe').length
    );
  };

  /**
   * Texts that no screen may show. A screen that lacks its parameters has to say what is missing, instead of
   * offering a 重试 that can't work.
   */
  const forbiddenText = /页面打开失败|加载失败|参数错误|没有这个接口|undefined|NaN|\[object|Invalid/;
  async function findProblem() {
    let calmChecks = 0;
    const isSettled = () => {
      calmChecks =
        isBlank() || visibleElements('[aria-busy="true"], [role="progressbar"]').length ? 0 : calmChecks + 1;
      return calmChecks > 8;
    };
    if (await waitUntil(isSettled, 6000)) return forbiddenText.exec(pageText())?.[0];
    return isBlank() ? 'blank' : 'loads for ever';
  }

  const backLabel = /^(返回|取消|关闭|知道了.*|切换到.*首页\s*\p{Co}?)$/u;
  let popStates = 0;
  addEventListener('popstate', () => popStates++);
  async function goBack() {
    const before = popStates;
    // Marks everything as read: one of the screens can't be left before that.
    for (const checkbox of visibleElements('[role="checkbox"][aria-label$="，已阅读"][aria-checked="false"]'))
      checkbox.click();
    for (let taps = 0; taps < 6 && !isHome(); taps++) {
      const backButtons = visibleElements('button, [role="button"]').filter((control) =>
        backLabel.test(control.ariaLabel ?? textOf(control).trim()),
      );
      backButtons.at(-1)?.click();
      await waitUntil(isHome, 300);
    }
    // Waits until the browser has gone back, too. This happens a moment later and would otherwise undo the
    // next link.
    await waitUntil(() => popStates > before, 200);
    return isHome();
  }

  const opened = new Set<string>();
  const found: string[] = [];
  for (const name of root().routeNames) {
    history.pushState(null, '', `/${name}`);
    dispatchEvent(new PopStateEvent('popstate'));
    if (!(await waitUntil(() => !isHome(), 40))) continue;
    opened.add(root().routes.at(-1)!.name);
    const problem = await findProblem();
    if (problem) found.push(`${name}: ${problem}`);
    if (await goBack()) continue;
    found.push(`${name}: no way back`);
    navigator.dispatch({ type: 'RESET', payload: { index: 0, routes: [{ name: home }] } });
  }
  return { found, opened: opened.size };
}

for (const [person, [enter, least]] of Object.entries(people))
  test(`links open working screens with a way back (signed in: ${person})`, async ({ app, page }) => {
    test.setTimeout(400_000);
    await enter(app);
    const root = () => page.evaluate(() => globalThis.__navigator?.getRootState() as any);
    const home = person === 'nobody' ? 'Login' : 'HomeTab';
    await expect.poll(async () => (await root())?.routes[0].name).toBe(home);
    await expect.poll(async () => (await root()).routeNames.length).toBeGreaterThan(100);
    await page.evaluate(() => {
      for (const ability of ['contacts.read', 'camera.sample', 'cameraView.prepare'])
        (window as any).kovanSimulation.answer(ability, 'fail');
    });
    const { found, opened } = await page.evaluate(checkAllLinks, home);
    expect(found).toEqual([]);
    // If fewer screens have opened, the links themselves don't work.
    expect(opened).toBeGreaterThan(least);
  });

test('a reload shows the same record, or the list that contains it', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  const order = ordersOf(app.sandbox.world).find(({ stadium_id }) => stadium_id === 103)!;
  const income = { d: '2026-05-12', total_fee: 100 };
  for (const [name, params, expectedScreen, text] of [
    ['BillDetail', { billId: order.id, title: '订单' }, 'BillDetail', order.bill_code],
    ['BillDetail', { id: order.id }, 'BillDetail', order.bill_code],
    ['CurrenMonthReceivePage', { isEnd: true, total_fee: 100 }, 'CurrenMonthReceivePage', '会员卡销售'],
    ['TodayManualBillWithDate', { income }, 'ManualBillList', '手动添加订场列表'],
    ['CurrentMonthIncomeWithDate', { income }, 'CurrentMonthIncomeList', '人工智能增加收益列表'],
    ['SettledAccountDetail', { record: {}, venue: 103 }, 'SettledAccount', '转出记录'],
  ] as const) {
    await openRoute(page, name, params);
    await expect(page).toHaveURL(new RegExp(name));
    await page.reload();
    await expect.poll(() => stack(page)).toEqual([expectedScreen]);
    await expectText(page, String(text));
    await page.goBack();
    await expect.poll(() => stack(page)).toEqual([]);
  }
});

test('a reload returns to the venue of the open screen, whichever venue is chosen at the start', async ({
  app,
  page,
}) => {
  const order = ordersOf(app.sandbox.world).find(({ stadium_id }) => stadium_id === 101)!;
  Object.assign(order, {
    bill_status: 1,
    status: 1,
    valid_time_start: '2026-05-13 10:00:00',
    valid_time_end: '2026-05-13 12:00:00',
  });
  for (const court of equipmentOf(app.sandbox.world).mains) court.status = 0;
  await enterVenue(app);
  await openRoute(page, 'BillDetail', { id: order.id });
  await expectText(page, order.bill_code);
  await page.reload();
  const other = page.getByText('城东羽毛球俱乐部');
  await expect(other).toBeVisible();
  const release = app.sandbox.holdReplies('stadium/info');
  await other.click();
  await page.waitForTimeout(1000);
  release();
  await expectText(page, '已切换到“飞羽智能羽毛球馆”');
  await button(page, '开场').click();
  await expect.poll(() => sentParams(app, 'local/ground-open')).toMatchObject([{ stadium_id: '101' }]);
  await page.goBack();
  await expect.poll(() => stack(page)).toEqual([]);
  expect(sentParams(app, 'stadium/info').at(-1)).toMatchObject({ stadium_id: '101' });
});

test('a URL copied by staff of one venue opens at that venue, even if a manager chooses another one', async ({
  app,
  page,
}) => {
  const { world } = app.sandbox;
  world.venue(101)!.staff[1].permissions = 'stadium-bill-manage';
  const order = ordersOf(world).find(({ stadium_id }) => stadium_id === 101)!;
  await openAsStaff(app);
  await expectText(page, '首页');
  await openRoute(page, 'BillDetail', { id: order.id });
  await expectText(page, order.bill_code);
  const { pathname, search } = new URL(page.url());
  await page.evaluate(() => localStorage.clear());
  await openAtVenue(app, pathname + search, '城东羽毛球俱乐部');
  await expectText(page, '已切换到“飞羽智能羽毛球馆”');
  await expectText(page, order.bill_code);
});

test('a reload reopens the application form of the same venue, even if another venue has one too', async ({
  app,
  page,
}) => {
  const { world } = app.sandbox;
  const other = world.venue(104)!;
  other.staff.push({ user: 7, role_id: 2, role_name: '馆长' });
  Object.assign(other, { apply_status: 0, status: 0, is_wechat_stadium: 0 });
  await app.open();
  await app.agree();
  await app.signIn('13800000007');
  const { name } = world.venue(107)!;
  await page.getByText(name).click();
  await lastButton(page, '去修改').click();
  await expect.poll(() => stack(page)).toContain('ApplyIndexPage');
  await page.reload();
  await page.getByText(other.name).click();
  await expect.poll(() => stack(page)).toContain('ApplyIndexPage');
  await expect
    .poll(() => sentParams(app, 'stadium-enter-manage/info').at(-1))
    .toMatchObject({ stadium_id: '107' });
});
