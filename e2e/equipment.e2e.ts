import type { Page } from '@playwright/test';
import { pushMessage } from '../sandbox/areas/messages/push';
import { equipmentOf } from '../sandbox/data/equipment';
import { expect, giveCourts, test } from './app';
import { expectAccessible } from './axe';
import {
  back,
  button,
  checkScreen,
  enterVenue,
  expectHeading,
  expectText,
  field,
  lastButton,
  openAsStaff,
  openFromAITab,
  openRoute,
  returnToApp,
  sentParams,
  showTab,
} from './steps';

// Each accessibility check takes seconds.
test.describe.configure({ timeout: 120_000 });

const toggle = (page: Page, name: string | RegExp) => page.getByRole('switch', { name, exact: true }).last();
const expectSwitch = (page: Page, name: string | RegExp, on: boolean) =>
  expect(toggle(page, name)).toBeChecked({ checked: on });

test('a slow door gets only one request to stay open, and saving its hours returns to its camera', async ({
  app,
}) => {
  const { page, sandbox } = app;
  await enterVenue(app);
  await openRoute(page, 'AIDoor');
  await checkScreen(page, '已关');
  const release = sandbox.holdReplies('local/gate-keep-open');
  await toggle(page, '常开').click();
  await button(page, '取消').click();
  await toggle(page, '常开').click();
  await expectText(page, '你确定要远程常开AI智能门么？');
  await button(page, '确定').click();
  await expectText(page, '正在处理中...');
  await expectSwitch(page, '常开', false);
  release();
  await expectSwitch(page, '常开', true);
  expect(sentParams(app, 'local/gate-keep-open')).toHaveLength(1);
  await toggle(page, '常开').click();
  await button(page, '确定').click();
  await expectSwitch(page, '常开', false);

  await button(page, '开').click();
  await button(page, /常开时段$/).click();
  await expectHeading(page, '设置长开关门时间');
  await expectAccessible(page);
  await page.getByRole('checkbox', { name: '周三' }).click();
  await page.getByRole('checkbox', { name: '周一' }).click();
  await back(page);
  await expectText(page, '退出后，您所编辑的资料将不会保存');
  await button(page, '取消').click();
  await lastButton(page, /今日开门时间/).click();
  await page.getByRole('option', { name: '09' }).first().click();
  await button(page, '确定').last().click();
  await button(page, '确定').click();
  await expectText(page, '确认修改长开门时间为09:00-22:00？');
  await button(page, '确定').last().click();
  await expect(page.getByRole('dialog', { name: '监控：正门' })).toBeVisible();
  expect(sentParams(app, 'local/gate-keep-open-period')).toContainEqual(
    expect.objectContaining({ start_hour: '09:00', period: '3,1' }),
  );
});

test('courts are opened and closed, or read-only without the permission', async ({ app }) => {
  const { page, sandbox } = app;
  await openFromAITab(app, 'AI开闭场');
  await checkScreen(page, '10号片场');
  await toggle(page, '1号片场').click();
  await expectText(page, '闭场后片场灯将在50秒后自动关闭');
  await button(page, '确定').click();
  await expectSwitch(page, '1号片场', false);
  await expectSwitch(page, '2号片场', true);
  await back(page);
  for (const denial of [
    { code: 200, data: 0 },
    { code: 403, message: '没有权限' },
  ]) {
    sandbox.reply('stadium-setting/can-ctrl-open-close-ground', denial);
    await openRoute(page, 'AIOpenCloseGround');
    await expectText(page, '已开');
    await expect(page.getByRole('switch', { name: /片场/ })).toHaveCount(0);
  }
});

test('returning to the app updates the state of lights, courts and door', async ({ app }) => {
  const { page, sandbox } = app;
  await enterVenue(app);
  const equipment = equipmentOf(sandbox.world);
  const { subs, mains } = equipment;
  const lightRecord = subs.find(({ name }) => name === '入口路灯')!;
  const gate = subs.find(({ name }) => name === '智能门')!;

  await openRoute(page, 'AIRoadLight');
  const light = lastButton(page, /^入口路灯/);
  await expect(light).toContainText('已开');
  lightRecord.status = 0;
  await returnToApp(page);
  await expect(light).toContainText('已关');

  await openRoute(page, 'AIOpenCloseGround');
  await expectSwitch(page, '1号片场', true);
  mains[0]!.status = 0;
  await returnToApp(page);
  await expectSwitch(page, '1号片场', false);
  // After a failed reload, the rows stay in place and aren't requested again until the manager taps the
  // error.
  const list = 'stadium-equipment-main/list';
  sandbox.reply(list, { code: 500, message: '服务器忙' });
  await returnToApp(page);
  await expectText(page, '服务器忙');
  const { length } = sentParams(app, list);
  await returnToApp(page);
  await button(page, /服务器忙/).click();
  await expect.poll(() => sentParams(app, list).length).toBeGreaterThan(length);
  expect(sentParams(app, list)).toHaveLength(length + 1);

  await openRoute(page, 'AIDoor');
  await expectSwitch(page, '常开', false);
  Object.assign(gate, { status: 0, status_keep: 1 });
  equipment.closesAt = Number.POSITIVE_INFINITY;
  // The switch stays visible while the app checks the manager's permission again.
  const release = sandbox.holdReplies('stadium-setting/can-gate-ctrl');
  await returnToApp(page);
  await expectSwitch(page, '常开', true);
  release();
});

test('a court light is switched on for the chosen time, and its timers can be added and deleted', async ({
  app,
}) => {
  const { page } = app;
  await openFromAITab(app, '智慧片场灯');
  await checkScreen(page, '5号片场灯');
  await toggle(page, '5号片场灯').click();
  await checkScreen(page, '5号片场当前没有订单 请选择开灯时长');
  await button(page, '确定').click();
  await expectText(page, '请选择开灯时长');
  await page.getByRole('radio', { name: '60分钟' }).click();
  await button(page, '确定').click();
  await expectSwitch(page, '5号片场灯', true);
  expect(sentParams(app, 'local/ground-open')).toMatchObject([{ duration: '60分钟', from_source: '1' }]);
  await toggle(page, '5号片场灯').click();
  await expectText(page, '秒后再试...');

  await button(page, '5号片场灯').click();
  await expectHeading(page, '智慧片场灯（5号片场灯）');
  await checkScreen(page, '暂无定时开关设置');
  await button(page, '添加定时').click();
  await checkScreen(page, '每周重复');
  await page.getByRole('checkbox', { name: '周六' }).check();
  await page.getByRole('checkbox', { name: '周日' }).check();
  await button(page, '确定').click();
  await expectText(page, '开灯时间不能大于结束时间');
  await page.getByRole('listbox', { name: '关灯时间 时' }).getByRole('option', { name: '01' }).click();
  await button(page, '确定').click();
  await expectText(page, '周六、周日');
  const times = '00：00 —— 01：00';
  await toggle(page, times).click();
  await expectText(page, '确定关闭定时？');
  await button(page, '确定').click();
  await expectSwitch(page, times, false);
  await button(page, '删除').click();
  await expectText(page, '请选择要删除的定时');
  await button(page, `删除 ${times}`).click();
  await button(page, '保存').click();
  await button(page, '确定').click();
  await expectText(page, '暂无定时开关设置');
});

test('only the platform can change the timers of a court light that also lights the hall', async ({
  app,
}) => {
  const { page, sandbox } = app;
  sandbox.world.venue(101)!.is_control_ground_lights = 0;
  await openFromAITab(app, '智慧片场灯');
  await checkScreen(page, '（已设置为场馆辅助照明）');
  await expect(button(page, '9号片场灯')).toHaveCount(0);
  await lastButton(page, /^10号片场灯/).click();
  await expectText(page, '08：00 —— 22：00');
  await expect(page.getByRole('switch')).toHaveCount(0);
  await button(page, '联系客服').click();
  await expectText(page, '官方客服');
});

test('a street light gets a remark and an off period, and says so if it has no power', async ({ app }) => {
  const { page } = app;
  await openFromAITab(app, '智慧路灯');
  await checkScreen(page, '(更衣室外面)');
  await lastButton(page, /^后门路灯/).click();
  await toggle(page, '手动开关').click();
  await expectText(page, '你确定要远程开启后门路灯路灯么？');
  await button(page, '确定').click();
  await expectText(page, '后门路灯已离线，请检查电源');
  await expectSwitch(page, '手动开关', false);

  await lastButton(page, /^备注/).click();
  await field(page, '可在此处添加备注').fill('靠近垃圾桶');
  await button(page, '保存').click();
  await checkScreen(page, '靠近垃圾桶');
  await button(page, '查看示例说明').click();
  await checkScreen(page, '关灯 19:00-21:00');
  await button(page, '知道了').click();

  await button(page, '新增关灯时间').click();
  await checkScreen(page, '请选择星期');
  await page.getByRole('checkbox', { name: '周一' }).check();
  await page.getByRole('listbox', { name: '结束时间 分' }).getByRole('option', { name: '01' }).click();
  await button(page, '保存').click();
  await lastButton(page, /^00：00 —— 00：01/).click();
  await button(page, '删除').click();
  await expectText(page, '确定删除该定时设置');
  await button(page, '确定').click();
  await expectText(page, '暂无定时设置');
  await back(page);
  await expectText(page, '(靠近垃圾桶)');

  await lastButton(page, /^后门路灯/).click();
  await expectHeading(page, '智慧路灯（后门路灯）');
  await page.reload();
  await page.getByText('飞羽智能羽毛球馆').click();
  await expectHeading(page, '智慧路灯（后门路灯）');
});

test('opening a message about another venue clears the equipment of the previous one', async ({ app }) => {
  const { page, sandbox } = app;
  giveCourts(sandbox, 101, 40);
  await openFromAITab(app, '智慧片场灯');
  await expectText(page, '40号片场灯');
  await lastButton(page, '40号片场灯').click();
  await expectText(page, '手动开关');
  const message = pushMessage(sandbox.world, '门禁报警', 102);
  await page.evaluate((payload) => (window as any).kovanSimulation.emit('push.open', payload), message);
  await expect.poll(() => sandbox.sent('stadium/info').at(-1)?.params.stadium_id).toBe('102');
  await expect(page.getByText('40号片场灯')).toHaveCount(0);
  await openRoute(page, 'AIGroundLight');
  await checkScreen(page, '场馆没有提供智慧片场灯设施接入');
  await openRoute(page, 'AIDoor');
  await expectText(page, '场馆没有提供AI智能门设施接入');
  await lastButton(page, '开').click();
  await expectText(page, '暂无入口监控');
});

test('a failed list shows its error until a retry succeeds, and staff need a permission', async ({ app }) => {
  const { page, sandbox } = app;
  await openAsStaff(app);
  await showTab(page, 'Zuvek机器人');
  await button(page, '智慧路灯').click();
  await expectText(page, '无权限访问');
  sandbox.reply('stadium-equipment-main/list', { code: 500, message: '服务器开小差了' });
  await button(page, 'AI开闭场').click();
  await checkScreen(page, '服务器开小差了');
  sandbox.reply('stadium-equipment-main/list');
  await button(page, '重试').click();
  await expectText(page, '10号片场');
  expect(equipmentOf(sandbox.world).mains).toHaveLength(10);
});
