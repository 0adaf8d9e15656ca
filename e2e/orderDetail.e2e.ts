import { type Dayjs, dayjs, now, setClock } from 'kovan-util/clock';
import { pushMessage } from '../sandbox/areas/messages/push';
import { stageOf } from '../sandbox/areas/orders/matching';
import { type OrderSeed, ordersOf } from '../sandbox/data/orders';
import { type App, expect, test } from './app';
import {
  button,
  checkScreen,
  enterVenue,
  expectText,
  lastButton,
  openAsStaff,
  receivePush,
  sentParams,
  showTab,
} from './steps';

const tapPush = (app: App, title: '新订单' | '会员卡充值') =>
  app.page.evaluate(
    (message) => (window as any).kovanSimulation.emit('push.open', message),
    pushMessage(app.sandbox.world, title, 101),
  );

/**
 * Opens the AI venue's first matching order through a push message, and returns it. Such a message is always
 * about the venue's first order, so the order is moved to the front.
 */
async function openOrder(app: App, matches: (order: OrderSeed) => unknown, more?: object) {
  const orders = ordersOf(app.sandbox.world);
  const [order] = orders.splice(
    orders.findIndex((one) => one.stadium_id === 101 && matches(one)),
    1,
  );
  orders.unshift(Object.assign(order, more));
  await tapPush(app, '新订单');
  return order;
}

const isUpcomingUnpaid = (order: OrderSeed) =>
  stageOf(order) === 1 && !order.paid_time && order.valid_time_start > '2026-05-14';

test('an order is viewed, marked as paid and cancelled', async ({ app, page }) => {
  test.slow();
  await enterVenue(app);
  app.sandbox.reply('bill/detail', { code: 400, message: '请稍后再来' });
  const order = await openOrder(app, isUpcomingUnpaid);
  await checkScreen(page, '请稍后再来');
  app.sandbox.reply('bill/detail');
  await button(page, '重试').click();
  await checkScreen(page, `订单编号：${order.bill_code}`);
  await button(page, '复制').click();
  await expectText(page, '复制成功');

  await button(page, /^场地费用/).click();
  await checkScreen(page, '1小时');
  await button(page, '关闭').click();

  await button(page, /^拨打/).click();
  await expectText(page, `立即拨打 139 **** ${order.user_mobile.slice(-4)}`);
  await button(page, '取消').click();

  await button(page, '开场').click();
  await checkScreen(page, '最多可提前1小时开场');
  await button(page, '知道了').click();

  await button(page, '变更状态').click();
  await button(page, '确定').click();
  await expectText(page, '已收款');
  await expect(button(page, '变更状态')).toHaveCount(0);

  await button(page, '取消订单').click();
  await button(page, '确定').click();
  await expectText(page, '取消成功');
  await expect(button(page, '取消订单')).toHaveCount(0);
  await expect(page.getByLabel('添加订场')).toBeVisible();
  expect(sentParams(app, 'bill/cancel-by-manager')).toMatchObject([{ bill_id: String(order.id) }]);
  expect(sentParams(app, 'local/ground-open')).toEqual([]);
});

test('an order on screen follows the clock: an hour before it starts, its courts can be opened, then closed', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  await page.clock.install({ time: now().toDate() });
  const isUpcomingPaid = (one: OrderSeed) =>
    stageOf(one) === 1 && one.paid_time && one.valid_time_start > '2026-05-13 12';
  const start = dayjs((await openOrder(app, isUpcomingPaid)).valid_time_start);
  const open = button(page, '开场').getByText('开场');
  const grey = await open.evaluate((element) => getComputedStyle(element).color);
  const moveClockTo = async (time: Dayjs) => {
    const wait = time.diff(now());
    setClock(() => time.valueOf());
    await page.clock.fastForward(wait);
  };
  await moveClockTo(start.subtract(1, 'hour'));
  await expect(open).not.toHaveCSS('color', grey);
  await expect(button(page, '关场')).toBeDisabled();
  await open.click();
  await button(page, '确定').click();
  await expect(button(page, '关场')).toBeEnabled();
});

test('if the player cancels the order on screen, the next tap shows that it is cancelled', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  const order = await openOrder(app, isUpcomingUnpaid);
  await button(page, '变更状态').click();
  order.bill_status = 3;
  await button(page, '确定').click();
  await expectText(page, '订单已取消');
  await checkScreen(page, '球友取消');
  await expect(button(page, /^(取消订单|变更状态|开场)$/)).toHaveCount(0);
});

test('if the player cancels the order on screen, a push message updates it, even under a dialog', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  const order = await openOrder(app, isUpcomingUnpaid);
  await button(page, '变更状态').click();
  const question = page.getByRole('dialog', { name: '是否确认“变更状态”？' });
  await expect(question).toBeVisible();
  order.bill_status = 3;
  await receivePush(app, '新订单', 101);
  await expect(page.getByText('球友取消')).toBeAttached();
  await question.getByText('取消', { exact: true }).click();
  await expect(button(page, /^(取消订单|变更状态|开场)$/)).toHaveCount(0);
});

test('an order leads to its card and its member, and cancelling it closes no other screen', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  const isPaidByCard = (one: OrderSeed) => stageOf(one) === 1 && one.card_id === 6001;
  await openOrder(app, isPaidByCard, { cost: 1000 });
  await expect(page.getByText(/^-¥\d+\.\d\d$/).first()).toHaveCSS('color', 'rgb(200, 48, 15)');
  await button(page, /^周先生/).click({ position: { x: 30, y: 30 } });
  await expect.poll(() => sentParams(app, 'stadium-vip/detail-info')).toMatchObject([{ id: '14001' }]);
  await expect(page.getByRole('heading', { name: '订单详情' })).toBeHidden();
  await lastButton(page, '返回').click();

  await page.clock.install({ time: await page.evaluate(() => Date.now()) });
  await button(page, '取消订单').click();
  await button(page, '确定').click();
  await expectText(page, '取消成功');
  await expectText(page, '场馆取消');
  await button(page, /^会员卡支付/).click();
  await page.clock.fastForward(2500);
  await checkScreen(page, '当前会员卡状态：余额¥890.00 生效中');
  await lastButton(page, '返回').click();
  await expect(page.getByLabel('添加订场')).toBeVisible();
});

test('the order of a card sale shows the card, and offers neither a chat nor a cancellation', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  await tapPush(app, '会员卡充值');
  await checkScreen(page, '会员卡订单详情');
  await button(page, /展开查看其他信息/).click();
  await expectText(page, '可用该卡支付');
  await expect(button(page, /^(球友互动|取消订单)$/)).toHaveCount(0);
});

test("an order shows the server's styles and buttons, and ignores whatever is unknown in the response", async ({
  app,
  page,
}) => {
  await enterVenue(app);
  const click = (key: string, disable = false) => ({ click: { key, title: key, disable } });
  const rows = [
    {
      name: '原价',
      name_css: { size: '30', testID: 'outside', onPress: 'x' },
      value: '原价*;100-#999999',
      value_css: { textDecorationLine: 'line-through' },
    },
    {
      name: '券',
      desc: '满减',
      desc_css: { borderColor: '#FFBC00' },
      value: 0,
      value_dock: 'right',
      value_can_copy: '1',
      click: { key: 'list', param: { data: [] } },
    },
    {
      name: '灯光',
      desc: '按小时计',
      desc_css: { dock: 'name-bottom', color: '#999999' },
      value: '¥5',
      value_desc: '看得见',
    },
    { name: '空调', desc: '看不见', desc_css: { dock: 'value-left' } },
  ];
  const items = [
    { class: 'custom', items: rows },
    { class: 'constructor', items: [{ name: '看不见' }] },
    {
      class: 'product',
      items: [
        { name: '比赛用球', value: '¥80.00', desc: '1筒', icon: 'a.jpg', click: { param: { data: {} } } },
      ],
    },
    { class: 'pay', items: [{ name: '状态', value: '已付款，付款成功' }] },
    {
      class: 'ops',
      items: [click('talk'), click('scan'), click('-'), click('cancel'), click('close', true)],
    },
  ];
  app.sandbox.reply('bill/detail', () => ({ items }));
  await openOrder(app, isUpcomingUnpaid);
  await checkScreen(page, '已收款，付款成功');
  await expectText(page, '比赛用球');
  await expect(page.getByText('100', { exact: true })).toHaveCSS('text-decoration-line', 'line-through');
  await expect(page.getByText('看不见').or(page.getByTestId('outside'))).toHaveCount(0);
  await expect(button(page, 'scan')).toBeDisabled();
  await expect(button(page, 'close')).toBeDisabled();

  await button(page, 'cancel').click();
  await button(page, '确定').click();
  await expectText(page, '取消成功');
  await expect.poll(() => sentParams(app, 'bill/detail')).toHaveLength(2);
});

test('staff without permission to manage orders cannot open any', async ({ app, page }) => {
  app.sandbox.world.venue(101)!.staff[1].permissions = 'stadium-addbill';
  await openAsStaff(app);
  await expect(page.getByLabel('添加订场')).toBeVisible();
  const deniedMessage = page.getByText('无权限访问');
  async function expectDenied(step: Promise<unknown>) {
    await step;
    await expect(deniedMessage).toBeVisible();
    await expect(deniedMessage).toHaveCount(0);
  }
  await expectDenied(tapPush(app, '新订单'));

  // These staff may see manual bookings in a list, but not open them.
  await button(page, /^未收款/).click();
  await expectDenied(
    button(page, /号片场/)
      .first()
      .click(),
  );
  await lastButton(page, '返回').click();

  await showTab(page, '经营管理');
  await expectDenied(button(page, /^订单管理/).click());
  expect(sentParams(app, 'bill/detail')).toEqual([]);
});

test('cancelling an order updates the list that it was opened from', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  const orders = ordersOf(app.sandbox.world);
  const order = orders.find((one) => one.stadium_id === 103 && stageOf(one) === 1 && !one.block_id)!;
  orders.splice(0, orders.length, order);
  await app.open('/BillPure');
  await page.getByText(order.bill_code).click();
  await button(page, '取消订单').click();
  await button(page, '确定').click();
  await expect(page.getByRole('heading', { name: '订场管理' })).toBeVisible();
  await expectText(page, '已取消');
});
