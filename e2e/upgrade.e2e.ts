import type { Page } from '@playwright/test';
import { itemOf, makeProject, projectsOf } from '../sandbox/areas/upgrade';
import { doPlatformStep, type PlatformStep } from '../sandbox/areas/upgradeSteps';
import { stamp } from '../sandbox/replies';
import { type App, expect, test } from './app';
import { fakeCamera, recordVideo } from './camera';
import {
  back,
  button,
  checkScreen,
  choosePicture,
  enterVenue,
  expectHeading,
  expectText,
  openRoute,
  returnToApp,
  sentParams,
} from './steps';

test.use(fakeCamera);

const venue = 102;
const longTimeout = { timeout: 15_000 };
const video = {
  user_content: '/sign/video.mp4',
  check_video_thumb: '/sign/thumb.jpg',
  check_video_duration: 12,
};

/** Performs a step of the platform as soon as the manager's progress allows it, then returns to the app. */
async function performStep({ sandbox, page }: App, step: PlatformStep) {
  await expect(async () => void doPlatformStep(sandbox.world, venue, step)).toPass(longTimeout);
  await returnToApp(page);
}

/**
 * Marks an item of the project as confirmed by the manager, without opening its screen. The screens have
 * their own tests.
 */
async function markConfirmed({ sandbox, page }: App, id: number, content: object = {}) {
  const item = itemOf(projectsOf(sandbox.world).get(venue)!, id);
  Object.assign(item, { status: '1', user_confirm_time: stamp(), ...content });
  await returnToApp(page);
}

/** Opens the screen behind a button and goes back. */
async function visit(page: Page, name: string | RegExp, title: string) {
  await button(page, name).click();
  await expectHeading(page, title);
  await back(page);
}

test('a venue applies for smart hardware, is surveyed and equipped, and becomes an AI venue', async ({
  app,
  page,
}) => {
  test.slow();
  const confirm = () => button(page, '确认').click();
  await enterVenue(app, '城东羽毛球俱乐部');
  await button(page, '申请场馆智能硬件').click();
  await checkScreen(page, '还没有申请智能硬件');
  await button(page, '去签署协议').click();
  await expect.poll(() => projectsOf(app.sandbox.world).has(venue)).toBe(true);
  await back(page);
  await returnToApp(page);

  await checkScreen(page, '请先确认运营示例');
  await button(page, '添加图片').click();
  await expectText(page, '您还未确认“AI场馆值守机器人工程与运营示例”');
  await visit(page, /^AI场馆值守机器人工程与运营示例/, 'AI场馆值守机器人工程与运营示例');
  await markConfirmed(app, 1);
  await expectText(page, '已确认');
  await button(page, /^场馆智能硬件协议/).click();
  await button(page, '下载到手机相册').click();
  await expectText(page, '下载完成');
  await choosePicture(button(page, '添加图片'));
  await expect(button(page, '图片1')).toBeVisible();
  await back(page);
  await button(page, '申请场馆智能硬件').click();
  await choosePicture(button(page, '添加图片'));
  await expect(button(page, '图片2')).toBeVisible();
  await markConfirmed(app, 11, video);
  await button(page, '提交').click();
  await button(page, '确认提交').click();
  await button(page, '知道了').click();
  await checkScreen(page, '平台会加快审核，请耐心等待');

  await performStep(app, '退回协议：公章不清晰');
  await button(page, '知道了').click();
  await checkScreen(page, '公章不清晰，请重新扫描后上传');
  await button(page, '删除图片1').click();
  await button(page, '提交').click();
  await button(page, '确认提交').click();
  await button(page, '知道了').click();
  await performStep(app, '通过协议和场地证明');
  await performStep(app, '通过签约视频');
  await button(page, '审核通过，下一步').click();
  const imageCounts = sentParams(app, 'project/confirm').map(
    ({ user_content }) => user_content.split(',').length,
  );
  expect(imageCounts).toEqual([2, 1]);

  await checkScreen(page, '一名电工在场协助');
  await confirm();
  await performStep(app, '约定三天后勘查');
  await expectText(page, '2026.05.16 10:00');
  await confirm();
  await performStep(app, '勘查结果：符合施工，发施工平面图');
  await checkScreen(page, '施工平面图确认');
  await confirm();
  await expect(button(page, '确认')).toHaveCount(0);

  await performStep(app, '进入施工验收阶段');
  await visit(page, '查看并确认', '施工前场馆应准备事项');
  await markConfirmed(app, 7);
  await performStep(app, '约定七天后施工');
  await checkScreen(page, '2026.05.20 - 05.22');
  await confirm();
  await expectText(page, '请先阅读重要告知');
  const readFirstHint = page.getByText('，才可以确认施工时间');
  await expect(readFirstHint).toHaveCSS('color', 'rgb(30, 30, 30)');
  await button(page, /重要告知/).click();
  await expect(page.getByRole('checkbox')).toHaveCount(3);
  for (const tick of await page.getByRole('checkbox').all()) await tick.click();
  await button(page, '确认').last().click();
  await expect(page.getByRole('checkbox')).toHaveCount(0);
  await expect(readFirstHint).toHaveCSS('color', 'rgb(102, 102, 102)');
  await confirm();
  await performStep(app, '施工完成，等馆长验收');

  await checkScreen(page, '场馆智能硬件施工已完成');
  app.sandbox.reply('project/confirm', new Error('offline'));
  await button(page, '开始验收').click();
  await button(page, '确定').click();
  await expect(button(page, '重试')).toBeVisible();
  app.sandbox.reply('project/confirm');
  await button(page, '重试').click();
  await button(page, /^视频验收/).click();
  await button(page, '待验收').click();
  await recordVideo(page);
  await checkScreen(page, '已验收');

  await performStep(app, '通过验收视频，升级完成');
  const card = page.getByRole('dialog', { name: '您的场馆智能硬件场馆运行验收通过' });
  await expect(card).toContainText('于 2026年05月13日 始运营');
  await checkScreen(page, '分享海报');
  await page.reload();
  await page.getByText('城东羽毛球俱乐部').click();
  await button(page, '关闭').click();
  await expect(card).toHaveCount(0);
  await expect
    .poll(() => sentParams(app, 'stadium/online-is-read'))
    .toMatchObject([{ stadium_id: '102', type: '1' }]);
  await page.reload();
  await page.getByText('城东羽毛球俱乐部').click();
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await expect(button(page, /硬件/)).toHaveCount(0);
});

test('documents that were submitted again from another phone are not reported as rejected', async ({
  app,
  page,
}) => {
  const project = makeProject(venue);
  projectsOf(app.sandbox.world).set(venue, project);
  const documents = itemOf(project, 3);
  Object.assign(documents, { status: '2', customer_operation: '1', user_content: '/a.jpg' });
  await enterVenue(app, '城东羽毛球俱乐部');
  await expect(button(page, /^智能硬件申请已提交/)).toBeVisible();
  Object.assign(documents, { status: '1', customer_operation: '0' });
  await button(page, /^智能硬件申请已提交/).click();
  await expectText(page, '已提交，等待审核');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

/**
 * Starts to upload a picture of the documents, leaves the page, and uploads another one on the next visit.
 * Returns the function that lets the first upload finish.
 */
async function leaveDuringUpload(app: App): Promise<() => void> {
  const { page, sandbox } = app;
  const project = makeProject(venue);
  projectsOf(sandbox.world).set(venue, project);
  Object.assign(itemOf(project, 1), { status: '1' });
  Object.assign(itemOf(project, 11), { status: '1', ...video });
  // Marks the agreement as downloaded.
  await page.addInitScript(
    (key) => localStorage.setItem(key, 'true'),
    `kovan:u1:stadiumCooperationConfirmInvest${venue}with|kovan`,
  );
  await enterVenue(app, '城东羽毛球俱乐部');
  const choose = async () => {
    await openRoute(page, 'StadiumInfoSettingAIInvestProgress');
    await choosePicture(button(page, '添加图片'));
  };
  const releaseUpload = sandbox.holdReplies('cos/auth');
  await choose();
  await expect.poll(() => sentParams(app, 'cos/auth')).toHaveLength(1);
  await back(page);
  sandbox.holdReplies('cos/auth')();
  await choose();
  await expect(button(page, '图片1')).toBeVisible();
  return releaseUpload;
}

test('a picture whose upload finishes on a later visit is submitted with the others', async ({
  app,
  page,
}) => {
  const releaseUpload = await leaveDuringUpload(app);
  await button(page, '提交').click();
  releaseUpload();
  await expect(page.getByLabel('图片2', { exact: true })).toBeVisible();
  await button(page, '确认提交').click();
  await button(page, '知道了').click();
  expect(sentParams(app, 'project/confirm')[0]!.user_content.split(',')).toHaveLength(2);
});

test('documents that a colleague submits while the manager is asked for confirmation are not sent again', async ({
  app,
  page,
}) => {
  await leaveDuringUpload(app);
  await button(page, '提交').click();
  await markConfirmed(app, 3, { user_content: '/colleague.jpg' });
  await expectText(page, '已提交，等待审核');
  await button(page, '确认提交').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  expect(sentParams(app, 'project/confirm')).toEqual([]);
});

for (const moment of ['while', 'after'] as const)
  test(`a picture whose upload finishes ${moment} the documents are submitted is not added to them`, async ({
    app,
    page,
  }) => {
    const releaseUpload = await leaveDuringUpload(app);
    const finishUpload = async () => {
      const uploaded = page.waitForResponse((reply) => reply.request().method() === 'PUT');
      releaseUpload();
      await uploaded;
    };
    await button(page, '提交').click();
    const releaseReply = app.sandbox.holdReplies('project/confirm');
    await button(page, '确认提交').click();
    await expect.poll(() => sentParams(app, 'project/confirm')).toHaveLength(1);
    if (moment === 'while') await finishUpload();
    releaseReply();
    await button(page, '知道了').click();
    if (moment === 'after') await finishUpload();
    await performStep(app, '退回协议：公章不清晰');
    await button(page, '知道了').click();
    await expect(button(page, '图片1')).toBeVisible();
    await expect(button(page, '图片2')).toHaveCount(0);
    await back(page);
    await openRoute(page, 'StadiumInfoSettingAIInvestProgress');
    await button(page, '知道了').click();
    const { user_content } = itemOf(projectsOf(app.sandbox.world).get(venue)!, 3);
    await expect(button(page, '图片1').locator('img')).toHaveAttribute('src', new RegExp(user_content!));
    await expect(button(page, '图片2')).toHaveCount(0);
  });
