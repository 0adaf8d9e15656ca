import type { Locator, Page } from '@playwright/test';
import { expect, test } from './app';
import {
  back,
  button,
  checkScreen,
  expectText,
  lastButton,
  openFromMenu,
  openRoute,
  sentParams,
} from './steps';

const errorReply = { code: 400, message: '服务器繁忙' };
const recharge = 'payment/balance-recharge';
const trades = 'trade-log/list-v2';

const tapTwice = (target: Locator) =>
  target.evaluate((element: HTMLElement) => [element.click(), element.click()]);

async function agree(page: Page) {
  await page.getByRole('checkbox').check();
  await button(page, '确认').click();
  await expect(page.getByText('购买提醒')).toHaveCount(0);
}

test.beforeEach(({ app }) => app.openAndSignIn('13800000002'));

test('the balance page shows the frozen amount, and the transactions and totals of the channel selected last', async ({
  app,
  page,
}) => {
  await openFromMenu(page, 'Kovan余额');
  await expectText(page, '支出：¥661.50');
  await checkScreen(page, '+ 12.50');
  await lastButton(page, '冻结金额').click();
  await expectText(page, '当前冻结金额 ¥200.00');
  await checkScreen(page, '结算保证金');
  await button(page, '知道了').click();

  const releases = [trades, 'trade-log/in-and-out-v2'].map(app.sandbox.holdReplies);
  for (const channel of ['Kovan钱包支付', '微信支付']) {
    await lastButton(page, '消费记录').click();
    await expect(button(page, '场馆会员卡支付')).toHaveCount(0);
    await button(page, channel).click();
  }
  await expect
    .poll(() => sentParams(app, trades).at(-1))
    .toMatchObject({ channel: 'wechat_app', user_id: '2' });
  await expect(page.getByText(/661\.50|\+ 12\.50/)).toHaveCount(0);
  for (const release of releases) release();
  await expectText(page, '支出：¥299.00');
  await expectText(page, '- 299.00');
  await expect(page.getByText('短信费')).toHaveCount(0);

  await back(page);
  app.sandbox.reply(trades, errorReply);
  await openRoute(page, 'BalancePage');
  await expectText(page, '支出：¥661.50');
  await expectText(page, '服务器繁忙');
});

test('a top-up requires consent, can be retried after a cancelled payment, and is paid only once', async ({
  app,
  page,
}) => {
  await openFromMenu(page, 'Kovan余额');
  await lastButton(page, 'Kovan钱包').click();
  await checkScreen(page, '账单记录');
  await button(page, '充值').click();
  await button(page, '取消').click();
  await expect(page.getByText('Kovan余额充值', { exact: true })).toHaveCount(0);
  await button(page, '充值').click();
  await checkScreen(page, '购买提醒');
  await button(page, '确认').click();
  await expectText(page, '请先同意并认可Kovan余额充值协议');
  await button(page, '《Kovan余额充值协议》').click();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Kovan余额充值协议' })).toBeVisible();
  await back(page);
  await agree(page);

  await page.getByLabel('充值金额').pressSequentially('12.5');
  await button(page, '立即购买').click();
  await button(page, '取消').click();
  await checkScreen(page, '支付失败');
  await expect(page.getByLabel('充值金额')).toHaveValue('12');
  await tapTwice(button(page, '立即购买'));
  await button(page, '成功').click();
  await expectText(page, '充值成功');
  await expectText(page, '1212.00');
  expect(sentParams(app, recharge).map(({ fee }) => fee)).toEqual(['1200', '1200']);
  expect(sentParams(app, 'agreement-record/create')).toMatchObject([
    { agreement_code: 'kovan_platform_recharge_agreement' },
  ]);
});

test('the top-up reminder closes with its page, even if the page is left at once', async ({ page }) => {
  await openRoute(page, 'KovanBalancePage');
  await button(page, '充值').click();
  await expectText(page, '购买提醒');
  await page.goBack();
  await expect(page.getByText('购买提醒')).toHaveCount(0);

  const left = page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        const observer = new MutationObserver(() => {
          if (!document.querySelector('[aria-label="充值金额"]')) return;
          observer.disconnect();
          globalThis.__navigator?.dispatch({ type: 'GO_BACK' });
          resolve();
        });
        observer.observe(document.body, { childList: true, subtree: true });
      }),
  );
  await button(page, '充值').click();
  await left;
  await button(page, '返还').click();
  await expectText(page, '可转出金额');
  await expect(page.getByText('购买提醒')).toHaveCount(0);
});

test('a paid deposit shows no error if reloading the balance fails, and appears after a restart', async ({
  app,
  page,
}) => {
  await openRoute(page, 'PlatformRechargePage', {
    btnText: '立即充值',
    rechargeParams: { remark: 'deposit' },
  });
  await agree(page);
  await page.getByLabel('充值金额').fill('300');
  app.sandbox.reply('stadium-user/info', errorReply);
  await button(page, '立即充值').click();
  await button(page, '成功').click();
  await expect(page.getByText('充值成功')).toHaveCount(1);
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await expect(page.getByText('服务器繁忙')).toHaveCount(0);

  app.sandbox.reply('stadium-user/info');
  await app.open();
  await openFromMenu(page, 'Kovan余额');
  await expectText(page, '1500.00');
  await expectText(page, '保证金充值');
});

test('the maintenance service is renewed only once, and the menu and the payment records show it', async ({
  app,
  page,
}) => {
  app.sandbox.reply('config/devops-settings', errorReply);
  await openFromMenu(page, '续费');
  await expectText(page, '服务器繁忙');
  app.sandbox.reply('config/devops-settings');
  await lastButton(page, '重试').click();
  await page.getByRole('radio', { name: '6个月' }).click();
  const pay = button(page, '确定协议并支付1699.9元');
  await pay.click();
  await checkScreen(page, '请同意《运维服务协议》后再进行支付');
  await page.getByRole('checkbox').check();
  await pay.click();
  await button(page, '失败').click();
  await expectText(page, '未收到结果，可能已提交');
  await tapTwice(pay);
  await button(page, '继续支付').click();
  await button(page, '成功').click();
  await checkScreen(page, '订单编号：YW20260513');
  const fields = { stadium_id: '103', fee: '1699.9', count: '6' };
  expect(sentParams(app, 'payment/stadium-devops-recharge')).toMatchObject([fields, fields]);

  await back(page);
  await expectText(page, '运维服务2026-12-03到期');
  await lastButton(page, '缴费记录').click();
  await checkScreen(page, '1699.9元');
});

test('the card sales of a period show the face value and the amount credited', async ({ app, page }) => {
  const path = 'payment/list-stadium-recharge';
  const sale = { id: 1, username: '欧阳小小', mobile: '13910010001', fee: 10_000, recharge_present: 2000 };
  const data = [{ ...sale, channel_code: 'off_line', paid_at: '2026-05-02 09:05:00' }];
  app.sandbox.reply(path, { code: 200, data: { data, total: 1, total_fee: 10_000 } });
  const params = { from_time: '2026-05-01 00:00:00', to_time: '2026-05-13 00:00:00' };
  await openRoute(page, 'RechargeList', { params });
  await checkScreen(page, '欧阳小 139 1001 0001');
  await expect(lastButton(page, '欧阳小')).toContainText(
    /面值120\.00元\s2026\.05\.02 09:05未收款入账金额 100\.00元/,
  );
  await expect(page.getByTestId('totals')).toHaveText(/共1单\s*入账金额合计:\s*100\.00元/);
  expect(sentParams(app, path)).toMatchObject([{ ...params, stadium_id: '103', page: '1', page_size: '6' }]);
});

test('picking a contact passes the phone number to the screen that asked for it', async ({ page }) => {
  await page.evaluate(() => {
    const callback = (...picked: string[]) => Object.assign(globalThis, { picked });
    const payload = { name: 'RechargeContactPickPage', params: { callback } };
    globalThis.__navigator?.dispatch({ type: 'NAVIGATE', payload });
  });
  await button(page, '成功').click();
  await lastButton(page, '安然').click();
  await expect(page.getByLabel('添加订场')).toBeVisible();
  expect(await page.evaluate('picked')).toEqual(['13700021001', '']);
});

test("a withdrawal appears at once in the wallet's balance and transactions", async ({ page }) => {
  await openFromMenu(page, 'Kovan余额');
  await expectText(page, '支出：¥661.50');
  await lastButton(page, 'Kovan钱包').click();
  await page.getByText('返还', { exact: true }).click();
  await page.getByRole('textbox').fill('19.99');
  await button(page, '立即转出').click();
  await button(page, '确定返还').click();
  await expectText(page, '- 19.99');
  await expectText(page, '1180.01');
  await back(page);
  await expectText(page, '支出：¥681.49');
  await expectText(page, '- 19.99');
});
