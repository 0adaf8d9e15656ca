import type { Page } from '@playwright/test';
import { ordersOf } from '../sandbox/data/orders';
import { newPlayer, playersOf } from '../sandbox/data/players';
import { type App, expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  denyPermissions,
  enterVenue,
  expectText,
  expectToast,
  field,
  lastButton,
  openFromAITab,
  openRoute,
  releaseBehindOrder,
  selectAllContacts,
  sentParams,
  simulate,
  stack,
} from './steps';

const errorReply = { code: 400, message: '服务器繁忙' };
const listPath = 'user/list-info';
const importPath = 'stadium-vip/batch-add-info';

const checkbox = (page: Page, name: string | RegExp) => page.getByRole('checkbox', { name });
const totals = (page: Page) => page.getByTestId('totals').last();

async function openList(app: App) {
  await openFromAITab(app, '场馆球友');
  await expectText(app.page, '吴敏');
}

/**
 * Opens a screen with callbacks among its parameters, as the app does. Each callback stores the ids that are
 * passed to it in the property of `window` with its own name, and returns `window.sending`.
 */
const openWithCallbacks = (page: Page, name: string, params: object, callbacks: string[]) =>
  page.evaluate(
    ([name, params, callbacks]) => {
      const globals = window as any;
      const saveIdsAs = (key: string) => (map?: object) => {
        globals[key] = Object.keys(map ?? {}).join();
        return globals.sending;
      };
      const callbackParams = Object.fromEntries(callbacks.map((one) => [one, saveIdsAs(one)]));
      globals.__navigator.dispatch({
        type: 'NAVIGATE',
        payload: { name, params: { ...params, ...callbackParams } },
      });
    },
    [name, params, callbacks] as const,
  );

const fillPhoneBook = (page: Page, count: number) =>
  page.addInitScript((count) => {
    const value = Array.from({ length: count }, (_, at) => ({
      givenName: `${'安李王张'[at % 4]}${at}`,
      phoneNumbers: [{ number: String(13700021001 + at) }],
    }));
    Object.assign(window, {
      kovanSimulation: { answers: { 'contacts.read': { outcome: 'succeed', value } } },
    });
  }, count);

test('5,000 players are sorted, filtered, searched, and some of them made members', async ({ app, page }) => {
  const players = playersOf(app.sandbox.world);
  for (let n = 0; n < 4138; n++) players.push(newPlayer(101, { id: 500_000 + n, username: `新球友${n}` }));
  await openList(app);
  await checkScreen(page, '普通球友');
  await expect(totals(page)).toContainText(/共5000人\s*会员用户 6人\s*普通球友 4994人/);
  const first = { page: '1', page_size: '10', no_secret: '1', user_type: '0', search_key: '' };
  expect(sentParams(app, listPath)[0]).toMatchObject({ ...first, order_type: '1' });
  await button(page, /^最近订场/).click();
  await button(page, '打球次数').click();
  await button(page, '全部用户').click();
  await checkScreen(page, '本月新增');
  await page.getByRole('radio', { name: '普通用户' }).click();
  await page.getByRole('searchbox').pressSequentially('新球友4137');
  await expect(totals(page)).toContainText('共1人');
  expect(sentParams(app, listPath).at(-1)).toMatchObject({
    order_type: '4',
    user_type: '2',
    search_key: '新球友4137',
  });

  await button(page, '标注为会员').click();
  await back(page);
  await button(page, '标注为会员').click();
  await lastButton(page, '确定').click();
  await expectText(page, '请先选择球友');
  await checkbox(page, '新球友4137').click();
  await page.getByRole('searchbox').fill('吴敏');
  await checkbox(page, '吴敏').click();
  await checkScreen(page, '已选 2人');
  app.sandbox.reply('stadium-vip/upgrade-to-vip', errorReply);
  await lastButton(page, '确定').click();
  await expectText(page, '服务器繁忙');
  app.sandbox.reply('stadium-vip/upgrade-to-vip');
  const release = app.sandbox.holdReplies('stadium-vip/upgrade-to-vip');
  await lastButton(page, '确定').dblclick();
  await expect.poll(() => app.sandbox.sent('stadium-vip/upgrade-to-vip')).toHaveLength(2);
  // The change must succeed even if the manager opens another screen meanwhile.
  await releaseBehindOrder(app, release);
  await expectToast(page, '标注成功');
  await back(page);
  expect(sentParams(app, 'stadium-vip/upgrade-to-vip').slice(1)).toEqual([
    expect.objectContaining({ stadium_id: '101', user_ids: '8002,504137' }),
  ]);
  await expect(totals(page)).toContainText('会员用户 8人');
  await back(page);
  await expect(lastButton(page, '场馆会员')).toContainText('8 人');
});

test('3,000 contacts are imported as players in one request, without those the venue already has', async ({
  app,
  page,
}) => {
  await fillPhoneBook(page, 3000);
  await openList(app);
  await button(page, '添加用户').click();
  await checkScreen(page, '已添加');
  await button(page, '导入').click();
  await expectText(page, '请选择球友');
  await button(page, '全选').click();
  await expectText(page, '已选2998人');
  app.sandbox.reply(importPath, errorReply);
  await button(page, '导入').click();
  await expectText(page, '服务器繁忙');
  await expectText(page, '已选2998人');
  app.sandbox.reply(importPath);
  await button(page, '导入').dblclick();
  await expectText(page, '导入成功，共2998人');
  await expect(totals(page)).toContainText('共3860人');
  const [, request, ...more] = sentParams(app, importPath);
  expect(more).toEqual([]);
  expect(request).toMatchObject({ stadium_id: 101, is_tessaro: 0 });
  expect(request!.stadium_vip[0]).toEqual({
    stadium_id: 101,
    user_type: 2,
    balance: 0,
    description: '',
    vip_name: '安4',
    mobile: '13700021005',
    valid_time_end: expect.stringMatching(/^2026-05-13 10:/),
  });
  await back(page);
  await expect(lastButton(page, '场馆球友')).toContainText('3860 人');
});

test('players can be imported for the robot, and the calling screen is told about it', async ({
  app,
  page,
}) => {
  await fillPhoneBook(page, 6);
  await enterVenue(app);
  const params = { importPlayerFromGuide: true, title: '导入通讯录球友' };
  await openWithCallbacks(page, 'StadiumInfoSettingUserAddFromContact', params, ['setIsImportedPlayer']);
  await selectAllContacts(page);
  await button(page, '导入').click();
  await checkScreen(page, '继续导入');
  await expectText(page, '共866人');
  await page.getByRole('searchbox').last().fill('王2');
  await expectText(page, '共1人');
  await button(page, '继续导入').click();
  await expectText(page, '请选择球友');
  await expect(page.getByText('已添加')).toHaveCount(6);
  expect(sentParams(app, importPath)).toMatchObject([{ is_tessaro: 1 }]);

  playersOf(app.sandbox.world).pop();
  await openWithCallbacks(page, 'StadiumInfoSettingUserAddFromContactResult', {}, ['setIsImportedPlayer']);
  await lastButton(page, '确定').click();
  await expect.poll(() => stack(page)).toEqual([]);
  expect(await page.evaluate('setIsImportedPlayer')).toBe('');
});

test('access to the phone book can be denied at first and granted later', async ({ app, page }) => {
  await openList(app);
  await denyPermissions(page);
  await button(page, '添加用户').click();
  await checkScreen(page, '方便您一键添加用户');
  await button(page, '好').click();
  await expectText(page, '未获取此设备通讯录权限');
  await button(page, '我知道了').click();
  expect(await stack(page)).toEqual(['StadiumInfoSettingUser']);
  await simulate(page, 'permissions.check', 'granted');
  await button(page, '添加用户').click();
  await button(page, '成功').click();
  await expectText(page, '已添加');
});

test('a venue that is not online yet can finish adding players only once their list has loaded', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await openRoute(page, 'StadiumInfoSettingUser');
  await checkScreen(page, '导入用户（球友）信息上线后有以下');
  await button(page, '知道了').click();
  await page.getByRole('searchbox').fill('没有此人');
  await checkScreen(page, '点击右上角添加用户');
  await back(page);
  expect(sentParams(app, 'stadium-vip/sure-add-info')).toEqual([]);

  app.sandbox.reply(listPath, errorReply);
  await openRoute(page, 'StadiumInfoSettingUser');
  await expectText(page, '加载失败');
  await button(page, '完成').click();
  await expectText(page, '服务器繁忙');
  app.sandbox.reply(listPath, () => ({ total: 0, data: [] }));
  await button(page, '完成').click();
  await checkScreen(page, '您确定不添加用户？');
  await button(page, '取消').click();
  app.sandbox.reply(listPath);
  await button(page, '重试').click();
  await expectText(page, '吴敏');
  await button(page, '完成').dblclick();
  await expect.poll(() => stack(page)).toEqual([]);
  expect(sentParams(app, 'stadium-vip/sure-add-info')).toMatchObject([
    { stadium_id: '103', status: '1', user_type: '2' },
  ]);
});

test('players are selected for a push message, and the button is busy while it is being sent', async ({
  app,
  page,
}) => {
  await enterVenue(app);
  const chosen = { 1: {}, 8002: { id: 8002 } };
  const callbacks = ['onCheckedUserCallback', 'pushCallback'];
  const params = { checkbox: true, checkedMap: chosen, title: '球友精准营销' };
  await openWithCallbacks(page, 'StadiumInfoSettingUser', params, callbacks);
  await checkScreen(page, '推送(已选 2人)');
  await expectText(page, '普通用户');
  await expect(button(page, '普通用户')).toHaveCount(0);
  await checkbox(page, '吴敏').click();
  await checkbox(page, '孙丽').click();
  await page.evaluate('void (sending = new Promise((end) => Object.assign(window, { end })))');
  await lastButton(page, '推送').click();
  await expect(lastButton(page, '推送')).toHaveAttribute('aria-busy', 'true');
  await page.evaluate('end()');
  await expect(lastButton(page, '推送')).not.toHaveAttribute('aria-busy', 'true');
  await checkbox(page, '吴敏').click();
  await back(page);
  expect(await page.evaluate('[pushCallback, onCheckedUserCallback]')).toEqual(['1,8004', '1,8002,8004']);

  await openWithCallbacks(page, 'StadiumInfoSettingUserGuide', { checkbox: true }, callbacks);
  await checkScreen(page, '点一下，选择您自己');
  await checkbox(page, '我').click();
  await lastButton(page, '推送(已选 1人)').click();
  await page.getByText('点一下，选择您自己').click();
  await expectText(page, '推送(已选 0人)');
  await back(page);
  expect(await page.evaluate('[pushCallback, onCheckedUserCallback]')).toEqual(['1', '']);
});

test('a player can be renamed, and players from several searches can be put into one game', async ({
  app,
  page,
}) => {
  await openList(app);
  await lastButton(page, '吴敏').click();
  await button(page, '编辑备注名').click();
  await field(page, '备注名').fill('周五的吴老师');
  await button(page, '确定').click();
  await expectText(page, '周五的吴老师 (吴敏)');
  await back(page);
  await expect(lastButton(page, '周五的吴老师 (吴敏)')).toBeVisible();

  await button(page, '手动组局').click();
  await page.getByRole('searchbox').last().fill('孙丽');
  await checkbox(page, '孙丽').click();
  await back(page);
  await lastButton(page, '取消').click();
  await button(page, /^手动组局 /).click();
  await expectText(page, '请至少选择2位球友');
  await page.getByRole('searchbox').last().fill('吴敏');
  await checkbox(page, '吴敏').click();
  await button(page, '手动组局 (已选 2人)').click();
  await checkScreen(page, '确定要发起手动组局吗？');
  const release = app.sandbox.holdReplies('bill/create-by-perception');
  await button(page, '确定').dblclick();
  await expect.poll(() => sentParams(app, 'bill/create-by-perception')).toHaveLength(1);
  // A screen that the manager opens meanwhile stays open.
  await releaseBehindOrder(app, release);
  await expectToast(page, '组局成功');
  await back(page);
  await back(page);
  await expect.poll(() => stack(page)).toEqual(['StadiumInfoSettingUser']);
  expect(sentParams(app, 'bill/create-by-perception')).toMatchObject([
    { stadium_id: '101', user_ids: '8002,8004' },
  ]);
  expect(ordersOf(app.sandbox.world)[0]).toMatchObject({ tag: '组局', username: '吴敏' });
});
