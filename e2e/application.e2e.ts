import type { Locator, Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { fakeCamera, recordVideo } from './camera';
import {
  back,
  button,
  checkScreen,
  choosePicture,
  createFinger,
  expectText,
  field,
  lastButton,
  openRoute,
  readAndTick,
  sentParams,
  stack,
  tab,
  tapTwice,
} from './steps';

test.use(fakeCamera);

const saveInfoPath = 'stadium-enter-manage/add-stadium';
const submitPath = 'stadium-enter-manage/submit';
const saveBusinessPath = 'stadium-enter-manage/add-stadium-business';

/**
 * Signs in as the manager of a venue whose application is complete but not submitted yet, and opens one of
 * its pages.
 */
async function open(app: App, page = 'ApplyIndexPage') {
  app.sandbox.world.venue(107)!.apply_status = 0;
  await app.open(`/${page}`);
  await app.agree();
  await app.signIn('13800000007');
}

const expectTab = (page: Page, name: string) =>
  expect(tab(page, name)).toHaveAttribute('aria-selected', 'true');

/** Returns the button with this name on the visible page of the application. */
const pageButton = (page: Page, name: string) =>
  page.locator('[role=tabpanel]:not([inert] *)').getByRole('button', { name });

const saveRequests = ({ sandbox }: App) => sandbox.sent().filter(({ path }) => path.includes('/add-'));

async function upload(page: Page, name: string) {
  await choosePicture(button(page, `上传${name}`));
  await expect(button(page, name)).toBeVisible();
}

async function submit(page: Page) {
  await pageButton(page, '提交').click();
  await expectText(page, '确认提交?');
  await lastButton(page, '确定').dblclick();
}

test('each page is saved before the next one opens, and going back leads through the previous pages', async ({
  app,
  page,
}) => {
  await open(app);
  await checkScreen(page, '以免影响激活审核');
  await field(page, '场馆名称').fill('');
  await pageButton(page, '请填写场馆名称').click();
  await expect(field(page, '场馆名称')).toBeFocused();
  await field(page, '场馆名称').fill('东湖新馆');
  await field(page, '邀请码').fill('1234');
  const release = app.sandbox.holdReplies(saveInfoPath);
  await pageButton(page, '下一步').dblclick();
  release();
  await expectText(page, '您的邀请码有误');
  await expect(field(page, '邀请码')).toBeFocused();
  await field(page, '邀请码').fill('');
  await expect(page.getByText('您的邀请码有误')).toHaveCount(0);
  await tapTwice(pageButton(page, '下一步'));
  await expectTab(page, '营业信息');
  await checkScreen(page, '营业时间与价格');
  expect(sentParams(app, saveInfoPath)).toHaveLength(2);

  await field(page, '片场总数').fill('81');
  await pick(page, '请选择片场');
  await expectText(page, '片场总数最多80片');
  await field(page, '片场总数').fill('1');
  await pick(page, '请选择片场');
  await checkScreen(page, '2号片场、3号片场、4号片场');
  await lastButton(page, '取消').click();
  await field(page, '片场总数').fill('4');
  await back(page);
  await expectTab(page, '场馆信息');
  await back(page);
  await expectText(page, '确定退出？');
  await lastButton(page, '取消').click();
  expect(sentParams(app, saveBusinessPath)).toEqual([]);
  await tab(page, '营业信息').click();
  await pick(page, '请选择片场', '确定');
  await page.getByLabel('价格').fill('45');
  app.sandbox.reply(saveBusinessPath, { code: 400, message: '服务器繁忙' });
  await pageButton(page, '下一步').click();
  await expectText(page, '信息保存失败，请稍后重试');
  await expectTab(page, '营业信息');

  await back(page);
  await expectTab(page, '场馆信息');
  await back(page);
  await expectText(page, '确定退出？');
  await lastButton(page, '取消').click();
  app.sandbox.reply(saveBusinessPath);
  await page.goBack();
  await expect.poll(() => stack(page)).toEqual([]);
});

test('a rejected application is corrected, signed again and submitted', async ({ app, page }) => {
  await app.open();
  await app.agree();
  await app.signIn('13800000007');
  await button(page, '去修改').click();
  await expectTab(page, '经营资质');
  await checkScreen(page, '营业执照已过期，请重新上传');
  await button(page, '证件范例').click();
  await checkScreen(page, '复印件需要加盖印章');
  await button(page, '保存到本地').click();
  await expectText(page, '已保存到相册中');
  await back(page);
  await tab(page, '视频签约').click();
  await checkScreen(page, '视频声音太小，请重新录制');
  await pageButton(page, '视频签约').click();
  await expectText(page, '请填写正确的经营资质信息');
  await button(page, '删除营业执照').click();
  await upload(page, '营业执照');
  await expect(page.getByText('营业执照已过期，请重新上传')).toHaveCount(0);

  // A new licence needs a new video.
  await pageButton(page, '下一步').click();
  await pageButton(page, '视频签约').click();
  await recordVideo(page);
  await expectText(page, '并于2026年05月13日');
  expect(await stack(page)).toEqual(['ApplyIndexPage']);
  await checkScreen(page, '完成视频签约');
  for (const view of [page.getByText(/完成视频签约$/), pageButton(page, '查看')]) {
    await view.click();
    await expect(button(page, '重录')).toBeVisible();
    await back(page);
  }
  app.sandbox.loseReply(submitPath);
  await submit(page);
  await expect(tab(page, '视频签约')).toBeHidden();
  expect([app.sandbox.world.venue(107)!.apply_status, sentParams(app, submitPath).length]).toEqual([1, 1]);
});

test('an application can be submitted after failed attempts, with the latest input', async ({
  app,
  page,
}) => {
  await open(app);
  await field(page, '场馆地址').fill('东湖南路13号');
  await tab(page, '视频签约').click();
  await checkScreen(page, 'Kovan场馆《AI机器人安装协议》');

  app.sandbox.reply(saveInfoPath, { code: 400, message: '服务器繁忙' });
  await submit(page);
  await expectText(page, '信息保存失败，请稍后重试');
  app.sandbox.reply(saveInfoPath);
  app.sandbox.reply(submitPath, { code: 400, message: '信息有误', data: { stadium: '场馆地址不存在' } });
  await submit(page);
  await expectTab(page, '场馆信息');
  await checkScreen(page, '*场馆地址不存在');
  await tab(page, '视频签约').click();
  app.sandbox.reply(submitPath, { code: 400, message: '请稍后再提交' });
  await submit(page);
  await expectText(page, '请稍后再提交');

  app.sandbox.reply(submitPath);
  await submit(page);
  await expect(tab(page, '视频签约')).toBeHidden();
  expect(app.sandbox.world.venue(107)).toMatchObject({ apply_status: 1, addr: '东湖南路13号' });
  expect(app.sandbox.sent().findLast(({ path }) => path.startsWith('stadium-enter-manage/'))?.path).toBe(
    submitPath,
  );
});

test('unsaved input survives a restart, and is saved only when the manager goes back', async ({
  app,
  page,
}) => {
  app.sandbox.reply('stadium-enter-manage/info', { code: 400, message: '服务器繁忙' });
  await open(app);
  await expectText(page, '服务器繁忙');
  app.sandbox.reply('stadium-enter-manage/info');
  await button(page, '重试').click();

  await field(page, '场馆名称').fill('东湖新馆');
  await tab(page, '营业信息').click();
  await page.getByLabel('价格').fill('45.5');
  await page.evaluate(() => (window as any).kovanSimulation.emit('device.background'));
  await app.open('/ApplyBusinessPage');
  await expect(page.getByLabel('价格')).toHaveValue('45.5');
  await tab(page, '场馆信息').click();
  await expect(field(page, '场馆名称')).toHaveValue('东湖新馆');
  expect([sentParams(app, saveInfoPath), sentParams(app, saveBusinessPath)]).toEqual([[], []]);
  await back(page);
  await expect.poll(() => stack(page)).toEqual([]);
  await expect.poll(() => saveRequests(app)).toHaveLength(3);

  await app.open('/ApplyVideoSignPage');
  await checkScreen(page, '对准脸型在30秒内完成复述上面的文字录制，协议才签约成功');
});

test('overlapping prices need a confirmation, however the manager leaves the page', async ({ app, page }) => {
  const { prices } = app.sandbox.world;
  prices.push({ ...prices.find(({ stadium_id }) => stadium_id === 107)!, id: 9001 });
  await open(app);
  await tab(page, '营业信息').click();
  await pageButton(page, '下一步').click();
  await expectTab(page, '经营资质');
  await tab(page, '营业信息').click();
  await page.getByLabel('价格').last().fill('45.5');
  const waysToLeave = [
    () => pageButton(page, '下一步').click(),
    async () => {
      await tab(page, '场馆信息').click();
      await back(page);
    },
    async () => {
      await tab(page, '视频签约').click();
      await pageButton(page, '提交').click();
    },
  ];
  for (const leavePage of waysToLeave) {
    await leavePage();
    await expectText(page, '第1、2项的时段重叠');
    await button(page, '返回修改').click();
    await expectTab(page, '营业信息');
  }
  expect(sentParams(app, saveBusinessPath)).toEqual([]);
  await pageButton(page, '下一步').click();
  await button(page, '仍要保存').click();
  await expectTab(page, '经营资质');
  await tab(page, '视频签约').click();
  await submit(page);
  await expect(tab(page, '视频签约')).toBeHidden();
});

test('a link cannot open the application of an approved venue, even if its record is already loaded', async ({
  app,
  page,
}) => {
  await app.open('/StadiumManageStadiumInfoPage');
  await app.agree();
  await app.signIn('13800000002');
  await expectText(page, '场馆描述');
  await openRoute(page, 'ApplyIndexPage');
  await expectText(page, '您的场馆已入驻，无需申请');
});

/**
 * Taps a row. With `button`, also calls `choose` with the picker that opens, then taps the picker's button of
 * that name.
 */
async function pick(
  page: Page,
  row: string,
  button?: string,
  choose?: (dialog: Locator) => Promise<unknown>,
) {
  await page.getByText(row).first().click();
  if (!button) return;
  const dialog = page.getByRole('dialog');
  await choose?.(dialog);
  await dialog.getByRole('button', { name: button }).click();
  await expect(dialog).toHaveCount(0);
}

test('a new venue is published once it is complete, and its first application is signed and submitted', async ({
  app,
  page,
}) => {
  test.slow();
  await app.open();
  await app.agree();
  await app.signIn('13800000006');
  await lastButton(page, '创建场馆').click();
  await checkScreen(page, '法人信息');
  const type = (name: string, text: string) => field(page, name).fill(text);
  await type('场馆名称', '河畔羽毛球馆');
  await pageButton(page, '下一步').click();
  // Don't let Playwright scroll: it retries a click that comes too early, and its scrolling would turn back
  // to the previous page.
  await page.getByRole('radio', { name: '无' }).click({ scroll: 'none' });
  await type('片场总数', '3');
  await pick(page, '请选择星期', '确定', (days) => days.getByText('周六').click());
  await pick(page, '请选择时段', '确定', (hours) => hours.getByLabel('结束时间').getByText('03:00').click());
  await pick(page, '请选择片场', '确定');
  await type('价格', '35.5');
  await pageButton(page, '确定').click();
  await checkScreen(page, '请填写订场电话');

  await type('订场电话', '010-64789999');
  await pick(page, '请选择场馆所在地区', '确定');
  await type('场馆地址', '河畔路1号');
  await pick(page, '请选择建馆时间', '确定');
  await type('联系人', '周文斌');
  await page.getByRole('radio', { name: '先生' }).click();
  await type('联系人手机', '13800000006');
  await expect(field(page, '联系人手机')).toHaveValue('138 0000 0006');
  await pageButton(page, '下一步').click();
  await pageButton(page, '确定').click();
  await expectText(page, '*法人身份证(正面)未填写');
  await upload(page, '法人身份证人像面(正面)');
  await pageButton(page, '下一步').click();
  await pageButton(page, '确定').click();
  await checkScreen(page, '重要提示');
  await lastButton(page, '确定').dblclick();
  await checkScreen(page, '创建成功');
  expect(app.sandbox.world.venues.at(-1)).toMatchObject({ name: '河畔羽毛球馆', status: 2 });
  expect(sentParams(app, saveInfoPath).at(-1)).toMatchObject({ phone: '13800000006' });
  expect(saveRequests(app).at(-1)).toMatchObject({ path: saveBusinessPath, params: { is_online: '1' } });

  await button(page, '返回首页').click();
  await lastButton(page, '申请「安装AI机器人」').click();
  await expectTab(page, '经营资质');
  for (const name of ['营业执照', '法人身份证国徽面(反面)', '法人手持身份证人像面(正面)'])
    await upload(page, name);
  await pageButton(page, '下一步').click();
  await readAndTick(page);
  await pageButton(page, '视频签约').click();
  await recordVideo(page);
  await expectText(page, '完成视频签约');
  await submit(page);
  await expect(tab(page, '视频签约')).toBeHidden();
  expect(app.sandbox.world.venues.at(-1)).toMatchObject({ name: '河畔羽毛球馆', apply_status: 1 });
});

test('the entry agreement can be opened by a link and signed with a video', async ({ app, page }) => {
  test.slow();
  const sign = 'stadium-enter-manage/add-stadium-sign-agree';
  await open(app, 'BookingEnterAgree');
  await button(page, '视频签约').click();
  await expectText(page, '请先确认协议');
  await page.getByRole('checkbox').click();
  await button(page, '视频签约').click();
  await expectText(page, '我已审阅');
  await recordVideo(page);
  await expectText(page, '完成视频签约');
  expect(sentParams(app, sign)).toMatchObject([{ stadium_id: '107', sign_video_duration: '10' }]);
});

test('a swipe from the right edge opens the menu, and going back closes the menu first', async ({
  app,
  page,
}) => {
  await app.open();
  await app.agree();
  await app.signIn('13800000007');
  await button(page, '去修改').click();
  await expectTab(page, '经营资质');
  const finger = await createFinger(page);
  // Retry, since a screen that is still sliding in ignores swipes.
  await expect(async () => {
    await finger.drag(370, 500, { x: -250 });
    await expect(page.getByText('我的消息')).toBeVisible({ timeout: 1000 });
  }).toPass();
  await page.goBack();
  await expect(page.getByText('我的消息')).toHaveCount(0);
  await expectTab(page, '经营资质');
});

test('opening a page about the current venue keeps the input of the application underneath', async ({
  app,
  page,
}) => {
  const staff = { user: 7, role_id: 2, role_name: '馆长' };
  app.sandbox.world.venue(102)!.staff.push(staff);
  app.sandbox.world.venue(107)!.apply_status = 0;
  await app.open();
  await app.agree();
  await app.signIn('13800000007');
  await page.getByText('城东羽毛球俱乐部').click();
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await openRoute(page, 'ApplyIndexPage', { stadiumId: 107 });
  await field(page, '场馆名称').fill('东湖新馆');
  await tab(page, '营业信息').click();
  await page.getByLabel('价格').fill('45.5');

  await openRoute(page, 'StadiumManageBusinessInfoPage');
  await expect.poll(() => sentParams(app, 'stadium-enter-manage/info').at(-1)?.stadium_id).toBe('102');
  await back(page);
  await expect(page.getByLabel('价格')).toHaveValue('45.5');
  await tab(page, '场馆信息').click();
  await expect(field(page, '场馆名称')).toHaveValue('东湖新馆');
  expect([sentParams(app, saveInfoPath), sentParams(app, saveBusinessPath)]).toEqual([[], []]);
});

test('opening a page about the current venue keeps the input for a new venue underneath', async ({
  app,
  page,
}) => {
  await app.open();
  await app.agree();
  await app.signIn('13800000006');
  await button(page, '创建场馆').click();
  await field(page, '场馆名称').fill('东湖新馆');
  await openRoute(page, 'StadiumManageBusinessInfoPage');
  await expect(field(page, '场馆名称')).toHaveCount(0);
  await back(page);
  await expect(field(page, '场馆名称')).toHaveValue('东湖新馆');
});
