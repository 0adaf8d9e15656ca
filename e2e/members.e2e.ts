import type { Locator, Page } from '@playwright/test';
import { changeCardBalance } from '../sandbox/data/ledger';
import { memberCards, membersOf } from '../sandbox/data/members';
import { ordersOf } from '../sandbox/data/orders';
import { type App, expect, test } from './app';
import {
  button,
  checkScreen,
  expectHeading,
  expectText,
  field,
  lastButton,
  openAtVenue,
  openPush,
  openRoute,
  releaseBehindOrder,
  scrollToPage,
  sentParams,
  showTab,
} from './steps';

const errorReply = { code: 400, message: '服务器繁忙' };
const visibleText = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true });
const back = (page: Page) => page.getByLabel('返回').last().click();
const cardOf = ({ sandbox }: App, id: number) => memberCards(sandbox.world).find((one) => one.id === id)!;

async function openList(app: App) {
  await openAtVenue(app, '/StadiumInfoSettingVip');
  await expectText(app.page, '余额合计');
}

test('a list of 5,000 members loads page by page, and can be sorted and searched', async ({ app, page }) => {
  const members = membersOf(app.sandbox.world);
  for (let n = 0; n < 4994; n++)
    members.push({ ...members[0], id: 500_000 + n, user_id: 500_000 + n, name: `球友${n}`, user_name: '' });
  await openAtVenue(app);
  await showTab(page, 'Zuvek机器人');
  await button(page, '导入会员').click();
  await expectText(page, '保存并继续添加');
  await back(page);
  await lastButton(page, '场馆会员').click();
  await checkScreen(page, '会员0013');
  await expect(page.getByTestId('totals')).toContainText(/共5000人\s*余额合计：6480.00元/);
  await visibleText(page, /^球友/).last().scrollIntoViewIfNeeded();
  await page.mouse.move(180, 500);
  await page.mouse.wheel(0, 2000);
  await expect
    .poll(() => sentParams(app, 'stadium-vip/list-info').slice(0, 2))
    .toMatchObject([
      { page: '1', page_size: '12', balance: '0', order_type: '7', user_type: '1', search_key: '' },
      { page: '2', balance: '648000' },
    ]);

  await page.getByRole('searchbox').pressSequentially('教练');
  await expect(page.getByTestId('totals')).toContainText('共1人');
  await expectText(page, '林教练 (林晓)');
  await button(page, '可用余额').click();
  await expect
    .poll(() => sentParams(app, 'stadium-vip/list-info').at(-1))
    .toMatchObject({ order_type: '2', search_key: '教练' });
});

test('members are added one after another, edited and deleted', async ({ app, page }) => {
  await openList(app);
  await button(page, '添加会员').click();
  await button(page, '保存').click();
  await expectText(page, '请填写“会员名称”');
  const fill = async (name: string, mobile: string) => {
    await field(page, '备注名（会员名称）').fill(name);
    await field(page, '绑定手机号').fill(mobile);
    await button(page, '保存并继续添加').click();
  };
  await field(page, '备注').fill('长'.repeat(200));
  await expectText(page, '135/135');
  await fill('王队长', '13700000001');
  await page.getByRole('checkbox', { name: '不再提醒确认会员信息' }).click();
  await checkScreen(page, '137 0000 0001');
  await button(page, '确定，继续添加').click();
  await checkScreen(page, '已添加1个，当前第2个');
  await fill('俱乐部', '0755-23456789');
  await expectText(page, '已添加2个，当前第3个');
  expect(sentParams(app, 'stadium-vip/add-info')).toMatchObject([
    { mobile: '13700000001', description: '长'.repeat(135) },
    { mobile: '075523456789', description: '' },
  ]);

  await back(page);
  await expect(visibleText(page, '会员卡未设置')).toHaveCount(2);
  await visibleText(page, '王队长').click();
  await checkScreen(page, '暂无账单记录');
  await expectText(page, '录入会员信息');
  await expect(visibleText(page, '添加线下消费记录')).toHaveCount(0);
  await button(page, '编辑会员资料').click();
  await lastButton(page, /^绑定手机号/).click();
  await expectText(page, '暂不支持手机号修改');
  await field(page, '备注名（会员名称）').fill('王教练');
  await button(page, '保存').click();
  await button(page, '确定').click();
  await expectText(page, '王教练');
  await button(page, '编辑会员资料').click();
  await expect(field(page, '备注名（会员名称）')).toHaveValue('王教练');
  await button(page, '删除该会员').click();
  await button(page, '确定').click();
  await expect(page.getByTestId('totals')).toContainText('共7人');
  await expect(page.getByRole('searchbox')).toBeVisible();
});

test("once a member gets another player's phone number, the member's page shows only that player's cards", async ({
  app,
  page,
}) => {
  const { world } = app.sandbox;
  const [member] = membersOf(world);
  membersOf(world).push({ ...member, id: 500_000, stadium_id: 103 });
  const giveCard = (user_id: number, card_name: string) => {
    const card = { ...cardOf(app, 6001), id: 500_000 + user_id, stadium_id: 103, user_id, card_name };
    memberCards(world).push(card);
    changeCardBalance(world, card, -100, { type: 1, remark: `用${card_name}` });
  };
  giveCard(8001, '红卡');
  giveCard(8002, '蓝卡');
  await app.open('/StadiumInfoSettingVip');
  await app.agree();
  await app.signIn('13800000002');
  await button(page, '知道了').click();
  await visibleText(page, '周先生').click();
  await expect(page.getByRole('group', { name: '红卡' })).toBeVisible();
  await expectText(page, '用红卡');
  await button(page, '编辑会员资料').click();
  await field(page, '绑定手机号').fill('13910010002');
  await button(page, '保存').click();
  const releases = ['stadium-balance/vip-card', 'trade-log/list-v2'].map((path) =>
    app.sandbox.holdReplies(path),
  );
  await button(page, '确定').click();
  await expectText(page, '139 1001 0002');
  await expect(visibleText(page, /红卡/)).toHaveCount(0);
  for (const release of releases) release();
  await expect(page.getByRole('group', { name: '蓝卡' })).toBeVisible();
  await expectText(page, '用蓝卡');
  await expect(visibleText(page, /红卡/)).toHaveCount(0);
});

test('saving a member far down the list keeps the scroll position', async ({ app, page }) => {
  const members = membersOf(app.sandbox.world);
  for (let n = 0; n < 100; n++) {
    const uniqueFields = {
      id: 500_000 + n,
      user_id: 500_000 + n,
      name: `球友${n}`,
      mobile: String(13700040000 + n),
    };
    members.push({ ...members[0], ...uniqueFields, user_name: '' });
  }
  await openList(app);
  await scrollToPage(app, 'stadium-vip/list-info', 6);
  const row = visibleText(
    page,
    await visibleText(page, /^球友\d+$/)
      .last()
      .innerText(),
  );
  await row.scrollIntoViewIfNeeded();
  await expect(row).toBeInViewport();
  const rename = async (member: Locator, name: string) => {
    const positionBefore = await member.boundingBox();
    await member.click();
    await button(page, '编辑会员资料').click();
    await field(page, '备注名（会员名称）').fill(name);
    await button(page, '保存').click();
    await button(page, '确定').click();
    await expectHeading(page, '会员信息');
    await back(page);
    await expect(visibleText(page, name)).toHaveCount(1);
    expect((await visibleText(page, name).boundingBox())!.y).toBe(positionBefore!.y);
  };
  await rename(row, '王教练');

  // Renames a member at the top of the list, too. There, only the first page is reloaded.
  await page.mouse.move(180, 500);
  await expect(async () => {
    // Repeats the scroll, since the closing screen may still cover the list.
    await page.mouse.wheel(0, -99_999);
    await expect(visibleText(page, '何静')).toBeInViewport({ timeout: 500 });
  }).toPass();
  const requestsBefore = sentParams(app, 'stadium-vip/list-info').length;
  await rename(visibleText(page, '何静'), '何教练');
  expect(sentParams(app, 'stadium-vip/list-info').slice(requestsBefore)).toMatchObject([{ page: '1' }]);
});

test('an expense is charged to the member on screen, even if another one was loaded meanwhile', async ({
  app,
  page,
}) => {
  await openList(app);
  await visibleText(page, '周先生').click();
  await checkScreen(page, '购卡次数 5');
  await expectText(page, '线下消费');
  // Opens another member's page on top. In the app, a manager gets there from a transaction through its
  // order.
  await page.evaluate(() =>
    (globalThis as any).__navigator.dispatch({ type: 'PUSH', payload: { name: 'StadiumInfoSettingVip' } }),
  );
  await visibleText(page, '钱总').last().click();
  await expectText(page, '终身卡');
  await back(page);
  await back(page);

  await lastButton(page, '添加线下消费记录').click();
  await field(page, '账单内容').fill('球拍');
  await field(page, '金额').fill('19.99');
  await field(page, '备注').fill('一支');
  await visibleText(page, '周末卡')
    .last()
    .evaluate((name) => name.scrollIntoView({ inline: 'start' }));
  await expect(async () => {
    if (await page.getByRole('dialog').count()) await lastButton(page, '返回').click();
    await button(page, '添加').click();
    await expect(visibleText(page, `添加NO.${cardOf(app, 6002).card_code}线下消费记录`)).toBeVisible({
      timeout: 500,
    });
  }).toPass();
  app.sandbox.reply('stadium-balance/cost', errorReply);
  await button(page, '确定').click();
  await checkScreen(page, '服务器繁忙');
  app.sandbox.reply('stadium-balance/cost');
  await button(page, '确定').dblclick();
  await expectText(page, '本月消费: ¥1557.59');
  await expectText(page, '30.01');
  expect(sentParams(app, 'stadium-balance/cost').slice(1)).toMatchObject([
    { user_id: '8001', card_id: '6002', cost: '1999', cost_desc: '球拍', remarks: '一支' },
  ]);

  await button(page, '全部').click();
  await button(page, 'Kovan钱包支付').click();
  await expect
    .poll(() => sentParams(app, 'trade-log/list-v2').at(-1))
    .toMatchObject({ vip_id: '14001', channel: 'balance' });
  await back(page);
  await expect(page.getByTestId('totals')).toContainText('6460.01');
});

test('a new card balance is compared with the current one, even if that changed while the form was open', async ({
  app,
  page,
}) => {
  await openList(app);
  const card = cardOf(app, 6002);
  await openRoute(page, 'StadiumInfoSettingVipEditStadiumBalance', {
    cardInfo: card,
    userInfo: { id: 14001, user_id: 8001 },
  });
  await checkScreen(page, '¥50.00');
  await field(page, '余额').fill('80');
  await field(page, '内容').fill('线下充值');
  changeCardBalance(app.sandbox.world, card, -3001, { type: 1, remark: '订场' });
  await button(page, '提交').click();
  await expect(page.getByRole('dialog')).toContainText('当前金额¥19.99调整后金额¥80.00比原来增加¥60.01');
  await button(page, '确定').click();
  await expectText(page, '修改成功');
  expect(card.balance).toBe(8000);
});

test('a venue that is not online yet can state that it has no members', async ({ app, page }) => {
  await app.open('/StadiumInfoSettingVip');
  await app.agree();
  await app.signIn('13800000002');
  await checkScreen(page, '场馆上线前添加会员有什么好处？');
  await button(page, '知道了').click();
  await checkScreen(page, '点击右上角添加会员');
  await button(page, '下一步').click();
  await button(page, '确定').click();
  await expect(page.getByRole('searchbox')).toBeHidden();
  expect(sentParams(app, 'stadium-vip/sure-add-info')).toMatchObject([
    { stadium_id: '103', status: '2', user_type: '1' },
  ]);
});

test('a venue that has just added its first member cannot state that it has none', async ({ app, page }) => {
  await app.open('/StadiumInfoSettingVip');
  await app.agree();
  await app.signIn('13800000002');
  await button(page, '知道了').click();
  await expectText(page, '点击右上角添加会员');
  await button(page, '添加会员').click();
  await field(page, '备注名（会员名称）').fill('周敏');
  await field(page, '绑定手机号').fill('13700030001');
  app.sandbox.reply('stadium-vip/list-info', errorReply);
  await button(page, '保存').click();
  await button(page, '确定').click();
  await expectText(page, '服务器繁忙');
  await expect(button(page, '下一步')).toBeDisabled();
});

test('members are selected for a push message', async ({ app, page }) => {
  await openList(app);
  await back(page);
  await page.evaluate(() => {
    const globals = globalThis as any;
    const saveIdsAs = (name: string) => (map: object) => (globals[name] = Object.keys(map));
    const params = {
      checkbox: true,
      pushCallback: saveIdsAs('pushed'),
      onCheckedUserCallback: saveIdsAs('kept'),
    };
    globals.__navigator.navigate('StadiumInfoSettingVip', params);
  });
  for (const name of ['何静', '林教练', '会员0013', '何静'])
    await page.getByRole('checkbox', { name }).click();
  await checkScreen(page, '推送(已选 2人)');
  await expect(visibleText(page, '会员卡设置')).toHaveCount(0);
  await lastButton(page, '推送').click();
  await page.getByRole('checkbox', { name: '林教练' }).click();
  await back(page);
  expect(await page.evaluate('[pushed, kept]')).toEqual([['8011', '8013'], ['8013']]);
});

test('an expense that succeeds in the background is reported, and repeated only after a confirmation', async ({
  app,
  page,
}) => {
  await openList(app);
  await visibleText(page, '周先生').click();
  await lastButton(page, '添加线下消费记录').click();
  await field(page, '账单内容').fill('球拍');
  await field(page, '金额').fill('19.99');
  await field(page, '备注').fill('一支');
  await button(page, '添加').click();
  const release = app.sandbox.holdReplies('stadium-balance/cost');
  await button(page, '确定').click();
  await expect.poll(() => sentParams(app, 'stadium-balance/cost')).toHaveLength(1);
  await releaseBehindOrder(app, release);
  await expectText(page, '扣款成功');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await back(page);
  await button(page, '添加').click();
  await button(page, '确定').click();
  await expectText(page, '上一次扣款已成功');
  expect(sentParams(app, 'stadium-balance/cost')).toHaveLength(1);
});

/**
 * Opens the page of member 钱总, who holds card 6004, on top of the current screen, through a push message
 * about one of their orders.
 */
async function openQian(app: App) {
  const { page, sandbox } = app;
  const order = ordersOf(sandbox.world).find(({ stadium_id }) => stadium_id === 101)!;
  Object.assign(order, { user_id: 8005, username: '钱多多', vip_name: '钱总', user_mobile: '13910010005' });
  await openPush(app, '新订单', 101);
  await expectText(page, '订单编号');
  await visibleText(page, /钱总|钱多多/)
    .last()
    .click();
  await expectHeading(page, '会员信息');
  await expectText(page, '终身卡');
}

test("an expense is charged to the member on screen, even with another member's form open underneath", async ({
  app,
  page,
}) => {
  await openList(app);
  await visibleText(page, '周先生').click();
  await lastButton(page, '添加线下消费记录').click();
  await field(page, '账单内容').fill('羽毛球');
  await openQian(app);
  await lastButton(page, '添加线下消费记录').click();
  await expect(field(page, '账单内容').last()).toHaveValue('');
  await field(page, '账单内容').last().fill('球拍');
  await field(page, '金额').last().fill('200');
  await field(page, '备注').last().fill('一支');
  await lastButton(page, '添加').click();
  await button(page, '确定').click();
  await expect
    .poll(() => sentParams(app, 'stadium-balance/cost'))
    .toMatchObject([{ user_id: '8005', card_id: '6004', cost: '20000' }]);
});

test("the edit form shows the member on screen, even with another member's form open underneath", async ({
  app,
  page,
}) => {
  await openList(app);
  await visibleText(page, '周先生').click();
  await button(page, '编辑会员资料').click();
  await expect(field(page, '备注名（会员名称）')).toHaveValue('周先生');
  await openQian(app);
  await lastButton(page, '编辑会员资料').click();
  await expect(field(page, '备注名（会员名称）').last()).toHaveValue('钱总');
});
