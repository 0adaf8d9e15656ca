import type { Locator, Page } from '@playwright/test';
import { now, setClock } from 'kovan-util/clock';
import { doorsOf } from '../sandbox/data/restringing';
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
  openPush,
  openRoute,
  receivePush,
  sentParams,
  showTab,
  tab,
} from './steps';

/** Opens a tab and returns its first button with this text. */
async function firstInTab(page: Page, name: string, text: RegExp) {
  await tab(page, name).click();
  return page.getByRole('tabpanel', { name }).getByRole('button', { name: text }).first();
}

test('a racket is restrung, from drop-off to pick-up, even if a locker door jams', async ({ app, page }) => {
  test.slow();
  await enterVenue(app);
  await openPush(app, '穿线订单', 101);
  await checkScreen(page, '开门取拍，开始绑线');
  const door = doorsOf(app.sandbox.world).findLast(
    ({ stadium_id, bill_id }) => stadium_id === 101 && bill_id,
  )!;
  door.jams = 1;
  const tapAndConfirm = async (target: Locator, outcome: string) => {
    await target.click();
    await button(page, '确定').click();
    await expectText(page, outcome);
  };
  const take = button(page, '开门取拍，开始绑线');
  await tapAndConfirm(take, `柜门${door.name}未打开，请检查后重试`);
  await tapAndConfirm(take, '门已打开');
  await expect(button(page, '通知球友')).toBeVisible();
  await back(page);

  await showTab(page, '经营管理');
  await lastButton(page, /^绑线管理/).click();
  const player = await firstInTab(page, '绑线中', /^钱多多/);
  await checkScreen(page, `柜门编号：${door.name}`);
  for (const [name, outcome] of [
    [/^通知球友/, '请先开门放回球拍'],
    [/^开门/, '门已打开'],
    [/^通知球友/, '通知成功'],
  ] as const)
    await tapAndConfirm(await firstInTab(page, '绑线中', name), outcome);
  await expect(player).toHaveCount(0);

  await (await firstInTab(page, '待取拍', /^钱多多/)).click();
  await checkScreen(page, '球友取拍后，订单自动完成');
  await back(page);
  setClock(now().add(2, 'minute').format('YYYY-MM-DD HH:mm:ss'));
  await (await firstInTab(page, '订单完成', /^钱多多/)).click();
  await expectHeading(page, '球友已取拍，订单完成');
  expect(sentParams(app, 'local/door-open')).toHaveLength(3);
});

test('a locker door can be opened manually, and a new type of stringing offered', async ({ app, page }) => {
  await enterVenue(app);
  await openRoute(page, 'BindRecordManagePage');
  await lastButton(page, '柜门管理').click();
  await checkScreen(page, '未使用(8)');
  await receivePush(app, '穿线订单', 101);
  await checkScreen(page, '未使用(7)');
  await expect(page.getByText('已使用', { exact: true })).toHaveCount(5);
  await (await firstInTab(page, '已使用(5)', /^03/)).click();
  await button(page, '确定').click();
  await expectText(page, '柜门03已打开');
  expect(sentParams(app, 'equipment-sale-counter/open-door')).toHaveLength(1);
  await back(page);

  await lastButton(page, '服务设置').click();
  await lastButton(page, /继续添加/).click();
  await field(page, '绑线类型名称').fill('双线混绑');
  await field(page, '金额').fill('88.5');
  await button(page, '确定').click();
  await checkScreen(page, '88.50元');
  await lastButton(page, /^所需时间/).click();
  await page.getByRole('option', { name: '4', exact: true }).click();
  await button(page, '确定').click();
  await button(page, '完成').click();
  await expectText(page, '保存成功');
  expect(sentParams(app, 'stadium-product/complete')).toMatchObject([{ stadium_id: '101', days: '4' }]);
});

test.describe('at a computer', () => {
  test.use({ hasTouch: false });

  test('a WeChat venue enters its stringing orders itself', async ({ app, page }) => {
    await app.openAndSignIn('13800000004');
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
    await checkScreen(page, '2026年05月14日 10:17');
    await field(page, '备注').press('Enter');
    await expectText(page, '是否提交设置？');
    await page.keyboard.press('Escape');
    await expect(field(page, '备注')).toBeFocused();
    await button(page, '确定').click();
    await button(page, '确认提交').click();
    await expectText(page, '马超');
    await back(page);
    await expect(tile).toContainText(/今日合计\s*2 单/);
    await tile.click();
    await lastButton(page, /^马超.*¥12.50/).click();
    await checkScreen(page, '0571-8888 1234');
    await button(page, '删除').click();
    await button(page, '确定').click();
    await expectText(page, '刘洋');
    await expect(page.getByText('马超')).toHaveCount(0);
    expect(sentParams(app, 'wire-bill/add')).toMatchObject([
      { money: '1250', mobile: '057188881234', size: '26.5' },
    ]);
  });
});
