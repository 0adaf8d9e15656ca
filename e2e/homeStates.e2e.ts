import { agreementsOf } from '../sandbox/areas/venue';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import { showTab, tapTwice } from './steps';

// Every look of axe takes seconds.
test.describe.configure({ timeout: 120_000 });

const figures = 'stadium-statistics/main';
const slots = 'stadium-ground/daily-free-b';
const busy = { code: 500, message: '服务器忙' };

test('figures that are loading or have failed never read as 0', async ({ app, page }) => {
  const { sandbox } = app;
  const amounts = page.getByText(/\d 元/);
  const bar = page.getByRole('button', { name: /服务器忙|正在加载/ });
  sandbox.reply(figures, busy);
  const releases = [sandbox.hold(figures), sandbox.hold(slots)];
  await app.enter('13800000002');
  await expect(page.getByTestId('skeleton').first()).toBeVisible();
  await expect(amounts).toHaveCount(0);
  await expectAccessible(page);

  for (const release of releases) release();
  await expect(bar).toBeVisible();
  await expect(amounts).toHaveCount(0);
  await expectAccessible(page);

  sandbox.reply(figures);
  const release = sandbox.hold(figures);
  const asked = sandbox.sent(figures).length;
  await bar.click();
  await expect.poll(() => sandbox.sent(figures).length).toBeGreaterThan(asked);
  await expect(bar).toBeVisible();
  release();
  await expect(bar).toBeHidden();
  await expect(page.getByTestId('skeleton')).toHaveCount(0);
  await expectAccessible(page);
});

test('the free grounds of one day never stand under another', async ({ app, page }) => {
  const counts = page.getByRole('button', { name: /^\d\d:\d\d 剩余/ });
  await app.enter('13800000002');
  await expect(counts.first()).toBeAttached();
  await expect.poll(() => app.sandbox.sent(slots).length).toBe(2);

  app.sandbox.reply(slots, busy);
  const release = app.sandbox.hold(slots);
  await page.getByRole('radio', { name: /^明天/ }).click();
  await expect(counts).toHaveCount(0);
  release();
  const bar = page.getByRole('button', { name: /加载失败，点此重试/ });
  await expect(bar).toBeVisible();
  await expect(counts).toHaveCount(0);
  await expectAccessible(page);

  app.sandbox.reply(slots);
  await bar.click();
  await expect(counts.first()).toBeAttached();
  await expect(bar).toBeHidden();
});

test('drawer, switcher, sheet and tabs can be read, and keep the keys to themselves', async ({
  app,
  page,
}) => {
  const add = page.getByLabel('添加订场');
  const takesKeys = () => add.evaluate((button) => !button.closest('[inert]'));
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
  expect(await takesKeys()).toBe(false);
  await expectAccessible(page);
  await page.getByText('切换', { exact: true }).click();
  await expectAccessible(page);
  await page.getByRole('button', { name: '取消' }).click();
  await page.getByLabel('关闭菜单').press('Enter');
  await expect(drawer).toHaveCount(0);
  expect(await takesKeys()).toBe(true);
  await menu.click();
  // One of the home's rows lies beneath.
  await tapTwice(page.getByLabel('关闭菜单'), { position: { x: 350, y: 560 } });
  await expect(drawer).toHaveCount(0);
  expect(await takesKeys()).toBe(true);

  await showTab(page, '经营管理');
  await expect.poll(takesKeys).toBe(false);
  await expectAccessible(page);
});

test('the prompt to sign again can be read', async ({ app, page }) => {
  const contract = agreementsOf(app.sandbox.world).find(({ stadium_id }) => stadium_id === 103)!;
  contract.is_new = 1;
  await app.enter('13800000002');
  await expect(page.getByText('重要协议更新签约')).toBeVisible();
  await expectAccessible(page);
});
