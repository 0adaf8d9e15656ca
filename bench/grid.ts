import { chromium, type Page } from '@playwright/test';
import { App, connect, giveCourts } from '../e2e/app';
import { createSandbox } from '../sandbox';

/** Answers what was asked before at once, without a way to any server. */
function keepReplies() {
  const kept = new Map<string, string>();
  const { fetch } = window;
  window.fetch = async (input, init) => {
    const [, path, date] = /stadium-ground\/([\w-]+)\?.*\bdate=([\d-]+)/.exec(String(input)) ?? [];
    if (!date) return fetch(input, init);
    const key = `${path} ${date}`;
    const text = kept.get(key) ?? (await (await fetch(input, init)).text());
    kept.set(key, text);
    return new Response(text);
  };
}

/** Milliseconds from a tap on a day until its cells have been painted. */
function tapDay(page: Page, index: number): Promise<number> {
  return page.evaluate(async (index) => {
    const frame = () => new Promise(requestAnimationFrame);
    const shown = () =>
      [...document.querySelectorAll('[aria-label$="已订"]')].map((cell) => cell.ariaLabel).join();
    const before = shown();
    const begin = performance.now();
    document.querySelectorAll<HTMLElement>('[role=radio]')[index]!.click();
    while (shown() === before) await frame();
    await new Promise((resolve) => setTimeout(resolve));
    return performance.now() - begin;
  }, index);
}

async function benchGrid() {
  const browser = await chromium.launch({ executablePath: process.env.BROWSER_PATH || '/usr/bin/chromium' });
  const page = await browser.newPage({ viewport: { width: 375, height: 812 }, timezoneId: 'Asia/Shanghai' });
  // The functions below reach the page as the compiler wrote them, and it names them with this.
  await page.addInitScript('globalThis.__name = (named) => named');
  await page.addInitScript(keepReplies);
  const sandbox = createSandbox();
  giveCourts(sandbox, 102, 40);
  await connect(page, sandbox);
  const app = new App(page, sandbox);
  await app.open('/StadiumGroundLeaveSituation');
  await app.agree();
  await app.signIn();
  await page.getByText('城东羽毛球俱乐部').click();
  await page.getByText('可订').first().waitFor();

  const days = [1, 2, 3, 4, 5, 6, 0];
  for (const day of days) await tapDay(page, day);
  const phone = await page.context().newCDPSession(page);
  for (const [name, rate] of [
    ['here', 1],
    ['on a phone four times slower', 4],
  ] as const) {
    await phone.send('Emulation.setCPUThrottlingRate', { rate });
    const times = [];
    for (const day of [...days, ...days]) times.push(await tapDay(page, day));
    const median = times.sort((one, other) => one - other)[days.length]!;
    console.log(`${median.toFixed(0)} ms  another day in the court grid, 40 grounds with 48 slots, ${name}`);
  }
  await browser.close();
}

benchGrid();
