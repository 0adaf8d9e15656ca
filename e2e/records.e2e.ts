import type { Page } from '@playwright/test';
import { toYuanWithFen } from 'kovan-util/money';
import { ofLastMonth, settlementsOf } from '../sandbox/areas/orders/settlements';
import { type App, expect, test } from './app';
import {
  back,
  button,
  enterPaidBy,
  inspect,
  lastButton,
  openAsStaff,
  openRoute,
  scrollToPage,
  sees,
  seesHeading,
  sent,
  shown,
  showTab,
  stack,
  tap,
  wake,
} from './steps';

const bank = 0;
const totals = (page: Page) => shown(page, 'totals').last();
const sumOf = (rows: Record<string, any>[]) =>
  toYuanWithFen(rows.reduce((sum, { earning }) => sum + earning, 0));
const recordsOf = ({ sandbox }: App) => settlementsOf(sandbox.world).filter((one) => one.stadium_id === 104);

/** Taps a line, and gives its amount without a sign. */
async function follow(page: Page, name: RegExp) {
  const line = button(page, name).first();
  const [amount] = (await line.innerText()).match(/\d+\.\d\d/)!;
  await line.click();
  return amount;
}

async function addPdf(page: Page, name: string, mimeType = 'application/pdf') {
  const chooser = page.waitForEvent('filechooser');
  await button(page, '添加pdf文件').click();
  await (await chooser).setFiles({ name, mimeType, buffer: Buffer.from('%PDF-1.4') });
}

async function turnTo(page: Page, shown: string, month: string) {
  await button(page, shown).click();
  await page.getByText(month, { exact: true }).click();
  await button(page, '确定').click();
  await expect(button(page, shown)).toHaveCount(0);
}

test('a record leads through its lines and fees to orders that add up to them', async ({ app, page }) => {
  await enterPaidBy(app, bank);
  await showTab(page, 'Zuvek机器人');
  await button(page, '转出记录').click();
  await inspect(page, '申请时间 2026.05.07 10:00:00');
  const [record] = recordsOf(app);
  await expect(totals(page)).toHaveText(`共1条 合计：${sumOf([record!])}元`);
  await button(page, /^申请时间/).dblclick();
  await inspect(page, '转出时间：2026.05.07 10:00:00');
  await sees(page, sumOf([record!]));
  expect(await stack(page)).toEqual(['SettledAccount', 'SettledAccountDetail']);

  const income = await follow(page, /^普通订单/);
  await expect(totals(page)).toContainText(`入账金额： ${income}元`);
  await back(page);
  await button(page, /^第三方支付手续费/).click();
  const fee = await follow(page, /^转出手续费/);
  await inspect(page, '结算周期： 2026-04-30 至 2026-05-06');
  await sees(page, fee);

  // Another record opens above this one, which keeps its own money.
  app.sandbox.reply('settlement-record/item-detail', {
    code: 200,
    data: { settle_type: 6, earning: 777_77 },
  });
  await button(page, /^转出记录/).click();
  await sees(page, '777.77');
  await back(page);
  const base = await follow(page, /^计费订单/);
  await expect(totals(page)).toContainText(`入账金额： ${base}元`);
  await back(page);
  await back(page);
  await sees(page, '转出金额');
  await sees(page, sumOf([record!]));
});

test('a fee of a record that a fee has opened leaves both on the way back', async ({ app, page }) => {
  await enterPaidBy(app, bank);
  await openRoute(page, 'SettledAccount');
  const opened = ['SettledAccount'];
  for (const row of [/^申请时间/, /^转出记录/]) {
    await button(page, row).click();
    await button(page, /^第三方支付手续费/).click();
    await button(page, /^转出手续费/).dblclick();
    await sees(page, '结算周期：');
    opened.push('SettledAccountDetail', 'SettledAccountDetailForSMSFee');
    expect(await stack(page)).toEqual(opened);
  }
});

test('a record keeps the time of its row', async ({ app, page }) => {
  await enterPaidBy(app, bank);
  const data = { earning: 100, created_time: '0001-01-01T00:00:00Z' };
  app.sandbox.reply('settlement-record/item-detail', { code: 200, data });
  await openRoute(page, 'SettledAccount');
  await button(page, /^申请时间/).click();
  await sees(page, '转出时间：2026.05.07 10:00:00');
});

test('records show without their totals, which are not told as 0', async ({ app, page }) => {
  await enterPaidBy(app, bank);
  app.sandbox.reply('settlement-record/calculate', { code: 500, message: '服务器繁忙' });
  app.sandbox.reply('settlement-record/item-detail', { code: 500, message: '详情不可用' });
  await openRoute(page, 'SettledAccount', { to: 'HomeAI', title: '别的标题' });
  await seesHeading(page, '转出记录');
  await expect(totals(page)).toHaveText('共1条 合计：--元');
  await button(page, /^申请时间/).click();
  await sees(page, '详情不可用');
  await back(page);
  await expect(page.getByRole('tab', { name: 'Zuvek机器人' })).toHaveAttribute('aria-selected', 'true');
});

test("a year's records are fees for a venue with split payments", async ({ app, page }) => {
  app.sandbox.world.venue(104)!.ext_setting = { is_limit_ai: 1, is_edit_vip: 0 };
  const items = [{ name: '场馆应付分成', value: '-30.00', code: 'deduct', fee: 3000 }];
  Object.assign(recordsOf(app)[0]!, { settle_type: 2, fee: 3000, items: JSON.stringify(items) });
  await app.enter('13800000004');
  await openRoute(page, 'SettledAccountAI');
  await inspect(page, '支付时间 2026.05.07 10:00:00');
  await expect(totals(page)).toContainText('合计：30.00元');
  expect(sent(app, 'settlement-record/list')).toMatchObject([{ month: '2026', page_size: '16' }]);
  await button(page, /^支付时间 2026.05.07/).click();
  await seesHeading(page, '支付记录详情');
  await inspect(page, '已分配到账金额');
  await expect(button(page, /^支付金额/)).toContainText('30.00');
});

test("last month's invoices are handed in, and the transfer goes on", async ({ app, page }) => {
  test.slow();
  await enterPaidBy(app, bank, 'invoice');
  const owed = ofLastMonth(app.sandbox.world, 104).filter((one) => !one.invoice_status);
  await openRoute(page, 'AccountTobeSettled');
  await inspect(page, '订场收入');
  const income = await follow(page, /^普通订单/);
  await expect(totals(page)).toContainText(`入账金额： ${income}元`);
  await back(page);
  await button(page, '申请结算').click();
  await button(page, '立即上传').click();
  expect(sent(app, 'settlement-record/check').map(({ money }) => money)).toEqual([undefined]);
  await inspect(page, `已选 ${owed.length} 条`);
  await page.getByRole('checkbox').first().click();
  await expect(totals(page)).toContainText(sumOf(owed.slice(1)));
  await page.getByRole('checkbox').first().click();

  await button(page, '开发票').click();
  await inspect(page, `应开发票金额合 ${sumOf(owed)} 元`);
  await button(page, '发送').click();
  await button(page, '确定').dblclick();
  await sees(page, '应开发票金额已发送短信');
  const settlement_ids = owed
    .map(({ id }) => id)
    .sort((a, b) => a - b)
    .join();
  expect(sent(app, 'invoice/send')).toMatchObject([{ settlement_ids }]);

  await button(page, '上传').click();
  await seesHeading(page, '上传发票');
  await button(page, '上传').click();
  await sees(page, '请选择要上传的文件');
  await addPdf(page, 'notes.txt', 'text/plain');
  await sees(page, '请选择PDF文件');
  await addPdf(page, '四月发票.pdf');
  await sees(page, '四月发票.pdf');
  await button(page, '添加发票照片').click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, '从相册选择').click();
  await (await chooser).setFiles({
    name: 'photo.png',
    mimeType: 'image/png',
    buffer: await page.screenshot(),
  });
  await expect(button(page, '删除发票照片1')).toBeVisible();
  await inspect(page, '拍照上传');
  await back(page);
  await sees(page, '退出后，您所选择的文件将不会保存');
  await button(page, '取消').click();

  app.sandbox.reply('invoice/upload', { code: 400, message: '' });
  await button(page, '上传').click();
  await button(page, '确定').click();
  await sees(page, '应开发票金额不一致');
  await lastButton(page, '返回').click();
  app.sandbox.reply('invoice/upload');
  await button(page, '上传').click();
  await button(page, '确定').dblclick();
  await seesHeading(page, '转出记录');
  const upload = { settlement_ids, pic_urls: expect.stringMatching(/^[^,]+\.jpg,[^,]+\.pdf$/) };
  expect(sent(app, 'invoice/upload')).toMatchObject([upload, upload]);
  // Where its arrow leads the screen itself knows, not the header that is there before it.
  await expect(totals(page)).toContainText(/^共\d+条/);
  await back(page);
  await button(page, '提交转出').click();
  await seesHeading(page, '转出确认');
  expect(await stack(page)).toEqual(['AccountTobeSettled', 'AccountTobeSettledNew', 'Settle']);
});

test('the link of the records opens the invoices of their month', async ({ app, page }) => {
  await enterPaidBy(app, bank);
  await openRoute(page, 'SettledAccount', { title: '已结算账单列表' });
  await button(page, '开发票').click();
  await seesHeading(page, '开发票');
  await inspect(page, '请选择转出记录');
  await page.getByRole('checkbox').click();
  await button(page, '开发票').last().click();
  await sees(page, '应开发票金额合');
  // The choice is made for that month still.
  await page.reload();
  await sees(page, '已选 1 条');
  expect(await stack(page)).toEqual(['InvoiceIndexPage']);
  await button(page, '开发票').click();
  await button(page, '上传').click();
  await addPdf(page, 'may.pdf');
  await sees(page, 'may.pdf');
  await button(page, '上传').click();
  await button(page, '确定').click();
  await sees(page, '已上传发票');
  expect(await stack(page)).toEqual(['SettledAccount']);
});

test('records that all were chosen and then none stay so after a reload', async ({ app, page }) => {
  await enterPaidBy(app, bank);
  await openRoute(page, 'InvoiceIndexPage', { selectedAll: true });
  await sees(page, '已选 1 条');
  await page.getByRole('checkbox').click();
  await expect(page).not.toHaveURL(/settleIds/);
  await page.reload();
  await expect(page.getByRole('checkbox')).not.toBeChecked();
});

test('a record that was left out stays so when all are read again', async ({ app, page }) => {
  await enterPaidBy(app, bank);
  await openRoute(page, 'InvoiceIndexPage', { prevMonth: '2026-04', selectedAll: true });
  await sees(page, '已选 2 条');
  await page.getByRole('checkbox').first().click();
  await sees(page, '已选 1 条');
  const read = page.waitForResponse(/settlement-record\/list/);
  await button(page, '2026年04月').click();
  await button(page, '确定').click();
  await read;
  await expect(page.getByRole('checkbox').first()).not.toBeChecked();
  await sees(page, '已选 1 条');
});

test('records that are being chosen are left alone when the phone was away', async ({ app, page }) => {
  await enterPaidBy(app, bank);
  await openRoute(page, 'InvoiceIndexPage');
  await page.getByRole('checkbox').click();
  const read = sent(app, 'settlement-record/list');
  const woken = page.waitForResponse(/notification\/status/);
  await wake(page);
  await woken;
  expect(sent(app, 'settlement-record/list')).toEqual(read);
});

test('a record that has got its invoice meanwhile goes from the choice, the others stay', async ({
  app,
  page,
}) => {
  await enterPaidBy(app, bank);
  const [theirs, ...left] = ofLastMonth(app.sandbox.world, 104).filter((one) => !one.invoice_status);
  await openRoute(page, 'InvoiceIndexPage', { prevMonth: '2026-04' });
  const ticks = page.getByRole('checkbox');
  for (const at of [0, 1]) await ticks.nth(at).click();
  await sees(page, '已选 2 条');
  await lastButton(page, '开发票').click();
  await button(page, '上传').click();
  await addPdf(page, 'a.pdf');
  // A colleague was faster.
  theirs!.invoice_status = 1;
  app.sandbox.reply('invoice/upload', { code: 400, message: '已有发票' });
  await button(page, '上传').click();
  await button(page, '确定').click();
  await sees(page, '已有发票');
  await lastButton(page, '返回').click();
  await back(page);
  await button(page, '确定').click();
  await back(page);
  await expect(ticks).toHaveCount(1);
  await sees(page, '已选 1 条');
  await lastButton(page, '开发票').click();
  await sees(page, `应开发票金额合 ${sumOf(left)} 元`);
});

test('a choice from the second page outlasts a look at another month', async ({ app, page }) => {
  await enterPaidBy(app, bank);
  const { world } = app.sandbox;
  const [first] = ofLastMonth(world, 104);
  for (let more = 0; more < 25; more++) settlementsOf(world).push({ ...first!, id: world.nextId() });
  await openRoute(page, 'InvoiceIndexPage', { prevMonth: '2026-04' });
  await scrollToPage(app, 'settlement-record/list', 2);
  await page.getByRole('checkbox').last().click();
  await sees(page, '已选 1 条');
  await turnTo(page, '2026年04月', '3月');
  await turnTo(page, '2026年03月', '4月');
  await expect(page.getByRole('checkbox').first()).toBeVisible();
  await sees(page, '已选 1 条');
});

test('a choice from two months outlasts a reload, but not its invoice', async ({ app, page }) => {
  await enterPaidBy(app, bank);
  await openRoute(page, 'InvoiceIndexPage');
  await page.getByRole('checkbox').click();
  await turnTo(page, '2026年05月', '4月');
  await page.getByRole('checkbox').first().click();
  await sees(page, '已选 2 条');
  await page.reload();
  await sees(page, '已选 2 条');
  await button(page, '开发票').click();
  await button(page, '上传').click();
  await addPdf(page, 'both.pdf');
  await sees(page, 'both.pdf');
  app.sandbox.lose('invoice/upload');
  await button(page, '上传').click();
  await button(page, '确定').click();
  await sees(page, '未收到结果，可能已提交');
  await back(page);
  await button(page, '确定').click();
  await back(page);
  await sees(page, '请选择转出记录');
});

test('staff who may not see the records are still told that their invoice is in', async ({ app, page }) => {
  await openAsStaff(app);
  await expect(page).toHaveURL(/HomeTab$/);
  await openRoute(page, 'InvoiceIndexPage');
  await page.getByRole('checkbox', { name: /未上传发票/ }).click();
  await button(page, '开发票').click();
  await button(page, '上传').click();
  await addPdf(page, 'may.pdf');
  await sees(page, 'may.pdf');
  await button(page, '上传').click();
  await button(page, '确定').click();
  await expect.poll(() => stack(page)).toEqual([]);
  await sees(page, '上传成功');
});

test("the wheels choose the records' year and month, which the invoices take over", async ({ app, page }) => {
  async function choose(period: string, entry: string) {
    await button(page, period).click();
    const option = page.getByRole('option', { name: entry, exact: true });
    await option.dispatchEvent('click');
    await expect(option).toHaveAttribute('aria-selected', 'true');
    await button(page, '确定').click();
  }
  await enterPaidBy(app, bank);
  await openRoute(page, 'SettledAccountAI');
  await expect(totals(page)).toContainText(sumOf(recordsOf(app)));
  await choose('2026年', '2025年');
  await expect(totals(page)).toHaveText('共0条 合计：0.00元');

  const april = ofLastMonth(app.sandbox.world, 104);
  await openRoute(page, 'SettledAccount');
  await choose('2026年05月', '4月');
  await expect(totals(page)).toContainText(sumOf(april));
  await button(page, '开发票').click();
  await expect(totals(page)).toContainText(sumOf(april.filter((one) => !one.invoice_status)));
});

test("another venue's record opens there, which ends the invoice, and leads to its own orders", async ({
  app,
  page,
}) => {
  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('城东羽毛球俱乐部').click();
  await showTab(page, 'Zuvek机器人');
  await button(page, '转出记录').click();
  await button(page, '开发票').click();
  await page.getByRole('checkbox').click();
  await button(page, '开发票').last().click();
  await sees(page, '应开发票金额合');
  await tap(app, '结算完成', 101);
  await seesHeading(page, '2026.05.01 10.00');
  await inspect(page, '时间：2026.04');
  const income = await follow(page, /^订场收入/);
  await expect(totals(page)).toContainText(`入账金额： ${income}元`);
  expect((await stack(page))?.[0]).toBe('SettledAccountDetail');
});

for (const step of ['InvoiceCreatePage', 'InvoiceUploadPage'])
  test(`${step} without records leads to their choice`, async ({ app, page }) => {
    await enterPaidBy(app, bank);
    await openRoute(page, step);
    await sees(page, '请选择转出记录');
    expect(await stack(page)).toEqual(['InvoiceIndexPage']);
  });

test('the accumulated income leads to orders that add up to its items', async ({ app, page }) => {
  await app.enter('13800000004');
  await openRoute(page, 'AccumulateIncome');
  await inspect(page, '2026-05-01 - 2026-05-31');
  expect(sent(app, 'earning/detail')).toMatchObject([{ date_start: '2026-05-01', date_end: '2026-06-01' }]);
  const income = await follow(page, /^普通订单/);
  await expect(totals(page)).toContainText(`${income}元`);
});
