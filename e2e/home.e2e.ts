import { expect, test } from './app';
import { chooseVenue, createFinger, enterVenue, middleOf, showTab } from './steps';

const [first, second] = ['飞羽智能羽毛球馆', '城东羽毛球俱乐部'];

test('the home screen shows the figures of the chosen venue, then those of another one', async ({
  app,
  page,
}) => {
  const turnover: Record<number, number> = { 101: 123456, 102: 70008 };
  app.sandbox.reply('stadium-statistics/main', ({ params }) => ({
    today_bill: { turnover_total: turnover[params.stadium_id], turnover_count: 7 },
    today_play: { total_fee: 5, total_count: 1 },
    player_bill: { total: 0 },
  }));

  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText(first).click();
  await expect(page.getByText('1234.56 元')).toBeVisible();
  await expect(page.getByText('0.05 元')).toBeVisible();

  await chooseVenue(page, second);
  await expect(page.getByText('700.08 元')).toBeVisible();
  await expect(page.getByText('1234.56 元')).toBeHidden();

  // A venue's last known figures show until the servers respond.
  const release = app.sandbox.holdReplies('stadium-statistics/main');
  await chooseVenue(page, first);
  await expect(page.getByText('1234.56 元')).toBeVisible();
  release();

  app.sandbox.reply('stadium/info', { code: 500, message: '服务器忙' });
  await chooseVenue(page, second);
  await expect(page.getByText('服务器忙')).toBeVisible();
  await expect(page.getByText('1234.56 元')).toBeVisible();

  await showTab(page, '经营管理');
  await expect(page.getByRole('tab', { name: '经营管理' })).toHaveAttribute('aria-selected', 'true');
  await showTab(page, '首页');
  await page.getByText('今日打球订单').click();
  await expect(page.getByText('会在今日完成打球的订单')).toBeVisible();
});

test("swiping past the end of the day's hours does not switch tabs", async ({ app, page }) => {
  await enterVenue(app);
  const last = page.getByRole('button', { name: /^23:00 剩余/ });
  await last.scrollIntoViewIfNeeded();
  await last.evaluate((slot) => slot.scrollIntoView({ inline: 'end' }));
  const [, y] = await middleOf(last);
  const finger = await createFinger(page);
  for (let swipe = 0; swipe < 2; swipe++) await finger.drag(330, y, { x: -250 });
  await expect(page.getByRole('tab', { name: '首页' })).toHaveAttribute('aria-selected', 'true');
  expect((await page.getByRole('tabpanel', { name: '首页' }).boundingBox())!.x).toBe(0);
});

test('the home screen stays up to date while nobody touches it, as games begin and end', async ({
  app,
  page,
}) => {
  const figures = (playing_count: number) => ({
    code: 200,
    data: { today_bill: {}, today_play: { playing_count }, player_bill: { total: 0 } },
  });
  app.sandbox.reply('stadium-statistics/main', figures(3));
  await page.clock.install({ time: '2026-05-13T10:17:00+08:00' });
  await enterVenue(app);
  const playing = page.getByText('进行中', { exact: true }).locator('..');
  await expect(playing).toContainText('3');

  app.sandbox.reply('stadium-statistics/main', figures(0));
  await page.clock.runFor('14:00');
  await expect(playing).toContainText('0');
});
