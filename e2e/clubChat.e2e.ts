import { allActivities } from '../sandbox/data/activities';
import { hub } from '../sandbox/messaging/hub';
import { postText } from '../sandbox/messaging/write';
import { expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  expectHeading,
  expectText,
  lastButton,
  openClub,
  returnToApp,
  sentParams,
  stack,
} from './steps';

const clubRoomId = 'club-9101';

test('a manager reports a score, chats in the club and reads its notices', async ({ app, page }) => {
  const { world } = app.sandbox;
  const text = page.getByRole('textbox', { name: '聊天内容' });
  const dialog = page.getByRole('dialog');
  await openClub(app, '飞羽羽毛球俱乐部');

  await checkScreen(page, '已为您自动导入场馆用户180人');
  await button(page, '取消').click();
  await expect(dialog).toContainText('活动发起失败');
  await button(page, '关闭').click();
  // No dialog opens while the manager is writing. The click is dispatched directly, since a real one would
  // wait so long that the next dialog opens first.
  await button(page, '表情').dispatchEvent('click');
  await page.waitForTimeout(2000);
  await expect(dialog).toBeHidden();
  // The tap only closes the emoji panel. It doesn't press what then moves under the finger.
  await lastButton(page, '吴敏').tap();
  // The next dialog waits until the details opened from this one have been closed.
  await expect(dialog).toContainText('¥17.60');
  await button(page, '查看详情').click();
  await expect.poll(() => stack(page)).toEqual(['StadiumClubsPage', 'ChatIndexPage', 'ActivityDetailPage']);
  await back(page);
  await expect(dialog).toContainText('¥0.00');
  await button(page, '关闭').click();

  await checkScreen(page, '上报您的战绩');
  await page.keyboard.press('Escape');
  await expect(button(page, '关闭')).toBeHidden();
  await expect(button(page, '请选择获胜局数')).toBeDisabled();
  await button(page, '减少').click();
  await expect(button(page, '提交并通知本场其他球友')).toBeEnabled();
  await button(page, '增加').click();
  app.sandbox.reply('activity/report-score', { code: 400, message: '上报的局数有误' });
  await lastButton(page, '提交并通知').click();
  await expectText(page, '上报的局数有误');
  await expect(button(page, '关闭')).toBeVisible();
  app.sandbox.reply('activity/report-score');
  await lastButton(page, '提交并通知').dblclick();
  await expectText(page, '上报成功~');
  await expect(dialog).toBeHidden();
  expect(sentParams(app, 'activity/report-score').map(({ score }) => score)).toEqual(['1', '1']);

  await checkScreen(page, '我想带一位朋友');
  await text.pressSequentially('有的，@');
  await expectHeading(page, '选择提醒的球友');
  await lastButton(page, /^吴敏/).click();
  await expect(text).toHaveValue('有的，@吴敏');
  await text.press('Enter');
  await expect(text).toHaveValue('');
  postText(world, clubRoomId, '8002', '太好了，晚上见');
  await expectText(page, '太好了，晚上见');
  expect(hub(world).find(clubRoomId)!.messages.at(-2)!.content._lctext).toBe('有的，@吴敏');

  const game = lastButton(page, /^已满员 钱多多 的约球/);
  await game.click();
  await checkScreen(page, '4/4');
  const { users } = allActivities(world).find((one) => one.users.length === one.max_number)!;
  const last = users.pop()!;
  await back(page);
  await expect(game).toBeHidden();
  users.push(last);
  await returnToApp(page);
  await expect(game).toBeVisible();
  await lastButton(page, '系统消息，有新消息').click();
  await checkScreen(page, '钱多多 发起了约球活动');
  await lastButton(page, '查看全部').click();
  await checkScreen(page, '大型活动“飞羽杯双打赛”已发布');
  await back(page);
  await back(page);
  await expect(lastButton(page, /^飞羽羽毛球俱乐部/)).toContainText(/^(?!.*条).*吴敏: 太好了，晚上见/s);
});
