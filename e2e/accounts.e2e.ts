import { expect, test } from './app';
import { agree, lastButton, openAsStaff, openRoute, stack, told } from './steps';

test('a sub account opens by address only what it may', async ({ app, page }) => {
  await openAsStaff(app);
  await expect(page.getByText('首页', { exact: true })).toBeVisible();

  await app.open('/Feedback?key=stadium-addbill');
  await told(page, '无权限访问');
  await app.open('/HandBooking');
  await expect(page.getByRole('heading', { name: '手动添加订场' })).toBeVisible();
});

test('the server ends the sign-in: one dialog, then the sign-in screen', async ({ app, page }) => {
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
  const sent = app.sandbox.sent().length;
  await page.reload();
  await expect(page.getByPlaceholder('请输入手机号码')).toBeVisible();
  expect(
    app.sandbox
      .sent()
      .slice(sent)
      .filter(({ authorization }) => authorization),
  ).toEqual([]);
});

test('a WeChat identity is bound once and then signs in by itself', async ({ app, page }) => {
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
  await expect(page.getByText('欢迎来到'), 'no way leads back to the sign-in').toHaveCount(0);
});

test('whoever lost the number changes it without a sign-in', async ({ app, page }) => {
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

test('after a sign-out no step through the history shows what was open, to nobody', async ({ app, page }) => {
  await app.enter('13800000002');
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
  // Also to the same person: the token is another one.
  await app.signIn('13800000002');
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await step('back');
  await step('forward');
  await step('forward');
});

test('a sign-out ends no newer sign-in of another tab', async ({ app, page }) => {
  await app.enter('13800000002');
  const other = await app.newTab();
  await other.open('/UserProfile');
  await lastButton(other.page, '退出登录').click();
  await agree(other.page);
  // That reaches both tabs. One person signs in in the first, then another in the second.
  await expect(page.getByPlaceholder('请输入验证码')).toBeVisible();
  await app.signIn('13800000002');
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await other.signIn('13800000006');
  const own = other.page.getByText(/将您的场馆创建到/);
  await expect(own).toBeVisible();

  await openRoute(page, 'UserProfile');
  await lastButton(page, '退出登录').click();
  await agree(page);
  await expect(page.getByPlaceholder('请输入验证码')).toBeVisible();
  await other.page.reload();
  await expect(own).toBeVisible();
});
