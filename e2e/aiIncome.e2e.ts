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
  enterVenue,
  fenIn,
  inspect,
  lastButton,
  openAsStaff,
  openRoute,
  sees,
  seesHeading,
  sent,
  shown,
  showTab,
} from './steps';

const summary = 'turnover/summary';
const tab = (page: Page, name: string) => page.getByRole('tab', { name }).last();
const entry = (page: Page) => button(page, /^本月AI精准降本增收/);

/** What both tabs of a month come to. */
async function earned(page: Page) {
  const marketing = await fenIn(shown(page, 'headline').first());
  await tab(page, 'AI场馆').click();
  await expect(tab(page, '节省人力成本')).toBeInViewport();
  return marketing + (await fenIn(shown(page, 'headline').last()));
}

test("the home's figure divides into what the robot sold and what the equipment earned", async ({
  app,
  page,
}) => {
  membersOf(app.sandbox.world).find(({ user_id }) => user_id === 8012)!.user_name = '欧阳娜娜的羽毛球教练';
  await enterVenue(app);
  const total = await fenIn(entry(page));
  await entry(page).click();
  await inspect(page, '12:00-13:00');
  await tab(page, '个性会员卡销售').click();
  await sees(page, '欧阳娜娜的羽毛球  139 1001 0012');
  for (const [at, name] of ['闲置时段销售', '个性会员卡销售', '活动销售'].entries())
    expect(await fenIn(shown(page, 'totals').nth(at))).toBe(await fenIn(tab(page, name)));
  expect(await earned(page)).toBe(total);
  await inspect(page, '07:00-09:00');
  expect(sent(app, summary)).toMatchObject([
    { bill_type: '11,12,13,14,16,3,7,15', version: '2', valid_time_end: '2026-06-01 00:00:00' },
    { bill_type: '2,17,8', channel_code: 'balance,wechat_app', valid_time_start: '2026-05-01 00:00:00' },
  ]);

  await button(page, '历史列表').click();
  const march = await fenIn(button(page, /^03月/));
  await button(page, /^03月/).click();
  await seesHeading(page, '当月增加收益');
  await expect(shown(page, 'headline').first()).toContainText('2026.03');
  expect(await earned(page)).toBe(march);
  await back(page);
  await back(page);
  await seesHeading(page, '本月AI精准降本增收');
});

test('figures that are late or fail are no zeros, and lists do without them', async ({ app, page }) => {
  await enterVenue(app);
  const release = app.sandbox.hold(summary);
  const failure = { code: 500, message: '统计失败' };
  app.sandbox.reply(summary, failure, failure, routes[`GET ${summary}`]!);
  await entry(page).click();
  await inspect(page, '数据加载中');
  release();
  await inspect(page, '统计失败');
  await sees(page, '12:00-13:00');
  await expect(shown(page, 'headline').first()).not.toContainText('0.00');
  await button(page, /统计失败/)
    .first()
    .click();
  expect(await fenIn(shown(page, 'headline').first())).toBeGreaterThan(0);
});

test("a month's figures, and its row, follow an order that is cancelled from there", async ({
  app,
  page,
}) => {
  await enterVenue(app);
  await entry(page).click();
  await button(page, '历史列表').click();
  const before = await fenIn(button(page, /^05月/));
  await button(page, /^05月/).click();
  const headline = shown(page, 'headline').first();
  const total = await fenIn(headline);
  await tab(page, '活动销售').click();
  const order = button(page, /^05月16日/).first();
  const fen = await fenIn(order);
  await order.click();
  await cancelOrder(page);
  await expect.poll(() => fenIn(headline)).toBe(total - fen);
  await back(page);
  await expect.poll(() => fenIn(button(page, /^05月/))).toBe(before - fen);
});

test('a month without orders and one with hundreds', async ({ app, page }) => {
  const orders = ordersOf(app.sandbox.world);
  const idle = orders.find(({ settle_type }) => settle_type === 11)!;
  for (let n = 0; n < 400; n++)
    orders.push({ ...idle, id: 500_000 + n, valid_time_start: '2026-02-03 12:00:00' });
  await enterVenue(app);
  const open = (date: string) => openRoute(page, 'CurrentMonthIncomeNewWidthDate', { income: { date } });
  await open('2026-02-01');
  await expect(shown(page, 'totals').first()).toContainText(/共4\d\d单/);
  await open('2025-02-01');
  await inspect(page, '暂无订单');
  await expect(shown(page, 'headline').first()).toContainText('2025.02');
});

test('power failures need their right, and an address opens the pages without an entry', async ({
  app,
  page,
}) => {
  await openAsStaff(app);
  await showTab(page, 'Zuvek机器人');
  await lastButton(page, '停电报备').click();
  await sees(page, '无权限访问');
  app.sandbox.world.venue(101)!.staff[1].permissions = 'stadium-power-failure';
  await page.reload();
  await showTab(page, 'Zuvek机器人');
  await lastButton(page, '停电报备').click();
  await inspect(page, '暂无停电报备');

  await openRoute(page, 'AddBillIncome');
  await seesHeading(page, '增加订场订单收益');
  const rows = button(page, /16:00-18:00/);
  await expect(rows).toHaveCount(4);
  const sum = (await rows.allInnerTexts()).reduce(
    (fen, text) => fen + yuanToFen(/(\d+\.\d\d)\s*元/.exec(text)![1]),
    0,
  );
  expect(await fenIn(shown(page, 'headline'))).toBe(sum);
  expect(sent(app, 'bill/list').at(-1)).toMatchObject({
    deal_by: '3',
    valid_time_end: '2026-05-31 23:59:59',
  });

  await openRoute(page, 'NewServiceCurrentMonthTotalIncome');
  await inspect(page, '以下是「本月累计收益」示例');
  await openRoute(page, 'ManageRule');
  await expect(page.frameLocator('iframe').getByRole('heading', { name: '管理规则' })).toBeVisible();
});
