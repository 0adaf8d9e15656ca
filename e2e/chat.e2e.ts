import { ordersOf } from '../sandbox/data/orders';
import { openPacket, packetsOf } from '../sandbox/data/redPackets';
import { hub } from '../sandbox/messaging/hub';
import { say, tell } from '../sandbox/messaging/write';
import { stamp } from '../sandbox/replies';
import { type App, expect, test } from './app';
import {
  back,
  button,
  enterVenue,
  field,
  inspect,
  lastButton,
  openQuietClub,
  openRoute,
  sees,
  sent,
  stack,
  tap,
  tapTwice,
  told,
} from './steps';

const orderOf = (app: App) =>
  ordersOf(app.sandbox.world).find(
    ({ stadium_id, valid_time_end, bill_status }) =>
      stadium_id === 101 && bill_status === 1 && valid_time_end > stamp(),
  )!;

const typed = (app: App) => app.page.getByRole('textbox', { name: '聊天内容' });

async function enterRoom(app: App) {
  await enterVenue(app);
  const { id } = orderOf(app);
  await openRoute(app.page, 'BillDetail', { id });
  await button(app.page, '球友互动').click();
  await inspect(app.page, '馆长，晚上停车方便吗？');
  return `bill-${id}`;
}

test('a manager talks with the players of an order, on two phones at once', async ({ app, page }) => {
  const room = await enterRoom(app);
  const { world } = app.sandbox;
  const release = hub(world).hold('send');
  await typed(app).fill('方便，两小时免费');
  await typed(app).press('Enter');
  await sees(page, '方便，两小时免费');
  await expect(typed(app)).toHaveValue('');
  hub(world).cut();
  release();
  say(world, room, '8002', '太好了，谢谢馆长');
  await sees(page, '太好了，谢谢馆长');
  await expect(page.getByText('方便，两小时免费')).toHaveCount(1);
  await inspect(page, '太好了，谢谢馆长');

  const other = await app.newTab();
  await other.open();
  await other.page.getByText('飞羽智能羽毛球馆').click();
  await expect(other.page.getByLabel('添加订场')).toBeVisible();
  await openRoute(other.page, 'Chat', { chatParams: { orderId: String(orderOf(app).id) } });
  await sees(other.page, '方便，两小时免费');
  // Nothing can be sent until the emoji are there.
  await sees(other.page, '场地订好了😄');
  await typed(other).fill('晚上见');
  await button(other.page, '发送').dblclick();
  await sees(page, '晚上见');
  await expect(page.getByText('晚上见')).toHaveCount(1);

  await typed(app).fill('到时候见');
  // So long a press speaks to whoever it is.
  await lastButton(page, '吴敏').click({ delay: 900 });
  await expect(typed(app)).toHaveValue('到时候见@吴敏 ');

  await page.getByLabel('修改群名').click();
  await field(page, '群名').fill('周三 双打');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: '周三双打' })).toBeVisible();

  tell(world, room, { from: '8002', type: 'system', status: 'manager_forbidden' });
  await sees(page, '已被球友屏蔽');
  orderOf(app).manager_forbidden = 1;
  await back(page);
  await button(page, '球友互动').click();
  await inspect(page, '您已被球友屏蔽，暂时看不到聊天内容');
  await expect(page.getByText('晚上见')).toHaveCount(0);
});

test('a click on the messages closes a panel', async ({ app, page }) => {
  await enterRoom(app);
  await button(page, '更多').click();
  await page.getByText('大家好，场地订好了').click();
  await expect(button(page, '馆长红包')).toBeHidden();
});

test('without the emoji a chat can be read, and what is typed stays until they are there', async ({
  app,
  page,
}) => {
  await page.route('**/emoji-*.js', (route) => route.abort());
  await enterRoom(app);
  await sees(page, '场地订好了:smile:');
  await typed(app).fill('好的😄');
  await button(page, '发送').click();
  await told(page, '正在进入聊天，请稍后再发送');
  await expect(typed(app)).toHaveValue('好的😄');
  await page.unroute('**/emoji-*.js');
  await expect(async () => {
    await typed(app).press('Enter');
    await expect(typed(app)).toHaveValue('', { timeout: 500 });
  }).toPass();
  await sees(page, '场地订好了😄');
});

test('a red packet is given once, and tells who has received how much', async ({ app, page }) => {
  await enterRoom(app);
  await tapTwice(button(page, '更多'));
  await button(page, '馆长红包').click();
  await inspect(page, '本群共5人');
  await field(page, '总金额').fill('0.29');
  await field(page, '红包个数').fill('30');
  await button(page, '发送红包').click();
  await sees(page, '红包个数不能大于群总人数');
  await field(page, '红包个数').fill('3');
  const release = app.sandbox.hold('red-packet/create');
  await button(page, '发送红包').dblclick();
  await inspect(page, '红包确认');
  await button(page, '确定').dblclick();
  release();
  await expect.poll(() => stack(page)).toEqual(['BillDetail', 'Chat']);
  await expect(button(page, '馆长红包')).toHaveCount(0);
  expect(sent(app, 'red-packet/create')).toMatchObject([
    { bill_id: String(orderOf(app).id), total_fee: '29', total_count: '3', special_user_id: '0' },
  ]);

  const { world } = app.sandbox;
  openPacket(world, packetsOf(world)[0]!.id, { id: 8002, username: '吴敏' });
  await sees(page, '“吴敏”领取了你的红包');
  await button(page, /Kovan有约，打球啦！/).click();
  await inspect(page, '已领取1/3');
});

test('players are chosen for an order from the phone book', async ({ app, page }) => {
  await enterRoom(app);
  await openRoute(page, 'InvitePage', {});
  await button(page, '成功').click();
  const offered = page.getByRole('button', { name: /^添加/ });
  await offered.first().waitFor();
  const count = await offered.count();
  // The second tap would add whoever stands there then.
  await offered.first().dblclick();
  await page.getByRole('button', { name: /^移除/ }).click();
  await expect(offered).toHaveCount(count);
  await page.getByRole('searchbox').fill('WF');
  await inspect(page, '通讯录里的好友');
  // The second tap would take whoever stands there when the search is over.
  await page.getByText('王芳', { exact: true }).dblclick();
  await expect(page.getByRole('searchbox')).toHaveValue('');
  for (const _ of ['new', 'chosen']) {
    await page.getByRole('searchbox').fill('13900001111');
    await button(page, '邀请').click();
  }
  await told(page, '已是本场球友！');
  await button(page, '确认').click();
  await expect
    .poll(() => sent(app, 'c/bill/invite'))
    .toMatchObject([{ mobiles: ['13700021015', '13900001111'] }]);
});

test('a red packet for the players of an order is theirs, though one for a club lies half filled in beneath', async ({
  app,
  page,
}) => {
  // The next order that is pushed goes on.
  const orders = ordersOf(app.sandbox.world).filter(({ stadium_id }) => stadium_id === 101);
  const { valid_time_end } = orders.find((one) => one.bill_status === 1 && one.valid_time_end > stamp())!;
  const order = Object.assign(orders[0]!, { bill_status: 1, valid_time_end });
  const top = async () => (await stack(page))?.at(-1);

  await openQuietClub(app);
  await button(page, '更多').click();
  await button(page, '馆长红包').click();
  await field(page, '总金额').fill('88');
  await lastButton(page, /改为指定人红包/).click();
  await lastButton(page, /^指定人/).click();
  await expect.poll(top).toBe('SelectRedPacketReceiveUserPage');

  await tap(app, '新订单', 101);
  await sees(page, '订单编号');
  await lastButton(page, '球友互动').click();
  await expect.poll(top).toBe('Chat');
  await button(page, '更多').last().click();
  await button(page, '馆长红包').last().click();
  await expect.poll(top).toBe('CreateRedPacketPage');
  await expect(field(page, '总金额').last()).toHaveValue('');
  await field(page, '总金额').last().fill('5');
  await lastButton(page, /改为指定人红包/).click();
  await lastButton(page, /^指定人/).click();
  await expect.poll(top).toBe('SelectRedPacketReceiveUserPage');
  await page.getByRole('radio').last().click();
  await expect.poll(top).toBe('CreateRedPacketPage');
  await button(page, '发送红包').last().click();
  await button(page, '确定').click();
  await expect
    .poll(() => sent(app, 'red-packet/create'))
    .toMatchObject([{ total_fee: '500', club_id: '0', bill_id: String(order.id) }]);

  await expect.poll(top).toBe('Chat');
  await back(page);
  await expect.poll(top).toBe('BillDetail');
  await back(page);
  await expect.poll(top).toBe('SelectRedPacketReceiveUserPage');
  await back(page);
  await expect(field(page, '金额')).toHaveValue('88');
});

test('the way back from the chat of an order leads to that order, and what was half written waits', async ({
  app,
  page,
}) => {
  const ways = ['BillDetail', 'Chat'];
  // The one that messages are about. Its room opens only later.
  const next = ordersOf(app.sandbox.world).find(({ stadium_id }) => stadium_id === 101)!;
  next.bill_status = 3;
  await enterRoom(app);
  await typed(app).fill('两小时');
  await back(page);
  await button(page, '球友互动').click();
  await expect(typed(app)).toHaveValue('两小时');
  Object.assign(next, { bill_status: 1, valid_time_end: orderOf(app).valid_time_end });
  await tap(app, '新订单', 101);
  await sees(page, `订单编号：${next.bill_code}`);
  await tapTwice(lastButton(page, '球友互动'));
  await expect.poll(() => stack(page)).toEqual([...ways, ...ways]);
  await expect(typed(app).last()).toHaveValue('');
  await back(page);
  await expect.poll(() => stack(page)).toEqual([...ways, 'BillDetail']);
  await sees(page, `订单编号：${next.bill_code}`);
});
