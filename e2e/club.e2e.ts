import type { Page } from '@playwright/test';
import { expect, test } from './app';
import {
  agree,
  back,
  button,
  checkScreen,
  enterVenue,
  expectHeading,
  expectText,
  field,
  lastButton,
  openAtVenue,
  openClub,
  sentParams,
  stack,
} from './steps';

const card = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`^${name}`) }).last();
const submit = (page: Page) => lastButton(page, '确定').click();

async function openDetail(page: Page, name: string) {
  await card(page, name).click();
  await button(page, '俱乐部详情').click();
  await expectHeading(page, '俱乐部详情');
}

test('a club can be created, described, muted and closed', async ({ app, page }) => {
  await enterVenue(app);
  await card(page, '俱乐部').click();
  await checkScreen(page, '5场活动报名中');
  await expect(card(page, '飞羽羽毛球俱乐部')).toContainText(/成员 180 人.*约球3场 挑战2场\(2条\)吴敏: /);

  await button(page, '创建俱乐部').click();
  await checkScreen(page, '俱乐部名称不能为空');
  await field(page, '俱乐部名称').fill('夜猫子');
  await field(page, '简介').fill('好'.repeat(81));
  await submit(page);
  await expectText(page, '俱乐部简介不能多于80个字');
  expect(sentParams(app, 'club/add')).toEqual([]);
  await field(page, '简介').fill('');
  await submit(page);
  await checkScreen(page, '创建了俱乐部');
  expect(await stack(page)).toEqual(['StadiumClubsPage', 'ChatIndexPage']);
  await back(page);
  await expect(card(page, '夜猫子')).toContainText('成员 1 人');

  await openDetail(page, '夜猫子');
  await checkScreen(page, '暂无简介');
  await page.getByRole('switch', { name: '设置全员禁言' }).click();
  await submit(page);
  await expect(page.getByRole('switch', { name: '设置全员禁言' })).toBeChecked();
  await card(page, '夜猫子').click();
  await field(page, '简介').fill('十点以后见');
  await field(page, '简介').press('Enter');
  await expect(field(page, '简介')).not.toBeFocused();
  await expect(field(page, '简介')).toHaveValue('十点以后见');
  await submit(page);
  await agree(page);
  await expectHeading(page, '俱乐部详情');
  await expectText(page, '十点以后见');
  await back(page);
  await back(page);
  await expect(card(page, '夜猫子').getByLabel('全员禁言')).toBeVisible();

  await openDetail(page, '夜猫子');
  await card(page, '夜猫子').click();
  await checkScreen(page, '注销俱乐部');
  await button(page, '注销俱乐部').click();
  await agree(page);
  await expect.poll(() => stack(page)).toEqual(['StadiumClubsPage']);
  await expect(card(page, '夜猫子')).toHaveCount(0);
});

test('the URL of the club page leads to the list of clubs if no club has been selected yet', async ({
  app,
  page,
}) => {
  await openAtVenue(app, '/ClubDetailPage');
  await expectText(page, '周末双打营');
  expect(await stack(page)).toEqual(['StadiumClubsPage']);
});

test('a club with missing details can still be opened', async ({ app, page }) => {
  await openClub(app, '周末双打营');
  await expect(button(page, '我的活动')).toBeVisible();
  const data = { id: 9102, club_name: null, member_count: null, members: null };
  app.sandbox.reply('club/detail', { code: 200, data });
  await button(page, '俱乐部详情').click();
  await checkScreen(page, '暂无简介');
  await expectText(page, '0人');
  await back(page);
  await expectHeading(page, '(0)');
});
