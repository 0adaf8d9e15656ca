import { expect, test } from './app';
import { expectAccessible } from './axe';

test('the agreements can be read before accepting them, and going back always returns to the consent dialog', async ({
  app,
  page,
}) => {
  await app.open();
  const waysBack = {
    用户协议: () => page.goBack(),
    隐私政策: () => page.getByLabel('返回').last().click(),
  };
  for (const [name, goBack] of Object.entries(waysBack)) {
    await page.getByText(`《${name}》`).click();
    await expect(page.frameLocator('iframe').getByRole('heading', { level: 1 })).toBeVisible();
    await expect(page.getByText('同意并继续')).toBeHidden();
    await expectAccessible(page);
    await goBack();
  }
  await app.agree();
  await expect(page.getByText('登录', { exact: true })).toBeVisible();
  expect(app.sandbox.sent('sms/send')).toEqual([]);
});

test('an agreement can be closed while it is still loading', async ({ app, page }) => {
  await app.open();
  await page.route('**/agreements/**', () => {});
  await page.getByText('《用户协议》').click();
  await expect(page.getByLabel('加载中')).toBeVisible();
  await page.getByLabel('返回').last().click();
  await expect(page.getByText('同意并继续')).toBeVisible();
  await expect(page.getByLabel('加载中')).toBeHidden();
});

test('going back before the agreement page has loaded shows the consent dialog again', async ({
  app,
  page,
}) => {
  await app.open();
  await expect(page.getByText('同意并继续')).toBeVisible();
  await page.route('**/*.js', () => {});
  await page.getByText('《隐私政策》').click();
  await expect(page.getByText('同意并继续')).toBeHidden();
  await page.goBack();
  await expect(page.getByText('同意并继续')).toBeVisible();
});
