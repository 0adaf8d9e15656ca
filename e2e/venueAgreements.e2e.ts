import type { Page } from '@playwright/test';
import { agreementsOf } from '../sandbox/areas/venue';
import { stamp } from '../sandbox/replies';
import { type App, expect, hint, test } from './app';
import { expectAccessible } from './axe';
import { back, expectToast, lastButton, openFromMenu } from './steps';

const manager = '13800000002';
const question = '已全部阅读并同意？';

function change({ sandbox }: App, code: string, fields: object) {
  const rows = agreementsOf(sandbox.world);
  Object.assign(rows.find((row) => row.stadium_id === 103 && row.agreement_code === code)!, fields);
}

const expectAccessibleOutsideFrames = (page: Page) => expectAccessible(page, 'iframe');

/**
 * Opens a menu entry that is marked as changed. First waits for the hint that highlights the entry, and
 * closes it: a tap just when the hint opens would be lost.
 */
async function openHighlightedEntry(page: Page, entry: string) {
  await page.removeLocatorHandler(hint(page));
  await lastButton(page, /^菜单/).click();
  await hint(page).waitFor();
  await page.keyboard.press('Escape');
  await lastButton(page, entry).click();
}

// The menu offers agreements only at venues that take orders online.
test.beforeEach(({ app }) => {
  app.sandbox.world.venue(103)!.online_status = 6;
});

test('on leaving the agreements, the manager is asked to accept the new one', async ({ app, page }) => {
  change(app, 'stadium_service_agreement', { is_new: 1, min_agree_time: '2025-01-02 03:04:00' });
  change(app, 'stadium_residence_agreement', {
    audit_status: 4,
    audit_reason: '视频不清晰，请在光线充足处重新录制',
  });
  await app.openAndSignIn(manager);
  await openHighlightedEntry(page, '协议与规定');
  await expect(lastButton(page, /平台服务协议\s*NEW/)).toBeVisible();
  await expectAccessibleOutsideFrames(page);
  await lastButton(page, '视频不清晰').click();
  await expect(lastButton(page, '视频签约')).toBeVisible();
  await back(page);

  await lastButton(page, '平台服务协议').click();
  await expect(page.getByText(/阅读上述内容并同意/)).toHaveCount(2);
  await expect(page.getByText(/2025年01月02日 03时04分/)).toBeVisible();
  await back(page);
  await expect(page.locator('iframe')).toHaveCount(0);

  await back(page);
  await lastButton(page, '返回阅读').click();
  await expect(page.getByText(question)).toBeHidden();
  expect(app.sandbox.sent('agreement/agree-all')).toEqual([]);
  // Retry: the browser ignores this if the app hasn't restored its history entry yet.
  await expect(async () => {
    await page.goBack();
    await expect(page.getByText(question)).toBeVisible({ timeout: 2000 });
  }).toPass();
  await lastButton(page, '是的').click();
  await expect(page.getByRole('tab', { name: '平台协议' })).toBeHidden();
  await expect(page.getByRole('button', { name: '协议与规定', exact: true })).toBeVisible();
  expect(app.sandbox.sent('agreement/agree-all')).toMatchObject([
    { params: { stadium_id: '103', cate_type: '0' } },
  ]);
});

test('the tab with a new rule opens first, and the rule counts as read even if it is closed at once', async ({
  app,
  page,
}) => {
  change(app, 'stadium_manage_rules', { is_new: 1, agree_time: '' });
  await app.openAndSignIn(manager);
  await openHighlightedEntry(page, '协议与规定，有更新');
  await expect(page.getByRole('tab', { name: '平台规定' })).toHaveAttribute('aria-selected', 'true');
  await expect(lastButton(page, /场馆管理规范\s*NEW/)).toBeInViewport();
  await lastButton(page, '场馆管理规范').click();
  await expect(page.locator('iframe')).toBeAttached();
  await back(page);
  await expect
    .poll(() => app.sandbox.sent('agreement/agree-new'))
    .toMatchObject([{ params: { stadium_id: '103', step: '1', agreement_code: 'stadium_manage_rules' } }]);
  await expect(lastButton(page, /^场馆管理规范/)).toBeInViewport();
  await expect(page.getByText('NEW')).toHaveCount(0);
});

test('the home screen asks to sign a changed cooperation agreement again only if signing it has failed', async ({
  app,
  page,
}) => {
  const agreement_code = 'stadium_ai_cooperation_agreement';
  change(app, 'stadium_service_agreement', { agreement_code, is_new: 1, updated_time: stamp() });
  app.sandbox.reply('agreement/agree-all', { code: 400, message: '签约失败' });
  const prompt = page.getByText('重要协议更新签约');
  async function sign() {
    await lastButton(page, '立即查看并签约').click();
    await expect(page.getByRole('tab', { name: '平台协议' })).toBeVisible();
    await back(page);
    await lastButton(page, '是的').click();
  }
  await app.openAndSignIn(manager);
  await sign();
  await expect(page.getByText('签约失败')).toBeVisible();

  app.sandbox.reply('agreement/agree-all');
  const release = app.sandbox.holdReplies('agreement/agree-all');
  await sign();
  await expect(page.getByRole('tab', { name: '平台协议' })).toBeHidden();
  await expect(prompt).toBeHidden();
  release();
  await openFromMenu(page, '协议与规定');
  await expect(lastButton(page, '平台服务协议')).toBeVisible();
  await expect(page.getByText('NEW')).toHaveCount(0);
});

test("agreements that couldn't be loaded aren't shown as an empty list", async ({ app, page }) => {
  app.sandbox.reply('agreement/list', { code: 400, message: '服务器繁忙' });
  await app.openAndSignIn(manager);
  await openFromMenu(page, '协议与规定');
  const retry = page.getByRole('button', { name: '重试' });
  await expect(page.getByText('加载失败')).toHaveCount(2);
  app.sandbox.reply('agreement/list');
  await retry.first().click();
  await expect(lastButton(page, '场馆入驻协议')).toBeVisible();
});

test('staff without permission cannot open the agreements by URL', async ({ app, page }) => {
  await app.open('/Agree');
  await app.agree();
  await page.getByText('子账号登录').click();
  await app.signIn('13800000003');
  await expectToast(page, '无权限访问');
  await expect(page.getByRole('tab', { name: '平台协议' })).toBeHidden();
});

test('the privacy policy opens without a sign-in', async ({ app, page }) => {
  await app.open('/Privacy');
  await app.agree();
  await expect(page.getByText(/八、如何联系我们/)).toBeVisible();
  await expectAccessibleOutsideFrames(page);
});

test('the About page shows the version, and leads to the ICP filing and to customer service', async ({
  app,
  page,
}) => {
  await app.openAndSignIn(manager);
  await openFromMenu(page, '关于Kovan');
  await expect(page.getByText(/^Kovan场馆 V\d/)).toBeVisible();
  await expectAccessibleOutsideFrames(page);
  await lastButton(page, /ICP备/).click();
  await expect(page.getByRole('heading', { name: '工信部网站' })).toBeVisible();
  await back(page);
  await expect(page.locator('iframe')).toHaveCount(0);
  await lastButton(page, '联系客服').click();
  await expect(page.getByText('拨打客服专线')).toBeVisible();
});
