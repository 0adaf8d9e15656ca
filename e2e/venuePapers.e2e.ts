import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { button, checkScreen, choosePicture, expectText, openAsStaff, sentParams } from './steps';

test.describe.configure({ timeout: 180_000 });

const input = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const expectManagementPage = (page: Page) => expect(page).toHaveURL(/StadiumManagePage$/);
const errorReply = { code: 500, message: '服务繁忙' };
const [checkPhotos, savePhotos] = ['stadium/check-stadium-photo', 'stadium/save-stadium-photo'];
const [loadInfo, saveInfo] = ['stadium-enter-manage/info', 'stadium/save-stadium-info'];

const openSection = (page: Page, title: string) => button(page, new RegExp(`^${title}`)).click();

async function manage(app: App, mobile: string) {
  await app.openAndSignIn(mobile);
  await app.open('/StadiumManagePage');
  await expectText(app.page, '场馆照片');
}

/** Opens the management page of the AI venue, as a manager who has no second venue. */
function manageAiVenue(app: App) {
  app.sandbox.world.venue(102)!.staff = [];
  return manage(app, '13800000001');
}

async function confirmPicker(page: Page, row: RegExp) {
  await button(page, row).click();
  await checkScreen(page, '确定');
  await button(page, '确定').click();
  await expect(button(page, '确定')).toBeHidden();
}

test('the documents can be viewed but not replaced, and a picture that failed to load can be retried', async ({
  app,
  page,
}) => {
  app.sandbox.world.venue(101)!.detail.principal_identity_card_pic_contrary = '';
  await manageAiVenue(app);
  app.sandbox.reply('cos/auth', errorReply);
  await openSection(page, '经营资质');
  const broken = button(page, /^图片加载失败/);
  await expect(broken).toHaveCount(3);
  await checkScreen(page, '未上传');
  app.sandbox.reply('cos/auth');
  for (const left of [2, 1, 0]) {
    await broken.first().click();
    await expect(broken).toHaveCount(left);
  }
  await expect(button(page, '营业执照').locator('img')).toHaveAttribute(
    'src',
    /private-bucket.*licence.*signature/,
  );
  await checkScreen(page, '法人信息');
  await expect(button(page, /^(删除|上传)/)).toHaveCount(0);
  await button(page, '法人身份证国徽面').click();
  await checkScreen(page, '2 / 3');
  await page.keyboard.press('Escape');
  await button(page, '联系客服申请修改').click();
  await expect(page.getByRole('dialog')).toContainText('客服');
});

test('the first photos are validated, kept after a failed save, and then under review', async ({
  app,
  page,
}) => {
  await manage(app, '13800000002');
  await openSection(page, '场馆照片');
  await checkScreen(page, '照片请拍漂亮些哦');
  const submit = button(page, '提交设置');
  await submit.click();
  await expectText(page, '请上传“场馆门面招牌照片”');

  await button(page, '查看照片范例').first().click();
  await checkScreen(page, '场馆门面招牌照片范例');
  const release = app.sandbox.holdReplies('cos/auth');
  await choosePicture(button(page, '立即上传'));
  await expectText(page, '上传文件中');
  release();
  await expect(button(page, '门面招牌照片').locator('img')).toHaveAttribute('src', /common-bucket/);
  await button(page, '查看照片范例').last().click();
  await checkScreen(page, '场馆内部展示图范例');
  await choosePicture(button(page, '立即上传'));
  await expect(button(page, '内部展示图1')).toBeVisible();
  await submit.click();
  await expectText(page, '请至少上传“三张场馆内部展示图”');
  for (const count of [2, 3, 4, 5]) {
    await choosePicture(button(page, /^上传内部展示图/));
    await expect(button(page, `内部展示图${count}`)).toBeVisible();
  }
  await button(page, /^上传内部展示图/).click();
  await checkScreen(page, '最多只能上传五张场馆内部展示图');
  await button(page, '删除内部展示图2').click();

  app.sandbox.reply(savePhotos, errorReply);
  await submit.click();
  await checkScreen(page, '提交成功后，将在24小时内审核完成');
  await button(page, '提交').click();
  await expectText(page, '服务繁忙');
  app.sandbox.reply(savePhotos);
  await submit.click();
  await button(page, '提交').dblclick();
  await expectText(page, '提交成功');
  await expectManagementPage(page);
  const [thumbnails, ...media] = sentParams(app, 'cos/auth').map(({ path }) => path);
  const saved = { stadium_id: '103', thumbnails, media: media.filter((_, at) => at !== 1).join(',') };
  expect(sentParams(app, savePhotos)).toMatchObject([saved, saved]);

  await openSection(page, '场馆照片');
  await checkScreen(page, '照片审核中');
  await expect(submit).toBeDisabled();
  await expect(button(page, /^内部展示图\d/)).toHaveCount(4);
});

test('a WeChat venue can replace a rejected photo, and a failed reload does not count as a failed save', async ({
  app,
  page,
}) => {
  await manage(app, '13800000004');
  const media_url = ['/hall.jpg', '/courts.jpg', '/hall-2.jpg'];
  const data = { status: 2, thumbnails_url: '/facade.jpg', media_url, thumbnails: '招牌不清晰' };
  app.sandbox.reply(checkPhotos, errorReply, { code: 200, data });
  await openSection(page, '场馆照片');
  await checkScreen(page, '服务繁忙');
  await button(page, /重试$/).click();
  await checkScreen(page, '*招牌不清晰');
  await button(page, '提交设置').click();
  await checkScreen(page, '资料需更新后才能提交哦');
  await button(page, '知道了').click();

  await button(page, '删除门面招牌照片').click();
  app.sandbox.reply('cos/auth', errorReply);
  await choosePicture(button(page, /^上传门面招牌照片/));
  await expectText(page, '服务繁忙');
  await expectText(page, '*招牌不清晰');
  app.sandbox.reply('cos/auth');
  await choosePicture(button(page, /^上传门面招牌照片/));
  await expectText(page, '*已调整');
  await button(page, '返回').click();
  await expectText(page, '确定退出？');
  await button(page, '取消').click();

  const reads = sentParams(app, 'stadium/info').length;
  app.sandbox.reply('stadium/info', errorReply);
  await button(page, '提交设置').click();
  await expectText(page, '确定提交?');
  await button(page, '提交').click();
  await expectText(page, '提交成功');
  await expectManagementPage(page);
  await expect.poll(() => sentParams(app, 'stadium/info').length).toBeGreaterThan(reads);
});

test('the description of a venue is kept as a draft, and read-only once it has been saved', async ({
  app,
  page,
}) => {
  await manage(app, '13800000002');
  await openSection(page, '场馆信息');
  await expect(input(page, '场馆名称')).toHaveValue('西山羽毛球馆');
  await expect(input(page, '场馆面积')).toHaveAttribute('placeholder', '例:360');
  await checkScreen(page, '请填写“场馆面积”');
  await input(page, '场馆面积').fill('359');
  await input(page, '最低高度').fill('9');
  await input(page, '最高高度').fill('8');
  await page.getByRole('checkbox', { name: '地铁' }).click();
  await page.getByRole('checkbox', { name: '空调' }).click();
  await input(page, '所在楼层').fill('2楼');
  await button(page, '返回').click();
  await expectManagementPage(page);

  await openSection(page, '场馆信息');
  await expect(input(page, '场馆面积')).toHaveValue('359');
  const submit = button(page, '提交设置');
  await input(page, '联系人').fill('李');
  await submit.click();
  await checkScreen(page, '联系人请输入完整姓名');
  await input(page, '联系人').fill('李秀英');
  await submit.click();
  await expectText(page, '一般不低于片场数x90哦');
  await expect(input(page, '场馆面积')).toBeFocused();
  await input(page, '场馆面积').fill('360');
  await submit.click();
  await checkScreen(page, '请确认“场馆高度范围”填写是否正确');
  await input(page, '最高高度').fill('10.5');
  await page.getByRole('radio', { name: '自有' }).click();
  await expect(page.getByText('租期从')).toBeHidden();
  await page.getByRole('radio', { name: '租用' }).click();
  await confirmPicker(page, /^租期开始/);
  await confirmPicker(page, /^租期结束/);
  await input(page, '员工人数').fill('3');
  await checkScreen(page, '2021年05月');
  await confirmPicker(page, /^所在地区/);
  await confirmPicker(page, /^建馆时间/);
  await input(page, '场馆名称').pressSequentially('新馆');
  await expect
    .poll(() => sentParams(app, 'stadium-enter-manage/add-stadium-sign-agree'))
    .toMatchObject([{ stadium_id: '103', sign_video_url: '' }]);
  await input(page, '场馆名称').fill('西山新馆');

  app.sandbox.reply(saveInfo, errorReply);
  await submit.click();
  await checkScreen(page, '提交后不能修改');
  await button(page, '确认提交').click();
  await expectText(page, '服务繁忙');
  app.sandbox.reply(saveInfo);
  await submit.click();
  await button(page, '确认提交').dblclick();
  await expectText(page, '提交成功');
  await expectManagementPage(page);
  const saved = {
    stadium_id: '103',
    stadium_name: '西山新馆',
    county_id: '110108',
    county_name: '海淀区',
    stadium_create_date: '2018-09-01',
    sex: '2',
    ground_count: '4',
    stadium_size: '360',
    ground_min_height: '9',
    ground_max_height: '10.5',
    tags: '[1,5,13]',
    stadium_type: '0',
    rent_date_start: '2021-05-02',
    rent_date_end: '2026-05-02',
    members_count: '3',
  };
  expect(sentParams(app, saveInfo)).toMatchObject([saved, saved]);
  await expectText(page, '西山新馆');

  await openSection(page, '场馆信息');
  await expect(input(page, '最高高度')).toHaveValue('10.5');
  await expect(input(page, '场馆名称')).toHaveCount(0);
  await expect(input(page, '订场电话')).not.toBeEditable();
  await button(page, '修改基本信息请联系客服').click();
  await checkScreen(page, '修改基本信息请联系客服');
  await expect(page.getByRole('radio', { name: '自有' })).toBeDisabled();
  await expect(page.getByRole('radio', { name: '租用' })).toBeChecked();
  await button(page, '联系客服申请修改').click();
  await expect(page.getByRole('dialog')).toContainText('客服');
});

test('if another manager has saved a description first, the form shows that one instead of the draft', async ({
  app,
  page,
}) => {
  await manage(app, '13800000002');
  await openSection(page, '场馆信息');
  await input(page, '场馆面积').fill('500');
  await button(page, '返回').click();
  await expectManagementPage(page);
  Object.assign(app.sandbox.world.venue(103)!.detail, { stadium_size: 800, ground_max_height: 9 });
  await openSection(page, '场馆信息');
  await expect(input(page, '场馆面积')).toHaveValue('800');
  await expect(button(page, '联系客服申请修改')).toBeVisible();
});

test('the description can be edited only once it has loaded, and a WeChat venue can save it again', async ({
  app,
  page,
}) => {
  await manage(app, '13800000004');
  app.sandbox.reply(loadInfo, errorReply);
  await openSection(page, '场馆信息');
  await checkScreen(page, '服务繁忙');
  app.sandbox.reply(loadInfo);
  const release = app.sandbox.holdReplies(loadInfo);
  await button(page, '重试').click();
  await expectText(page, '加载中');
  await expect(button(page, '提交设置')).toBeHidden();
  release();
  await input(page, '员工人数').fill('7');
  await button(page, '提交设置').click();
  await button(page, '确认提交').click();
  await expectManagementPage(page);
  expect(sentParams(app, saveInfo)).toMatchObject([
    { stadium_id: '104', members_count: '7', rent_date_end: '2032-02-02' },
  ]);

  // Saving has deleted the draft, so the form shows the servers' new value.
  app.sandbox.world.venue(104)!.detail.members_count = 9;
  await openSection(page, '场馆信息');
  await expect(input(page, '员工人数')).toHaveValue('9');
});

test('staff who may edit the venue need a separate permission for its documents', async ({ app, page }) => {
  app.sandbox.world.venue(101)!.staff[1].permissions = 'stadium-info';
  await openAsStaff(app);
  await expect(page).toHaveURL(/HomeTab$/);
  await app.open('/StadiumManagePage');
  await openSection(page, '经营资质');
  await expectText(page, '无权限访问');
  await openSection(page, '场馆照片');
  await expect(button(page, '内部展示图3')).toBeVisible();
});
