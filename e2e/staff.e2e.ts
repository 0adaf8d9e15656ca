import type { Page } from '@playwright/test';
import { hire } from '../sandbox/areas/staff';
import { type App, expect, test } from './app';
import { expectAccessible } from './axe';
import { button, expectToast, openAsStaff } from './steps';

const dialogButton = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true }).last();
const permissionTile = (page: Page, name: string) => page.getByRole('checkbox', { name });

/** Opens the staff list of the manager with one venue, after hiring `count` people there. Returns them. */
async function openList(app: App, count = 1) {
  const { world } = app.sandbox;
  const hired = Array.from({ length: count }, (_, index) =>
    hire(world, world.venue(103)!, `员工${index + 1}号`, String(13900000001 + index)),
  );
  await app.openAndSignIn('13800000002');
  await app.open('/UsersList');
  await expect(app.page.getByRole('heading', { name: '账号管理' })).toBeVisible();
  return hired;
}

async function enterAsStaff(app: App, mobile: string) {
  await openAsStaff(app, mobile);
  await expect(app.page.getByLabel('添加订场')).toBeVisible();
}

async function pickDefault(page: Page, label: string) {
  await button(page, new RegExp(`^${label}`)).click();
  await dialogButton(page, '确定').click();
}

async function save(page: Page, question: string) {
  await button(page, '确定').click();
  await expect(page.getByText(question, { exact: true })).toBeVisible();
  await dialogButton(page, '确定').click();
}

test('a new account signs in with just the permissions that it was given', async ({ app, page }) => {
  await openList(app, 0);
  await expect(page.getByText('暂无子账号')).toBeVisible();
  await button(page, '添加子账号').click();
  await page.getByLabel('姓名').fill('小周');
  await button(page, '确定').click();
  await expect(page.getByText('请选择“性别”')).toHaveCount(2);
  await page.getByRole('radio', { name: '女' }).click();
  await pickDefault(page, '出生年月日');
  await expect(page.getByText('1990年01月01日')).toBeVisible();
  // An extra digit isn't cut off: the remaining number could be a stranger's.
  await page.getByLabel('手机号', { exact: true }).fill('139000000012');
  await button(page, '确定').click();
  await expect(page.getByText('请填写正确的“手机号”')).toHaveCount(2);
  await page.getByLabel('手机号', { exact: true }).fill('13900000001');
  await pickDefault(page, '职务');
  await pickDefault(page, '入职时间');
  await page.getByLabel('备注').fill('晚班');
  await permissionTile(page, '添加订场').click();
  await expectAccessible(page);

  app.sandbox.reply('users/add', { code: 400, message: '系统繁忙' });
  await save(page, '确定添加子帐号？');
  await expect(page.getByText('系统繁忙')).toBeVisible();
  app.sandbox.reply('users/add');
  await save(page, '确定添加子帐号？');
  await expect(page.getByText('提交成功')).toBeVisible();
  await expect(page).toHaveURL(/UsersList/);
  await expect(button(page, /店长.*小周.*139 0000 0001/)).toBeVisible();
  expect(app.sandbox.sent('users/add')[1].params).toMatchObject({
    sex: '2',
    birthday: '1990-01-01',
    description: '晚班',
  });

  await page.evaluate(() => localStorage.clear());
  await enterAsStaff(app, '13900000001');
  for (const route of ['UsersList', 'UsersAdd', 'UsersEdit', 'UsersDetail?id=7']) {
    await app.open(`/${route}`);
    await expectToast(page, '无权限访问');
  }
  await page.getByLabel('添加订场').click();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
});

test('a staff account can be changed and deleted, but only after it has loaded', async ({ app, page }) => {
  const [{ seat }] = await openList(app);
  seat.permissions = 'stadium-addbill';
  Object.assign(app.sandbox.world.users.at(-1)!, {
    sex: 1,
    birth_day: '1995-03-04',
    hired_date: '2024-01-02',
  });
  app.sandbox.reply('users/detail', { code: 500, message: '系统繁忙' });
  await page.getByText('修改').click();
  await expect(button(page, '重试')).toBeVisible();
  await expect(button(page, '确定')).toHaveCount(0);
  app.sandbox.reply('users/detail');
  await button(page, '重试').click();

  await button(page, /^手机号 139 0000 0001/).click();
  await expect(page.getByText('暂不支持手机号修改')).toBeVisible();
  await permissionTile(page, '添加订场').click();
  await expect(permissionTile(page, '添加订场')).not.toBeChecked();
  await expectAccessible(page);
  await save(page, '还未选择权限，确定要保存吗？');
  await expect(page.getByText('修改成功')).toBeVisible();
  expect(seat.permissions).toBe('');

  await page.getByText('修改', { exact: true }).click();
  await page.getByLabel('姓名').fill('改了一半');
  await button(page, '删除').click();
  await dialogButton(page, '确定').click();
  await expect(page.getByText('暂无子账号')).toBeVisible();
  await expect(page).toHaveURL(/UsersList/);

  await app.open('/UsersEdit?account_id=5');
  await expect(page.getByText('该子账号不存在')).toBeVisible();
  await expect(page).toHaveURL(/HomeTab/);
});

test('the last of fifty accounts is disabled without reloading the list', async ({ app, page }) => {
  const [{ user }] = await openList(app, 50);
  const status = page.getByLabel(/^员工1号的账号状态/);
  await expect(page.getByText('员工50号')).toBeVisible();
  await expectAccessible(page);
  await page.mouse.move(180, 400);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(status).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [0] });

  await status.click();
  await expect(dialogButton(page, '禁用')).toBeInViewport({ ratio: 1 });
  await expectAccessible(page);
  await dialogButton(page, '正常').click();
  await expect(page.getByText('无需变更状态')).toBeVisible();

  app.sandbox.reply('users/status', { code: 400, message: '系统繁忙' });
  await status.click();
  await dialogButton(page, '禁用').click();
  await dialogButton(page, '取消').click();
  await dialogButton(page, '禁用').click();
  await expect(page.getByText('确认变更账号状态为“禁用”？')).toBeVisible();
  await dialogButton(page, '确定').click();
  await expect(page.getByText('系统繁忙')).toBeVisible();
  await expect(status).toContainText('正常');

  app.sandbox.reply('users/status');
  await status.click();
  await dialogButton(page, '禁用').click();
  await dialogButton(page, '确定').click();
  await expect(status).toContainText('禁用');
  expect(user.member_status).toBe(2);
  expect(app.sandbox.sent('users/list').filter(({ params }) => params.page === '1')).toHaveLength(1);
});

test('a permission that is taken away meanwhile leads to an error message, not to a sign-out', async ({
  app,
  page,
}) => {
  const seat = app.sandbox.world.venue(101)!.staff[1];
  seat.permissions = 'stadium-role-manage';
  await enterAsStaff(app, '13800000003');
  await app.open('/UsersDetail?id=7');
  await expect(page.getByRole('checkbox', { checked: true })).toHaveText('账号管理');
  await expectAccessible(page);

  await app.open('/UsersList');
  await expect(page.getByText('小陈')).toBeVisible();
  seat.permissions = '';
  await page.getByText('修改').click();
  await expect(page.getByText('没有该操作的权限，请联系馆长').first()).toBeVisible();
  await expect(button(page, '重试')).toBeVisible();
  await expect(page).toHaveURL(/UsersEdit/);
});

test('a WeChat venue that selects a permission for AI equipment is offered the AI service instead', async ({
  app,
  page,
}) => {
  await openList(app);
  app.sandbox.world.venue(103)!.is_wechat_stadium = 1;
  await app.open('/UsersAdd');
  await permissionTile(page, '门禁').click();
  await expect(page.getByText('AI场馆值守机器人服务')).toBeVisible();
  await dialogButton(page, '取消').click();
  await expect(permissionTile(page, '门禁')).not.toBeChecked();
});

test.describe('leaving a changed form', () => {
  const question = (page: Page) => page.getByText('确定退出？');

  test.beforeEach(async ({ app, page }) => {
    const [{ user }] = await openList(app);
    Object.assign(user, { sex: 1, birth_day: '1995-03-04', hired_date: '2024-01-02' });
    await page.getByText('修改').click();
    await page.getByLabel('姓名').fill('小周');
  });

  const ways: Record<string, (page: Page) => Promise<unknown>> = {
    'the back arrow': (page) => page.getByLabel('返回').last().click(),
    "the browser's back button": (page) => page.evaluate(() => history.back()),
    'a jump in the browser history': (page) => page.evaluate(() => history.go(-2)),
  };
  for (const [way, goBack] of Object.entries(ways))
    test(`by ${way} needs a confirmation, and the URL follows`, async ({ page }) => {
      await goBack(page);
      await expect(question(page)).toBeVisible();
      await dialogButton(page, '取消').click();
      await expect(page).toHaveURL(/UsersEdit/);
      await expect(page.getByLabel('姓名')).toHaveValue('小周');

      await goBack(page);
      await dialogButton(page, '确定').click();
      await expect(page.getByLabel('姓名')).toHaveCount(0);
      await expect(page).toHaveURL(way.includes('jump') ? /HomeTab/ : /UsersList/);
    });

  test('needs no confirmation once the change is undone', async ({ page }) => {
    await page.getByLabel('姓名').fill('员工1号');
    await page.goBack();
    await expect(page.getByLabel('姓名')).toHaveCount(0);
    await expect(page).toHaveURL(/UsersList/);
  });

  test('waits for a save that is under way, and closes nothing else afterwards', async ({ app, page }) => {
    const release = app.sandbox.holdReplies('users/edit');
    await save(page, '还未选择权限，确定要保存吗？');
    await expect.poll(() => app.sandbox.sent('users/edit')).toHaveLength(1);
    await page.evaluate(() => history.back());
    await expect(page).toHaveURL(/UsersEdit/);
    await expect(question(page)).toBeHidden();
    release();
    await expect(button(page, /小周.*139 0000 0001/)).toBeVisible();
    await expect(page).toHaveURL(/UsersList/);
  });

  test('needs no confirmation when the server signs the user out', async ({ app, page }) => {
    app.sandbox.reply('users/edit', { code: 403, message: '账号在其他设备登录' });
    await save(page, '还未选择权限，确定要保存吗？');
    await expect(page.getByText('账号在其他设备登录')).toBeVisible();
    await page.getByRole('dialog').getByRole('button').click();
    await expect(page.getByPlaceholder('请输入验证码')).toBeVisible();
    await expect(question(page)).toHaveCount(0);
  });
});
