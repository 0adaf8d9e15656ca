import type { Page } from '@playwright/test';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import { fakeCamera, watchCameras } from './camera';
import {
  button,
  enterVenue,
  fingerOn,
  lastButton,
  middleOf,
  openRoute,
  sees,
  seesHeading,
  sent,
  stack,
  tapTwice,
  told,
} from './steps';

test.use(fakeCamera);

/** Keeps a finger on the button for as long as that. */
async function hold(page: Page, until: () => Promise<unknown>) {
  const record = button(page, /开始录制/);
  // It may still be sliding in.
  await record.hover();
  await (await fingerOn(page)).hold(...(await middleOf(record)), until);
}

/** That many seconds have been counted; a busy machine may skip one. */
const counts = (page: Page, seconds: number) =>
  expect(async () => {
    const text = await page.getByText(/^录制中/).innerText({ timeout: 1000 });
    expect(Number(text.slice(-2))).toBeGreaterThanOrEqual(seconds);
  }).toPass({ timeout: 30_000 });

test('an agreement is read, signed on video, and sent again after a broken line', async ({ app, page }) => {
  test.slow();
  const live = await watchCameras(page);
  await enterVenue(app, '城东羽毛球俱乐部');
  await openRoute(page, 'Agree');
  await lastButton(page, '视频没有声音').click();
  await button(page, '视频签约').click();
  await sees(page, '请先同意场馆入驻协议');
  await page
    .frameLocator('iframe')
    .locator('body')
    .evaluate(() => scrollTo(0, document.body.scrollHeight));
  const tick = page.getByRole('checkbox');
  await expect(async () => {
    await tick.click();
    await expect(tick).toBeChecked({ timeout: 500 });
  }).toPass();
  await button(page, '视频签约').click();

  await sees(page, '我已审阅《场馆入驻协议》');
  await expect(button(page, /开始录制/)).toBeEnabled();
  await expectAccessible(page);
  await hold(page, async () => {});
  await told(page, '请长按录制');
  await hold(page, () => counts(page, 2));
  await told(page, '录制不完整，请重录');

  // By keyboard one press starts. Whoever leaves meanwhile takes nothing along.
  await button(page, /开始录制/).press('Enter');
  await counts(page, 1);
  await expectAccessible(page);
  await page.goBack();
  await expect.poll(live).toBe(0);
  await button(page, '视频签约').click();
  await expect(button(page, /开始录制/)).toBeEnabled();
  await hold(page, () => counts(page, 10));

  await expect(button(page, '重录')).toBeVisible();
  expect(await live()).toBe(0);
  await expectAccessible(page);
  await page.goBack();
  await seesHeading(page, '放弃这段视频？');
  await button(page, '继续签约').click();

  const isVideo = /private-bucket.*mp4/;
  await page.route(isVideo, (route) => route.abort());
  await button(page, '保存').click();
  await button(page, '确认保存').click();
  await seesHeading(page, '上传失败，请稍后再试');
  let release = () => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  await page.unroute(isVideo);
  await page.route(isVideo, async (route) => {
    await held;
    await route.fallback();
  });
  await button(page, '重试').click();
  await expect(page.getByRole('progressbar', { name: '上传进度' })).toBeVisible();
  await expectAccessible(page);
  // It arrives while its manager wonders whether to give it up.
  await page.goBack();
  await seesHeading(page, '放弃这段视频？');
  release();
  await sees(page, '审核中');
  await expect(page.getByText('放弃这段视频？')).toBeHidden();
  expect(await stack(page)).toEqual(['Agree']);
  expect(sent(app, 'agreement/agree-new')).toMatchObject([
    { step: '1' },
    { step: '1' },
    { step: '2', video: expect.stringMatching(/mp4$/), video_duration: expect.stringMatching(/^1\d$/) },
  ]);
  const pictures = sent(app, 'cos/auth').filter(({ method, ext }) => method === 'put' && ext === 'jpg');
  expect(pictures).toHaveLength(1);
});

test('the investment is signed by two taps, and its manager comes to the AI tab', async ({ app, page }) => {
  app.sandbox.reply('project/confirm', { code: 200 });
  await enterVenue(app, '城东羽毛球俱乐部');
  await openRoute(page, 'StadiumInfoAISignVideo');
  await sees(page, '《智能场馆投资协议》');
  await button(page, /开始录制/).click();
  await counts(page, 2);
  await tapTwice(button(page, /结束录制/));
  await tapTwice(button(page, '重录'));
  await button(page, /开始录制/).click();
  await counts(page, 1);
  await button(page, /结束录制/).click();
  await button(page, '保存').click();
  await button(page, '确认保存').click();
  await sees(page, '保存成功');
  expect(await stack(page)).toEqual([]);
  expect(sent(app, 'project/confirm')).toMatchObject([
    { item_id: '11', user_content: expect.stringMatching(/mp4$/) },
  ]);
});
