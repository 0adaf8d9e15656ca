import { expect, test } from './app';

test('consent, sign-in, restart, sign-out', async ({ app, page }) => {
  await app.open();
  await expect(page.getByText('同意并继续')).toBeVisible();
  expect(app.sandbox.sent(), 'nothing is sent before the consent').toEqual([]);
  await app.agree();

  await app.signIn('13800000002');
  await expect(page.getByText('今日收到订单')).toBeVisible();

  await page.reload();
  await expect(page.getByText('今日收到订单')).toBeVisible();
  expect(app.sandbox.sent('stadium-user/login-by-mobile')).toHaveLength(1);

  await page.getByRole('button', { name: /^菜单/ }).click();
  await expect(page.getByText('西山羽毛球馆')).toBeVisible();
  await page.getByRole('button', { name: /编辑$/ }).click();
  await page.getByText('退出登录').click();
  await page.getByText('确定', { exact: true }).click();
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible();
  await page.reload();
  await expect(page.getByPlaceholder('请输入手机号')).toBeVisible();
});

test('signing in fails while the rest of the app cannot be loaded, and succeeds once it can', async ({
  app,
  page,
}) => {
  await page.route('**/__common*.js', (route) => route.abort());
  await app.open();
  await app.agree();
  await app.signIn('13800000002');
  await expect(page.getByText('网络异常，请稍后再试')).toBeVisible();
  await page.unroute('**/__common*.js');
  await page.getByText('登录', { exact: true }).click();
  await expect(page.getByText('今日收到订单')).toBeVisible();
});

test('a stored sign-in opens the home screen even if each part of the app fails to load once', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  const failed = new Set<string>();
  await page.route(/(__common|homeStores|HomeTabPage)-/, (route) => {
    const url = route.request().url();
    if (failed.has(url)) return route.fallback();
    failed.add(url);
    return route.abort();
  });
  await page.reload();
  await expect(page.getByText('今日收到订单')).toBeVisible();
  expect(failed.size).toBe(3);
});

test('the app starts in a browser of 2021, which lacks newer functions', async ({ app, page }) => {
  await page.addInitScript(() => {
    const newer: [object, string[]][] = [
      [Object, ['hasOwn']],
      [String.prototype, ['at']],
      [Array.prototype, ['at', 'findLast', 'findLastIndex']],
    ];
    for (const [owner, names] of newer) for (const name of names) Reflect.deleteProperty(owner, name);
  });
  await app.openAndSignIn('13800000002');
  await page.getByLabel('添加订场').click();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
});
