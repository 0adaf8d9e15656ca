import { join } from 'node:path';
import type { Locator, Page } from '@playwright/test';
import { yuanToFen } from 'kovan-util/money';
import { type Payout, payoutOf } from '../sandbox/areas/finance/payout';
import { pushMessage } from '../sandbox/areas/messages/push';
import type { SampleName } from '../sandbox/areas/messages/pushSamples';
import { clubsOf } from '../sandbox/data/clubs';
import { type App, expect } from './app';
import { expectAccessible } from './axe';

/** Returns the button with exactly this name. If there are several, a tap fails: use `lastButton`. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

/**
 * Returns the last button whose name contains this text. A dialog's buttons come after those of the screen
 * behind it.
 */
export const lastButton = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last();

/**
 * Confirms a dialog. Looks only inside dialogs: while the dialog is still opening, a button of the same name
 * on the screen behind it isn't tapped by mistake.
 */
export const agree = (page: Page, name = '确定') =>
  page.getByRole('dialog').getByRole('button', { name }).last().click();

export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

export const expectText = (page: Page, text: string) =>
  expect(page.getByText(text).filter({ visible: true }).first()).toBeVisible();

/**
 * Expects that a toast with this text has appeared since the last one that was checked. It may have
 * disappeared again.
 */
export const expectToast = (page: Page, text: string) =>
  expect
    .poll(() =>
      page.evaluate((text) => {
        const toasts: string[] = (window as any).toastsSaid;
        return toasts.splice(0, toasts.indexOf(text) + 1).length;
      }, text),
    )
    .toBeGreaterThan(0);

/** Returns all visible elements with this test id. The last one belongs to the screen on top. */
export const visibleByTestId = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });

/** Waits for a text on the screen or in a dialog, then expects no accessibility violations. */
export async function checkScreen(page: Page, text: string) {
  await expectText(page, text);
  await expectAccessible(page);
}

/** Waits until the element shows an amount, and returns the first amount in fen. */
export async function readFen(element: ReturnType<Page['locator']>) {
  const amount = /(\d+\.\d\d) ?元/;
  await expect(element).toContainText(amount);
  return yuanToFen(amount.exec((await element.innerText()).replace(/\n/g, ' '))![1]);
}

/**
 * Scrolls an agreement to its end and ticks the checkbox. Retries the tick, because the agreement reports a
 * moment later that its end has been reached.
 */
export async function readAndTick(page: Page) {
  const checkbox = page.getByRole('checkbox');
  await page.frameLocator('iframe').getByRole('heading', { level: 1 }).hover();
  await page.mouse.wheel(0, 5000);
  await expect(async () => {
    await checkbox.click();
    await expect(checkbox).toBeChecked({ timeout: 500 });
  }).toPass();
}

export const tab = (page: Page, name: string) => page.getByRole('tab', { name });

export const expectHeading = (page: Page, name: string) =>
  expect(page.getByRole('heading', { name, exact: true })).toBeVisible();

/** Taps the back arrow of the screen on top. */
export const back = (page: Page) => page.getByLabel('返回', { exact: true }).last().click();

/** Returns the names of the screens on top of the home screen. */
export const stack = (page: Page) =>
  page.evaluate(() =>
    globalThis.__navigator
      ?.getRootState()
      ?.routes.map(({ name }) => name)
      .slice(1),
  );

export async function openFromMenu(page: Page, entry: string) {
  await lastButton(page, /^菜单/).click();
  await lastButton(page, entry).click();
}

/**
 * Signs in as the manager of the WeChat venue, with the payout method `settle_type`. `obstacle` is what
 * blocks the venue's payouts.
 */
export async function enterWithPayout(app: App, settle_type: number, obstacle: Payout['obstacle'] = 'none') {
  Object.assign(payoutOf(app.sandbox.world, 104), { settle_type, obstacle });
  await app.openAndSignIn('13800000004');
}

/** Returns the parameters of each request sent to this path. */
export const sentParams = ({ sandbox }: App, path: string) => sandbox.sent(path).map(({ params }) => params);

/** Returns a simulated finger that sends real touch events to the page. */
export async function createFinger(page: Page) {
  const session = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints });
  return {
    async drag(x: number, y: number, by: { x?: number; y?: number }) {
      await touch('touchStart', { x, y });
      for (let part = 1; part <= 10; part++)
        await touch('touchMove', { x: x + ((by.x ?? 0) * part) / 10, y: y + ((by.y ?? 0) * part) / 10 });
      // Without this pause, the page keeps scrolling and the next tap would only stop it.
      await page.waitForTimeout(100);
      await touch('touchEnd');
    },
    /**
     * Holds the finger down until the promise of `until` resolves, then moves it and lifts it elsewhere, as
     * real fingers slip. Doesn't wait for each touch event: on a busy machine, a short touch would become a
     * long one.
     */
    async hold(x: number, y: number, until: () => Promise<unknown>) {
      const start = touch('touchStart', { x, y });
      await until();
      await Promise.all([start, touch('touchMove', { x: x - 100, y: y - 100 }), touch('touchEnd')]);
    },
    /** Taps immediately. Playwright's own tap waits until nothing moves. */
    async tap(x: number, y: number) {
      await Promise.all([touch('touchStart', { x, y }), touch('touchEnd')]);
    },
  };
}

/** Returns the centre of a visible element. */
export async function middleOf(view: Locator) {
  const { x, y, width, height } = (await view.boundingBox())!;
  return [x + width / 2, y + height / 2] as const;
}

/**
 * Taps twice: the second tap follows after 0.4 seconds, 20 pixels further left. The page itself triggers it,
 * because the test would be late on a busy machine.
 */
export async function tapTwice(view: Locator, options: Parameters<Locator['click']>[0] = {}) {
  const second = view.page().evaluate(
    () =>
      new Promise<void>((done) => {
        const again = ({ clientX: x, clientY: y }: MouseEvent) =>
          setTimeout(() => done((document.elementFromPoint(x - 20, y) as HTMLElement).click()), 400);
        window.addEventListener('click', again, { once: true, capture: true });
      }),
  );
  await view.click(options);
  await second;
}

/** Scrolls the list in the middle of the screen until page `last` has been requested and loaded. */
export async function scrollToPage(app: App, path: string, last: number) {
  await app.page.mouse.move(180, 500);
  const scroll = async () => {
    await app.page.mouse.wheel(0, 3000);
    return Number(sentParams(app, path).at(-1)?.page);
  };
  await expect.poll(scroll, { intervals: [150], timeout: 60_000 }).toBeGreaterThanOrEqual(last);
  await expect(app.page.getByText('正在加载...').filter({ visible: true })).toHaveCount(0);
}

/**
 * Switches to a tab of the home screen and waits until it has stopped moving. Playwright retries a tap on a
 * moving element after scrolling to it, which would switch the tab back.
 */
export async function showTab(page: Page, name: string) {
  await page.getByRole('tab', { name }).click();
  await expect.poll(async () => (await page.getByRole('tabpanel', { name }).boundingBox())?.x).toBe(0);
}

/** Simulates a return to the app, from another app or another browser tab. */
export const returnToApp = (page: Page) =>
  page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

/**
 * Switches to a venue with 切换 in the menu. A hint that opens at that moment closes the list of venues, so the
 * steps are retried.
 */
export const chooseVenue = (page: Page, name: string) =>
  expect(async () => {
    const timeout = 5000;
    // Ignore a failed tap: on a retry, the menu may still be open and cover its button.
    await lastButton(page, /^菜单/)
      .click({ timeout: 1000 })
      .catch(() => {});
    await page.getByText('切换', { exact: true }).last().click({ timeout });
    await page.getByRole('dialog').getByText(name).click({ timeout });
  }).toPass();

/**
 * Opens the app at `path`, signs in as the manager of two venues and chooses one, by default the AI venue.
 */
export async function openAtVenue(app: App, path?: string, name = '飞羽智能羽毛球馆') {
  await app.open(path);
  await app.agree();
  await app.signIn();
  await app.page.getByText(name).click();
}

/** Opens the app and signs in with a staff account (子账号), by default one of the AI venue. */
export async function openAsStaff(app: App, mobile?: string) {
  await app.open();
  await app.agree();
  await app.page.getByText('子账号登录').click();
  await app.signIn(mobile ?? '13800000003');
}

/** Signs in, chooses a venue (by default the AI venue) and waits for its home screen. */
export async function enterVenue(app: App, name?: string) {
  await openAtVenue(app, undefined, name);
  await expect(app.page.getByLabel('添加订场')).toBeVisible();
}

/** Selects the whole phone book once it has loaded. */
export async function selectAllContacts(page: Page) {
  await expect(page.getByRole('checkbox').first()).toBeVisible();
  await button(page, '全选').click();
}

/** Signs in at the AI venue and opens one of its clubs. */
export async function openClub(app: App, name: string) {
  await enterVenue(app);
  await lastButton(app.page, /^俱乐部/).click();
  await lastButton(app.page, new RegExp(`^${name}`)).click();
}

/** Opens the venue's own club, and makes sure that no dialog about news opens before the next tap. */
export function openQuietClub(app: App) {
  const { sandbox } = app;
  const club = clubsOf(sandbox.world)[0]!;
  club.is_default = 0;
  sandbox.reply('club/check-activity-status', { code: 200, data: [] });
  return openClub(app, club.club_name);
}

/** Taps `opener` and uploads a picture from the album. */
export async function choosePicture(opener: Locator) {
  const page = opener.page();
  const chooser = page.waitForEvent('filechooser');
  await opener.click();
  await page.getByText('从相册选择').click();
  await (await chooser).setFiles(join(__dirname, '../sandbox/files/pictures/courts.webp'));
}

/**
 * Signs in at the AI venue and opens an entry of its AI tab. Waits until the entry is enabled: the equipment
 * has to load first.
 */
export async function openFromAITab(app: App, entry: string) {
  await enterVenue(app);
  await showTab(app.page, 'Zuvek机器人');
  await lastButton(app.page, new RegExp(`${entry}(?!，不可用)`)).click();
}

/** Cancels the order whose screen is on top. */
export async function cancelOrder(page: Page) {
  await button(page, '取消订单').last().click();
  await button(page, '确定').click();
}

/** Opens a screen directly, with the parameters that the app itself would pass. */
export const openRoute = (page: Page, name: string, params?: object) =>
  page.evaluate((payload) => globalThis.__navigator?.dispatch({ type: 'NAVIGATE', payload }), {
    name,
    params,
  });

/**
 * Makes the simulated phone answer calls of `name`, for example 'contacts.read', with `value` from now on,
 * without a prompt.
 */
export const simulate = (page: Page, name: string, value: unknown) =>
  page.evaluate(
    ([name, value]) => (window as any).kovanSimulation.answer(name, 'succeed', value),
    [name, value],
  );

/**
 * Makes the phone deny all permissions from now on. First waits until the home screen has requested the
 * permission for notifications, so that this request is still answered as usual.
 */
export async function denyPermissions(page: Page) {
  const requested = () =>
    page.evaluate(() => (window as any).kovanSimulation.callsOf('permissions.request').flat());
  await expect.poll(requested).toContain('notification');
  await simulate(page, 'permissions.check', 'undetermined');
  await simulate(page, 'permissions.request', 'blocked');
}

const emitPush = (event: string) => (app: App, title: SampleName, venue: number) =>
  app.page.evaluate(
    ([name, message]) => (window as any).kovanSimulation.emit(name, message),
    [event, pushMessage(app.sandbox.world, title, venue)],
  );

/**
 * Delivers a push message of this kind about a venue and opens it with a tap. `receivePush` only delivers it.
 */
export const openPush = emitPush('push.open');
export const receivePush = emitPush('push.receive');

/**
 * Opens an order through a push message, then releases a held request: its response arrives while the order
 * covers the screen that sent the request.
 */
export async function releaseBehindOrder(app: App, release: () => void) {
  await openPush(app, '新订单', 101);
  await expectText(app.page, '订单编号');
  // Clears earlier toasts, which could be mistaken for the result of this request.
  await expect(app.page.getByRole('alert')).toHaveCount(0);
  await app.page.evaluate(() => (window as any).toastsSaid.splice(0));
  release();
}
