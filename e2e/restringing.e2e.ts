import type { Locator, Page } from '@playwright/test';
import { now, setClock } from 'kovan-util/clock';
import { doorsOf } from '../sandbox/data/restringing';
import { expect, test } from './app';
import {
  agree,
  arrive,
  back,
  button,
  enterVenue,
  field,
  inspect,
  lastButton,
  openRoute,
  sees,
  seesHeading,
  sent,
  showTab,
  tab,
  tap,
} from './steps';

/** The first button of that name under a tab. */
async function turnTo(page: Page, name: string, text: RegExp) {
  await tab(page, name).click();
  return page.getByRole('tabpanel', { name }).getByRole('button', { name: text }).first();
}

test('a racket from its arrival to its player, past a door that sticks', async ({ app, page }) => {
  test.slow();
  await enterVenue(app);
  await tap(app, '穿线订单', 101);
  await inspect(page, '开门取拍，开始绑线');
  const door = doorsOf(app.sandbox.world).findLast(
    ({ stadium_id, bill_id }) => stadium_id === 101 && bill_id,
  )!;
  door.jams = 1;
  const act = async (way: Locator, outcome: string) => {
    await way.click();
    await button(page, '确定').click();
    await sees(page, outcome);
  };
  const take = button(page, '开门取拍，开始绑线');
  await act(take, `柜门${door.name}未打开，请检查后重试`);
  await act(take, '门已打开');
  await expect(button(page, '通知球友')).toBeVisible();
  await back(page);

  await showTab(page, '经营管理');
  await lastButton(page, /^绑线管理/).click();
  const player = await turnTo(page, '绑线中', /^钱多多/);
  await inspect(page, `柜门编号：${door.name}`);
  for (const [name, outcome] of [
    [/^通知球友/, '请先开门放回球拍'],
    [/^开门/, '门已打开'],
    [/^通知球友/, '通知成功'],
  ] as const)
    await act(await turnTo(page, '绑线中', name), outcome);
  await expect(player).toHaveCount(0);

  await (await turnTo(page, '待取拍', /^钱多多/)).click();
  await inspect(page, '球友取拍后，订单自动完成');
  await back(page);
  setClock(now().add(2, 'minute').format('YYYY-MM-DD HH:mm:ss'));
  await (await turnTo(page, '订单完成', /^钱多多/)).click();
  await seesHeading(page, '球友已取拍，订单完成');
  expect(sent(app, 'local/door-open')).toHaveLength(3);
});

test('a door is opened by hand, and a new type is on offer', async ({ app, page }) => {
  await enterVenue(app);
  await openRoute(page, 'BindRecordManagePage');
  await lastButton(page, '柜门管理').click();
  await inspect(page, '未使用(8)');
  await arrive(app, '穿线订单', 101);
  await inspect(page, '未使用(7)');
  await expect(page.getByText('已使用', { exact: true })).toHaveCount(5);
  await (await turnTo(page, '已使用(5)', /^03/)).click();
  await button(page, '确定').click();
  await sees(page, '柜门03已打开');
  expect(sent(app, 'equipment-sale-counter/open-door')).toHaveLength(1);
  await back(page);

  await lastButton(page, '服务设置').click();
  await lastButton(page, /继续添加/).click();
  await field(page, '绑线类型名称').fill('双线混绑');
  await field(page, '金额').fill('88.5');
  await button(page, '确定').click();
  await inspect(page, '88.50元');
  await lastButton(page, /^所需时间/).click();
  await page.getByRole('option', { name: '4', exact: true }).click();
  await button(page, '确定').click();
  await button(page, '完成').click();
  await sees(page, '保存成功');
  expect(sent(app, 'stadium-product/complete')).toMatchObject([{ stadium_id: '101', days: '4' }]);
});

test.describe('at a computer', () => {
  test.use({ hasTouch: false });

  test('a WeChat venue types its orders in', async ({ app, page }) => {
    await app.enter('13800000004');
    await openRoute(page, 'WechatStadiumModulesPage');
    const tile = lastButton(page, /^绑线管理/);
    await expect(tile).toContainText(/今日合计\s*1 单/);
    await tile.click();
    await lastButton(page, '新增绑线订单').click();
    for (const [name, text] of [
      ['球线名称', '双线混绑'],
      ['拉力', '26.5'],
      ['价格', '12.5'],
      ['球友姓名', '马超'],
      ['球友手机', '057188881234'],
      ['备注', '无'],
    ] as const)
      await field(page, name).fill(text);
    await button(page, '确定').click();
    await agree(page);
    await inspect(page, '2026年05月14日 10:17');
    await field(page, '备注').press('Enter');
    await sees(page, '是否提交设置？');
    await page.keyboard.press('Escape');
    await expect(field(page, '备注')).toBeFocused();
    await button(page, '确定').click();
    await button(page, '确认提交').click();
    await sees(page, '马超');
    await back(page);
    await expect(tile).toContainText(/今日合计\s*2 单/);
    await tile.click();
    await lastButton(page, /^马超.*¥12.50/).click();
    await inspect(page, '0571-8888 1234');
    await button(page, '删除').click();
    await button(page, '确定').click();
    await sees(page, '刘洋');
    await expect(page.getByText('马超')).toHaveCount(0);
    expect(sent(app, 'wire-bill/add')).toMatchObject([
      { money: '1250', mobile: '057188881234', size: '26.5' },
    ]);
  });
});
