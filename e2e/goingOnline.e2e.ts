import { blocksOf } from '../sandbox/areas/blocks';
import { expect, onlineReminderKey, test } from './app';
import {
  back,
  button,
  checkScreen,
  expectText,
  field,
  lastButton,
  openRoute,
  sentParams,
  stack,
} from './steps';

test('a venue can be set up step by step, and then goes online', async ({ app }) => {
  const { page, sandbox } = app;
  blocksOf(sandbox.world).splice(0);
  await app.openAndSignIn('13800000002');
  sandbox.reply('stadium-online-progress/info', { code: 500, message: '服务器繁忙' });
  await openRoute(page, 'StadiumProgress');
  await expectText(page, '服务器繁忙');
  sandbox.reply('stadium-online-progress/info');
  await button(page, '重试').click();
  await checkScreen(page, '还差4项');

  await lastButton(page, /^用户管理/).click();
  await expectText(page, '请先完成包场设置');
  await lastButton(page, /^包场设置/).click();
  await expectText(page, '暂无包场');
  await back(page);
  await checkScreen(page, '确定没有包场客户吗？');
  await button(page, '确定').click();
  await expectText(page, '还差3项');
  expect(sentParams(app, 'stadium-online-progress/update-status')).toEqual([
    expect.objectContaining({ code: 'BOOKING_WHOLE_STATUS', status: '2' }),
  ]);

  // A tap on the hint that names the missing step opens that step, too.
  await page.getByText('请先完成精准财务').click();
  await expectText(page, '微信收款');
  await back(page);
  await expectText(page, '还差2项');

  await lastButton(page, /^会员管理/).click();
  await button(page, '知道了').click();
  await button(page, '下一步').click();
  await button(page, '确定').click();
  await expectText(page, '还差1项');
  await lastButton(page, /^用户管理/).click();
  await button(page, '知道了').click();
  await button(page, '完成').click();
  await expectText(page, '可以上线了');

  await lastButton(page, /^智能场馆投资合作协议/).click();
  await checkScreen(page, '场馆暂不符合首批智能场馆申请条件');
  await button(page, '上线预览').click();
  await expectText(page, '西山羽毛球馆');
  await back(page);
  await expect.poll(() => sentParams(app, 'stadium-online-progress/stadium-preview-status')).toHaveLength(1);

  // The servers need a moment to create the poster, so the first response has none.
  sandbox.reply('stadium/share', { code: 200 }, { code: 200, data: { path: '/posters/103-0.jpg' } });
  await button(page, '一键上线').click();
  await button(page, '确定').click();
  await checkScreen(page, '分享海报');
  expect(sandbox.world.venue(103)).toMatchObject({ online_status: 6 });
});

test('a venue without prices sets them on the way to going online', async ({ app, page }) => {
  const { world } = app.sandbox;
  world.prices = world.prices.filter(({ stadium_id }) => stadium_id !== 103);
  await app.openAndSignIn('13800000002');
  await openRoute(page, 'StadiumProgress');
  await expectText(page, '还差5项');
  await lastButton(page, /^订场信息/).click();
  const pick = async (row: string, choice?: string) => {
    await page.getByText(row).first().click();
    const dialog = page.getByRole('dialog');
    if (choice) await dialog.getByText(choice).first().click();
    await dialog.getByRole('button', { name: '确定' }).click();
    await expect(dialog).toHaveCount(0);
  };
  await pick('请选择星期', '全选');
  await page.getByText('请选择时段').first().click();
  await page.getByRole('dialog').getByLabel('结束时间').getByText('03:00').click();
  await button(page, '确定').click();
  await pick('请选择片场');
  await field(page, '价格').fill('35');
  await button(page, '提交设置').click();
  await expectText(page, '还差4项');
  expect(world.prices.filter(({ stadium_id }) => stadium_id === 103)).toMatchObject([{ price: 3500 }]);
});

test('an approval is announced once, and the home screen keeps a link to the next steps', async ({
  app,
  page,
}) => {
  await app.open();
  await app.agree();
  await page.evaluate((key) => localStorage.removeItem(key), onlineReminderKey);
  await app.signIn('13800000002');
  await checkScreen(page, '入驻审核通过');
  await button(page, '去设置场馆上线').click();
  await expectText(page, '还差4项');
  await back(page);
  await expect.poll(() => stack(page)).toEqual([]);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button(page, '场馆还未上线，去设置场馆上线').click();
  await expectText(page, '还差4项');
});
