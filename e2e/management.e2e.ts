import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import { chooseVenue, openAsStaff, returnToApp, showTab } from './steps';

// Each accessibility check takes seconds.
test.describe.configure({ timeout: 120_000 });

const figuresPath = 'stadium-statistics/management';
const errorReply = { code: 500, message: '服务器忙' };

const tile = (page: Page, title: string) => page.getByRole('button', { name: new RegExp(`^${title}`) });

test('the management tab loads when it is first shown, on returning to the app and after a change of venue', async ({
  app,
  page,
}) => {
  const loadedVenues = () =>
    app.sandbox
      .sent(figuresPath)
      .flatMap(({ params }) => (params.scope === '-ai' ? [params.stadium_id] : []));
  const switchTo = async (name: string) => {
    await chooseVenue(page, name);
    await expect(page.getByRole('navigation', { name: '侧边栏' })).toHaveCount(0);
  };
  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();
  await expect(page.getByText(/\d 元/).first()).toBeVisible();
  expect(loadedVenues()).toEqual([]);

  await showTab(page, '经营管理');
  await expect(tile(page, '培训管理')).toContainText('24 人');
  await expectAccessible(page);
  await returnToApp(page);
  await expect.poll(loadedVenues).toEqual(['101', '101']);

  await switchTo('城东羽毛球俱乐部');
  await expect.poll(loadedVenues).toEqual(['101', '101', '102']);
  await showTab(page, '首页');
  await switchTo('飞羽智能羽毛球馆');
  await showTab(page, '经营管理');
  await expect.poll(loadedVenues).toEqual(['101', '101', '102', '101']);
});

test("yesterday's orders are not shown as today's while the servers fail", async ({ app, page }) => {
  await page.clock.setSystemTime('2026-03-20T21:00:00+08:00');
  await app.openAndSignIn('13800000002');
  await showTab(page, '经营管理');
  await expect(tile(page, '订单管理')).toContainText(/\d 单/);

  app.sandbox.reply(figuresPath, errorReply);
  await page.clock.setSystemTime('2026-03-21T08:00:00+08:00');
  await returnToApp(page);
  const errorBar = page.getByRole('button', { name: /服务器忙/ });
  await expect(errorBar).toBeVisible();
  await expect(tile(page, '订单管理')).not.toContainText(/\d 单/);
  await expect(tile(page, '团建包场')).toContainText('1 个');
  await expectAccessible(page);

  app.sandbox.reply(figuresPath);
  await errorBar.click();
  await expect(tile(page, '订单管理')).toContainText(/\d 单/);
  await expect(errorBar).toBeHidden();
});

test('missing services are marked as not activated, and a sample replaces the missing report', async ({
  app,
  page,
}) => {
  app.sandbox.world.venue(103)!.online_status = 6;
  app.sandbox.reply(figuresPath, { code: 200, data: { stadium_sale: { status: 0 } } });
  await app.openAndSignIn('13800000002');
  await showTab(page, '经营管理');
  await expect(tile(page, '绑线管理')).toContainText('未开通');
  await expect(page.getByText('未开通')).toHaveCount(3);
  await expect(tile(page, '财务机器人')).toHaveCount(0);
  await expectAccessible(page);

  const card = page.getByText('没有上个月的AI经营分析报告', { exact: true });
  await tile(page, 'AI经营分析').click();
  await expect(card).toBeVisible();
  await expectAccessible(page);
  const sampleButton = page.getByRole('button', { name: '查看「AI经营分析」示例' });
  // Waits until the dialog accepts taps.
  await sampleButton.click({ trial: true });
  await page.mouse.click(180, 700);
  await expect(card).toBeHidden();
  await tile(page, 'AI经营分析').click();
  await sampleButton.click();
  await expect(card).toBeHidden();
  await expect(page.getByText('以下是「AI经营分析」示例')).toBeVisible();
  await expect
    .poll(() => app.sandbox.sent('finance/ai-report')[0]?.params)
    .toMatchObject({
      date_start: '2020-04-01',
      is_sample: '1',
    });
});

test('the staff list opens from its tile', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  await showTab(page, '经营管理');
  await tile(page, '账号管理').click();
  await expect(page).toHaveURL(/UsersList/);
});

test('staff see tools that they have no permission for, but cannot open them', async ({ app, page }) => {
  await openAsStaff(app);
  await showTab(page, '经营管理');
  await tile(page, '团建包场').click();
  await expect(page.getByText('无权限访问')).toBeVisible();
});

test('while signing in to the demo venue, every request for courts names a venue', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  await page.evaluate(() =>
    globalThis.__navigator?.dispatch({ type: 'NAVIGATE', payload: { name: 'LoginApply' } }),
  );
  await page.getByPlaceholder('请输入邀请码').fill('8888');
  await page.getByText('登录', { exact: true }).click();
  await expect(page.getByPlaceholder('请输入邀请码')).toHaveCount(0);
  await expect(page.getByRole('button', { name: /^\d\d:\d\d 剩余/ }).first()).toBeAttached();
  const venues = app.sandbox.sent('stadium-ground/daily-free-b').map(({ params }) => params.stadium_id);
  expect(new Set(venues)).toEqual(new Set(['103']));
});
