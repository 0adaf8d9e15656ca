import { expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  denyPermissions,
  enterVenue,
  expectText,
  openFromAITab,
  openRoute,
  selectAllContacts,
  sentParams,
  simulate,
  stack,
  tab,
} from './steps';

const [generate, push] = ['poster/generate', 'stadium-tessaro/send'];

test('the selected poster is shared, even while another tab is open', async ({ app, page }) => {
  await openFromAITab(app, '聚合营销');
  await tab(page, '招募会员').click();
  await page.getByRole('radio', { name: '海报2' }).click();
  await tab(page, '俱乐部推广').click();
  await expectText(page, '已选海报 俱乐部推广');
  await tab(page, '招募会员').click();
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(0);
  await checkScreen(page, '已选海报 俱乐部推广');

  const release = app.sandbox.holdReplies(generate);
  await button(page, '微信分享').dblclick();
  release();
  await button(page, '微信好友').click();
  await expect(page.getByRole('dialog', { name: '分享给微信好友' })).toContainText('/promotion/101-21.png');
  expect(sentParams(app, generate)).toEqual([
    expect.objectContaining({ id: '21', method: '2', mobiles: '' }),
  ]);
});

test('a poster can be sent to 3,000 contacts once the balance is topped up', async ({ app, page }) => {
  const [user] = app.sandbox.world.users;
  await openFromAITab(app, 'AI馆专用海报');
  const contacts = Array.from({ length: 3000 }, (_, at) => ({
    givenName: `球友${at}`,
    phoneNumbers: [{ number: String(13700000000 + at) }],
  }));
  await simulate(page, 'contacts.read', contacts);
  await button(page, '短信发送').click();
  await button(page, '发送').click();
  await expectText(page, '请先选择联系人');
  await selectAllContacts(page);
  await checkScreen(page, '已选3000人');
  await button(page, '发送').dblclick();
  await checkScreen(page, '需支付299.00元');
  user.withdraw_money = 100;
  await button(page, '确认继续').click();
  await expectText(page, '您的Kovan余额为1.00元');
  await button(page, '发送').click();
  await button(page, '去充值').click();
  await page.getByRole('checkbox').last().check();
  await button(page, '确认').click();
  await page.getByLabel('充值金额').fill('300');
  await button(page, '立即购买').click();
  await button(page, '成功').click();

  await button(page, '发送').click();
  await button(page, '确认继续').click();
  await checkScreen(page, '短信发送已提交');
  expect(user.withdraw_money).toBe(200);
  await button(page, '完成').click();
  await expect(page.getByRole('heading', { name: 'AI馆专用海报' })).toBeVisible();
  expect(await stack(page)).toEqual(['TemplatePickPage']);
});

test('the posters close if access to the contacts is declined, and access granted later takes effect', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  await denyPermissions(page);
  await simulate(page, 'contacts.read', [{ givenName: '安然', phoneNumbers: [{ number: '13700021001' }] }]);
  await openRoute(page, 'TemplatePickPage');
  await checkScreen(page, '方便您场馆招募球友的营销推广');
  await button(page, '不允许').click();
  await expect.poll(() => stack(page)).toEqual([]);

  await openRoute(page, 'TemplatePickPage');
  await button(page, '好').click();
  await button(page, '我知道了').click();
  await button(page, '短信发送').click();
  await checkScreen(page, '未能读取通讯录');
  await button(page, '重试').click();
  await button(page, '我知道了').click();
  await simulate(page, 'permissions.check', 'granted');
  await simulate(page, 'permissions.request', 'granted');
  await button(page, '重试').click();
  await expectText(page, '安然');
});

test('a marketing message keeps the recipients ticked in each audience, and double taps send it only once', async ({
  app,
  page,
}) => {
  const recipientCheckbox = (at: number) => page.getByRole('checkbox').nth(at);
  const next = async () => {
    await button(page, '下一步').click();
    await button(page, '知道了').click();
  };
  await openFromAITab(app, '精准营销');
  await page.getByRole('radio', { name: '活动赛事' }).click();
  await checkScreen(page, '请先填写营销内容');
  await button(page, '下一步').click();
  await expect(page.getByLabel('营销内容')).toBeFocused();
  await page.keyboard.type('周三');
  await button(page, '下一步').dblclick();
  await checkScreen(page, '精准营销推送规定');
  await button(page, '知道了').click();
  await checkScreen(page, '请先选择好友');
  for (const at of [0, 1]) await recipientCheckbox(at).click();
  await back(page);

  await page.getByRole('radio', { name: '场馆会员' }).click();
  await next();
  await recipientCheckbox(0).click();
  await back(page);
  await page.getByLabel('营销内容').fill('周三球友局\n还差两位');
  await back(page);
  await button(page, '取消').click();
  await page.getByRole('radio', { name: '场馆球友' }).click();
  await next();
  await button(page, '推送(已选 2人)').dblclick();
  await button(page, '确认').dblclick();
  await checkScreen(page, '营销信息已推送');
  const message = { content: '周三球友局\n还差两位', info_type: '2', user_type: '0', stadium_id: '101' };
  expect(sentParams(app, push)).toMatchObject([
    { ...message, is_test: '1' },
    { ...message, is_test: '0' },
  ]);
  await button(page, '完成').click();
  await expect.poll(() => stack(page)).toEqual([]);
});

test('the tutorial sends the first message to the manager, and resumes at its last step when opened again', async ({
  app,
  page,
}) => {
  await openFromAITab(app, '招募使用教程');
  await checkScreen(page, '第一步：选择要推送的信息类别');
  await expect(page.getByLabel('营销内容')).not.toBeEditable();
  await page.getByRole('radio', { name: '优惠促销' }).click();
  await back(page);
  await expectText(page, '第一步：');
  await page.getByRole('radio', { name: '活动赛事' }).click();
  await button(page, /第二步/).click();
  await page.keyboard.type('周三球友局');
  await button(page, '下一步').click();
  await expectText(page, '最少输入三行文字');
  await page
    .getByLabel('营销内容')
    .fill(
      '周三球友局，还差两位，欢迎新球友来一起打球，球拍可以在前台免费借用，打完还能一起吃宵夜。'.repeat(2),
    );
  await button(page, '下一步').click();
  await button(page, '推送(已选 0人)').click();
  await expectText(page, '请先选择好友');
  await page.getByRole('checkbox').click();
  await button(page, '推送(已选 1人)').click();
  await button(page, '确认').click();
  await expectText(page, '最后一步：现在去查看推送结果');
  expect(sentParams(app, push).at(-1)).toMatchObject({ user_ids: '1', mobiles: '13800000001', is_test: '0' });
  await page.getByRole('checkbox', { name: '已查看' }).click();
  await button(page, '完成').click();
  await button(page, '知道了').click();
  await checkScreen(page, '如何获得更多球友');
  await button(page, '知道了').click();
  await button(page, '招募使用教程').click();
  await expectText(page, '最后一步：现在去查看推送结果');
});

test('the two marketing forms that no other screen links to can be opened', async ({ app, page }) => {
  await enterVenue(app, '城东羽毛球俱乐部');
  await openRoute(page, 'SalesPromotion');
  await checkScreen(page, '你还不是AI馆哦');
  await openRoute(page, 'StadiumPlayerMarketingPage');
  await page.getByRole('radio', { name: '场馆会员' }).click();
  await checkScreen(page, '0/200');
  await page.getByLabel('营销内容').fill('周三球友局');
  await button(page, '下一步').click();
  await expect(page.getByRole('checkbox')).not.toHaveCount(0);
});
