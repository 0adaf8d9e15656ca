import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  choosePicture,
  expectText,
  expectToast,
  openAsStaff,
  openRoute,
  sentParams,
} from './steps';

test.describe.configure({ timeout: 120_000 });

const field = (page: Page, name: string) =>
  page.getByPlaceholder(name, { exact: true }).filter({ visible: true });
const expectHome = (page: Page) => expect(page).toHaveURL(/HomeTab$/);
const errorReply = { code: 500, message: '服务繁忙' };

/** Opens the picker of a row and confirms its preselected value. */
async function pickDefault(page: Page, row: RegExp) {
  await button(page, row).click();
  await button(page, '确定').click();
  await expect(button(page, '确定')).toBeHidden();
}

async function enterAsStaff(app: App) {
  await openAsStaff(app);
  await expectHome(app.page);
}

test('the profile saves each choice at once, and shows an error if it cannot', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  await app.open('/UserProfile');
  await checkScreen(page, '紧急联系人');
  for (const [row, path, params, shown] of [
    [/^出生年月/, 'stadium-user/update-birthday', { birthday: '1990-09-02' }, '1990年09月'],
    [/^关系/, 'stadium-manager/update-emergency-relation', { emergency_relation: '1' }, '父母'],
  ] as const) {
    app.sandbox.reply(path, { code: 500, message: `${shown}未保存` });
    await pickDefault(page, row);
    await expectText(page, `${shown}未保存`);
    await expect(button(page, row)).not.toContainText(shown);
    app.sandbox.reply(path);
    await pickDefault(page, row);
    await expect(button(page, row)).toContainText(shown);
    expect(sentParams(app, path)[1]).toMatchObject(params);
  }
  await pickDefault(page, /^性别/);
  await expect.poll(() => sentParams(app, 'stadium-user/update-sex')).toMatchObject([{ sex: '2' }]);

  await button(page, /^我的二维码/).click();
  await checkScreen(page, '在AI馆可扫描二维码开门进场');
  await page.goBack();
  await button(page, /^账号/).click();
  await checkScreen(page, '已绑定手机号');
  await button(page, /^注销账号/).click();
  await expectText(page, '所绑定的场馆注销');
});

test('a text in the profile is validated, saved once, kept after an error and discarded only after a confirmation', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await app.open('/UserProfile');
  await button(page, /^联系电话/).click();
  const mobile = field(page, '请输入手机号码');
  for (const [typed, text] of [
    ['1234', '请确认“手机号”无误'],
    ['13800000002', '“联系电话”不能与“账号”一致'],
  ]) {
    await mobile.fill(typed);
    await button(page, '保存').click();
    await checkScreen(page, text);
  }
  await mobile.fill('13912345678');
  const release = app.sandbox.holdReplies('stadium-manager/update-emergency-mobile');
  await button(page, '保存').dblclick();
  release();
  await expect(button(page, /^联系电话/)).toContainText('139 1234 5678');
  expect(sentParams(app, 'stadium-manager/update-emergency-mobile')).toMatchObject([
    { emergency_mobile: '139 1234 5678' },
  ]);

  await button(page, /^姓名/).click();
  await field(page, '请输入昵称').fill('老李');
  app.sandbox.reply('stadium-manager/update-emergency-name', errorReply);
  await button(page, '保存').click();
  await expectText(page, '服务繁忙');
  await expect(field(page, '请输入昵称')).toHaveValue('老李');
  await button(page, '返回').click();
  await button(page, '确定').click();
  await expect(button(page, /^姓名/)).not.toContainText('老李');

  // The server has saved the text, only its response was lost: leaving the form needs no confirmation.
  await button(page, /^姓名/).click();
  await field(page, '请输入昵称').fill('老王');
  app.sandbox.reply('stadium-manager/update-emergency-name');
  app.sandbox.loseReply('stadium-manager/update-emergency-name');
  const read = page.waitForResponse(/stadium-manager\/info/);
  await button(page, '保存').click();
  await expectToast(page, '未收到结果，可能已提交');
  await (await read).finished();
  await button(page, '返回').click();
  await expect(button(page, /^姓名/)).toContainText('老王');

  await button(page, /^昵称/).click();
  await expect(field(page, '请输入昵称')).toBeFocused();
  await page.keyboard.press('ControlOrMeta+A');
  await page.keyboard.type('李姐');
  await page.keyboard.press('Enter');
  await expect(button(page, /^昵称/)).toContainText('李姐');
  // Waits for the URL before reloading: it changes a moment after the screen.
  await expect(page).toHaveURL(/UserProfile$/);
  await page.reload();
  await expect(button(page, /^联系电话/)).toContainText('139 1234 5678');
});

test('the order notification settings show only what the server has returned', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  await app.open('/BillSetting');
  const sms = page.getByRole('switch', { name: '短信通知' });
  await sms.click();
  await page.getByRole('dialog').getByRole('button').last().click();
  await expect(sms).not.toBeChecked();
  await page.reload();
  await expect(sms).not.toBeChecked();
  await checkScreen(page, 'App站内通知');
  app.sandbox.reply('stadium-user/get-config', errorReply);
  await page.reload();
  await expectText(page, '加载失败');
  await expect(sms).toBeHidden();
});

test('the user info is sent as a whole with the new picture and name, and the edits survive an error', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await app.open('/SettingUserInfo');
  await choosePicture(button(page, /^头像/));
  await expect.poll(() => sentParams(app, 'stadium-user/update-avatar')).toHaveLength(1);
  await button(page, /^昵称/).click();
  await field(page, '请输入昵称').fill('李姐');
  await button(page, '保存').click();
  await pickDefault(page, /^出生年月/);
  app.sandbox.reply('stadium-user/profileSave', errorReply, { code: 200 });
  await button(page, '提交').click();
  await checkScreen(page, '服务繁忙');
  await button(page, '提交').click();
  await expectHome(page);
  const [{ avatar }] = sentParams(app, 'stadium-user/update-avatar');
  expect(sentParams(app, 'stadium-user/profileSave')[1]).toMatchObject({
    avatar,
    username: '李姐',
    birth_day: '1990-09-02',
  });
});

test('staff can change their password by SMS code, and the number typed for an invitation code is remembered', async ({
  app,
  page,
}) => {
  await enterAsStaff(app);
  await app.open('/Setting');
  await checkScreen(page, '修改密码');
  await button(page, /^修改密码/).click();
  await field(page, '请输入手机号码').fill('13800000003');
  await field(page, '请输入验证码').fill(' 123456');
  for (const name of ['设置新密码', '再次输入新密码']) await field(page, name).fill('new-secret');
  await button(page, '确定').click();
  await expectText(page, '密码更新成功');
  expect(sentParams(app, 'stadium-user/reset-password')).toMatchObject([
    { mobile: '13800000003', sms_code: '123456' },
  ]);

  await app.open('/LoginContactCustomService');
  await field(page, '请输入手机号').fill('13800000003');
  await expect(field(page, '请输入手机号')).toHaveValue('138 0000 0003');
  await back(page);
  await openRoute(page, 'LoginContactCustomService');
  await expect(field(page, '请输入手机号').last()).toHaveValue('138 0000 0003');
});

test('a manager who forgot the password can sign in by SMS code, even while another account is signed in', async ({
  app,
  page,
}) => {
  await app.open();
  await app.agree();
  await app.open('/BindMobile');
  await checkScreen(page, '下一步');
  for (const mobile of ['13800000002', '13800000001']) {
    await app.open('/ForgetPassword');
    await expectText(page, '找回密码');
    await field(page, '请输入手机号码').last().fill(mobile);
    const code = field(page, '请输入验证码').last();
    await code.fill('654321');
    app.sandbox.reply('sms/send', { code: 400, message: '发送太频繁' });
    await button(page, '获取验证码').click();
    await expectToast(page, '发送太频繁');
    await expect(code).toHaveValue('654321');
    app.sandbox.reply('sms/send');
    await button(page, '获取验证码').click();
    await checkScreen(page, 's后重新获取');
    await page.keyboard.type('123456');
    await page.getByRole('checkbox').click();
    await button(page, '登录').click();
    await expect(page).toHaveURL(mobile === '13800000002' ? /HomeTab$/ : /SwitchRole$/);
  }
});

const waysHome: Record<string, (app: App) => Promise<unknown>> = {
  async 'a passed real-name check'({ page }) {
    await button(page, '去实名认证').click();
    await field(page, '输入真实姓名').fill('李秀英');
    await field(page, '输入身份证号码').fill('110105194912310021');
    await button(page, '提交认证').click();
    await checkScreen(page, '身份证号码格式错误');
    await expectText(page, '138 0000 0009');
    await field(page, '输入身份证号码').fill('11010519491231002X');
    await button(page, '提交认证').click();
    await expectText(page, '认证成功');
  },
  async 'the back arrow of the real-name check'({ page }) {
    await button(page, '去实名认证').click();
    await expectText(page, '提交认证');
    await button(page, '返回').click();
  },
  async "the browser's back button on the real-name check"({ page }) {
    await button(page, '去实名认证').click();
    await expect(page).toHaveURL(/Realname$/);
    await page.goBack();
  },
  'the back arrow of the success page': ({ page }) => button(page, '返回').click(),
  "the browser's back button on the success page": ({ page }) => page.goBack(),
};

for (const [name, leave] of Object.entries(waysHome))
  test(`after the phone number was changed, ${name} leads to the home screen`, async ({ app, page }) => {
    await app.openAndSignIn('13800000002');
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
    await expectHome(page);
    await expect(page.getByText('验证身份')).toHaveCount(0);
    await expect(page.getByLabel('添加订场')).toBeVisible();
  });
