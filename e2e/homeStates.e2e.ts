import { agreementsOf } from '../sandbox/areas/venue';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import { showTab, tapTwice } from './steps';

// Each accessibility check takes seconds.
test.describe.configure({ timeout: 120_000 });

const figuresPath = 'stadium-statistics/main';
const slotsPath = 'stadium-ground/daily-free-b';
const failure = { code: 500, message: '服务器忙' };

test('figures that are loading or have failed never read as 0', async ({ app, page }) => {
  const { sandbox } = app;
  const amounts = page.getByText(/\d 元/);
  const statusBar = page.getByRole('button', { name: /服务器忙|正在加载/ });
  sandbox.reply(figuresPath, failure);
  const releases = [sandbox.holdReplies(figuresPath), sandbox.holdReplies(slotsPath)];
  await app.openAndSignIn('13800000002');
  await expect(page.getByTestId('skeleton').first()).toBeVisible();
  await expect(amounts).toHaveCount(0);
  await expectAccessible(page);

  for (const release of releases) release();
  await expect(statusBar).toBeVisible();
  await expect(amounts).toHaveCount(0);
  await expectAccessible(page);

  sandbox.reply(figuresPath);
  const release = sandbox.holdReplies(figuresPath);
  const sentBefore = sandbox.sent(figuresPath).length;
  await statusBar.click();
  await expect.poll(() => sandbox.sent(figuresPath).length).toBeGreaterThan(sentBefore);
  await expect(statusBar).toBeVisible();
  release();
  await expect(statusBar).toBeHidden();
  await expect(page.getByTestId('skeleton')).toHaveCount(0);
  await expectAccessible(page);
});

test('the free courts of one day are never shown for another day', async ({ app, page }) => {
  const counts = page.getByRole('button', { name: /^\d\d:\d\d 剩余/ });
  await app.openAndSignIn('13800000002');
  await expect(counts.first()).toBeAttached();
  await expect.poll(() => app.sandbox.sent(slotsPath).length).toBe(2);

  app.sandbox.reply(slotsPath, failure);
  const release = app.sandbox.holdReplies(slotsPath);
  await page.getByRole('radio', { name: /^明天/ }).click();
  await expect(counts).toHaveCount(0);
  release();
  const retryBar = page.getByRole('button', { name: /加载失败，点此重试/ });
  await expect(retryBar).toBeVisible();
  await expect(counts).toHaveCount(0);
  await expectAccessible(page);

  app.sandbox.reply(slotsPath);
  await retryBar.click();
  await expect(counts.first()).toBeAttached();
  await expect(retryBar).toBeHidden();
});

test('the menu, the venue list, dialogs and tabs are accessible and keep the keyboard focus', async ({
  app,
  page,
}) => {
  const add = page.getByLabel('添加订场');
  const canTakeFocus = () => add.evaluate((button) => !button.closest('[inert]'));
  await app.open();
  await app.agree();
  await app.signIn();
  await expect(page.getByText('请选择')).toBeVisible();
  await expectAccessible(page);
  await page.getByText('飞羽智能羽毛球馆').click();

  await page.getByRole('button', { name: '今日收到订单，说明' }).click();
  await expectAccessible(page);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toBeHidden();

  const menu = page.getByRole('button', { name: /^菜单/ });
  const drawer = page.getByRole('navigation', { name: '侧边栏' });
  await menu.click();
  await expect(drawer).toBeFocused();
  expect(await canTakeFocus()).toBe(false);
  await expectAccessible(page);
  await page.getByText('切换', { exact: true }).click();
  await expectAccessible(page);
  await page.getByRole('button', { name: '取消' }).click();
  await page.getByLabel('关闭菜单').press('Enter');
  await expect(drawer).toHaveCount(0);
  expect(await canTakeFocus()).toBe(true);
  await menu.click();
  // A row of the home screen lies underneath; the second tap must not open it.
  await tapTwice(page.getByLabel('关闭菜单'), { position: { x: 350, y: 560 } });
  await expect(drawer).toHaveCount(0);
  expect(await canTakeFocus()).toBe(true);

  await showTab(page, '经营管理');
  await expect.poll(canTakeFocus).toBe(false);
  await expectAccessible(page);
});

test('the prompt to sign a new agreement is accessible', async ({ app, page }) => {
  const agreement = agreementsOf(app.sandbox.world).find(({ stadium_id }) => stadium_id === 103)!;
  agreement.is_new = 1;
  await app.openAndSignIn('13800000002');
  await expect(page.getByText('重要协议更新签约')).toBeVisible();
  await expectAccessible(page);
});
