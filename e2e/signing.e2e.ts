import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import { fakeCamera, watchCameras } from './camera';
import {
  button,
  createFinger,
  enterVenue,
  expectHeading,
  expectText,
  expectToast,
  lastButton,
  middleOf,
  openRoute,
  sentParams,
  stack,
  tapTwice,
} from './steps';

test.use(fakeCamera);

/** Holds a finger on the record button until `until` resolves. */
async function holdRecordButton(page: Page, until: () => Promise<unknown>) {
  const record = button(page, /开始录制/);
  // Waits until the button has stopped sliding in.
  await record.hover();
  await (await createFinger(page)).hold(...(await middleOf(record)), until);
}

/**
 * Waits until the recording has lasted at least this many seconds. On a busy machine, the display may skip a
 * second.
 */
const waitForRecording = (page: Page, seconds: number) =>
  expect(async () => {
    const text = await page.getByText(/^录制中/).innerText({ timeout: 1000 });
    expect(Number(text.slice(-2))).toBeGreaterThanOrEqual(seconds);
  }).toPass({ timeout: 30_000 });

test('an agreement is read and signed on video, and a failed upload is retried', async ({ app, page }) => {
  test.slow();
  const countLiveTracks = await watchCameras(page);
  await enterVenue(app, '城东羽毛球俱乐部');
  await openRoute(page, 'Agree');
  await lastButton(page, '视频没有声音').click();
  await button(page, '视频签约').click();
  await expectText(page, '请先同意场馆入驻协议');
  await page
    .frameLocator('iframe')
    .locator('body')
    .evaluate(() => scrollTo(0, document.body.scrollHeight));
  const checkbox = page.getByRole('checkbox');
  await expect(async () => {
    await checkbox.click();
    await expect(checkbox).toBeChecked({ timeout: 500 });
  }).toPass();
  await button(page, '视频签约').click();

  await expectText(page, '我已审阅《场馆入驻协议》');
  await expect(button(page, /开始录制/)).toBeEnabled();
  await expectAccessible(page);
  await holdRecordButton(page, async () => {});
  await expectToast(page, '请长按录制');
  await holdRecordButton(page, () => waitForRecording(page, 2));
  await expectToast(page, '录制不完整，请重录');

  // With the keyboard, a single press starts recording. Leaving the screen discards the video and switches
  // the camera off.
  await button(page, /开始录制/).press('Enter');
  await waitForRecording(page, 1);
  await expectAccessible(page);
  await page.goBack();
  await expect.poll(countLiveTracks).toBe(0);
  await button(page, '视频签约').click();
  await expect(button(page, /开始录制/)).toBeEnabled();
  await holdRecordButton(page, () => waitForRecording(page, 10));

  await expect(button(page, '重录')).toBeVisible();
  expect(await countLiveTracks()).toBe(0);
  await expectAccessible(page);
  await page.goBack();
  await expectHeading(page, '放弃这段视频？');
  await button(page, '继续签约').click();

  const uploadUrl = /private-bucket.*mp4/;
  await page.route(uploadUrl, (route) => route.abort());
  await button(page, '保存').click();
  await button(page, '确认保存').click();
  await expectHeading(page, '上传失败，请稍后再试');
  let release = () => {};
  const uploadReleased = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.unroute(uploadUrl);
  await page.route(uploadUrl, async (route) => {
    await uploadReleased;
    await route.fallback();
  });
  await button(page, '重试').click();
  await expect(page.getByRole('progressbar', { name: '上传进度' })).toBeVisible();
  await expectAccessible(page);
  // The upload finishes while the manager is being asked whether to discard the video.
  await page.goBack();
  await expectHeading(page, '放弃这段视频？');
  release();
  await expectText(page, '审核中');
  await expect(page.getByText('放弃这段视频？')).toBeHidden();
  expect(await stack(page)).toEqual(['Agree']);
  expect(sentParams(app, 'agreement/agree-new')).toMatchObject([
    { step: '1' },
    { step: '1' },
    { step: '2', video: expect.stringMatching(/mp4$/), video_duration: expect.stringMatching(/^1\d$/) },
  ]);
  const pictures = sentParams(app, 'cos/auth').filter(({ method, ext }) => method === 'put' && ext === 'jpg');
  expect(pictures).toHaveLength(1);
});

test('the video for the investment agreement is recorded with two taps, and saving it leads home', async ({
  app,
  page,
}) => {
  app.sandbox.reply('project/confirm', { code: 200 });
  await enterVenue(app, '城东羽毛球俱乐部');
  await openRoute(page, 'StadiumInfoAISignVideo');
  await expectText(page, '《智能场馆投资协议》');
  // The text and the button leave little room for the camera on a tablet in landscape.
  const { width, height } = page.viewportSize()!;
  await page.setViewportSize({ width: 360, height: 328 });
  await expect(page.locator('video')).toBeInViewport({ ratio: 0.5 });
  // The outline for the face has to fit into the narrow preview on an unfolded phone, too.
  await page.setViewportSize({ width: 360, height: 450 });
  const outline = page.locator('svg', { has: page.locator('ellipse') });
  await expect(outline).toBeInViewport({ ratio: 0.99 });
  // A laptop's camera picture is wide, so it gets the whole width of the app.
  await page.setViewportSize({ width: 1366, height: 610 });
  await expect.poll(async () => (await page.locator('video').boundingBox())?.width).toBeGreaterThan(400);
  await page.setViewportSize({ width, height });
  await button(page, /开始录制/).click();
  await waitForRecording(page, 2);
  await tapTwice(button(page, /结束录制/));
  await tapTwice(button(page, '重录'));
  await button(page, /开始录制/).click();
  await waitForRecording(page, 1);
  await button(page, /结束录制/).click();
  await button(page, '保存').click();
  await button(page, '确认保存').click();
  await expectText(page, '保存成功');
  expect(await stack(page)).toEqual([]);
  expect(sentParams(app, 'project/confirm')).toMatchObject([
    { item_id: '11', user_content: expect.stringMatching(/mp4$/) },
  ]);
});
