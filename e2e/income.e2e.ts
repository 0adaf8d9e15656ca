import type { Page } from '@playwright/test';
import { routes } from '../sandbox/areas';
import { type App, expect, test } from './app';
import { expectAccessible } from './axe';
import {
  button,
  checkScreen,
  enterVenue,
  expectText,
  lastButton,
  openRoute,
  readFen,
  sentParams,
  showTab,
  visibleByTestId,
} from './steps';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const year = 'earning/ai-by-year';

async function openAIVenue(app: App) {
  await enterVenue(app);
  await expectText(app.page, '本月AI精准降本增收');
}

const failOnce = ({ sandbox }: App, path: string) =>
  sandbox.reply(path, { code: 500, message: '统计失败' }, routes[`GET ${path}`]!);

test("the AI tab's received amounts lead to the orders that make them up", async ({ app, page }) => {
  await app.openAndSignIn('13800000004');
  await showTab(page, 'Zuvek机器人');
  const unfinished = await readFen(button(page, /^未结束订单/));
  await button(page, /^未结束订单/).click();
  await expect(visibleByTestId(page, 'headline')).toContainText('2026.05');
  expect(await readFen(visibleByTestId(page, 'totals'))).toBe(unfinished);
  expect(sentParams(app, 'turnover/summary-header')).toEqual([]);
  await expectAccessible(page);
  await page.goBack();

  const finished = await readFen(button(page, /^已结束订单/));
  failOnce(app, 'turnover/summary-header');
  await button(page, /^已结束订单/).click();
  await expectText(page, '统计失败');
  await expect(tab(page, '订场订单')).not.toContainText('0.00');
  await lastButton(page, '重试').click();
  expect((await readFen(tab(page, '订场订单'))) + (await readFen(tab(page, '会员卡销售')))).toBe(finished);
  await checkScreen(page, '微信支付');
});

test('income pages opened by a link without an amount show the total of their orders', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  for (const route of ['CurrenMonthReceivePage', 'ReceivePage']) {
    await app.open(`/${route}?isEnd=false`);
    const total = await readFen(visibleByTestId(page, 'totals'));
    expect(total).toBeGreaterThan(0);
    expect(await readFen(visibleByTestId(page, 'headline'))).toBe(total);
  }
  app.sandbox.reply('bill/list', { code: 200, data: null });
  await app.open('/ReceivePage?isEnd=false');
  await expect(visibleByTestId(page, 'headline')).toContainText('0.00');
  // If the response has orders but no total, the headline keeps the amount passed by the previous screen.
  app.sandbox.reply('bill/list', { code: 200, data: { page_list: [{ id: 1, settle: 5000 }] } });
  await openRoute(page, 'CurrenMonthReceivePage', { total_fee: 123456 });
  await expectText(page, '50.00');
  await expect(visibleByTestId(page, 'headline').last()).toContainText('1234');
});

test("a month's AI income is the sum of its tabs, also for earlier months", async ({ app, page }) => {
  await openAIVenue(app);
  const total = await readFen(button(page, /^本月AI精准降本增收/));
  const sumOfTabs = async () =>
    (await readFen(tab(page, '智能场馆'))) + (await readFen(tab(page, 'AI运营机器人')));
  await openRoute(page, 'CurrentMonthIncome');
  expect(await sumOfTabs()).toBe(total);
  await checkScreen(page, '07:00-09:00');
  await tab(page, 'AI运营机器人').click();
  await expect(tab(page, '高低平峰营销')).toBeInViewport({ ratio: 1 });
  await tab(page, '高低平峰营销').click();
  await expect(visibleByTestId(page, 'totals').last()).toBeInViewport({ ratio: 0.9 });
  await expect(tab(page, 'AI运营机器人')).toHaveAttribute('aria-selected', 'true');

  await button(page, '历史列表').click();
  await expect(button(page, /^\d\d月/)).toHaveText([/^04月/, /^03月/, /^02月/, /^01月/]);
  await expectAccessible(page);
  const march = await readFen(button(page, /^03月/));
  await button(page, /^03月/).click();
  await expectText(page, '当月人工智能增加收益');
  await expect(visibleByTestId(page, 'headline')).toContainText('2026-03');
  expect(await sumOfTabs()).toBe(march);
  await expect
    .poll(() => sentParams(app, 'bill/list-for-settle').at(-1))
    .toMatchObject({
      valid_time_start: '2026-03-01 00:00:00',
      valid_time_end: '2026-04-01 00:00:00',
      list_type: '4',
    });
});

test('saved labour costs link to their agreement, and figures that failed to load can be retried', async ({
  app,
  page,
}) => {
  await openAIVenue(app);
  failOnce(app, 'earning/kovan-current-month');
  await openRoute(page, 'CurrentMonthAddIncome');
  await expectText(page, '统计失败');
  await lastButton(page, '重试').click();
  await expect(visibleByTestId(page, 'totals').first()).toContainText('小时');
  expect(await readFen(visibleByTestId(page, 'totals').first())).toBe(
    await readFen(tab(page, '新增营业时间')),
  );

  await tab(page, '节省人力成本').click();
  const agreement = button(page, /^根据《AI球馆投资协议》核定/);
  await expect(agreement).toContainText('4800.00 元');
  await expect(agreement).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('不足1月')).toHaveCount(0);
  await expectAccessible(page);
  await agreement.click();
  await expectText(page, '图片查看');
});

test('a year chosen while the previous one is loading shows its own rows and total', async ({
  app,
  page,
}) => {
  await openAIVenue(app);
  const release = app.sandbox.holdReplies(year);
  await openRoute(page, 'CurrentMonthAddIncomeList');
  await expect
    .poll(() => sentParams(app, year))
    .toMatchObject([{ year: '2026', is_new: '1', page_size: '13' }]);
  await button(page, '2026年').click();
  await page.getByRole('dialog').getByText('2025年').click();
  await lastButton(page, '确定').click();
  await expect.poll(() => sentParams(app, year).length).toBe(2);
  release();
  await expect(button(page, /^\d\d月/).first()).toContainText('12月');
  await expect(visibleByTestId(page, 'totals')).toContainText('2025年 合计: 0.00元');

  await button(page, '时长统计').click();
  await expect(page.getByRole('heading', { name: '销售时长统计' })).toBeVisible();
});

test('a day of the income list opens with the same amount as its row', async ({ app, page }) => {
  await app.openAndSignIn('13800000004');
  await openRoute(page, 'TodayIncome');
  await button(page, '历史列表').click();
  const days = button(page, /^2026年05月\d\d日/);
  await expect(days.first()).toContainText('13日');
  await expectAccessible(page);
  const yesterday = days.nth(1);
  const fen = await readFen(yesterday);
  await yesterday.click();
  await expect(visibleByTestId(page, 'headline')).toContainText('2026-05-12');
  expect(await readFen(visibleByTestId(page, 'headline'))).toBe(fen);
});

test('cancelling an unfinished order deducts its amount from the total and the headline', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  await showTab(page, 'Zuvek机器人');
  await button(page, /^未结束订单/).click();
  const order = button(page, /^05月16日/).first();
  const expectedTotal = (await readFen(visibleByTestId(page, 'totals'))) - (await readFen(order));
  await order.click();
  await button(page, '取消订单').last().click();
  await button(page, '确定').click();
  await expect.poll(() => readFen(visibleByTestId(page, 'totals'))).toBe(expectedTotal);
  await expect.poll(() => readFen(visibleByTestId(page, 'headline'))).toBe(expectedTotal);
});
