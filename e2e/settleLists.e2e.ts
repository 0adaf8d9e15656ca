import type { Page } from '@playwright/test';
import { routes } from '../sandbox/areas';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import {
  back,
  button,
  cancelOrder,
  checkScreen,
  enterWithPayout,
  expectText,
  openRoute,
  scrollToPage,
  sentParams,
  visibleByTestId,
} from './steps';

const totals = (page: Page) => visibleByTestId(page, 'totals');
const rows = (page: Page) => page.getByRole('button', { name: /入账/ });

test('the amount of a statement line matches the total of its orders, which load page by page', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  const { world } = app.sandbox;
  const user = world.users.find(({ mobile }) => mobile === '13800000004')!;
  const period = { stadium_id: 104, date_from: '2026-04-01', date_to: '2026-05-13' };
  const { items }: any = routes['GET settlement-record/pre-detail']!({ world, user, params: period });
  const { name, value, click } = items[0];

  const release = app.sandbox.holdReplies('bill/list-for-earning');
  await openRoute(page, 'BillListForEarning', { title: name, params: click.param });
  await expectText(page, '加载中...');
  await expect(totals(page)).not.toContainText('0');
  release();
  await expect(totals(page)).toContainText(`入账金额合计： ${value}元`);
  await expect(page.getByRole('heading', { name })).toBeVisible();
  await expectAccessible(page);

  await scrollToPage(app, 'bill/list-for-earning', 2);
  const [first, second] = sentParams(app, 'bill/list-for-earning');
  expect(first).toMatchObject({
    ...click.param,
    stadium_id: '104',
    page: '1',
    page_size: '10',
    pageSize: '10',
  });
  expect(second).toEqual({ ...first, page: '2' });
});

test('the list of unsettled orders breaks down its total, and only rows with details can be opened', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  const row = { created_time: '2026-05-12 09:00:00', money_title: '入账', money: 9400, cost: 10000 };
  app.sandbox.reply('bill/list-for-settle-v2', () => ({
    total_count: 2,
    page_list: [
      { ...row, id: 1, title: '储值卡', extra: 12000, ChannelName: '微信支付', params: { is_old: 1 } },
      { ...row, id: 2, title: '3号片场', status: '已退款', extra: 7700, cost: -1, channel_name: '余额' },
    ],
  }));
  const figures = { total: 20000, total_settle: 18800, total_money: 1200, vip_money: 1000, block_money: 500 };
  await openRoute(page, 'BillListForWaitingSettle', {
    title: '平台订单',
    params: { ...figures, list_type: 'kovan_bill' },
  });
  await checkScreen(page, '已退款');
  await expect(rows(page)).toHaveText([/储值卡面值 120.00元.*订单金额 100.00元微信支付入账 94.00元/]);
  await expect(page.getByText('77.00')).toHaveCount(0);
  await expect(totals(page)).toContainText('共2单 订单金额： 200.00元，入账金额： 188.00元');
  await expect(totals(page)).toContainText('其中已收款：15.00元(会员卡：10.00元、包场：5.00元)');
});

test('the settlement list shows the orders of the current month', async ({ app, page }) => {
  await app.openAndSignIn('13800000004');
  await openRoute(page, 'BillSettlementList', { title: '场馆订单' });
  await checkScreen(page, '非平台交易');
  const [request] = sentParams(app, 'bill/list-stadium');
  expect(request).toMatchObject({
    page_size: '6',
    from_time: '2026-05-01 00:00:00',
    to_time: '2026-05-31 23:59:59',
  });
  expect(request).not.toHaveProperty('name');
});

const comingDay = { valid_time_start: '2026-05-16 00:00:00', valid_time_end: '2026-05-17 00:00:00' };

async function cancelLastOrder(page: Page) {
  await rows(page).last().click();
  await cancelOrder(page);
}

test('a list that calculates its own total updates it when an order is cancelled', async ({ app, page }) => {
  await app.openAndSignIn('13800000004');
  await openRoute(page, 'BillListForEarning', { title: '订场收入', params: comingDay });
  await expect(totals(page)).toContainText(/共[1-9]/);
  const count = Number((await totals(page).textContent())!.match(/\d+/)![0]);
  await cancelLastOrder(page);
  await expect(totals(page)).toContainText(`共${count - 1}单`);
});

test('a statement is updated when an order behind one of its lines is cancelled', async ({ app, page }) => {
  await enterWithPayout(app, 0);
  await openRoute(page, 'AccountTobeSettledNew');
  const line = button(page, /^普通订单/);
  const count = Number((await line.innerText()).match(/（(\d+)单）/)![1]);
  await line.click();
  await cancelLastOrder(page);
  await expect(totals(page)).toContainText(`共${count - 1}单`);
  await back(page);
  await expect(line).toContainText(`（${count - 1}单）`);
});

test('opening a refund changes neither its tag nor the other row of the same order', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  const row = { id: 1, title: '3号片场', money_title: '入账', params: {} };
  app.sandbox.reply('bill/list-for-settle-v2', () => ({
    items: [
      { ...row, money: 9400 },
      { ...row, money: -9400, status: '已退款' },
    ],
  }));
  app.sandbox.reply('bill/detail', () => ({ items: [{ class: 'status', status: { name: '球友取消' } }] }));
  await openRoute(page, 'BillListForHistorySettle', { title: '场馆订单', params: { total: 0 } });
  await rows(page).last().click();
  await expectText(page, '球友取消');
  await button(page, '返回').last().click();
  await expect(rows(page)).toHaveText([/^3号片场.*入账 94.00元/, /^已退款.*入账 -94.00元/]);
});

test('a list with a fixed total keeps a cancelled order, and marks it as cancelled', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  const params = { ...comingDay, total_fee: 1230 };
  await openRoute(page, 'BillListForFinance', { title: '订场收入', params });
  await cancelLastOrder(page);
  await expect(rows(page).last()).toContainText('已取消订单');
  await expect(rows(page).first()).not.toContainText('已取消订单');
});
