import { expect, test } from './app';
import { button, enterVenue, field, middleOf } from './steps';

test('on a desktop, the mouse wheel scrolls to the evening, and a reload warns about unsaved input', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  await app.open('/HandBooking');
  const evening = button(page, /^20:00/);
  const morning = button(page, /^11:00/);
  await expect(morning).toBeInViewport();
  await expect(evening).not.toBeInViewport();
  await page.mouse.move(...(await middleOf(morning)));
  await expect(async () => {
    await page.mouse.wheel(0, 100);
    await expect(evening).toBeInViewport({ ratio: 1, timeout: 100 });
  }).toPass();

  await page.getByLabel('订场球友手机').fill('13910010009');
  const leaveWarning = page.waitForEvent('dialog');
  await page.evaluate(() => void setTimeout(() => location.reload()));
  await (await leaveWarning).dismiss();
  await expect(page.getByLabel('订场球友手机')).toHaveValue('139 1001 0009');
});

test('a window that was visible all the time reloads its data when it gets the focus', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  const other = await app.newTab();
  await other.open('/HandBooking');
  await button(other.page, /^11:00/).click();
  await button(other.page, /^12:00/).click();
  await other.page.getByRole('checkbox').first().click();
  await field(other.page, '订场球友手机').fill('13910010009');
  await button(other.page, '提交').click();
  await expect(other.page.getByText('下单成功~')).toBeVisible();

  const unpaidOrders = button(page, /^未收款/);
  await expect(unpaidOrders).toContainText('373');
  const before = (await unpaidOrders.textContent())!;
  await page.evaluate(() => {
    document.hasFocus = () => false;
    window.dispatchEvent(new Event('blur'));
    window.dispatchEvent(new Event('focus'));
  });
  await expect(unpaidOrders).not.toHaveText(before);
});

test('each browser tab is named after its venue', async ({ app, page }) => {
  await enterVenue(app);
  const other = await app.newTab();
  await other.open('/HandBooking');
  await other.page.getByText('城东羽毛球俱乐部').click();
  await expect(field(other.page, '订场球友手机')).toBeVisible();
  await expect(other.page).toHaveTitle(/^城东羽毛球俱乐部/);
  await expect(page).toHaveTitle(/^飞羽智能羽毛球馆/);
});
