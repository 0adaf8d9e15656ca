import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { button, checkScreen } from './steps';

// Each accessibility check takes seconds on a slow machine.
test.describe.configure({ timeout: 120_000 });

const field = (page: Page, name: string) =>
  page.getByPlaceholder(name, { exact: true }).filter({ visible: true });

async function typeAndEnter(page: Page, text: string) {
  await page.keyboard.type(text);
  await page.keyboard.press('Enter');
}

test('signing in by SMS code works on a small phone, even with the on-screen keyboard open', async ({
  app,
  page,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await app.open();
  await checkScreen(page, '同意并继续');
  await app.agree();
  await checkScreen(page, '欢迎来到');
  const checkbox = page.getByRole('checkbox');
  const login = button(page, '登录');
  for (const target of [
    checkbox,
    login,
    button(page, '手机号登录'),
    ...(await page.getByRole('link').all()),
  ]) {
    await expect(target).toBeInViewport({ ratio: 1 });
    expect((await target.boundingBox())?.height).toBeGreaterThan((87 * 320) / 750);
  }

  const code = field(page, '请输入验证码');
  await field(page, '请输入手机号码').fill('13800000002');
  // A code from an earlier SMS.
  await code.fill('654321');
  app.sandbox.reply('sms/send', { code: 400, message: '发送太频繁' });
  await button(page, '获取验证码').click();
  await checkScreen(page, '发送太频繁');
  // No new SMS was sent, so the old code is still valid.
  await expect(code).toHaveValue('654321');
  app.sandbox.reply('sms/send');
  await button(page, '获取验证码').click();
  await expect(code).toBeFocused();
  await expect(code).toHaveValue('');
  await expect(code).toHaveAttribute('autocomplete', 'one-time-code');
  await page.setViewportSize({ width: 320, height: 320 });
  for (const target of [code, login, checkbox]) await expect(target).toBeInViewport({ ratio: 0.99 });
  await checkbox.click();

  await code.press('Enter');
  await checkScreen(page, '请输入验证码');
  await expect(code).toBeFocused();
  const release = app.sandbox.holdReplies('stadium-user/login-by-mobile');
  await typeAndEnter(page, '123 456');
  await expect(login).toHaveAttribute('aria-busy', 'true');
  await checkScreen(page, '正在努力登录中');
  release();
  await expect(page.getByLabel('添加订场')).toBeAttached();
});

test('the password form is accessible, and signing in with WeChat asks for a phone number', async ({
  app,
  page,
}) => {
  await app.open();
  await app.agree();
  await button(page, '密码登录').click();
  await page.getByRole('checkbox').click();
  await checkScreen(page, '短信验证码登录');
  await button(page, '微信登录').click();
  await button(page, '成功').click();
  await checkScreen(page, '依《网络安全法》');
  await button(page, '登录').click();
  await expect(field(page, '请输入手机号码')).toBeFocused();
  await typeAndEnter(page, '13800000002');
  await typeAndEnter(page, '123456');
  await expect(page.getByLabel('添加订场')).toBeVisible();
});

test('a manager can change their phone number, even after an invalid entry and a look at the help', async ({
  app,
  page,
}) => {
  await app.open();
  await app.agree();
  await app.open('/UpdateMobileCheckVerifyWay');
  await checkScreen(page, '请输入需要更改的手机号');
  const mobile = field(page, '请输入手机号');
  await mobile.click();
  await typeAndEnter(page, '1380000000');
  await expect(mobile).toHaveAttribute('aria-invalid', 'true');
  await checkScreen(page, '请输入正确的手机号');
  await page.keyboard.type('2');
  await expect(mobile).toHaveAttribute('aria-invalid', 'false');
  await page.keyboard.press('Enter');

  await checkScreen(page, '请选择合适的认证方式');
  await button(page, '实名认证').click();
  await checkScreen(page, '请完成以下认证');
  await button(page, '遇到问题？').click();
  await checkScreen(page, '遇到问题您可尝试以下方式');
  await button(page, '联系客服').click();
  await checkScreen(page, '立即拨打');
  await button(page, '取消').click();
  await button(page, '遇到问题？').click();
  await button(page, '重新选择认证方式').click();
  await button(page, '手机短信认证').click();
  await checkScreen(page, '收到的短信验证码');
  await button(page, '获取验证码').click();
  await expect(field(page, '请输入验证码')).toBeFocused();
  await typeAndEnter(page, '123456');

  await checkScreen(page, '请输入新手机号码');
  await field(page, '输入新手机号码').click();
  await typeAndEnter(page, '13800000009');
  await typeAndEnter(page, '123456');
  await checkScreen(page, '手机号修改成功');
});

test('a manager can change the password, and close the account at once or by request', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await app.open('/UserProfile');
  await checkScreen(page, '退出登录');
  await button(page, '退出登录').click();
  await checkScreen(page, '您确定要登出吗？');

  await app.open('/UpdatePassword');
  await checkScreen(page, '获取验证码');
  await field(page, '请输入验证码').click();
  for (const text of ['123456', 'new-secret', 'new-secre']) await typeAndEnter(page, text);
  await checkScreen(page, '两次密码不一致');
  await typeAndEnter(page, 't');
  await expect(page.getByText('密码更新成功')).toBeVisible();
  expect(app.sandbox.sent('stadium-user/reset-password')).toHaveLength(1);

  await app.open('/LogOffWarningPage');
  await checkScreen(page, '所绑定的场馆注销');
  await button(page, '申请').click();
  await checkScreen(page, '确认提交申请？');
  await button(page, '确定').click();
  await checkScreen(page, '注销申请已提交');

  await app.open('/LogOffPage');
  await checkScreen(page, '确定注销账号');
  await field(page, '请输入验证码').click();
  await typeAndEnter(page, '123456');
  await checkScreen(page, '您已确定注销账号？');
  app.sandbox.reply('user/unregister', { code: 500, message: '还有未完结的订单' });
  await button(page, '确定注销').click();
  await checkScreen(page, '知道了');
  await button(page, '知道了').click();
  app.sandbox.reply('user/unregister');
  await button(page, '确定注销账号').click();
  await button(page, '确定注销').click();
  await expect(page).toHaveURL(/\/Login$/);
});

test('the grey button leads from one missing field to the next when applying for an invitation code', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await app.open('/PlatformIntro');
  await expect(page.getByRole('tab', { name: '入驻流程' })).toBeVisible();
  await expect(page.getByText('加载中', { exact: true })).toBeHidden();
  await checkScreen(page, '入驻流程');

  await app.open('/LoginApply');
  await checkScreen(page, '请输入“邀请码”');
  await button(page, '获取邀请码').click();
  await checkScreen(page, '请输入“场馆名称”');
  const submit = button(page, '提交');
  await submit.click();
  await page.keyboard.type('东海羽毛球馆');
  await submit.click();
  await checkScreen(page, '思明区');
  await button(page, '确定').click();
  await expect(field(page, '请输入场馆详细地址')).toBeFocused();
  await typeAndEnter(page, '环岛路1号');
  await page.keyboard.type('王芳');
  await checkScreen(page, '请选择“性别”');
  await page.getByRole('radio', { name: '女士' }).click();
  await submit.click();
  await checkScreen(page, '获取邀请码申请已提交');
  expect(app.sandbox.sent('stadium-manager/save-info')).toHaveLength(1);

  await page.getByRole('dialog').getByRole('button', { name: '返回' }).click();
  await field(page, '请输入邀请码').click();
  await typeAndEnter(page, '8888');
  await expect(page.getByLabel('添加订场')).toBeVisible();
});
