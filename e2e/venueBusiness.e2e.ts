import type { Page } from '@playwright/test';
import { ordersOf } from '../sandbox/data/orders';
import { type App, expect, giveCourts, test } from './app';
import { expectAccessible } from './axe';
import { expectToast, lastButton, openAsStaff, openRoute } from './steps';

const record = 'stadium-enter-manage/info';
const saveGroundsPath = 'stadium/add-stadium-ground';
const saveBusinessPath = 'stadium/add-stadium-business';

const price = (page: Page, number: number) => page.getByRole('group', { name: `第${number}项` });
const row = (page: Page, number: number, label: string) =>
  price(page, number).getByText(label, { exact: true });
const back = (page: Page) => page.getByLabel('返回').last().click();
const groundsOf = ({ sandbox }: App) => sandbox.world.grounds.filter(({ stadium_id }) => stadium_id === 104);
const pricesOf = ({ sandbox }: App) => sandbox.world.prices.filter(({ stadium_id }) => stadium_id === 104);

async function open(app: App, mobile = '13800000004') {
  await openByUrl(app, 'StadiumManagePage', mobile);
  await lastButton(app.page, /^营业信息/).click();
}

async function openByUrl(app: App, route: string, mobile = '13800000004') {
  await app.open(`/${route}`);
  await app.agree();
  await app.signIn(mobile);
}

async function chooseAllGrounds(page: Page, ...numbers: number[]) {
  for (const number of numbers) {
    await row(page, number, '片场').click();
    await lastButton(page, '确定').click();
    await expect(price(page, number).getByText('全部')).toBeVisible();
  }
}

test('a price for the hours until midnight is submitted only once, and the venue is then open until midnight', async ({
  app,
  page,
}) => {
  Object.assign(pricesOf(app).at(-1)!, { min_from: 30 });
  Object.assign(pricesOf(app).at(-3)!, { min_from: 30 });
  await open(app);
  await expect(price(page, 2).getByLabel('价格')).toHaveValue('45.5');
  await expect(price(page, 3).getByText('09:30-22:00')).toBeVisible();
  await expectAccessible(page);

  await row(page, 1, '时段').click();
  await lastButton(page, '确定').click();
  await expect(price(page, 1).getByText('09:00-18:00')).toBeVisible();

  await lastButton(page, '继续添加').click();
  await lastButton(page, '第4项 > 星期信息').click();
  await expectToast(page, '请填写营业信息 > 第4项 > 星期信息');
  await row(page, 4, '星期').click();
  await lastButton(page, '确定').click();
  await expectToast(page, '请选择“周期”');
  for (const name of ['周日', '周三']) await page.getByRole('checkbox', { name }).click();
  await expectAccessible(page);
  await lastButton(page, '确定').click();
  await expect(price(page, 4).getByText('星期三、日')).toBeVisible();

  await row(page, 4, '时段').click();
  await lastButton(page, '确定').click();
  await expectToast(page, '“开始时间”不能大于等于“结束时间”');
  await page.getByLabel('开始时间', { exact: true }).getByText('22:00').click();
  await page.getByLabel('结束时间', { exact: true }).getByText('24:00').click();
  await expectAccessible(page);
  await lastButton(page, '确定').click();
  await expect(price(page, 4).getByText('22:00-24:00')).toBeVisible();

  await row(page, 4, '片场').click();
  await page.getByRole('checkbox', { name: '2号片场' }).click();
  await expectAccessible(page);
  await lastButton(page, '确定').click();
  await price(page, 4).getByLabel('价格').pressSequentially('19.05');
  await page.keyboard.press('Backspace');
  await page.keyboard.type('7');
  await lastButton(page, '删除第2项').click();
  await expect(price(page, 3).getByLabel('价格')).toHaveValue('19.07');

  app.sandbox.reply(saveBusinessPath, { code: 400, message: '服务器繁忙' });
  await lastButton(page, '提交设置').click();
  await expectToast(page, '服务器繁忙');
  app.sandbox.reply(saveBusinessPath);
  const release = app.sandbox.holdReplies(saveBusinessPath);
  await lastButton(page, '提交设置').dblclick();
  release();
  await expectToast(page, '提交成功～');
  await expect(lastButton(page, '继续添加')).toBeHidden();

  const sent = app.sandbox.sent(saveBusinessPath);
  expect(sent).toHaveLength(2);
  expect(sent[1].params).toMatchObject({
    stadium_id: '104',
    has_vip: '1',
    ground_count: '5',
    is_online: '0',
  });
  const [first, ...others] = JSON.parse(sent[1].params.stadium_prices);
  expect(first).not.toHaveProperty('min_from');
  expect(others).toMatchObject([
    { price: 5000, min_from: 30 },
    { id: 0, weeks: [0, 3], hour_from: 22, hour_to: 24, grounds: [10401, 10403, 10404, 10405], price: 1907 },
  ]);
  await back(page);
  await expect(page.getByRole('button', { name: '23:00 剩余' })).toBeAttached();
  await page.getByLabel('添加订场').click();
  await expect(page.getByText('23:00').last()).toBeAttached();
});

test('adding courts keeps the existing ones, and courts can be renamed, moved and replaced', async ({
  app,
  page,
}) => {
  groundsOf(app)[1].name = 'VIP场';
  await open(app);
  await page.getByLabel('片场总数').fill('81');
  await expect(page.getByText('请选择片场')).toHaveCount(3);
  await lastButton(page, /^片场编号/).click();
  await expectToast(page, '片场总数最多80片');
  await page.getByLabel('片场总数').fill('7');
  await chooseAllGrounds(page, 1);
  expect(groundsOf(app).slice(1, 6)).toMatchObject([
    { id: 10402, name: 'VIP场' },
    {},
    {},
    {},
    { name: '6号片场' },
  ]);

  await lastButton(page, /^片场编号/).click();
  await expect(page.getByLabel('片场命名 1')).toBeVisible();
  const heights = await page.getByLabel(/^片场命名/).evaluateAll((all) => all.map((one) => one.clientHeight));
  expect(new Set(heights).size).toBe(1);
  const firstName = page.getByLabel('片场命名 1');
  // Retry: the hint may open at any moment, with a copy of this field, and `fill` fails if two fields match.
  await expect(async () => {
    await firstName.fill('VIP场');
    await expect(firstName).toHaveValue('VIP场', { timeout: 1000 });
  }).toPass();
  await lastButton(page, '“名称”不能重复').click();
  await expectToast(page, '“名称”不能重复');
  await expect(page.getByLabel('片场命名 2')).toBeFocused();
  await firstName.fill('中心场');
  await lastButton(page, '下移中心场').click();
  await lastButton(page, '删除6号片场').click();
  await expect(page.getByText('删除后将默认新增“8号片场”')).toBeVisible();
  await lastButton(page, '确定').click();
  await expect(page.getByLabel('片场命名 7')).toHaveValue('8号片场');
  await expectAccessible(page);
  await back(page);
  await expect(page.getByText('是否保存片场编号编辑？')).toBeVisible();
  await lastButton(page, '确定').click();

  await expect(page.getByText('VIP场、中心场、3号片场、4号片场、5号片场、7号片场、8号片场')).toBeVisible();
  await expect(page.getByText('请选择片场')).toHaveCount(3);
  await chooseAllGrounds(page, 1, 2, 3);
  await lastButton(page, '提交设置').click();
  await expectToast(page, '提交成功～');
  await back(page);
  await page.getByRole('button', { name: '12:00 剩余' }).click();
  await expect(page.getByText('8号片场').last()).toBeVisible();
});

test('prices that a colleague has changed meanwhile are kept, and the manager decides about conflicts', async ({
  app,
  page,
}) => {
  await open(app);
  const [first, second] = pricesOf(app);
  await price(page, 2).getByLabel('价格').fill('48');
  Object.assign(first, { price: 6000 });
  Object.assign(second, { price: 7000 });
  await lastButton(page, '提交设置').click();
  await expect(page.getByText('这里刚刚有改动')).toBeVisible();
  await expect(price(page, 1).getByLabel('价格')).toHaveValue('30');
  await expectAccessible(page);
  await lastButton(page, '改成我的').click();
  await expectToast(page, '提交成功～');
  expect(pricesOf(app).map((one) => one.price)).toEqual([6000, 4800, 5000]);
});

test('prices for overlapping hours are saved only after a confirmation', async ({ app, page }) => {
  await open(app);
  await row(page, 2, '星期').click();
  await page.getByRole('checkbox', { name: '周六' }).click();
  await lastButton(page, '确定').click();
  await lastButton(page, '提交设置').click();
  await expect(page.getByRole('dialog')).toContainText('第2、3项的时段重叠');
  await expectAccessible(page);
  await lastButton(page, '返回修改').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(app.sandbox.sent(saveBusinessPath)).toEqual([]);

  app.sandbox.reply(saveBusinessPath, { code: 400, message: '服务器繁忙' });
  await lastButton(page, '提交设置').click();
  await lastButton(page, '仍要保存').click();
  await expectToast(page, '服务器繁忙');
  app.sandbox.reply(saveBusinessPath);
  await lastButton(page, '提交设置').click();
  await expectToast(page, '提交成功～');
  expect(pricesOf(app)[1]!.weeks).toContain(6);
});

test('if the response to a save was lost, changing the price back saves the old price', async ({
  app,
  page,
}) => {
  await open(app);
  const savedPrices = pricesOf(app).map((one) => one.price);
  const first = price(page, 1).getByLabel('价格');
  const oldPrice = await first.inputValue();
  await first.fill('600');
  app.sandbox.loseReply(saveBusinessPath);
  await lastButton(page, '提交设置').click();
  await expectToast(page, '未收到结果，可能已提交');
  expect(pricesOf(app)[0]!.price).toBe(60_000);
  await first.fill(oldPrice);
  await lastButton(page, '提交设置').click();
  await expectToast(page, '提交成功～');
  expect(pricesOf(app).map((one) => one.price)).toEqual(savedPrices);
});

test('input typed after the tap on the submit button is not saved', async ({ app, page }) => {
  await open(app);
  const first = price(page, 1).getByLabel('价格');
  await first.fill('300');
  const release = app.sandbox.holdReplies(record);
  await lastButton(page, '提交设置').click();
  const { x, y } = (await first.boundingBox())!;
  await page.mouse.click(x + 10, y + 10);
  await page.keyboard.type('6');
  release();
  await expectToast(page, '提交成功～');
  expect(pricesOf(app)[0]!.price).toBe(30_000);
});

test('while a price is incomplete, the grey submit button scrolls down or up to it', async ({
  app,
  page,
}) => {
  await open(app);
  for (const number of [3, 1]) {
    await price(page, number).getByLabel('价格').fill('');
    await (number === 3 ? page.getByLabel('片场总数') : price(page, 3).getByLabel('价格')).click();
    await expect(row(page, number, '类型')).not.toBeInViewport();
    await lastButton(page, `第${number}项 > 价格信息`).click();
    await expect(price(page, number)).toBeInViewport({ ratio: 0.95 });
  }
});

test('a court with an open order cannot be deleted, and the manager is told why', async ({ app, page }) => {
  await open(app);
  await lastButton(page, /^片场编号/).click();
  await lastButton(page, '删除5号片场').click();
  await lastButton(page, '确定').click();
  await expect(page.getByLabel('片场命名 5')).toHaveValue('6号片场');
  await lastButton(page, '保存').click();
  await expect(page.getByText('是否保存“片场编号编辑”？')).toBeVisible();
  await lastButton(page, '确定').click();
  await expectToast(page, '保存失败，请稍后重试');
  await expect(page.getByText('5号片场还有未结束的订单，不能删除')).toBeVisible();
  await back(page);
  await lastButton(page, '取消').click();
  const allCourts = page.getByText('1号片场、2号片场、3号片场、4号片场、5号片场');
  await expect(allCourts).toBeVisible();
  await expect(page.getByText('全部', { exact: true })).toHaveCount(3);

  await page.getByLabel('片场总数').fill('4');
  await row(page, 1, '片场').click();
  await expect(page.getByRole('dialog')).toContainText('5号片场');
  await lastButton(page, '确定').click();
  await expectToast(page, '获取片场失败，请稍后重试');
  await expect(price(page, 1).getByText('5号片场还有未结束的订单，不能删除')).toBeVisible();
  await expect(allCourts).toBeVisible();

  for (const order of ordersOf(app.sandbox.world)) order.bill_status = 3;
  await lastButton(page, /^片场编号/).click();
  await lastButton(page, '确定').click();
  await expect(page.getByLabel('片场命名 4')).toBeVisible();
  await back(page);
  await chooseAllGrounds(page, 1);
  expect(groundsOf(app)).toHaveLength(4);
});

test('nothing is shown or saved before the data has loaded, and leaving needs a confirmation only after edits', async ({
  app,
  page,
}) => {
  await open(app);
  await lastButton(page, '删除第1项').click();
  await back(page);
  await expect(page.getByText('确定离开营业信息？')).toBeVisible();
  await lastButton(page, '确定').click();
  await expect(lastButton(page, '继续添加')).toBeHidden();

  // Meanwhile another manager has changed a price.
  pricesOf(app).at(-3)!.price = 3333;
  app.sandbox.reply(record, { code: 400, message: '服务器繁忙' });
  await lastButton(page, /^营业信息/).click();
  await expect(page.getByText('服务器繁忙')).toBeVisible();
  await expect(lastButton(page, '提交设置')).toBeDisabled();
  await expect(price(page, 1)).toBeHidden();
  app.sandbox.reply(record);
  await lastButton(page, '重试').click();
  await expect(price(page, 1).getByLabel('价格')).toHaveValue('33.33');

  await chooseAllGrounds(page, 1);
  await back(page);
  await expect(lastButton(page, '继续添加')).toBeHidden();
});

test('the court picker does not open if the manager leaves while the courts are being saved', async ({
  app,
  page,
}) => {
  await open(app);
  const release = app.sandbox.holdReplies(saveGroundsPath);
  await page.getByLabel('片场总数').fill('6');
  await row(page, 1, '片场').click();
  await expect(page.getByText('拼命加载中')).toBeVisible();
  await openRoute(page, 'HelpList');
  await expect(lastButton(page, '继续添加')).toBeHidden();
  release();
  await expect(page.getByText('拼命加载中')).toBeHidden();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the editor opens by URL, and the last of 48 courts can be deselected', async ({ app, page }) => {
  giveCourts(app.sandbox, 104, 48);
  app.sandbox.world.venue(104)!.ground_count = 48;
  await openByUrl(app, 'StadiumManageBusinessInfoPageNew');
  await row(page, 1, '片场').click();
  await page.getByRole('checkbox', { name: '48号片场' }).click();
  await expect(lastButton(page, '确定')).toBeInViewport();
  await lastButton(page, '确定').click();
  await lastButton(page, '提交设置').click();
  await expectToast(page, '提交成功～');
  expect(pricesOf(app).at(-3)!.grounds).toHaveLength(47);
});

test('a venue that may not set prices can read them and contact customer service', async ({ app, page }) => {
  app.sandbox.world.venue(103)!.online_status = 6;
  await open(app, '13800000002');
  await expect(price(page, 1).getByText('35 元/小时')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveCount(0);
  await expect(page.getByText('继续添加')).toHaveCount(0);
  await expectAccessible(page);
  await row(page, 1, '片场').click();
  await expect(page.getByRole('checkbox', { name: '4号片场' })).toBeDisabled();
  await lastButton(page, '关闭').click();
  await lastButton(page, /^片场编号/).click();
  await expect(page.getByText('片场命名')).toBeVisible();
  await expectAccessible(page);
  await back(page);
  await lastButton(page, '联系客服申请修改').click();
  await expect(page.getByRole('dialog')).toBeVisible();
  expect(app.sandbox.sent().filter(({ path }) => path.includes('add-stadium'))).toEqual([]);
});

test('opened by URL, the editor is read-only for a venue that may not set prices', async ({ app, page }) => {
  app.sandbox.world.venue(103)!.online_status = 6;
  await openByUrl(app, 'StadiumManageBusinessInfoPageNew', '13800000002');
  await expect(price(page, 1).getByText('35 元/小时')).toBeVisible();
  await expect(lastButton(page, '联系客服申请修改')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveCount(0);
});

test('the pages for the courts open without parameters', async ({ app, page }) => {
  await openByUrl(app, 'GroundSettingPage');
  await expect(page.getByText('暂无可编辑的片场')).toBeVisible();
  await app.open('/StadiumManageGroundPage');
  await expect(page.getByText('5号片场')).toBeVisible();
});

test('staff without the permission see neither courts nor prices', async ({ app, page }) => {
  await openAsStaff(app);
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  for (const route of ['BusinessInfoPage', 'BusinessInfoPageNew', 'GroundPage']) {
    await app.open(`/StadiumManage${route}`);
    await expectToast(page, '无权限访问');
  }
  expect(app.sandbox.sent(record)).toEqual([]);
});

test('adding a venue opens a new application, and the loading indicator disappears', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  await lastButton(page, /^菜单/).click();
  await page.getByText('切换', { exact: true }).click();
  await page.getByText('添加新场馆').click();
  await expect(page.getByRole('tab', { name: '场馆信息' })).toBeVisible();
  await expect(page.getByText('拼命加载中')).toBeHidden();
  expect(app.sandbox.sent(record)).toMatchObject([{ params: { stadium_id: '0' } }]);
});

test('a manager whose venue is under review can sign in', async ({ app, page }) => {
  app.sandbox.world.venue(104)!.apply_status = 1;
  await openByUrl(app, '');
  await expect(page.getByText('已通知工程师为您安装AI机器人！')).toBeVisible();
  await expect(page.getByText('拼命加载中')).toBeHidden();
  expect(app.sandbox.sent('stadium-enter-manage/submit-log')).toMatchObject([
    { params: { stadium_id: '104' } },
  ]);
});
