import { join } from 'node:path';
import type { Locator, Page } from '@playwright/test';
import { yuanToFen } from 'kovan-util/money';
import { type Payout, payoutOf } from '../sandbox/areas/finance/payout';
import { pushMessage } from '../sandbox/areas/messages/push';
import type { SampleName } from '../sandbox/areas/messages/pushSamples';
import { clubsOf } from '../sandbox/data/clubs';
import { type App, expect } from './app';
import { expectAccessible } from './axe';

/** The only button of just this name. */
export const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

/** The last button that has this in its name: a dialog's comes after the screen's. */
export const lastButton = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last();

/** The answer to a question. One that is asked in a moment isn't mistaken for the button of the form beneath. */
export const agree = (page: Page, name = '确定') =>
  page.getByRole('dialog').getByRole('button', { name }).last().click();

export const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

export const sees = (page: Page, text: string) =>
  expect(page.getByText(text).filter({ visible: true }).first()).toBeVisible();

/** A toast has said this since the last one that was asked for, and may have gone. */
export const told = (page: Page, text: string) =>
  expect
    .poll(() =>
      page.evaluate((text) => {
        const said: string[] = (window as any).toastsSaid;
        return said.splice(0, said.indexOf(text) + 1).length;
      }, text),
    )
    .toBeGreaterThan(0);

/** All that shows with this test id; the screen on top has the last. */
export const shown = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true });

/** Waits for a text of the screen or dialog, then checks all that shows. */
export async function inspect(page: Page, text: string) {
  await sees(page, text);
  await expectAccessible(page);
}

/** The first amount in it, in fen, once it has one. */
export async function fenIn(place: ReturnType<Page['locator']>) {
  const amount = /(\d+\.\d\d) ?元/;
  await expect(place).toContainText(amount);
  return yuanToFen(amount.exec((await place.innerText()).replace(/\n/g, ' '))![1]);
}

/** Reads an agreement to its end, which its page tells a moment later, and agrees to it. */
export async function readAndTick(page: Page) {
  const tick = page.getByRole('checkbox');
  await page.frameLocator('iframe').getByRole('heading', { level: 1 }).hover();
  await page.mouse.wheel(0, 5000);
  await expect(async () => {
    await tick.click();
    await expect(tick).toBeChecked({ timeout: 500 });
  }).toPass();
}

export const tab = (page: Page, name: string) => page.getByRole('tab', { name });

export const seesHeading = (page: Page, name: string) =>
  expect(page.getByRole('heading', { name, exact: true })).toBeVisible();

/** The arrow in the header of the screen on top. */
export const back = (page: Page) => page.getByLabel('返回', { exact: true }).last().click();

/** The names of the screens that lie over the home. */
export const stack = (page: Page) =>
  page.evaluate(() =>
    globalThis.__navigator
      ?.getRootState()
      ?.routes.map(({ name }) => name)
      .slice(1),
  );

export async function fromDrawer(page: Page, entry: string) {
  await lastButton(page, /^菜单/).click();
  await lastButton(page, entry).click();
}

/** Signs in as the manager of the WeChat venue, which is paid in that way. */
export async function enterPaidBy(app: App, settle_type: number, obstacle: Payout['obstacle'] = 'none') {
  Object.assign(payoutOf(app.sandbox.world, 104), { settle_type, obstacle });
  await app.enter('13800000004');
}

/** The fields of each request to that path. */
export const sent = ({ sandbox }: App, path: string) => sandbox.sent(path).map(({ params }) => params);

/** A real finger, point by point. */
export async function fingerOn(page: Page) {
  const line = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    line.send('Input.dispatchTouchEvent', { type, touchPoints });
  return {
    async drag(x: number, y: number, by: { x?: number; y?: number }) {
      await touch('touchStart', { x, y });
      for (let part = 1; part <= 10; part++)
        await touch('touchMove', { x: x + ((by.x ?? 0) * part) / 10, y: y + ((by.y ?? 0) * part) / 10 });
      // Else the browser takes the next tap for one that only stops what goes on.
      await page.waitForTimeout(100);
      await touch('touchEnd');
    },
    /** Stays until then, and leaves somewhere else: fingers slip. A busy machine would make a short touch a long one. */
    async hold(x: number, y: number, until: () => Promise<unknown>) {
      const start = touch('touchStart', { x, y });
      await until();
      await Promise.all([start, touch('touchMove', { x: x - 100, y: y - 100 }), touch('touchEnd')]);
    },
    /** At once: Playwright's own tap waits until everything stands still. */
    async tap(x: number, y: number) {
      await Promise.all([touch('touchStart', { x, y }), touch('touchEnd')]);
    },
  };
}

/** The middle of something that shows. */
export async function middleOf(view: Locator) {
  const { x, y, width, height } = (await view.boundingBox())!;
  return [x + width / 2, y + height / 2] as const;
}

/** Both taps of a thumb, timed by the page itself: a busy machine would be late with the second one. */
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

/** Scrolls the list in the middle of the screen until it has asked for that page and shows it. */
export async function scrollToPage(app: App, path: string, last: number) {
  await app.page.mouse.move(180, 500);
  const scroll = async () => {
    await app.page.mouse.wheel(0, 3000);
    return Number(sent(app, path).at(-1)?.page);
  };
  await expect.poll(scroll, { intervals: [150], timeout: 60_000 }).toBeGreaterThanOrEqual(last);
  await expect(app.page.getByText('正在加载...').filter({ visible: true })).toHaveCount(0);
}

/**
 * Turns to a tab of the home and waits until it stands. A click on something that still moves is tried again
 * with that thing scrolled to an edge of the window, which turns the pages back.
 */
export async function showTab(page: Page, name: string) {
  await page.getByRole('tab', { name }).click();
  await expect.poll(async () => (await page.getByRole('tabpanel', { name }).boundingBox())?.x).toBe(0);
}

/** The phone is taken out again, or the browser's tab. */
export const wake = (page: Page) =>
  page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

/** By 切换 in the menu. A hint that comes at that moment takes the list along, and it is opened once more. */
export const chooseVenue = (page: Page, name: string) =>
  expect(async () => {
    const timeout = 5000;
    // The list may have gone while the menu stayed open: then its button can't be pressed.
    await lastButton(page, /^菜单/)
      .click({ timeout: 1000 })
      .catch(() => {});
    await page.getByText('切换', { exact: true }).last().click({ timeout });
    await page.getByRole('dialog').getByText(name).click({ timeout });
  }).toPass();

/** Signs in at that address as the manager of two venues and chooses one: the AI venue, unless another is named. */
export async function openAtVenue(app: App, path?: string, name = '飞羽智能羽毛球馆') {
  await app.open(path);
  await app.agree();
  await app.signIn();
  await app.page.getByText(name).click();
}

/** Signs in with a sub account of the AI venue. */
export async function openAsStaff(app: App, mobile?: string) {
  await app.open();
  await app.agree();
  await app.page.getByText('子账号登录').click();
  await app.signIn(mobile ?? '13800000003');
}

/** Opens the AI venue, or another, until its home stands. */
export async function enterVenue(app: App, name?: string) {
  await openAtVenue(app, undefined, name);
  await expect(app.page.getByLabel('添加订场')).toBeVisible();
}

/** Ticks the whole phone book, once it is there. */
export async function tickAll(page: Page) {
  await expect(page.getByRole('checkbox').first()).toBeVisible();
  await button(page, '全选').click();
}

/** From the AI venue's home to that of one of its clubs. */
export async function openClub(app: App, name: string) {
  await enterVenue(app);
  await lastButton(app.page, /^俱乐部/).click();
  await lastButton(app.page, new RegExp(`^${name}`)).click();
}

/** The venue's own club, which has nothing to tell: no dialog comes before the next tap. */
export function openQuietClub(app: App) {
  const { sandbox } = app;
  const club = clubsOf(sandbox.world)[0]!;
  club.is_default = 0;
  sandbox.reply('club/check-activity-status', { code: 200, data: [] });
  return openClub(app, club.club_name);
}

/** Goes up from the album, through the sheet that the tap opens. */
export async function choosePicture(opener: Locator) {
  const page = opener.page();
  const chooser = page.waitForEvent('filechooser');
  await opener.click();
  await page.getByText('从相册选择').click();
  await (await chooser).setFiles(join(__dirname, '../sandbox/files/pictures/courts.webp'));
}

/** From the AI venue's home to what an entry of its AI tab opens, which is grey until the equipment is known. */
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

/** Opens a screen that no built screen leads to, with the parameters that its caller would give. */
export const openRoute = (page: Page, name: string, params?: object) =>
  page.evaluate((payload) => globalThis.__navigator?.dispatch({ type: 'NAVIGATE', payload }), {
    name,
    params,
  });

/** What the phone answers from now on, without asking: 'contacts.read', for example. */
export const simulate = (page: Page, name: string, value: unknown) =>
  page.evaluate(
    ([name, value]) => (window as any).kovanSimulation.answer(name, 'succeed', value),
    [name, value],
  );

/** From now on the system refuses whatever the app asks for. The home's question, for notifications, comes first. */
export async function refuseAccess(page: Page) {
  const asked = () =>
    page.evaluate(() => (window as any).kovanSimulation.callsOf('permissions.request').flat());
  await expect.poll(asked).toContain('notification');
  await simulate(page, 'permissions.check', 'undetermined');
  await simulate(page, 'permissions.request', 'blocked');
}

const deliver = (event: string) => (app: App, title: SampleName, venue: number) =>
  app.page.evaluate(
    ([name, message]) => (window as any).kovanSimulation.emit(name, message),
    [event, pushMessage(app.sandbox.world, title, venue)],
  );

/** A message of that kind about the venue is pushed to the phone, and tapped there or not. */
export const tap = deliver('push.open');
export const arrive = deliver('push.receive');

/** A message is tapped while a request is held: its answer comes over the order that this opens. */
export async function releaseBehindOrder(app: App, release: () => void) {
  await tap(app, '新订单', 101);
  await sees(app.page, '订单编号');
  // What was told of an earlier one isn't taken for this answer.
  await expect(app.page.getByRole('alert')).toHaveCount(0);
  await app.page.evaluate(() => (window as any).toastsSaid.splice(0));
  release();
}
