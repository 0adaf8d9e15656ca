import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import { fakeCamera, watchCameras } from './camera';
import {
  back,
  button,
  enterVenue,
  openRoute,
  refuseAccess,
  sees,
  seesHeading,
  simulate,
  stack,
  wake,
} from './steps';

test.use(fakeCamera);

const url = 'http://localhost:8090/common-bucket/videos/sign.mp4';

const video = (page: Page) => page.locator('video').last();
const played = (page: Page) => video(page).evaluate((one: HTMLVideoElement) => one.currentTime);

/** How long it has been recording; a busy machine may skip a second. */
const counts = (page: Page) => expect(page.getByText(/^\d+秒$/)).toBeVisible();

const turns = (page: Page) =>
  page.evaluate(() => (window as any).kovanSimulation.callsOf('orientation.turn').flat());

test('a video plays, fills the screen on its side, and tells how long it was watched', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  await page.evaluate((given) => {
    globalThis.__navigator?.dispatch({
      type: 'NAVIGATE',
      payload: {
        name: 'VideoPage',
        params: { url: given, actionLogWithTime: (time: number) => Object.assign(window, { time }) },
      },
    });
  }, url);
  await expect.poll(() => played(page)).toBeGreaterThan(0.5);
  await button(page, '显示播放控制').click();
  await button(page, '暂停').click();
  await expectAccessible(page);
  const bar = page.getByRole('slider', { name: '播放进度' });
  const { x, y, width, height } = (await bar.boundingBox())!;
  await page.mouse.click(x + width / 2, y + height / 2);
  await expect.poll(() => played(page)).toBeCloseTo(3, 0);
  await bar.press('ArrowLeft');
  await expect.poll(() => played(page)).toBe(0);

  await button(page, '全屏').click();
  await page.setViewportSize({ width: 812, height: 375 });
  await expect.poll(async () => (await video(page).boundingBox())?.width).toBe(812);
  await button(page, '播放').click();
  await openRoute(page, 'UsersList');
  await expect.poll(() => turns(page)).toEqual([true, false]);
  expect(await page.locator('video').evaluate((one: HTMLVideoElement) => one.paused)).toBe(true);
  await page.setViewportSize({ width: 375, height: 812 });
  await back(page);
  await back(page);
  await expect.poll(() => page.evaluate(() => (window as any).time)).toBeGreaterThan(1);
  expect(await stack(page)).toEqual([]);
});

test('a video that never comes can be asked for again, and left', async ({ app, page }) => {
  await enterVenue(app);
  await page.route(url, (route) => route.abort());
  await openRoute(page, 'VideoPage', { url });
  await sees(page, '加载失败');
  await expectAccessible(page);
  await page.unroute(url);
  await page.route(url, () => {});
  await button(page, '重试').click();
  await sees(page, '拼命加载中');
  await expect(page.getByText('加载失败')).toBeVisible({ timeout: 20_000 });
  await page.goBack();
  await expect.poll(() => stack(page)).toEqual([]);
});

test('a short video is taken, looked at and handed back', async ({ app, page }) => {
  const live = await watchCameras(page);
  await enterVenue(app);
  const open = () =>
    page.evaluate(() => {
      globalThis.__navigator?.dispatch({
        type: 'NAVIGATE',
        payload: {
          name: 'VideoRecordPage',
          params: {
            onConfirmVideo: (address: string, duration: number, alert: any) => {
              Object.assign(window, { confirmed: { address, duration } });
              alert.toastClose();
            },
          },
        },
      });
    });
  await open();
  await expect(button(page, '开始录制')).toBeEnabled();
  await expectAccessible(page);
  expect(await live()).toBe(2);
  await button(page, '开始录制').click();
  await counts(page);
  await page.goBack();
  await expect.poll(live).toBe(0);
  expect(await stack(page)).toEqual([]);

  await open();
  await button(page, '切换前后摄像头').click();
  await button(page, '开始录制').dblclick();
  // From 60 seconds to 15, and back: nothing is lost.
  await button(page, /现为60秒/).click();
  await counts(page);
  await button(page, /现为15秒/).click();
  await button(page, /现为60秒/).click();
  await expect(button(page, '确定')).toBeVisible({ timeout: 30_000 });
  expect(await live()).toBe(0);
  await expect.poll(() => played(page)).toBeGreaterThan(0);
  await expectAccessible(page);
  const removed = () => page.evaluate(() => (window as any).kovanSimulation.callsOf('files.remove').flat());
  const unwanted = await video(page).getAttribute('src');
  await button(page, '取消').last().click();
  await expect.poll(removed).toContain(unwanted);
  await expect(button(page, '开始录制')).toBeEnabled();
  await button(page, '开始录制').click();
  await counts(page);
  await button(page, '停止录制').click();
  await button(page, '确定').click();
  await expect
    .poll(() => page.evaluate(() => (window as any).confirmed))
    .toEqual({ address: expect.stringMatching(/^blob:/), duration: expect.any(Number) });
  await page.goBack();
  await expect(button(page, '开始录制')).toBeEnabled();
  expect(await removed()).not.toContain(await page.evaluate(() => (window as any).confirmed.address));
});

test('a refused camera says so, and opens once it is allowed', async ({ app, page }) => {
  await enterVenue(app);
  await refuseAccess(page);
  await openRoute(page, 'VideoRecordPage');
  await seesHeading(page, '提示');
  await button(page, '我知道了').click();
  await expect.poll(() => stack(page)).toEqual([]);

  await openRoute(page, 'VideoRecordPage');
  await button(page, '去设置').click();
  await button(page, '我知道了').click();
  await sees(page, '请允许使用相机和麦克风');
  await expectAccessible(page);
  await simulate(page, 'permissions.check', 'granted');
  await wake(page);
  await expect(button(page, '开始录制')).toBeEnabled();
});
