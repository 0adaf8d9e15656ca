import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { test as base, expect, type Page } from '@playwright/test';
import { setClock } from 'kovan-util/clock';
import { settings } from 'kovan-util/settings';
import { createSandbox, type Sandbox } from '../sandbox';
import { hub } from '../sandbox/messaging/hub';

const origin = 'http://app.test';
const dist = process.env.APP_DIST || join(__dirname, '..', 'dist', 'test', 'web');
const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.ttf': 'font/ttf',
  '.png': 'image/png',
  '.webp': 'image/webp',
};
const serverOrigin = new URL(settings.environments.正式.api).origin;

/**
 * Serves the exported app and the sandbox's responses by intercepting the page's requests, so that no test
 * needs a port.
 */
export async function connect(page: Page, sandbox: Sandbox) {
  await page.route(`${origin}/**`, async (route) => {
    const { pathname } = new URL(route.request().url());
    const file = extname(pathname) ? pathname : '/index.html';
    const body = await readFile(join(dist, decodeURIComponent(file))).catch(() => undefined);
    if (!body) return route.fulfill({ status: 404 });
    return route.fulfill({ body, contentType: types[extname(file)] ?? 'application/octet-stream' });
  });
  await connectMessaging(page, sandbox);
  await page.route(`${serverOrigin}/**`, async (route) => {
    const request = route.request();
    try {
      const reply = await sandbox.fetch(request.url(), {
        method: request.method(),
        headers: await request.allHeaders(),
        body: request.method() === 'GET' ? undefined : (request.postDataBuffer() as any),
      });
      await route.fulfill({
        status: reply.status,
        headers: Object.fromEntries(reply.headers),
        body: Buffer.from(await reply.arrayBuffer()),
      });
    } catch {
      await route.abort();
    }
  });
}

/** Connects the page's WebSocket to the sandbox's messaging service. */
async function connectMessaging(page: Page, { world }: Sandbox) {
  await page.routeWebSocket(`${serverOrigin.replace('http', 'ws')}/messaging`, (socket) => {
    const connection = hub(world).connect(
      (text) => socket.send(text),
      () => socket.close(),
    );
    socket.onMessage((text) => void connection.take(String(text)));
    socket.onClose(() => connection.leave());
  });
}

/** A browser tab with the app and its sandbox, and the steps that most tests start with. */
export class App {
  constructor(
    readonly page: Page,
    readonly sandbox: Sandbox,
  ) {}

  open = (path = '/') => this.page.goto(origin + path);

  async agree() {
    await this.page.getByText('同意并继续').click();
  }

  /**
   * Starts the app for the first time, signs in and waits for the home screen. Only for accounts with exactly
   * one venue.
   */
  async openAndSignIn(mobile: string) {
    await this.open();
    await this.agree();
    await this.signIn(mobile);
    await expect(this.page.getByLabel('添加订场')).toBeVisible();
  }

  async newTab() {
    const page = await this.page.context().newPage();
    await connect(page, this.sandbox);
    return new App(page, this.sandbox);
  }

  async signIn(mobile = '13800000001') {
    await this.page.getByPlaceholder(/手机号/).fill(mobile);
    await this.page.getByPlaceholder('请输入验证码').fill('123456');
    await this.page.getByText('已阅读并同意').click();
    await this.page.getByText('登录', { exact: true }).click();
  }
}

/** Gives the venue `count` courts and removes the courts of all other venues. */
export function giveCourts({ world }: Sandbox, stadium_id: number, count: number) {
  world.grounds = Array.from({ length: count }, (_, sn) => ({
    id: 20_001 + sn,
    stadium_id,
    name: `${sn + 1}号片场`,
    sn,
  }));
  for (const price of world.prices) price.grounds = world.grounds.map(({ id }) => id);
}

/**
 * The time at which every test starts, a Wednesday morning. Which slots are free, past or visible depends on
 * it.
 */
const testStart = new Date('2026-05-13T10:17:00+08:00').getTime();

function shiftDate(offset: number) {
  globalThis.Date = new Proxy(Date, {
    construct: (Real, args) => (args.length ? Reflect.construct(Real, args) : new Real(Real.now() + offset)),
    get: (Real, name) => (name === 'now' ? () => Real.now() + offset : Reflect.get(Real, name)),
  });
}

/** Records the texts of all toasts: on a busy machine, a toast may be gone before a test looks for it. */
function recordToasts() {
  const toasts: string[] = [];
  let last = '';
  const read = () => {
    const text = document.querySelector('[role=alert]')?.textContent ?? '';
    if (text && text !== last) toasts.push(text);
    last = text;
  };
  new MutationObserver(read).observe(document, { subtree: true, childList: true, characterData: true });
  Object.assign(window, { toastsSaid: toasts });
}

/**
 * Storage key that marks the reminder to put venue 103 online as already followed, so that it doesn't show.
 * Tests of that reminder remove the key.
 */
export const onlineReminderKey = 'kovan:u2:stadiumProgress103with|kovan';

/**
 * Finds the hint that highlights a control and explains it. A locator handler in `test` closes the hint when
 * it blocks an action. Tests of the hint remove that handler.
 */
export const hint = (page: Page) => page.getByRole('dialog', { name: '使用提示' });

export const test = base.extend<{ app: App }>({
  app: async ({ page }, use) => {
    await page.addLocatorHandler(hint(page), () => page.keyboard.press('Escape'));
    // Wait until the shield has gone, the overlay that blocks taps on a new screen for a moment. Otherwise
    // Playwright would scroll to get past it, and so switch tabs.
    const shield = page.locator('body:has([role=tabpanel]:not([inert] *)) [data-testid=shield]');
    await page.addLocatorHandler(shield.first(), async () => {});
    const clockOffset = testStart - Date.now();
    setClock(() => Date.now() + clockOffset);
    await page.context().addInitScript(shiftDate, clockOffset);
    await page.context().addInitScript(recordToasts);
    // Only for the app's own pages: empty tabs and web pages shown in the app have no storage.
    await page
      .context()
      .addInitScript(
        ([home, key]) => location.origin === home && localStorage.setItem(key!, 'true'),
        [origin, onlineReminderKey],
      );
    // Fail the test after an uncaught error: the app keeps running, so the test might not notice it.
    const errors: string[] = [];
    page.context().on('weberror', (fault) => errors.push(`${fault.page()?.url()}: ${fault.error().stack}`));
    const sandbox = createSandbox();
    await connect(page, sandbox);
    await use(new App(page, sandbox));
    expect(errors).toEqual([]);
  },
});

export { expect };
