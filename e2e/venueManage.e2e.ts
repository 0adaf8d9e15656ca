import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { expectAccessible } from './axe';
import { back, choosePicture, expectToast, openAsStaff, sentParams, showTab } from './steps';

// Each accessibility check takes seconds.
test.describe.configure({ timeout: 120_000 });

const phoneManager = '13800000002';
const wechatManager = '13800000004';
const busyReply = { code: 500, message: '服务器忙' };

const button = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) });
const radio = (page: Page, name: string) => page.getByRole('radio', { name });
const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true });
const tapInDialog = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name }).click();

async function openManagement(page: Page) {
  await showTab(page, '经营管理');
  await button(page, '场馆管理').click();
  await expect(button(page, '客服要求上传的其他附件')).toBeVisible();
}

async function enterManagement(app: App, mobile: string) {
  await app.openAndSignIn(mobile);
  await openManagement(app.page);
}

test('the way of taking orders can be changed and changed back, and the venue taken offline', async ({
  app,
  page,
}) => {
  await enterManagement(app, wechatManager);
  await expect(radio(page, '在线接单')).toBeChecked();
  await expectAccessible(page);

  app.sandbox.reply('stadium/online', busyReply);
  await radio(page, '电话订场').click();
  await tapInDialog(page, '确定');
  await expect(text(page, '服务器忙')).toBeVisible();
  await expect(radio(page, '在线接单')).toBeChecked();

  app.sandbox.reply('stadium/online');
  for (const [mode, question] of [
    ['电话订场', '电话订场？'],
    ['在线接单', '"在线接单"？'],
  ] as const) {
    await radio(page, mode).click();
    await expect(page.getByRole('dialog')).toContainText(question);
    await tapInDialog(page, '确定');
    await expect(radio(page, mode)).toBeChecked();
    await expect(text(page, '操作成功')).toBeVisible();
  }

  for (const answer of ['取消', '确定']) {
    await button(page, '当前场馆状态：已上线').click();
    await expect(text(page, '确定场馆下线？')).toBeVisible();
    await tapInDialog(page, answer);
  }
  await expect(text(page, '下线成功')).toBeVisible();
  await button(page, '当前场馆状态：已下线').click();
  await expect(page.getByRole('dialog')).toContainText('客服');
  expect(sentParams(app, 'stadium/online').slice(1)).toMatchObject([
    { stadium_id: '104', is_online: '-1', op: '1' },
    { stadium_id: '104', is_online: '-1', op: '2' },
    { stadium_id: '104', is_online: '0' },
  ]);
});

test('an AI venue that takes orders online stays one, and can return from phone bookings', async ({
  app,
  page,
}) => {
  Object.assign(app.sandbox.world.venue(101)!.stadium_setting_rule, { is_limit_ai: 1 });
  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();
  await openManagement(page);
  await radio(page, '在线接单').click();
  await tapInDialog(page, '确定');
  await expect(text(page, '操作成功')).toBeVisible();
  // With `is_limit_ai`, only AI venues have this choice, so the venue still is one.
  await expect(radio(page, '在线接单')).toBeChecked();

  // After a switch to phone bookings, the manager can switch back.
  await radio(page, '电话订场').click();
  await tapInDialog(page, '确定');
  await expect(radio(page, '电话订场')).toBeChecked();
  await radio(page, '在线接单').click();
  await tapInDialog(page, '确定');
  await expect.poll(() => Number(app.sandbox.world.venue(101)!.online_status) & 4).toBe(4);
  // The choice stays, so that they can switch again.
  await expect(radio(page, '在线接单')).toBeChecked();
});

test('the management page shows the latest data, or the last known data if the servers fail', async ({
  app,
  page,
}) => {
  const venue = app.sandbox.world.venue(103)!;
  // Fills in a part of the venue's description, so that the hint about the preview doesn't appear.
  venue.detail = { ...venue.detail, ground_max_height: '9' };
  await app.openAndSignIn(phoneManager);
  venue.description = '别人发的公告';
  app.sandbox.reply('stadium/info', busyReply);
  await openManagement(page);
  await expect(text(page, '暂无公告')).toBeVisible();
  await expect(button(page, '当前场馆状态')).toHaveCount(0);

  app.sandbox.reply('stadium/info');
  await button(page, '.*服务器忙').click();
  await expect(text(page, '别人发的公告')).toBeVisible();
  // The venue has never been online, so it can't choose yet how it takes orders.
  await expect(radio(page, '在线接单')).toHaveCount(0);
  await button(page, '场馆首页预览').click();
  await expect(page.getByRole('heading', { name: '场馆首页预览' })).toBeVisible();
});

test('while the venue is under review, its data is locked but attachments can be opened', async ({
  app,
  page,
}) => {
  await app.openAndSignIn(wechatManager);
  app.sandbox.world.venue(104)!.apply_status = 1;
  await openManagement(page);
  await expect(text(page, '场馆审核中，资料暂不能修改')).toBeVisible();
  await text(page, '馆长昵称与头像').click({ force: true });
  await button(page, '客服要求上传的其他附件').click();
  await expect(page.getByRole('heading', { name: '其他附件' })).toBeVisible();
  await button(page, '返回').click();
  await expect(page.getByRole('heading', { name: '场馆管理' })).toBeVisible();
});

test('the manager of a demo venue can open the announcement, but not prices, documents and attachments', async ({
  app,
  page,
}) => {
  await app.openAndSignIn(phoneManager);
  app.sandbox.world.venue(103)!.apply_status = 0;
  await openManagement(page);
  for (const row of ['营业信息', '经营资质', '客服要求上传的其他附件']) {
    await button(page, row).click();
    await expect(text(page, '当前为演示场馆，没有此操作权限')).toBeVisible();
  }
  await button(page, '场馆公告').click();
  await expect(text(page, '0/200')).toBeVisible();
});

test('staff without permission cannot open the venue management, not even by URL', async ({ app, page }) => {
  await openAsStaff(app);
  await showTab(page, '经营管理');
  await button(page, '场馆管理').click();
  await expectToast(page, '无权限访问');
  await app.open('/StadiumManageAnnouncePage');
  await expectToast(page, '无权限访问');
  await expect(button(page, '发布')).toHaveCount(0);
});

test('an announcement is validated, kept after an error, and shown as soon as it is published', async ({
  app,
  page,
}) => {
  const path = 'stadium/save-announce';
  const editor = page.getByRole('textbox', { name: '场馆公告' });
  await enterManagement(app, phoneManager);
  await button(page, '场馆公告').click();
  await editor.fill('长'.repeat(201));
  await button(page, '发布').click();
  await expect(text(page, '已超过200个字')).toHaveCount(2);
  await expectAccessible(page);
  await button(page, '返回').click();
  await expect(text(page, '退出后，您所编辑未发布的内容将不会保存')).toBeVisible();
  await tapInDialog(page, '取消');

  await editor.fill('长'.repeat(198));
  await editor.press('Enter');
  await editor.pressSequentially('完');
  const description = `${'长'.repeat(198)}\n完`;
  app.sandbox.reply(path, busyReply);
  await button(page, '发布').click();
  await tapInDialog(page, '确定');
  await expect(text(page, '服务器忙')).toBeVisible();
  await expect(editor).toHaveValue(description);

  app.sandbox.reply(path);
  await button(page, '发布').click();
  await tapInDialog(page, '确定');
  await expect(editor).toHaveCount(0);
  await expect(page.getByText(/^长+\s完$/)).toBeVisible();
  expect(sentParams(app, path)).toMatchObject([{ stadium_id: '103', description }, { description }]);

  await button(page, '场馆公告').click();
  await button(page, '发布').click();
  await expect(text(page, '内容没有修改')).toBeVisible();
  await editor.fill('');
  await button(page, '发布').click();
  await expect(page.getByRole('dialog')).toContainText('发布后将清空场馆公告');
  await tapInDialog(page, '确定');
  await expect(text(page, '暂无公告')).toBeVisible();
  await button(page, '返回').click();
  await expect(button(page, '场馆管理')).not.toContainText('12');
});

test('attachments are submitted in order, and not while one is still uploading', async ({ app, page }) => {
  const path = 'stadium/add-stadium-attachment';
  const storedPaths: string[] = [];
  let uploadAllowed = Promise.resolve();
  await page.route('**/common-bucket/**', async (route) => {
    if (route.request().method() === 'PUT') {
      storedPaths.push(new URL(route.request().url()).pathname.replace('/common-bucket', ''));
      await uploadAllowed;
    }
    await route.fallback();
  });
  await enterManagement(app, phoneManager);
  await button(page, '客服要求上传的其他附件').click();
  await button(page, '上传$').click();
  await expect(text(page, '请上传附件')).toHaveCount(2);
  for (const name of ['图片1', '图片2']) {
    await choosePicture(button(page, '上传图片'));
    await expect(button(page, name)).toBeVisible();
  }

  let finishUpload = () => {};
  uploadAllowed = new Promise((resolve) => {
    finishUpload = resolve;
  });
  await choosePicture(button(page, '上传图片'));
  await expect.poll(() => storedPaths).toHaveLength(3);
  await button(page, '上传$').dispatchEvent('click');
  finishUpload();
  await expect(button(page, '图片3')).toBeVisible();
  await button(page, '删除图片2').dblclick();
  await expect(button(page, '删除图片2')).toBeVisible();
  await expectAccessible(page);
  await button(page, '返回').click();
  await expect(text(page, '退出后，您所选择的图片将不会保存')).toBeVisible();
  await tapInDialog(page, '取消');

  await button(page, '上传$').click();
  await expect(text(page, '附件上传成功')).toBeVisible();
  await expect(page.getByRole('heading', { name: '场馆管理' })).toBeVisible();
  expect(sentParams(app, path)).toMatchObject([
    { stadium_id: '103', urls: `${storedPaths[0]},${storedPaths[2]}` },
  ]);
});

test('nickname and avatar are saved one after the other, and neither overwrites the other', async ({
  app,
  page,
}) => {
  const path = 'stadium/save-manager-name-and-avatar';
  const venue = app.sandbox.world.venue(103)!;
  const rename = async (name: string) => {
    await page.getByPlaceholder('请输入昵称').fill(name);
    await button(page, '保存').click();
  };
  await enterManagement(app, phoneManager);
  await button(page, '馆长昵称与头像').click();
  await expect(text(page, '热心馆长')).toBeVisible();
  await expectAccessible(page, '[aria-hidden]');

  await button(page, '昵称').click();
  app.sandbox.reply(path, busyReply);
  await rename('李姐');
  await expect(text(page, '服务器忙')).toBeVisible();
  app.sandbox.reply(path);
  await rename('李姐');
  await expect(text(page, '李姐')).toHaveCount(2);

  const countRequests = () => sentParams(app, 'stadium/info').length;
  const before = countRequests();
  const release = app.sandbox.holdReplies('stadium/info');
  await choosePicture(button(page, '头像'));
  await expect.poll(countRequests).toBeGreaterThan(before);
  // Tries to leave before the uploaded picture is saved, but then stays on the page.
  await back(page);
  await tapInDialog(page, '取消');
  release();
  await expect.poll(() => venue.manager_avatar).toMatch(/^\/.+/);
  const { manager_avatar } = venue;
  expect(venue.manager_name).toBe('李姐');
  await expect(button(page, '头像').locator('img')).toHaveAttribute('src', new RegExp(manager_avatar));

  await button(page, '昵称').click();
  await rename('');
  await expect(text(page, '请填写')).toBeVisible();
  expect(venue).toMatchObject({ manager_name: '', manager_avatar });
});

test('the preview shows prices per hour and per person, and reports what has failed to load', async ({
  app,
  page,
}) => {
  const ground = (name: string) => page.getByRole('checkbox', { name: new RegExp(`^${name}`) });
  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();
  await openManagement(page);
  await expect(radio(page, '05.20')).toBeChecked();
  await expect(ground('1号片场')).toContainText('¥98.00');
  await ground('1号片场').click();
  await expect(ground('1号片场')).toBeChecked();

  await page.getByRole('button', { name: /^20:00/ }).click();
  await expect(text(page, '请选择结束时间')).toBeVisible();
  await ground('3号片场').click();
  await expect(text(page, '不允许被订')).toBeVisible();
  app.sandbox.reply('stadium-ground/list-for-time-block-b', busyReply);
  await page.getByRole('button', { name: /^22:00/ }).click();
  await expect(button(page, '加载异常')).toBeVisible();
  app.sandbox.reply('stadium-ground/list-for-time-block-b');
  await button(page, '加载异常').click();
  await expect(ground('3号片场')).toContainText('¥140.80');

  await radio(page, '按人次订').click();
  await expect(page.getByRole('checkbox')).toHaveText([/^9号片场15.00元\/人/, /^10号片场15.00元\/人/]);
  await expectAccessible(page);

  app.sandbox.reply('stadium-ground/daily-free-c', busyReply);
  await radio(page, '明天').click();
  await expect(button(page, '.*加载失败，点此重试')).toBeVisible();
  await expect(page.getByRole('checkbox')).toHaveCount(0);
});

test('a saved price shows in the preview at once', async ({ app, page }) => {
  const first = page.getByRole('checkbox', { name: /^1号片场/ });
  await enterManagement(app, wechatManager);
  await expect(first).toContainText('¥45.50');
  await button(page, '营业信息').click();
  await page.getByRole('group', { name: '第2项' }).getByLabel('价格').fill('52.05');
  await button(page, '提交设置').click();
  await expect(first).toContainText('¥52.05');
});
