import { toYuanWithFen, yuanToFen } from 'kovan-util/money';
import { itemOf, makeProject, projectsOf } from '../sandbox/areas/upgrade';
import { equipmentOf } from '../sandbox/data/equipment';
import { ordersOf } from '../sandbox/data/orders';
import { listed } from '../sandbox/data/venues';
import { type App, expect, test } from './app';
import {
  back,
  button,
  choosePicture,
  chooseVenue,
  enterVenue,
  expectText,
  expectToast,
  field,
  lastButton,
  openPush,
  openRoute,
  sentParams,
  stack,
} from './steps';

const [startVenue, otherVenue] = ['城东羽毛球俱乐部', '飞羽智能羽毛球馆'];

/**
 * Changes the order that the next push message is about, and returns it: its playing time has begun, its
 * player is a member with cards, and all courts are still closed.
 */
function startPlay({ sandbox: { world } }: App) {
  const order = ordersOf(world).find(({ stadium_id }) => stadium_id === 101)!;
  Object.assign(order, {
    user_id: 8001,
    bill_status: 1,
    status: 1,
    valid_time_start: '2026-05-13 10:00:00',
    valid_time_end: '2026-05-13 12:00:00',
  });
  for (const court of equipmentOf(world).mains) court.status = 0;
  return order;
}

test('after a message about the other venue is opened, all requests go to that venue', async ({
  app,
  page,
}) => {
  await enterVenue(app, startVenue);
  const { id, bill_code } = startPlay(app);
  await openPush(app, '新订单', 101);
  await expectText(page, `已切换到“${otherVenue}”`);
  await expectText(page, `订单编号：${bill_code}`);
  const before = app.sandbox.sent().length;

  await button(page, '开场').click();
  await expectText(page, '已开场,祝您打球愉快');
  expect(sentParams(app, 'local/ground-open')).toMatchObject([{ id: String(id), stadium_id: '101' }]);

  await button(page, /^周先生/).click({ position: { x: 30, y: 30 } });
  await button(page, '编辑会员资料').click();
  await field(page, '备注名（会员名称）').fill('周队长');
  await button(page, '保存').click();
  await button(page, '确定').click();
  await expectText(page, '周队长');

  await button(page, /^余额 ¥880.00/).click();
  await back(page);
  const month = await page.getByText('本月消费: ¥').filter({ visible: true }).first().innerText();
  const spent = yuanToFen(month.split('¥')[1]!);
  await lastButton(page, '添加线下消费记录').click();
  await field(page, '账单内容').fill('球拍');
  await field(page, '金额').fill('19.99');
  await field(page, '备注').fill('一支');
  await button(page, '添加').click();
  await button(page, '确定').click();
  await expectText(page, `本月消费: ¥${toYuanWithFen(spent + 1999)}`);

  for (const path of ['stadium-vip/update-info', 'stadium-balance/cost', 'stadium-balance/vip-card'])
    expect(sentParams(app, path).at(-1)).toMatchObject({ stadium_id: '101' });
  const strayRequests = app.sandbox
    .sent()
    .slice(before)
    .filter(({ params }) => params.stadium_id && String(params.stadium_id) !== '101');
  expect(strayRequests).toEqual([]);

  while ((await stack(page))?.length) await back(page);
  await lastButton(page, /^菜单/).click();
  await expect(page.getByText(otherVenue).last()).toBeInViewport();
});

test('a message about another venue closes an unfinished booking only after a confirmation', async ({
  app,
  page,
}) => {
  await enterVenue(app, startVenue);
  await button(page, '添加订场').click();
  await field(page, '订场球友手机').fill('13910010009');
  const tapMessageAndAnswer = async (text: string) => {
    await openPush(app, '新订单', 101);
    await expectText(page, `切换到“${otherVenue}”？`);
    await button(page, text).click();
  };
  await tapMessageAndAnswer('取消');
  await expect(field(page, '订场球友手机')).toHaveValue('139 1001 0009');
  // This message asks the manager to choose a venue.
  await openPush(app, '入驻审核通过', 101);
  await expectText(page, '请选择');
  await button(page, '取消').click();
  await expect.poll(() => stack(page)).toEqual(['HandBooking']);
  await tapMessageAndAnswer('确定');
  await expectText(page, `已切换到“${otherVenue}”`);
  await expect.poll(() => stack(page)).toEqual(['BillDetail']);
});

/** Switches to the other venue through the menu of the home screen. */
async function switchToOtherVenue(app: App) {
  const { page } = app;
  await chooseVenue(page, otherVenue);
  await expect.poll(() => sentParams(app, 'stadium-statistics/main').at(-1)?.stadium_id).toBe('101');
}

test("the browser's back and forward buttons never open a screen from before a change of venue", async ({
  app,
  page,
}) => {
  await enterVenue(app, startVenue);
  await openRoute(page, 'StadiumInfoSettingVip');
  await expect.poll(() => stack(page)).toEqual(['StadiumInfoSettingVip']);
  await page.goBack();
  await expect.poll(() => stack(page)).toEqual([]);
  await switchToOtherVenue(app);
  await page.evaluate(() => history.forward());
  await page.waitForTimeout(500);
  expect(await stack(page)).toEqual([]);

  await openRoute(page, 'StadiumInfoSettingVip');
  await openRoute(page, 'HandBooking');
  await expect.poll(() => stack(page)).toHaveLength(2);
  await openPush(app, '新订单', 102);
  await expectText(page, `已切换到“${startVenue}”`);
  await expect.poll(() => stack(page)).toEqual(['BillDetail']);
  for (let steps = 0; steps < 2; steps++) {
    await page.goBack();
    await page.waitForTimeout(500);
    expect(await stack(page)).toEqual([]);
  }
  await page.goForward();
  await page.goForward();
  await expect.poll(() => stack(page)).toEqual(['BillDetail']);
});

test('going back after a reload does not undo a change of venue either', async ({ app, page }) => {
  await enterVenue(app, startVenue);
  await openRoute(page, 'StadiumInfoSettingVip');
  await openRoute(page, 'HandBooking');
  await page.reload();
  await page.getByText(startVenue).click();
  await expect.poll(() => stack(page)).toEqual(['HandBooking']);
  // Waits for the home screen: the dialog stays open until it is ready.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.goBack();
  await expect.poll(() => stack(page)).toEqual([]);
  await switchToOtherVenue(app);
  await page.goBack();
  await page.waitForTimeout(1000);
  expect([await stack(page), sentParams(app, 'stadium/info').at(-1)]).toMatchObject([
    [],
    { stadium_id: '101' },
  ]);
});

test('closing the account from the home screen of a venue without robots closes that venue', async ({
  app,
  page,
}) => {
  Object.assign(app.sandbox.world.venue(101)!, { ...listed, apply_status: 0 });
  await enterVenue(app, startVenue);
  await openRoute(page, 'IntroIndexUnEntryPage', { stadiumId: 101 });
  await lastButton(page, /^菜单/).click();
  await lastButton(page, /编辑$/).click();
  await button(page, /^账号/).click();
  await button(page, /^注销账号/).click();
  await lastButton(page, '申请').click();
  await expectText(page, `将注销“${otherVenue}”`);
  await lastButton(page, '确定').click();
  await expectText(page, '注销申请已提交');
  expect(sentParams(app, 'user/logoff-apply')).toMatchObject([{ stadium_id: '101' }]);
});

test('a deposit paid from the home screen of a venue without robots is paid for that venue', async ({
  app,
  page,
}) => {
  Object.assign(app.sandbox.world.venue(101)!, { ...listed, apply_status: 0 });
  await enterVenue(app, '城东羽毛球俱乐部');
  // Switches to another venue, as 切换 in the menu does.
  await openRoute(page, 'IntroIndexUnEntryPage', { stadiumId: 101 });
  await expectText(page, '我的场馆');
  await lastButton(page, /^菜单/).click();
  await expect(lastButton(page, /切换$/)).toContainText('飞羽智能羽毛球馆');

  // The menu must not show the agreements: they would still be those of 城东羽毛球俱乐部.
  await expect(page.getByText('协议与规定')).toHaveCount(0);
  app.sandbox.reply('stadium/info', { code: 500, message: '服务器忙' });
  await lastButton(page, '设置').click();
  await expect.poll(() => stack(page)).toEqual(['IntroIndexUnEntryPage', 'Setting']);
  await back(page);
  await lastButton(page, 'AI盒子押金').click();
  await expectToast(page, '服务器忙');
  expect(await stack(page)).toEqual(['IntroIndexUnEntryPage']);
  app.sandbox.reply('stadium/info');
  await lastButton(page, 'AI盒子押金').click();
  await page.getByRole('checkbox').check();
  await page.getByRole('button', { name: /确定支付/ }).click();
  await expect
    .poll(() => sentParams(app, 'payment/stadium-deposit-recharge'))
    .toMatchObject([{ stadium_id: '101', fee: '500000' }]);
});

test("a picture whose upload ends after a change of venue is not added to the new venue's documents", async ({
  app,
  page,
}) => {
  const { world } = app.sandbox;
  world.venue(106)!.staff.push({ user: 1, role_id: 2, role_name: '馆长' });
  for (const id of [102, 106]) {
    projectsOf(world).set(id, makeProject(id));
    Object.assign(itemOf(projectsOf(world).get(id)!, 1), { status: '1' });
  }
  // Marks the agreement as downloaded.
  await page.addInitScript(() =>
    localStorage.setItem('kovan:u1:stadiumCooperationConfirmInvest102with|kovan', 'true'),
  );
  await enterVenue(app, startVenue);
  await openRoute(page, 'StadiumInfoSettingAIInvestProgress');
  const release = app.sandbox.holdReplies('cos/auth');
  await choosePicture(button(page, '添加图片'));
  await expect.poll(() => sentParams(app, 'cos/auth').length).toBeGreaterThan(0);
  await openPush(app, '系统消息', 106);
  await expectToast(page, '已切换到“北苑羽毛球馆”');
  const uploaded = page.waitForResponse((reply) => reply.request().method() === 'PUT');
  release();
  await uploaded;
  await openRoute(page, 'StadiumInfoSettingAIInvestProgress');
  await expect(button(page, '添加图片')).toBeVisible();
  await expect(button(page, '图片1')).toHaveCount(0);
});

test('a change of venue during the investment agreement creates no agreement for the new venue', async ({
  app,
  page,
}) => {
  const savedFor = () =>
    sentParams(app, 'stadium/saveinvestmentagreementcontent').map(({ stadium_id }) => stadium_id);
  await enterVenue(app, startVenue);
  await openRoute(page, 'StadiumInfoSettingAI');
  await expect.poll(savedFor).toEqual(['102']);
  await openPush(app, '新订单', 101);
  await expectToast(page, `已切换到“${otherVenue}”`);
  // The first request for an agreement.
  expect(sentParams(app, 'closure-time-setting/list')).toHaveLength(1);
  expect(savedFor()).toEqual(['102']);
});
