import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { expectAccessible } from './axe';
import { sent, showTab } from './steps';

// Every look of axe takes seconds.
test.describe.configure({ timeout: 180_000 });

const list = 'stadium-block/list';
const add = 'stadium-block/add';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const answer = (page: Page, name: string, dialog?: string) =>
  page.getByRole('dialog', { name: dialog }).last().getByRole('button', { name, exact: true }).click();

async function openList(app: App) {
  const { page } = app;
  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();
  await showTab(page, '经营管理');
  // The tab slides in.
  await expect(button(page, /^团建包场/)).toBeInViewport({ ratio: 1 });
  await button(page, /^团建包场/).click();
}

/** Opens the wheels of a row and turns them to these texts. */
async function turn(page: Page, row: RegExp, ...texts: string[]) {
  await button(page, row).click();
  for (const [at, text] of texts.entries()) {
    const wheel = page.getByRole('listbox').nth(at);
    const entry = wheel.getByRole('option', { name: text, exact: true });
    await entry.dispatchEvent('click');
    await expect(entry).toHaveAttribute('aria-selected', 'true');
  }
  await answer(page, '确定');
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/** On Thursdays, from today to the end of May. */
async function choosePeriod(page: Page, grounds: number[], ...hours: string[]) {
  await button(page, /^片场/).click();
  for (const ground of grounds)
    await page.getByRole('checkbox', { name: `${ground}号片场`, exact: true }).click();
  await answer(page, '确定');
  await button(page, /^星期/).click();
  await page.getByRole('checkbox', { name: '周四' }).click();
  await answer(page, '确定');
  await turn(page, /^时段/, ...hours);
  await turn(page, /^开始日期/);
  await turn(page, /^结束日期/, '2026年', '5月', '31日');
}

test('the list is searched, and a block is changed and deleted', async ({ app, page }) => {
  await openList(app);
  await expect(page.getByText('已取消')).toBeVisible();
  await expect(page.getByText('包场编号')).toHaveCount(1);
  await expect(button(page, /远山科技/)).toHaveCount(0);
  await expectAccessible(page);
  await page.getByRole('searchbox').fill('无此人');
  await expect(page.getByText('暂无包场')).toBeVisible();
  await page.getByRole('searchbox').fill('晨练');
  await button(page, /钱总晨练队/).click();
  expect(sent(app, list).at(-1)).toMatchObject({ search_key: '晨练', page: '1', page_size: '10', v: '2' });

  await expect(page.getByText('有效期：永久有效')).toBeVisible();
  await button(page, /^绑定手机号/).click();
  await expect(page.getByText('手机号不能修改')).toBeVisible();
  await expectAccessible(page);
  app.sandbox.reply('stadium-block/test-add', { code: 500 }, { code: 200, data: 45900 });
  await turn(page, /^时段/, '05:00', '07:00');
  await expect(page.getByText('价格未更新')).toBeVisible();
  const cardAmount = page.getByText(/^-¥/);
  const outdated = await cardAmount.evaluate((text) => getComputedStyle(text).color);
  await button(page, '确定').click();
  await expect(cardAmount).toHaveText('-¥459.00');
  await expect(cardAmount).not.toHaveCSS('color', outdated);
  await button(page, '确定').click();
  await expect(page.getByText('保存成功')).toBeVisible();
  expect(sent(app, 'stadium-block/edit')).toHaveLength(1);

  await button(page, /钱总晨练队.*05:00-07:00/).click();
  await button(page, '删除').click();
  await expect(page.getByText('确定删除？')).toBeVisible();
  await answer(page, '确定');
  await expect(page.getByText('删除成功')).toBeVisible();
  await expect(page.getByText('已取消')).toBeVisible();
  await button(page, '返回').click();
  await expect(button(page, /^团建包场/)).toContainText('1 个');
});

test('a card that can’t pay for longer hours says so, and is taken off though it is used up', async ({
  app,
  page,
}) => {
  const { sandbox } = app;
  sandbox.reply('stadium-block/vip-card', { code: 200, data: { id: 0, count: 0 } });
  sandbox.reply('stadium-vip-card-setting/list', { code: 200, data: null });
  await openList(app);
  await button(page, /钱总晨练队/).click();
  const card = button(page, /^会员卡/);
  await expect(card).toContainText('(已选1张');
  sandbox.reply('stadium-block/test-add', { code: 400, message: '会员卡余额不足' });
  await turn(page, /^时段/, '05:00', '07:00');
  await expect(page.getByText('价格未更新', { exact: true })).toBeVisible();
  await button(page, '确定').click();
  await expect(page.getByRole('dialog')).toContainText('会员卡余额不足');
  await answer(page, '我知道了');

  await card.click();
  await expect(page.getByText('暂无可用会员卡')).toBeVisible();
  await expectAccessible(page);
  await button(page, '确定').last().click();
  await answer(page, '确定');
  await expect(page.getByText('(已选1张')).toHaveCount(0);
  sandbox.reply('stadium-block/test-add');
  await expect(button(page, '确定')).not.toHaveAttribute('aria-busy', 'true');
  await button(page, '确定').click();
  await expect.poll(() => sent(app, 'stadium-block/edit')).toMatchObject([{ card_id: '0' }]);
});

test('a new block is saved in spite of a clash, and paid at the second go', async ({ app, page }) => {
  await openList(app);
  await button(page, '添加包场').click();
  await expect(page.getByText('包场设置说明：')).toBeVisible();
  await expectAccessible(page);
  await page.getByLabel('客户名称').fill('晨光小学');
  await page.getByLabel('绑定手机号').fill('139');
  await button(page, '确定').click();
  await expect(page.getByLabel('绑定手机号')).toBeFocused();
  await page.getByLabel('绑定手机号').fill('13910010001');
  await page.getByLabel('备注', { exact: true }).fill('校队');
  await page.keyboard.press('Enter');
  await page.keyboard.type('月结');
  await choosePeriod(page, [4, 2, 5], '19:00', '21:00');
  await expect(page.getByText(/^5月14日 .*已有订单$/)).toBeVisible();
  await expect(page.getByText('¥1432.80')).toBeVisible();

  await button(page, '确定').click();
  await expect(page.getByText('包场冲突')).toBeVisible();
  await answer(page, '继续包场');
  await expect(page.getByRole('dialog', { name: '支付' })).toContainText('¥955.20');
  // Also for somebody whose balance would cover it.
  await expect(page.getByRole('radio', { name: '微信' })).toBeChecked();
  await answer(page, '关闭');
  await expect(page.getByText('待支付¥955.20')).toBeVisible();
  await button(page, '确定').click();
  await button(page, '确认支付').click();
  await answer(page, '成功', '微信支付');
  await expect(page.getByText('保存成功')).toBeVisible();
  await expect(button(page, /晨光小学/)).toContainText('2号片场、4号片场、5号片场');
  const fields = { mobile: '13910010001', remark: '校队\n月结', grounds: '10104,10102,10105', weeks: '4' };
  expect(sent(app, add)).toMatchObject(['0', '1'].map((is_confirm) => ({ ...fields, is_confirm })));
});

test('a half-hourly AI venue keeps one ground, and a refused block keeps its form', async ({ app, page }) => {
  app.sandbox.world.grounds = app.sandbox.world.grounds.filter(({ sn }) => sn < 3);
  app.sandbox.world.venue(101)!.is_half_time = 1;
  await openList(app);
  await button(page, '添加包场').click();
  await button(page, '确定').click();
  await expect(page.getByText('请选择”片场“')).toBeVisible();
  await expect(page.getByRole('checkbox')).toHaveCount(3);
  for (const ground of await page.getByRole('checkbox').all()) await ground.click();
  await expect(page.getByText(/^包场不能选择全部片场/)).toBeVisible();
  await answer(page, '取消');
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2);
  await expectAccessible(page);
  await answer(page, '关闭', '选择片场');

  await choosePeriod(page, [1], '08:30', '09:30');
  app.sandbox.reply(add, { code: 400, message: '该时段已有其他包场' });
  await button(page, '确定').click();
  await expect(page.getByRole('dialog')).toContainText('包场冲突该时段已有其他包场');
  await answer(page, '我知道了');
  expect(sent(app, add)).toMatchObject([{ grounds: '10101', block_clock_start_min: '30', mobile: '' }]);
  await button(page, '返回').click();
  await expect(page.getByText('确定退出？')).toBeVisible();
});

test('the address of the editor opens no blank form in place of the block', async ({ app, page }) => {
  await app.enter('13800000002');
  await app.open('/StadiumGroundBookingWholeManageAddPage?el=1');
  await showTab(page, '经营管理');
  await expect(button(page, /^团建包场/)).toBeInViewport({ ratio: 1 });
  expect(sent(app, 'stadium-block/vip-card')).toEqual([]);
});
