import { expect, test } from './app';
import { agree, expectToast, lastButton, openAsStaff, openRoute, stack } from './steps';

test('a sub-account can open only permitted screens by URL', async ({ app, page }) => {
  await openAsStaff(app);
  await expect(page.getByText('首页', { exact: true })).toBeVisible();

  await app.open('/Feedback?key=stadium-addbill');
  await expectToast(page, '无权限访问');
  await app.open('/HandBooking');
  await expect(page.getByRole('heading', { name: '手动添加订场' })).toBeVisible();
});

test('when the server ends the session, one dialog appears, then the sign-in screen', async ({
  app,
  page,
}) => {
  await app.open();
  await app.agree();
  await app.signIn('13800000002');
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  for (const path of ['config/settings', 'stadium-user/get-config', 'tag/list'])
    app.sandbox.reply(path, { code: 403, message: '账号已在其他设备登录' });
  await page.reload();
  await page.getByRole('dialog').getByText('确定', { exact: true }).click();
  await expect(page.getByPlaceholder('请输入手机号码')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  const sentBefore = app.sandbox.sent().length;
  await page.reload();
  await expect(page.getByPlaceholder('请输入手机号码')).toBeVisible();
  expect(
    app.sandbox
      .sent()
      .slice(sentBefore)
      .filter(({ authorization }) => authorization),
  ).toEqual([]);
});

test('binding a WeChat account to a phone number signs the manager in', async ({ app, page }) => {
  await app.open();
  await app.agree();
  await page.getByText('已阅读并同意').click();
  await page.getByLabel('微信登录').click();
  await page.getByRole('button', { name: '成功' }).click();
  await expect(page.getByText('绑定手机号', { exact: true })).toBeVisible();
  await page.getByPlaceholder('请输入手机号码').last().fill('13800000002');
  await page.getByText('获取验证码').last().click();
  await expect(page.getByText('s后重获')).toBeVisible();
  await page.getByPlaceholder('请输入验证码').last().fill('123456 ');
  await page.getByText('登录', { exact: true }).last().click();
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
  await expect(page.getByText('欢迎来到'), 'going back cannot reach the sign-in screen').toHaveCount(0);
});

test('a manager who lost their phone number can change it without signing in', async ({ app, page }) => {
  await app.open();
  await app.agree();
  await app.open('/UpdateMobileCheckVerifyWay');
  await page.getByPlaceholder('请输入手机号', { exact: true }).fill('13800000002');
  await page.getByText('下一步').click();
  await page.getByText('实名认证', { exact: true }).click();
  await page.getByPlaceholder('输入您的真实姓名').fill('李秀英');
  await page.getByPlaceholder('输入您的身份证号码').fill('110101199003078515');
  await page.getByText('下一步').last().click();
  await page.getByPlaceholder('输入新手机号码').fill('13800000009');
  await page.getByPlaceholder('请输入验证码').last().fill('123456');
  await page.getByText('下一步').last().click();
  await page.getByText('去登录').click();
  await app.signIn('13800000009');
  await expect(page.getByText('首页', { exact: true })).toBeVisible();
});

test('after signing out, the browser history reopens no earlier screen, whoever signs in next', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  const url = 'http://site.test/?token=former';
  await page.route(url, (route) => route.fulfill({ body: '' }));
  for (const [name, params] of [['Web', { url }], ['BillSetting'], ['UserProfile']] as const)
    await openRoute(page, name, params);
  await expect.poll(() => stack(page)).toHaveLength(3);
  await lastButton(page, '退出登录').click();
  await agree(page);
  const step = async (name: 'back' | 'forward') => {
    await page.evaluate((name) => history[name](), name);
    await page.waitForTimeout(500);
    expect(await stack(page)).toEqual([]);
  };
  await expect(page.getByPlaceholder('请输入验证码')).toBeVisible();
  await step('back');
  await expect(page.getByPlaceholder('请输入验证码')).toBeVisible();
  // The earlier screens stay closed even for the same account, since its new sign-in has a different token.
  await app.signIn('13800000002');
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await step('back');
  await step('forward');
  await step('forward');
});

test('signing out in one tab leaves a newer sign-in in another tab intact', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  const other = await app.newTab();
  await other.open('/UserProfile');
  await lastButton(other.page, '退出登录').click();
  await agree(other.page);
  // Both tabs are signed out now. Each one then signs in with a different account.
  await expect(page.getByPlaceholder('请输入验证码')).toBeVisible();
  await app.signIn('13800000002');
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await other.signIn('13800000006');
  const secondUserHome = other.page.getByText(/将您的场馆创建到/);
  await expect(secondUserHome).toBeVisible();

  await openRoute(page, 'UserProfile');
  await lastButton(page, '退出登录').click();
  await agree(page);
  await expect(page.getByPlaceholder('请输入验证码')).toBeVisible();
  await other.page.reload();
  await expect(secondUserHome).toBeVisible();
});
