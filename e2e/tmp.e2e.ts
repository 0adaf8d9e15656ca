import { ordersOf } from '../sandbox/data/orders';
import { say } from '../sandbox/messaging/write';
import { stamp } from '../sandbox/replies';
import { test } from './app';
import { button, enterVenue, openRoute } from './steps';

test('shots', async ({ app, page }) => {
  page.on('console', (m) => m.type() === 'error' && console.log(m.text().slice(0, 600)));
  page.on('pageerror', (e) => console.log(String(e.stack).slice(0, 900)));
  await enterVenue(app);
  const order = ordersOf(app.sandbox.world).find(
    ({ stadium_id, valid_time_end }) => stadium_id === 101 && valid_time_end > stamp(),
  )!;
  await openRoute(page, 'Chat', { chatParams: { orderId: String(order.id) } });
  await page.waitForTimeout(1500);
  await page.screenshot({ path: '/tmp/chat1.png' });
  await page
    .getByRole('textbox', { name: '聊天内容' })
    .fill('方便的，地下车库两小时免费😄 https://example.com/park');
  await button(page, '发送').click();
  await page.waitForTimeout(500);
  for (let i = 0; i < 3; i++) say(app.sandbox.world, `bill-${order.id}`, '8002', `好的谢谢${i}`);
  await page.waitForTimeout(500);
  await page.screenshot({ path: '/tmp/chat2.png' });
  await button(page, '更多').click();
  await page.waitForTimeout(400);
  await page.screenshot({ path: '/tmp/chat3.png' });
  await button(page, '表情').click();
  await page.waitForTimeout(700);
  await page.screenshot({ path: '/tmp/chat4.png' });
});
