import type { Page } from '@playwright/test';
import { yuanToFen } from 'kovan-util/money';
import { routes } from '../sandbox/areas';
import { membersOf } from '../sandbox/data/members';
import { ordersOf } from '../sandbox/data/orders';
import { expect, test } from './app';
import {
  back,
  button,
  cancelOrder,
  checkScreen,
  enterVenue,
  expectHeading,
  expectText,
  lastButton,
  openAsStaff,
  openRoute,
  readFen,
  sentParams,
  showTab,
  visibleByTestId,
} from './steps';

const summary = 'turnover/summary';
const tab = (page: Page, name: string) => page.getByRole('tab', { name }).last();
const entry = (page: Page) => button(page, /^本月AI精准降本增收/);

/** Returns the month's total over both tabs, in fen. */
async function monthTotal(page: Page) {
  const marketing = await readFen(visibleByTestId(page, 'headline').first());
  await tab(page, 'AI场馆').click();
  await expect(tab(page, '节省人力成本')).toBeInViewport();
  return marketing + (await readFen(visibleByTestId(page, 'headline').last()));
}

test("the home screen's AI income is the sum of the robot's sales and the equipment's earnings", async ({
  app,
  page,
}) => {
  membersOf(app.sandbox.world).find(({ user_id }) => user_id === 8012)!.user_name = '欧阳娜娜的羽毛球教练';
  await enterVenue(app);
  const total = await readFen(entry(page));
  await entry(page).click();
  await checkScreen(page, '12:00-13:00');
  await tab(page, '个性会员卡销售').click();
  await expectText(page, '欧阳娜娜的羽毛球  139 1001 0012');
  for (const [at, name] of ['闲置时段销售', '个性会员卡销售', '活动销售'].entries())
    expect(await readFen(visibleByTestId(page, 'totals').nth(at))).toBe(await readFen(tab(page, name)));
  expect(await monthTotal(page)).toBe(total);
  await checkScreen(page, '07:00-09:00');
  expect(sentParams(app, summary)).toMatchObject([
    { bill_type: '11,12,13,14,16,3,7,15', version: '2', valid_time_end: '2026-06-01 00:00:00' },
    { bill_type: '2,17,8', channel_code: 'balance,wechat_app', valid_time_start: '2026-05-01 00:00:00' },
  ]);

  await button(page, '历史列表').click();
  const march = await readFen(button(page, /^03月/));
  await button(page, /^03月/).click();
  await expectHeading(page, '当月增加收益');
  await expect(visibleByTestId(page, 'headline').first()).toContainText('2026.03');
  expect(await monthTotal(page)).toBe(march);
  await back(page);
  await back(page);
  await expectHeading(page, '本月AI精准降本增收');
});

test('totals that are loading or have failed are not shown as zero, and the lists work without them', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  const release = app.sandbox.holdReplies(summary);
  const failure = { code: 500, message: '统计失败' };
  app.sandbox.reply(summary, failure, failure, routes[`GET ${summary}`]!);
  await entry(page).click();
  await checkScreen(page, '数据加载中');
  release();
  await checkScreen(page, '统计失败');
  await expectText(page, '12:00-13:00');
  await expect(visibleByTestId(page, 'headline').first()).not.toContainText('0.00');
  await button(page, /统计失败/)
    .first()
    .click();
  expect(await readFen(visibleByTestId(page, 'headline').first())).toBeGreaterThan(0);
});

test("cancelling an order from the list updates the month's total and its row in the history", async ({
  app,
  page,
}) => {
  await enterVenue(app);
  await entry(page).click();
  await button(page, '历史列表').click();
  const before = await readFen(button(page, /^05月/));
  await button(page, /^05月/).click();
  const headline = visibleByTestId(page, 'headline').first();
  const total = await readFen(headline);
  await tab(page, '活动销售').click();
  const order = button(page, /^05月16日/).first();
  const fen = await readFen(order);
  await order.click();
  await cancelOrder(page);
  await expect.poll(() => readFen(headline)).toBe(total - fen);
  await back(page);
  await expect.poll(() => readFen(button(page, /^05月/))).toBe(before - fen);
});

test('the income page of a month works with hundreds of orders and with none', async ({ app, page }) => {
  const orders = ordersOf(app.sandbox.world);
  const idleSlotOrder = orders.find(({ settle_type }) => settle_type === 11)!;
  for (let n = 0; n < 400; n++)
    orders.push({ ...idleSlotOrder, id: 500_000 + n, valid_time_start: '2026-02-03 12:00:00' });
  await enterVenue(app);
  const open = (date: string) => openRoute(page, 'CurrentMonthIncomeNewWidthDate', { income: { date } });
  await open('2026-02-01');
  await expect(visibleByTestId(page, 'totals').first()).toContainText(/共4\d\d单/);
  await open('2025-02-01');
  await checkScreen(page, '暂无订单');
  await expect(visibleByTestId(page, 'headline').first()).toContainText('2025.02');
});

test('power failure reports need a permission, and pages that no menu leads to still open', async ({
  app,
  page,
}) => {
  await openAsStaff(app);
  await showTab(page, 'Zuvek机器人');
  await lastButton(page, '停电报备').click();
  await expectText(page, '无权限访问');
  app.sandbox.world.venue(101)!.staff[1].permissions = 'stadium-power-failure';
  await page.reload();
  await showTab(page, 'Zuvek机器人');
  await lastButton(page, '停电报备').click();
  await checkScreen(page, '暂无停电报备');

  await openRoute(page, 'AddBillIncome');
  await expectHeading(page, '增加订场订单收益');
  const rows = button(page, /16:00-18:00/);
  await expect(rows).toHaveCount(4);
  const sum = (await rows.allInnerTexts()).reduce(
    (fen, text) => fen + yuanToFen(/(\d+\.\d\d)\s*元/.exec(text)![1]),
    0,
  );
  expect(await readFen(visibleByTestId(page, 'headline'))).toBe(sum);
  expect(sentParams(app, 'bill/list').at(-1)).toMatchObject({
    deal_by: '3',
    valid_time_end: '2026-05-31 23:59:59',
  });

  await openRoute(page, 'NewServiceCurrentMonthTotalIncome');
  await checkScreen(page, '以下是「本月累计收益」示例');
  await openRoute(page, 'ManageRule');
  await expect(page.frameLocator('iframe').getByRole('heading', { name: '管理规则' })).toBeVisible();
});
