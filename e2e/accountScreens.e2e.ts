import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { button, inspect } from './steps';

// Each check of a screen takes seconds on a slow machine.
test.describe.configure({ timeout: 120_000 });

const field = (page: Page, name: string) =>
  page.getByPlaceholder(name, { exact: true }).filter({ visible: true });

async function typeAndEnter(page: Page, text: string) {
  await page.keyboard.type(text);
  await page.keyboard.press('Enter');
}

test('sign-in with the keys alone, on a small phone and above its keyboard', async ({ app, page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await app.open();
  await inspect(page, '同意并继续');
  await app.agree();
  await inspect(page, '欢迎来到');
  const tick = page.getByRole('checkbox');
  const login = button(page, '登录');
  for (const target of [tick, login, button(page, '手机号登录'), ...(await page.getByRole('link').all())]) {
    await expect(target).toBeInViewport({ ratio: 1 });
    expect((await target.boundingBox())?.height).toBeGreaterThan((87 * 320) / 750);
  }

  const code = field(page, '请输入验证码');
  await field(page, '请输入手机号码').fill('13800000002');
  // Of an SMS before.
  await code.fill('654321');
  app.sandbox.reply('sms/send', { code: 400, message: '发送太频繁' });
  await button(page, '获取验证码').click();
  await inspect(page, '发送太频繁');
  // No other one comes: it still counts.
  await expect(code).toHaveValue('654321');
  app.sandbox.reply('sms/send');
  await button(page, '获取验证码').click();
  await expect(code).toBeFocused();
  await expect(code).toHaveValue('');
  await expect(code).toHaveAttribute('autocomplete', 'one-time-code');
  await page.setViewportSize({ width: 320, height: 320 });
  for (const target of [code, login, tick]) await expect(target).toBeInViewport({ ratio: 0.99 });
  await tick.click();

  await code.press('Enter');
  await inspect(page, '请输入验证码');
  await expect(code).toBeFocused();
  const release = app.sandbox.hold('stadium-user/login-by-mobile');
  await typeAndEnter(page, '123 456');
  await expect(login).toHaveAttribute('aria-busy', 'true');
  await inspect(page, '正在努力登录中');
  release();
  await expect(page.getByLabel('添加订场')).toBeAttached();
});

test('the other ways in: password and WeChat', async ({ app, page }) => {
  await app.open();
  await app.agree();
  await button(page, '密码登录').click();
  await page.getByRole('checkbox').click();
  await inspect(page, '短信验证码登录');
  await button(page, '微信登录').click();
  await button(page, '成功').click();
  await inspect(page, '依《网络安全法》');
  await button(page, '登录').click();
  await expect(field(page, '请输入手机号码')).toBeFocused();
  await typeAndEnter(page, '13800000002');
  await typeAndEnter(page, '123456');
  await expect(page.getByLabel('添加订场')).toBeVisible();
});

test('every step of the change of a number, with a refused value and the help', async ({ app, page }) => {
  await app.open();
  await app.agree();
  await app.open('/UpdateMobileCheckVerifyWay');
  await inspect(page, '请输入需要更改的手机号');
  const mobile = field(page, '请输入手机号');
  await mobile.click();
  await typeAndEnter(page, '1380000000');
  await expect(mobile).toHaveAttribute('aria-invalid', 'true');
  await inspect(page, '请输入正确的手机号');
  await page.keyboard.type('2');
  await expect(mobile).toHaveAttribute('aria-invalid', 'false');
  await page.keyboard.press('Enter');

  await inspect(page, '请选择合适的认证方式');
  await button(page, '实名认证').click();
  await inspect(page, '请完成以下认证');
  await button(page, '遇到问题？').click();
  await inspect(page, '遇到问题您可尝试以下方式');
  await button(page, '联系客服').click();
  await inspect(page, '立即拨打');
  await button(page, '取消').click();
  await button(page, '遇到问题？').click();
  await button(page, '重新选择认证方式').click();
  await button(page, '手机短信认证').click();
  await inspect(page, '收到的短信验证码');
  await button(page, '获取验证码').click();
  await expect(field(page, '请输入验证码')).toBeFocused();
  await typeAndEnter(page, '123456');

  await inspect(page, '请输入新手机号码');
  await field(page, '输入新手机号码').click();
  await typeAndEnter(page, '13800000009');
  await typeAndEnter(page, '123456');
  await inspect(page, '手机号修改成功');
});

test('profile, password and both ways of closing the account', async ({ app, page }) => {
  await app.enter('13800000002');
  await app.open('/UserProfile');
  await inspect(page, '退出登录');
  await button(page, '退出登录').click();
  await inspect(page, '您确定要登出吗？');

  await app.open('/UpdatePassword');
  await inspect(page, '获取验证码');
  await field(page, '请输入验证码').click();
  for (const text of ['123456', 'new-secret', 'new-secre']) await typeAndEnter(page, text);
  await inspect(page, '两次密码不一致');
  await typeAndEnter(page, 't');
  await expect(page.getByText('密码更新成功')).toBeVisible();
  expect(app.sandbox.sent('stadium-user/reset-password')).toHaveLength(1);

  await app.open('/LogOffWarningPage');
  await inspect(page, '所绑定的场馆注销');
  await button(page, '申请').click();
  await inspect(page, '确认提交申请？');
  await button(page, '确定').click();
  await inspect(page, '注销申请已提交');

  await app.open('/LogOffPage');
  await inspect(page, '确定注销账号');
  await field(page, '请输入验证码').click();
  await typeAndEnter(page, '123456');
  await inspect(page, '您已确定注销账号？');
  app.sandbox.reply('user/unregister', { code: 500, message: '还有未完结的订单' });
  await button(page, '确定注销').click();
  await inspect(page, '知道了');
  await button(page, '知道了').click();
  app.sandbox.reply('user/unregister');
  await button(page, '确定注销账号').click();
  await button(page, '确定注销').click();
  await expect(page).toHaveURL(/\/Login$/);
});

test('the grey button leads through the application for the demo venue', async ({ app, page }) => {
  await app.enter('13800000002');
  await app.open('/PlatformIntro');
  await expect(page.getByRole('tab', { name: '入驻流程' })).toBeVisible();
  await expect(page.getByText('加载中', { exact: true })).toBeHidden();
  await inspect(page, '入驻流程');

  await app.open('/LoginApply');
  await inspect(page, '请输入“邀请码”');
  await button(page, '获取邀请码').click();
  await inspect(page, '请输入“场馆名称”');
  const submit = button(page, '提交');
  await submit.click();
  await page.keyboard.type('东海羽毛球馆');
  await submit.click();
  await inspect(page, '思明区');
  await button(page, '确定').click();
  await expect(field(page, '请输入场馆详细地址')).toBeFocused();
  await typeAndEnter(page, '环岛路1号');
  await page.keyboard.type('王芳');
  await inspect(page, '请选择“性别”');
  await page.getByRole('radio', { name: '女士' }).click();
  await submit.click();
  await inspect(page, '获取邀请码申请已提交');
  expect(app.sandbox.sent('stadium-manager/save-info')).toHaveLength(1);

  await page.getByRole('dialog').getByRole('button', { name: '返回' }).click();
  await field(page, '请输入邀请码').click();
  await typeAndEnter(page, '8888');
  await expect(page.getByLabel('添加订场')).toBeVisible();
});
