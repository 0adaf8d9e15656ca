import type { Page } from '@playwright/test';
import { dayjs, now, setClock } from 'kovan-util/clock';
import { ordersOf } from '../sandbox/data/orders';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import {
  back,
  button,
  cancelOrder,
  checkScreen,
  enterVenue,
  expectText,
  expectToast,
  field,
  lastButton,
  openAsStaff,
  returnToApp,
  sentParams,
  visibleByTestId,
} from './steps';

const headline = (page: Page) => visibleByTestId(page, 'headline').last();
const totals = (page: Page) => visibleByTestId(page, 'totals').last();
const days = (page: Page) => page.getByRole('button', { name: /^2026年\d+月\d+日/ });

async function chooseMonth(page: Page, month: string) {
  await button(page, /^2026年\d+月$/).click();
  const entry = page.getByRole('listbox').nth(1).getByRole('option', { name: month, exact: true });
  await entry.dispatchEvent('click');
  await expect(entry).toHaveAttribute('aria-selected', 'true');
  await lastButton(page, '确定').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

for (const [card, title, tab, listTitle, dateTitle] of [
  [/^微信支付/, '实收金额', '会员卡销售', '实收金额列表', '实收金额'],
  [/^未收款/, '手动添加订场', '已收款/非平台交易', '手动添加订场列表', '手动添加订场'],
  [/当前馆内人数/, '今日打球订单', '进行中', '当日打球订单列表', '当日打球订单'],
  [/^会员卡支付/, '会员卡支付', '场馆内消费', '会员卡支付列表', '会员卡支付'],
] as const)
  test(`${title}: the home screen leads to today's orders, to the month and to a past day`, async ({
    app,
    page,
  }) => {
    await enterVenue(app);
    await page.getByRole('button', { name: card }).click();
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
    await expect(headline(page)).toContainText(/2026\.05\.13\s+周三.*\d\.\d\d 元\d+ 单/);
    await expect(page.getByRole('button', { name: /号片场/ }).first()).toBeVisible();
    await expectAccessible(page);
    await page.getByRole('tab', { name: tab }).click();

    await button(page, '历史列表').click();
    await expect(days(page).first()).toBeVisible();
    await checkScreen(page, listTitle);
    const [, day, yuan, count] = /05月(\d+)日\s*([\d.]+)元\s*(\d+)单/.exec(
      await days(page).first().innerText(),
    )!;
    await days(page).first().click();
    await expect(page.getByRole('heading', { name: dateTitle, exact: true })).toBeVisible();
    await expect(headline(page)).toHaveText(new RegExp(`2026-05-${day}.*${yuan} 元${count} 单`));
    await expect
      .poll(() => Object.values(sentParams(app, 'bill/list').at(-1)!))
      .toContain(`2026-05-${day} 00:00:00`);
  });

test('a month shows only its own days and totals, even if responses are late or fail', async ({
  app,
  page,
}) => {
  const path = 'turnover/dealby2month';
  app.sandbox.reply(path, ({ params: { month } }) => ({
    [`${month}-02`]: { unpay_money: 900, unpay_count: Number(month.slice(5)), off_money: 50, off_count: 9 },
  }));
  await enterVenue(app);
  await page.getByRole('button', { name: /^未收款/ }).click();
  await button(page, '历史列表').click();
  await expect(totals(page)).toHaveText('5月 共14单 合计: 9.50元');

  const release = app.sandbox.holdReplies(path);
  await chooseMonth(page, '4月');
  await expect(totals(page)).toHaveText('4月 共单 合计: 元');
  await expect.poll(() => sentParams(app, path).at(-1)).toMatchObject({ month: '2026-04' });
  app.sandbox.holdReplies(path)();
  await chooseMonth(page, '3月');
  await expect(totals(page)).toHaveText('3月 共12单 合计: 9.50元');
  const late = page.waitForResponse(/month=2026-04/);
  release();
  await late;
  await expect(days(page)).toHaveText([/2026年03月02日/]);
  await expect(totals(page)).toHaveText('3月 共12单 合计: 9.50元');

  app.sandbox.reply(path, { code: 500, message: '服务器忙' }, { code: 200, data: {} });
  await chooseMonth(page, '2月');
  await expect(totals(page)).toHaveText('2月 共--单 合计: --元');
  await button(page, '重试').click();
  await expectText(page, '暂无资料');
  await expect(totals(page)).toHaveText('2月 共0单 合计: 0.00元');
});

test('the figures above a list include orders that were booked on another phone meanwhile', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  const card = page.getByRole('button', { name: /^未收款/ });
  await expect(card).toContainText(/\d/);
  const { world } = app.sandbox;
  const booked = ordersOf(world).filter(
    ({ stadium_id, settle_type, bill_status, created_time }) =>
      stadium_id === 101 && settle_type === 4 && bill_status === 1 && created_time.startsWith('2026-05-13'),
  );
  ordersOf(world).unshift({ ...booked[0]!, id: world.nextId() });
  await card.click();
  await expect(headline(page)).toContainText(` 元${booked.length + 1} 单`);
});

test('returning to the app updates the figures of a month', async ({ app, page }) => {
  await enterVenue(app);
  await page.getByRole('button', { name: /^微信支付/ }).click();
  await button(page, '历史列表').click();
  const day = days(page).first();
  await expect(day).toContainText(/05月13日.*单/s);
  const count = Number(/(\d+)单/.exec(await day.innerText())![1]);
  const { world } = app.sandbox;
  const paid = ordersOf(world).find(
    ({ stadium_id, channel_code, bill_status, paid_time }) =>
      stadium_id === 101 &&
      channel_code === 'wechat_app' &&
      bill_status === 1 &&
      paid_time.startsWith('2026-05-13'),
  );
  ordersOf(world).unshift({ ...paid!, id: world.nextId() });
  await returnToApp(page);
  await expect(day).toContainText(`${count + 1}单`);
});

test('a month that stays open over night gains the day that has ended, and keeps its rows until then', async ({
  app,
  page,
}) => {
  await page.clock.install({ time: now().toDate() });
  await enterVenue(app);
  await page.getByRole('button', { name: /^未收款/ }).click();
  await button(page, '历史列表').click();
  await expect(days(page).first()).toHaveText(/05月12日/);
  const morning = dayjs('2026-05-14 08:00');
  const wait = morning.diff(now());
  setClock(() => morning.valueOf());
  app.sandbox.reply('turnover/dealby2month', new TypeError('Failed to fetch'));
  await page.clock.fastForward(wait);
  await expect(lastButton(page, '重试')).toBeVisible();
  await expect(days(page).first()).toHaveText(/05月12日/);
  app.sandbox.reply('turnover/dealby2month');
  await lastButton(page, '重试').click();
  await expect(days(page).first()).toHaveText(/05月13日/);
});

test("pulling down the list updates today's figures, but not those of a past day", async ({ app, page }) => {
  const path = 'turnover/paid-in-amount';
  const month = (billcount: number) => ({
    code: 200,
    data: ['2026-05-13', '2026-05-12'].map((d) => ({ d, billcount, billsum: billcount * 100 })),
  });
  const pull = async () => {
    // The list can be pulled only once it has loaded and its screen accepts taps.
    await expect(totals(page)).toContainText(/共\d+单/);
    await headline(page).hover();
    await page.mouse.move(180, 500);
    await page.mouse.down();
    await page.mouse.move(180, 700, { steps: 5 });
    await page.mouse.up();
  };
  await enterVenue(app);
  await page.getByRole('button', { name: /^微信支付/ }).click();
  for (const [day, expected] of [
    ['13', 2],
    ['12', 1],
  ] as const) {
    app.sandbox.reply(path, month(1));
    await button(page, '历史列表').click();
    await button(page, new RegExp(`^2026年05月${day}日`)).click();
    await expect(headline(page)).toContainText('1.00 元1 单');
    app.sandbox.reply(path, month(2));
    const requestCount = sentParams(app, 'bill/list').length;
    await pull();
    await expect.poll(() => sentParams(app, 'bill/list').length).toBeGreaterThan(requestCount);
    await expect(headline(page)).toContainText(`${expected}.00 元${expected} 单`);
    await page.goBack();
    await page.goBack();
  }
});

test('an order cancelled by the manager or the player disappears from its list and from the total of its tab', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  await page.getByRole('button', { name: /当前馆内人数/ }).click();
  const rows = page.getByRole('button', { name: /05月13日 周三 (1[4-9]|2\d):00.*号片场/ });
  const tab = page.getByRole('tab', { name: /^未开始.*单/ });
  const before = Number(/(\d+)单/.exec(await tab.innerText())![1]);
  await expect(rows).toHaveCount(before);
  await rows.first().click();
  await cancelOrder(page);
  await expect(tab).toContainText(` ${before - 1}单`);
  await expect(rows).toHaveCount(before - 1);

  // The players cancel all orders. The list still shows them, until one is opened and turns out to be
  // cancelled.
  for (const order of ordersOf(app.sandbox.world)) order.bill_status = 3;
  await rows.first().click();
  await expectText(page, '球友取消');
  await button(page, '返回').last().click();
  await expect(tab).toContainText(' 0单');
  await expect(rows).toHaveCount(0);
});

test("cancelling an order from a past day's list updates the figures of that day and its month", async ({
  app,
  page,
}) => {
  const path = 'turnover/dealby2month';
  await enterVenue(app);
  // Two unpaid orders, created before all others but not played yet, so they can still be cancelled.
  const unpaid = ordersOf(app.sandbox.world).filter((one) => one.stadium_id === 101 && one.deal_by === 2);
  for (const [at, order] of unpaid.slice(0, 2).entries())
    Object.assign(order, {
      created_time: '2026-01-01 09:00:00',
      cost: 4000,
      bill_status: 1,
      paid_time: '',
      valid_time_start: `2026-05-2${at} 09:00:00`,
      valid_time_end: `2026-05-2${at} 10:00:00`,
    });
  await page.getByRole('button', { name: /^未收款/ }).click();
  await button(page, '历史列表').click();
  await chooseMonth(page, '1月');
  await button(page, /^2026年01月01日/).click();
  await expect(headline(page)).toContainText('80.00 元2 单');
  async function cancelOne() {
    await lastButton(page, /2026\.01\.01 09:00/).click();
    await cancelOrder(page);
    await expect(page).toHaveURL(/TodayManualBillWithDate/);
  }

  const requestCount = sentParams(app, path).length;
  await cancelOne();
  await expect(headline(page)).toContainText('40.00 元1 单');
  expect(sentParams(app, path)).toHaveLength(requestCount + 1);
  await expect(page.getByRole('tab', { name: /^未收款/ })).toContainText(/40\.00元\s*1单/);

  app.sandbox.reply(path, { code: 500, message: '服务器忙' });
  await cancelOne();
  await expectText(page, '服务器忙');
  app.sandbox.reply(path);
  await lastButton(page, '重试').click();
  await expect(headline(page)).toHaveText(/2026-01-01\D*0\.00 元0 单/);
  await page.goBack();
  await expect(days(page).first()).toBeVisible();
  await expect(button(page, /^2026年01月01日/)).toHaveCount(0);
});

test('a charge to a membership card appears in the list from which the member was opened', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  await page.getByRole('button', { name: /^会员卡支付/ }).click();
  await lastButton(page, /片场/).click();
  await page.getByText('会员', { exact: true }).click();
  await button(page, '＋ 添加线下消费记录').click();
  await field(page, '账单内容').fill('球拍');
  await field(page, '金额').fill('12');
  await page.getByPlaceholder('在此处添加备注').fill('一支');
  await button(page, '添加').click();
  await button(page, '确定').click();
  await expectToast(page, '扣款成功');
  await back(page);
  await back(page);
  await page.getByRole('tab', { name: /^场馆内消费\s*12.00/ }).click();
  await expectText(page, '球拍');
});

test("staff without permissions see the day's figures, but no order and no manual bookings", async ({
  app,
  page,
}) => {
  app.sandbox.world.venue(101)!.staff[1].permissions = '';
  await openAsStaff(app);

  await page.getByRole('button', { name: /当前馆内人数/ }).click();
  await page
    .getByRole('button', { name: /号片场/ })
    .first()
    .click();
  await expectToast(page, '无权限访问');
  await expect(page).toHaveURL(/TodayPlayBill/);

  for (const route of ['Bill', 'BillDetail?id=1', 'TodayManualBill']) {
    await app.open(`/${route}`);
    await expectToast(page, '无权限访问');
    await expect(page).toHaveURL(/HomeTab/);
  }
  expect(sentParams(app, 'bill/detail')).toEqual([]);
});

test('an ordinary venue sees the credited amounts without totals, and its court income opens by URL', async ({
  app,
  page,
}) => {
  const order = { id: 1, time_desc: '今晚', ground_names: ['1号', '2号'], cost: 10000, settle: 9400 };
  await enterVenue(app, '城东羽毛球俱乐部');
  app.sandbox.reply('bill/list', { code: 200, data: { page_list: [], data: [order] } });
  await page.getByRole('button', { name: /^实收金额/ }).click();
  await expect(page.getByRole('button', { name: /^今晚/ })).toHaveText(/1号、2号\s*94\.00元/);
  await expect(page.getByRole('button', { name: /^何静/ })).toHaveText(/面值：550\.00元.*售价：500\.00元/);
  await expect(page.getByTestId('totals')).toHaveCount(0);

  await app.open('/TodayGroundIncome');
  await page.getByText('城东羽毛球俱乐部').click();
  await expect(page.getByRole('tab', { name: '来自手动' })).toContainText(/\d元/);
  await checkScreen(page, '100.00元');
});
