import type { Locator } from '@playwright/test';
import { now, setClock } from 'kovan-util/clock';
import { type App, expect, test } from './app';
import { expectAccessible } from './axe';
import { back, createFinger, middleOf, openRoute, sentParams, stack, tapTwice } from './steps';

const days = 'stadium-ground/daily-free-b';
const offers = 'stadium-ground/list-for-time-block-b';

async function enterVenue(app: App, path = '/') {
  await app.open(path);
  await app.agree();
  await app.signIn();
  await app.page.getByText('飞羽智能羽毛球馆').click();
}

async function chooseTomorrowMorning({ page }: App) {
  await page.getByRole('radio', { name: /^明天/ }).click();
  await page.getByRole('button', { name: /^08:00/ }).click();
  await page.getByRole('button', { name: /^10:00/ }).click();
}

const colorOf = (text: Locator) => text.evaluate((element) => getComputedStyle(element).color);

// Each state gets an accessibility check, which takes time.
test.slow();

test('on a small phone the submit bar stays visible and leads to the missing fields', async ({
  app,
  page,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await enterVenue(app, '/HandBooking');
  const submit = page.getByRole('button', { name: '提交' });
  const mobile = page.getByLabel('订场球友手机');
  await chooseTomorrowMorning(app);
  const ground = page.getByRole('checkbox').first();
  await expect(ground).toBeVisible();
  await expect(submit).toBeInViewport({ ratio: 1 });
  await expectAccessible(page);

  // The keyboard takes half of the window.
  await page.setViewportSize({ width: 320, height: 300 });
  const suggestedColor = await colorOf(mobile);
  await mobile.fill('139');
  expect(await colorOf(mobile)).not.toBe(suggestedColor);
  await page.getByText('暂无', { exact: true }).scrollIntoViewIfNeeded();
  await expect(submit).toBeInViewport({ ratio: 1 });
  await page.getByRole('button', { name: '请选择场地' }).click();
  await page.setViewportSize({ width: 320, height: 568 });
  await expect(page.getByRole('radio', { name: /^明天/ })).toBeInViewport();
  await expectAccessible(page);

  await ground.click();
  await expect(page.getByText('请确认手机号')).toBeVisible();
  await submit.click();
  await expect(mobile).toBeFocused();
  await expectAccessible(page);
  await mobile.fill('13910010009');
  await page.getByRole('button', { name: /实收金额/ }).click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await expectAccessible(page);
  await page.getByRole('button', { name: '确定' }).click();

  const release = app.sandbox.holdReplies('bill/create-by-manager');
  await submit.click();
  await expect(submit).toHaveAttribute('aria-busy', 'true');
  // The form can't be left while it is being submitted: if the servers reject the booking, its input is
  // needed again.
  await (await createFinger(page)).tap(...(await middleOf(page.getByLabel('返回'))));
  await expectAccessible(page);
  expect(await stack(page)).toContain('HandBooking');
  // The keyboard can't reach the form either.
  await mobile.focus();
  await expect(mobile).not.toBeFocused();
  release();
  await expect(page.getByText('下单成功~')).toBeVisible();
  expect(app.sandbox.sent('bill/create-by-manager')).toHaveLength(1);
});

test('data that is loading or has failed looks neither like a full venue nor like a price of zero', async ({
  app,
  page,
}) => {
  await enterVenue(app, '/HandBooking');
  const retry = page.getByRole('button', { name: '加载失败，点此重试' });
  const misleading = page.getByText(/暂无可定场地|^¥0\.00$/).filter({ visible: true });
  await page.getByRole('button', { name: '说明' }).click();
  await expect(page.getByRole('dialog', { name: '说明' })).toBeVisible();
  await expectAccessible(page);
  await page.getByRole('button', { name: '知道了' }).click();

  const steps = {
    [days]: () => page.getByRole('radio', { name: /^明天/ }).click(),
    [offers]: () => chooseTomorrowMorning(app),
  };
  for (const [path, load] of Object.entries(steps)) {
    app.sandbox.reply(path, { code: 500, message: '服务器繁忙' });
    const release = app.sandbox.holdReplies(path);
    await load();
    await expect(page.getByTestId('skeleton').last()).toBeVisible();
    await expect(misleading).toHaveCount(0);
    await expectAccessible(page);
    release();
    await expect(retry).toBeVisible();
    await expect(misleading).toHaveCount(0);
    await expectAccessible(page);
    app.sandbox.reply(path);
    await retry.click();
    await expect(retry).toBeHidden();
  }

  await page.getByRole('checkbox').first().click();
  await page.getByLabel('订场球友手机').fill('13910010001');
  await page.getByText('可选').click();
  await page.getByText('储值卡').click();
  await expectAccessible(page);
  app.sandbox.reply('payment/prepay', { code: 500, message: '会员卡余额不足' });
  const release = app.sandbox.holdReplies('payment/prepay');
  await page.getByRole('button', { name: '确定' }).click();
  const card = page.getByRole('button', { name: /^会员卡/ });
  await expect(card.getByTestId('skeleton')).toBeVisible();
  await expectAccessible(page);
  release();
  await expect(card).toContainText('会员卡余额不足');
  await expect(misleading).toHaveCount(0);
  await expectAccessible(page);
  app.sandbox.reply('payment/prepay');
  await page.getByRole('checkbox').nth(1).click();
  await expect(card).toContainText('-¥');
  await expectAccessible(page);
});

test('in the evening the hour strip keeps its scroll position while the list of cards covers it', async ({
  app,
  page,
}) => {
  const evening = now().hour(19).minute(10);
  setClock(evening.format('YYYY-MM-DD HH:mm:ss'));
  await page.clock.install({ time: evening.toDate() });
  await enterVenue(app, '/HandBooking');
  const slot = page.getByRole('button', { name: /^20:00/ });
  await expect(slot).toBeInViewport({ ratio: 1 });
  await expectAccessible(page);
  await page.getByLabel('订场球友手机').fill('13910010001');
  await page.getByText('可选').click();
  await page.getByText('储值卡').click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('已选1张，余额共')).toBeVisible();
  await expect(slot).toBeInViewport({ ratio: 1 });
});

test('a booking form that stays open does not offer the hours that have passed', async ({ app, page }) => {
  await page.clock.install({ time: now().toDate() });
  await enterVenue(app, '/HandBooking');
  const noon = page.getByRole('button', { name: /^12:00/ });
  await expect(noon).toBeEnabled();
  await page.clock.fastForward('04:00:00');
  await expect(noon).toBeDisabled();
  await expect(page.getByRole('button', { name: /^14:1\d/ })).toBeEnabled();
});

test('another day shows the same hours as the previous one, with none selected', async ({ app, page }) => {
  await enterVenue(app, '/HandBooking');
  const slot = page.getByRole('button', { name: /^19:00/ });
  // Retry, since the hour strip may be redrawn at this moment, and then starts at its first hour again.
  await expect(async () => {
    await slot.scrollIntoViewIfNeeded();
    await page.waitForTimeout(300);
    await expect(slot).toBeInViewport({ ratio: 1, timeout: 100 });
  }).toPass();
  const startX = (await slot.boundingBox())!.x;
  // Chooses the second day before the first one has loaded.
  for (const day of [/^明天/, /^周六/]) await page.getByRole('radio', { name: day }).click();
  await expect(async () => expect((await slot.boundingBox())!.x).toBeCloseTo(startX, -2)).toPass();
  await expect(slot).toBeInViewport({ ratio: 1 });
  await expect(page.getByRole('button', { name: '请选择开始时间' })).toBeVisible();

  // The first tap scrolls the strip, which brings a later hour under the finger. The second tap must not
  // choose it as the end.
  await tapTwice(slot);
  await expect(page.getByRole('button', { name: '请选择结束时间' })).toBeVisible();
});

test('the booking form starts at the hour chosen on the home screen', async ({ app, page }) => {
  await enterVenue(app);
  await page.getByRole('radio', { name: /^周六/ }).click();
  await page.getByRole('button', { name: /^20:00 剩余/ }).click();
  await back(page);
  await page.getByLabel('添加订场').click();
  const evening = page.getByRole('button', { name: '20:00', exact: true });
  await expect(evening).toBeInViewport({ ratio: 1 });

  await back(page);
  await page.getByLabel('添加订场').click();
  await expect(evening).toBeInViewport({ ratio: 1 });
  await back(page);

  // Today's chosen hour counts only once: the next booking starts at the current hour.
  await page.getByRole('radio', { name: /^今天/ }).click();
  await page.getByRole('button', { name: /^20:00 剩余/ }).click();
  await back(page);
  await page.getByLabel('添加订场').click();
  await expect(evening).toBeInViewport({ ratio: 1 });
  await back(page);
  await page.getByLabel('添加订场').click();
  await expect(page.getByRole('button', { name: '11:00', exact: true })).toBeInViewport({ ratio: 1 });
  await expect(evening).not.toBeInViewport();
});

test('typing replaces a complete phone number, and a second tap allows correcting it', async ({
  app,
  page,
}) => {
  await enterVenue(app, '/HandBooking');
  const mobile = page.getByLabel('订场球友手机');
  const finger = await createFinger(page);
  const selectedLength = () =>
    mobile.evaluate((input: HTMLInputElement) => input.selectionEnd! - input.selectionStart!);
  const tap = async () => {
    await finger.tap(...(await middleOf(mobile)));
    await expect(mobile).toBeFocused();
  };
  // Click first: unlike a raw touch, a click waits until the new screen accepts taps.
  await mobile.click();
  await mobile.blur();
  for (const number of ['139 1001 0001', '131 3910 0100']) {
    await tap();
    await expect.poll(selectedLength).toBe(13);
    await page.keyboard.type(number.replaceAll(' ', ''));
    await expect(mobile).toHaveValue(number);
    await mobile.blur();
  }
  await tap();
  await expect.poll(selectedLength).toBe(13);
  await mobile.click({ button: 'right' });
  expect(await selectedLength()).toBe(13);
  // Wait, since two quick taps would select a word.
  await page.waitForTimeout(500);
  await tap();
  await expect.poll(selectedLength).toBe(0);
});

test('the court grid keeps its scroll position while another screen covers it', async ({ app, page }) => {
  await enterVenue(app, '/StadiumGroundLeaveSituation');
  const grid = page.getByRole('region', { name: '各片场的时段' });
  await page.getByRole('radio', { name: /^明天/ }).click();
  await expect(grid.getByLabel(/可订$/).first()).toBeAttached();
  const scrollPosition = () => grid.evaluate(({ scrollLeft }) => scrollLeft);
  await expect(async () => {
    await grid.evaluate((area) => area.scrollTo({ left: 333 }));
    await page.getByRole('button', { name: 'AI广播' }).click({ trial: true });
    expect(await scrollPosition()).toBe(333);
  }).toPass();
  await page.getByRole('button', { name: 'AI广播' }).click();
  await expect(page.getByRole('heading', { name: 'AI广播' })).toBeVisible();
  await page.getByRole('button', { name: '返回' }).click();
  await expect.poll(scrollPosition).toBe(333);
});

test('the short booking form leads to the missing courts, phone number and payment method', async ({
  app,
  page,
}) => {
  for (const price of app.sandbox.world.prices) price.price = 7025;
  await enterVenue(app, '/BillCheckIn');
  const submit = page.getByRole('button', { name: '确定下单' });
  await expectAccessible(page);
  await page.getByRole('button', { name: '请选择场地' }).click();
  await chooseTomorrowMorning(app);
  await page.getByRole('checkbox').first().click();
  await openRoute(page, 'BillCheckIn');
  await page.getByLabel('联系电话', { exact: true }).fill('');
  await submit.click();
  await expect(page.getByLabel('联系电话', { exact: true })).toBeFocused();
  await expectAccessible(page);
  await page.keyboard.type('13910010001');
  await page.getByRole('button', { name: '请选择支付方式' }).click();
  await expect(page.getByRole('dialog')).toBeVisible();
  await expectAccessible(page);
  await page.getByRole('button', { name: '确定', exact: true }).click();
  await expect(page.getByRole('button', { name: /支付方式\s*现金/ })).toBeVisible();
  await expectAccessible(page);
  await submit.dblclick();
  await page.getByRole('button', { name: '请选择场地' }).click();
  await expect(page.getByLabel('订场球友手机')).toBeVisible();
  expect(await stack(page)).toEqual(['HandBooking']);

  await chooseTomorrowMorning(app);
  await page.getByRole('checkbox').first().click();
  await openRoute(page, 'BillCheckIn');
  await page.getByRole('button', { name: '请选择支付方式' }).click();
  await page.getByRole('option', { name: '未收款' }).click();
  await page.getByRole('button', { name: '确定', exact: true }).click();
  await submit.click();
  // The first order, for two hours, was paid in cash. The second one isn't paid yet.
  await expect
    .poll(() => sentParams(app, 'bill/create-by-manager').map(({ realfee }) => realfee))
    .toEqual(['14050', '0']);
});
