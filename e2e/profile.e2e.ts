import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { back, button, choosePicture, inspect, openAsStaff, openRoute, sees, sent, told } from './steps';

test.describe.configure({ timeout: 120_000 });

const field = (page: Page, name: string) =>
  page.getByPlaceholder(name, { exact: true }).filter({ visible: true });
const isHome = (page: Page) => expect(page).toHaveURL(/HomeTab$/);
const refusal = { code: 500, message: '服务繁忙' };

/** Opens the picker of a row and takes what it stands on. */
async function pick(page: Page, row: RegExp) {
  await button(page, row).click();
  await button(page, '确定').click();
  await expect(button(page, '确定')).toBeHidden();
}

async function enterAsStaff(app: App) {
  await openAsStaff(app);
  await isHome(app.page);
}

test('the profile saves each choice at once, and tells when it cannot', async ({ app, page }) => {
  await app.enter('13800000002');
  await app.open('/UserProfile');
  await inspect(page, '紧急联系人');
  for (const [row, path, params, shown] of [
    [/^出生年月/, 'stadium-user/update-birthday', { birthday: '1990-09-02' }, '1990年09月'],
    [/^关系/, 'stadium-manager/update-emergency-relation', { emergency_relation: '1' }, '父母'],
  ] as const) {
    app.sandbox.reply(path, { code: 500, message: `${shown}未保存` });
    await pick(page, row);
    await sees(page, `${shown}未保存`);
    await expect(button(page, row)).not.toContainText(shown);
    app.sandbox.reply(path);
    await pick(page, row);
    await expect(button(page, row)).toContainText(shown);
    expect(sent(app, path)[1]).toMatchObject(params);
  }
  await pick(page, /^性别/);
  await expect.poll(() => sent(app, 'stadium-user/update-sex')).toMatchObject([{ sex: '2' }]);

  await button(page, /^我的二维码/).click();
  await inspect(page, '在AI馆可扫描二维码开门进场');
  await page.goBack();
  await button(page, /^账号/).click();
  await inspect(page, '已绑定手机号');
  await button(page, /^注销账号/).click();
  await sees(page, '所绑定的场馆注销');
});

test('one text is checked, saved once, kept after a failure and dropped only after a question', async ({
  app,
  page,
}) => {
  await app.enter('13800000002');
  await app.open('/UserProfile');
  await button(page, /^联系电话/).click();
  const mobile = field(page, '请输入手机号码');
  for (const [typed, text] of [
    ['1234', '请确认“手机号”无误'],
    ['13800000002', '“联系电话”不能与“账号”一致'],
  ]) {
    await mobile.fill(typed);
    await button(page, '保存').click();
    await inspect(page, text);
  }
  await mobile.fill('13912345678');
  const release = app.sandbox.hold('stadium-manager/update-emergency-mobile');
  await button(page, '保存').dblclick();
  release();
  await expect(button(page, /^联系电话/)).toContainText('139 1234 5678');
  expect(sent(app, 'stadium-manager/update-emergency-mobile')).toMatchObject([
    { emergency_mobile: '139 1234 5678' },
  ]);

  await button(page, /^姓名/).click();
  await field(page, '请输入昵称').fill('老李');
  app.sandbox.reply('stadium-manager/update-emergency-name', refusal);
  await button(page, '保存').click();
  await sees(page, '服务繁忙');
  await expect(field(page, '请输入昵称')).toHaveValue('老李');
  await button(page, '返回').click();
  await button(page, '确定').click();
  await expect(button(page, /^姓名/)).not.toContainText('老李');

  // What was saved without an answer can't be lost.
  await button(page, /^姓名/).click();
  await field(page, '请输入昵称').fill('老王');
  app.sandbox.reply('stadium-manager/update-emergency-name');
  app.sandbox.lose('stadium-manager/update-emergency-name');
  const read = page.waitForResponse(/stadium-manager\/info/);
  await button(page, '保存').click();
  await told(page, '未收到结果，可能已提交');
  await (await read).finished();
  await button(page, '返回').click();
  await expect(button(page, /^姓名/)).toContainText('老王');

  await button(page, /^昵称/).click();
  await expect(field(page, '请输入昵称')).toBeFocused();
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.type('李姐');
  await page.keyboard.press('Enter');
  await expect(button(page, /^昵称/)).toContainText('李姐');
  // The address goes back a moment after the screen.
  await expect(page).toHaveURL(/UserProfile$/);
  await page.reload();
  await expect(button(page, /^联系电话/)).toContainText('139 1234 5678');
});

test('the order notices show only what the server has said', async ({ app, page }) => {
  await app.enter('13800000002');
  await app.open('/BillSetting');
  const sms = page.getByRole('switch', { name: '短信通知' });
  await sms.click();
  await page.getByRole('dialog').getByRole('button').last().click();
  await expect(sms).not.toBeChecked();
  await page.reload();
  await expect(sms).not.toBeChecked();
  await inspect(page, 'App站内通知');
  app.sandbox.reply('stadium-user/get-config', refusal);
  await page.reload();
  await sees(page, '加载失败');
  await expect(sms).toBeHidden();
});

test('the whole record goes out with the new picture and name; a failure keeps the edits', async ({
  app,
  page,
}) => {
  await app.enter('13800000002');
  await app.open('/SettingUserInfo');
  await choosePicture(button(page, /^头像/));
  await expect.poll(() => sent(app, 'stadium-user/update-avatar')).toHaveLength(1);
  await button(page, /^昵称/).click();
  await field(page, '请输入昵称').fill('李姐');
  await button(page, '保存').click();
  await pick(page, /^出生年月/);
  app.sandbox.reply('stadium-user/profileSave', refusal, { code: 200 });
  await button(page, '提交').click();
  await inspect(page, '服务繁忙');
  await button(page, '提交').click();
  await isHome(page);
  const [{ avatar }] = sent(app, 'stadium-user/update-avatar');
  expect(sent(app, 'stadium-user/profileSave')[1]).toMatchObject({
    avatar,
    username: '李姐',
    birth_day: '1990-09-02',
  });
});

test('staff type their number, for a password and for an application', async ({ app, page }) => {
  await enterAsStaff(app);
  await app.open('/Setting');
  await inspect(page, '修改密码');
  await button(page, /^修改密码/).click();
  await field(page, '请输入手机号码').fill('13800000003');
  await field(page, '请输入验证码').fill(' 123456');
  for (const name of ['设置新密码', '再次输入新密码']) await field(page, name).fill('new-secret');
  await button(page, '确定').click();
  await sees(page, '密码更新成功');
  expect(sent(app, 'stadium-user/reset-password')).toMatchObject([
    { mobile: '13800000003', sms_code: '123456' },
  ]);

  await app.open('/LoginContactCustomService');
  await field(page, '请输入手机号').fill('13800000003');
  await expect(field(page, '请输入手机号')).toHaveValue('138 0000 0003');
  await back(page);
  await openRoute(page, 'LoginContactCustomService');
  await expect(field(page, '请输入手机号').last()).toHaveValue('138 0000 0003');
});

test('whoever forgot the password signs in by code, also over another sign-in', async ({ app, page }) => {
  await app.open();
  await app.agree();
  await app.open('/BindMobile');
  await inspect(page, '下一步');
  for (const mobile of ['13800000002', '13800000001']) {
    await app.open('/ForgetPassword');
    await sees(page, '找回密码');
    await field(page, '请输入手机号码').last().fill(mobile);
    const code = field(page, '请输入验证码').last();
    await code.fill('654321');
    app.sandbox.reply('sms/send', { code: 400, message: '发送太频繁' });
    await button(page, '获取验证码').click();
    await told(page, '发送太频繁');
    await expect(code).toHaveValue('654321');
    app.sandbox.reply('sms/send');
    await button(page, '获取验证码').click();
    await inspect(page, 's后重新获取');
    await page.keyboard.type('123456');
    await page.getByRole('checkbox').click();
    await button(page, '登录').click();
    await expect(page).toHaveURL(mobile === '13800000002' ? /HomeTab$/ : /SwitchRole$/);
  }
});

const waysOut: Record<string, (app: App) => Promise<unknown>> = {
  async 'a passed real-name check'({ page }) {
    await button(page, '去实名认证').click();
    await field(page, '输入真实姓名').fill('李秀英');
    await field(page, '输入身份证号码').fill('110105194912310021');
    await button(page, '提交认证').click();
    await inspect(page, '身份证号码格式错误');
    await sees(page, '138 0000 0009');
    await field(page, '输入身份证号码').fill('11010519491231002X');
    await button(page, '提交认证').click();
    await sees(page, '认证成功');
  },
  async 'the arrow of the real-name check'({ page }) {
    await button(page, '去实名认证').click();
    await sees(page, '提交认证');
    await button(page, '返回').click();
  },
  async "the browser's back on the real-name check"({ page }) {
    await button(page, '去实名认证').click();
    await expect(page).toHaveURL(/Realname$/);
    await page.goBack();
  },
  'the arrow of the success page': ({ page }) => button(page, '返回').click(),
  "the browser's back on the success page": ({ page }) => page.goBack(),
};

for (const [name, leave] of Object.entries(waysOut))
  test(`after a change of the number ${name} leads home`, async ({ app, page }) => {
    await app.enter('13800000002');
    await app.open('/UpdateMobileCheckVerifyWay');
    await field(page, '请输入手机号').fill('13800000002');
    await button(page, '下一步').click();
    await button(page, '手机短信认证').click();
    await field(page, '请输入验证码').fill('123456');
    await page.keyboard.press('Enter');
    await field(page, '输入新手机号码').fill('13800000009');
    await field(page, '请输入验证码').last().fill('123456');
    await page.keyboard.press('Enter');
    await expect(button(page, '去实名认证')).toBeVisible();
    await leave(app);
    await isHome(page);
    await expect(page.getByText('验证身份')).toHaveCount(0);
    await expect(page.getByLabel('添加订场')).toBeVisible();
  });
