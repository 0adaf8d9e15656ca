import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import { fakeCamera, watchCameras } from './camera';
import {
  back,
  button,
  denyPermissions,
  enterVenue,
  expectHeading,
  expectText,
  openRoute,
  returnToApp,
  simulate,
  stack,
} from './steps';

test.use(fakeCamera);

const url = 'http://localhost:8090/common-bucket/videos/sign.mp4';

const video = (page: Page) => page.locator('video').last();
const playedSeconds = (page: Page) => video(page).evaluate((one: HTMLVideoElement) => one.currentTime);

/**
 * Expects the recorder to show the elapsed seconds. Doesn't check their number, since a busy machine may skip
 * one.
 */
const expectRecording = (page: Page) => expect(page.getByText(/^\d+秒$/)).toBeVisible();

const orientationCalls = (page: Page) =>
  page.evaluate(() => (window as any).kovanSimulation.callsOf('orientation.turn').flat());

test('plays a video, also full screen in landscape, and reports how long it was watched', async ({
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
  await expect.poll(() => playedSeconds(page)).toBeGreaterThan(0.5);
  await button(page, '显示播放控制').click();
  await button(page, '暂停').click();
  await expectAccessible(page);
  const bar = page.getByRole('slider', { name: '播放进度' });
  const { x, y, width, height } = (await bar.boundingBox())!;
  await page.mouse.click(x + width / 2, y + height / 2);
  await expect.poll(() => playedSeconds(page)).toBeCloseTo(3, 0);
  await bar.press('ArrowLeft');
  await expect.poll(() => playedSeconds(page)).toBe(0);

  await button(page, '全屏').click();
  await page.setViewportSize({ width: 812, height: 375 });
  await expect.poll(async () => (await video(page).boundingBox())?.width).toBe(812);
  await button(page, '播放').click();
  await openRoute(page, 'UsersList');
  await expect.poll(() => orientationCalls(page)).toEqual([true, false]);
  expect(await page.locator('video').evaluate((one: HTMLVideoElement) => one.paused)).toBe(true);
  await page.setViewportSize({ width: 375, height: 812 });
  await back(page);
  await back(page);
  await expect.poll(() => page.evaluate(() => (window as any).time)).toBeGreaterThan(1);
  expect(await stack(page)).toEqual([]);
});

test('a video that fails to load can be retried, and its page can be left', async ({ app, page }) => {
  await enterVenue(app);
  await page.route(url, (route) => route.abort());
  await openRoute(page, 'VideoPage', { url });
  await expectText(page, '加载失败');
  await expectAccessible(page);
  await page.unroute(url);
  await page.route(url, () => {});
  await button(page, '重试').click();
  await expectText(page, '拼命加载中');
  await expect(page.getByText('加载失败')).toBeVisible({ timeout: 20_000 });
  await page.goBack();
  await expect.poll(() => stack(page)).toEqual([]);
});

test('records a short video, replays it and returns it to the caller', async ({ app, page }) => {
  const countLiveTracks = await watchCameras(page);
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
  expect(await countLiveTracks()).toBe(2);
  await button(page, '开始录制').click();
  await expectRecording(page);
  await page.goBack();
  await expect.poll(countLiveTracks).toBe(0);
  expect(await stack(page)).toEqual([]);

  await open();
  await button(page, '切换前后摄像头').click();
  await button(page, '开始录制').dblclick();
  // Changing the limit between 60 and 15 seconds doesn't interrupt the recording.
  await button(page, /现为60秒/).click();
  await expectRecording(page);
  await button(page, /现为15秒/).click();
  await button(page, /现为60秒/).click();
  await expect(button(page, '确定')).toBeVisible({ timeout: 30_000 });
  expect(await countLiveTracks()).toBe(0);
  await expect.poll(() => playedSeconds(page)).toBeGreaterThan(0);
  await expectAccessible(page);
  const removed = () => page.evaluate(() => (window as any).kovanSimulation.callsOf('files.remove').flat());
  const discardedUrl = await video(page).getAttribute('src');
  await button(page, '取消').last().click();
  await expect.poll(removed).toContain(discardedUrl);
  await expect(button(page, '开始录制')).toBeEnabled();
  await button(page, '开始录制').click();
  await expectRecording(page);
  await button(page, '停止录制').click();
  await button(page, '确定').click();
  await expect
    .poll(() => page.evaluate(() => (window as any).confirmed))
    .toEqual({ address: expect.stringMatching(/^blob:/), duration: expect.any(Number) });
  await page.goBack();
  await expect(button(page, '开始录制')).toBeEnabled();
  expect(await removed()).not.toContain(await page.evaluate(() => (window as any).confirmed.address));
});

test('the recorder asks for the missing camera permission, and works once that is granted', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  await denyPermissions(page);
  await openRoute(page, 'VideoRecordPage');
  await expectHeading(page, '提示');
  await button(page, '我知道了').click();
  await expect.poll(() => stack(page)).toEqual([]);

  await openRoute(page, 'VideoRecordPage');
  await button(page, '去设置').click();
  await button(page, '我知道了').click();
  await expectText(page, '请允许使用相机和麦克风');
  await expectAccessible(page);
  await simulate(page, 'permissions.check', 'granted');
  await returnToApp(page);
  await expect(button(page, '开始录制')).toBeEnabled();
});
