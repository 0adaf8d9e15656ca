import { agreementsOf } from '../sandbox/areas/venue';
import { type App, expect, hint, test } from './app';
import { back, button, fromDrawer, inspect, lastButton, openRoute, sees, showTab, stack } from './steps';

test.beforeEach(({ app, page }) => app && page.removeLocatorHandler(hint(page)));

const news = '协议或规定有更新，请阅读';

/** At a venue whose agreement has changed. */
async function openMenu(app: App) {
  const { world } = app.sandbox;
  world.venue(103)!.online_status = 6;
  const isChanged = ({ stadium_id, agreement_code }: { stadium_id: number; agreement_code: string }) =>
    stadium_id === 103 && agreement_code === 'stadium_service_agreement';
  Object.assign(agreementsOf(world).find(isChanged)!, { is_new: 1 });
  await app.enter('13800000002');
  await lastButton(app.page, /^菜单/).click();
}

test('the drawer lights what is new, follows the window, and leads there', async ({ app, page }) => {
  await openMenu(app);
  await inspect(page, news);
  const tour = hint(page);
  const lit = button(page, '协议与规定');
  const real = page.getByText('协议与规定', { exact: true }).first();
  for (const width of [375, 320, 900]) {
    await page.setViewportSize({ width, height: 640 });
    await expect(async () => {
      const [one, other] = [await lit.boundingBox(), await real.boundingBox()];
      expect(one!.x).toBeLessThan(other!.x);
      expect(one!.x + one!.width).toBeGreaterThan(other!.x + other!.width);
      expect(one!.y).toBeLessThan(other!.y);
    }).toPass();
  }
  await page.keyboard.press('Escape');
  await expect(tour).toHaveCount(0);
  await expect(button(page, '协议与规定，有更新')).toBeVisible();
  await page.keyboard.press('Escape');
  await lastButton(page, /^菜单/).click();
  await lit.click();
  await expect.poll(() => stack(page)).toEqual(['Agree']);
  await expect(tour).toHaveCount(0);
});

test('a hint gives way to a screen that was quicker', async ({ app, page }) => {
  await openMenu(app);
  // While the drawer is still sliding
  await button(page, '设置').dispatchEvent('click');
  await expect.poll(() => stack(page)).toEqual(['Setting']);
  await page.waitForTimeout(1000);
  await expect(hint(page)).toHaveCount(0);
});

test('the names of the courts are pointed out once', async ({ app, page }) => {
  await app.enter('13800000004');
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
  await inspect(page, '点一下就能给片场起名');
  const beneath = page.getByRole('textbox', { name: '片场命名 1' }).first();
  expect(await beneath.evaluate((input) => Boolean(input.closest('[inert]')))).toBe(true);
  await button(page, '1号片场').click();
  await expect(hint(page)).toHaveCount(0);
  await expect(beneath).toBeFocused();
  await expect.poll(() => stack(page)).toEqual(['GroundSettingPage']);
  await back(page);
  await open();
  await sees(page, '片场命名默认为排序编号');
  await page.waitForTimeout(1000);
  await expect(hint(page)).toHaveCount(0);
});

test('the guide of the home is played from the drawer, and ends at the help', async ({ app, page }) => {
  await app.enter('13800000002');
  await fromDrawer(page, '使用指引');
  for (const text of ['从这里打开“我的”', '这里按时间列出所有订单', '俱乐部的活动都在这里']) {
    await inspect(page, text);
    await button(page, '下一步').click();
  }
  await sees(page, '选好日期和时段，一眼看到空场');
  await button(page, '退出').click();
  await lastButton(page, '平台介绍').click();
  await inspect(page, '我是AI机器人Zuvek');
  // A venue with robots has it for nothing.
  await expect(page.getByText('切换到经营管理系统')).toHaveCount(0);
  await back(page);
  await expect.poll(() => stack(page)).toEqual(['HelpList']);
});

test('the guide explains the tab that shows, wherever its controls lie', async ({ app, page }) => {
  await app.enter('13800000002');
  await showTab(page, '经营管理');
  await page.setViewportSize({ width: 375, height: 560 });
  await fromDrawer(page, '使用指引');
  for (const text of ['在这里查询、筛选和汇总订单', '机器人自动记账，收入一目了然']) {
    await inspect(page, text);
    await button(page, '下一步').click();
  }
  await sees(page, '场馆信息和线上接单在这里设置');
  await expect(page.getByRole('img', { name: '场馆管理' })).toBeInViewport({ ratio: 1 });
});

test('whoever goes on before the guide begins is left where he is', async ({ app, page }) => {
  await app.enter('13800000002');
  await fromDrawer(page, '使用指引');
  await fromDrawer(page, '设置');
  await expect.poll(() => stack(page)).toEqual(['Setting']);
  await page.waitForTimeout(2500);
  expect(await stack(page)).toEqual(['Setting']);
  await expect(hint(page)).toHaveCount(0);
});

test('a screen that comes over the guide ends it, and no help comes over that screen', async ({
  app,
  page,
}) => {
  await app.enter('13800000002');
  await fromDrawer(page, '使用指引');
  await sees(page, '从这里打开“我的”');
  await openRoute(page, 'Setting');
  await expect(hint(page)).toHaveCount(0);
  await page.waitForTimeout(500);
  expect(await stack(page)).toEqual(['Setting']);
});
