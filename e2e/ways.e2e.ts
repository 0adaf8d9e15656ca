import { expect, test } from './app';
import { choosePicture, expectText, openAsStaff, openRoute, stack } from './steps';

test('after a start without a network, the user is signed in as soon as the network is back', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  app.sandbox.reply('stadium-user/info', new TypeError('Failed to fetch'));
  await page.reload();
  await expect(page.getByPlaceholder('请输入验证码')).toBeVisible();
  app.sandbox.reply('stadium-user/info');
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await expect(page.getByLabel('添加订场')).toBeVisible();
});

test('the home screen works before the stores of other areas have loaded, and other screens wait for them', async ({
  app,
  page,
}) => {
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.route(/areaStores/, (route) => released.then(() => route.fallback()));
  await app.openAndSignIn('13800000002');
  await page.getByRole('radio', { name: /^明天/ }).click();
  await page.getByLabel('添加订场').click();
  await expect(page).toHaveURL(/HandBooking/);
  release();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
});

test('a screen whose stores fail to load offers a retry and a way back, without endless requests', async ({
  app,
  page,
}) => {
  let requestCount = 0;
  await page.route(/areaStores/, (route) => {
    requestCount++;
    return route.abort();
  });
  await app.openAndSignIn('13800000002');
  await page.getByLabel('添加订场').click();
  await expect(page.getByRole('button', { name: '重试' })).toBeVisible();
  await page.getByLabel('返回').click();
  await expect(page.getByLabel('添加订场')).toBeVisible();
  expect(requestCount).toBeLessThan(10);
});

test('staff who tap too early get to the screen as soon as their permissions have loaded', async ({
  app,
  page,
}) => {
  const release = app.sandbox.holdReplies('stadium-user/permissions');
  await openAsStaff(app);
  await page.getByLabel('添加订场').click();
  release();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
});

test('permissions that failed to load are requested again at the next tap', async ({ app, page }) => {
  app.sandbox.reply('stadium-user/permissions', { code: 500, message: '服务器繁忙' });
  await openAsStaff(app);
  await page.getByLabel('添加订场').click();
  await expect(page.getByText('服务器繁忙')).toBeVisible();
  app.sandbox.reply('stadium-user/permissions');
  await page.getByLabel('添加订场').click();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
});

test('the keyboard selects options, focus returns after going back, and a double click does not reach the next screen', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await page.getByLabel('添加订场').press('Enter');
  const unpaid = page.getByRole('radio', { name: '未收款' });
  await unpaid.press('Space');
  await expect(unpaid).toBeChecked();
  await page.getByLabel('返回').press('Enter');
  await expect(page.getByLabel('添加订场')).toBeFocused();
  // Don't scroll: if the click comes too early, Playwright tries it again after scrolling, which would switch
  // the home screen's tab.
  await page.getByLabel('添加订场').click({ scroll: 'none' });
  // Where this screen has its back arrow, the home screen has its menu button. The second click must not open
  // the menu.
  await page.getByLabel('返回').dblclick();
  await expect(page.getByLabel('订场球友手机')).toHaveCount(0);
  await expect(page.getByText('我的消息')).toBeHidden();
});

test('a success page cannot be opened by its URL, and does not show again after going back from it', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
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

test('signing out also signs out the other browser tabs, and closes their dialogs', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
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

test('the message that the sign-in has ended can be confirmed while something is still loading', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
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

test('a user who refuses the terms is asked again after a reload', async ({ app, page }) => {
  await app.open();
  await page.getByText('拒绝并退出').click();
  await expect(page.getByText('应用已退出')).toBeVisible();
  await page.reload();
  await expect(page.getByText('同意并继续')).toBeVisible();
});

test('going back at the home screen has no effect, and the next screen can still be left', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await page.goBack();
  await expect(page).toHaveURL(/HomeTab/);
  await page.getByLabel('添加订场').click();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
  await page.goBack();
  await expect.poll(() => stack(page)).toEqual([]);
  await expect(page.getByLabel('添加订场')).toBeVisible();
});

test('a web page without a URL shows an error', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  await openRoute(page, 'Web', { title: '协议', url: '' });
  await expectText(page, '网页地址无效');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});
