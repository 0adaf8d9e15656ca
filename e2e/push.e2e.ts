import { listed } from '../sandbox/data/venues';
import { type App, expect, test } from './app';
import { expectAccessible } from './axe';
import { expectToast, openPush, openRoute, receivePush, showTab, stack } from './steps';

const ticketReply = '感谢您的建议，我们会在后续版本中考虑。';

async function enterVenue(app: App, name: string) {
  await app.open();
  await app.agree();
  await app.signIn();
  await app.page.getByText(name).click();
  await expect(app.page.getByLabel('添加订场')).toBeVisible();
}

const lastVenue = (app: App) => app.sandbox.sent('stadium/info').at(-1)?.params.stadium_id;

test('a push message that starts the app opens after sign-in and the choice of a venue', async ({
  app,
  page,
}) => {
  await app.open();
  await expect(page.getByText('同意并继续')).toBeVisible();
  await openPush(app, '工单回复', 101);
  await app.agree();
  await app.signIn();
  await page.getByText('城东羽毛球俱乐部').click();
  await page.getByText(ticketReply).click();
  await page.getByLabel('返回').click();
  await page.getByLabel('添加订场').click();
  await expect(page.getByText(ticketReply)).toHaveCount(0);
  expect(app.sandbox.sent('work-order/info')).toHaveLength(1);
});

test('a tapped push message still opens if the code that it needs fails to load at first', async ({
  app,
  page,
}) => {
  await page.route('**/areaStores*.js', (route) => route.abort());
  await app.openAndSignIn('13800000002');
  const failedRequest = page.waitForEvent('requestfailed', (request) => request.url().includes('areaStores'));
  await openPush(app, '工单回复', 103);
  await failedRequest;
  await page.unroute('**/areaStores*.js');
  await expect(page.getByText(ticketReply)).toBeVisible();
});

test('a tapped door alarm leads from a form of one venue to the camera of the other', async ({
  app,
  page,
}) => {
  await enterVenue(app, '城东羽毛球俱乐部');
  await page.getByLabel('添加订场').click();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
  await receivePush(app, '门禁报警', 101);
  await expect(page.getByRole('dialog', { name: '智能门警报' })).toContainText('飞羽智能羽毛球馆');
  await expectAccessible(page);
  await openPush(app, '门禁报警', 101);
  await expect(page.getByRole('dialog', { name: '监控：正门' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByLabel('订场球友手机')).toHaveCount(0);
  await page.getByRole('button', { name: /^菜单/ }).click();
  await expect(page.getByText('飞羽智能羽毛球馆').last()).toBeInViewport();
  expect(lastVenue(app)).toBe('101');
});

test('a tapped push message closes the open dialog, and the form underneath keeps its input', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000002');
  await showTab(page, '经营管理');
  const blockBookings = page.getByRole('button', { name: /^团建包场/ });
  await expect(blockBookings).toBeInViewport({ ratio: 1 });
  await blockBookings.click();
  await page.getByRole('button', { name: '添加包场' }).click();
  await page.getByLabel('客户名称').fill('晨光小学');
  for (const name of [/^片场/, /^星期/, /^时段/]) {
    await page.getByRole('button', { name }).click();
    await expect(page.getByRole('dialog')).toBeVisible();
    await openPush(app, '工单回复', 103);
    await expect(page.getByText(ticketReply)).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await page.getByRole('button', { name: '返回' }).last().click();
  }
  await expect(page.getByLabel('客户名称')).toHaveValue('晨光小学');
});

test('opening another screen by a push message or a link closes the dialog of the current one', async ({
  app,
  page,
}) => {
  await enterVenue(app, '飞羽智能羽毛球馆');
  await openRoute(page, 'AIDoor');
  const dialog = page.getByRole('dialog');
  const ways = [
    () => openPush(app, '工单回复', 101),
    // Opens a link without reloading the app.
    () =>
      page.evaluate(() => {
        history.pushState(null, '', '/HelpList');
        dispatchEvent(new PopStateEvent('popstate'));
      }),
  ];
  for (const openScreen of ways) {
    await page.getByRole('switch', { name: '常开' }).click();
    await expect(dialog).toContainText('AI智能门');
    await page.keyboard.press('Escape');
    await expect(dialog).toBeVisible();
    await openScreen();
    await expect(dialog).toHaveCount(0);
    await expect.poll(() => stack(page)).toHaveLength(2);
    await page.getByRole('button', { name: '返回' }).last().click();
  }
});

test('tapping the message about an approved application offers a choice of venues, and leaves only one home screen', async ({
  app,
  page,
}) => {
  await enterVenue(app, '飞羽智能羽毛球馆');
  await openPush(app, '入驻审核通过', 102);
  await expect(page.getByRole('button', { name: '取消' })).toBeVisible();
  await page.getByRole('button', { name: /城东羽毛球俱乐部/ }).click();
  await expect(page.getByRole('heading', { name: '请选择' })).toHaveCount(0);
  await expect(page.getByLabel('添加订场')).toHaveCount(1);
  expect(lastVenue(app)).toBe('102');
});

test('choosing another venue while a form is open needs a confirmation and closes the form', async ({
  app,
  page,
}) => {
  Object.assign(app.sandbox.world.venue(102)!, { ...listed, apply_status: 0 });
  await enterVenue(app, '飞羽智能羽毛球馆');
  await page.getByLabel('添加订场').click();
  await page.getByLabel('订场球友手机').fill('13910010009');
  await openPush(app, '可以升级AI馆', 101);
  for (const answer of ['取消', '确定']) {
    await page.getByRole('button', { name: /城东羽毛球俱乐部/ }).click();
    await expect(page.getByRole('dialog')).toContainText('切换到“城东羽毛球俱乐部”？');
    expect(lastVenue(app)).toBe('101');
    await page.getByRole('dialog').getByRole('button', { name: answer }).click();
  }
  await expect(page.getByText('切换到经营管理系统')).toBeVisible();
  expect(lastVenue(app)).toBe('102');
  await expect.poll(() => stack(page)).toEqual(['IntroIndexUnEntryPage']);
});

test('tapping a countdown message opens the countdown', async ({ app, page }) => {
  await enterVenue(app, '城东羽毛球俱乐部');
  await openPush(app, '上线倒计时', 102);
  await expect(page.getByRole('dialog', { name: '上线倒计时' }).getByText('分享')).toBeVisible();
  await expectAccessible(page);
});

test('the question about the free upgrade returns at the next start until the server has the answer', async ({
  app,
  page,
}) => {
  const path = 'stadium-online-progress/give-up-status';
  await app.openAndSignIn('13800000002');
  // Waits for the home screen's own request for this status. If it came after the message, the question would
  // appear again once answered.
  await expect.poll(() => app.sandbox.sent('stadium-online-progress/info')).toHaveLength(1);
  await receivePush(app, '放弃免费升级', 103);
  const question = page.getByRole('dialog', { name: '放弃免费升级' });
  await expect(question).toContainText('您已通过客服要求放弃免费升级成为智能场馆的机会');
  await expectAccessible(page);
  await page.keyboard.press('Escape');

  app.sandbox.reply(path, { code: 500, message: '服务器忙' });
  await question.getByText('确定放弃').click();
  await expectToast(page, '服务器忙');
  await expect(question).toHaveCount(0);
  app.sandbox.reply(path);
  await page.reload();
  await question.getByText('不放弃').click();
  await expect(question).toHaveCount(0);
  expect(app.sandbox.sent(path).at(-1)?.params).toMatchObject({ stadium_id: '103', status: '0' });
  expect(app.sandbox.sent('stadium-enter-apply/update-cooperate-sign-ways')).toEqual([]);
});

test('a system message puts a mark on the menu, and tapping one updates a message list that is already open', async ({
  app,
  page,
}) => {
  await enterVenue(app, '城东羽毛球俱乐部');
  await receivePush(app, '系统消息', 102);
  await expect(page.getByLabel('菜单，有新消息')).toBeVisible();
  for (const count of [2, 3]) {
    await openPush(app, '系统消息', 102);
    await expect(page.getByText('您有一条新的系统消息。')).toHaveCount(count);
  }
});

test('tapping the message about a finished upgrade leads from any screen to the AI tab', async ({
  app,
  page,
}) => {
  await enterVenue(app, '飞羽智能羽毛球馆');
  await page.getByLabel('添加订场').click();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
  await openPush(app, '升级完成', 101);
  await expect(page.getByLabel('订场球友手机')).toHaveCount(0);
  await expect(page.getByRole('tab', { name: /机器人/ })).toHaveAttribute('aria-selected', 'true');
});
