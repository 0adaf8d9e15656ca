import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { expectAccessible } from './axe';
import { back, button, lastButton, openFromAITab, sees, sent, stack, tickAll } from './steps';

const [fresh, campaign] = ['新星羽毛球馆', '北苑羽毛球馆'];

async function enter(app: App, venue: string) {
  await app.open();
  await app.agree();
  await app.signIn('13800000005');
  await app.page.getByText(venue).click();
}

/** Opens the app anew at that venue. */
async function restart(page: Page, venue: string) {
  await page.reload();
  await page.getByText(venue).click();
}

async function share(page: Page, opener: string, target: string) {
  await button(page, opener).click();
  await page.getByText(target, { exact: true }).click();
  await lastButton(page, '取消').click();
}

/** Nothing opens above the home either, once its checks have run. */
async function staysHome(page: Page) {
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await expect.poll(() => stack(page)).toEqual([]);
  await page.waitForTimeout(1000);
  expect(await stack(page)).toEqual([]);
}

/** Makes players of the whole phone book, and comes back. */
async function importAll(page: Page, opener: string) {
  await button(page, opener).click();
  await button(page, '成功').click();
  await tickAll(page);
  await button(page, '导入').click();
  await lastButton(page, '确定').click();
}

test('a new venue activates its robot, which leads to the home step by step', async ({ app, page }) => {
  await enter(app, fresh);
  await expect(button(page, '激活')).toBeVisible();
  await expectAccessible(page);
  await page.goBack();
  // It stays, and so its address comes back.
  await expect(page).toHaveURL(/JoinApplySucceedPage/);
  await button(page, '激活').dblclick();
  await sees(page, 'Zuvek激活成功');
  await expect.poll(() => sent(app, 'stadium/online-is-read')).toMatchObject([{ stadium_id: '105' }]);

  // The second of two fast taps doesn't pass the next step over.
  await button(page, '记住了').dblclick();
  await sees(page, '我比人更懂经营场馆！');
  await button(page, '好的').dblclick();
  await sees(page, '今天起，');
  await page.goBack();
  await sees(page, '今天起，');
  await button(page, '知道了').click();

  app.sandbox.reply('user/list-info', { code: 500, message: '服务器忙' });
  await restart(page, fresh);
  await expect(button(page, /服务器忙/)).toBeVisible();
  app.sandbox.reply('user/list-info');
  await button(page, /服务器忙/).click();
  await expect(button(page, /服务器忙/)).toBeHidden();
  await importAll(page, '导入通讯录球友');
  await sees(page, '您导入的球友太少啦！');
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
  await staysHome(page);
  await restart(page, fresh);
  app.sandbox.reply('stadium/end-tessaro');
  await button(page, '进入首页').dblclick();
  await staysHome(page);
  await restart(page, fresh);
  await staysHome(page);
});

test('a campaign of the platform goes by what has been imported and shared in it', async ({ app, page }) => {
  await enter(app, campaign);
  await button(page, '知道了').click();
  await sees(page, '第一件事：导入球友');
  await importAll(page, '导入通讯录球友');
  await sees(page, '导入成功！');
  await button(page, '已全部导入').click();
  await expect(page.getByText(/^只导入\d+位球友，确定已全部导入\?$/)).toBeVisible();
  await lastButton(page, '确定').click();
  await share(page, '分享到微信', '微信好友');
  await sees(page, '分享成功！');
  await button(page, '已全部分享').click();
  await lastButton(page, '确定').click();
  await button(page, '知道了').click();
  await expectAccessible(page);

  await button(page, /^第一波会员卡销售运营/).click();
  await button(page, '成功').click();
  await lastButton(page, '返回').click();
  await button(page, '进入首页').click();
  await staysHome(page);
  await restart(page, campaign);
  await staysHome(page);
});

test('a manager who has nobody left to import goes on all the same', async ({ app, page }) => {
  await enter(app, campaign);
  await button(page, '知道了').click();
  await button(page, '导入通讯录球友').click();
  await button(page, '成功').click();
  await sees(page, '安然');
  await back(page);
  await button(page, '已全部导入').click();
  await sees(page, '只导入0位球友，确定已全部导入?');
  await lastButton(page, '确定').click();
  await sees(page, '第二件事：分享到微信');
});

test('a home that the end of a walkthrough makes anew does not open it again', async ({ app, page }) => {
  await enter(app, fresh);
  await button(page, '激活').click();
  await sees(page, 'Zuvek激活成功');
  const release = app.sandbox.hold('stadium/end-tessaro');
  await page.evaluate(() => {
    const routes = [{ name: 'PlayerImportIntroPage', params: { step: 7 } }];
    globalThis.__navigator?.dispatch({ type: 'RESET', payload: { index: 0, routes } });
  });
  await button(page, '进入首页').click();
  await staysHome(page);
  release();
});

test('a text that has to be read is scrolled to its end once', async ({ app, page }) => {
  await page.setViewportSize({ width: 375, height: 520 });
  await enter(app, fresh);
  await button(page, '激活').click();
  await button(page, '记住了').click();
  await button(page, '好的').click();
  await button(page, '知道了').click();
  await sees(page, '您还未下拉阅读完所有内容哦');
  await page.getByText('24小时无人值守营业').scrollIntoViewIfNeeded();
  await page.getByText('24小时无人值守营业').hover();
  await page.mouse.wheel(0, 400);
  await expect(page.getByText('您还未下拉阅读完所有内容哦')).toBeHidden();
  await button(page, '返回').click();
  await button(page, '好的').click();
  await button(page, '知道了').click();
  await expect(button(page, '导入通讯录球友')).toBeVisible();
});

test('the menu over a walkthrough leads to another venue and to what waits there', async ({ app, page }) => {
  await enter(app, fresh);
  await button(page, '激活').click();
  await sees(page, 'Zuvek激活成功');
  await lastButton(page, /^菜单/).click();
  await expectAccessible(page);
  await page.getByText('切换', { exact: true }).click();
  await page.getByRole('dialog').getByText(campaign).click();
  await sees(page, '夏季会员卡专项运营开始啦！');
  await expect.poll(() => stack(page)).toEqual(['PlayerImportIntroTemplatePage']);
});

test('more players and more shares at any time, from the tab of the robot', async ({ app, page }) => {
  await openFromAITab(app, '会员卡销售专项运营');
  await expect(button(page, /^第一波会员卡销售/)).toBeVisible();
  await expectAccessible(page);
  await share(page, '第二波会员卡销售专项运营 继续微信分享', '朋友圈');
  await button(page, '关闭').click();
  await expect.poll(() => stack(page)).toEqual([]);
});
