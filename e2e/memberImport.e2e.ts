import type { Page } from '@playwright/test';
import { workbook } from '../sandbox/files/memberTemplate';
import { type App, expect, test } from './app';
import {
  agree,
  button,
  checkScreen,
  chooseVenue,
  expectText,
  expectToast,
  lastButton,
  openAtVenue,
  openPush,
  openRoute,
  sentParams,
  showTab,
  simulate,
  stack,
} from './steps';

const importPath = 'stadium-vip/batch-add-info';
const headerRows = [['会员'], ['会员备注名', '绑定手机号码', '备注']];

async function openImportOptions(app: App) {
  app.sandbox.world.venue(103)!.has_import_vip = 1;
  await app.openAndSignIn('13800000002');
  await app.open('/StadiumInfoSettingVip');
  // Closes the dialog about the benefits of adding members. A venue that isn't online yet sees it only once.
  await button(app.page, '知道了').click();
  await button(app.page, '批量添加').click();
}

async function chooseFile(page: Page, buttonName: string, name: string, bytes: Uint8Array | string) {
  const chooser = page.waitForEvent('filechooser');
  await button(page, buttonName).click();
  const mimeType = name.endsWith('.pdf') ? 'application/pdf' : 'application/vnd.ms-excel';
  await (await chooser).setFiles({ name, mimeType, buffer: Buffer.from(bytes) });
}

const upload = (page: Page, name: string, bytes: Uint8Array | string) =>
  chooseFile(page, 'Excel会员数据上传', name, bytes);

test('the template from the download link can be imported, also after a failed attempt', async ({
  app,
  page,
}) => {
  await openImportOptions(app);
  await checkScreen(page, '会员余额上线后可更改');
  await button(page, '下载Excel模版').click();
  const link = await page.getByText(/vip-upload-example-4\.xls$/).innerText();
  await button(page, '复制链接').click();
  await expectText(page, '复制成功');
  await upload(page, '模版.xls', new Uint8Array(await (await app.sandbox.fetch(link)).arrayBuffer()));
  await checkScreen(page, '共添加3人');

  await lastButton(page, '返回').click();
  await button(page, '不放弃').click();
  app.sandbox.reply(importPath, { code: 400, message: '服务器繁忙' });
  await button(page, '检查无误，导入').click();
  await expectText(page, '服务器繁忙');
  app.sandbox.reply(importPath);
  await button(page, '检查无误，导入').click();
  await expectText(page, '会员数据导入成功');
  await expect(page.getByRole('button', { name: /钱教练/ })).toBeVisible();
  expect(sentParams(app, importPath)[1]).toMatchObject({
    is_contact: '1',
    with_card: '0',
    stadium_vip: [{ stadium_id: 103, vip_name: '周敏', mobile: '13700030001' }, {}, {}],
  });
});

test('2,000 rows go in one request, however often the button is tapped', async ({ app, page }) => {
  await openImportOptions(app);
  const rows = Array.from({ length: 2000 }, (_, at) => [`会员${at}`, 13700000000 + at]);
  await upload(page, '会员.xlsx', await workbook([...headerRows, ...rows]));
  await expectText(page, '共添加2000人');
  expect(await page.getByText('会员卡未设置').count()).toBeLessThan(40);
  const release = app.sandbox.holdReplies(importPath);
  await button(page, '检查无误，导入').dblclick();
  release();
  await expectText(page, '会员数据导入成功');
  expect(sentParams(app, importPath).map(({ stadium_vip }) => stadium_vip.length)).toEqual([2000]);
});

test('wrong files, damaged files and invalid rows are reported and import nobody', async ({ app, page }) => {
  await openImportOptions(app);
  await upload(page, '会员.pdf', '%PDF');
  await expectText(page, '请选择Excel文件');
  await upload(page, '会员.xlsx', 'PK\u0003\u0004 cut short');
  await expectText(page, '您的文件版本或文件内容格式不符');
  await button(page, '重新上传').click();
  await upload(
    page,
    '会员.xlsx',
    await workbook([...headerRows, ['张三', 13700000001], [], ['Tom', '+1 415 555 2671']]),
  );
  await checkScreen(page, 'Excel 第5行 手机号格式不正确');
  expect(sentParams(app, importPath)).toEqual([]);
});

test('if another screen opens while a spreadsheet is being read, the import does not open on top of it', async ({
  app,
  page,
}) => {
  let release = () => {};
  await page.route('**/xlsx-*.js', (route) => {
    release = () => void route.fallback();
  });
  await openAtVenue(app, '/StadiumInfoSettingVip');
  await button(page, '批量添加').click();
  await upload(page, '会员.xlsx', await workbook([...headerRows, ['张三', 13700000001]]));
  await expectText(page, '正在处理中');
  await openPush(app, '新订单', 101);
  const screens = ['StadiumInfoSettingVip', 'BillDetail'];
  await expect.poll(() => stack(page)).toEqual(screens);
  release();
  // Waits until the spreadsheet has been read: its copy is then deleted.
  const countRemovedFiles = () =>
    page.evaluate(() => (window as any).kovanSimulation.callsOf('files.remove').length);
  await expect.poll(countRemovedFiles).toBe(1);
  expect(await stack(page)).toEqual(screens);
});

test('after an import without a response, importing again needs a confirmation', async ({ app, page }) => {
  await openImportOptions(app);
  const rows = Array.from({ length: 300 }, (_, at) => [`会员${at}`, 13700000000 + at]);
  await upload(page, '会员.xlsx', await workbook([...headerRows, ...rows]));
  await expectText(page, '共添加300人');
  app.sandbox.loseReply(importPath);
  const repeatWarning = '上一次导入可能已受理';
  await button(page, '检查无误，导入').click();
  await expectToast(page, '未收到结果，可能已提交');
  await button(page, '检查无误，导入').click();
  await expectText(page, repeatWarning);
  await agree(page, '返回');
  await button(page, '返回').last().click();
  await agree(page);

  await button(page, '批量添加').click();
  await button(page, '从通讯录导入').click();
  await button(page, '成功').click();
  await page.getByRole('checkbox', { name: '白雪' }).click();
  await button(page, '导入').click();
  await expectText(page, repeatWarning);
  expect(sentParams(app, importPath)).toHaveLength(1);
  await agree(page, '继续导入');
  await expectToast(page, '成功导入1人');
});

test('after an import without a response at one venue, another venue needs no confirmation', async ({
  app,
  page,
}) => {
  await openAtVenue(app);
  const importOne = async () => {
    await openRoute(page, 'StadiumInfoSettingVipAddFromContact');
    await page.getByRole('checkbox', { name: '安然' }).click();
    await button(page, '导入').click();
  };
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await simulate(page, 'contacts.read', [{ givenName: '安然', phoneNumbers: [{ number: '13700021001' }] }]);
  app.sandbox.loseReply(importPath);
  await importOne();
  await expectToast(page, '未收到结果，可能已提交');
  await page.goBack();
  await chooseVenue(page, '城东羽毛球俱乐部');
  await expect.poll(() => sentParams(app, 'stadium-statistics/main').at(-1)?.stadium_id).toBe('102');
  await importOne();
  await expectToast(page, '成功导入1人');
});

test('a manager can leave the import to the platform, through customer service or by uploading a file', async ({
  app,
  page,
}) => {
  await openImportOptions(app);
  await button(page, '找平台客服导入').click();
  await checkScreen(page, '识别二维码加客服微信');
  await lastButton(page, '返回').click();
  await button(page, '导入失败怎么办').click();
  await checkScreen(page, '2、将Excel会员数据上传云端处理：');
  await chooseFile(page, '上传', '会员.xlsx', await workbook(headerRows));
  await expectText(page, '上传成功');
  expect(sentParams(app, 'stadium-enter-apply/upload-vip-excel')).toMatchObject([
    { stadium_id: '103', excel: expect.stringMatching(/\.xlsx$/) },
  ]);
  expect(sentParams(app, 'cos/auth').at(-1)?.type).toBe('face');
});

test('only the chosen contacts are uploaded, also when access is granted late', async ({ app, page }) => {
  await openImportOptions(app);
  await simulate(page, 'permissions.check', 'undetermined');
  await page.evaluate(() => {
    const { answer } = (window as any).kovanSimulation;
    const granted = new Promise((resolve) => Object.assign(window, { grant: () => resolve('granted') }));
    answer('permissions.request', 'succeed', granted);
  });
  await button(page, '从通讯录导入').click();
  await button(page, '好').click();
  await expectText(page, '未能读取通讯录');
  await simulate(page, 'permissions.check', 'granted');
  await page.evaluate(() => (window as any).grant());
  await button(page, '成功').click();

  await checkScreen(page, '白雪');
  await button(page, '导入').click();
  await expectText(page, '请选择用户');
  await page.getByRole('checkbox', { name: '白雪' }).click();
  await page.getByRole('searchbox', { name: '搜索', exact: true }).fill('ZS');
  await button(page, '全选').click();
  await expect(button(page, '不选')).toBeVisible();
  await button(page, '导入').click();
  await expectText(page, '成功导入2人');
  await expect(page.getByRole('button', { name: /白雪/ })).toBeVisible();
  const row = {
    stadium_id: 103,
    user_type: 1,
    balance: 0,
    description: '',
    valid_time_end: expect.stringMatching(/^2027-05-13 /),
  };
  expect(sentParams(app, importPath)[0].stadium_vip).toEqual([
    { ...row, vip_name: '白雪', mobile: '13700021002' },
    { ...row, vip_name: '张三', mobile: '13700021018' },
  ]);
  expect(sentParams(app, 'user-action/save')).toMatchObject([
    { contacts: [{ name: '白雪' }, { name: '张三' }] },
  ]);
});

test('members imported from the phone book are counted on the home screen', async ({ app, page }) => {
  await openAtVenue(app);
  await showTab(page, 'Zuvek机器人');
  const card = lastButton(page, '场馆会员');
  const total = async () => Number(/人数\D*(\d+)/.exec(await card.innerText())?.[1]);
  await expect.poll(total).toBeGreaterThan(0);
  const before = await total();
  await card.click();
  await button(page, '批量添加').click();
  await button(page, '从通讯录导入').click();
  await button(page, '成功').click();
  await page.getByRole('checkbox', { name: '白雪' }).click();
  await button(page, '导入').click();
  await expectText(page, '成功导入1人');
  await lastButton(page, '返回').click();
  await expect.poll(total).toBe(before + 1);
});

test('tapping a letter scrolls a large phone book to its section', async ({ app, page }) => {
  const entries = Array.from({ length: 2000 }, (_, at) => ({
    givenName: `${'安李王张'[at % 4]}${at}`,
    phoneNumbers: [{ number: String(13700000000 + at) }],
  }));
  await page.addInitScript((value) => {
    Object.assign(window, {
      kovanSimulation: { answers: { 'contacts.read': { outcome: 'succeed', value } } },
    });
  }, entries);
  await app.openAndSignIn('13800000002');
  await app.open('/StadiumInfoSettingVipAddFromContactWhile');
  await checkScreen(page, '安0');
  await button(page, 'W').click();
  await expect(button(page, '王2')).toBeInViewport();
});

test('photos of a paper member list that were uploaded earlier are shown and can be deleted', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  const earlierUploads = () => ({ data: [{ picurl: '/a.jpg,/b.jpg' }] });
  app.sandbox.reply('uploadpicmember/list', { code: 500, message: '服务器忙' }, earlierUploads);
  await app.open('/StadiumInfoSettingVipPhoto');
  await button(page, '重试').click();
  await button(page, '删除图片1').click();
  await checkScreen(page, '会员信息拍照上传');
  await button(page, '确定').click();
  await expect
    .poll(() => sentParams(app, 'uploadpicmember/add'))
    .toMatchObject([{ picurl: '/b.jpg', stadium_id: '103' }]);
});

test('the tutorial on marketing messages can be left only by its buttons', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  await openRoute(page, 'StadiumInfoSettingVipPushSucceedGuide');
  await checkScreen(page, '手机号138 0000 0002 登录球友端');
  await expect(button(page, '完成')).toBeDisabled();
  const viewedCheckbox = page.getByRole('checkbox', { name: '已查看' });
  for (const _ of ['tick', 'untick', 'tick']) await viewedCheckbox.click();
  await button(page, '完成').click();
  await checkScreen(page, '您已完成“精准营销”使用教程');
  await page.keyboard.press('Escape');
  await button(page, '知道了').click();
  await expect(page.getByRole('tab', { selected: true })).toBeVisible();
  expect(sentParams(app, 'stadium/guide-stage').map(({ stage }) => stage)).toEqual(['2', '2', '3']);
});
