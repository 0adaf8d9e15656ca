import { now } from 'kovan-util/clock';
import { ordersOf } from '../sandbox/data/orders';
import { expect, giveCourts, test } from './app';
import { expectAccessible } from './axe';
import { returnToApp } from './steps';

test('the court grid opens from the home screen, switches days and opens an order', async ({ app, page }) => {
  giveCourts(app.sandbox, 101, 40);
  // Takes two orders at the same hour, since the grid draws only the cells near the visible area.
  const orders = [1, 3].map((days) => {
    const start = now().add(days, 'day').format('YYYY-MM-DD 19:00:00');
    return ordersOf(app.sandbox.world).find(
      (one) => one.stadium_id === 101 && one.bill_status === 1 && one.valid_time_start === start,
    )!;
  });
  const [first, second] = orders.map(({ ground_names, valid_time_start }) => {
    const time = valid_time_start.slice(11, 16);
    const booked = page.getByRole('button', { name: `${ground_names[0]} ${time} 已订` });
    return { court: ground_names[0] as string, time, booked, start: valid_time_start };
  });

  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();
  await page.getByRole('radio', { name: '明天' }).click();
  await page.getByRole('button', { name: `${first!.time} 剩余` }).click();

  // The grid opens on the chosen day and brings the chosen hour into view.
  const hourLabel = page.getByText(first!.time, { exact: true }).last();
  await expect(hourLabel).toBeInViewport({ ratio: 1 });
  await first!.booked.scrollIntoViewIfNeeded();
  await expect(first!.booked).toHaveText('已订');

  // The hour and court labels stay aligned with their cells after scrolling.
  const parts = [first!.booked, hourLabel, page.getByText(first!.court, { exact: true })];
  const [cell, hourBox, courtBox] = (await Promise.all(parts.map((part) => part.boundingBox()))).map(
    (box) => box!,
  );
  expect(Math.abs(cell!.x - hourBox!.x - hourBox!.width / 2)).toBeLessThan(3);
  expect(Math.abs(cell!.y + cell!.height / 2 - courtBox!.y - courtBox!.height / 2)).toBeLessThan(3);

  // A taller window is filled with more rows.
  await page.setViewportSize({ width: 375, height: 1900 });
  await expect(page.getByLabel(/^40号片场 \d\d:00 /).first()).toBeAttached();
  await page.setViewportSize({ width: 375, height: 812 });

  // After quick taps on two days, the second one is shown.
  const days = page.getByRole('radiogroup').last().getByRole('radio');
  const release = app.sandbox.holdReplies('stadium-ground/list-for-time-block-b');
  await days.nth(2).click();
  await expect(page.getByText('加载中', { exact: true })).toBeVisible();
  await days.nth(3).click();
  release();
  await expect(page.getByText('加载中', { exact: true })).toBeHidden();
  await expect(days.nth(3)).toBeChecked();

  await page.getByText('可订', { exact: true }).first().click();
  await second!.booked.click();
  await expect
    .poll(() => app.sandbox.sent('bill/id-by').map(({ params }) => params.date_from))
    .toEqual([second!.start]);
});

test('the court grid opens at the current hour, however long the app has been open', async ({
  app,
  page,
}) => {
  await page.clock.setSystemTime('2026-05-13T08:05:00+08:00');
  await app.openAndSignIn('13800000002');
  await page.clock.setSystemTime('2026-05-13T20:05:00+08:00');
  await page.getByRole('button', { name: '片场剩余情况' }).click();
  const grid = page.getByRole('region', { name: '各片场的时段' });
  await expect(grid.getByText('20:00', { exact: true })).toBeInViewport({ ratio: 1 });
});

test('a day that is loading or has failed shows no cells, and every state is accessible', async ({
  app,
  page,
}) => {
  const courtsPath = 'stadium-ground/list-for-time-block-b';
  const grid = page.getByRole('region', { name: '各片场的时段' });
  const cells = grid.getByText(/^(可订|已订|不可订)$/);
  const retryBar = page.getByRole('button', { name: '加载失败，点此重试' });
  const days = page.getByRole('radiogroup').last().getByRole('radio');

  await app.open('/StadiumGroundLeaveSituation');
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();
  await expect(grid.getByLabel(/^1号片场 \d\d:00 可订$/).first()).toBeAttached();
  await expectAccessible(page);

  app.sandbox.reply(courtsPath, { code: 500, message: '系统维护中' });
  const release = app.sandbox.holdReplies(courtsPath);
  await days.nth(1).click();
  await expect(page.getByText('加载中', { exact: true })).toBeVisible();
  await expect(cells).toHaveCount(0);
  await expectAccessible(page);

  release();
  await expect(page.getByText('系统维护中')).toBeVisible();
  await expect(page.getByText('系统维护中')).toBeHidden();
  await expect(retryBar).toBeVisible();
  await expect(cells).toHaveCount(0);
  await expectAccessible(page);

  app.sandbox.reply(courtsPath);
  await retryBar.click();
  await expect(retryBar).toBeHidden();
  await expect(cells.first()).toBeAttached();
  await expect(days.nth(1)).toBeChecked();
});

test('an open court grid reloads when the manager returns to the app', async ({ app, page }) => {
  const { world } = app.sandbox;
  await app.open('/StadiumGroundLeaveSituation');
  await app.agree();
  await app.signIn('13800000004');
  const cell = (name: string) => page.getByLabel(name, { exact: true });
  await expect(cell('2号片场 12:00 可订')).toBeAttached();
  const order = ordersOf(world).find(
    ({ stadium_id, bill_status }) => stadium_id === 104 && bill_status === 1,
  )!;
  const [valid_time_start, valid_time_end] = [12, 13].map((hour) => now().format(`YYYY-MM-DD ${hour}:00:00`));
  Object.assign(order, { ground_ids: [10402], valid_time_start, valid_time_end });
  world.grounds.push({ id: 9, stadium_id: 104, name: 'VIP', sn: 5 });
  const release = app.sandbox.holdReplies('stadium-ground/list');
  await returnToApp(page);
  await expect(cell('2号片场 12:00 已订')).toBeAttached();
  release();
  await expect(cell('VIP 12:00 不可订')).toBeAttached();
});
