import { expect, test } from './app';

test('a dialog takes, keeps and returns the keyboard focus, and a covered screen gets none', async ({
  app,
  page,
}) => {
  await app.open();
  const consent = page.getByRole('dialog', { name: '用户协议和隐私政策' });
  await expect(consent).toBeFocused();
  for (const key of ['Shift+Tab', ...Array(6).fill('Tab')]) {
    await page.keyboard.press(key);
    await expect(consent.locator(':focus-visible')).toHaveCount(1);
  }
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();

  const explain = page.getByRole('button', { name: /今日打球订单/ }).first();
  await explain.click({ trial: true });
  await explain.press('Enter');
  await expect(page.getByRole('dialog')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect(explain).toBeFocused();

  await page.getByLabel('添加订场').press('Enter');
  await expect(page.getByRole('button', { name: '提交' })).toBeVisible();
  const coveredButton = page.getByLabel('添加订场', { exact: true });
  await expect(coveredButton).toBeHidden();
  // A covered screen keeps its size, otherwise its lists would lose their scroll position.
  expect(await coveredButton.evaluate(({ clientHeight }) => clientHeight)).toBeGreaterThan(0);
});

test('the arrow keys switch tabs one by one, even with the focus inside a page', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  await page.getByLabel('添加订场').focus();
  for (const name of ['Zuvek机器人', '经营管理']) {
    await page.keyboard.press('ArrowRight');
    await expect(page.getByRole('tab', { name })).toHaveAttribute('aria-selected', 'true');
  }
});
