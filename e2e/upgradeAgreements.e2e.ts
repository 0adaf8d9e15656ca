import type { Page } from '@playwright/test';
import { itemOf, makeProject, projectsOf } from '../sandbox/areas/upgrade';
import { type App, expect, test } from './app';
import {
  button,
  checkScreen,
  enterVenue,
  expectText,
  openRoute,
  readAndTick,
  sentParams,
  simulate,
} from './steps';

const venue = 102;

/** Signs in at a venue whose installation dates are set. */
async function enter(app: App) {
  const project = Object.assign(makeProject(venue), { step: 2 });
  itemOf(project, 6).customer_content = '/upgrade/plan-licence.jpg';
  itemOf(project, 8).customer_content = '5月20日-5月25日';
  projectsOf(app.sandbox.world).set(venue, project);
  await enterVenue(app, '城东羽毛球俱乐部');
  return project;
}

const confirm = (page: Page) => button(page, '确认').last().click();

test('the operating example can be confirmed only after reading it to the end, and stays ticked after an error', async ({
  app,
  page,
}) => {
  await enter(app);
  const route = 'StadiumInfoSettingAIPlanBusinessExample';
  await openRoute(page, route);
  const tick = page.getByRole('checkbox');
  await tick.click();
  await expectText(page, '您还未阅读完');
  await readAndTick(page);

  app.sandbox.reply('project/confirm', { code: 500, message: '服务器忙' });
  await confirm(page);
  await expectText(page, '服务器忙');
  await expect(tick).toBeChecked();
  app.sandbox.reply('project/confirm');
  await confirm(page);
  await expect(tick).toBeHidden();

  await openRoute(page, route);
  await checkScreen(page, '您已于2026年05月13日');
  await confirm(page);
  await expect(page.locator('iframe')).toBeHidden();
  expect(sentParams(app, 'project/confirm').map(({ item_id }) => item_id)).toEqual(['1', '1']);
});

test('the investment agreement can be signed only after its text has loaded and been read', async ({
  app,
  page,
}) => {
  await enterVenue(app, '城东羽毛球俱乐部');
  app.sandbox.reply('stadium/schedule', { code: 500, message: '服务器忙' });
  await openRoute(page, 'StadiumInfoSettingAI');
  await expectText(page, '服务器忙');
  app.sandbox.reply('stadium/schedule');
  await button(page, '重试').click();
  await checkScreen(page, '确认已查阅以上的全部协议内容');
  await button(page, '视频签约').click();
  await expectText(page, '您还未同意协议');
  await readAndTick(page);
  await button(page, '视频签约').click();
  await expect
    .poll(() => sentParams(app, 'project/confirm'))
    .toMatchObject([{ stadium_id: '102', item_id: '10' }]);
});

test('the preparation form is validated and submitted, and can be read afterwards', async ({ app, page }) => {
  const project = await enter(app);
  const route = 'StadiumInfoSettingAIBuildBeforeReady';
  await openRoute(page, route);
  await checkScreen(page, '宽带要求');
  await expectText(page, '“智能场馆专用独立宽带”还未安装');
  await page.getByRole('checkbox').click();
  const entries = {
    请输入配合人员姓名: '王建国',
    请填写配合人员手机号: '13812345678',
    请填写配合人员的部门及职务: '前台经理',
    请输入收件人姓名: '李晓燕',
    请填写手机号: '23912345678',
    请填写收件人的收货地址: '东坝中路38号院',
  };
  for (const [field, text] of Object.entries(entries)) await page.getByPlaceholder(field).fill(text);
  await confirm(page);
  await expectText(page, '请确认“收件人手机号”是否填写正确');
  await page.getByPlaceholder('请填写手机号').fill('13912345678');
  await confirm(page);
  await expect(page.getByText('宽带要求')).toBeHidden();
  expect(JSON.parse(itemOf(project, 7).user_content!)).toEqual({
    network: expect.stringMatching(/^2026-05-13 \d\d:\d\d:\d\d$/),
    assistant: { username: '王建国', mobile: '13812345678', position: '前台经理' },
    material: { username: '李晓燕', mobile: '13912345678', address: '东坝中路38号院' },
  });

  await openRoute(page, route);
  await checkScreen(page, '139 1234 5678');
  await confirm(page);
  await expect(page.getByText('宽带要求')).toBeHidden();
});

test('the notices about the installation can be confirmed only once all of them are ticked', async ({
  app,
  page,
}) => {
  await enter(app);
  const release = app.sandbox.holdReplies('project/agreement');
  await openRoute(page, 'StadiumInfoSettingAIImportNotice');
  await expect(button(page, '确认').last()).toBeDisabled();
  release();
  await checkScreen(page, '请在 5月20日 前清空施工区域');
  for (const index of [0, 2]) await page.getByRole('checkbox').nth(index).click();
  await confirm(page);
  await expectText(page, '您还未勾选已阅读并确认');
  await page.getByRole('checkbox').nth(1).click();
  await confirm(page);
  await expect(page.getByRole('checkbox').first()).toBeHidden();
  expect(sentParams(app, 'project/agrees')).toMatchObject([{ agreement_item_ids: '1020,1022,1021' }]);
});

test('the agreement about the equipment can be saved to the photo album, also after a failure', async ({
  app,
  page,
}) => {
  await enter(app);
  await openRoute(page, 'StadiumInfoSettingAIPlanBusinessConfirm');
  await expect(page.getByLabel('第1页')).toBeVisible();
  await page.evaluate(() => (window as any).kovanSimulation.answer('capture.save', 'fail'));
  const download = button(page, '下载到手机相册');
  await download.click();
  await checkScreen(page, '第1张未能保存');
  await simulate(page, 'capture.save', null);
  await download.click();
  await expectText(page, '下载完成');
  await expect(download).toBeHidden();
});
