import type { Page } from '@playwright/test';
import { pushMessage } from '../sandbox/areas/messages/push';
import { equipmentOf } from '../sandbox/data/equipment';
import { expect, giveCourts, test } from './app';
import { expectAccessible } from './axe';
import {
  back,
  button,
  enterVenue,
  field,
  inspect,
  lastButton,
  openAsStaff,
  openFromAITab,
  openRoute,
  sees,
  seesHeading,
  sent,
  showTab,
  wake,
} from './steps';

// Every look of axe takes seconds.
test.describe.configure({ timeout: 120_000 });

const toggle = (page: Page, name: string | RegExp) => page.getByRole('switch', { name, exact: true }).last();
const isOn = (page: Page, name: string | RegExp, on: boolean) =>
  expect(toggle(page, name)).toBeChecked({ checked: on });

test('a gate that answers late is kept open once, and its times lead back to its camera', async ({ app }) => {
  const { page, sandbox } = app;
  await enterVenue(app);
  await openRoute(page, 'AIDoor');
  await inspect(page, '已关');
  const release = sandbox.hold('local/gate-keep-open');
  await toggle(page, '常开').click();
  await sees(page, '你确定要远程常开AI智能门么？');
  await button(page, '确定').click();
  await sees(page, '正在处理中...');
  await isOn(page, '常开', false);
  release();
  await isOn(page, '常开', true);
  expect(sent(app, 'local/gate-keep-open')).toHaveLength(1);
  await toggle(page, '常开').click();
  await button(page, '确定').click();
  await isOn(page, '常开', false);

  await button(page, '开').click();
  await button(page, /常开时段$/).click();
  await seesHeading(page, '设置长开关门时间');
  await expectAccessible(page);
  await page.getByRole('checkbox', { name: '周三' }).click();
  await page.getByRole('checkbox', { name: '周一' }).click();
  await back(page);
  await sees(page, '退出后，您所编辑的资料将不会保存');
  await button(page, '取消').click();
  await lastButton(page, /今日开门时间/).click();
  await page.getByRole('option', { name: '09' }).first().click();
  await button(page, '确定').last().click();
  await button(page, '确定').click();
  await sees(page, '确认修改长开门时间为09:00-22:00？');
  await button(page, '确定').last().click();
  await expect(page.getByRole('dialog', { name: '监控：正门' })).toBeVisible();
  expect(sent(app, 'local/gate-keep-open-period')).toContainEqual(
    expect.objectContaining({ start_hour: '09:00', period: '3,1' }),
  );
});

test('courts are opened and closed, or only shown', async ({ app }) => {
  const { page, sandbox } = app;
  await openFromAITab(app, 'AI开闭场');
  await inspect(page, '10号片场');
  await toggle(page, '1号片场').click();
  await sees(page, '闭场后片场灯将在50秒后自动关闭');
  await button(page, '确定').click();
  await isOn(page, '1号片场', false);
  await isOn(page, '2号片场', true);
  await back(page);
  for (const no of [
    { code: 200, data: 0 },
    { code: 403, message: '没有权限' },
  ]) {
    sandbox.reply('stadium-setting/can-ctrl-open-close-ground', no);
    await openRoute(page, 'AIOpenCloseGround');
    await sees(page, '已开');
    await expect(page.getByRole('switch', { name: /片场/ })).toHaveCount(0);
  }
});

test('whoever takes the phone out again sees what is lit and open by now', async ({ app }) => {
  const { page, sandbox } = app;
  await enterVenue(app);
  const equipment = equipmentOf(sandbox.world);
  const { subs, mains } = equipment;
  const lit = subs.find(({ name }) => name === '入口路灯')!;
  const gate = subs.find(({ name }) => name === '智能门')!;

  await openRoute(page, 'AIRoadLight');
  const light = lastButton(page, /^入口路灯/);
  await expect(light).toContainText('已开');
  lit.status = 0;
  await wake(page);
  await expect(light).toContainText('已关');

  await openRoute(page, 'AIOpenCloseGround');
  await isOn(page, '1号片场', true);
  mains[0]!.status = 0;
  await wake(page);
  await isOn(page, '1号片场', false);
  // Once it says that it couldn't be read, the rows stay where they are until he asks again.
  const list = 'stadium-equipment-main/list';
  sandbox.reply(list, { code: 500, message: '服务器忙' });
  await wake(page);
  await sees(page, '服务器忙');
  const { length } = sent(app, list);
  await wake(page);
  await button(page, /服务器忙/).click();
  await expect.poll(() => sent(app, list).length).toBeGreaterThan(length);
  expect(sent(app, list)).toHaveLength(length + 1);

  await openRoute(page, 'AIDoor');
  await isOn(page, '常开', false);
  Object.assign(gate, { status: 0, status_keep: 1 });
  equipment.closesAt = Number.POSITIVE_INFINITY;
  // What he may switch doesn't go while it is asked for again.
  const release = sandbox.hold('stadium-setting/can-gate-ctrl');
  await wake(page);
  await isOn(page, '常开', true);
  release();
});

test('a court light is lit for as long as was chosen, and has timers', async ({ app }) => {
  const { page } = app;
  await openFromAITab(app, '智慧片场灯');
  await inspect(page, '5号片场灯');
  await toggle(page, '5号片场灯').click();
  await inspect(page, '5号片场当前没有订单 请选择开灯时长');
  await button(page, '确定').click();
  await sees(page, '请选择开灯时长');
  await page.getByRole('radio', { name: '60分钟' }).click();
  await button(page, '确定').click();
  await isOn(page, '5号片场灯', true);
  expect(sent(app, 'local/ground-open')).toMatchObject([{ duration: '60分钟', from_source: '1' }]);
  await toggle(page, '5号片场灯').click();
  await sees(page, '秒后再试...');

  await button(page, '5号片场灯').click();
  await seesHeading(page, '智慧片场灯（5号片场灯）');
  await inspect(page, '暂无定时开关设置');
  await button(page, '添加定时').click();
  await inspect(page, '每周重复');
  await page.getByRole('checkbox', { name: '周六' }).check();
  await page.getByRole('checkbox', { name: '周日' }).check();
  await button(page, '确定').click();
  await sees(page, '开灯时间不能大于结束时间');
  await page.getByRole('listbox', { name: '关灯时间 时' }).getByRole('option', { name: '01' }).click();
  await button(page, '确定').click();
  await sees(page, '周六、周日');
  const times = '00：00 —— 01：00';
  await toggle(page, times).click();
  await sees(page, '确定关闭定时？');
  await button(page, '确定').click();
  await isOn(page, times, false);
  await button(page, '删除').click();
  await sees(page, '请选择要删除的定时');
  await button(page, `删除 ${times}`).click();
  await button(page, '保存').click();
  await button(page, '确定').click();
  await sees(page, '暂无定时开关设置');
});

test('the platform sets the timers of a light that also lights the hall', async ({ app }) => {
  const { page, sandbox } = app;
  sandbox.world.venue(101)!.is_control_ground_lights = 0;
  await openFromAITab(app, '智慧片场灯');
  await inspect(page, '（已设置为场馆辅助照明）');
  await expect(button(page, '9号片场灯')).toHaveCount(0);
  await lastButton(page, /^10号片场灯/).click();
  await sees(page, '08：00 —— 22：00');
  await expect(page.getByRole('switch')).toHaveCount(0);
  await button(page, '联系客服').click();
  await sees(page, '官方客服');
});

test('a street light has a remark and stays off for a while, and one without power says so', async ({
  app,
}) => {
  const { page } = app;
  await openFromAITab(app, '智慧路灯');
  await inspect(page, '(更衣室外面)');
  await lastButton(page, /^后门路灯/).click();
  await toggle(page, '手动开关').click();
  await sees(page, '你确定要远程开启后门路灯路灯么？');
  await button(page, '确定').click();
  await sees(page, '后门路灯已离线，请检查电源');
  await isOn(page, '手动开关', false);

  await lastButton(page, /^备注/).click();
  await field(page, '可在此处添加备注').fill('靠近垃圾桶');
  await button(page, '保存').click();
  await inspect(page, '靠近垃圾桶');
  await button(page, '查看示例说明').click();
  await inspect(page, '关灯 19:00-21:00');
  await button(page, '知道了').click();

  await button(page, '新增关灯时间').click();
  await inspect(page, '请选择星期');
  await page.getByRole('checkbox', { name: '周一' }).check();
  await page.getByRole('listbox', { name: '结束时间 分' }).getByRole('option', { name: '01' }).click();
  await button(page, '保存').click();
  await lastButton(page, /^00：00 —— 00：01/).click();
  await button(page, '删除').click();
  await sees(page, '确定删除该定时设置');
  await button(page, '确定').click();
  await sees(page, '暂无定时设置');
  await back(page);
  await sees(page, '(靠近垃圾桶)');

  await lastButton(page, /^后门路灯/).click();
  await seesHeading(page, '智慧路灯（后门路灯）');
  await page.reload();
  await page.getByText('飞羽智能羽毛球馆').click();
  await seesHeading(page, '智慧路灯（后门路灯）');
});

test('nothing of a venue stays on the screen when a message has led to another one', async ({ app }) => {
  const { page, sandbox } = app;
  giveCourts(sandbox, 101, 40);
  await openFromAITab(app, '智慧片场灯');
  await sees(page, '40号片场灯');
  await lastButton(page, '40号片场灯').click();
  await sees(page, '手动开关');
  const message = pushMessage(sandbox.world, '门禁报警', 102);
  await page.evaluate((given) => (window as any).kovanSimulation.emit('push.open', given), message);
  await expect.poll(() => sandbox.sent('stadium/info').at(-1)?.params.stadium_id).toBe('102');
  await expect(page.getByText('40号片场灯')).toHaveCount(0);
  await openRoute(page, 'AIGroundLight');
  await inspect(page, '场馆没有提供智慧片场灯设施接入');
  await openRoute(page, 'AIDoor');
  await sees(page, '场馆没有提供AI智能门设施接入');
  await lastButton(page, '开').click();
  await sees(page, '暂无入口监控');
});

test('a failed list says so until a retry works, and staff need the key', async ({ app }) => {
  const { page, sandbox } = app;
  await openAsStaff(app);
  await showTab(page, 'Zuvek机器人');
  await button(page, '智慧路灯').click();
  await sees(page, '无权限访问');
  sandbox.reply('stadium-equipment-main/list', { code: 500, message: '服务器开小差了' });
  await button(page, 'AI开闭场').click();
  await inspect(page, '服务器开小差了');
  sandbox.reply('stadium-equipment-main/list');
  await button(page, '重试').click();
  await sees(page, '10号片场');
  expect(equipmentOf(sandbox.world).mains).toHaveLength(10);
});
