import { pushMessage } from '../sandbox/areas/messages/push';
import { expect, test } from './app';
import { button, expectText, openFromAITab, sentParams } from './steps';

test("the door can be opened from the AI tab, and an alarm leads to the door's camera", async ({ app }) => {
  const { page, sandbox } = app;
  await openFromAITab(app, 'AI智能门');
  await button(page, '开门').dblclick();
  await expectText(page, '门已打开,5秒后自动关门');
  expect(sentParams(app, 'local/gate-open')).toHaveLength(1);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);

  const alarm = pushMessage(sandbox.world, '门禁报警', 101);
  await page.evaluate((message) => (window as any).kovanSimulation.emit('push.receive', message), alarm);
  await button(page, '查看监控').click();
  await expect(page.getByRole('dialog', { name: '监控：正门' })).toBeVisible();
  await expect(button(page, '关闭报警')).toBeEnabled();
  await page.goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(button(page, 'AI智能门')).toBeVisible();
});
