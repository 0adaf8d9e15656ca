import type { Page } from '@playwright/test';
import { changeCardBalance } from '../sandbox/data/ledger';
import { memberCards } from '../sandbox/data/members';
import { type App, expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  expectText,
  field,
  lastButton,
  openAtVenue,
  openRoute,
  receivePush,
  releaseBehindOrder,
  sentParams,
} from './steps';

async function openMember(app: App, name: string) {
  await openAtVenue(app, '/StadiumInfoSettingVip');
  await app.page.getByText(name).first().click();
  await expectText(app.page, '会员信息');
}

const plate = (page: Page, name: string) => page.getByRole('group', { name, exact: true });

/** Confirms the dialog or picker that contains this text. */
async function agree(page: Page, text: string) {
  const dialog = page.getByRole('dialog').or(page.getByRole('alertdialog')).filter({ hasText: text });
  await dialog.getByRole('button', { name: /^确[定认]$/ }).click();
  await expect(dialog).toHaveCount(0);
}

test('a card is added for a member without a name, then voided', async ({ app, page }) => {
  await openMember(app, '会员0013');
  app.sandbox.reply('appmodules/check-op', { code: 400, message: '场馆未开通会员卡' });
  await button(page, '设置会员卡').click();
  await expectText(page, '场馆未开通会员卡');
  app.sandbox.reply('appmodules/check-op');
  await button(page, '设置会员卡').click();

  await field(page, '面值').fill('500');
  await field(page, '余额').fill('19.99');
  await button(page, '保存').click();
  await agree(page, '请选择');
  await checkScreen(page, '2026-06-13');
  app.sandbox.reply('stadium-vip-card-setting/add', { code: 400, message: '服务器繁忙' });
  await button(page, '保存').click();
  await agree(page, '确认设置该会员卡?');
  await expectText(page, '服务器繁忙');
  app.sandbox.reply('stadium-vip-card-setting/add');
  await button(page, '保存').click();
  await agree(page, '确认设置该会员卡?');

  await checkScreen(page, '录入会员卡：');
  await expect(plate(page, '储值卡')).toContainText('¥19.99');
  expect(sentParams(app, 'stadium-vip-card-setting/add')).toMatchObject(
    Array(2).fill({ vip_id: '14013', face_value: '50000', balance: '1999', valid_time_end: '2026-06-13' }),
  );

  await button(page, '作废').click();
  await agree(page, '确认是否作废该会员卡?');
  await expectText(page, '会员卡作废');
  await expect(plate(page, '储值卡')).toHaveCount(0);
});

test('a card is added exactly once, even if the response is lost', async ({ app, page }) => {
  await openMember(app, '会员0013');
  await button(page, '设置会员卡').click();
  await field(page, '面值').fill('500');
  await field(page, '余额').fill('500');
  await button(page, '保存').click();
  await agree(page, '请选择');
  app.sandbox.loseReply('stadium-vip-card-setting/add');
  await expect(button(page, '保存')).not.toHaveAttribute('aria-busy', 'true');
  await button(page, '保存').click();
  await agree(page, '确认设置该会员卡?');
  await expectText(page, '录入会员卡：');
  expect(memberCards(app.sandbox.world).filter(({ user_id }) => user_id === 8013)).toHaveLength(1);
});

test('after a card was added in the background, a second one can still be added', async ({ app, page }) => {
  await openMember(app, '会员0013');
  await button(page, '设置会员卡').click();
  await field(page, '面值').fill('500');
  await field(page, '余额').fill('500');
  await button(page, '保存').click();
  await agree(page, '请选择');
  const release = app.sandbox.holdReplies('stadium-vip-card-setting/add');
  await expect(button(page, '保存')).not.toHaveAttribute('aria-busy', 'true');
  await button(page, '保存').click();
  await agree(page, '确认设置该会员卡?');
  await expect.poll(() => sentParams(app, 'stadium-vip-card-setting/add')).toHaveLength(1);
  await releaseBehindOrder(app, release);
  await expectText(page, '设置会员卡成功');
  await back(page);
  await field(page, '余额').fill('300');
  await button(page, '保存').click();
  await agree(page, '确认设置该会员卡?');
  await expectText(page, '上一次设置会员卡已成功');
  await button(page, '继续设置会员卡').click();
  await expectText(page, '录入会员卡：');
  const cards = memberCards(app.sandbox.world).filter(({ user_id }) => user_id === 8013);
  expect(cards.map(({ balance }) => balance).sort()).toEqual([30000, 50000]);
});

test('cancelling a booking from the card history updates the balance on every page underneath', async ({
  app,
  page,
}) => {
  await openAtVenue(app, '/HandBooking');
  await page.getByRole('radio', { name: /^明天/ }).click();
  for (const name of [/^08:00/, /^10:00/]) await page.getByRole('button', { name }).click();
  await page.getByRole('checkbox').first().click();
  await page.getByLabel('订场球友手机').fill('13910010012');
  await page.getByText('可选').click();
  await page.getByRole('radio', { name: /优惠卡/ }).click();
  await button(page, '确定').click();
  await expectText(page, '已选1张');
  await button(page, '提交').click();
  await expectText(page, '下单成功~');

  await openRoute(page, 'StadiumInfoSettingVip');
  await lastButton(page, '何静').click();
  await expect(plate(page, '优惠卡')).toContainText('¥450.20');
  await plate(page, '优惠卡').getByText('NO.').click();
  await page.getByRole('tab', { name: '消费记录' }).click();
  await lastButton(page, /1号片场/).click();
  await expectText(page, '何静');
  await button(page, '取消订单').click();
  await agree(page, '是否取消该笔订单？');
  for (const title of ['会员卡详情', '会员信息']) {
    await expect(page.getByRole('heading', { name: title })).toBeVisible();
    await expect(plate(page, '优惠卡')).toContainText(/余额\s*¥550.00/);
    await expectText(page, '累计消费: ¥0.00');
    await lastButton(page, '返回').click();
  }
  await expect(page.getByTestId('totals')).toContainText('6480.00');
});

test('open pages of a card show the new balance after it has paid for an order', async ({ app, page }) => {
  await openMember(app, '何静');
  await plate(page, '优惠卡').getByText('NO.').click();
  await expect(plate(page, '优惠卡')).toContainText('¥550.00');
  await lastButton(page, '编辑余额').click();
  await expectText(page, '当前余额');
  const { world } = app.sandbox;
  const card = memberCards(world).find(({ id }) => id === 6008)!;
  changeCardBalance(world, card, -14080, { type: 1, remark: '订场' });
  await receivePush(app, '新订单', 101);
  await expectText(page, '¥409.20');
  await back(page);
  await expect(plate(page, '优惠卡')).toContainText('¥409.20');
  await back(page);
  await expect(plate(page, '优惠卡')).toContainText('¥409.20');
  await back(page);
  await expect(lastButton(page, /^何静/)).toContainText('¥409.20');
});

test("changing a card's benefits updates its details", async ({ app, page }) => {
  await openMember(app, '何静');
  await plate(page, '优惠卡').getByText('NO.').click();
  await checkScreen(page, '时段价格一：60.00元');
  await expectText(page, 'ID00066008');
  await plate(page, '优惠卡').getByRole('button', { name: '编辑权益' }).click();

  await expect(field(page, '会员余额')).toHaveValue('550.00');
  await field(page, '会员余额').fill('');
  await checkScreen(page, '会员价最多两位小数，免费填-1');
  await button(page, '保存').click();
  await expectText(page, '请填写余额');
  await field(page, '会员余额').fill('0');
  await field(page, '会员价').nth(1).fill('-1');
  memberCards(app.sandbox.world).find(({ id }) => id === 6008)!.balance = 50000;
  await button(page, '保存').click();
  await expectText(page, '余额：500.00元');
  await button(page, '改成我的').click();
  await agree(page, '余额由500.00元改为0.00元');

  await expectText(page, '会员价：免费');
  const [{ balance, discount_desc }] = sentParams(app, 'stadium-balance/edit-vip-card');
  expect(balance).toBe('0.00');
  expect(JSON.parse(discount_desc)).toMatchObject([4990, -100, 1500].map((new_price) => ({ new_price })));
  await page.getByRole('tab', { name: '消费记录' }).click();
  await checkScreen(page, '编辑权益：');
  expect(sentParams(app, 'trade-log/list-v2')).toContainEqual(
    expect.objectContaining({ card_id: '6008', vip_id: '14012', user_id: '8012', start: '', end: '' }),
  );
});

test('an expired card is extended from its row', async ({ app, page }) => {
  await openMember(app, '何静');
  await expect(plate(page, '储值卡')).toContainText('已失效');
  await lastButton(page, '延长场馆会员卡').click();
  await agree(page, '请选择');
  await agree(page, '确认给何静 延长至2026年06月13日吗？');
  await expectText(page, '延长成功');
  await expect(plate(page, '储值卡')).not.toContainText('已失效');
  await expect(page.getByText('延长场馆会员卡')).toHaveCount(0);
  expect(sentParams(app, 'stadium-balance/time-expand')).toMatchObject([
    { stadium_id: '101', vip_id: '14012', trade_log_id: '86009', delay_to: '2026-06-13' },
  ]);
});

test('the balance editor opens from the page of the card, or by a link with the ids', async ({
  app,
  page,
}) => {
  await openMember(app, '何静');
  await page.getByText('面值').filter({ visible: true }).first().click();
  await lastButton(page, '编辑余额').click();
  await expectText(page, '¥550.00');
  await app.open('/StadiumInfoSettingVipEditStadiumBalance?card_id=6002&user_id=8001');
  await page.getByText('飞羽智能羽毛球馆').click();
  await expectText(page, '¥50.00');
  await page.reload();
  await page.getByText('飞羽智能羽毛球馆').click();
  await expectText(page, '¥50.00');
});
