import type { Page } from '@playwright/test';
import { toYuanWithFen } from 'kovan-util/money';
import { settlementsOf, settlementsOfLastMonth } from '../sandbox/areas/orders/settlements';
import { type App, expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  enterWithPayout,
  expectHeading,
  expectText,
  lastButton,
  openAsStaff,
  openPush,
  openRoute,
  returnToApp,
  scrollToPage,
  sentParams,
  showTab,
  stack,
  visibleByTestId,
} from './steps';

const bank = 0;
const totals = (page: Page) => visibleByTestId(page, 'totals').last();
const sumOf = (rows: Record<string, any>[]) =>
  toYuanWithFen(rows.reduce((sum, { earning }) => sum + earning, 0));
const recordsOf = ({ sandbox }: App) => settlementsOf(sandbox.world).filter((one) => one.stadium_id === 104);

/** Taps the first row with this name and returns its amount, without the plus or minus sign. */
async function openAmount(page: Page, name: RegExp) {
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

async function changeMonth(page: Page, currentMonth: string, month: string) {
  await button(page, currentMonth).click();
  await page.getByText(month, { exact: true }).click();
  await button(page, '确定').click();
  await expect(button(page, currentMonth)).toHaveCount(0);
}

test('each amount of a transfer record leads to orders with the same total', async ({ app, page }) => {
  await enterWithPayout(app, bank);
  await showTab(page, 'Zuvek机器人');
  await button(page, '转出记录').click();
  await checkScreen(page, '申请时间 2026.05.07 10:00:00');
  const [record] = recordsOf(app);
  await expect(totals(page)).toHaveText(`共1条 合计：${sumOf([record!])}元`);
  await button(page, /^申请时间/).dblclick();
  await checkScreen(page, '转出时间：2026.05.07 10:00:00');
  await expectText(page, sumOf([record!]));
  expect(await stack(page)).toEqual(['SettledAccount', 'SettledAccountDetail']);

  const income = await openAmount(page, /^普通订单/);
  await expect(totals(page)).toContainText(`入账金额： ${income}元`);
  await back(page);
  await button(page, /^第三方支付手续费/).click();
  const fee = await openAmount(page, /^转出手续费/);
  await checkScreen(page, '结算周期： 2026-04-30 至 2026-05-06');
  await expectText(page, fee);

  // Opens another record on top. The one underneath must keep its own amounts.
  app.sandbox.reply('settlement-record/item-detail', {
    code: 200,
    data: { settle_type: 6, earning: 777_77 },
  });
  await button(page, /^转出记录/).click();
  await expectText(page, '777.77');
  await back(page);
  const feeBase = await openAmount(page, /^计费订单/);
  await expect(totals(page)).toContainText(`入账金额： ${feeBase}元`);
  await back(page);
  await back(page);
  await expectText(page, '转出金额');
  await expectText(page, sumOf([record!]));
});

test('records and fees that are opened from each other all stay in the navigation stack', async ({
  app,
  page,
}) => {
  await enterWithPayout(app, bank);
  await openRoute(page, 'SettledAccount');
  const opened = ['SettledAccount'];
  for (const row of [/^申请时间/, /^转出记录/]) {
    await button(page, row).click();
    await button(page, /^第三方支付手续费/).click();
    await button(page, /^转出手续费/).dblclick();
    await expectText(page, '结算周期：');
    opened.push('SettledAccountDetail', 'SettledAccountDetailForSMSFee');
    expect(await stack(page)).toEqual(opened);
  }
});

test('a transfer record shows the time from the list if its details have none', async ({ app, page }) => {
  await enterWithPayout(app, bank);
  const data = { earning: 100, created_time: '0001-01-01T00:00:00Z' };
  app.sandbox.reply('settlement-record/item-detail', { code: 200, data });
  await openRoute(page, 'SettledAccount');
  await button(page, /^申请时间/).click();
  await expectText(page, '转出时间：2026.05.07 10:00:00');
});

test('records are shown even if their total fails to load, and the missing total is not shown as 0', async ({
  app,
  page,
}) => {
  await enterWithPayout(app, bank);
  app.sandbox.reply('settlement-record/calculate', { code: 500, message: '服务器繁忙' });
  app.sandbox.reply('settlement-record/item-detail', { code: 500, message: '详情不可用' });
  await openRoute(page, 'SettledAccount', { to: 'HomeAI', title: '别的标题' });
  await expectHeading(page, '转出记录');
  await expect(totals(page)).toHaveText('共1条 合计：--元');
  await button(page, /^申请时间/).click();
  await expectText(page, '详情不可用');
  await back(page);
  await expect(page.getByRole('tab', { name: 'Zuvek机器人' })).toHaveAttribute('aria-selected', 'true');
});

test("for a venue with split payments, the year's records show what it has paid", async ({ app, page }) => {
  app.sandbox.world.venue(104)!.ext_setting = { is_limit_ai: 1, is_edit_vip: 0 };
  const items = [{ name: '场馆应付分成', value: '-30.00', code: 'deduct', fee: 3000 }];
  Object.assign(recordsOf(app)[0]!, { settle_type: 2, fee: 3000, items: JSON.stringify(items) });
  await app.openAndSignIn('13800000004');
  await openRoute(page, 'SettledAccountAI');
  await checkScreen(page, '支付时间 2026.05.07 10:00:00');
  await expect(totals(page)).toContainText('合计：30.00元');
  expect(sentParams(app, 'settlement-record/list')).toMatchObject([{ month: '2026', page_size: '16' }]);
  await button(page, /^支付时间 2026.05.07/).click();
  await expectHeading(page, '支付记录详情');
  await checkScreen(page, '已分配到账金额');
  await expect(button(page, /^支付金额/)).toContainText('30.00');
});

test("after last month's invoices are uploaded, the transfer can continue", async ({ app, page }) => {
  test.slow();
  await enterWithPayout(app, bank, 'invoice');
  const uninvoiced = settlementsOfLastMonth(app.sandbox.world, 104).filter((one) => !one.invoice_status);
  await openRoute(page, 'AccountTobeSettled');
  await checkScreen(page, '订场收入');
  const income = await openAmount(page, /^普通订单/);
  await expect(totals(page)).toContainText(`入账金额： ${income}元`);
  await back(page);
  await button(page, '申请结算').click();
  await button(page, '立即上传').click();
  expect(sentParams(app, 'settlement-record/check').map(({ money }) => money)).toEqual([undefined]);
  await checkScreen(page, `已选 ${uninvoiced.length} 条`);
  await page.getByRole('checkbox').first().click();
  await expect(totals(page)).toContainText(sumOf(uninvoiced.slice(1)));
  await page.getByRole('checkbox').first().click();

  await button(page, '开发票').click();
  await checkScreen(page, `应开发票金额合 ${sumOf(uninvoiced)} 元`);
  await button(page, '发送').click();
  await button(page, '确定').dblclick();
  await expectText(page, '应开发票金额已发送短信');
  const settlement_ids = uninvoiced
    .map(({ id }) => id)
    .sort((a, b) => a - b)
    .join();
  expect(sentParams(app, 'invoice/send')).toMatchObject([{ settlement_ids }]);

  await button(page, '上传').click();
  await expectHeading(page, '上传发票');
  await button(page, '上传').click();
  await expectText(page, '请选择要上传的文件');
  await addPdf(page, 'notes.txt', 'text/plain');
  await expectText(page, '请选择PDF文件');
  await addPdf(page, '四月发票.pdf');
  await expectText(page, '四月发票.pdf');
  await button(page, '添加发票照片').click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, '从相册选择').click();
  await (await chooser).setFiles({
    name: 'photo.png',
    mimeType: 'image/png',
    buffer: await page.screenshot(),
  });
  await expect(button(page, '删除发票照片1')).toBeVisible();
  await checkScreen(page, '拍照上传');
  await back(page);
  await expectText(page, '退出后，您所选择的文件将不会保存');
  await button(page, '取消').click();

  app.sandbox.reply('invoice/upload', { code: 400, message: '' });
  await button(page, '上传').click();
  await button(page, '确定').click();
  await expectText(page, '应开发票金额不一致');
  await lastButton(page, '返回').click();
  app.sandbox.reply('invoice/upload');
  await button(page, '上传').click();
  await button(page, '确定').dblclick();
  await expectHeading(page, '转出记录');
  const upload = { settlement_ids, pic_urls: expect.stringMatching(/^[^,]+\.jpg,[^,]+\.pdf$/) };
  expect(sentParams(app, 'invoice/upload')).toMatchObject([upload, upload]);
  // Waits for the whole screen: its header appears earlier, when the target of its back arrow isn't set yet.
  await expect(totals(page)).toContainText(/^共\d+条/);
  await back(page);
  await button(page, '提交转出').click();
  await expectHeading(page, '转出确认');
  expect(await stack(page)).toEqual(['AccountTobeSettled', 'AccountTobeSettledNew', 'Settle']);
});

test('the list of records opens the invoices of the same month', async ({ app, page }) => {
  await enterWithPayout(app, bank);
  await openRoute(page, 'SettledAccount', { title: '已结算账单列表' });
  await button(page, '开发票').click();
  await expectHeading(page, '开发票');
  await checkScreen(page, '请选择转出记录');
  await page.getByRole('checkbox').click();
  await button(page, '开发票').last().click();
  await expectText(page, '应开发票金额合');
  // The selection for that month survives the reload.
  await page.reload();
  await expectText(page, '已选 1 条');
  expect(await stack(page)).toEqual(['InvoiceIndexPage']);
  await button(page, '开发票').click();
  await button(page, '上传').click();
  await addPdf(page, 'may.pdf');
  await expectText(page, 'may.pdf');
  await button(page, '上传').click();
  await button(page, '确定').click();
  await expectText(page, '已上传发票');
  expect(await stack(page)).toEqual(['SettledAccount']);
});

test('records that were preselected and then deselected stay deselected after a reload', async ({
  app,
  page,
}) => {
  await enterWithPayout(app, bank);
  await openRoute(page, 'InvoiceIndexPage', { selectedAll: true });
  await expectText(page, '已选 1 条');
  await page.getByRole('checkbox').click();
  await expect(page).not.toHaveURL(/settleIds/);
  await page.reload();
  await expect(page.getByRole('checkbox')).not.toBeChecked();
});

test('a deselected record stays deselected when the list is loaded again', async ({ app, page }) => {
  await enterWithPayout(app, bank);
  await openRoute(page, 'InvoiceIndexPage', { prevMonth: '2026-04', selectedAll: true });
  await expectText(page, '已选 2 条');
  await page.getByRole('checkbox').first().click();
  await expectText(page, '已选 1 条');
  const read = page.waitForResponse(/settlement-record\/list/);
  await button(page, '2026年04月').click();
  await button(page, '确定').click();
  await read;
  await expect(page.getByRole('checkbox').first()).not.toBeChecked();
  await expectText(page, '已选 1 条');
});

test('returning to the app does not reload records that are being selected', async ({ app, page }) => {
  await enterWithPayout(app, bank);
  await openRoute(page, 'InvoiceIndexPage');
  await page.getByRole('checkbox').click();
  const read = sentParams(app, 'settlement-record/list');
  const statusResponse = page.waitForResponse(/notification\/status/);
  await returnToApp(page);
  await statusResponse;
  expect(sentParams(app, 'settlement-record/list')).toEqual(read);
});

test('a record whose invoice was uploaded meanwhile leaves the selection, and the others stay', async ({
  app,
  page,
}) => {
  await enterWithPayout(app, bank);
  const [invoicedMeanwhile, ...left] = settlementsOfLastMonth(app.sandbox.world, 104).filter(
    (one) => !one.invoice_status,
  );
  await openRoute(page, 'InvoiceIndexPage', { prevMonth: '2026-04' });
  const checkboxes = page.getByRole('checkbox');
  for (const at of [0, 1]) await checkboxes.nth(at).click();
  await expectText(page, '已选 2 条');
  await lastButton(page, '开发票').click();
  await button(page, '上传').click();
  await addPdf(page, 'a.pdf');
  // A colleague has uploaded the invoice of this record meanwhile.
  invoicedMeanwhile!.invoice_status = 1;
  app.sandbox.reply('invoice/upload', { code: 400, message: '已有发票' });
  await button(page, '上传').click();
  await button(page, '确定').click();
  await expectText(page, '已有发票');
  await lastButton(page, '返回').click();
  await back(page);
  await button(page, '确定').click();
  await back(page);
  await expect(checkboxes).toHaveCount(1);
  await expectText(page, '已选 1 条');
  await lastButton(page, '开发票').click();
  await expectText(page, `应开发票金额合 ${sumOf(left)} 元`);
});

test('a selection from the second page is kept while another month is viewed', async ({ app, page }) => {
  await enterWithPayout(app, bank);
  const { world } = app.sandbox;
  const [first] = settlementsOfLastMonth(world, 104);
  for (let more = 0; more < 25; more++) settlementsOf(world).push({ ...first!, id: world.nextId() });
  await openRoute(page, 'InvoiceIndexPage', { prevMonth: '2026-04' });
  await scrollToPage(app, 'settlement-record/list', 2);
  await page.getByRole('checkbox').last().click();
  await expectText(page, '已选 1 条');
  await changeMonth(page, '2026年04月', '3月');
  await changeMonth(page, '2026年03月', '4月');
  await expect(page.getByRole('checkbox').first()).toBeVisible();
  await expectText(page, '已选 1 条');
});

test('a selection from two months survives a reload, and is cleared once its invoice was uploaded', async ({
  app,
  page,
}) => {
  await enterWithPayout(app, bank);
  await openRoute(page, 'InvoiceIndexPage');
  await page.getByRole('checkbox').click();
  await changeMonth(page, '2026年05月', '4月');
  await page.getByRole('checkbox').first().click();
  await expectText(page, '已选 2 条');
  await page.reload();
  await expectText(page, '已选 2 条');
  await button(page, '开发票').click();
  await button(page, '上传').click();
  await addPdf(page, 'both.pdf');
  await expectText(page, 'both.pdf');
  app.sandbox.loseReply('invoice/upload');
  await button(page, '上传').click();
  await button(page, '确定').click();
  await expectText(page, '未收到结果，可能已提交');
  await back(page);
  await button(page, '确定').click();
  await back(page);
  await expectText(page, '请选择转出记录');
});

test('staff who may not see the records are still told that their invoice was uploaded', async ({
  app,
  page,
}) => {
  await openAsStaff(app);
  await expect(page).toHaveURL(/HomeTab$/);
  await openRoute(page, 'InvoiceIndexPage');
  await page.getByRole('checkbox', { name: /未上传发票/ }).click();
  await button(page, '开发票').click();
  await button(page, '上传').click();
  await addPdf(page, 'may.pdf');
  await expectText(page, 'may.pdf');
  await button(page, '上传').click();
  await button(page, '确定').click();
  await expect.poll(() => stack(page)).toEqual([]);
  await expectText(page, '上传成功');
});

test("the records' year and month can be chosen, and the invoices start with the same month", async ({
  app,
  page,
}) => {
  async function choose(period: string, entry: string) {
    await button(page, period).click();
    const option = page.getByRole('option', { name: entry, exact: true });
    await option.dispatchEvent('click');
    await expect(option).toHaveAttribute('aria-selected', 'true');
    await button(page, '确定').click();
  }
  await enterWithPayout(app, bank);
  await openRoute(page, 'SettledAccountAI');
  await expect(totals(page)).toContainText(sumOf(recordsOf(app)));
  await choose('2026年', '2025年');
  await expect(totals(page)).toHaveText('共0条 合计：0.00元');

  const april = settlementsOfLastMonth(app.sandbox.world, 104);
  await openRoute(page, 'SettledAccount');
  await choose('2026年05月', '4月');
  await expect(totals(page)).toContainText(sumOf(april));
  await button(page, '开发票').click();
  await expect(totals(page)).toContainText(sumOf(april.filter((one) => !one.invoice_status)));
});

test("a message about another venue's record closes the open invoice and leads to that venue's orders", async ({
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
  await expectText(page, '应开发票金额合');
  await openPush(app, '结算完成', 101);
  await expectHeading(page, '2026.05.01 10.00');
  await checkScreen(page, '时间：2026.04');
  const income = await openAmount(page, /^订场收入/);
  await expect(totals(page)).toContainText(`入账金额： ${income}元`);
  expect((await stack(page))?.[0]).toBe('SettledAccountDetail');
});

for (const step of ['InvoiceCreatePage', 'InvoiceUploadPage'])
  test(`${step} without selected records leads to the selection`, async ({ app, page }) => {
    await enterWithPayout(app, bank);
    await openRoute(page, step);
    await expectText(page, '请选择转出记录');
    expect(await stack(page)).toEqual(['InvoiceIndexPage']);
  });

test('an amount of the accumulated income leads to orders with the same total', async ({ app, page }) => {
  await app.openAndSignIn('13800000004');
  await openRoute(page, 'AccumulateIncome');
  await checkScreen(page, '2026-05-01 - 2026-05-31');
  expect(sentParams(app, 'earning/detail')).toMatchObject([
    { date_start: '2026-05-01', date_end: '2026-06-01' },
  ]);
  const income = await openAmount(page, /^普通订单/);
  await expect(totals(page)).toContainText(`${income}元`);
});
