import { expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  expectHeading,
  expectText,
  field,
  lastButton,
  openQuietClub,
  sentParams,
  stack,
  tab,
} from './steps';

test('a manager can organise a game on a court, join it and cancel it', async ({ app, page }) => {
  await openQuietClub(app);
  await button(page, '我的活动').click();
  await checkScreen(page, '以下为已结束的历史我的活动');
  await back(page);
  await button(page, '发起约球').click();
  await page.getByRole('checkbox', { name: '1号片场 ¥98.00' }).click();
  await checkScreen(page, '05月13日 19:00-20:00');

  // A tap on the grey button leads to the next missing field.
  const submit = button(page, '确定');
  const pick = async (option?: string) => {
    await submit.click();
    const picker = page.getByRole('dialog');
    if (option) await picker.getByRole('option', { name: option, exact: true }).click();
    await picker.getByRole('button', { name: '确定' }).click();
    await expect(picker).toBeHidden();
  };
  await expectText(page, '请选择打球类型');
  await page.getByRole('radio', { name: '竞技打' }).click();
  await pick('4');
  await pick();
  await pick();
  await expect(lastButton(page, /^在 2026-05-13 11:00 之前/)).toBeVisible();
  await submit.click();
  await page.getByRole('checkbox', { name: /阅读并同意/ }).click();
  await submit.click();
  await page.getByRole('radio', { name: 'AA' }).click();
  await expectText(page, '大家一起平摊');
  await page.getByRole('radio', { name: '否', exact: true }).click();
  await field(page, '活动备注').fill('自带球');
  await checkScreen(page, '3/80');
  await submit.dblclick();
  await expectText(page, '活动创建成功');
  expect(sentParams(app, 'activity/add')).toMatchObject([
    { max_number: '4', success_min_number: '2', is_join: '2' },
  ]);

  await expect.poll(() => stack(page)).toEqual(['StadiumClubsPage', 'ChatIndexPage']);
  await button(page, '我的活动').click();
  await tab(page, '约球').click();
  await lastButton(page, /您 的约球 竞技打 .*05月13日 周三 19:00-20:00\(1h\) 1号片场/).click();
  await checkScreen(page, '参与人数≥2人活动发起成功');
  await button(page, '我要参与约球').click();
  await checkScreen(page, '订场费支付保证');
  await expectText(page, '¥98.00');
  await lastButton(page, '确定').click();
  await expectText(page, '1/4');
  await expect(button(page, '我要参与约球')).toBeHidden();
  await button(page, '取消发起').click();
  await button(page, '确定取消').click();
  await expectHeading(page, '已取消');
  await checkScreen(page, '《活动规则》');
  await page.goBack();
  await expect(lastButton(page, /^已取消 您 的约球 竞技打/)).toBeVisible();
});
