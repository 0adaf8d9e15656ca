import { ordersOf } from '../sandbox/data/orders';
import { openPacket, packetsOf } from '../sandbox/data/redPackets';
import { hub } from '../sandbox/messaging/hub';
import { postPlatformMessage, postText } from '../sandbox/messaging/write';
import { stamp } from '../sandbox/replies';
import { type App, expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  enterVenue,
  expectText,
  expectToast,
  field,
  lastButton,
  openPush,
  openQuietClub,
  openRoute,
  sentParams,
  stack,
  tapTwice,
} from './steps';

const findUnfinishedOrder = (app: App) =>
  ordersOf(app.sandbox.world).find(
    ({ stadium_id, valid_time_end, bill_status }) =>
      stadium_id === 101 && bill_status === 1 && valid_time_end > stamp(),
  )!;

const chatInput = (app: App) => app.page.getByRole('textbox', { name: '聊天内容' });

async function openOrderChat(app: App) {
  await enterVenue(app);
  const { id } = findUnfinishedOrder(app);
  await openRoute(app.page, 'BillDetail', { id });
  await button(app.page, '球友互动').click();
  await checkScreen(app.page, '馆长，晚上停车方便吗？');
  return `bill-${id}`;
}

test('a manager talks with the players of an order, on two phones at once', async ({ app, page }) => {
  const roomId = await openOrderChat(app);
  const { world } = app.sandbox;
  const release = hub(world).holdOperation('send');
  await chatInput(app).fill('方便，两小时免费');
  await chatInput(app).press('Enter');
  await expectText(page, '方便，两小时免费');
  await expect(chatInput(app)).toHaveValue('');
  hub(world).disconnectAll();
  release();
  postText(world, roomId, '8002', '太好了，谢谢馆长');
  await expectText(page, '太好了，谢谢馆长');
  await expect(page.getByText('方便，两小时免费')).toHaveCount(1);
  await checkScreen(page, '太好了，谢谢馆长');

  const other = await app.newTab();
  await other.open();
  await other.page.getByText('飞羽智能羽毛球馆').click();
  await expect(other.page.getByLabel('添加订场')).toBeVisible();
  await openRoute(other.page, 'Chat', { chatParams: { orderId: String(findUnfinishedOrder(app).id) } });
  await expectText(other.page, '方便，两小时免费');
  // Messages can't be sent until the emoji have loaded.
  await expectText(other.page, '场地订好了😄');
  await chatInput(other).fill('晚上见');
  await button(other.page, '发送').dblclick();
  await expectText(page, '晚上见');
  await expect(page.getByText('晚上见')).toHaveCount(1);

  await chatInput(app).fill('到时候见');
  // A long press on a player mentions them.
  await lastButton(page, '吴敏').click({ delay: 900 });
  await expect(chatInput(app)).toHaveValue('到时候见@吴敏 ');

  await page.getByLabel('修改群名').click();
  await field(page, '群名').fill('周三 双打');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('heading', { name: '周三双打' })).toBeVisible();

  postPlatformMessage(world, roomId, { from: '8002', type: 'system', status: 'manager_forbidden' });
  await expectText(page, '已被球友屏蔽');
  findUnfinishedOrder(app).manager_forbidden = 1;
  await back(page);
  await button(page, '球友互动').click();
  await checkScreen(page, '您已被球友屏蔽，暂时看不到聊天内容');
  await expect(page.getByText('晚上见')).toHaveCount(0);
});

test('a click on the messages closes the open panel', async ({ app, page }) => {
  await openOrderChat(app);
  await button(page, '更多').click();
  await page.getByText('大家好，场地订好了').click();
  await expect(button(page, '馆长红包')).toBeHidden();
});

test('until the emoji have loaded, a chat can be read and the typed text is kept', async ({ app, page }) => {
  await page.route('**/emoji-*.js', (route) => route.abort());
  await openOrderChat(app);
  await expectText(page, '场地订好了:smile:');
  await chatInput(app).fill('好的😄');
  await button(page, '发送').click();
  await expectToast(page, '正在进入聊天，请稍后再发送');
  await expect(chatInput(app)).toHaveValue('好的😄');
  await page.unroute('**/emoji-*.js');
  await expect(async () => {
    await chatInput(app).press('Enter');
    await expect(chatInput(app)).toHaveValue('', { timeout: 500 });
  }).toPass();
  await expectText(page, '场地订好了😄');
});

test('a red packet is sent only once, and shows how many players have opened it', async ({ app, page }) => {
  await openOrderChat(app);
  await tapTwice(button(page, '更多'));
  await button(page, '馆长红包').click();
  await checkScreen(page, '本群共5人');
  await field(page, '总金额').fill('0.29');
  await field(page, '红包个数').fill('30');
  await button(page, '发送红包').click();
  await expectText(page, '红包个数不能大于群总人数');
  await field(page, '红包个数').fill('3');
  const release = app.sandbox.holdReplies('red-packet/create');
  await button(page, '发送红包').dblclick();
  await checkScreen(page, '红包确认');
  await button(page, '确定').dblclick();
  release();
  await expect.poll(() => stack(page)).toEqual(['BillDetail', 'Chat']);
  await expect(button(page, '馆长红包')).toHaveCount(0);
  expect(sentParams(app, 'red-packet/create')).toMatchObject([
    { bill_id: String(findUnfinishedOrder(app).id), total_fee: '29', total_count: '3', special_user_id: '0' },
  ]);

  const { world } = app.sandbox;
  openPacket(world, packetsOf(world)[0]!.id, { id: 8002, username: '吴敏' });
  await expectText(page, '“吴敏”领取了你的红包');
  await button(page, /Kovan有约，打球啦！/).click();
  await checkScreen(page, '已领取1/3');
});

test('players can be invited to an order from the phone book or by phone number', async ({ app, page }) => {
  await openOrderChat(app);
  await openRoute(page, 'InvitePage', {});
  await button(page, '成功').click();
  const addButtons = page.getByRole('button', { name: /^添加/ });
  await addButtons.first().waitFor();
  const count = await addButtons.count();
  // The second tap must not add the next player, who moves up to the same position.
  await addButtons.first().dblclick();
  await page.getByRole('button', { name: /^移除/ }).click();
  await expect(addButtons).toHaveCount(count);
  await page.getByRole('searchbox').fill('WF');
  await checkScreen(page, '通讯录里的好友');
  // The second tap must not hit the player who appears at the same position once the search has closed.
  await page.getByText('王芳', { exact: true }).dblclick();
  await expect(page.getByRole('searchbox')).toHaveValue('');
  for (const _ of ['new', 'chosen']) {
    await page.getByRole('searchbox').fill('13900001111');
    await button(page, '邀请').click();
  }
  await expectToast(page, '已是本场球友！');
  await button(page, '确认').click();
  await expect
    .poll(() => sentParams(app, 'c/bill/invite'))
    .toMatchObject([{ mobiles: ['13700021015', '13900001111'] }]);
});

test('a red packet for an order goes to its players, even with an unfinished one for a club underneath', async ({
  app,
  page,
}) => {
  // Make sure that the first order isn't over yet: the next push message is about it.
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

  await openPush(app, '新订单', 101);
  await expectText(page, '订单编号');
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
    .poll(() => sentParams(app, 'red-packet/create'))
    .toMatchObject([{ total_fee: '500', club_id: '0', bill_id: String(order.id) }]);

  await expect.poll(top).toBe('Chat');
  await back(page);
  await expect.poll(top).toBe('BillDetail');
  await back(page);
  await expect.poll(top).toBe('SelectRedPacketReceiveUserPage');
  await back(page);
  await expect(field(page, '金额')).toHaveValue('88');
});

test('going back from a chat leads to its own order, and an unsent message is kept', async ({
  app,
  page,
}) => {
  const orderAndChat = ['BillDetail', 'Chat'];
  // Push messages are about this order. It is cancelled for now, so that `openOrderChat` opens the chat of
  // another one.
  const next = ordersOf(app.sandbox.world).find(({ stadium_id }) => stadium_id === 101)!;
  next.bill_status = 3;
  await openOrderChat(app);
  await chatInput(app).fill('两小时');
  await back(page);
  await button(page, '球友互动').click();
  await expect(chatInput(app)).toHaveValue('两小时');
  Object.assign(next, { bill_status: 1, valid_time_end: findUnfinishedOrder(app).valid_time_end });
  await openPush(app, '新订单', 101);
  await expectText(page, `订单编号：${next.bill_code}`);
  await tapTwice(lastButton(page, '球友互动'));
  await expect.poll(() => stack(page)).toEqual([...orderAndChat, ...orderAndChat]);
  await expect(chatInput(app).last()).toHaveValue('');
  await back(page);
  await expect.poll(() => stack(page)).toEqual([...orderAndChat, 'BillDetail']);
  await expectText(page, `订单编号：${next.bill_code}`);
});
