import type { Locator } from '@playwright/test';
import { expect, test } from './app';

/**
 * Returns a view's left edge and width within the app's column, as multiples of 4 design units. The column is
 * 750 units wide.
 */
async function placeInColumn(view: Locator, windowWidth: number, column: number) {
  const { x, width } = (await view.boundingBox())!;
  return [x - (windowWidth - column) / 2, width].map((length) => Math.round((length * 750) / column / 4));
}

const windows = [
  { width: 320, height: 568, column: 320 },
  { width: 812, height: 375, column: 375 },
  { width: 1280, height: 800, column: 480 },
  { width: 375, height: 812, column: 375 },
  // With the keyboard open.
  { width: 375, height: 330, column: 375 },
];

test('the layout follows the size of the window, and typed text stays', async ({ app, page }) => {
  await app.open();
  await app.agree();
  const mobile = page.getByPlaceholder(/手机号/);
  await mobile.fill('13800000001');
  const button = page.getByRole('button', { name: '登录', exact: true });
  await button.hover();
  const place = await placeInColumn(button, 375, 375);
  for (const { column, ...size } of windows) {
    await page.setViewportSize(size);
    await expect.poll(() => placeInColumn(button, size.width, column)).toEqual(place);
    await expect(mobile).toHaveValue('138 0000 0001');
  }
});

test('the app does not move when the browser scrolls to something outside it', async ({ app, page }) => {
  await app.open();
  await app.agree();
  const moved = await page.locator('main > div > div').evaluate((column) => {
    const [screens] = column.children;
    column.insertAdjacentHTML('beforeend', '<p style="position: absolute; top: 120%">…</p>');
    column.lastElementChild!.scrollIntoView();
    return screens!.getBoundingClientRect().top;
  });
  expect(moved).toBe(0);
});

test('started in landscape and turned to portrait, the app fills the screen and its tabs work', async ({
  app,
  page,
}) => {
  await page.setViewportSize({ width: 812, height: 375 });
  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();
  const tab = page.getByRole('tab', { name: '经营管理' });
  await expect(tab).toBeInViewport();

  await page.setViewportSize({ width: 430, height: 900 });
  const column = page.locator('main > div > div');
  const near = (length: number) => expect.closeTo(length, 0);
  await expect.poll(() => column.boundingBox()).toEqual({ x: 0, y: 0, width: near(430), height: near(900) });
  await expect(tab).toBeInViewport({ ratio: 0.99 });
  await tab.click();
  await expect(tab).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByLabel('添加订场')).not.toBeInViewport();
  await page.getByRole('tab').first().click();
  await page.getByLabel('添加订场').click();
  await expect.poll(async () => (await page.getByRole('button', { name: '返回' }).boundingBox())?.x).toBe(0);
});
