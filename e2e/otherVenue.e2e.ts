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
  field,
  lastButton,
  openRoute,
  sees,
  sent,
  stack,
  tap,
  told,
} from './steps';

const [here, there] = ['城东羽毛球俱乐部', '飞羽智能羽毛球馆'];

/** The order of which the next message tells has begun, for a member with cards. No court is open yet. */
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

test('from a message of the other venue all that follows happens there', async ({ app, page }) => {
  await enterVenue(app, here);
  const { id, bill_code } = startPlay(app);
  await tap(app, '新订单', 101);
  await sees(page, `已切换到“${there}”`);
  await sees(page, `订单编号：${bill_code}`);
  const before = app.sandbox.sent().length;

  await button(page, '开场').click();
  await sees(page, '已开场,祝您打球愉快');
  expect(sent(app, 'local/ground-open')).toMatchObject([{ id: String(id), stadium_id: '101' }]);

  await button(page, /^周先生/).click({ position: { x: 30, y: 30 } });
  await button(page, '编辑会员资料').click();
  await field(page, '备注名（会员名称）').fill('周队长');
  await button(page, '保存').click();
  await button(page, '确定').click();
  await sees(page, '周队长');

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
  await sees(page, `本月消费: ¥${toYuanWithFen(spent + 1999)}`);

  for (const path of ['stadium-vip/update-info', 'stadium-balance/cost', 'stadium-balance/vip-card'])
    expect(sent(app, path).at(-1)).toMatchObject({ stadium_id: '101' });
  const elsewhere = app.sandbox
    .sent()
    .slice(before)
    .filter(({ params }) => params.stadium_id && String(params.stadium_id) !== '101');
  expect(elsewhere).toEqual([]);

  while ((await stack(page))?.length) await back(page);
  await lastButton(page, /^菜单/).click();
  await expect(page.getByText(there).last()).toBeInViewport();
});

test('a booking that a customer is on the phone for is not left without a question', async ({
  app,
  page,
}) => {
  await enterVenue(app, here);
  await button(page, '添加订场').click();
  await field(page, '订场球友手机').fill('13910010009');
  const answer = async (text: string) => {
    await tap(app, '新订单', 101);
    await sees(page, `切换到“${there}”？`);
    await button(page, text).click();
  };
  await answer('取消');
  await expect(field(page, '订场球友手机')).toHaveValue('139 1001 0009');
  // This one asks where to work.
  await tap(app, '入驻审核通过', 101);
  await sees(page, '请选择');
  await button(page, '取消').click();
  await expect.poll(() => stack(page)).toEqual(['HandBooking']);
  await answer('确定');
  await sees(page, `已切换到“${there}”`);
  await expect.poll(() => stack(page)).toEqual(['BillDetail']);
});

/** By the menu of the home. */
async function goThere(app: App) {
  const { page } = app;
  await chooseVenue(page, there);
  await expect.poll(() => sent(app, 'stadium-statistics/main').at(-1)?.stadium_id).toBe('101');
}

test("the browser's back and forward lead past no switch", async ({ app, page }) => {
  await enterVenue(app, here);
  await openRoute(page, 'StadiumInfoSettingVip');
  await expect.poll(() => stack(page)).toEqual(['StadiumInfoSettingVip']);
  await page.goBack();
  await expect.poll(() => stack(page)).toEqual([]);
  await goThere(app);
  await page.evaluate(() => history.forward());
  await page.waitForTimeout(500);
  expect(await stack(page)).toEqual([]);

  await openRoute(page, 'StadiumInfoSettingVip');
  await openRoute(page, 'HandBooking');
  await expect.poll(() => stack(page)).toHaveLength(2);
  await tap(app, '新订单', 102);
  await sees(page, `已切换到“${here}”`);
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

test('after a reload the way back undoes no switch either', async ({ app, page }) => {
  await enterVenue(app, here);
  await openRoute(page, 'StadiumInfoSettingVip');
  await openRoute(page, 'HandBooking');
  await page.reload();
  await page.getByText(here).click();
  await expect.poll(() => stack(page)).toEqual(['HandBooking']);
  // The home is still being prepared.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.goBack();
  await expect.poll(() => stack(page)).toEqual([]);
  await goThere(app);
  await page.goBack();
  await page.waitForTimeout(1000);
  expect([await stack(page), sent(app, 'stadium/info').at(-1)]).toMatchObject([[], { stadium_id: '101' }]);
});

test('who closes his account at the home of a venue without robots closes that venue', async ({
  app,
  page,
}) => {
  Object.assign(app.sandbox.world.venue(101)!, { ...listed, apply_status: 0 });
  await enterVenue(app, here);
  await openRoute(page, 'IntroIndexUnEntryPage', { stadiumId: 101 });
  await lastButton(page, /^菜单/).click();
  await lastButton(page, /编辑$/).click();
  await button(page, /^账号/).click();
  await button(page, /^注销账号/).click();
  await lastButton(page, '申请').click();
  await sees(page, `将注销“${there}”`);
  await lastButton(page, '确定').click();
  await sees(page, '注销申请已提交');
  expect(sent(app, 'user/logoff-apply')).toMatchObject([{ stadium_id: '101' }]);
});

test('the deposit that is paid from the home of a venue without robots is that of this venue', async ({
  app,
  page,
}) => {
  Object.assign(app.sandbox.world.venue(101)!, { ...listed, apply_status: 0 });
  await enterVenue(app, '城东羽毛球俱乐部');
  // As 切换 in the menu does.
  await openRoute(page, 'IntroIndexUnEntryPage', { stadiumId: 101 });
  await sees(page, '我的场馆');
  await lastButton(page, /^菜单/).click();
  await expect(lastButton(page, /切换$/)).toContainText('飞羽智能羽毛球馆');

  // Those of the venue that is current still.
  await expect(page.getByText('协议与规定')).toHaveCount(0);
  app.sandbox.reply('stadium/info', { code: 500, message: '服务器忙' });
  await lastButton(page, '设置').click();
  await expect.poll(() => stack(page)).toEqual(['IntroIndexUnEntryPage', 'Setting']);
  await back(page);
  await lastButton(page, 'AI盒子押金').click();
  await told(page, '服务器忙');
  expect(await stack(page)).toEqual(['IntroIndexUnEntryPage']);
  app.sandbox.reply('stadium/info');
  await lastButton(page, 'AI盒子押金').click();
  await page.getByRole('checkbox').check();
  await page.getByRole('button', { name: /确定支付/ }).click();
  await expect
    .poll(() => sent(app, 'payment/stadium-deposit-recharge'))
    .toMatchObject([{ stadium_id: '101', fee: '500000' }]);
});

test("a picture that comes late is none of the other venue's papers", async ({ app, page }) => {
  const { world } = app.sandbox;
  world.venue(106)!.staff.push({ user: 1, role_id: 2, role_name: '馆长' });
  for (const id of [102, 106]) {
    projectsOf(world).set(id, makeProject(id));
    Object.assign(itemOf(projectsOf(world).get(id)!, 1), { status: '1' });
  }
  // The agreement has been downloaded.
  await page.addInitScript(() =>
    localStorage.setItem('kovan:u1:stadiumCooperationConfirmInvest102with|kovan', 'true'),
  );
  await enterVenue(app, here);
  await openRoute(page, 'StadiumInfoSettingAIInvestProgress');
  const release = app.sandbox.hold('cos/auth');
  await choosePicture(button(page, '添加图片'));
  await expect.poll(() => sent(app, 'cos/auth').length).toBeGreaterThan(0);
  await tap(app, '系统消息', 106);
  await told(page, '已切换到“北苑羽毛球馆”');
  const stored = page.waitForResponse((reply) => reply.request().method() === 'PUT');
  release();
  await stored;
  await openRoute(page, 'StadiumInfoSettingAIInvestProgress');
  await expect(button(page, '添加图片')).toBeVisible();
  await expect(button(page, '图片1')).toHaveCount(0);
});
