import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { expectAccessible } from './axe';
import { sentParams, showTab } from './steps';

// Each accessibility check takes seconds.
test.describe.configure({ timeout: 180_000 });

const list = 'stadium-block/list';
const add = 'stadium-block/add';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const tapInDialog = (page: Page, name: string, dialog?: string) =>
  page.getByRole('dialog', { name: dialog }).last().getByRole('button', { name, exact: true }).click();

async function openList(app: App) {
  const { page } = app;
  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();
  await showTab(page, '经营管理');
  // Waits until the tab has slid in.
  await expect(button(page, /^团建包场/)).toBeInViewport({ ratio: 1 });
  await button(page, /^团建包场/).click();
}

/** Opens the picker of a row, turns its wheels to these texts and confirms. */
async function setWheels(page: Page, row: RegExp, ...texts: string[]) {
  await button(page, row).click();
  for (const [at, text] of texts.entries()) {
    const wheel = page.getByRole('listbox').nth(at);
    const entry = wheel.getByRole('option', { name: text, exact: true });
    await entry.dispatchEvent('click');
    await expect(entry).toHaveAttribute('aria-selected', 'true');
  }
  await tapInDialog(page, '确定');
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

/** Fills in the courts and hours, for Thursdays from today to the end of May. */
async function choosePeriod(page: Page, grounds: number[], ...hours: string[]) {
  await button(page, /^片场/).click();
  for (const ground of grounds)
    await page.getByRole('checkbox', { name: `${ground}号片场`, exact: true }).click();
  await tapInDialog(page, '确定');
  await button(page, /^星期/).click();
  await page.getByRole('checkbox', { name: '周四' }).click();
  await tapInDialog(page, '确定');
  await setWheels(page, /^时段/, ...hours);
  await setWheels(page, /^开始日期/);
  await setWheels(page, /^结束日期/, '2026年', '5月', '31日');
}

test('the list of block bookings can be searched, and a booking changed and deleted', async ({
  app,
  page,
}) => {
  await openList(app);
  await expect(page.getByText('已取消')).toBeVisible();
  await expect(page.getByText('包场编号')).toHaveCount(1);
  await expect(button(page, /远山科技/)).toHaveCount(0);
  await expectAccessible(page);
  await page.getByRole('searchbox').fill('无此人');
  await expect(page.getByText('暂无包场')).toBeVisible();
  await page.getByRole('searchbox').fill('晨练');
  await button(page, /钱总晨练队/).click();
  expect(sentParams(app, list).at(-1)).toMatchObject({
    search_key: '晨练',
    page: '1',
    page_size: '10',
    v: '2',
  });

  await expect(page.getByText('有效期：永久有效')).toBeVisible();
  await button(page, /^绑定手机号/).click();
  await expect(page.getByText('手机号不能修改')).toBeVisible();
  await expectAccessible(page);
  app.sandbox.reply('stadium-block/test-add', { code: 500 }, { code: 200, data: 45900 });
  await setWheels(page, /^时段/, '05:00', '07:00');
  await expect(page.getByText('价格未更新')).toBeVisible();
  const cardAmount = page.getByText(/^-¥/);
  const outdatedColor = await cardAmount.evaluate((text) => getComputedStyle(text).color);
  await button(page, '确定').click();
  await expect(cardAmount).toHaveText('-¥459.00');
  await expect(cardAmount).not.toHaveCSS('color', outdatedColor);
  await button(page, '确定').click();
  await expect(page.getByText('保存成功')).toBeVisible();
  expect(sentParams(app, 'stadium-block/edit')).toHaveLength(1);

  await button(page, /钱总晨练队.*05:00-07:00/).click();
  await button(page, '删除').click();
  await expect(page.getByText('确定删除？')).toBeVisible();
  await tapInDialog(page, '确定');
  await expect(page.getByText('删除成功')).toBeVisible();
  await expect(page.getByText('已取消')).toBeVisible();
  await button(page, '返回').click();
  await expect(button(page, /^团建包场/)).toContainText('1 个');
});

test('a membership card that can’t pay for longer hours shows an error and can be removed', async ({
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
  await setWheels(page, /^时段/, '05:00', '07:00');
  await expect(page.getByText('价格未更新', { exact: true })).toBeVisible();
  await button(page, '确定').click();
  await expect(page.getByRole('dialog')).toContainText('会员卡余额不足');
  await tapInDialog(page, '我知道了');

  await card.click();
  await expect(page.getByText('暂无可用会员卡')).toBeVisible();
  await expectAccessible(page);
  await button(page, '确定').last().click();
  await tapInDialog(page, '确定');
  await expect(page.getByText('(已选1张')).toHaveCount(0);
  sandbox.reply('stadium-block/test-add');
  await expect(button(page, '确定')).not.toHaveAttribute('aria-busy', 'true');
  await button(page, '确定').click();
  await expect.poll(() => sentParams(app, 'stadium-block/edit')).toMatchObject([{ card_id: '0' }]);
});

test('a new block booking is saved despite a conflict, and paid for at the second attempt', async ({
  app,
  page,
}) => {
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
  await tapInDialog(page, '继续包场');
  await expect(page.getByRole('dialog', { name: '支付' })).toContainText('¥955.20');
  // WeChat is preselected, even if the manager's balance would cover the amount.
  await expect(page.getByRole('radio', { name: '微信' })).toBeChecked();
  await tapInDialog(page, '关闭');
  await expect(page.getByText('待支付¥955.20')).toBeVisible();
  await button(page, '确定').click();
  await button(page, '确认支付').click();
  await tapInDialog(page, '成功', '微信支付');
  await expect(page.getByText('保存成功')).toBeVisible();
  await expect(button(page, /晨光小学/)).toContainText('2号片场、4号片场、5号片场');
  const fields = { mobile: '13910010001', remark: '校队\n月结', grounds: '10104,10102,10105', weeks: '4' };
  expect(sentParams(app, add)).toMatchObject(['0', '1'].map((is_confirm) => ({ ...fields, is_confirm })));
});

test('an AI venue must keep one court free, and the form stays open if a block booking is rejected', async ({
  app,
  page,
}) => {
  app.sandbox.world.grounds = app.sandbox.world.grounds.filter(({ sn }) => sn < 3);
  app.sandbox.world.venue(101)!.is_half_time = 1;
  await openList(app);
  await button(page, '添加包场').click();
  await button(page, '确定').click();
  await expect(page.getByText('请选择”片场“')).toBeVisible();
  await expect(page.getByRole('checkbox')).toHaveCount(3);
  for (const ground of await page.getByRole('checkbox').all()) await ground.click();
  await expect(page.getByText(/^包场不能选择全部片场/)).toBeVisible();
  await tapInDialog(page, '取消');
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(2);
  await expectAccessible(page);
  await tapInDialog(page, '关闭', '选择片场');

  await choosePeriod(page, [1], '08:30', '09:30');
  app.sandbox.reply(add, { code: 400, message: '该时段已有其他包场' });
  await button(page, '确定').click();
  await expect(page.getByRole('dialog')).toContainText('包场冲突该时段已有其他包场');
  await tapInDialog(page, '我知道了');
  expect(sentParams(app, add)).toMatchObject([{ grounds: '10101', block_clock_start_min: '30', mobile: '' }]);
  await button(page, '返回').click();
  await expect(page.getByText('确定退出？')).toBeVisible();
});

test('the URL of the block booking form leads to the home screen instead of a blank form', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await app.open('/StadiumGroundBookingWholeManageAddPage?el=1');
  await showTab(page, '经营管理');
  await expect(button(page, /^团建包场/)).toBeInViewport({ ratio: 1 });
  expect(sentParams(app, 'stadium-block/vip-card')).toEqual([]);
});
