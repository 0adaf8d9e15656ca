import { expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  enterVenue,
  expectText,
  field,
  lastButton,
  openFromAITab,
  openRoute,
  sentParams,
  showTab,
  stack,
} from './steps';

test('printed materials can be selected, ordered only once and paid for, and appear in the records', async ({
  app,
  page,
}) => {
  await openFromAITab(app, '物料制作');
  await checkScreen(page, '片场编号：');
  await button(page, '订制').click({ force: true });
  await expectText(page, '至少选择一种物料');
  const plusButton = (name: string) =>
    page.getByRole('group', { name }).getByRole('button', { name: '增加' });
  await plusButton('场馆片场牌').dblclick();
  await plusButton('场馆宣传X架').click();
  await expectText(page, '已选2种物料');
  await button(page, '订制').click();

  const address = field(page, '收件地址');
  await address.fill('河北省沧州市运河区解放西路颐和广场B座地下一层羽毛球馆前台转交王馆长收');
  expect(
    await address.evaluate((box) => [box.scrollWidth - box.clientWidth, box.scrollHeight - box.clientHeight]),
  ).toEqual([0, 0]);
  await page.keyboard.press('Enter');
  await expect(field(page, '收件人')).toBeFocused();
  await field(page, '手机号').fill('031767891234');
  await expect(field(page, '手机号')).toHaveValue('0317-6789 1234');
  await checkScreen(page, '¥320.00');
  const release = app.sandbox.holdReplies('products/checkout');
  await button(page, '付款').dblclick();
  release();
  await button(page, '成功').click();
  await checkScreen(page, '定制成功');
  expect(sentParams(app, 'products/checkout')).toEqual([expect.objectContaining({ mobile: '031767891234' })]);
  await back(page);
  await expect.poll(() => stack(page)).toEqual([]);

  await lastButton(page, '物料制作').click();
  await button(page, '订制记录').click();
  await checkScreen(page, '定制时间：2026.05.13');
  await lastButton(page, /2026\.05\.13/).click();
  await checkScreen(page, '120.00元/套 * 2套');
  await expect(button(page, '付款')).toHaveCount(0);
});

test('at a WeChat venue, finishing an order of materials leads to 我的场馆, and from there back home', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  await openRoute(page, 'StadiumPublicitySucceed');
  await button(page, '知道了').click();
  await expect.poll(() => stack(page)).toEqual(['WechatStadiumManagePage']);
  await back(page);
  await expect.poll(() => stack(page)).toEqual([]);
});

test('the QR code for players can be shared and saved, and each tap on 刷新 moves the venue up in the ranking', async ({
  app,
  page,
}) => {
  await openFromAITab(app, '生成小程序二维码');
  await expect(page.getByLabel('场馆专用二维码')).toBeVisible();
  await button(page, '分享').click();
  await button(page, '朋友圈').click();
  await expect(page.getByRole('dialog', { name: '分享到朋友圈' })).toContainText('/qrcode/101.png');
  await button(page, '成功').click();
  const download = page.waitForEvent('download');
  await button(page, '下载').click();
  await download;
  await expectText(page, '已保存到相册');
  await back(page);

  await showTab(page, '管理');
  await lastButton(page, /场馆城市排名/).click();
  const release = app.sandbox.holdReplies('stadium/add-rank');
  await button(page, '刷新').dblclick();
  release();
  await checkScreen(page, '刷新成功');
  expect(sentParams(app, 'stadium/add-rank')).toHaveLength(2);
});

test("the preview shows the venue's page for players, and its booking options stay visible when scrolling", async ({
  app,
  page,
}) => {
  app.sandbox.world.venue(101)!.description = '周六全天比赛\n散客请提前预约';
  await enterVenue(app);
  await openRoute(page, 'StadiumManagePage');
  await button(page, '场馆首页预览').click();
  await checkScreen(page, '以下为球友端「Kovan运动App」场馆首页展示效果');
  await expectText(page, '周六全天比赛 散客请提前预约');
  await button(page, '展开').click();
  await expectText(page, '塑胶地板');
  await button(page, '场馆培训招生').click();
  await expectText(page, '如何发布线上培训招生');
  await button(page, '确定').click();

  await page.getByRole('radio', { name: '按人次订' }).last().click();
  await expectText(page, '元/人');
  await page.getByRole('radio', { name: '按小时订' }).last().click();
  await page.getByText('10号片场').last().scrollIntoViewIfNeeded();
  await expect(page.getByRole('radio', { name: '按小时订' }).last()).toBeInViewport();
});
