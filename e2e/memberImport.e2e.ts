import type { Page } from '@playwright/test';
import { workbook } from '../sandbox/files/memberTemplate';
import { type App, expect, test } from './app';
import {
  agree,
  button,
  chooseVenue,
  inspect,
  lastButton,
  openAtVenue,
  openRoute,
  sees,
  sent,
  showTab,
  simulate,
  stack,
  tap,
  told,
} from './steps';

const batch = 'stadium-vip/batch-add-info';
const top = [['会员'], ['会员备注名', '绑定手机号码', '备注']];

async function openWays(app: App) {
  app.sandbox.world.venue(103)!.has_import_vip = 1;
  await app.enter('13800000002');
  await app.open('/StadiumInfoSettingVip');
  // A venue that isn't online yet is told first what members are good for.
  await button(app.page, '知道了').click();
  await button(app.page, '批量添加').click();
}

async function choose(page: Page, way: string, name: string, bytes: Uint8Array | string) {
  const chooser = page.waitForEvent('filechooser');
  await button(page, way).click();
  const mimeType = name.endsWith('.pdf') ? 'application/pdf' : 'application/vnd.ms-excel';
  await (await chooser).setFiles({ name, mimeType, buffer: Buffer.from(bytes) });
}

const upload = (page: Page, name: string, bytes: Uint8Array | string) =>
  choose(page, 'Excel会员数据上传', name, bytes);

test('the template behind the link can be imported, after a failure too', async ({ app, page }) => {
  await openWays(app);
  await inspect(page, '会员余额上线后可更改');
  await button(page, '下载Excel模版').click();
  const link = await page.getByText(/vip-upload-example-4\.xls$/).innerText();
  await button(page, '复制链接').click();
  await sees(page, '复制成功');
  await upload(page, '模版.xls', new Uint8Array(await (await app.sandbox.fetch(link)).arrayBuffer()));
  await inspect(page, '共添加3人');

  await lastButton(page, '返回').click();
  await button(page, '不放弃').click();
  app.sandbox.reply(batch, { code: 400, message: '服务器繁忙' });
  await button(page, '检查无误，导入').click();
  await sees(page, '服务器繁忙');
  app.sandbox.reply(batch);
  await button(page, '检查无误，导入').click();
  await sees(page, '会员数据导入成功');
  await expect(page.getByRole('button', { name: /钱教练/ })).toBeVisible();
  expect(sent(app, batch)[1]).toMatchObject({
    is_contact: '1',
    with_card: '0',
    stadium_vip: [{ stadium_id: 103, vip_name: '周敏', mobile: '13700030001' }, {}, {}],
  });
});

test('2,000 rows go in one request, however often the button is tapped', async ({ app, page }) => {
  await openWays(app);
  const rows = Array.from({ length: 2000 }, (_, at) => [`会员${at}`, 13700000000 + at]);
  await upload(page, '会员.xlsx', await workbook([...top, ...rows]));
  await sees(page, '共添加2000人');
  expect(await page.getByText('会员卡未设置').count()).toBeLessThan(40);
  const release = app.sandbox.hold(batch);
  await button(page, '检查无误，导入').dblclick();
  release();
  await sees(page, '会员数据导入成功');
  expect(sent(app, batch).map(({ stadium_vip }) => stadium_vip.length)).toEqual([2000]);
});

test('a wrong file, rubbish and faulty rows are told, and import nobody', async ({ app, page }) => {
  await openWays(app);
  await upload(page, '会员.pdf', '%PDF');
  await sees(page, '请选择Excel文件');
  await upload(page, '会员.xlsx', 'PK\u0003\u0004 cut short');
  await sees(page, '您的文件版本或文件内容格式不符');
  await button(page, '重新上传').click();
  await upload(
    page,
    '会员.xlsx',
    await workbook([...top, ['张三', 13700000001], [], ['Tom', '+1 415 555 2671']]),
  );
  await inspect(page, 'Excel 第5行 手机号格式不正确');
  expect(sent(app, batch)).toEqual([]);
});

test('a spreadsheet that is read late opens nothing over the order of a tapped message', async ({
  app,
  page,
}) => {
  let release = () => {};
  await page.route('**/xlsx-*.js', (route) => {
    release = () => void route.fallback();
  });
  await openAtVenue(app, '/StadiumInfoSettingVip');
  await button(page, '批量添加').click();
  await upload(page, '会员.xlsx', await workbook([...top, ['张三', 13700000001]]));
  await sees(page, '正在处理中');
  await tap(app, '新订单', 101);
  const screens = ['StadiumInfoSettingVip', 'BillDetail'];
  await expect.poll(() => stack(page)).toEqual(screens);
  release();
  // It has been read once the copy goes.
  const removed = () => page.evaluate(() => (window as any).kovanSimulation.callsOf('files.remove').length);
  await expect.poll(removed).toBe(1);
  expect(await stack(page)).toEqual(screens);
});

test('whoever had no answer is asked before he imports once more', async ({ app, page }) => {
  await openWays(app);
  const rows = Array.from({ length: 300 }, (_, at) => [`会员${at}`, 13700000000 + at]);
  await upload(page, '会员.xlsx', await workbook([...top, ...rows]));
  await sees(page, '共添加300人');
  app.sandbox.lose(batch);
  const asked = '上一次导入可能已受理';
  await button(page, '检查无误，导入').click();
  await told(page, '未收到结果，可能已提交');
  await button(page, '检查无误，导入').click();
  await sees(page, asked);
  await agree(page, '返回');
  await button(page, '返回').last().click();
  await agree(page);

  await button(page, '批量添加').click();
  await button(page, '从通讯录导入').click();
  await button(page, '成功').click();
  await page.getByRole('checkbox', { name: '白雪' }).click();
  await button(page, '导入').click();
  await sees(page, asked);
  expect(sent(app, batch)).toHaveLength(1);
  await agree(page, '继续导入');
  await told(page, '成功导入1人');
});

test('an import without an answer at one venue is no question at another', async ({ app, page }) => {
  await openAtVenue(app);
  const importOne = async () => {
    await openRoute(page, 'StadiumInfoSettingVipAddFromContact');
    await page.getByRole('checkbox', { name: '安然' }).click();
    await button(page, '导入').click();
  };
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await simulate(page, 'contacts.read', [{ givenName: '安然', phoneNumbers: [{ number: '13700021001' }] }]);
  app.sandbox.lose(batch);
  await importOne();
  await told(page, '未收到结果，可能已提交');
  await page.goBack();
  await chooseVenue(page, '城东羽毛球俱乐部');
  await expect.poll(() => sent(app, 'stadium-statistics/main').at(-1)?.stadium_id).toBe('102');
  await importOne();
  await told(page, '成功导入1人');
});

test('the platform takes over: a file, or through its customer service', async ({ app, page }) => {
  await openWays(app);
  await button(page, '找平台客服导入').click();
  await inspect(page, '识别二维码加客服微信');
  await lastButton(page, '返回').click();
  await button(page, '导入失败怎么办').click();
  await inspect(page, '2、将Excel会员数据上传云端处理：');
  await choose(page, '上传', '会员.xlsx', await workbook(top));
  await sees(page, '上传成功');
  expect(sent(app, 'stadium-enter-apply/upload-vip-excel')).toMatchObject([
    { stadium_id: '103', excel: expect.stringMatching(/\.xlsx$/) },
  ]);
  expect(sent(app, 'cos/auth').at(-1)?.type).toBe('face');
});

test('only the chosen contacts leave the phone, also when access comes late', async ({ app, page }) => {
  await openWays(app);
  await simulate(page, 'permissions.check', 'undetermined');
  await page.evaluate(() => {
    const { answer } = (window as any).kovanSimulation;
    const granted = new Promise((resolve) => Object.assign(window, { grant: () => resolve('granted') }));
    answer('permissions.request', 'succeed', granted);
  });
  await button(page, '从通讯录导入').click();
  await button(page, '好').click();
  await sees(page, '未能读取通讯录');
  await simulate(page, 'permissions.check', 'granted');
  await page.evaluate(() => (window as any).grant());
  await button(page, '成功').click();

  await inspect(page, '白雪');
  await button(page, '导入').click();
  await sees(page, '请选择用户');
  await page.getByRole('checkbox', { name: '白雪' }).click();
  await page.getByRole('searchbox', { name: '搜索', exact: true }).fill('ZS');
  await button(page, '全选').click();
  await expect(button(page, '不选')).toBeVisible();
  await button(page, '导入').click();
  await sees(page, '成功导入2人');
  await expect(page.getByRole('button', { name: /白雪/ })).toBeVisible();
  const row = {
    stadium_id: 103,
    user_type: 1,
    balance: 0,
    description: '',
    valid_time_end: expect.stringMatching(/^2027-05-13 /),
  };
  expect(sent(app, batch)[0].stadium_vip).toEqual([
    { ...row, vip_name: '白雪', mobile: '13700021002' },
    { ...row, vip_name: '张三', mobile: '13700021018' },
  ]);
  expect(sent(app, 'user-action/save')).toMatchObject([{ contacts: [{ name: '白雪' }, { name: '张三' }] }]);
});

test('the home counts who came from the phone book', async ({ app, page }) => {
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
  await sees(page, '成功导入1人');
  await lastButton(page, '返回').click();
  await expect.poll(total).toBe(before + 1);
});

test('a letter leads to its section in a large phone book', async ({ app, page }) => {
  const entries = Array.from({ length: 2000 }, (_, at) => ({
    givenName: `${'安李王张'[at % 4]}${at}`,
    phoneNumbers: [{ number: String(13700000000 + at) }],
  }));
  await page.addInitScript((value) => {
    Object.assign(window, {
      kovanSimulation: { answers: { 'contacts.read': { outcome: 'succeed', value } } },
    });
  }, entries);
  await app.enter('13800000002');
  await app.open('/StadiumInfoSettingVipAddFromContactWhile');
  await inspect(page, '安0');
  await button(page, 'W').click();
  await expect(button(page, '王2')).toBeInViewport();
});

test('the photographs of a paper list begin with those sent before', async ({ app, page }) => {
  await app.enter('13800000002');
  const sentBefore = () => ({ data: [{ picurl: '/a.jpg,/b.jpg' }] });
  app.sandbox.reply('uploadpicmember/list', { code: 500, message: '服务器忙' }, sentBefore);
  await app.open('/StadiumInfoSettingVipPhoto');
  await button(page, '重试').click();
  await button(page, '删除图片1').click();
  await inspect(page, '会员信息拍照上传');
  await button(page, '确定').click();
  await expect
    .poll(() => sent(app, 'uploadpicmember/add'))
    .toMatchObject([{ picurl: '/b.jpg', stadium_id: '103' }]);
});

test('the tutorial of the marketing message is left only by its buttons', async ({ app, page }) => {
  await app.enter('13800000002');
  await openRoute(page, 'StadiumInfoSettingVipPushSucceedGuide');
  await inspect(page, '手机号138 0000 0002 登录球友端');
  await expect(button(page, '完成')).toBeDisabled();
  const seen = page.getByRole('checkbox', { name: '已查看' });
  for (const _ of ['tick', 'untick', 'tick']) await seen.click();
  await button(page, '完成').click();
  await inspect(page, '您已完成“精准营销”使用教程');
  await page.keyboard.press('Escape');
  await button(page, '知道了').click();
  await expect(page.getByRole('tab', { selected: true })).toBeVisible();
  expect(sent(app, 'stadium/guide-stage').map(({ stage }) => stage)).toEqual(['2', '2', '3']);
});
