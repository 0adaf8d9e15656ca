import { expect, test } from './app';
import { expectAccessible } from './axe';

test('a long notice of maintenance leaves its button in reach', async ({ app, page }) => {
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

test("a screen that couldn't load says so, and can be left", async ({ app, page }) => {
  await page.route('**/HandBookingPage*.js', (route) => route.abort());
  await app.enter('13800000002');
  await page.getByLabel('添加订场').click();
  await expect(page.getByText('页面打开失败，请检查网络后重试')).toBeVisible();
  await expectAccessible(page);
  await page.getByText('返回', { exact: true }).click();
  await expect(page.getByLabel('添加订场')).toBeVisible();
});
