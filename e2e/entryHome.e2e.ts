import type { Page } from '@playwright/test';
import { applicationOf } from '../sandbox/areas/venue/application';
import { refusePaper, resetPapers } from '../sandbox/areas/venue/qualification';
import { decisions } from '../sandbox/areas/venue/review';
import { listed } from '../sandbox/data/venues';
import { type App, expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  chooseVenue,
  enterVenue,
  expectText,
  field,
  lastButton,
  openAsStaff,
  openRoute,
  receivePush,
  sentParams,
  stack,
  tab,
} from './steps';

const [record, stage, install] = [
  'stadium-enter-manage/info',
  'stadium/check-apply-stage',
  'stadium-enter-manage/apply-install-ai',
];

/**
 * Signs in as the manager of venue 107, after setting `venueFields` on that venue. Without them, signs in as
 * a user who has no venue.
 */
async function open(app: App, venueFields?: object) {
  Object.assign(app.sandbox.world.venue(107)!, venueFields);
  await app.open();
  await app.agree();
  await app.signIn(venueFields ? '13800000007' : '13800000006');
}

/** Closes the menu with Escape. The menu reacts to the key only once the page on top of it has closed. */
async function closeMenu(page: Page) {
  await expect.poll(() => stack(page)).not.toContain('NoticeMessage');
  await page.keyboard.press('Escape');
  await expect(page.getByRole('navigation', { name: '侧边栏' })).toHaveCount(0);
}

/** Makes the platform decide about venue 107 and pushes the result to the phone. */
async function decide(app: App, decision: string) {
  const { decide, push } = decisions[decision]!;
  decide(app.sandbox.world.venue(107)!, app.sandbox.world);
  await receivePush(app, push, 107);
}

const rejectionNotice = (app: App) =>
  app.page.getByText('审核未通过', { exact: true }).locator('visible=true');
const underReview = { apply_status: 1, is_fill_qualification: 1 };

test('a manager without a venue is guided to create one', async ({ app, page }) => {
  await open(app);
  await checkScreen(page, '将您的场馆创建到AI机器人球友端！');
  await button(page, '菜单，有新消息').click();
  await button(page, '我的消息，有新消息').click();
  await expectText(page, '暂无信息');
  await page.goBack();
  await expect(button(page, '我的消息')).toBeVisible();
  await closeMenu(page);
  await expect(button(page, '菜单')).toBeVisible();
  await button(page, '申请「安装AI机器人」').click();
  await checkScreen(page, '无法申请「安装AI机器人」');
  await lastButton(page, '取消').click();
  await button(page, '切换到经营管理系统').click();
  await lastButton(page, '好的').click();
  await expectText(page, '无法使用经营管理系统');
  app.sandbox.reply(record, { code: 500, message: '服务器忙' });
  await lastButton(page, '创建场馆').click();
  await expectText(page, '服务器忙');
  app.sandbox.reply(record);
  await button(page, '创建场馆').dblclick();
  await expect.poll(() => sentParams(app, record)).toMatchObject([{ is_create: '1' }, { is_create: '1' }]);
});

test('a rejection opens one dialog, and its reasons stay on the home screen', async ({ app, page }) => {
  await open(app, underReview);
  await checkScreen(page, '审核中，请注意查收短信通知');
  await decide(app, 'video');
  await expectText(page, '「安装AI机器人」申请审核未通过');
  await expect(page.getByRole('dialog')).toHaveCount(1);
  await page.keyboard.press('Escape');
  await lastButton(page, '稍后处理').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await checkScreen(page, '视频声音太小，请重新录制');
  await expect(rejectionNotice(app)).toHaveCount(1);
  await button(page, '修改安装申请').click();
  await expect.poll(() => sentParams(app, record).at(-1)).toMatchObject({ stadium_id: '107' });
});

test('a rejected application is submitted again, reviewed and rejected once more', async ({ app, page }) => {
  const { world } = app.sandbox;
  applicationOf(world, world.venue(107)!).sign_video = '';
  refusePaper(world, world.venue(107)!, { business_license_pic: '' });
  await open(app, {});
  await lastButton(page, '去修改').click();
  await tab(page, '视频签约').click();
  await lastButton(page, '提交').click();
  await lastButton(page, '确定').click();
  await checkScreen(page, '再次提交');
  await button(page, '完成').click();
  await expect(button(page, '查看审核进度')).toBeVisible();
  await expect.poll(() => stack(page)).toEqual([]);
  await page.waitForTimeout(500);
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await button(page, '查看审核进度').click();
  await expectText(page, '再次提交');
  await decide(app, 'licence');
  await lastButton(page, '去修改').click();
  await tab(page, '场馆信息').click();
  await page.goBack();
  await expect(button(page, '修改安装申请')).toBeVisible();
  await page.waitForTimeout(500);
  await expect(page.getByText('网络异常')).toHaveCount(0);
});

test('an application still opens if an order arrives while it is loading', async ({ app, page }) => {
  await open(app, { ...listed, apply_status: 0 });
  const apply = button(page, '申请「安装AI机器人」');
  await expect(apply).toBeVisible();
  const release = app.sandbox.holdReplies(record);
  const { length } = sentParams(app, record);
  await apply.click();
  await expect.poll(() => sentParams(app, record).length).toBeGreaterThan(length);
  app.sandbox.world.venue(107)!.new_bill_count = 1;
  await receivePush(app, '新订单', 107);
  await expectText(page, '您有1个新订单');
  release();
  await expect(tab(page, '场馆信息')).toBeVisible();
});

test('an unfinished venue can be completed, and can then apply for the robots', async ({ app, page }) => {
  const { world } = app.sandbox;
  applicationOf(world, Object.assign(world.venue(107)!, { apply_status: 0 }));
  await open(app, { status: 0, is_wechat_stadium: 0 });
  await checkScreen(page, '未创建完成');
  await button(page, /^我的场馆/).click();
  await expect(tab(page, '场馆信息')).toBeVisible();
  await back(page);
  await button(page, '创建场馆').click();
  await tab(page, '营业信息').click();
  await lastButton(page, '确定').click();
  await expectText(page, '重要提示');
  await lastButton(page, '确定').click();
  await checkScreen(page, '创建成功');
  await button(page, '返回首页').dblclick();
  await expectText(page, '您的场馆已被AI机器人收录！');
  await expect(button(page, '申请「安装AI机器人」')).toBeVisible();
  await expect.poll(() => stack(page)).toEqual([]);
});

test('an approval opens the page on which the robot is activated', async ({ app, page }) => {
  await open(app, underReview);
  await expectText(page, '审核中');
  await decide(app, 'approve');
  await expect(button(page, '激活')).toBeVisible();
  await expect.poll(() => stack(page)).toEqual(['JoinApplySucceedPage']);
});

test('an approval does not interrupt a phone booking', async ({ app, page }) => {
  await open(app, underReview);
  await expectText(page, '审核中');
  await openRoute(page, 'HandBooking');
  await field(page, '订场球友手机').fill('13910010009');
  await decide(app, 'approve');
  await expect.poll(() => sentParams(app, 'app-log/add').length).toBeGreaterThan(0);
  await expect(field(page, '订场球友手机')).toHaveValue('139 1001 0009');
  await back(page);
  await expect(button(page, '激活')).toBeVisible();
});

test('a review that needs documents or a new video leads to the right page', async ({ app, page }) => {
  const venue = app.sandbox.world.venue(107)!;
  resetPapers(app.sandbox.world, venue, 'none');
  await open(app, { ...underReview, is_fill_qualification: 0 });
  await button(page, '查看审核进度').click();
  await expectText(page, '请补充经营资质，以便平台及时审核');
  resetPapers(app.sandbox.world, venue, 'usual');
  venue.detail.sign_video = '';
  await button(page, '立即补充').click();
  await expect(tab(page, '经营资质')).toHaveAttribute('aria-selected', 'true');
  await tab(page, '场馆信息').click();
  await back(page);
  await checkScreen(page, '请重新录制签约视频，以便平台及时审核');
  await button(page, '立即补充').click();
  await expect(tab(page, '视频签约')).toHaveAttribute('aria-selected', 'true');
});

test('once the review has passed, the manager can request the installation', async ({ app, page }) => {
  const venue = app.sandbox.world.venue(107)!;
  resetPapers(app.sandbox.world, venue, 'none');
  await open(app, { ...underReview, is_fill_qualification: 0 });
  await button(page, '查看审核进度').click();
  await checkScreen(page, '请补充经营资质，以便平台及时审核');
  await expect(button(page, '立即补充')).toBeVisible();
  await page.goBack();

  venue.apply_stage = 2;
  app.sandbox.reply(stage, { code: 500, message: '服务器忙' });
  await button(page, '查看审核进度').click();
  await expectText(page, '服务器忙');
  app.sandbox.reply(stage);
  await button(page, '查看审核进度').dblclick();
  await checkScreen(page, '申请成功！');
  await button(page, '通知工程师安装AI机器人').click();
  await expectText(page, '请勾选是否已安装带宽');
  await page.getByRole('checkbox').click();
  app.sandbox.reply(install, { code: 500, message: '服务器忙' });
  await button(page, '通知工程师安装AI机器人').click();
  await lastButton(page, '确定').click();
  await expectText(page, '服务器忙');
  app.sandbox.reply(install);
  await button(page, '通知工程师安装AI机器人').click();
  await lastButton(page, '确定').dblclick();
  await checkScreen(page, '已通知工程师为您安装AI机器人！');
  expect(sentParams(app, install)).toMatchObject([{ stadium_id: '107' }, { stadium_id: '107' }]);
  await button(page, '返回首页').click();
  await expectText(page, '已通知工程师');
  await expect.poll(() => stack(page)).toEqual([]);
});

test('going back from the installation request leads home, even if the app started there', async ({
  app,
  page,
}) => {
  await open(app, { ...underReview, apply_stage: 2 });
  await expectText(page, '通知工程师安装AI机器人');
  await back(page);
  await expectText(page, 'Hello,');
  await expect.poll(() => stack(page)).toEqual([]);
});

test('staff can open the application only if they may edit the venue', async ({ app, page }) => {
  const { world } = app.sandbox;
  const clerk = { user: 3, role_id: 7, role_name: '店员', permissions: 'stadium-addbill' };
  for (const venue of world.venues) venue.staff = venue.staff.filter(({ user }) => user !== 3);
  Object.assign(world.venue(107)!, { apply_status: 3, staff: [clerk] });
  await openAsStaff(app);
  await checkScreen(page, '切换到经营管理系统');
  await page.evaluate(() => (globalThis as any).__navigation?.navigate('ApplyIndexPage'));
  await expectText(page, '无权限访问');
  await page.goBack();
  await expect(button(page, '修改安装申请')).toHaveCount(0);
  await expect(rejectionNotice(app)).toHaveCount(0);
  expect(sentParams(app, record)).toEqual([]);
  await button(page, /^我的场馆/).click();
  await expectText(page, '场馆账户');
  await page.goBack();

  clerk.permissions = 'stadium-info';
  await button(page, '修改安装申请').click();
  await expect.poll(() => stack(page)).toEqual(['ApplyIndexPage']);
});

test('the home screen explains that a venue was taken offline', async ({ app, page }) => {
  await open(app, { apply_status: 0, stadium_status: 0, his_bill_count: 2 });
  await checkScreen(page, '您错过2个订单');
  await button(page, /^我的场馆/).click();
  await checkScreen(page, '球友也无法在网上搜索到您的场馆');
  await lastButton(page, '知道了').click();
  await expectText(page, '场馆账户');
});

test('the home screen of a rejected venue opens on top of that of an approved one', async ({ app, page }) => {
  const staff = { user: 7, role_id: 2, role_name: '馆长' };
  app.sandbox.world.venue(102)!.staff.push(staff);
  await open(app, {});
  await page.getByText('城东羽毛球俱乐部').click();
  await expect(page.getByLabel('添加订场')).toBeVisible();
  for (const name of ['东湖羽毛球馆', '城东羽毛球俱乐部']) {
    await chooseVenue(page, name);
    if (name !== '东湖羽毛球馆') continue;
    await lastButton(page, '稍后处理').click();
    await lastButton(page, /^菜单/).click();
    await lastButton(page, /^我的消息/).click();
    await expect
      .poll(() => sentParams(app, 'notification/list-v2').at(-1))
      .toMatchObject({ stadium_id: '107' });
    await lastButton(page, /^财务消息/).click();
    await page
      .getByText(/^转出时间/)
      .first()
      .click();
    await expect.poll(async () => (await stack(page))?.at(-1)).toBe('SettledAccountDetail');
    for (let steps = 0; steps < 3; steps++) await back(page);
    await expect.poll(() => stack(page)).toEqual(['IntroIndexUnEntryPage']);
    await closeMenu(page);
  }
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await expect.poll(() => stack(page)).toEqual([]);
});

test('the applications of two venues keep their own progress', async ({ app, page }) => {
  const staff = [{ user: 7, role_id: 2, role_name: '馆长' }];
  Object.assign(app.sandbox.world.venue(102)!, { ...underReview, apply_stage: 2, staff });
  await open(app, {});
  await page.getByText('东湖羽毛球馆').click();
  await lastButton(page, '稍后处理').click();
  await chooseVenue(page, '城东羽毛球俱乐部');
  await expectText(page, '申请成功！');
  await chooseVenue(page, '东湖羽毛球馆');
  await lastButton(page, '稍后处理').click();
  await expect(button(page, '修改安装申请')).toBeVisible();

  await chooseVenue(page, '城东羽毛球俱乐部');
  await button(page, '查看审核进度').click();
  await page.getByRole('checkbox').click();
  await button(page, '通知工程师安装AI机器人').click();
  await lastButton(page, '确定').click();
  await button(page, '返回首页').click();
  await expectText(page, '已通知工程师');
  await expect.poll(() => stack(page)).toEqual(['IntroIndexUnEntryPage']);
});

test('maintenance opened from an announcement is paid for the venue on screen, not the one underneath', async ({
  app,
  page,
}) => {
  Object.assign(app.sandbox.world.venue(101)!, { ...listed, apply_status: 0 });
  app.sandbox.reply('announcement/list', {
    code: 200,
    data: [{ title: '运维服务即将到期', content: 'devops' }],
  });
  await enterVenue(app, '城东羽毛球俱乐部');
  // Switches to another venue, as 切换 in the menu does.
  await openRoute(page, 'IntroIndexUnEntryPage', { stadiumId: 101 });
  await expectText(page, '我的场馆');
  await page.getByLabel('运维服务即将到期').last().click();
  await expect.poll(() => stack(page)).toEqual(['IntroIndexUnEntryPage', 'StadiumDevopsOrder']);
  await page.getByRole('checkbox').check();
  await page.getByRole('button', { name: /支付/ }).last().click();
  await expect
    .poll(() => sentParams(app, 'payment/stadium-devops-recharge'))
    .toMatchObject([{ stadium_id: '101' }]);
});
