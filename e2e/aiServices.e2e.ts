import type { Page } from '@playwright/test';
import { routes } from '../sandbox/areas';
import { ordersOf } from '../sandbox/data/orders';
import { expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  createFinger,
  enterVenue,
  expectText,
  expectToast,
  lastButton,
  middleOf,
  openAsStaff,
  openFromAITab,
  openRoute,
  receivePush,
  sentParams,
  showTab,
  stack,
} from './steps';

const failure = { code: 500, message: '服务器忙' };
const ordinaryVenue = '城东羽毛球俱乐部';
const skillSwitch = (page: Page, name: string) => page.getByRole('switch', { name: new RegExp(`^${name}`) });

test('the AI services page labels its sample data, and the added business hours match their total', async ({
  app,
  page,
}) => {
  const stockPath = 'stadium-slop-chest/stuff';
  app.sandbox.reply(stockPath, failure, routes[`GET ${stockPath}`]!);
  await openFromAITab(app, 'AI片场服务');
  await expectText(page, '拓展接入请咨询客服');
  await expect(page.getByText('示例', { exact: true })).toHaveCount(2);
  await button(page, /服务器忙/).click();
  await checkScreen(page, '84 瓶');
  await expect(button(page, /服务器忙/)).toBeHidden();
  await back(page);

  app.sandbox.reply('stadium/business-info', failure, routes['GET stadium/business-info']!);
  await lastButton(page, '今日营业时间').click();
  await button(page, '重试').click();
  await checkScreen(page, '77 小时');
  await expect(page.getByText('09:00 - 22:00')).toHaveCount(7);
});

test('a manager can request new business hours, and try again after a rejection', async ({ app, page }) => {
  const path = 'stadium-clock-change-apply/add';
  const hours = 'stadium/business-clock';
  app.sandbox.reply(path, { code: 400, message: '已有申请在审核' });
  await enterVenue(app);
  await openRoute(page, 'BusinessTime');
  await expect(button(page, '修改营业时间')).toBeVisible();
  // The platform has changed the business hours since the app started.
  Object.assign(app.sandbox.world.venue(101)!, { business_clock_start: 9, business_clock_end: 22 });
  app.sandbox.reply(hours, failure);
  await button(page, '修改营业时间').click();
  await checkScreen(page, '服务器忙');
  await expect(button(page, '提交申请')).toBeDisabled();
  app.sandbox.reply(hours);
  await button(page, '重试').click();
  await page.getByRole('dialog').getByLabel('开始时间').first().focus();
  await page.keyboard.press('ArrowDown');
  await checkScreen(page, '10:00');
  await button(page, '提交申请').click();
  await expectToast(page, '已有申请在审核');
  app.sandbox.reply(path);
  await button(page, '提交申请').dblclick();
  await expectToast(page, '申请已提交');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(sentParams(app, path)).toMatchObject([
    {},
    { stadium_id: '101', clock_start: '10', clock_end: '22' },
  ]);

  // A tap sends the time that the wheel shows at that moment, even if the wheel is still turning and the
  // button was still grey.
  await button(page, '修改营业时间').click();
  const wheel = page.getByRole('listbox', { name: '开始时间' });
  await expect(wheel.getByRole('option', { selected: true })).toHaveText('09:00');
  await button(page, '提交申请').click();
  await expectToast(page, '请选择新的营业时间');
  const [submitCentre, finger] = [await middleOf(button(page, '提交申请')), await createFinger(page)];
  await finger.drag(...(await middleOf(wheel)), { y: -120 });
  await finger.tap(...submitCentre);
  await expectToast(page, '申请已提交');
  expect(Number(sentParams(app, path)[2]!.clock_start)).toBeGreaterThan(9);
});

test('the camera list loads after a retry, and a tap opens the live view', async ({ app, page }) => {
  app.sandbox.reply('equipment-camera/list-for-manager', failure, failure);
  await openFromAITab(app, '全部');
  await checkScreen(page, '服务器忙');
  app.sandbox.reply('equipment-camera/list-for-manager');
  await button(page, '重试').click();
  await checkScreen(page, '正门');
  await button(page, '正门').click();
  await expect(page.getByRole('dialog', { name: '监控：正门' })).toBeVisible();
});

test('a venue activates the Kiko robot and finds the orders whose players got no message yet', async ({
  app,
  page,
}) => {
  const save = 'stadium-setting/save';
  await enterVenue(app, ordinaryVenue);
  const ordersWithoutMessage = button(page, /单没有互动/);
  await expect(ordersWithoutMessage).toContainText(/累计\d+/);
  const textBefore = await ordersWithoutMessage.innerText();
  await ordersWithoutMessage.click();
  await checkScreen(page, '您还未开通Kiko机器人');
  await button(page, '立即开通').click();
  await button(page, '确认').click();
  await expectText(page, '请先同意协议');
  await page.getByRole('checkbox', { name: /5%/ }).click();
  app.sandbox.reply(save, failure, routes[`POST ${save}`]!);
  await button(page, '确认').click();
  await expectText(page, '服务器忙');
  await button(page, '确认').click();
  await checkScreen(page, 'Kiko云机器人开通成功');
  await button(page, '确定').click();
  expect(sentParams(app, save).at(-1)).toMatchObject({ stadium_id: '102', setting_rule: '{"kiko_robot":1}' });

  const row = button(page, /元$/).first();
  await expect(row).toContainText(/^05月1\d日 .*\d+元$/);
  for (const order_type of ['6', '5', '']) {
    await button(page, /^活跃度/).click();
    await expect.poll(() => sentParams(app, 'bill/list').at(-1)).toMatchObject({ order_type, has_talk: '1' });
  }
  await row.click();
  await expect(page.getByRole('textbox', { name: '聊天内容' })).toBeVisible();
  await back(page);
  await back(page);
  const countIn = (text: string) => Number(/\d+(?=单没有互动)/.exec(text.replace(/\s/g, ''))?.[0]);
  await expect
    .poll(async () => countIn(await ordersWithoutMessage.innerText()))
    .toBe(countIn(textBefore) - 1);
});

test('cancelled orders disappear from the list of orders without a message', async ({ app, page }) => {
  await enterVenue(app);
  await button(page, /单没有互动/).click();
  await expect(button(page, /号片场/).first()).toBeVisible();
  for (const order of ordersOf(app.sandbox.world)) order.bill_status = 3;
  await receivePush(app, '新订单', 101);
  await expectText(page, '找不到符合结果');
});

test('the skills of the marketing robot are switched on and off, and its income matches its orders', async ({
  app,
  page,
}) => {
  app.sandbox.world.venue(101)!.stadium_setting_rule.join_talk = 0;
  await enterVenue(app);
  await button(page, /单没有互动/).click();
  await expectText(page, '您还未开通Kiko邀我加入');
  await button(page, '去开启').click();
  await checkScreen(page, '216 人');
  await skillSwitch(page, '客情促进').click();
  await expect(skillSwitch(page, '客情促进')).toBeChecked();
  await skillSwitch(page, '客情促进').click();
  await button(page, '取消').click();

  await skillSwitch(page, '低峰促销').click();
  await expect(button(page, '（3）同意')).toBeDisabled();
  await checkScreen(page, '低峰时间促销定价授权');
  await button(page, '同意').click();
  await expectText(page, '已同意授权');
  await expect(skillSwitch(page, '低峰促销')).not.toBeChecked();

  const income = Number(/([\d.]+) 元/.exec(await button(page, /^场地收入/).innerText())![1]);
  const orders = ordersOf(app.sandbox.world).filter(
    ({ stadium_id, settle_type, bill_status, valid_time_start }) =>
      stadium_id === 101 && settle_type === 7 && bill_status === 1 && valid_time_start.startsWith('2026-05'),
  );
  expect(income * 100).toBe(orders.reduce((sum, { cost }) => sum + cost, 0));
  await button(page, /^场地收入/).click();
  await expectText(page, `共${orders.length}单`);
  await back(page);
  await back(page);
  await expect(button(page, /^活跃度/)).toBeVisible();
});

test('staff need permissions for the AI services, and a venue without online bookings sees no cameras', async ({
  app,
  page,
}) => {
  await openAsStaff(app);
  await button(page, /单没有互动/).click();
  await expectText(page, '无权限访问');
  await showTab(page, 'Zuvek机器人');
  await lastButton(page, 'AI片场服务').click();
  await expectText(page, '无权限访问');
  expect(await stack(page)).toEqual([]);

  app.sandbox.world.venue(101)!.staff[1].permissions = 'stadium-monitor';
  app.sandbox.world.venue(101)!.online_status = 2;
  await page.reload();
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await openRoute(page, 'SupervisorList');
  await checkScreen(page, '请联系我们升级为AI馆');
});
