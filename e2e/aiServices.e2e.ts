import type { Page } from '@playwright/test';
import { routes } from '../sandbox/areas';
import { ordersOf } from '../sandbox/data/orders';
import { expect, test } from './app';
import {
  arrive,
  back,
  button,
  enterVenue,
  fingerOn,
  inspect,
  lastButton,
  middleOf,
  openAsStaff,
  openFromAITab,
  openRoute,
  sees,
  sent,
  showTab,
  stack,
  told,
} from './steps';

const failure = { code: 500, message: '服务器忙' };
const ordinary = '城东羽毛球俱乐部';
const skill = (page: Page, name: string) => page.getByRole('switch', { name: new RegExp(`^${name}`) });

test('the preview marks its examples, and the hours that the AI venue adds come to their total', async ({
  app,
  page,
}) => {
  const stock = 'stadium-slop-chest/stuff';
  app.sandbox.reply(stock, failure, routes[`GET ${stock}`]!);
  await openFromAITab(app, 'AI片场服务');
  await sees(page, '拓展接入请咨询客服');
  await expect(page.getByText('示例', { exact: true })).toHaveCount(2);
  await button(page, /服务器忙/).click();
  await inspect(page, '84 瓶');
  await expect(button(page, /服务器忙/)).toBeHidden();
  await back(page);

  app.sandbox.reply('stadium/business-info', failure, routes['GET stadium/business-info']!);
  await lastButton(page, '今日营业时间').click();
  await button(page, '重试').click();
  await inspect(page, '77 小时');
  await expect(page.getByText('09:00 - 22:00')).toHaveCount(7);
});

test('who edits the venue asks for other hours, and again after a refusal', async ({ app, page }) => {
  const path = 'stadium-clock-change-apply/add';
  const hours = 'stadium/business-clock';
  app.sandbox.reply(path, { code: 400, message: '已有申请在审核' });
  await enterVenue(app);
  await openRoute(page, 'BusinessTime');
  await expect(button(page, '修改营业时间')).toBeVisible();
  // The platform has changed them since the start.
  Object.assign(app.sandbox.world.venue(101)!, { business_clock_start: 9, business_clock_end: 22 });
  app.sandbox.reply(hours, failure);
  await button(page, '修改营业时间').click();
  await inspect(page, '服务器忙');
  await expect(button(page, '提交申请')).toBeDisabled();
  app.sandbox.reply(hours);
  await button(page, '重试').click();
  await page.getByRole('dialog').getByLabel('开始时间').first().focus();
  await page.keyboard.press('ArrowDown');
  await inspect(page, '10:00');
  await button(page, '提交申请').click();
  await told(page, '已有申请在审核');
  app.sandbox.reply(path);
  await button(page, '提交申请').dblclick();
  await told(page, '申请已提交');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(sent(app, path)).toMatchObject([{}, { stadium_id: '101', clock_start: '10', clock_end: '22' }]);

  // What shows when the finger comes down is sent, though the wheel still turns and the button was grey.
  await button(page, '修改营业时间').click();
  const wheel = page.getByRole('listbox', { name: '开始时间' });
  await expect(wheel.getByRole('option', { selected: true })).toHaveText('09:00');
  await button(page, '提交申请').click();
  await told(page, '请选择新的营业时间');
  const [send, finger] = [await middleOf(button(page, '提交申请')), await fingerOn(page)];
  await finger.drag(...(await middleOf(wheel)), { y: -120 });
  await finger.tap(...send);
  await told(page, '申请已提交');
  expect(Number(sent(app, path)[2]!.clock_start)).toBeGreaterThan(9);
});

test('the cameras show what they saw, and a tap what they see', async ({ app, page }) => {
  app.sandbox.reply('equipment-camera/list-for-manager', failure, failure);
  await openFromAITab(app, '全部');
  await inspect(page, '服务器忙');
  app.sandbox.reply('equipment-camera/list-for-manager');
  await button(page, '重试').click();
  await inspect(page, '正门');
  await button(page, '正门').click();
  await expect(page.getByRole('dialog', { name: '监控：正门' })).toBeVisible();
});

test('a venue without the robot opens it, and finds the orders whose players wait for a word', async ({
  app,
  page,
}) => {
  const save = 'stadium-setting/save';
  await enterVenue(app, ordinary);
  const talks = button(page, /单没有互动/);
  await expect(talks).toContainText(/累计\d+/);
  const untold = await talks.innerText();
  await talks.click();
  await inspect(page, '您还未开通Kiko机器人');
  await button(page, '立即开通').click();
  await button(page, '确认').click();
  await sees(page, '请先同意协议');
  await page.getByRole('checkbox', { name: /5%/ }).click();
  app.sandbox.reply(save, failure, routes[`POST ${save}`]!);
  await button(page, '确认').click();
  await sees(page, '服务器忙');
  await button(page, '确认').click();
  await inspect(page, 'Kiko云机器人开通成功');
  await button(page, '确定').click();
  expect(sent(app, save).at(-1)).toMatchObject({ stadium_id: '102', setting_rule: '{"kiko_robot":1}' });

  const row = button(page, /元$/).first();
  await expect(row).toContainText(/^05月1\d日 .*\d+元$/);
  for (const order_type of ['6', '5', '']) {
    await button(page, /^活跃度/).click();
    await expect.poll(() => sent(app, 'bill/list').at(-1)).toMatchObject({ order_type, has_talk: '1' });
  }
  await row.click();
  await expect(page.getByRole('textbox', { name: '聊天内容' })).toBeVisible();
  await back(page);
  await back(page);
  const countIn = (text: string) => Number(/\d+(?=单没有互动)/.exec(text.replace(/\s/g, ''))?.[0]);
  await expect.poll(async () => countIn(await talks.innerText())).toBe(countIn(untold) - 1);
});

test('the orders to talk about go when their players have cancelled', async ({ app, page }) => {
  await enterVenue(app);
  await button(page, /单没有互动/).click();
  await expect(button(page, /号片场/).first()).toBeVisible();
  for (const order of ordersOf(app.sandbox.world)) order.bill_status = 3;
  await arrive(app, '新订单', 101);
  await sees(page, '找不到符合结果');
});

test('the marketing robot gathers and promotes as far as it is let, and its income has its orders', async ({
  app,
  page,
}) => {
  app.sandbox.world.venue(101)!.stadium_setting_rule.join_talk = 0;
  await enterVenue(app);
  await button(page, /单没有互动/).click();
  await sees(page, '您还未开通Kiko邀我加入');
  await button(page, '去开启').click();
  await inspect(page, '216 人');
  await skill(page, '客情促进').click();
  await expect(skill(page, '客情促进')).toBeChecked();
  await skill(page, '客情促进').click();
  await button(page, '取消').click();

  await skill(page, '低峰促销').click();
  await expect(button(page, '（3）同意')).toBeDisabled();
  await inspect(page, '低峰时间促销定价授权');
  await button(page, '同意').click();
  await sees(page, '已同意授权');
  await expect(skill(page, '低峰促销')).not.toBeChecked();

  const income = Number(/([\d.]+) 元/.exec(await button(page, /^场地收入/).innerText())![1]);
  const orders = ordersOf(app.sandbox.world).filter(
    ({ stadium_id, settle_type, bill_status, valid_time_start }) =>
      stadium_id === 101 && settle_type === 7 && bill_status === 1 && valid_time_start.startsWith('2026-05'),
  );
  expect(income * 100).toBe(orders.reduce((sum, { cost }) => sum + cost, 0));
  await button(page, /^场地收入/).click();
  await sees(page, `共${orders.length}单`);
  await back(page);
  await back(page);
  await expect(button(page, /^活跃度/)).toBeVisible();
});

test('staff need their rights for the services, and a venue offline has no cameras', async ({
  app,
  page,
}) => {
  await openAsStaff(app);
  await button(page, /单没有互动/).click();
  await sees(page, '无权限访问');
  await showTab(page, 'Zuvek机器人');
  await lastButton(page, 'AI片场服务').click();
  await sees(page, '无权限访问');
  expect(await stack(page)).toEqual([]);

  app.sandbox.world.venue(101)!.staff[1].permissions = 'stadium-monitor';
  app.sandbox.world.venue(101)!.online_status = 2;
  await page.reload();
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await openRoute(page, 'SupervisorList');
  await inspect(page, '请联系我们升级为AI馆');
});
