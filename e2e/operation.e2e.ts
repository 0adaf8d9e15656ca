import { now } from 'kovan-util/clock';
import { settleTypes } from '@/stores/finance/codes';
import { routes } from '../sandbox/areas';
import { setAccountState } from '../sandbox/areas/finance/account';
import { ordersOf } from '../sandbox/data/orders';
import { stamp } from '../sandbox/replies';
import { type App, expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  enterVenue,
  enterWithPayout,
  expectText,
  expectToast,
  field,
  lastButton,
  openAsStaff,
  openRoute,
  receivePush,
  releaseBehindOrder,
  returnToApp,
  sentParams,
  simulate,
  stack,
  tapTwice,
} from './steps';

const recharge = 'payment/stadium-manage-recharge';
const featuresPath = 'product-features/list';
const listedFields = { apply_status: 0, is_fill_qualification: 1 };

/**
 * Signs in as the manager of a listed venue without robots, up to its home screen. `changes` overrides fields
 * of the venue.
 */
async function open(app: App, changes: object = {}) {
  Object.assign(app.sandbox.world.venue(107)!, listedFields, changes);
  await app.open();
  await app.agree();
  await app.signIn('13800000007');
}

const loggedPaths = (app: App) =>
  sentParams(app, 'log-notify/log').map(({ path }) => [path].flat().join(' '));

test('the tiles of the management system open once it has been bought', async ({ app, page }) => {
  await open(app);
  const untitled = { id: 9, title: null, content: '<p>更多功能</p>' };
  app.sandbox.reply(featuresPath, (call) => [
    ...(routes[`GET ${featuresPath}`]!(call) as object[]),
    untitled,
  ]);
  await button(page, '切换到经营管理系统').click();
  await lastButton(page, '好的').click();
  await checkScreen(page, '使用说明');
  await expect(button(page, '购买记录')).toHaveCount(0);
  await lastButton(page, /^团建包场/).click();
  await checkScreen(page, '不安装AI机器人，可独立使用该系统，服务费为300元/月。');
  await page.getByRole('tab', { name: '会员管理' }).click();
  await expectText(page, '每位会员的消费习惯帮您留住老客');
  await page.getByRole('tab', { name: '功能5' }).click();
  await expectText(page, '更多功能');

  await button(page, '立即购买').click();
  await lastButton(page, '取消').click();
  await expectText(page, '支付失败');
  await button(page, '立即购买').dblclick();
  await lastButton(page, '成功').click();
  await expectText(page, '支付成功');
  await expectText(page, '有效期至2026年06月13日');
  expect(sentParams(app, recharge)).toMatchObject([{ fee: '30000', stadium_id: '107' }, { fee: '30000' }]);
  await expect.poll(() => loggedPaths(app)).toContainEqual('切换到经营管理系统 查看“使用说明”');

  await lastButton(page, /^团建包场/).click();
  await expect.poll(() => stack(page)).toContain('StadiumGroundBookingWholeManagePage');
  await page.goBack();
  await button(page, '购买记录').click();
  await checkScreen(page, '系统有效期：2026.05.13-2026.06.13（1个月）');

  await button(page, '续费').click();
  await expect(button(page, '失败')).toBeVisible();
  // WeChat has received the payment but reports a failure to the app.
  await page.evaluate(() => {
    const order = (window as any).kovanSimulation.callsOf('wechat.pay').flat().at(-1);
    return fetch(order.sandbox.notifyUrl, { method: 'POST' });
  });
  await button(page, '失败').click();
  await expectText(page, '系统有效期：2026.06.13-2026.07.13（1个月）');
});

test('a subscription that ends while the phone is put away shows as expired', async ({ app, page }) => {
  await page.clock.install({ time: now().toDate() });
  await open(app, { expired_date: stamp(now().add(5, 'minute')) });
  await button(page, '切换到经营管理系统').click();
  await expectText(page, '有效期至2026年05月13日');
  // Changes the time without running timers, which stop while the phone sleeps.
  await page.clock.setSystemTime(now().add(5, 'minute').toDate());
  await returnToApp(page);
  await expectText(page, '已过期，续费后可继续使用');
  await lastButton(page, /^会员管理/).click();
  await expectText(page, '方式二');
  await button(page, '续费').click();
  await lastButton(page, '成功').click();
  await expectText(page, '支付成功');
  expect(sentParams(app, recharge)).toMatchObject([{ fee: '29900' }]);
});

test('the page 我的场馆 shows the venue, and leads to its tools', async ({ app, page }) => {
  await open(app, { his_bill_count: 3, stadium_status: 0, is_enable_manager_tessaro: 0 });
  const release = app.sandbox.holdReplies('stadium-enter-manage/info');
  await button(page, /^我的场馆/).click();
  await lastButton(page, '知道了').click();
  await expectText(page, '已下线');
  await expect(page.getByText('4片')).toHaveCount(0);
  release();
  await checkScreen(page, '4片');
  await expectText(page, '累次球友访问');

  await button(page, '聚合营销').click();
  await expectText(page, '暂无权限，请联系客服');
  app.sandbox.world.venue(107)!.is_enable_manager_tessaro = 1;
  await button(page, /^订单管理/).click();
  await expect.poll(() => stack(page)).toContain('BillPure');
  await button(page, '添加订场').click();
  await expect(field(page, '订场球友手机')).toBeVisible();
  await page.goBack();
  await page.goBack();
  await expectText(page, '暂无新订单');
  // Repeats the tap: until the page has loaded the new permission, a tap only shows that it is missing.
  await expect(async () => {
    const isOpen = (await stack(page))?.includes('TemplatePickPage');
    if (!isOpen) await button(page, '聚合营销').click({ timeout: 1000 });
    await expect.poll(() => stack(page), { timeout: 1000 }).toContain('TemplatePickPage');
  }).toPass();
  await page.goBack();

  await button(page, 'AI机器人收录说明').click();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: '收录说明' })).toBeVisible();
  expect(page.url()).not.toContain('token');
  await back(page);
  await button(page, /^场馆管理/).click();
  await expect.poll(() => loggedPaths(app)).toContainEqual('查看上线馆首页(去看看) 修改场馆信息');
});

test('both home screens of a venue without robots show new orders as they arrive', async ({ app, page }) => {
  const record = 'stadium-enter-manage/info';
  app.sandbox.reply(record, { code: 500, message: '服务器忙' });
  await open(app);
  await expectText(page, '服务器忙');
  app.sandbox.reply(record);
  const order = async (new_bill_count: number) => {
    app.sandbox.world.venue(107)!.new_bill_count = new_bill_count;
    await receivePush(app, '新订单', 107);
  };
  await order(1);
  await expectText(page, '您有1个新订单');
  await expect(page.getByText('服务器忙')).toHaveCount(0);
  await button(page, /^我的场馆/).click();
  await expectText(page, '您有1个新订单!');
  for (const one of ordersOf(app.sandbox.world)) one.stadium_id = 107;
  await order(2);
  await expectText(page, '您有2个新订单!');
  await expect(button(page, /^未结束订单/)).not.toContainText('0.00');
});

test('a typed price is kept when figures of the page underneath arrive late', async ({ app, page }) => {
  const figuresPath = 'stadium-statistics/management';
  await open(app);
  const release = app.sandbox.holdReplies(figuresPath);
  await button(page, /^我的场馆/).click();
  await expect.poll(() => sentParams(app, figuresPath).length).toBeGreaterThan(0);
  await button(page, /^场馆管理/).click();
  await lastButton(page, /^营业信息/).click();
  await page.getByRole('group', { name: '第1项' }).getByLabel('价格').fill('66');
  release();
  await page.waitForTimeout(1000);
  await lastButton(page, '提交设置').click();
  await expectToast(page, '提交成功～');
  const price = app.sandbox.world.prices.find(({ stadium_id }) => stadium_id === 107);
  expect(price).toMatchObject({ price: 6600 });
});

test('a transfer is possible only after a receiving account has been bound', async ({ app, page }) => {
  await enterWithPayout(app, settleTypes.bank);
  setAccountState(app.sandbox.world, app.sandbox.world.venue(104)!, 'unbound');
  await openRoute(page, 'WechatStadiumManagePage');
  await checkScreen(page, '收款帐号未绑定');
  await button(page, '结算转出').click();
  await checkScreen(page, '绑定后可立即转出账户余额');
  await lastButton(page, '去绑定').click();
  await expect.poll(() => stack(page)).toEqual(['WechatStadiumManagePage', 'MoneyCollectSettingPage']);
  setAccountState(app.sandbox.world, app.sandbox.world.venue(104)!, 'bound');
  await page.goBack();
  await expectText(page, '中国工商银行(5678)');
  await button(page, '结算转出').click();
  await expect.poll(() => stack(page)).toEqual(['WechatStadiumManagePage', 'AccountTobeSettledNew']);
});

test('the account shows the amount that can still be transferred out', async ({ app, page }) => {
  const detail = 'settlement-record/item-detail';
  await enterWithPayout(app, settleTypes.wechat);
  app.sandbox.reply(detail, { code: 500, message: '对账单读取失败' }, routes[`GET ${detail}`]!);
  await openRoute(page, 'WechatStadiumManagePage');
  await expectText(page, '对账单读取失败');
  await expectText(page, '5片');
  await lastButton(page, '对账单读取失败').click();
  const account = page.getByText('场馆账户', { exact: true }).locator('../../..');
  await expect(account).toContainText('904.02 元');

  await button(page, '结算转出').click();
  await button(page, '提交转出').click();
  await lastButton(page, '立即转出').click();
  await lastButton(page, '确定').click();
  await expect.poll(() => stack(page)).toEqual(['WechatStadiumManagePage']);
  await expect(account).toContainText(/^场馆账户.*0\.00 元/);

  // Waits until the whole page has loaded: only the return to the app may show the new orders.
  await page.waitForTimeout(1000);
  app.sandbox.world.venue(104)!.new_bill_count = 2;
  await returnToApp(page);
  await expectText(page, '您有2个新订单!');
});

test('leaving a venue without robots returns to the venue of the home screen underneath', async ({
  app,
  page,
}) => {
  const staff = { user: 7, role_id: 2, role_name: '馆长' };
  for (const id of [102, 104]) app.sandbox.world.venue(id)!.staff.push(staff);
  app.sandbox.world.venue(104)!.apply_status = 0;
  await open(app, { expired_date: stamp(now().add(9, 'day')) });
  await page.getByText('城东羽毛球俱乐部').click();
  await expect(page.getByLabel('添加订场')).toBeVisible();
  const switchTo = async (name: string) => {
    await lastButton(page, /^菜单/).click();
    await page.getByText('切换', { exact: true }).last().click();
    await page.getByRole('dialog').getByText(name).click();
  };
  await switchTo('东湖羽毛球馆');
  await button(page, /^我的场馆/).dblclick();
  await expectText(page, '010-64780107');
  await page.goBack();
  await button(page, '切换到经营管理系统').click();
  await lastButton(page, '切换到AI机器人首页').click();
  await expectText(page, 'Hello,');
  await expect.poll(() => stack(page)).toEqual(['IntroIndexUnEntryPage']);
  const current = () => sentParams(app, 'stadium/info').at(-1)?.stadium_id;
  expect(current()).toBe('107');
  await switchTo('南苑羽毛球馆');
  await button(page, /^我的场馆.*南苑/).click();
  await expect.poll(current).toBe('104');
  await expect.poll(async () => (await stack(page))?.length).toBe(2);
  await page.goBack();
  // Going back has to work even while the servers fail.
  app.sandbox.reply('stadium/info', { code: 500, message: '服务器忙' });
  await page.goBack();
  await expect.poll(current).toBe('102');
  await page.getByLabel('添加订场').click();
  await expect.poll(() => sentParams(app, 'stadium-ground/list').at(-1)?.stadium_id).toBe('102');
  await page.goBack();
  await lastButton(page, /^菜单/).click();
  await expect(lastButton(page, /^城东羽毛球俱乐部/)).toBeVisible();

  app.sandbox.reply('stadium/info');
  await page.getByText('切换', { exact: true }).last().click();
  await page.getByRole('dialog').getByText('东湖羽毛球馆').click();
  await button(page, /^我的场馆/).click();
  await expectText(page, '010-64780107');
  await page.reload();
  await page.getByText('城东羽毛球俱乐部').click();
  await expectText(page, '010-64780107');
  await expect.poll(() => stack(page)).toEqual(['WechatStadiumManagePage']);
  await page.goBack();
  await expect.poll(current).toBe('102');
});

test('staff without permissions can open none of the tools', async ({ app, page }) => {
  await openAsStaff(app);
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await openRoute(page, 'WechatStadiumModulesPage');
  for (const tile of [
    '团建包场',
    '培训管理',
    '绑线管理',
    '会员管理',
    '球友管理',
    '俱乐部管理',
    '场馆城市排名',
    '子账号管理',
  ]) {
    await lastButton(page, new RegExp(`^${tile}`)).click();
    await expectText(page, '无权限访问');
    await expect(page.getByText('无权限访问')).toHaveCount(0);
  }
  await openRoute(page, 'WechatStadiumManageMarket');
  await button(page, '精准营销').click();
  await expectText(page, '无权限访问');
  expect(await stack(page)).toEqual(['WechatStadiumModulesPage', 'WechatStadiumManageMarket']);
});

test('each card about the new features must be marked as read', async ({ app, page }) => {
  await app.openAndSignIn('13800000004');
  await app.open('/ApplyCheckSuccessOpenedActionPage');
  await checkScreen(page, '经营管理云系统');
  const checkboxes = page.getByRole('checkbox');
  for (const checkbox of (await checkboxes.all()).slice(0, 3)) await checkbox.click();
  await page.goBack();
  await button(page, /进入我的场馆/).click();
  await expectText(page, '“AI片场服务”未阅读');
  await checkboxes.last().click();
  await button(page, /进入我的场馆/).click();
  await expect.poll(() => stack(page)).toEqual([]);
  await openRoute(page, 'ApplyCheckSuccessOpenedActionPage', { optType: 1 });
  await expect(button(page, '知道了')).toBeVisible();
  await expect(checkboxes).toHaveCount(0);
  await page.goBack();
  await expect.poll(() => stack(page)).toEqual([]);
});

test('without an approved venue, the page about new features leads back to the home screen', async ({
  app,
  page,
}) => {
  await open(app);
  await expectText(page, '您的场馆已被AI机器人收录！');
  await openRoute(page, 'ApplyCheckSuccessOpenedActionPage');
  await expectText(page, '经营管理云系统');
  for (const checkbox of await page.getByRole('checkbox').all()) await checkbox.click();
  await button(page, /进入我的场馆/).click();
  await expect.poll(() => stack(page)).toEqual([]);
  await expectText(page, '您的场馆已被AI机器人收录！');
});

test('an order opened by a message stays on top while a face photo is saved underneath', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  await openRoute(page, 'FaceTake');
  await button(page, '成功').click();
  await tapTwice(button(page, '拍照'));
  const release = app.sandbox.holdReplies('cos/auth');
  await button(page, '保存').click();
  await expect.poll(() => app.sandbox.sent('cos/auth')).toHaveLength(1);
  await releaseBehindOrder(app, release);
  await expectToast(page, '保存成功');
  expect(await stack(page)).toEqual(['FaceTake', 'BillDetail']);
});

test('a face photo is taken, kept if saving it fails, and shown when its screen is opened again', async ({
  app,
  page,
}) => {
  const update = 'stadium-user/update-face';
  await app.openAndSignIn('13800000002');
  await openRoute(page, 'UserProfile');
  await button(page, /^脸部识别/).click();
  await checkScreen(page, '请确保是本人操作');
  await button(page, '刷脸验证').click();
  await button(page, '成功').click();
  await tapTwice(button(page, '拍照'));
  app.sandbox.reply(update, { code: 400, message: '服务器繁忙' }, routes[`POST ${update}`]!);
  await button(page, '保存').click();
  await expectText(page, '服务器繁忙');
  await button(page, '保存').dblclick();
  await expectText(page, '保存成功');
  await expect(button(page, '脸部识别')).toBeVisible();
  await expect.poll(() => stack(page)).toEqual(['UserProfile']);
  expect(sentParams(app, update)).toHaveLength(2);

  await button(page, '脸部识别').click();
  await checkScreen(page, '露出额头');
  await expect(page.getByRole('img', { name: '人脸照片' })).toBeVisible();
  await page.goBack();
  await openRoute(page, 'StadiumFaceTake');
  await expect(button(page, '重拍')).toBeVisible();
  await expect(button(page, '保存')).toHaveCount(0);
  await simulate(page, 'camera.sample', undefined);
  await tapTwice(button(page, '重拍'));
  await expect(button(page, '拍照')).toBeEnabled();
});
