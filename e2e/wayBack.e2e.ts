import { ordersOf } from '../sandbox/data/orders';
import { hub } from '../sandbox/messaging/hub';
import { type App, expect, test } from './app';
import {
  agree,
  back,
  button,
  cancelOrder,
  choosePicture,
  enterPaidBy,
  enterVenue,
  field,
  fingerOn,
  lastButton,
  middleOf,
  openAtVenue,
  openRoute,
  sees,
  sent,
  stack,
  tap,
} from './steps';

const top = ({ page }: App) => stack(page).then((names) => names?.at(-1));

/** Two that are still to be played, the one that is pushed next first. Qian pays with his card. */
function soonOrders({ sandbox }: App) {
  const orders = ordersOf(sandbox.world).filter(({ stadium_id }) => stadium_id === 101);
  for (const order of orders.slice(0, 2))
    Object.assign(order, {
      bill_status: 1,
      status: 1,
      valid_time_start: '2027-05-13 10:00:00',
      valid_time_end: '2027-05-13 12:00:00',
      channel_code: 'stadium_balance',
      card_id: 6004,
      user_id: 8005,
      username: '钱多多',
      vip_name: '钱总',
      user_mobile: '13910010005',
    });
  return orders;
}

test('from what a card has paid the way back leads to that order', async ({ app, page }) => {
  await enterVenue(app);
  const [next, other] = soonOrders(app);
  await openRoute(page, 'BillDetail', { id: other!.id });
  await button(page, /^会员卡支付/).click();
  await expect.poll(() => top(app)).toBe('BalanceUsageDetail');
  await tap(app, '新订单', 101);
  await sees(page, `订单编号：${next!.bill_code}`);
  await lastButton(page, /^会员卡支付/).click();
  await expect.poll(() => top(app)).toBe('BalanceUsageDetail');
  await back(page);
  await expect.poll(() => top(app)).toBe('BillDetail');
  await cancelOrder(page);
  await expect.poll(() => sent(app, 'bill/cancel-by-manager')).toMatchObject([{ bill_id: String(next!.id) }]);
});

test('from the cards that a member has bought the way back leads to that member', async ({ app, page }) => {
  soonOrders(app);
  await openAtVenue(app, '/StadiumInfoSettingVip');
  await sees(page, '余额合计');
  await page.getByText('周先生').click();
  await button(page, /^会员卡.*购卡次数/).click();
  await expect.poll(() => top(app)).toBe('StadiumInfoSettingVipInfoRechargeList');
  await tap(app, '新订单', 101);
  await page
    .getByText(/钱总|钱多多/)
    .filter({ visible: true })
    .last()
    .click();
  await lastButton(page, /^会员卡.*购卡次数/).click();
  await expect.poll(() => top(app)).toBe('StadiumInfoSettingVipInfoRechargeList');
  await back(page);
  await expect.poll(() => top(app)).toBe('StadiumInfoSettingVipInfo');
  await lastButton(page, '添加线下消费记录').click();
  await field(page, '账单内容').fill('球拍');
  await field(page, '金额').fill('200');
  await field(page, '备注').fill('一支');
  await button(page, '添加').click();
  await button(page, '确定').click();
  await expect.poll(() => sent(app, 'stadium-balance/cost')).toMatchObject([{ card_id: '6004' }]);
});

test('from the red packets that were given the way back leads to the one that is being filled in', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  const [next, other] = soonOrders(app);
  async function fillIn(yuan: string) {
    await lastButton(page, '球友互动').click();
    await button(page, '更多').last().click();
    await button(page, '馆长红包').last().click();
    await field(page, '总金额').last().fill(yuan);
    await field(page, '红包个数').last().fill('1');
    await lastButton(page, '历史列表').click();
    await expect.poll(() => top(app)).toBe('RecordRedPacketPage');
  }
  await openRoute(page, 'BillDetail', { id: other!.id });
  await fillIn('88');
  await tap(app, '新订单', 101);
  await sees(page, `订单编号：${next!.bill_code}`);
  await fillIn('5');
  await back(page);
  await expect.poll(() => top(app)).toBe('CreateRedPacketPage');
  await lastButton(page, '发送红包').click();
  await button(page, '确定').click();
  await expect
    .poll(() => sent(app, 'red-packet/create'))
    .toMatchObject([{ total_fee: '500', bill_id: String(next!.id) }]);
});

test('from a film in a chat the way back leads to that chat', async ({ app, page }) => {
  await enterVenue(app);
  const [next, other] = soonOrders(app);
  const { world } = app.sandbox;
  async function openFilm(id: number) {
    await lastButton(page, '球友互动').click();
    const room = `bill-${id}`;
    await expect.poll(() => hub(world).opened).toBe(room);
    const film = { _lctype: -4, _lcattrs: { from_source: 'c', path: `http://films.test/${id}.mp4` } };
    hub(world).post(room, '8005', film as any);
    await lastButton(page, '播放视频').click();
    await expect.poll(() => top(app)).toBe('VideoPage');
  }
  await openRoute(page, 'BillDetail', { id: other!.id });
  await openFilm(other!.id);
  await tap(app, '新订单', 101);
  await sees(page, `订单编号：${next!.bill_code}`);
  await openFilm(next!.id);
  await back(page);
  await expect.poll(() => top(app)).toBe('Chat');
  await page.getByRole('textbox', { name: '聊天内容' }).last().fill('门的密码是1234');
  await page.keyboard.press('Enter');
  const said = (id: number) =>
    hub(world)
      .find(`bill-${id}`)!
      .messages.filter(({ content }) => content._lctext === '门的密码是1234').length;
  await expect.poll(() => [said(next!.id), said(other!.id)]).toEqual([1, 0]);
});

test('the orders of a settlement that is pushed close no form that lies over those of a former one', async ({
  app,
  page,
}) => {
  await enterPaidBy(app, 0);
  const openOrders = async () => {
    await tap(app, '结算完成', 104);
    await lastButton(page, /^普通订单/).click();
    await expect.poll(() => top(app)).toBe('BillListForHistorySettle');
  };
  await openOrders();
  await openRoute(page, 'HandBooking');
  await field(page, '订场球友手机').fill('13912345678');
  await openOrders();
  await back(page);
  await back(page);
  await expect(field(page, '订场球友手机')).toHaveValue(/^139/);
});

test('the arrow leads away from what is still being asked for or uploaded', async ({ app, page }) => {
  const finger = await fingerOn(page);
  const leave = async () => finger.tap(...(await middleOf(page.getByLabel('返回', { exact: true }).last())));
  const giveUp = async () => {
    // Just after a sheet has gone no tap counts.
    await expect(async () => {
      await leave();
      await expect(page.getByText('确定退出？')).toBeVisible({ timeout: 1000 });
    }).toPass();
    await agree(page);
  };
  await enterVenue(app);
  await openRoute(page, 'StadiumInfoSettingVip');
  const answer = app.sandbox.hold('stadium-vip/detail-info');
  await page.getByText('何静').click();
  await sees(page, '拼命加载中');
  await leave();
  await expect.poll(() => stack(page)).toEqual([]);
  await page.getByLabel('添加订场').click();
  await expect(field(page, '订场球友手机')).toBeVisible();
  answer();

  await openRoute(page, 'Bill', { from_source: 'bill' });
  await sees(page, '订单编号');
  const list = app.sandbox.hold('bill/list');
  await button(page, '导出').first().click();
  await sees(page, '正在计算中...');
  await leave();
  await expect(page.getByText('正在计算中...')).toHaveCount(0);
  list();

  await openRoute(page, 'StadiumManageUploadImagePage');
  const stored = app.sandbox.hold('cos/auth');
  await choosePicture(page.getByText('为了给球友更好的场馆展示').first());
  await sees(page, '上传文件中');
  await giveUp();
  await expect.poll(() => top(app)).not.toBe('StadiumManageUploadImagePage');
  await expect(page.getByText('上传文件中')).toHaveCount(0);
  stored();

  await openRoute(page, 'FaceTake');
  await button(page, '成功').click();
  await page.getByLabel('拍照').click();
  const kept = app.sandbox.hold('cos/auth');
  await page.getByText('保存', { exact: true }).click();
  await sees(page, '正在保存中');
  await giveUp();
  await expect(page.getByText('正在保存中')).toHaveCount(0);
  kept();
});

test('a picture that comes after its page was left takes no later one away', async ({ app, page }) => {
  await app.enter('13800000002');
  const choose = async () => {
    await openRoute(page, 'Feedback');
    await choosePicture(button(page, '添加图片'));
  };
  const first = app.sandbox.hold('cos/auth');
  await choose();
  await expect.poll(() => sent(app, 'cos/auth')).toHaveLength(1);
  await back(page);
  await expect.poll(() => stack(page)).toEqual([]);
  // The second one doesn't wait.
  app.sandbox.hold('cos/auth')();
  await choose();
  await sees(page, '1/4');
  first();
  await sees(page, '2/4');
});
