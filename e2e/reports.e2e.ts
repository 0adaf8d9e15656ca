import type { Page } from '@playwright/test';
import { now, setClock } from 'kovan-util/clock';
import { pushMessage } from '../sandbox/areas/messages/push';
import { type App, expect, test } from './app';
import {
  button,
  inspect,
  lastButton,
  openAsStaff,
  openAtVenue,
  sees,
  sent,
  showTab,
  tab,
  told,
} from './steps';

// Every look of axe takes seconds.
test.describe.configure({ timeout: 120_000 });

async function open(app: App, tile: RegExp) {
  await openAtVenue(app);
  await showTab(app.page, '经营管理');
  await button(app.page, tile).click();
}

async function pick(page: Page, ...titles: string[]) {
  for (const [wheel, name] of titles.entries()) {
    const entry = page.getByRole('listbox').nth(wheel).getByRole('option', { name, exact: true });
    await entry.dispatchEvent('click');
    await expect(entry).toHaveAttribute('aria-selected', 'true');
  }
  await lastButton(page, '确定').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

async function type(page: Page, text: string) {
  await page.getByRole('dialog').getByRole('textbox').fill(text);
  await button(page, '确定').click();
}

test('the fees are filled in to the fen, and the sample gives way to the report', async ({ app, page }) => {
  const save = 'finance/update-item';
  await open(app, /^财务机器人/);
  await inspect(page, '其他营业收入');
  await tab(page, '利润报表').click();
  await inspect(page, '该功能需要填写营业费用才会被激活');
  await button(page, '查看「利润报表」示例').click();
  await inspect(page, '净利润');
  await sees(page, '以下是「利润报表」示例');
  await expect(button(page, '发票管理')).toBeDisabled();
  expect(sent(app, 'finance/report').at(-1)).toMatchObject({ is_sample: '1' });

  await tab(page, '实时记账').click();
  await button(page, /^水电费/).click();
  await inspect(page, '修改当月生效');
  for (const wrong of ['', '0.1 + 0.2', '1.2.3', '-5', '1.005']) await type(page, wrong);
  await sees(page, '请填写正确的数字');
  app.sandbox.reply(save, { code: 400, message: '账目正在结转' });
  await type(page, '19.99');
  await sees(page, '账目正在结转');
  app.sandbox.reply(save);
  await button(page, /^水电费/).click();
  await type(page, '19.99');
  await sees(page, '修改成功');
  await expect(button(page, /^水电费/)).toContainText('19.99');
  await button(page, /^员工人数/).click();
  await type(page, '3');
  await expect(button(page, /^员工人数/)).toContainText('3');
  const may = {
    stadium_id: '101',
    valid_time_start: '2026-05-01',
    valid_time_end: '2026-05-31',
    is_tax: '0',
  };
  expect(sent(app, save)).toMatchObject([{}, { ...may, item_code: 'utilities', fee: '1999' }, { fee: '3' }]);

  await tab(page, '利润报表').click();
  await expect
    .poll(() => sent(app, 'finance/report').at(-1))
    .toMatchObject({ is_sample: '0', date_start: '2026-04-01' });
  await expect(page.getByText('您还没填写营业费用')).toHaveCount(0);
  await button(page, '使用说明').click();
  await expect(page).toHaveURL(/Web/);
});

test('another month, its orders, a trial with a loss, and the tax quarters', async ({ app, page }) => {
  await open(app, /^财务机器人/);
  await sees(page, '其他营业收入');
  await button(page, '2026年05月').click();
  await pick(page, '2026年04月');
  await expect(button(page, /^水电费/)).toContainText('860.50');
  const cell = button(page, /^营业收入\(已结束订单\)/);
  const [earning] = /\d+\.\d\d/.exec((await cell.textContent())!)!;
  await cell.click();
  await expect.poll(() => sent(app, 'finance/list-for-earning')[0]).toMatchObject({ list_type: 'earning' });
  await sees(page, '金额合计');
  await page.goBack();

  await tab(page, '利润报表').click();
  await expect(button(page, /^订场收入/)).toContainText(`+${earning}元`);
  await button(page, /^订场收入/).click();
  await button(page, /^房租/).click();
  await inspect(page, '仅供试算，不会保存');
  await type(page, '900000.1');
  await expect(button(page, /^房租/)).toContainText('-900000.10元');
  await inspect(page, '905660.60');
  expect(sent(app, 'finance/update-item')).toEqual([]);

  const range = button(page, /^2026年\d+月 - /);
  await range.click();
  await pick(page, '2026年05月', '2026年04月');
  await sees(page, '开始时间不能大于结束时间');
  await range.click();
  await pick(page, '2026年03月', '2026年04月');
  await expect(button(page, /^房租/)).toContainText('-12000.00元');

  await button(page, '发票管理').click();
  await inspect(page, '（已结束订单）');
  await button(page, '2026年第2季度').click();
  await pick(page, '2026年第1季度');
  await expect
    .poll(() => sent(app, 'finance/list-for-earning').at(-1))
    .toMatchObject({ list_type: 'tax', valid_time_start: '2026-01-01', valid_time_end: '2026-03-31' });

  await page.goBack();
  await expect(range).toBeVisible();
  await page.goBack();
  await button(page, /^财务机器人/).click();
  await expect(button(page, '2026年05月')).toBeVisible();
});

test('the picked month is the one that shows, though another has begun', async ({ app, page }) => {
  await open(app, /^AI经营分析/);
  await expect(button(page, '2026年04月')).toBeVisible();
  await page.clock.install({ time: now().toDate() });
  const turnTo = async (day: string) => {
    const before = now();
    setClock(`${day} 08:00`);
    await page.clock.fastForward(now().diff(before));
  };
  await turnTo('2026-06-01');
  await button(page, '2026年04月').click();
  await pick(page, '2026年05月');
  await expect(button(page, '2026年05月')).toBeVisible();
  await page.goBack();

  await button(page, /^财务机器人/).click();
  await button(page, '2026年06月').click();
  await pick(page, '2026年04月');
  await tab(page, '利润报表').click();
  const range = button(page, /^2026年\d+月 - /);
  await expect(range).toContainText('2026年05月 - 2026年05月');
  await turnTo('2026-07-01');
  await range.click();
  await pick(page, '2026年06月', '2026年06月');
  await expect(range).toContainText('2026年06月 - 2026年06月');
});

test('the AI report bears a failure, missing fields and a reload', async ({ app, page }) => {
  const path = 'finance/ai-report';
  await open(app, /^AI经营分析/);
  await inspect(page, '作用人次');
  app.sandbox.reply(path, { code: 400, message: '报告生成中' });
  await button(page, '2026年04月').click();
  await pick(page, '2026年03月');
  await sees(page, '加载失败');
  await expect(page.getByText('作用人次')).toHaveCount(0);
  app.sandbox.reply(path, { code: 200, data: { bill: null, business: { market: { items: [{}] } } } });
  await button(page, '重试').click();
  await inspect(page, '当前球友数增长处于 平稳期');

  app.sandbox.reply(path);
  await page.reload();
  await page.getByText('飞羽智能羽毛球馆').click();
  await sees(page, '短信推送');
  expect(sent(app, path).at(-1)).toMatchObject({ date_start: '2026-04-01', is_sample: '0' });
});

test("the offer of a sample doesn't stay over another venue's home", async ({ app, page }) => {
  const offer = button(page, '查看「利润报表」示例');
  await open(app, /^财务机器人/);
  await sees(page, '其他营业收入');
  await tab(page, '利润报表').click();
  await expect(offer).toBeVisible();
  const alarm = pushMessage(app.sandbox.world, '门禁报警', 102);
  await page.evaluate((message) => (window as any).kovanSimulation.emit('push.open', message), alarm);
  await expect(offer).toHaveCount(0);
});

test('staff without the right reach the books by no way', async ({ app, page }) => {
  await openAsStaff(app);
  await showTab(page, '经营管理');
  await app.open('/FinanceReportPage');
  await told(page, '无权限访问');
  expect(sent(app, 'finance/report')).toEqual([]);
});
