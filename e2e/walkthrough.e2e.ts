import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { expectAccessible } from './axe';
import {
  back,
  button,
  expectText,
  lastButton,
  openFromAITab,
  selectAllContacts,
  sentParams,
  stack,
} from './steps';

const [newVenue, campaignVenue] = ['新星羽毛球馆', '北苑羽毛球馆'];

async function enter(app: App, venue: string) {
  await app.open();
  await app.agree();
  await app.signIn('13800000005');
  await app.page.getByText(venue).click();
}

/** Reloads the app and chooses the venue. */
async function restart(page: Page, venue: string) {
  await page.reload();
  await page.getByText(venue).click();
}

async function share(page: Page, opener: string, target: string) {
  await button(page, opener).click();
  await page.getByText(target, { exact: true }).click();
  await lastButton(page, '取消').click();
}

/** Expects the home screen, and that its checks open no other screen above it within a second. */
async function expectOnlyHome(page: Page) {
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await expect.poll(() => stack(page)).toEqual([]);
  await page.waitForTimeout(1000);
  expect(await stack(page)).toEqual([]);
}

/** Imports the whole phone book as players and returns to the previous screen. */
async function importAll(page: Page, opener: string) {
  await button(page, opener).click();
  await button(page, '成功').click();
  await selectAllContacts(page);
  await button(page, '导入').click();
  await lastButton(page, '确定').click();
}

test('activating the robot of a new venue starts a walkthrough that ends at the home screen', async ({
  app,
  page,
}) => {
  await enter(app, newVenue);
  await expect(button(page, '激活')).toBeVisible();
  await expectAccessible(page);
  await page.goBack();
  // The screen can't be left, so its URL is restored.
  await expect(page).toHaveURL(/JoinApplySucceedPage/);
  await button(page, '激活').dblclick();
  await expectText(page, 'Zuvek激活成功');
  await expect.poll(() => sentParams(app, 'stadium/online-is-read')).toMatchObject([{ stadium_id: '105' }]);

  // The second tap of a double tap must not skip the next step.
  await button(page, '记住了').dblclick();
  await expectText(page, '我比人更懂经营场馆！');
  await button(page, '好的').dblclick();
  await expectText(page, '今天起，');
  await page.goBack();
  await expectText(page, '今天起，');
  await button(page, '知道了').click();

  app.sandbox.reply('user/list-info', { code: 500, message: '服务器忙' });
  await restart(page, newVenue);
  await expect(button(page, /服务器忙/)).toBeVisible();
  app.sandbox.reply('user/list-info');
  await button(page, /服务器忙/).click();
  await expect(button(page, /服务器忙/)).toBeHidden();
  await importAll(page, '导入通讯录球友');
  await expectText(page, '您导入的球友太少啦！');
  await button(page, '已全部导入').click();
  await lastButton(page, '确定').click();

  await button(page, '分享到微信').click();
  await lastButton(page, '取消').click();
  await expect(button(page, '上一步')).toBeVisible();
  await share(page, '分享到微信', '微信好友');
  await share(page, '继续分享', '朋友圈');
  await button(page, '已全部分享').click();
  await button(page, '好的').click();
  await button(page, '记住了').click();
  await expectAccessible(page);

  app.sandbox.reply('stadium/end-tessaro', { code: 500, message: '服务器忙' });
  await button(page, '进入首页').click();
  await expectOnlyHome(page);
  await restart(page, newVenue);
  app.sandbox.reply('stadium/end-tessaro');
  await button(page, '进入首页').dblclick();
  await expectOnlyHome(page);
  await restart(page, newVenue);
  await expectOnlyHome(page);
});

test('the steps of a campaign depend on what was imported and shared during the campaign', async ({
  app,
  page,
}) => {
  await enter(app, campaignVenue);
  await button(page, '知道了').click();
  await expectText(page, '第一件事：导入球友');
  await importAll(page, '导入通讯录球友');
  await expectText(page, '导入成功！');
  await button(page, '已全部导入').click();
  await expect(page.getByText(/^只导入\d+位球友，确定已全部导入\?$/)).toBeVisible();
  await lastButton(page, '确定').click();
  await share(page, '分享到微信', '微信好友');
  await expectText(page, '分享成功！');
  await button(page, '已全部分享').click();
  await lastButton(page, '确定').click();
  await button(page, '知道了').click();
  await expectAccessible(page);

  await button(page, /^第一波会员卡销售运营/).click();
  await button(page, '成功').click();
  await lastButton(page, '返回').click();
  await button(page, '进入首页').click();
  await expectOnlyHome(page);
  await restart(page, campaignVenue);
  await expectOnlyHome(page);
});

test('a manager can continue a campaign without importing any players', async ({ app, page }) => {
  await enter(app, campaignVenue);
  await button(page, '知道了').click();
  await button(page, '导入通讯录球友').click();
  await button(page, '成功').click();
  await expectText(page, '安然');
  await back(page);
  await button(page, '已全部导入').click();
  await expectText(page, '只导入0位球友，确定已全部导入?');
  await lastButton(page, '确定').click();
  await expectText(page, '第二件事：分享到微信');
});

test('a home screen that is created only at the end of a walkthrough does not open the walkthrough again', async ({
  app,
  page,
}) => {
  await enter(app, newVenue);
  await button(page, '激活').click();
  await expectText(page, 'Zuvek激活成功');
  const release = app.sandbox.holdReplies('stadium/end-tessaro');
  await page.evaluate(() => {
    const routes = [{ name: 'PlayerImportIntroPage', params: { step: 7 } }];
    globalThis.__navigator?.dispatch({ type: 'RESET', payload: { index: 0, routes } });
  });
  await button(page, '进入首页').click();
  await expectOnlyHome(page);
  release();
});

test('a text that must be read has to be scrolled to its end only once', async ({ app, page }) => {
  await page.setViewportSize({ width: 375, height: 520 });
  await enter(app, newVenue);
  await button(page, '激活').click();
  await button(page, '记住了').click();
  await button(page, '好的').click();
  await button(page, '知道了').click();
  await expectText(page, '您还未下拉阅读完所有内容哦');
  await page.getByText('24小时无人值守营业').scrollIntoViewIfNeeded();
  await page.getByText('24小时无人值守营业').hover();
  await page.mouse.wheel(0, 400);
  await expect(page.getByText('您还未下拉阅读完所有内容哦')).toBeHidden();
  await button(page, '返回').click();
  await button(page, '好的').click();
  await button(page, '知道了').click();
  await expect(button(page, '导入通讯录球友')).toBeVisible();
});

test('switching to another venue during a walkthrough opens the campaign of that venue', async ({
  app,
  page,
}) => {
  await enter(app, newVenue);
  await button(page, '激活').click();
  await expectText(page, 'Zuvek激活成功');
  await lastButton(page, /^菜单/).click();
  await expectAccessible(page);
  await page.getByText('切换', { exact: true }).click();
  await page.getByRole('dialog').getByText(campaignVenue).click();
  await expectText(page, '夏季会员卡专项运营开始啦！');
  await expect.poll(() => stack(page)).toEqual(['PlayerImportIntroTemplatePage']);
});

test('a campaign can be opened and shared again from the AI tab', async ({ app, page }) => {
  await openFromAITab(app, '会员卡销售专项运营');
  await expect(button(page, /^第一波会员卡销售/)).toBeVisible();
  await expectAccessible(page);
  await share(page, '第二波会员卡销售专项运营 继续微信分享', '朋友圈');
  await button(page, '关闭').click();
  await expect.poll(() => stack(page)).toEqual([]);
});
