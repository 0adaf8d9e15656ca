import type { Page } from '@playwright/test';
import { pushMessage } from '../sandbox/areas/messages/push';
import { type App, expect, test } from './app';
import { expectAccessible } from './axe';
import { receivePush, returnToApp } from './steps';

const list = 'notification/list-v2';
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const back = (page: Page) => button(page, '返回').last().click();
const toastWith = (page: Page, text: string) => page.getByRole('alert').getByText(text);

/** Opens the AI venue's message centre from the side menu, as its manager or as staff. */
async function openCentre(app: App, isStaff = false) {
  const { page } = app;
  await app.open();
  await app.agree();
  if (isStaff) await page.getByText('子账号登录').click();
  await app.signIn(isStaff ? '13800000003' : '13800000001');
  if (!isStaff) await page.getByText('飞羽智能羽毛球馆').click();
  await page.getByLabel('菜单，有新消息').click();
  await button(page, /我的消息/).click();
  await expect(button(page, /系统消息/)).toBeVisible();
}

test('reading messages removes the unread dots one by one, and finally the mark on the menu', async ({
  app,
  page,
}) => {
  await openCentre(app);
  const dots = page.getByRole('img', { name: '有新消息' });
  await expect(dots).toHaveCount(3);
  await expectAccessible(page);

  await button(page, /订单消息/).click();
  await expect(page.getByText('联系人').first()).toBeVisible();
  await expectAccessible(page);
  await expect(async () => {
    await page.mouse.move(180, 400);
    await page.mouse.wheel(0, 3000);
    await expect(page.getByText('已全部加载')).toBeInViewport({ timeout: 500 });
  }).toPass();
  const requests = app.sandbox.sent(list).map(({ params }) => params);
  expect(requests[0]).not.toHaveProperty('list_type');
  expect(requests.slice(1)).toMatchObject(
    ['1', '2', '3'].map((page) => ({ page, page_size: '10', list_type: '3', stadium_id: '101' })),
  );

  const release = app.sandbox.holdReplies('notification/status');
  await back(page);
  await expect(button(page, /系统消息/)).toBeVisible();
  await expect(dots).toHaveCount(0);
  release();
  await expect(dots).toHaveCount(2);

  await button(page, /系统消息/).click();
  await expect(page.getByText('场馆经营周报')).toBeVisible();
  await back(page);
  await expect(dots).toHaveCount(1);
  await button(page, /球友反馈/).click();
  await expect(page.getByText('羽毛球小张的反馈')).toBeVisible();
  await back(page);
  await expect(button(page, /系统消息/)).toBeVisible();
  await back(page);
  await expect(page.getByLabel('菜单', { exact: true })).toBeAttached();
});

test('an open message centre shows new messages, also after the app was in the background', async ({
  app,
  page,
}) => {
  await openCentre(app);
  const dots = page.getByRole('img', { name: '有新消息' });
  await button(page, /订单消息/).click();
  await expect(page.getByText('联系人').first()).toBeVisible();
  await back(page);
  await expect(dots).toHaveCount(2);
  await receivePush(app, '新订单', 101);
  await expect(dots).toHaveCount(3);
  // The next message arrives while the list is open, so it is still unread when the list closes.
  await button(page, /订单消息/).click();
  await expect(page.getByText('联系人').first()).toBeVisible();
  await receivePush(app, '穿线订单', 101);
  await back(page);
  await expect(dots).toHaveCount(3);
  pushMessage(app.sandbox.world, '会员卡充值', 101);
  await returnToApp(page);
  await expect(dots).toHaveCount(4);
});

test('each message opens what it is about', async ({ app, page }) => {
  test.slow();
  await openCentre(app);
  await button(page, /财务消息/).click();
  await expect(page.getByText('充值500元， 赠送50元')).toBeVisible();
  await expect(page.getByText('充值 2000元')).toBeVisible();
  await expect(page.getByText('您的Kovan余额已充值500元。')).toBeVisible();
  await expectAccessible(page);
  app.sandbox.reply('settlement-record/info', { code: 500, message: '服务器繁忙' });
  const settlement = button(page, /转出时间/).first();
  await settlement.click();
  await expect(page.getByText('服务器繁忙')).toBeVisible();
  app.sandbox.reply('settlement-record/info');
  await settlement.click();
  await expect(page.getByText('订场收入')).toBeVisible();
  await back(page);
  await back(page);

  await button(page, /球友反馈/).click();
  await button(page, /羽毛球小张的反馈/).click();
  await page.getByLabel('回复', { exact: true }).fill('已经换好了');
  const before = app.sandbox.sent(list).length;
  await button(page, '提交').click();
  await expect
    .poll(() => app.sandbox.sent(list).slice(before))
    .toMatchObject([{ params: { list_type: '2' } }]);
  await back(page);
  await expect(button(page, /羽毛球小张的反馈/)).toBeVisible();
  await expectAccessible(page);
  await back(page);

  await button(page, /商务消息/).click();
  await expect(page.getByText('已全部加载')).toBeVisible();
  await expect(page.getByText('查看详情')).toHaveCount(0);
  await back(page);

  await button(page, /营销消息/).click();
  await button(page, /查看详情/).click();
  await expect(page.getByRole('dialog', { name: '上线倒计时' })).toBeVisible();
  await page.keyboard.press('Escape');
  await back(page);

  await button(page, /系统消息/).click();
  await expect(button(page, '查看详情')).toHaveCount(3);
  await expectAccessible(page);
  await button(page, '查看详情').first().click();
  await expect(page.getByText('有阻挡物导致智能门不能自动关门')).toBeVisible();
  await page.keyboard.press('Escape');
  await expectAccessible(page);
  await button(page, '查看监控').click();
  await expect(page.getByRole('dialog', { name: '监控：正门' })).toBeVisible();
});

test('a report can be shared once its poster has loaded', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  const params = { code: 'report', stadium_id: '103', date: '2026-05-11', title: '别的标题', key: 'x' };
  app.sandbox.reply(list, () => [{ id: 1, list_type: 1, title: '周报', click: { params } }]);
  await app.open('/NoticeMessageList');
  app.sandbox.reply('notification/detail', { code: 500, message: '服务器繁忙' });
  const release = app.sandbox.holdReplies('notification/detail');
  await button(page, '查看详情').click();
  expect(app.sandbox.sent(list)[0]!.params.list_type).toBe('1');
  const share = button(page, '分享海报');
  await expect(share).toBeDisabled();
  await expect(page.getByRole('heading', { name: '系统消息' })).toBeVisible();
  release();
  await expect(page.getByText('服务器繁忙')).toBeVisible();
  await expectAccessible(page);

  app.sandbox.reply('notification/detail', () => '.elsewhere.test/gone');
  await button(page, '重试').click();
  await expect(page.getByText('海报暂时无法显示')).toBeVisible();
  await expect(share).toBeDisabled();

  app.sandbox.reply('notification/detail');
  await button(page, '重试').click();
  await expect(page.getByRole('img', { name: '海报' })).toBeVisible();
  expect(app.sandbox.sent('notification/detail').at(-1)!.params).toMatchObject(params);
  await expectAccessible(page);
  await share.click();
  await button(page, '朋友圈').click();
  const wechat = page.getByRole('dialog', { name: '分享到朋友圈' });
  await expect(wechat).toContainText('/data/reports/103/report-2026-05-11.png');
  await wechat.getByRole('button').first().click();
  await expect(page.getByText('分享至')).toBeHidden();
});

test('the message list copes with errors, empty responses and malformed entries', async ({ app, page }) => {
  await app.openAndSignIn('13800000002');
  const unknownTypes = Array.from({ length: 10 }, (_, id) => ({ id, list_type: 7 }));
  const malformed = [1, 2, 3, '4', 5, 6].map((list_type, id) => ({
    id,
    list_type,
    msg_sub_type: '2',
    title: { a: 1 },
    content: id ? null : '<img src=x onerror=alert(1)>',
    extra: id % 2 ? '{"vip_name":{"a":1},"url":[]}' : '{',
    click: { params: { code: 'Web', url: 'https://elsewhere.test' } },
  }));
  app.sandbox.reply(list, { code: 500, message: '服务器繁忙' }, () => []);
  await app.open('/NoticeMessageList?list_type=4');
  await button(page, '重试').click();
  await expect(page.getByText('暂无信息')).toBeVisible();

  app.sandbox.reply(list, ({ params }) => (params.page === '1' ? unknownTypes : malformed));
  await app.open('/NoticeMessageList');
  await expect(page.getByText('<img src=x onerror=alert(1)>')).toBeVisible();
  await expect(page.getByText('场馆会员卡余额')).toBeVisible();
  await expect(page.getByText('已全部加载')).toBeAttached();
  await expect(page.getByText(/查看详情|undefined|NaN|Invalid|object/)).toHaveCount(0);
});

test('a feedback ticket opens neither for staff without permission nor after leaving the list', async ({
  app,
  page,
}) => {
  await openCentre(app, true);
  await button(page, /球友反馈/).click();
  const card = button(page, /羽毛球小张的反馈/);
  await card.click();
  await expect(toastWith(page, '无权限访问')).toBeVisible();
  await expect(toastWith(page, '无权限访问')).toBeHidden();

  const release = app.sandbox.holdReplies('work-order/info');
  await card.click();
  await expect(page.getByText('加载中', { exact: true })).toBeVisible();
  await page.goBack();
  await expect(button(page, /系统消息/)).toBeVisible();
  release();
  await expect(page.getByText('加载中', { exact: true })).toBeHidden();
  expect(await toastWith(page, '无权限访问').count()).toBe(0);
});
