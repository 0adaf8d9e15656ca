import { chromium, type Page } from '@playwright/test';
import { now } from 'kovan-util/clock';
import { App, connect, giveCourts } from '../e2e/app';
import { createSandbox } from '../sandbox';
import { ordersOf } from '../sandbox/data/orders';

const allWeek = [0, 1, 2, 3, 4, 5, 6];

/**
 * Creates a venue with 40 courts where every other day is fully booked, so that a change of day changes every
 * cell.
 */
function largeVenue() {
  const sandbox = createSandbox();
  const { world } = sandbox;
  giveCourts(sandbox, 102, 40);
  world.closures = [];
  for (const price of world.prices)
    Object.assign(price, { price_type: 0, weeks: allWeek, hour_from: 0, hour_to: 24 });
  const orders = ordersOf(world);
  const [order] = orders.filter(({ stadium_id }) => stadium_id === 102);
  const midnight = (days: number) => now().add(days, 'day').format('YYYY-MM-DD 00:00:00');
  const fullDayOrders = [1, 3, 5].map((day) => ({
    ...order!,
    bill_status: 1,
    ground_ids: world.grounds.map(({ id }) => id),
    valid_time_start: midnight(day),
    valid_time_end: midnight(day + 1),
  }));
  orders.splice(0, orders.length, ...fullDayOrders);
  return sandbox;
}

/** Caches the responses about courts inside the page, so that network time isn't measured. */
function cacheResponses() {
  const cache = new Map<string, string>();
  const { fetch } = window;
  window.fetch = async (input, init) => {
    const [, path, date] = /stadium-ground\/([\w-]+)\?.*\bdate=([\d-]+)/.exec(String(input)) ?? [];
    if (!date) return fetch(input, init);
    const key = `${path} ${date}`;
    const text = cache.get(key) ?? (await (await fetch(input, init)).text());
    cache.set(key, text);
    return new Response(text);
  };
}

/** Taps a day and returns the milliseconds until its cells have been painted. */
function timeDayChange(page: Page, index: number): Promise<number> {
  return page.evaluate(async (index) => {
    const frame = () => new Promise(requestAnimationFrame);
    const shows = (text: string) => document.querySelector(`[aria-label$=" ${text}"]`) !== null;
    const expectedText = shows('已订') ? '可订' : '已订';
    const begin = performance.now();
    // Take the last day strip, which is on top: the home screen underneath has one, too.
    const [...strips] = document.querySelectorAll('[role=radiogroup]');
    strips.at(-1)!.querySelectorAll<HTMLElement>('[role=radio]')[index]!.click();
    while (!shows(expectedText)) await frame();
    await new Promise((resolve) => setTimeout(resolve));
    return performance.now() - begin;
  }, index);
}

async function benchGrid() {
  const browser = await chromium.launch({ executablePath: process.env.BROWSER_PATH || '/usr/bin/chromium' });
  const page = await browser.newPage({ viewport: { width: 375, height: 812 } });
  // Define `__name` in the page: the compiler adds calls of it to the functions that run there.
  await page.addInitScript('globalThis.__name = (named) => named');
  await page.addInitScript(cacheResponses);
  const sandbox = largeVenue();
  await connect(page, sandbox);
  const app = new App(page, sandbox);
  await app.open('/StadiumGroundLeaveSituation');
  await app.agree();
  await app.signIn();
  await page.getByText('城东羽毛球俱乐部').click();
  await page.getByText('可订').first().waitFor();

  const days = [1, 2, 3, 4, 5, 6];
  for (const day of days) await timeDayChange(page, day);
  const phone = await page.context().newCDPSession(page);
  for (const [name, rate] of [
    ['on this machine', 1],
    ['on a machine four times slower', 4],
  ] as const) {
    await phone.send('Emulation.setCPUThrottlingRate', { rate });
    const times = [];
    for (const day of [...days, ...days]) times.push(await timeDayChange(page, day));
    const median = times.sort((one, other) => one - other)[days.length]!;
    console.log(`${median.toFixed(0)} ms  another day in the court grid, 40 grounds with 48 slots, ${name}`);
  }
  await browser.close();
}

benchGrid();
