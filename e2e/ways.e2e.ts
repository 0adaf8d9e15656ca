import { expect, test } from './app';
import { choosePicture, openAsStaff, openRoute, sees, stack } from './steps';

test('a start without a network is no sign-out: its return signs in', async ({ app, page }) => {
  await app.enter('13800000002');
  app.sandbox.reply('stadium-user/info', new TypeError('Failed to fetch'));
  await page.reload();
  await expect(page.getByPlaceholder('请输入验证码')).toBeVisible();
  app.sandbox.reply('stadium-user/info');
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await expect(page.getByLabel('添加订场')).toBeVisible();
});

test('the home stands without the stores of the areas behind it, and a screen waits for them', async ({
  app,
  page,
}) => {
  let release = () => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(/areaStores/, (route) => held.then(() => route.fallback()));
  await app.enter('13800000002');
  await page.getByRole('radio', { name: /^明天/ }).click();
  await page.getByLabel('添加订场').click();
  await expect(page).toHaveURL(/HandBooking/);
  release();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
});

test('stores that fail to load fail the screen once, and leave a way back', async ({ app, page }) => {
  let asked = 0;
  await page.route(/areaStores/, (route) => {
    asked++;
    return route.abort();
  });
  await app.enter('13800000002');
  await page.getByLabel('添加订场').click();
  await expect(page.getByRole('button', { name: '重试' })).toBeVisible();
  await page.getByLabel('返回').click();
  await expect(page.getByLabel('添加订场')).toBeVisible();
  expect(asked).toBeLessThan(10);
});

test('staff who tap before their permissions have come get in when they have', async ({ app, page }) => {
  const release = app.sandbox.hold('stadium-user/permissions');
  await openAsStaff(app);
  await page.getByLabel('添加订场').click();
  release();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
});

test('permissions that failed to load are asked for again at the next tap', async ({ app, page }) => {
  app.sandbox.reply('stadium-user/permissions', { code: 500, message: '服务器繁忙' });
  await openAsStaff(app);
  await page.getByLabel('添加订场').click();
  await expect(page.getByText('服务器繁忙')).toBeVisible();
  app.sandbox.reply('stadium-user/permissions');
  await page.getByLabel('添加订场').click();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
});

test('keys tick and find their place again, and a second tap presses nothing on the next screen', async ({
  app,
  page,
}) => {
  await app.enter('13800000002');
  await page.getByLabel('添加订场').press('Enter');
  const unpaid = page.getByRole('radio', { name: '未收款' });
  await unpaid.press('Space');
  await expect(unpaid).toBeChecked();
  await page.getByLabel('返回').press('Enter');
  await expect(page.getByLabel('添加订场')).toBeFocused();
  // It comes too early for the home and is tried again, where scrolling would turn the pages.
  await page.getByLabel('添加订场').click({ scroll: 'none' });
  // The home has its menu where this screen has its arrow.
  await page.getByLabel('返回').dblclick();
  await expect(page.getByLabel('订场球友手机')).toHaveCount(0);
  await expect(page.getByText('我的消息')).toBeHidden();
});

test('no address opens a success page, and back from the log-off application leads home', async ({
  app,
  page,
}) => {
  await app.enter('13800000002');
  await app.open('/LogOffApplySuccessPage');
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await app.open('/LogOffWarningPage');
  await page.getByRole('button', { name: '申请', exact: true }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('注销申请已提交')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('退出登录')).toBeVisible();
  await expect(page.getByText('注销申请已提交')).toHaveCount(0);
  await page.getByLabel('返回').last().click();
  await expect(page).toHaveURL(/HomeTab/);
});

test('a sign-out reaches the other tabs, and closes the question that stood there', async ({ app, page }) => {
  await app.enter('13800000002');
  await page.getByLabel('添加订场').click();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
  await page.getByRole('radio', { name: /^明天/ }).last().click();
  await page.getByRole('button', { name: /^10:00/ }).click();
  await page.getByRole('button', { name: /^11:00/ }).click();
  await page.getByRole('checkbox').first().click();
  await page.getByRole('button', { name: /^实收金额/ }).click();
  await expect(page.getByRole('dialog')).toBeVisible();

  const other = await app.newTab();
  await other.open('/UserProfile');
  await other.page.getByText('退出登录').click();
  await other.page.getByRole('dialog').getByRole('button').last().click();
  await expect(page.getByPlaceholder('请输入验证码')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('the end of a sign-in can be answered while something still loads', async ({ app, page }) => {
  await app.enter('13800000002');
  await app.open('/UserProfile');
  app.sandbox.reply(
    'cos/auth',
    { code: 500, message: '存储服务繁忙' },
    { code: 403, message: '账号已在其他设备登录' },
  );
  const upload = async () => {
    await choosePicture(page.getByText('头像'));
  };
  await upload();
  await expect(page.getByText('存储服务繁忙')).toBeVisible();
  await upload();
  await page.getByRole('dialog').filter({ hasText: '账号' }).getByRole('button').last().click();
  await expect(page.getByPlaceholder('请输入验证码')).toBeVisible();
});

test('whoever refuses the terms finds the question again after a reload', async ({ app, page }) => {
  await app.open();
  await page.getByText('拒绝并退出').click();
  await expect(page.getByText('应用已退出')).toBeVisible();
  await page.reload();
  await expect(page.getByText('同意并继续')).toBeVisible();
});

test('a step back at the home leaves the next screen its own', async ({ app, page }) => {
  await app.enter('13800000002');
  await page.goBack();
  await expect(page).toHaveURL(/HomeTab/);
  await page.getByLabel('添加订场').click();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
  await page.goBack();
  await expect.poll(() => stack(page)).toEqual([]);
  await expect(page.getByLabel('添加订场')).toBeVisible();
});

test('a web page without an address says so', async ({ app, page }) => {
  await app.enter('13800000002');
  await openRoute(page, 'Web', { title: '协议', url: '' });
  await sees(page, '网页地址无效');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});
