import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  expectText,
  expectToast,
  lastButton,
  openFromAITab,
  openRoute,
  sentParams,
  stack,
} from './steps';

const intro = 'IntroIndexPage';
const info = 'stadium-enter-manage/info';

const loggedPaths = (app: App) =>
  sentParams(app, 'log-notify/log')
    .filter(({ path }) => path?.[0] === '查看平台介绍')
    .map(({ path, stadium_type }) => [...path.slice(1), stadium_type].join(' '));

/**
 * Returns the slide with this title. The neighbouring slides are in the DOM too, so their texts and buttons
 * could match as well.
 */
const slide = (page: Page, title: string) => page.getByRole('group', { name: title });
const next = (page: Page) => button(page, '下一页').click();
const expectSlide = (page: Page, title: string) =>
  expect.poll(async () => (await slide(page, title).boundingBox())?.x).toBe(0);

test('a link opens the introduction, and going back leads home, or signs out if no other screen is open', async ({
  app,
  page,
}) => {
  await app.open(`/${intro}?disabledActionLog=0&isRecognizationStadium=false`);
  await app.agree();
  await app.signIn('13800000002');
  await checkScreen(page, '智能营业云服务平台');
  await next(page);
  await checkScreen(page, '提升场馆运营能力');
  await expect(button(page, '查看详情')).toHaveCount(0);
  await next(page);
  await next(page);
  await checkScreen(page, '省去人力成本 | 增加营业时间');
  await page.keyboard.press('Escape');
  await expectText(page, '把闲置时段销售出去');
  await page.goBack();
  await expectText(page, '提升场馆运营能力');
  await slide(page, '经营管理云系统').hover();
  await page.mouse.wheel(-375, 0);
  await expect(button(page, '上一页')).toBeDisabled();
  expect(loggedPaths(app)).toEqual([
    '未核实',
    '经营管理云系统 未核实',
    'AI球友营销机器人 未核实',
    'AI场馆值守机器人 未核实',
    'AI球友营销机器人 未核实',
    '经营管理云系统 未核实',
  ]);
  await page.keyboard.press('Escape');
  await expect.poll(() => stack(page)).toEqual([]);
  await page.evaluate((name) => {
    const payload = { index: 0, routes: [{ name }] };
    globalThis.__navigator?.dispatch({ type: 'RESET', payload });
  }, intro);
  await expectText(page, '平台服务包括');
  await page.keyboard.press('Escape');
  await lastButton(page, '取消').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.keyboard.press('Escape');
  await lastButton(page, '确定').click();
  await expect(page.getByPlaceholder(/手机号/)).toBeVisible();
});

test('with logging disabled, viewing the introduction sends no logs, and it closes on its first or last page', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await openRoute(page, intro, { disabledActionLog: true, hideApplyBtn: true });
  // Waits until the page has rendered: a key pressed before that is lost.
  await checkScreen(page, '平台服务包括');
  await page.keyboard.press('Escape');
  await expect.poll(() => stack(page)).toEqual([]);

  await openRoute(page, intro, { disabledActionLog: true, hideApplyBtn: true });
  await expectText(page, '平台服务包括');
  let load = async () => {};
  const qrcode = '**/custom_service_qrcode.jpg';
  await page.route(qrcode, (route) => {
    load = () => route.fallback();
  });
  await button(page, '联系客服').click();
  await expectText(page, '官方客服');
  const save = async () => {
    await button(page, '保存二维码').click();
    return page.evaluate(() => (window as any).kovanSimulation.callsOf('capture.view').length);
  };
  expect(await save()).toBe(0);
  await expectToast(page, '二维码还没加载出来，请稍后再试');
  await load();
  await page.unroute(qrcode);
  await expect.poll(save).toBe(1);
  await expectToast(page, '保存成功');
  await page.keyboard.press('Escape');
  for (const text of ['经营管理云系统', 'AI球友营销机器人', 'AI场馆值守机器人', 'AI片场服务机器人']) {
    await next(page);
    await expect(slide(page, text)).toBeInViewport({ ratio: 0.99 });
  }
  await next(page);
  await checkScreen(page, '三、场馆的接单收款');
  await next(page);
  await checkScreen(page, '为场馆营业助力');
  await next(page);
  await checkScreen(page, '了解更多，点击观看');
  await button(page, '关闭').click();
  await expect.poll(() => stack(page)).toEqual([]);
  expect(loggedPaths(app)).toEqual([]);
});

test('a verified venue can open the details of each page', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  await openRoute(page, intro, { isRecognizationStadium: '1' });
  await next(page);
  await slide(page, '经营管理云系统').getByRole('button', { name: '查看详情' }).dblclick();
  await checkScreen(page, '订场、会员、培训和财务');
  const dialog = page.getByRole('dialog', { name: '经营管理云系统' });
  await dialog.getByRole('button', { name: '会员管理' }).click();
  await checkScreen(page, '会员卡余额手动调整');
  await dialog.getByText('会员卡余额手动调整').click();
  await page.mouse.wheel(-325, 0);
  await expect(dialog.getByRole('button', { name: '订场管理' })).toHaveAttribute('aria-pressed', 'true');
  await page.mouse.click(187, 20);
  await expect(dialog).toHaveCount(0);

  await next(page);
  await slide(page, 'AI球友营销机器人').getByRole('button', { name: '查看详情' }).click();
  await checkScreen(page, '举例场景之一');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(slide(page, 'AI球友营销机器人')).toBeInViewport({ ratio: 0.99 });
  expect(loggedPaths(app)).toEqual(
    [
      '',
      '经营管理云系统 ',
      '经营管理云系统 概览 ',
      '经营管理云系统 会员管理 ',
      '经营管理云系统 订场管理 ',
      'AI球友营销机器人 ',
      'AI球友营销机器人 客情促进 ',
    ].map((labels) => `${labels}已核实`),
  );
});

test('the last pages lead to the players’ app, to videos and to the application form', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await openRoute(page, intro);
  for (let at = 1; at < 6; at++) await next(page);
  await expectSlide(page, '查看重要阅读');
  await button(page, /^点此下载/).dblclick();
  const openedLinks = () => page.evaluate(() => (window as any).kovanSimulation.callsOf('links.open').flat());
  await expect
    .poll(async () => (await openedLinks()).map(decodeURI))
    .toEqual([expect.stringMatching(/player_app.html\?utm_term=B端平台介绍重要阅读$/)]);
  await next(page);
  await next(page);
  await expectSlide(page, '客服视频介绍');
  await button(page, '馆长手动营销系统').dblclick();
  const video = page.locator('video');
  await expect.poll(() => video.evaluate((one: HTMLVideoElement) => one.currentTime)).toBeGreaterThan(0);
  await back(page);
  await expect.poll(() => stack(page)).toEqual([intro]);
  await expect
    .poll(() => loggedPaths(app).at(-1))
    .toMatch(/^客服视频介绍 观看馆长手动营销系统视频\d+(\.\d+)?秒 未核实$/);

  app.sandbox.reply(info, { code: 400, message: '服务器繁忙' });
  await button(page, '申请入驻').click();
  await expectText(page, '服务器繁忙');
  expect(await stack(page)).toEqual([intro]);
  app.sandbox.reply(info);
  await button(page, '申请入驻').dblclick();
  await expect.poll(() => stack(page)).toEqual([intro, 'ApplyIndexPage']);
  await page.goBack();
  await expectText(page, '了解更多，点击观看');
});

test('the AI tab explains what its marketing robot does', async ({ app, page }) => {
  await openFromAITab(app, '机器人自动营销');
  await checkScreen(page, '举例场景之一');
  const dialog = page.getByRole('dialog', { name: 'AI球友营销机器人' });
  await dialog.getByRole('button', { name: '精准营销推送' }).click();
  await checkScreen(page, '把合适的优惠');
  await dialog.getByRole('button', { name: '关闭' }).last().click();
  await expect(dialog).toHaveCount(0);
  await lastButton(page, '机器人自动营销').click();
  await expect(dialog.getByRole('heading', { name: '客情促进' })).toBeInViewport();
  expect(loggedPaths(app)).toEqual([]);
});
