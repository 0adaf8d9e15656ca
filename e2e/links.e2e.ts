import { equipmentOf } from '../sandbox/data/equipment';
import { ordersOf } from '../sandbox/data/orders';
import { type App, expect, test } from './app';
import { button, enterVenue, lastButton, openAsStaff, openRoute, sees, sent, stack } from './steps';

/** How each gets in, and how many screens open to them at least. */
const people: Record<string, [enter: (app: App) => Promise<unknown>, least: number]> = {
  manager: [enterVenue, 200],
  staff: [openAsStaff, 60],
  nobody: [(app) => app.open().then(() => app.agree()), 4],
};

/**
 * Follows a link to each route in turn, as a running app does with a typed address, and takes the way back. Answers
 * what was wrong. It runs in the page: from outside, every look and every tap would take longer than the screens.
 */
async function followAll(home: string) {
  const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
  const until = async (test: () => unknown, ms: number) => {
    for (const end = performance.now() + ms; !test() && performance.now() < end; ) await wait(10);
    return Boolean(test());
  };
  const navigator = globalThis.__navigator!;
  const root = () =>
    navigator.getRootState() as unknown as { routes: { name: string }[]; routeNames: string[] };
  const isHome = () => root().routes.length === 1;
  const seen = (parts: string) =>
    [...document.querySelectorAll<HTMLElement>(parts)].filter(
      (part) =>
        part.checkVisibility({ visibilityProperty: true }) && !part.closest('[inert], [aria-hidden="true"]'),
    );
  // biome-ignore lint/performance/useDomNodeTextContent: what is covered has text too
  const textOf = (part: HTMLElement) => part.innerText;
  const said = () => textOf(document.body);
  // A toast may be left from the link before.
  const isBlank = () => {
    const parts = seen('[role="heading"], [role="alert"]');
    const words = parts.reduce((text, part) => text.replace(textOf(part), ''), said());
    return !/[^\s\p{Co}]/u.test(words) && !seen('img, input, textarea, canvas, video, iframe').length;
  };

  /** What a screen lacks it says in words, without a 重试 that can't work. */
  const fault = /页面打开失败|加载失败|参数错误|没有这个接口|undefined|NaN|\[object|Invalid/;
  async function faultOf() {
    let calm = 0;
    const stands = () => {
      calm = isBlank() || seen('[aria-busy="true"], [role="progressbar"]').length ? 0 : calm + 1;
      return calm > 8;
    };
    if (await until(stands, 6000)) return fault.exec(said())?.[0];
    return isBlank() ? 'blank' : 'loads for ever';
  }

  const wayBack = /^(返回|取消|关闭|知道了.*|切换到.*首页\s*\p{Co}?)$/u;
  let moves = 0;
  addEventListener('popstate', () => moves++);
  async function goBack() {
    const before = moves;
    // One page lets nobody go on who hasn't read it.
    for (const tick of seen('[role="checkbox"][aria-label$="，已阅读"][aria-checked="false"]')) tick.click();
    for (let taps = 0; taps < 6 && !isHome(); taps++) {
      const ways = seen('button, [role="button"]').filter((way) =>
        wayBack.test(way.ariaLabel ?? textOf(way).trim()),
      );
      ways.at(-1)?.click();
      await until(isHome, 300);
    }
    // The browser goes back a moment later, and would take the next link for that.
    await until(() => moves > before, 200);
    return isHome();
  }

  const opened = new Set<string>();
  const found: string[] = [];
  for (const name of root().routeNames) {
    history.pushState(null, '', `/${name}`);
    dispatchEvent(new PopStateEvent('popstate'));
    if (!(await until(() => !isHome(), 40))) continue;
    opened.add(root().routes.at(-1)!.name);
    const wrong = await faultOf();
    if (wrong) found.push(`${name}: ${wrong}`);
    if (await goBack()) continue;
    found.push(`${name}: no way back`);
    navigator.dispatch({ type: 'RESET', payload: { index: 0, routes: [{ name: home }] } });
  }
  return { found, opened: opened.size };
}

for (const [person, [enter, least]] of Object.entries(people))
  test(`links lead ${person} to screens with a way back`, async ({ app, page }) => {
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
    const { found, opened } = await page.evaluate(followAll, home);
    expect(found).toEqual([]);
    // Else the links themselves were lost.
    expect(opened).toBeGreaterThan(least);
  });

test('a reload shows the same record, or the list that knows it', async ({ app, page }) => {
  await app.enter('13800000002');
  const order = ordersOf(app.sandbox.world).find(({ stadium_id }) => stadium_id === 103)!;
  const income = { d: '2026-05-12', total_fee: 100 };
  for (const [name, params, shown, text] of [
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
    await expect.poll(() => stack(page)).toEqual([shown]);
    await sees(page, String(text));
    await page.goBack();
    await expect.poll(() => stack(page)).toEqual([]);
  }
});

test('a reload leads back to the venue of the screen, whichever is chosen at the start', async ({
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
  await sees(page, order.bill_code);
  await page.reload();
  const other = page.getByText('城东羽毛球俱乐部');
  await expect(other).toBeVisible();
  const release = app.sandbox.hold('stadium/info');
  await other.click();
  await page.waitForTimeout(1000);
  release();
  await sees(page, '已切换到“飞羽智能羽毛球馆”');
  await button(page, '开场').click();
  await expect.poll(() => sent(app, 'local/ground-open')).toMatchObject([{ stadium_id: '101' }]);
  await page.goBack();
  await expect.poll(() => stack(page)).toEqual([]);
  expect(sent(app, 'stadium/info').at(-1)).toMatchObject({ stadium_id: '101' });
});

test('a reload leads back to the application that was open, though another venue applies too', async ({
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
  await expect.poll(() => sent(app, 'stadium-enter-manage/info').at(-1)).toMatchObject({ stadium_id: '107' });
});
