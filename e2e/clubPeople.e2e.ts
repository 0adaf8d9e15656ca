import type { Page } from '@playwright/test';
import { clubsOf } from '../sandbox/data/clubs';
import { expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  expectHeading,
  expectText,
  expectToast,
  field,
  lastButton,
  openClub,
  releaseBehindOrder,
  scrollToPage,
  sentParams,
  stack,
  tab,
} from './steps';

const checkbox = (page: Page, name: string) => page.getByRole('checkbox', { name: new RegExp(name) }).last();

test('club members are added, muted and removed; a prize and an event are published', async ({
  app,
  page,
}) => {
  const club = clubsOf(app.sandbox.world).find(({ club_name }) => club_name === '周末双打营')!;
  const [, memberToMute, , mutedMember] = club.members;
  await openClub(app, '周末双打营');
  await button(page, '俱乐部详情').click();

  await lastButton(page, /^成员/).click();
  await expectHeading(page, '成员(27)人');
  await checkScreen(page, memberToMute.username);
  await lastButton(page, '从用户管理添加成员').click();
  await checkScreen(page, '筛选');
  await button(page, '添加').click();
  await expectText(page, '您未选择邀请球友');
  const memberCheckbox = page.getByRole('checkbox').filter({ visible: true }).nth(3);
  await memberCheckbox.click();
  await button(page, '筛选').click();
  await checkbox(page, '飞羽羽毛球俱乐部').click();
  await checkScreen(page, '已选俱乐部的成员将不显示在列表');
  await lastButton(page, '确定').click();
  await expect.poll(() => sentParams(app, 'club/choose-users').at(-1)?.club_ids).toEqual(['9101']);
  await page.getByPlaceholder('搜索球友昵称、会员名或手机号').fill('唐建平');
  await checkbox(page, '^唐建平').click();
  await button(page, '添加 (2人)').dblclick();
  await expectHeading(page, '成员(29)人');
  expect(sentParams(app, 'club/addmember')).toHaveLength(1);

  await button(page, '禁言').click();
  await checkbox(page, mutedMember.username).click();
  await checkbox(page, memberToMute.username).click();
  await checkScreen(page, '将禁言1人，解除禁言1人');
  await back(page);
  await lastButton(page, '取消').click();
  await button(page, '完成').dblclick();
  await expectText(page, '禁言设置成功');
  expect([mutedMember, memberToMute].map(({ is_forbid_talk }) => is_forbid_talk)).toEqual([0, 1]);
  await button(page, '删除').click();
  const [neighbour, leaver] = club.members.slice(-2).map(({ username }) => username);
  await scrollToPage(app, 'club/members', 2);
  await button(page, `移出${leaver}`).click();
  await checkScreen(page, '确定将该球友移出俱乐部?');
  await lastButton(page, '确定').click();
  await expectText(page, `已将球友${leaver}移出俱乐部`);
  await expectHeading(page, '成员(28)人');
  expect(club.members.at(-1)!.username).toBe(neighbour);
  await expect(button(page, `移出${neighbour}`)).toBeInViewport();
  // While the list is still reloading, the next removed members disappear at once, too.
  const release = app.sandbox.holdReplies('club/members');
  for (const name of club.members.slice(-2).map(({ username }) => username)) {
    await button(page, `移出${name}`).click();
    await lastButton(page, '确定').click();
    await expectText(page, `已将球友${name}移出俱乐部`);
    await expect(button(page, `移出${name}`)).toHaveCount(0);
  }
  release();
  await expectHeading(page, '成员(26)人');
  await back(page);

  await lastButton(page, '挑战排行榜').click();
  await tab(page, '季度').click();
  await checkScreen(page, '荣誉值');
  await lastButton(page, '设置季度排行奖品').click();
  await field(page, '季度排行奖品').fill('球拍一支');
  await lastButton(page, '添加更多名次奖品').click();
  await field(page, '季度排行奖品').last().fill('手胶三条');
  await field(page, '奖品价值').last().fill('30');
  await checkScreen(page, '设置奖品后季度不可再修改');
  await button(page, '保存').click();
  await lastButton(page, '确定').click();
  await expectText(page, '设置成功~');
  expect(sentParams(app, 'club/prize-setting')).toMatchObject([
    { rank_type: 'quarter', item_name: ['球拍一支', '手胶三条'], item_price: ['', '30'] },
  ]);
  await lastButton(page, '设置季度排行奖品').click();
  await checkScreen(page, '30元');
  await back(page);
  await back(page);

  await lastButton(page, /^大型活动/).click();
  await field(page, '活动主题').fill('夏季双打赛');
  await field(page, '活动内容').fill('周六见');
  await checkScreen(page, '请输入公告时间');
  await button(page, '发起').click();
  await button(page, '确定').click();
  await button(page, '发起').click();
  await button(page, '确定并发布').click();
  await expect.poll(() => stack(page)).toEqual(['StadiumClubsPage', 'ChatIndexPage']);
  await button(page, '俱乐部详情').click();
  await lastButton(page, /^大型活动 ?夏季双打赛/).click();
  await expectText(page, '2026-05-14 00:00:00');
  await button(page, '删除').click();
  await lastButton(page, '确定').click();
  await lastButton(page, /^大型活动 ?当前还未发起大型活动/).click();
  await field(page, '活动主题').fill('秋季双打赛');
  await field(page, '活动内容').fill('周日见');
  await lastButton(page, /^在俱乐部显示截止至/).click();
  await button(page, '确定').click();
  await button(page, '发起').click();
  const publish = app.sandbox.holdReplies('club/activity-bulletin-add');
  await button(page, '确定并发布').click();
  await expect.poll(() => app.sandbox.sent('club/activity-bulletin-add')).toHaveLength(2);
  await releaseBehindOrder(app, publish);
  await expectToast(page, '大型活动发布成功~');
  await back(page);
  await expectText(page, '秋季双打赛');
  await expect(button(page, '删除')).toBeVisible();
  await button(page, '历史记录').click();
  await lastButton(page, /^夏季双打赛/).click();
  await checkScreen(page, '周六见');
});
