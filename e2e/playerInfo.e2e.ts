import type { Page } from '@playwright/test';
import { yuanToFen } from 'kovan-util/money';
import { routes } from '../sandbox/areas';
import { ordersOf } from '../sandbox/data/orders';
import { type App, expect, test } from './app';
import {
  back,
  button,
  cancelOrder,
  enterVenue,
  field,
  inspect,
  lastButton,
  openRoute,
  sees,
  seesHeading,
  sent,
} from './steps';

const refusal = { code: 400, message: '服务器繁忙' };
const heading = (page: Page) => seesHeading(page, '用户信息');

/** The last amount in it, in fen. */
async function endOf(place: ReturnType<Page['locator']>) {
  const amount = /(\d+\.\d\d)\D*$/;
  await expect(place).toHaveText(amount);
  return yuanToFen(amount.exec(await place.innerText())![1]);
}

const spent = (page: Page) => endOf(page.getByText('本月消费').filter({ visible: true }));

/** From an order of that player to the player. */
async function openPlayer(app: App, user_id: number) {
  const order = ordersOf(app.sandbox.world).find((one) => one.stadium_id === 101 && one.user_id === user_id)!;
  await openRoute(app.page, 'BillDetail', { billId: order.id });
  await app.page.getByText(order.username).last().click();
  await heading(app.page);
}

test('an order leads to its player, who is called, named and read by channel', async ({ app, page }) => {
  await enterVenue(app);
  await openPlayer(app, 8002);
  await inspect(page, '最近订场');
  await button(page, /^拨打/).last().click();
  await sees(page, '立即拨打 139 **** 0002');
  await button(page, '取消').click();

  await button(page, '编辑备注名').click();
  await button(page, '确定').click();
  await inspect(page, '请输入备注名');
  await field(page, '备注名').fill('周五的吴老师');
  app.sandbox.reply('user/remark-name', refusal);
  await button(page, '确定').click();
  await sees(page, '服务器繁忙');
  app.sandbox.reply('user/remark-name');
  await button(page, '确定').dblclick();
  await sees(page, '周五的吴老师 (吴敏)');
  expect(sent(app, 'user/remark-name').slice(1)).toEqual([
    expect.objectContaining({ remark_name: '周五的吴老师', user_id: '8002', vip_id: '0', stadium_id: '101' }),
  ]);

  await button(page, '全部').click();
  await button(page, '场馆会员卡支付').click();
  await expect
    .poll(() => sent(app, 'trade-log/list-v2').at(-1))
    .toMatchObject({ page: '1', page_size: '6', user_id: '8002', channel: 'stadium_balance' });

  await back(page);
  await seesHeading(page, '订单详情');
  await sees(page, '周五的吴老师');
});

test('a member who is renamed from an order has the new name there too', async ({ app, page }) => {
  await enterVenue(app);
  const order = ordersOf(app.sandbox.world).find((one) => one.stadium_id === 101 && one.user_id === 8001)!;
  await openRoute(page, 'BillDetail', { billId: order.id });
  await page.getByText('周先生').last().click();
  await button(page, '编辑会员资料').click();
  await field(page, '备注名（会员名称）').fill('周五的周先生');
  await button(page, '保存').click();
  await button(page, '确定').click();
  await seesHeading(page, '会员信息');
  await back(page);
  await seesHeading(page, '订单详情');
  await sees(page, '周五的周先生');
});

test('players open above each other, and each page keeps its own', async ({ app, page }) => {
  const trades = 'trade-log/list-v2';
  app.sandbox.reply(trades, (call) => {
    const answer = routes[`GET ${trades}`](call) as { data: object[] };
    return { ...answer, data: answer.data.map((row) => ({ ...row, click: {} })) };
  });
  await enterVenue(app);
  await openPlayer(app, 8002);
  await button(page, '全部').click();
  await button(page, '微信支付').click();
  const order = button(page, /^05月1\d日.*- /).first();
  const [before, fen] = [await spent(page), await endOf(order)];
  await order.click();
  await cancelOrder(page);
  await sees(page, '取消成功');
  await openPlayer(app, 8004);
  await sees(page, '孙丽');
  await expect(button(page, '全部')).toBeVisible();
  await back(page);
  await back(page);
  await heading(page);
  await sees(page, '吴敏');
  await expect.poll(() => spent(page)).toBe(before - fen);
  await expect(button(page, '微信支付')).toBeVisible();
});

test('an expired card is extended for the member whom the player is', async ({ app, page }) => {
  await enterVenue(app);
  const item = { id: 8012, vip_id: 14012, username: '何静', mobile: '139****0012' };
  await openRoute(page, 'StadiumInfoSettingUserInfo', { item });
  await button(page, '延长场馆会员卡').click();
  await lastButton(page, '确定').click();
  await sees(page, '确认给何静 延长至2026年06月13日吗？');
  await button(page, '确定').click();
  await sees(page, '延长成功');
  await expect(button(page, '延长场馆会员卡')).toHaveCount(0);
  expect(sent(app, 'stadium-balance/time-expand')).toMatchObject([{ vip_id: '14012' }]);
});
