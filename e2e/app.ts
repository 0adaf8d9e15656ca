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
const servers = new URL(settings.environments.正式.api).origin;

/** The app as it was exported, and the sandbox in this process behind it: no test needs a port. */
export async function connect(page: Page, sandbox: Sandbox) {
  await page.route(`${origin}/**`, async (route) => {
    const { pathname } = new URL(route.request().url());
    const file = extname(pathname) ? pathname : '/index.html';
    const body = await readFile(join(dist, decodeURIComponent(file))).catch(() => undefined);
    if (!body) return route.fulfill({ status: 404 });
    return route.fulfill({ body, contentType: types[extname(file)] ?? 'application/octet-stream' });
  });
  await connectLine(page, sandbox);
  await page.route(`${servers}/**`, async (route) => {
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

/** The line to the messaging service. */
async function connectLine(page: Page, { world }: Sandbox) {
  await page.routeWebSocket(`${servers.replace('http', 'ws')}/messaging`, (socket) => {
    const line = hub(world).connect(
      (text) => socket.send(text),
      () => socket.close(),
    );
    socket.onMessage((text) => void line.take(String(text)));
    socket.onClose(() => line.leave());
  });
}

/** What a manager does again and again. */
export class App {
  constructor(
    readonly page: Page,
    readonly sandbox: Sandbox,
  ) {}

  open = (path = '/') => this.page.goto(origin + path);

  async agree() {
    await this.page.getByText('同意并继续').click();
  }

  /** From the first start to the home screen of somebody with one venue. */
  async enter(mobile: string) {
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

/** Gives a venue so many courts, and the other venues none. */
export function giveCourts({ world }: Sandbox, stadium_id: number, count: number) {
  world.grounds = Array.from({ length: count }, (_, sn) => ({
    id: 20_001 + sn,
    stadium_id,
    name: `${sn + 1}号片场`,
    sn,
  }));
  for (const price of world.prices) price.grounds = world.grounds.map(({ id }) => id);
}

/** Every test begins on this Wednesday morning and runs on from there: what is free, past or in sight hangs on it. */
const morning = new Date('2026-05-13T10:17:00+08:00').getTime();

function shiftDate(by: number) {
  globalThis.Date = new Proxy(Date, {
    construct: (Real, given) => (given.length ? Reflect.construct(Real, given) : new Real(Real.now() + by)),
    get: (Real, name) => (name === 'now' ? () => Real.now() + by : Reflect.get(Real, name)),
  });
}

/** Keeps what toasts say in a list: on a busy machine one has gone before a test looks for it. */
function keepToasts() {
  const said: string[] = [];
  let last = '';
  const read = () => {
    const text = document.querySelector('[role=alert]')?.textContent ?? '';
    if (text && text !== last) said.push(text);
    last = text;
  };
  new MutationObserver(read).observe(document, { subtree: true, childList: true, characterData: true });
  Object.assign(window, { toastsSaid: said });
}

/** The manager of the venue that isn't online yet has been told so, unless a test wants to see it. */
export const toldToGoOnline = 'kovan:u2:stadiumProgress103with|kovan';

/** Lights a control and says what it is for. It is closed as soon as it is in the way, unless a test keeps it. */
export const hint = (page: Page) => page.getByRole('dialog', { name: '使用提示' });

export const test = base.extend<{ app: App }>({
  app: async ({ page }, use) => {
    await page.addLocatorHandler(hint(page), () => page.keyboard.press('Escape'));
    // While no tap counts nobody taps. To get past that Playwright would scroll, and turn the pages of tabs.
    const shield = page.locator('body:has([role=tabpanel]:not([inert] *)) [data-testid=shield]');
    await page.addLocatorHandler(shield.first(), async () => {});
    const shift = morning - Date.now();
    setClock(() => Date.now() + shift);
    await page.context().addInitScript(shiftDate, shift);
    await page.context().addInitScript(keepToasts);
    // Neither an empty tab nor a web page that the app shows has a storage.
    await page
      .context()
      .addInitScript(
        ([home, key]) => location.origin === home && localStorage.setItem(key!, 'true'),
        [origin, toldToGoOnline],
      );
    // The app goes on after an error that nobody has caught, and a test might see nothing of it.
    const broken: string[] = [];
    page.context().on('weberror', (fault) => broken.push(`${fault.page()?.url()}: ${fault.error().stack}`));
    const sandbox = createSandbox();
    await connect(page, sandbox);
    await use(new App(page, sandbox));
    expect(broken).toEqual([]);
  },
});

export { expect };
