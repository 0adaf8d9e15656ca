import { agreementsOf } from '../sandbox/areas/venue';
import { type App, expect, hint, test } from './app';
import {
  back,
  button,
  checkScreen,
  expectText,
  lastButton,
  openFromMenu,
  openRoute,
  showTab,
  stack,
} from './steps';

test.beforeEach(({ app, page }) => app && page.removeLocatorHandler(hint(page)));

const hintText = '协议或规定有更新，请阅读';

/** Signs in at a venue whose agreement has changed and opens the menu. */
async function openMenu(app: App) {
  const { world } = app.sandbox;
  world.venue(103)!.online_status = 6;
  const isServiceAgreement = ({
    stadium_id,
    agreement_code,
  }: {
    stadium_id: number;
    agreement_code: string;
  }) => stadium_id === 103 && agreement_code === 'stadium_service_agreement';
  Object.assign(agreementsOf(world).find(isServiceAgreement)!, { is_new: 1 });
  await app.openAndSignIn('13800000002');
  await lastButton(app.page, /^菜单/).click();
}

test('the menu highlights a changed agreement at every window size, and a tap opens it', async ({
  app,
  page,
}) => {
  await openMenu(app);
  await checkScreen(page, hintText);
  const menuHint = hint(page);
  const highlighted = button(page, '协议与规定');
  const menuEntry = page.getByText('协议与规定', { exact: true }).first();
  for (const width of [375, 320, 900]) {
    await page.setViewportSize({ width, height: 640 });
    await expect(async () => {
      const [one, other] = [await highlighted.boundingBox(), await menuEntry.boundingBox()];
      expect(one!.x).toBeLessThan(other!.x);
      expect(one!.x + one!.width).toBeGreaterThan(other!.x + other!.width);
      expect(one!.y).toBeLessThan(other!.y);
    }).toPass();
  }
  await page.keyboard.press('Escape');
  await expect(menuHint).toHaveCount(0);
  await expect(button(page, '协议与规定，有更新')).toBeVisible();
  await page.keyboard.press('Escape');
  await lastButton(page, /^菜单/).click();
  await highlighted.click();
  await expect.poll(() => stack(page)).toEqual(['Agree']);
  await expect(menuHint).toHaveCount(0);
});

test('no hint appears if another screen has opened first', async ({ app, page }) => {
  await openMenu(app);
  // Send the event directly: a normal click would wait until the menu has finished sliding in.
  await button(page, '设置').dispatchEvent('click');
  await expect.poll(() => stack(page)).toEqual(['Setting']);
  await page.waitForTimeout(1000);
  await expect(hint(page)).toHaveCount(0);
});

test('the hint about naming the courts appears only once', async ({ app, page }) => {
  await app.openAndSignIn('13800000004');
  const open = () =>
    page.evaluate(() =>
      globalThis.__navigator?.dispatch({
        type: 'NAVIGATE',
        payload: {
          name: 'GroundSettingPage',
          params: { grounds: [{ id: 1, name: '1号片场' }], onSaveGrounds: () => {} },
        },
      }),
    );
  await open();
  await checkScreen(page, '点一下就能给片场起名');
  const coveredInput = page.getByRole('textbox', { name: '片场命名 1' }).first();
  expect(await coveredInput.evaluate((input) => Boolean(input.closest('[inert]')))).toBe(true);
  await button(page, '1号片场').click();
  await expect(hint(page)).toHaveCount(0);
  await expect(coveredInput).toBeFocused();
  await expect.poll(() => stack(page)).toEqual(['GroundSettingPage']);
  await back(page);
  await open();
  await expectText(page, '片场命名默认为排序编号');
  await page.waitForTimeout(1000);
  await expect(hint(page)).toHaveCount(0);
});

test('the guide of the home screen starts from the menu and ends at the help', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  await openFromMenu(page, '使用指引');
  for (const text of ['从这里打开“我的”', '这里按时间列出所有订单', '俱乐部的活动都在这里']) {
    await checkScreen(page, text);
    await button(page, '下一步').click();
  }
  await expectText(page, '选好日期和时段，一眼看到空场');
  await button(page, '退出').click();
  await lastButton(page, '平台介绍').click();
  await checkScreen(page, '我是AI机器人Zuvek');
  // A venue with robots has the management system for free, so it isn't offered here.
  await expect(page.getByText('切换到经营管理系统')).toHaveCount(0);
  await back(page);
  await expect.poll(() => stack(page)).toEqual(['HelpList']);
});

test('the guide explains the current tab and scrolls to its controls', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  await showTab(page, '经营管理');
  await page.setViewportSize({ width: 375, height: 560 });
  await openFromMenu(page, '使用指引');
  for (const text of ['在这里查询、筛选和汇总订单', '机器人自动记账，收入一目了然']) {
    await checkScreen(page, text);
    await button(page, '下一步').click();
  }
  await expectText(page, '场馆信息和线上接单在这里设置');
  await expect(page.getByRole('img', { name: '场馆管理' })).toBeInViewport({ ratio: 1 });
});

test('the guide does not start if the manager has opened another screen meanwhile', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  await openFromMenu(page, '使用指引');
  await openFromMenu(page, '设置');
  await expect.poll(() => stack(page)).toEqual(['Setting']);
  await page.waitForTimeout(2500);
  expect(await stack(page)).toEqual(['Setting']);
  await expect(hint(page)).toHaveCount(0);
});

test('opening a screen on top of the guide ends it, and the help does not open', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  await openFromMenu(page, '使用指引');
  await expectText(page, '从这里打开“我的”');
  await openRoute(page, 'Setting');
  await expect(hint(page)).toHaveCount(0);
  await page.waitForTimeout(500);
  expect(await stack(page)).toEqual(['Setting']);
});
