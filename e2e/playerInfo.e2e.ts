import type { Page } from '@playwright/test';
import { yuanToFen } from 'kovan-util/money';
import { routes } from '../sandbox/areas';
import { ordersOf } from '../sandbox/data/orders';
import { type App, expect, test } from './app';
import {
  back,
  button,
  cancelOrder,
  checkScreen,
  enterVenue,
  expectHeading,
  expectText,
  field,
  lastButton,
  openRoute,
  sentParams,
} from './steps';

const errorReply = { code: 400, message: '服务器繁忙' };
const expectPlayerPage = (page: Page) => expectHeading(page, '用户信息');

/** Returns the last amount in the element's text, in fen. */
async function lastAmountIn(element: ReturnType<Page['locator']>) {
  const amount = /(\d+\.\d\d)\D*$/;
  await expect(element).toHaveText(amount);
  return yuanToFen(amount.exec(await element.innerText())![1]);
}

const spentThisMonth = (page: Page) => lastAmountIn(page.getByText('本月消费').filter({ visible: true }));

/** Opens a player's page from one of their orders. */
async function openPlayer(app: App, user_id: number) {
  const order = ordersOf(app.sandbox.world).find((one) => one.stadium_id === 101 && one.user_id === user_id)!;
  await openRoute(app.page, 'BillDetail', { billId: order.id });
  await app.page.getByText(order.username).last().click();
  await expectPlayerPage(app.page);
}

test('an order leads to its player, who can be called and renamed, and whose records can be filtered', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  await openPlayer(app, 8002);
  await checkScreen(page, '最近订场');
  await button(page, /^拨打/).last().click();
  await expectText(page, '立即拨打 139 **** 0002');
  await button(page, '取消').click();

  await button(page, '编辑备注名').click();
  await button(page, '确定').click();
  await checkScreen(page, '请输入备注名');
  await field(page, '备注名').fill('周五的吴老师');
  app.sandbox.reply('user/remark-name', errorReply);
  await button(page, '确定').click();
  await expectText(page, '服务器繁忙');
  app.sandbox.reply('user/remark-name');
  await button(page, '确定').dblclick();
  await expectText(page, '周五的吴老师 (吴敏)');
  expect(sentParams(app, 'user/remark-name').slice(1)).toEqual([
    expect.objectContaining({ remark_name: '周五的吴老师', user_id: '8002', vip_id: '0', stadium_id: '101' }),
  ]);

  await button(page, '全部').click();
  await button(page, '场馆会员卡支付').click();
  await expect
    .poll(() => sentParams(app, 'trade-log/list-v2').at(-1))
    .toMatchObject({ page: '1', page_size: '6', user_id: '8002', channel: 'stadium_balance' });

  await back(page);
  await expectHeading(page, '订单详情');
  await expectText(page, '周五的吴老师');
});

test('a member renamed from an order has the new name in the order too', async ({ app, page }) => {
  await enterVenue(app);
  const order = ordersOf(app.sandbox.world).find((one) => one.stadium_id === 101 && one.user_id === 8001)!;
  await openRoute(page, 'BillDetail', { billId: order.id });
  await page.getByText('周先生').last().click();
  await button(page, '编辑会员资料').click();
  await field(page, '备注名（会员名称）').fill('周五的周先生');
  await button(page, '保存').click();
  await button(page, '确定').click();
  await expectHeading(page, '会员信息');
  await back(page);
  await expectHeading(page, '订单详情');
  await expectText(page, '周五的周先生');
});

test('pages of two players on top of each other keep their own data', async ({ app, page }) => {
  const transactionsPath = 'trade-log/list-v2';
  app.sandbox.reply(transactionsPath, (call) => {
    const reply = routes[`GET ${transactionsPath}`](call) as { data: object[] };
    return { ...reply, data: reply.data.map((row) => ({ ...row, click: {} })) };
  });
  await enterVenue(app);
  await openPlayer(app, 8002);
  await button(page, '全部').click();
  await button(page, '微信支付').click();
  const order = button(page, /^05月1\d日.*- /).first();
  const [before, fen] = [await spentThisMonth(page), await lastAmountIn(order)];
  await order.click();
  await cancelOrder(page);
  await expectText(page, '取消成功');
  await openPlayer(app, 8004);
  await expectText(page, '孙丽');
  await expect(button(page, '全部')).toBeVisible();
  await back(page);
  await back(page);
  await expectPlayerPage(page);
  await expectText(page, '吴敏');
  await expect.poll(() => spentThisMonth(page)).toBe(before - fen);
  await expect(button(page, '微信支付')).toBeVisible();
});

test('an expired card can be extended from the page of its player', async ({ app, page }) => {
  await enterVenue(app);
  const item = { id: 8012, vip_id: 14012, username: '何静', mobile: '139****0012' };
  await openRoute(page, 'StadiumInfoSettingUserInfo', { item });
  await button(page, '延长场馆会员卡').click();
  await lastButton(page, '确定').click();
  await expectText(page, '确认给何静 延长至2026年06月13日吗？');
  await button(page, '确定').click();
  await expectText(page, '延长成功');
  await expect(button(page, '延长场馆会员卡')).toHaveCount(0);
  expect(sentParams(app, 'stadium-balance/time-expand')).toMatchObject([{ vip_id: '14012' }]);
});
