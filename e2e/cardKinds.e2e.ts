import type { Page } from '@playwright/test';
import { type App, expect, test } from './app';
import { button, checkScreen, expectText, field, lastButton, openAtVenue, sentParams } from './steps';

const open = (app: App, route = 'StadiumInfoSettingVipCard') => openAtVenue(app, `/${route}`);

/** Turns a wheel of the open dialog by `offset` entries, backwards if negative. */
async function turnWheel(page: Page, name: string, offset: number) {
  const wheel = page.getByRole('dialog').getByLabel(name, { exact: true });
  for (let step = 0; step < Math.abs(offset); step++) await wheel.press(offset > 0 ? 'ArrowDown' : 'ArrowUp');
}

async function choose(page: Page, label: string, offset: number) {
  await lastButton(page, label).click();
  await turnWheel(page, `${label} 1`, offset);
  await button(page, /^确[定认]$/).click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
}

const openKind = (page: Page, price: string) => lastButton(page, `售价 ¥${price}`).click();

test('a new kind of card is validated, saved in fen and put on sale', async ({ app, page }) => {
  await open(app);
  await checkScreen(page, '白天月卡');
  const pricesPath = 'stadium-vip-setting/setting';
  app.sandbox.reply(pricesPath, { code: 400 });
  await button(page, '新增会员卡').click();
  await button(page, '完成').click();
  await expect(field(page, '会员卡名称')).toBeFocused();
  await field(page, '会员卡名称').fill('中秋卡');
  // The first request for the prices has failed. Choosing a 会员卡类型 that needs them sends another one.
  await expect.poll(() => sentParams(app, pricesPath)).toHaveLength(1);
  app.sandbox.reply(pricesPath);
  await choose(page, '会员卡类型', 4);
  await field(page, '面值').fill('19.9');
  await field(page, '售价').fill('19.99');
  await choose(page, '购卡之日起有效期', 3);
  await choose(page, '优惠方式', 1);
  await field(page, '订场折扣').first().fill('85');
  await choose(page, '优惠方式', -1);
  await expect(field(page, '会员价').first()).toHaveValue('');
  await field(page, '会员价').first().fill('－1');
  await field(page, '会员价').nth(1).fill('12.34');

  await lastButton(page, '请添加不可用时段').click();
  await button(page, '确定').click();
  await expectText(page, '请填写星期');
  for (const name of ['周日', '周一']) await page.getByRole('checkbox', { name }).check();
  await turnWheel(page, '结束时间 时', 2);
  await checkScreen(page, '选择不可用时段');
  await button(page, '确定').click();
  await checkScreen(page, '每周重复: 周一、日');

  app.sandbox.reply('stadium-vip-setting/add', { code: 400, message: '名称重复' });
  await button(page, '完成').click();
  await expectText(page, '名称重复');
  app.sandbox.reply('stadium-vip-setting/add');
  await button(page, '完成').dblclick();
  await expectText(page, '保存成功！是否马上上架销售该会员卡');
  await page.getByRole('dialog').getByRole('button', { name: '上架销售' }).click();
  await expectText(page, '上架成功');
  await expectText(page, '售价 ¥19.99');

  const [, kind, ...more] = sentParams(app, 'stadium-vip-setting/add');
  expect(more).toEqual([]);
  expect(kind).toMatchObject({ card_type: '5', face_value: '1990', sale_price: '1999', valid_month: '3' });
  expect(JSON.parse(kind.discount_desc).slice(0, 2)).toMatchObject([
    { new_price: -100 },
    { new_price: 1234 },
  ]);
  expect(JSON.parse(kind.disable_time)).toEqual([
    { weeks: [1, 0], time_start: '00:00', time_end: '02:00', status: 1 },
  ]);
  expect(sentParams(app, 'stadium-vip-setting/on')).toMatchObject([{ stadium_id: '101', valid_sn: '7' }]);
});

test('a kind of card is changed and deleted, and the form for a new one starts empty', async ({
  app,
  page,
}) => {
  await open(app);
  await openKind(page, '600.00');
  await expect(button(page, '减少')).toBeDisabled();
  await button(page, '增加').click();
  await lastButton(page, '次 / 每天').click();
  await turnWheel(page, '最多可订场 1', 1);
  await button(page, /^确[定认]$/).click();
  await checkScreen(page, '次 / 累计');
  // The venue's own closed period has no edit button, so there is only this one.
  await button(page, '编辑').click();
  await expect(page.getByRole('checkbox', { name: '周日' })).toBeChecked();
  await page.getByRole('checkbox', { name: '周六' }).click();
  await button(page, '取消').click();
  await button(page, '保存设置').click();
  await button(page, '确定').click();
  await expect(button(page, '保存设置')).toHaveCount(0);
  const [kind] = sentParams(app, 'stadium-vip-setting/edit');
  expect(kind).toMatchObject({
    valid_sn: '5',
    sale_price: '60000',
    limit_order: '2',
    limit_mode: '9',
    discount: '0',
  });
  expect(JSON.parse(kind.disable_time)).toMatchObject([{ weeks: [6, 0] }]);

  await button(page, '新增会员卡').click();
  await expectText(page, '请添加不可用时段');
  await lastButton(page, '返回').click();

  await openKind(page, '600.00');
  await button(page, '删除时段').click();
  await button(page, '确定').click();
  await expect(button(page, '编辑')).toHaveCount(0);
  await button(page, '删除').click();
  await button(page, '确定').click();
  await expectText(page, '删除成功');
  await expect(page.getByText('白天月卡')).toHaveCount(0);
});

test('a kind of card that has been sold is read-only, and none can be opened while cards are switched off', async ({
  app,
  page,
}) => {
  await open(app);
  await openKind(page, '450.00');
  await expect(field(page, '面值')).toHaveValue('500.00');
  await lastButton(page, '会员卡类型').focus();
  await expect(lastButton(page, '会员卡类型')).not.toBeFocused();
  await button(page, '该卡已售卖过，不能修改').click();
  await checkScreen(page, '该卡已售卖过，不能修改');
  await expect(button(page, /^(保存设置|删除)$/)).toHaveCount(0);
  await lastButton(page, '返回').click();

  await button(page, '停止销售').first().click();
  await button(page, '下架停止销售').click();
  await expect(button(page, '重新上架')).toHaveCount(3);

  await page.getByRole('switch', { name: '会员卡' }).click();
  await expect(button(page, '新增会员卡')).toBeDisabled();
  await expect(button(page, /售价/)).toHaveCount(0);
});

test('the agreement on managing card balances must be ticked before continuing', async ({ app, page }) => {
  await open(app, 'MoneyManageAgree');
  await button(page, '去设置').click();
  await expectText(page, '请先确认协议');
  await page.getByRole('checkbox').click();
  await checkScreen(page, '消费者会员卡金额管理协议');
  await button(page, '去设置').click();
  await expectText(page, '是否启用会员卡');
});
