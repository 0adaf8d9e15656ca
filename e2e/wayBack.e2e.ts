import { ordersOf } from '../sandbox/data/orders';
import { hub } from '../sandbox/messaging/hub';
import { type App, expect, test } from './app';
import {
  agree,
  back,
  button,
  cancelOrder,
  choosePicture,
  createFinger,
  enterVenue,
  enterWithPayout,
  expectText,
  field,
  lastButton,
  middleOf,
  openAtVenue,
  openPush,
  openRoute,
  sentParams,
  stack,
} from './steps';

const top = ({ page }: App) => stack(page).then((names) => names?.at(-1));

/**
 * Turns the venue's first two orders into upcoming ones that Qian has paid with his membership card, and
 * returns all its orders. The next push message is about the first one.
 */
function makeOrdersUpcoming({ sandbox }: App) {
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

test('going back from a card payment returns to its order, not to one opened before', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  const [next, other] = makeOrdersUpcoming(app);
  await openRoute(page, 'BillDetail', { id: other!.id });
  await button(page, /^会员卡支付/).click();
  await expect.poll(() => top(app)).toBe('BalanceUsageDetail');
  await openPush(app, '新订单', 101);
  await expectText(page, `订单编号：${next!.bill_code}`);
  await lastButton(page, /^会员卡支付/).click();
  await expect.poll(() => top(app)).toBe('BalanceUsageDetail');
  await back(page);
  await expect.poll(() => top(app)).toBe('BillDetail');
  await cancelOrder(page);
  await expect
    .poll(() => sentParams(app, 'bill/cancel-by-manager'))
    .toMatchObject([{ bill_id: String(next!.id) }]);
});

test('going back from the card purchases of a member returns to that member, not to one opened before', async ({
  app,
  page,
}) => {
  makeOrdersUpcoming(app);
  await openAtVenue(app, '/StadiumInfoSettingVip');
  await expectText(page, '余额合计');
  await page.getByText('周先生').click();
  await button(page, /^会员卡.*购卡次数/).click();
  await expect.poll(() => top(app)).toBe('StadiumInfoSettingVipInfoRechargeList');
  await openPush(app, '新订单', 101);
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
  await expect.poll(() => sentParams(app, 'stadium-balance/cost')).toMatchObject([{ card_id: '6004' }]);
});

test('going back from the list of red packets returns to the form filled in last, not to an earlier one', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  const [next, other] = makeOrdersUpcoming(app);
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
  await openPush(app, '新订单', 101);
  await expectText(page, `订单编号：${next!.bill_code}`);
  await fillIn('5');
  await back(page);
  await expect.poll(() => top(app)).toBe('CreateRedPacketPage');
  await lastButton(page, '发送红包').click();
  await button(page, '确定').click();
  await expect
    .poll(() => sentParams(app, 'red-packet/create'))
    .toMatchObject([{ total_fee: '500', bill_id: String(next!.id) }]);
});

test('going back from a video in a chat returns to that chat, not to one opened before', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  const [next, other] = makeOrdersUpcoming(app);
  const { world } = app.sandbox;
  async function openVideo(id: number) {
    await lastButton(page, '球友互动').click();
    const room = `bill-${id}`;
    await expect.poll(() => hub(world).lastOpenedId).toBe(room);
    const videoMessage = { _lctype: -4, _lcattrs: { from_source: 'c', path: `http://films.test/${id}.mp4` } };
    hub(world).post(room, '8005', videoMessage as any);
    await lastButton(page, '播放视频').click();
    await expect.poll(() => top(app)).toBe('VideoPage');
  }
  await openRoute(page, 'BillDetail', { id: other!.id });
  await openVideo(other!.id);
  await openPush(app, '新订单', 101);
  await expectText(page, `订单编号：${next!.bill_code}`);
  await openVideo(next!.id);
  await back(page);
  await expect.poll(() => top(app)).toBe('Chat');
  await page.getByRole('textbox', { name: '聊天内容' }).last().fill('门的密码是1234');
  await page.keyboard.press('Enter');
  const countSent = (id: number) =>
    hub(world)
      .find(`bill-${id}`)!
      .messages.filter(({ content }) => content._lctext === '门的密码是1234').length;
  await expect.poll(() => [countSent(next!.id), countSent(other!.id)]).toEqual([1, 0]);
});

test('a form that is open above the orders of a settlement stays open when a push message leads to those of another one', async ({
  app,
  page,
}) => {
  await enterWithPayout(app, 0);
  const openOrders = async () => {
    await openPush(app, '结算完成', 104);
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

test('the back arrow leaves a page during a request or an upload', async ({ app, page }) => {
  const finger = await createFinger(page);
  const leave = async () => finger.tap(...(await middleOf(page.getByLabel('返回', { exact: true }).last())));
  const leaveWithoutSaving = async () => {
    // Tries again: taps are ignored for a moment after a sheet has closed.
    await expect(async () => {
      await leave();
      await expect(page.getByText('确定退出？')).toBeVisible({ timeout: 1000 });
    }).toPass();
    await agree(page);
  };
  await enterVenue(app);
  await openRoute(page, 'StadiumInfoSettingVip');
  const releaseMember = app.sandbox.holdReplies('stadium-vip/detail-info');
  await page.getByText('何静').click();
  await expectText(page, '拼命加载中');
  await leave();
  await expect.poll(() => stack(page)).toEqual([]);
  await page.getByLabel('添加订场').click();
  await expect(field(page, '订场球友手机')).toBeVisible();
  releaseMember();

  await openRoute(page, 'Bill', { from_source: 'bill' });
  await expectText(page, '订单编号');
  const list = app.sandbox.holdReplies('bill/list');
  await button(page, '导出').first().click();
  await expectText(page, '正在计算中...');
  await leave();
  await expect(page.getByText('正在计算中...')).toHaveCount(0);
  list();

  await openRoute(page, 'StadiumManageUploadImagePage');
  const releasePhoto = app.sandbox.holdReplies('cos/auth');
  await choosePicture(page.getByText('为了给球友更好的场馆展示').first());
  await expectText(page, '上传文件中');
  await leaveWithoutSaving();
  await expect.poll(() => top(app)).not.toBe('StadiumManageUploadImagePage');
  await expect(page.getByText('上传文件中')).toHaveCount(0);
  releasePhoto();

  await openRoute(page, 'FaceTake');
  await button(page, '成功').click();
  await page.getByLabel('拍照').click();
  const releaseFace = app.sandbox.holdReplies('cos/auth');
  await page.getByText('保存', { exact: true }).click();
  await expectText(page, '正在保存中');
  await leaveWithoutSaving();
  await expect(page.getByText('正在保存中')).toHaveCount(0);
  releaseFace();
});

/**
 * Chooses a picture, leaves the page while it uploads, then opens the page again and chooses another one.
 * Returns a function that lets the first upload continue.
 */
async function chooseTwice(app: App, name: string, openPage: () => Promise<unknown>) {
  const choose = async () => {
    await openPage();
    await choosePicture(button(app.page, name));
  };
  const first = app.sandbox.holdReplies('cos/auth');
  await choose();
  await expect.poll(() => sentParams(app, 'cos/auth')).toHaveLength(1);
  await back(app.page);
  await expect.poll(() => stack(app.page)).toEqual([]);
  // Hold no more responses: the second upload finishes at once, while the first one still waits.
  app.sandbox.holdReplies('cos/auth')();
  await choose();
  return first;
}

test('a picture that was still uploading when its page was left does not replace a later one', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  const first = await chooseTwice(app, '添加图片', () => openRoute(page, 'Feedback'));
  await expectText(page, '1/4');
  first();
  await expectText(page, '2/4');
});

test('a document that was still uploading when the application was left does not replace a later one', async ({
  app,
  page,
}) => {
  const card = '法人身份证人像面(正面)';
  await app.open();
  await app.agree();
  await app.signIn('13800000006');
  const first = await chooseTwice(app, `上传${card}`, () => button(page, '创建场馆').click());
  await expect(button(page, card)).toBeVisible();
  const uploaded = page.waitForResponse((reply) => reply.request().method() === 'PUT');
  first();
  await uploaded;
  await page.waitForTimeout(500);
  expect(sentParams(app, 'stadium-enter-manage/check-pic')).toHaveLength(1);
});
