import type { Page } from '@playwright/test';
import { ordersOf } from '../sandbox/data/orders';
import { type App, expect, test } from './app';
import { expectAccessible } from './axe';
import {
  button,
  cancelOrder,
  checkScreen,
  enterVenue,
  expectText,
  lastButton,
  openRoute,
  scrollToPage,
  sentParams,
  showTab,
} from './steps';

test.describe.configure({ timeout: 120_000 });

const [bills, sales] = ['bill/list', 'payment/list-stadium-recharge-info'];

const panel = (page: Page, name = '订场订单') => page.getByRole('tabpanel', { name, exact: true });
const cards = (page: Page) => page.getByRole('button', { name: /订单编号.*下单时间/ });
const option = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
const totals = (page: Page, name?: string) => panel(page, name).getByTestId('totals');

/**
 * Opens the order list of the AI venue from the home screen. If `mobile` is given, signs in with that number
 * instead and opens the list of that manager's only venue.
 */
async function openOrders(app: App, mobile?: string) {
  const { page } = app;
  await (mobile ? app.openAndSignIn(mobile) : enterVenue(app));
  await showTab(page, '经营管理');
  await page.getByRole('button', { name: /^订单/ }).click();
  await expect(cards(page).first()).toBeVisible();
}

test('filters and search apply to the orders and to their totals', async ({ app, page }) => {
  await openOrders(app);
  expect(sentParams(app, bills)).toMatchObject([
    {
      stadium_id: '101',
      version: '3',
      from_source: 'bill',
      page_size: '5',
      settle_type: '',
      stage: '',
      valid_time_start: '2026-05-01 00:00:00',
      valid_time_end: '2026-06-01 00:00:00',
    },
  ]);
  await expect(totals(page)).toHaveText(/共\d+单\s*订单金额.*交易金额/);
  await expectAccessible(page);

  await button(page, '开场时间').click();
  await option(page, '下单时间').click();
  await checkScreen(page, '2026.05.07 00:00');
  await button(page, /^开始时间/).click();
  await expect(page.getByRole('dialog', { name: '请选择' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(button(page, '下单时间')).toHaveAttribute('aria-expanded', 'true');
  await page.keyboard.press('Escape');
  await expect(button(page, '开场时间')).toHaveAttribute('aria-expanded', 'false');
  expect(sentParams(app, bills)).toHaveLength(1);

  const release = app.sandbox.holdReplies(bills);
  await button(page, '订单状态').click();
  await option(page, '已取消').click();
  await expect(totals(page)).not.toHaveText(/\d/);
  // Only the numbers disappear, not their labels.
  await expect(totals(page)).toHaveText(/订单金额.*交易金额/);
  await panel(page).getByRole('searchbox').pressSequentially('0001', { delay: 40 });
  await expect
    .poll(() => sentParams(app, bills).map(({ search_key }) => search_key))
    .toEqual(['', '', '0001']);
  release();
  const found = ordersOf(app.sandbox.world).filter(
    (one) =>
      one.stadium_id === 101 &&
      one.bill_status === 3 &&
      one.valid_time_start.startsWith('2026-05') &&
      `${one.user_mobile} ${one.bill_code}`.includes('0001'),
  );
  await expect(totals(page)).toContainText(`共${found.length}单`);

  await button(page, '开场时间').click();
  await option(page, '全部时间').click();
  await button(page, '确定').click();
  await expect
    .poll(() => sentParams(app, bills).at(-1))
    .toMatchObject({ valid_time_start: '', search_key: '0001' });

  app.sandbox.reply(bills, { code: 500, message: '服务器忙' });
  await button(page, '订单类型').click();
  await option(page, '手动添加').click();
  await expect(totals(page)).toContainText('共--单');
  await expectText(page, '加载失败');
  expect(sentParams(app, bills).at(-1)).toMatchObject({ bill_type: '4', bill_stage: '3', deal_by: '2' });
});

test('a search that misses an order of last month offers to search all dates', async ({ app, page }) => {
  const order = ordersOf(app.sandbox.world).find(
    ({ stadium_id, valid_time_start }) => stadium_id === 103 && valid_time_start < '2026-05',
  )!;
  await openOrders(app, '13800000002');
  await panel(page).getByRole('searchbox').fill(order.bill_code);
  await button(page, '查看全部时间').click();
  await expect(cards(page)).toContainText(order.bill_code);
  await expect(button(page, '全部时间')).toBeVisible();
});

test("a search for a player that misses next month's order offers to search all dates", async ({
  app,
  page,
}) => {
  const [first, second] = ordersOf(app.sandbox.world).filter(({ stadium_id }) => stadium_id === 103);
  Object.assign(first!, { user_mobile: '13700009999', valid_time_start: '2026-05-31 20:00:00' });
  Object.assign(second!, { user_mobile: '13700009999', valid_time_start: '2026-06-01 20:00:00' });
  await openOrders(app, '13800000002');
  await panel(page).getByRole('searchbox').fill('137 0000 9999');
  await expect(cards(page)).toHaveCount(1);
  await button(page, '查看全部时间').click();
  await expect(cards(page)).toHaveCount(2);
  await expect(panel(page).getByRole('searchbox')).toHaveValue('137 0000 9999');
  await expect(button(page, '查看全部时间')).toHaveCount(0);
});

test('an order for two courts names both in every list', async ({ app, page }) => {
  for (const order of ordersOf(app.sandbox.world)) order.ground_names = ['1号片场', '2号片场'];
  const courts = page.getByText('1号片场、2号片场').filter({ visible: true });
  const expectNotTruncated = () =>
    expect
      .poll(() => courts.last().evaluate((text) => text.scrollWidth - text.clientWidth))
      .toBeLessThanOrEqual(0);
  await openOrders(app, '13800000002');
  await expectNotTruncated();
  await openRoute(page, 'CustomBill', { params: { settle: true, list_type: 2 } });
  await expectNotTruncated();
});

test('far down the list, orders keep their place when one is cancelled or new ones arrive', async ({
  app,
  page,
}) => {
  await openOrders(app);
  await scrollToPage(app, bills, 8);
  const requestsBefore = sentParams(app, bills).length;
  const pages = () =>
    sentParams(app, bills)
      .slice(requestsBefore)
      .map((query) => Number(query.page));
  /**
   * Returns the card of the last order that isn't cancelled, and its position. The card is found by its order
   * number, so it stays the same when other orders come before it.
   */
  async function findLastUncancelled() {
    const cardButtons = panel(page).getByRole('button', { name: /订单编号/ });
    const [code] = /KV\d+/.exec(await cardButtons.filter({ hasNotText: '已取消' }).last().innerText())!;
    const card = cardButtons.filter({ hasText: code });
    await card.scrollIntoViewIfNeeded();
    const top = async () => Math.round((await card.boundingBox())!.y);
    return { card, top, place: await top() };
  }

  const { card, top, place } = await findLastUncancelled();
  await card.click();
  await cancelOrder(page);
  await expect(card).toContainText('已取消');
  expect(await top()).toBe(place);
  expect(pages()).not.toContain(1);

  const orders = ordersOf(app.sandbox.world);
  const first = orders.find(({ stadium_id }) => stadium_id === 101)!;
  orders.unshift({ ...first, id: 990_001 }, { ...first, id: 990_002 });
  const before = pages().length;
  const release = app.sandbox.holdReplies(bills);
  // Scrolls and returns the number of pages requested so far. Has to be called repeatedly: the first scroll
  // may still hit the dialog that is fading out.
  const scroll = async () => {
    await page.mouse.wheel(0, 6000);
    return pages().length;
  };
  await expect.poll(scroll).toBe(before + 1);
  const next = await findLastUncancelled();
  release();
  await expect.poll(pages).toHaveLength(before + 1 + pages().at(-1)!);
  await expect(page.getByText('正在加载...').filter({ visible: true })).toHaveCount(0);
  expect(await next.top()).toBe(next.place);
});

test('the total playing time is shown, and the export works after an error or a blocked window', async ({
  app,
  page,
}) => {
  await openOrders(app, '13800000002');
  const total_data = { total_counts: 3, total_time: 90 };
  app.sandbox.reply(bills, { code: 400, message: '时间范围太长' }, { code: 200, data: { total_data } });
  await button(page, '时长统计').click();
  await expectText(page, '时间范围太长');
  await button(page, '时长统计').click();
  await expect(page.getByRole('dialog')).toContainText(
    '统计时间：2026-05-01 00:00:00 - 2026-06-01 00:00:00订单数据：3单合计时长：1小时30分钟',
  );
  await button(page, '确定').click();

  const exportButton = panel(page).getByRole('button', { name: '导出' });
  app.sandbox.reply(bills, { code: 200, data: '' });
  await exportButton.click();
  await expectText(page, '导出失败');

  // Simulates a browser that blocks the first window, as browsers do after a long wait.
  await page.evaluate(() => {
    const windows = [null, { location: {} }];
    Object.assign(window, { opened: windows[1], open: () => windows.shift() });
  });
  app.sandbox.reply(bills);
  await exportButton.click();
  await button(page, '下载').click();
  expect(sentParams(app, bills).at(-1)).toMatchObject({ is_export: '1', page: '1', page_size: '100000' });
  const address = await page.waitForFunction(() => (window as any).opened.location.href);
  const file = await app.sandbox.fetch(await address.jsonValue());
  expect((await file.text()).slice(0, 2)).toBe('PK');
});

test('a long export is requested only once and waited for', async ({ app, page }) => {
  await openOrders(app, '13800000002');
  await page.evaluate(() => {
    const opened = { location: {} };
    Object.assign(window, { opened, open: () => opened });
  });
  await page.clock.install({ time: await page.evaluate(() => Date.now()) });
  const exportRequests = () => sentParams(app, bills).filter(({ is_export }) => is_export);
  const release = app.sandbox.holdReplies(bills);
  await panel(page).getByRole('button', { name: '导出' }).dblclick();
  await expect.poll(exportRequests).toHaveLength(1);
  await page.clock.fastForward(60_000);
  await expectText(page, '正在计算中...');
  release();
  await page.waitForFunction(() => (window as any).opened.location.href);
  await expect(page.getByText('正在计算中...')).toHaveCount(0);
  expect(exportRequests()).toHaveLength(1);
});

test('cancelling an order on its own screen updates the totals of the list underneath', async ({
  app,
  page,
}) => {
  await openOrders(app, '13800000002');
  await button(page, '订单类型').click();
  await option(page, '手动添加').click();
  await button(page, '订单状态').click();
  await option(page, '未开始').click();
  await expect(totals(page)).toHaveText(/\d/);
  const count = Number(/\d+/.exec(await totals(page).innerText()));
  await cards(page).first().click();
  await button(page, '取消订单').click();
  await page.getByRole('dialog').getByRole('button').last().click();
  await expect(totals(page)).toContainText(`共${count - 1}单`);
});

test('a WeChat venue accepts or rejects orders one by one, or switches to accepting all', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  const pendingOrders = ordersOf(app.sandbox.world).filter(({ status }) => status === 0);
  await app.open('/BillPure?targetRoute=BillPure&timeType=0');
  await checkScreen(page, '当前手动接单');
  expect(sentParams(app, bills)[0]).toMatchObject({ stadium_id: '104', valid_time_start: '' });

  const first = cards(page).filter({ hasText: pendingOrders[0]!.bill_code });
  await expect(first).toContainText('待接单');
  await button(page, '接单').first().click();
  await expectText(page, '确定接受该订单？');
  await button(page, '确定').dblclick();
  await expectText(page, '已接单');
  await expect(first).toContainText('未开始');
  expect(sentParams(app, 'bill/confirm')).toMatchObject([{ bill_id: String(pendingOrders[0]!.id) }]);

  await page.getByRole('searchbox').fill(pendingOrders[1]!.bill_code);
  await expect(cards(page)).toHaveCount(1);
  await expect(cards(page)).toContainText(pendingOrders[1]!.bill_code);
  pendingOrders[1]!.bill_status = 3;
  await button(page, '拒绝').click();
  await button(page, '确定').click();
  await expectText(page, '订单已取消');
  await expect(cards(page)).toContainText(/已取消.*¥0$/);
  await expect(page.getByTestId('totals')).toHaveText('共1单 合计： 0.00元');
  await expect(button(page, '拒绝')).toHaveCount(0);

  const autoAcceptPath = 'stadium-setting/switch-wechat-stadium-auto-receive-bill';
  app.sandbox.reply(autoAcceptPath, { code: 400, message: '请先设置价格' });
  for (const text of ['请先设置价格', '当前自动接单']) {
    await page.getByRole('switch', { checked: false }).click();
    await button(page, '确定').click();
    await expectText(page, text);
    app.sandbox.reply(autoAcceptPath);
  }
  await page.getByRole('switch').click();
  await expectText(page, '请联系客服为您切换为手动接单模式');
});

test('with 10,000 orders, each page is loaded once and only the cards near the screen are drawn', async ({
  app,
  page,
}) => {
  const orders = ordersOf(app.sandbox.world);
  const one = orders.find(({ stadium_id }) => stadium_id === 103)!;
  orders.splice(0, orders.length, ...Array.from({ length: 10_000 }, (_, at) => ({ ...one, id: at + 1 })));
  await openOrders(app, '13800000002');
  await expect(totals(page)).toContainText('共10000单');
  await cards(page).first().hover();
  while (sentParams(app, bills).length < 30) await page.mouse.wheel(0, 3000);
  const pages = sentParams(app, bills).map(({ page }) => Number(page));
  expect(pages).toEqual(pages.map((_, at) => at + 1));
  expect(await cards(page).count()).toBeLessThan(40);
});

test("card sales have their own filters and totals, which stay as they are while a member's purchases are shown", async ({
  app,
  page,
}) => {
  const tab = '会员卡销售订单';
  await openOrders(app);
  await showTab(page, tab);
  await expect(totals(page, tab)).toContainText('共4单');
  await button(page, '自定义').click();
  await checkScreen(page, '2026.06.01 00:00:00');
  await button(page, '会员卡类型').click();
  await option(page, 'AI会员卡').click();
  await expect(totals(page, tab)).toHaveText(/共1单\s*订单金额 500.00元交易金额 500.00元/);
  await checkScreen(page, '购买会员卡：面值550.00 售价500.00');
  await openRoute(page, 'StadiumInfoSettingVipInfoRechargeList', {
    user_id: 8001,
    params: { user_id: 8001 },
  });
  await expect(page.getByTestId('totals').last()).toHaveText(/共5单\s*订单金额 5270.00元/);
  await page.getByRole('button', { name: '返回' }).click();
  await expect(totals(page, tab)).toContainText('共1单');
  expect(sentParams(app, sales).at(-1)).toMatchObject({ card_cate: '1', from_time: '2026-05-01 00:00:00' });
});

test('the search screens show matches or say that there are none, and the income list shows its total', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await openRoute(page, 'BillSearch');
  await page.getByRole('searchbox').pressSequentially('13910010002', { delay: 20 });
  await checkScreen(page, '吴敏');
  expect(sentParams(app, bills)).toMatchObject([{ search_key: '13910010002', valid_time_start: '' }]);
  await button(page, '取消').click();
  await expect(page.getByRole('searchbox')).toHaveCount(0);

  await openRoute(page, 'BillRechargeSearch');
  await page.getByRole('searchbox').fill('周');
  await expectText(page, '没有符合条件的订单');
  await expectText(page, '“周”');
  await button(page, '取消').click();

  const params = { settle: true, is_settle_type: 1, list_type: 2 };
  const total_data = { total_counts: 1, total_cost: 5000, total_settle: 4700 };
  const page_list = [{ id: 1, bill_status: 3, cost: 5000, add_earning: 4700 }];
  app.sandbox.reply('bill/list-for-settle', { code: 200, data: { page_list, total_data } });
  await openRoute(page, 'CustomBill', { params, title: '订场收入' });
  await checkScreen(page, '订场收入');
  await expect(button(page, /已取消订单/)).toContainText('入账金额 0.00元');
  await expect(page.getByTestId('totals')).toHaveText(/共1单\s*入账金额合计： 47.00元/);
});

test('a list that is opened during a change of venue shows the new venue in the end', async ({
  app,
  page,
}) => {
  await openOrders(app);
  await page.goBack();
  const release = app.sandbox.holdReplies('stadium/info');
  await button(page, /^菜单/).click();
  await page.getByText('切换', { exact: true }).click();
  await page.getByRole('dialog').getByText('城东羽毛球俱乐部').click();
  const before = sentParams(app, bills).length;
  await openRoute(page, 'Bill');
  await expect.poll(() => sentParams(app, bills).length).toBeGreaterThan(before);
  release();
  await expect.poll(() => sentParams(app, bills).at(-1)?.stadium_id).toBe('102');
});

test('an order added from the empty list appears in it', async ({ app, page }) => {
  for (const order of ordersOf(app.sandbox.world)) order.stadium_id = 102;
  await enterVenue(app);
  await openRoute(page, 'Bill');
  await lastButton(page, '手动添加订场').click();
  await page.getByRole('radio', { name: /^明天/ }).last().click();
  await page.getByRole('button', { name: /^08:00/ }).click();
  await page.getByRole('button', { name: /^10:00/ }).click();
  await page.getByRole('checkbox').first().click();
  await page.getByLabel('订场球友手机').fill('13910010009');
  await button(page, '提交').click();
  await expectText(page, '下单成功~');
  await expect(panel(page).getByRole('button', { name: /^05月14日 周四 08:00-10:00/ })).toBeVisible();
  await expect(totals(page)).toContainText('共1单');
});
