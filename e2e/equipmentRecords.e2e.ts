import { expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  choosePicture,
  expectHeading,
  expectText,
  expectToast,
  field,
  lastButton,
  openAsStaff,
  openFromAITab,
  openRoute,
  releaseBehindOrder,
  sentParams,
  showTab,
  stack,
} from './steps';

const log = 'equipment-opt-record/list';
const broadcastPath = 'local/play-custom-audio';

test('the operation log can be filtered and searched even if responses are late', async ({ app, page }) => {
  await openFromAITab(app, '操作日志');
  await checkScreen(page, '手动关掉4号片场开闭场设备');
  await page.getByText('全部设备').click();
  await checkScreen(page, '智能路灯');
  await page.getByRole('radio', { name: '智能路灯' }).click();
  await checkScreen(page, '对入口路灯设置定时开灯：每天 00：00 —— 06：00');

  const release = app.sandbox.holdReplies(log);
  const search = page.getByRole('searchbox');
  await search.pressSequentially('138');
  await expect.poll(() => sentParams(app, log).at(-1)?.search_value).toBe('138');
  await search.fill('定时');
  await expect
    .poll(() => sentParams(app, log).at(-1))
    .toMatchObject({ search_value: '定时', type: '11', page: '1' });
  expect(sentParams(app, log).filter(({ search_value }) => /^1/.test(search_value))).toHaveLength(1);
  release();
  await expectText(page, '定时开灯：入口路灯');
  await expect(page.getByText('小陈')).toHaveCount(0);

  await search.fill('没有这个人');
  await checkScreen(page, '找不到符合结果');
});

test('a text can be broadcast, and broadcast again from the records', async ({ app, page }) => {
  await openFromAITab(app, 'AI语音广播');
  await lastButton(page, '立即广播').click();
  await checkScreen(page, '请输入要“广播的内容”');
  const text = field(page, '广播内容');
  await text.fill(`${'请'.repeat(79)}🏸`);
  await expectText(page, '79/80');
  await text.fill('请带好随身物品');
  await back(page);
  await expectText(page, '确定退出？');
  await button(page, '取消').click();

  app.sandbox.reply(broadcastPath, { code: 500, message: '音箱离线' });
  const send = async () => {
    await lastButton(page, '立即广播').click();
    await checkScreen(page, '立即广播？');
    await button(page, '确定').click();
  };
  await send();
  await expectText(page, '音箱离线');
  await expect(text).toHaveValue('请带好随身物品');
  app.sandbox.reply(broadcastPath);
  await send();
  await expectText(page, '处理成功');
  await expect(text).toHaveValue('');

  await text.fill('请关好门');
  const release = app.sandbox.holdReplies(broadcastPath);
  await lastButton(page, '立即广播').click();
  await button(page, '确定').click();
  await expect.poll(() => app.sandbox.sent(broadcastPath)).toHaveLength(3);
  await releaseBehindOrder(app, release);
  await expectToast(page, '处理成功');
  await back(page);
  await expect(text).toHaveValue('');

  await lastButton(page, '广播记录').click();
  await checkScreen(page, '请带好随身物品');
  const record = lastButton(page, /挪车/);
  await expect(record).toContainText('2026.05.10');
  await record.click({ clickCount: 3 });
  await button(page, '确定').dblclick();
  await expect(record).toContainText('2026.05.13');
  expect(sentParams(app, broadcastPath).map(({ content }) => content)).toEqual([
    '请带好随身物品',
    '请带好随身物品',
    '请关好门',
    '请停在门口的车主尽快挪车，谢谢配合。',
  ]);
  await openRoute(page, 'AIDeviceControlRecord');
  await expectText(page, '语音广播：请停在门口的车主尽快挪车，谢谢配合。');
});

test('a patrol can be recorded with a picture, and appears in the list', async ({ app, page }) => {
  await openFromAITab(app, '巡馆');
  await expectHeading(page, '巡馆工作记录');
  await checkScreen(page, '周师傅');
  await lastButton(page, /球网/).click();
  await expectHeading(page, '巡馆记录详情');
  await checkScreen(page, '图片加载失败');
  await back(page);

  await button(page, '添加').click();
  await checkScreen(page, '来自智能门');
  await lastButton(page, '保存记录').click();
  await button(page, '确定').click();
  await field(page, '工作日志').fill('灯管已更换');
  await choosePicture(page.getByLabel('添加图片'));
  await expect(page.getByLabel('图片1', { exact: true })).toBeVisible();
  await checkScreen(page, '保存记录');
  await lastButton(page, '保存记录').click();
  await button(page, '确定').click();
  await lastButton(page, /王馆长.*灯管已更换/).click();
  await expect(page.getByLabel('图片1', { exact: true })).toBeVisible();
});

test('on-site records are open to all staff, but the operation log and broadcasts need a permission', async ({
  app,
  page,
}) => {
  await openAsStaff(app);
  await showTab(page, 'Zuvek机器人');
  for (const tile of ['操作日志', 'AI语音广播']) {
    await button(page, tile).click();
    await expectText(page, '无权限访问');
  }
  expect(await stack(page)).toEqual([]);
  await openRoute(page, 'ManageLocate');
  await checkScreen(page, '维修');
  await lastButton(page, '巡馆').click();
  await checkScreen(page, '2026.05.11 11.02.17');
  await lastButton(page, /2026.05.11/).click();
  await expectHeading(page, '2026.05.11 11.02.17');
  await openRoute(page, 'ManageLocatePatrolAdd');
  await checkScreen(page, '暂时不能在这里添加巡馆记录');
});
