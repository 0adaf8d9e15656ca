import { expect, test } from './app';
import { expectAccessible } from './axe';
import { back, button, openRoute, returnToApp, stack } from './steps';

test('the button of a long maintenance notice stays on the screen', async ({ app, page }) => {
  app.sandbox.reply('banner/maintenance', () => ({
    title: '系统升级中',
    content: '请稍后再来。'.repeat(120),
  }));
  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();
  await expect(page.getByRole('button', { name: '联系客服' })).toBeInViewport({ ratio: 1 });
  await expect(page.getByText('系统升级中')).toBeInViewport();
  await expectAccessible(page);
});

test('after the maintenance, a manager with a single venue gets to its home screen on returning to the app', async ({
  app,
  page,
}) => {
  app.sandbox.reply('banner/maintenance', () => ({ title: '系统升级中' }));
  await app.open();
  await app.agree();
  await app.signIn('13800000002');
  await expect(page.getByText('系统升级中')).toBeVisible();
  // Many phones have no connection during a call, here with customer service.
  await button(page, '联系客服').click();
  const dialog = page.getByRole('dialog');
  await expect(dialog).toContainText('客服');
  const paths = ['banner/maintenance', 'stadium/list'];
  for (const path of paths) app.sandbox.reply(path, new TypeError('Failed to fetch'));
  await returnToApp(page);
  await expect.poll(() => app.sandbox.sent('stadium/list').length).toBeGreaterThan(1);
  await page.waitForTimeout(500);
  await expect(dialog).toContainText('客服');
  for (const path of paths) app.sandbox.reply(path);
  await returnToApp(page);
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await expect.poll(() => stack(page)).toEqual([]);
  await expect(dialog).toHaveCount(0);
});

test('a screen that failed to load says so, and can be closed', async ({ app, page }) => {
  await page.route('**/HandBookingPage*.js', (route) => route.abort());
  await app.openAndSignIn('13800000002');
  await page.getByLabel('添加订场').click();
  await expect(page.getByText('页面打开失败，请检查网络后重试')).toBeVisible();
  await expectAccessible(page);
  await page.getByText('返回', { exact: true }).click();
  await expect(page.getByLabel('添加订场')).toBeVisible();
});

test('on a slow network, a dialog that is still loading does not open after its screen was closed', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  for (const [bundle, route, name] of [
    ['ActionSheet', 'Feedback', '添加图片'],
    ['cards', 'About', /客服/],
  ] as const) {
    let allowLoading = () => {};
    const loadingAllowed = new Promise<void>((resolve) => {
      allowLoading = resolve;
    });
    await page.route(`**/${bundle}-*.js`, async (request) => {
      await loadingAllowed;
      await request.fallback();
    });
    await openRoute(page, route);
    const bundleRequest = page.waitForRequest(`**/${bundle}-*.js`);
    await button(page, name).click();
    const loaded = (await bundleRequest).response();
    await back(page);
    await expect(page.getByLabel('添加订场')).toBeVisible();
    allowLoading();
    await loaded;
    await page.waitForTimeout(600);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
});
