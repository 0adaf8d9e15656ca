import type { Page } from '@playwright/test';
import { now, setClock } from 'kovan-util/clock';
import { pushMessage } from '../sandbox/areas/messages/push';
import { type App, expect, test } from './app';
import {
  button,
  checkScreen,
  expectText,
  expectToast,
  lastButton,
  openAsStaff,
  openAtVenue,
  sentParams,
  showTab,
  tab,
} from './steps';

// Each accessibility check takes seconds.
test.describe.configure({ timeout: 120_000 });

async function open(app: App, tile: RegExp) {
  await openAtVenue(app);
  await showTab(app.page, '经营管理');
  await button(app.page, tile).click();
}

async function pickOptions(page: Page, ...titles: string[]) {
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

test('expenses are saved exactly to the fen, and the real report then replaces the sample', async ({
  app,
  page,
}) => {
  const save = 'finance/update-item';
  await open(app, /^财务机器人/);
  await checkScreen(page, '其他营业收入');
  await tab(page, '利润报表').click();
  await checkScreen(page, '该功能需要填写营业费用才会被激活');
  await button(page, '查看「利润报表」示例').click();
  await checkScreen(page, '净利润');
  await expectText(page, '以下是「利润报表」示例');
  await expect(button(page, '发票管理')).toBeDisabled();
  expect(sentParams(app, 'finance/report').at(-1)).toMatchObject({ is_sample: '1' });

  await tab(page, '实时记账').click();
  await button(page, /^水电费/).click();
  await checkScreen(page, '修改当月生效');
  for (const wrong of ['', '0.1 + 0.2', '1.2.3', '-5', '1.005']) await type(page, wrong);
  await expectText(page, '请填写正确的数字');
  app.sandbox.reply(save, { code: 400, message: '账目正在结转' });
  await type(page, '19.99');
  await expectText(page, '账目正在结转');
  app.sandbox.reply(save);
  await button(page, /^水电费/).click();
  await type(page, '19.99');
  await expectText(page, '修改成功');
  await expect(button(page, /^水电费/)).toContainText('19.99');
  await button(page, /^员工人数/).click();
  await type(page, '3');
  await expect(button(page, /^员工人数/)).toContainText('3');
  const mayPeriod = {
    stadium_id: '101',
    valid_time_start: '2026-05-01',
    valid_time_end: '2026-05-31',
    is_tax: '0',
  };
  expect(sentParams(app, save)).toMatchObject([
    {},
    { ...mayPeriod, item_code: 'utilities', fee: '1999' },
    { fee: '3' },
  ]);

  await tab(page, '利润报表').click();
  await expect
    .poll(() => sentParams(app, 'finance/report').at(-1))
    .toMatchObject({ is_sample: '0', date_start: '2026-04-01' });
  await expect(page.getByText('您还没填写营业费用')).toHaveCount(0);
  await button(page, '使用说明').click();
  await expect(page).toHaveURL(/Web/);
});

test('reports can be opened for other months and quarters, and a trial calculation with a loss is not saved', async ({
  app,
  page,
}) => {
  await open(app, /^财务机器人/);
  await expectText(page, '其他营业收入');
  await button(page, '2026年05月').click();
  await pickOptions(page, '2026年04月');
  await expect(button(page, /^水电费/)).toContainText('860.50');
  const cell = button(page, /^营业收入\(已结束订单\)/);
  const [earning] = /\d+\.\d\d/.exec((await cell.textContent())!)!;
  await cell.click();
  await expect
    .poll(() => sentParams(app, 'finance/list-for-earning')[0])
    .toMatchObject({ list_type: 'earning' });
  await expectText(page, '金额合计');
  await page.goBack();

  await tab(page, '利润报表').click();
  await expect(button(page, /^订场收入/)).toContainText(`+${earning}元`);
  await button(page, /^订场收入/).click();
  await button(page, /^房租/).click();
  await checkScreen(page, '仅供试算，不会保存');
  await type(page, '900000.1');
  await expect(button(page, /^房租/)).toContainText('-900000.10元');
  await checkScreen(page, '905660.60');
  expect(sentParams(app, 'finance/update-item')).toEqual([]);

  const range = button(page, /^2026年\d+月 - /);
  await range.click();
  await pickOptions(page, '2026年05月', '2026年04月');
  await expectText(page, '开始时间不能大于结束时间');
  await range.click();
  await pickOptions(page, '2026年03月', '2026年04月');
  await expect(button(page, /^房租/)).toContainText('-12000.00元');

  await button(page, '发票管理').click();
  await checkScreen(page, '（已结束订单）');
  await button(page, '2026年第2季度').click();
  await pickOptions(page, '2026年第1季度');
  await expect
    .poll(() => sentParams(app, 'finance/list-for-earning').at(-1))
    .toMatchObject({ list_type: 'tax', valid_time_start: '2026-01-01', valid_time_end: '2026-03-31' });

  await page.goBack();
  await expect(range).toBeVisible();
  await page.goBack();
  await button(page, /^财务机器人/).click();
  await expect(button(page, '2026年05月')).toBeVisible();
});

test('the chosen month is shown, even if a new one has begun meanwhile', async ({ app, page }) => {
  await open(app, /^AI经营分析/);
  await expect(button(page, '2026年04月')).toBeVisible();
  await page.clock.install({ time: now().toDate() });
  const moveClockTo = async (day: string) => {
    const before = now();
    setClock(`${day} 08:00`);
    await page.clock.fastForward(now().diff(before));
  };
  await moveClockTo('2026-06-01');
  await button(page, '2026年04月').click();
  await pickOptions(page, '2026年05月');
  await expect(button(page, '2026年05月')).toBeVisible();
  await page.goBack();

  await button(page, /^财务机器人/).click();
  await button(page, '2026年06月').click();
  await pickOptions(page, '2026年04月');
  await tab(page, '利润报表').click();
  const range = button(page, /^2026年\d+月 - /);
  await expect(range).toContainText('2026年05月 - 2026年05月');
  await moveClockTo('2026-07-01');
  await range.click();
  await pickOptions(page, '2026年06月', '2026年06月');
  await expect(range).toContainText('2026年06月 - 2026年06月');
});

test('the AI report copes with an error, missing fields and a reload', async ({ app, page }) => {
  const path = 'finance/ai-report';
  await open(app, /^AI经营分析/);
  await checkScreen(page, '作用人次');
  app.sandbox.reply(path, { code: 400, message: '报告生成中' });
  await button(page, '2026年04月').click();
  await pickOptions(page, '2026年03月');
  await expectText(page, '加载失败');
  await expect(page.getByText('作用人次')).toHaveCount(0);
  app.sandbox.reply(path, { code: 200, data: { bill: null, business: { market: { items: [{}] } } } });
  await button(page, '重试').click();
  await checkScreen(page, '当前球友数增长处于 平稳期');

  app.sandbox.reply(path);
  await page.reload();
  await page.getByText('飞羽智能羽毛球馆').click();
  await expectText(page, '短信推送');
  expect(sentParams(app, path).at(-1)).toMatchObject({ date_start: '2026-04-01', is_sample: '0' });
});

test("the offer of a sample report doesn't stay open when another venue is opened", async ({ app, page }) => {
  const offer = button(page, '查看「利润报表」示例');
  await open(app, /^财务机器人/);
  await expectText(page, '其他营业收入');
  await tab(page, '利润报表').click();
  await expect(offer).toBeVisible();
  const alarm = pushMessage(app.sandbox.world, '门禁报警', 102);
  await page.evaluate((message) => (window as any).kovanSimulation.emit('push.open', message), alarm);
  await expect(offer).toHaveCount(0);
});

test('staff without permission cannot open the financial reports', async ({ app, page }) => {
  await openAsStaff(app);
  await showTab(page, '经营管理');
  await app.open('/FinanceReportPage');
  await expectToast(page, '无权限访问');
  expect(sentParams(app, 'finance/report')).toEqual([]);
});
