import type { Page } from '@playwright/test';
import { routes } from '../sandbox/areas';
import type { Call } from '../sandbox/types';
import { type App, expect, test } from './app';
import { expectAccessible } from './axe';
import { back, chooseVenue, expectHeading, expectToast, openAsStaff, returnToApp, showTab } from './steps';

const figures = 'stadium-statistics/business';
const equipment = 'stadium/ai-equipment-control';
const paths = [figures, equipment, 'stadium/ai-hours'];
const upgrade = '此功能需升级AI馆才能使用';

const panel = (page: Page) => page.getByRole('tabpanel', { name: 'Zuvek机器人' });
const button = (page: Page, text: string) =>
  panel(page).getByRole('button', { name: new RegExp(`^${text}`) });

async function openAIVenue(app: App) {
  await app.open();
  await app.agree();
  await app.signIn();
  await app.page.getByText('飞羽智能羽毛球馆').click();
  await showTab(app.page, 'Zuvek机器人');
}

const setSettlement = ({ sandbox }: App, settlement: object) =>
  sandbox.reply(figures, (call: Call) => ({ ...(routes[`GET ${figures}`]!(call) as object), settlement }));

test("the AI tab shows a venue's figures, and hides them while those of the next venue are loading", async ({
  app,
  page,
}) => {
  await openAIVenue(app);
  await expect(button(page, '今日营业时间')).toContainText('新增11 小时');
  await expect(button(page, '场馆会员')).toContainText('6 人');
  await expect(panel(page)).toContainText('本月到账金额');
  await expect(panel(page).getByText('高低平峰')).toBeAttached();
  await expectAccessible(page);

  await expect(button(page, '物料制作')).toContainText('NEW');
  await button(page, '物料制作').click();
  await expectHeading(page, '场馆物料订制');
  await back(page);
  await expect(button(page, '物料制作')).not.toContainText('NEW');

  const releases = paths.map((path) => app.sandbox.holdReplies(path));
  await returnToApp(page);
  await chooseVenue(page, '城东羽毛球俱乐部');
  await expect(button(page, 'AI智能门，不可用')).toBeAttached();
  await expect(panel(page)).not.toContainText(/\d (元|人|小时)/);

  for (const release of releases) release();
  await expect(panel(page)).toContainText('场馆账户');
  await expect(panel(page)).toContainText('14 小时');
  await expect(button(page, '今日营业时间')).toHaveCount(0);
  await expect(button(page, '导入会员')).toHaveCount(0);
  await button(page, 'AI智能门').click();
  await expectToast(page, upgrade);
});

test('without a network no figure is shown as zero, and a retry loads them all', async ({ app, page }) => {
  for (const path of paths) app.sandbox.reply(path, new Error('offline'));
  await openAIVenue(app);
  const retryBar = panel(page).getByRole('button', { name: /重试/ });
  await expect(retryBar).toBeVisible();
  await expect(panel(page)).not.toContainText(/\d (元|人|小时)/);
  await expectAccessible(page);

  for (const path of paths) app.sandbox.reply(path);
  await retryBar.click();
  await expect(button(page, '场馆球友')).toContainText('862 人');
  await expect(retryBar).toBeHidden();
  await expect(panel(page).getByLabel(/不可用/)).toHaveCount(0);
});

test('the settlement card depends on how the venue is paid', async ({ app, page }) => {
  await app.openAndSignIn('13800000004');
  await showTab(page, 'Zuvek机器人');
  await expect(button(page, '未结束订单')).toBeVisible();
  const split = { method: -1, money: 700, title: '2026.04' };
  for (const [settlement, text] of [
    [
      { method: 0, settled_money: -12345 },
      /未结束订单.*-123.45 元.*已结束订单.*0.00 元.*转出记录.*收款设置未设置/,
    ],
    [{ ...split, settled_money: 12345 }, /7.00 元.*待支付-123.45 元2026.04支付记录/],
    [{ ...split, settled_money: 50, title: '2026.05' }, /场馆需支付金额.-0.50 元2026.05/],
    [{ ...split, settled_money: 0 }, /场馆需支付金额.0.00 元/],
    [
      { method: -2, money: -50, title: '05.12', setting_status: 1 },
      /截止05.12-0.50 元.*结算对账单.收款设置[^未]/,
    ],
    [{ method: 2, money: 100 }, /场馆账户.*1.00 元.*结算转出转出记录/],
    [{ method: -3, money: -100 }, /场馆账户.*-1.00 元.*结算转出结算对账单/],
  ] as const) {
    setSettlement(app, settlement);
    await returnToApp(page);
    await expect(panel(page)).toContainText(text);
  }
  await expectAccessible(page);

  await button(page, '场馆账户，说明').click();
  const tip = page.getByRole('dialog', { name: '场馆账户' });
  await expect(tip).toContainText('打球结束即订单结束');
  await expectAccessible(page);
  await tip.getByText('知道了').click();
  await expect(tip).toBeHidden();
});

test('a venue without access to AI features sees fewer entries and is asked to upgrade', async ({
  app,
  page,
}) => {
  app.sandbox.world.venue(104)!.ext_setting = { is_limit_ai: 2 };
  setSettlement(app, { method: 0, money: -9900, title: '2026.05' });
  await app.openAndSignIn('13800000004');
  await showTab(page, 'Zuvek机器人');
  await expect(panel(page)).toContainText(/场馆收入2026.05.-99.00 元/);
  await expect(panel(page)).not.toContainText(/本月AI精准降本增收|场馆俱乐部/);
  await expectAccessible(page);

  for (const [text, expectedText] of [
    ['如何获得球友', '如何获得更多球友'],
    ['精准营销', upgrade],
  ] as const) {
    await button(page, text).click();
    await expect(page.getByText(expectedText)).toBeVisible();
    await page.getByRole('button', { name: '知道了' }).click();
    await expect(page.getByText(expectedText)).toBeHidden();
  }
});

test('staff cannot open the AI door but can read the rules', async ({ app, page }) => {
  await openAsStaff(app);
  await showTab(page, 'Zuvek机器人');
  await panel(page).getByRole('button', { name: 'AI智能门', exact: true }).click();
  await expectToast(page, '无权限访问');
  await button(page, '管理规则').click();
  await expect(page.getByRole('heading', { name: '管理规则' })).toBeVisible();
});

test('a tab change that stalls on a busy phone is completed, and swipes still change tabs afterwards', async ({
  app,
  page,
}) => {
  const tab = (name: string) => page.getByRole('tab', { name });
  const pages = page.locator('[style*="scroll-snap-type"]').filter({ has: page.getByRole('tabpanel') });
  await app.openAndSignIn('13800000002');
  await expect(tab('首页')).toHaveAttribute('aria-selected', 'true');
  await page.clock.install();
  // Makes the scroll to the third tab stall at the second one.
  await pages.evaluate((box) => {
    box.scroll = () => {
      box.scroll = Element.prototype.scroll;
      box.scrollLeft = box.clientWidth;
      box.ariaLabel = 'stalled';
    };
  });
  await tab('经营管理').click();
  await expect(pages).toHaveAttribute('aria-label', 'stalled');
  await page.clock.runFor(1000);
  await expect(tab('经营管理')).toHaveAttribute('aria-selected', 'true');
  await expect.poll(() => pages.evaluate((box) => box.scrollLeft)).toBe(750);

  await page.mouse.move(187, 450);
  await page.mouse.wheel(-375, 0);
  await expect(tab('Zuvek机器人')).toHaveAttribute('aria-selected', 'true');

  // The swipe has moved the pages, but they haven't settled yet: a tap on the previous tab scrolls back to
  // it.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 10_000));
  await page.mouse.wheel(-375, 0);
  await expect.poll(() => pages.evaluate((box) => box.scrollLeft)).toBe(0);
  await tab('Zuvek机器人').click();
  await expect.poll(() => pages.evaluate((box) => box.scrollLeft)).toBe(375);
});
