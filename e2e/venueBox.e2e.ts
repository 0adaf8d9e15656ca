import type { Page } from '@playwright/test';
import { deposits } from '../sandbox/areas/venue/box';
import { expect, test } from './app';
import { expectAccessible } from './axe';
import { back, lastButton } from './steps';

const errorReply = { code: 400, message: '服务器繁忙' };
const depositInfo = 'stadium-manage-record/deposit-info';
const depositOrder = 'payment/stadium-deposit-recharge';
const refund = 'stadium-manage-record/apply-reject';

const expectExactText = (page: Page, text: string) =>
  expect(page.getByText(text, { exact: true })).toBeVisible();
const endWechatPayment = (page: Page, outcome: string) =>
  page.getByRole('button', { name: outcome, exact: true }).click();

async function open(page: Page, entry: string) {
  await lastButton(page, /^菜单/).click();
  await lastButton(page, entry).click();
}

const deposit = {
  entry: 'AI盒子押金',
  info: depositInfo,
  order: depositOrder,
  fields: { stadium_id: '103', fee: '500000' },
  payText: '确定支付5000元押金',
  paidText: '申请退还押金',
  agreement: '可退押金协议',
  agree: (page: Page) => page.getByRole('checkbox').check(),
};
const purchase = {
  entry: '购买AI盒子',
  info: 'user/intelligence-info',
  order: 'payment/intelligence-recharge',
  fields: { fee: '500000' },
  payText: '确认购买',
  paidText: '已购买盒子',
  agreement: '购买协议',
  agree: async () => {},
};

test.beforeEach(({ app }) => app.openAndSignIn('13800000002'));

for (const { entry, info, order, fields, payText, paidText, agreement, agree } of [deposit, purchase]) {
  const payButton = (page: Page) => page.getByRole('button', { name: payText });

  test(`${entry}: can be paid only after its details have loaded, and only once for two taps`, async ({
    app,
    page,
  }) => {
    const { sandbox } = app;
    sandbox.reply(info, errorReply);
    const release = sandbox.holdReplies(info);
    await open(page, entry);
    await expect.poll(() => sandbox.sent(info).length).toBe(1);
    await expect(payButton(page)).toHaveCount(0);
    release();
    await expectExactText(page, '服务器繁忙');
    await expect(payButton(page)).toHaveCount(0);
    sandbox.reply(info);
    await lastButton(page, '重试').click();

    await lastButton(page, agreement).click();
    await expect(page.frameLocator('iframe').getByRole('heading', { name: agreement })).toBeVisible();
    await back(page);
    await agree(page);
    await expectAccessible(page);

    for (const [outcome, text] of [
      ['取消', '支付失败'],
      ['失败', '未收到结果，可能已提交'],
    ] as const) {
      await payButton(page).click();
      await endWechatPayment(page, outcome);
      await expectExactText(page, text);
    }
    await payButton(page).evaluate((element: HTMLElement) => [element.click(), element.click()]);
    await expectExactText(page, '上一次支付可能已受理');
    await expectAccessible(page);
    await page.getByRole('button', { name: '继续支付' }).click();
    await endWechatPayment(page, '成功');
    await expectExactText(page, '支付成功');
    await expect(lastButton(page, paidText)).toBeVisible();
    await expect(payButton(page)).toHaveCount(0);
    expect(sandbox.sent(order).map(({ params }) => params)).toMatchObject([fields, fields, fields]);
    await expectAccessible(page);
  });

  test(`${entry}: is marked as paid even before the servers have recorded the payment`, async ({
    app,
    page,
  }) => {
    const { sandbox } = app;
    sandbox.reply('payment/wechat-notify', errorReply);
    await open(page, entry);
    await agree(page);
    await payButton(page).click();
    await expect(page.getByText('微信支付')).toBeVisible();
    sandbox.reply(info, errorReply);
    await endWechatPayment(page, '成功');
    await expectExactText(page, '服务器繁忙');
    await expect(lastButton(page, paidText)).toBeVisible();

    sandbox.reply(info);
    await back(page);
    await lastButton(page, entry).click();
    await expect(lastButton(page, paidText)).toBeVisible();
    await app.open();
    await open(page, entry);
    await expect(lastButton(page, paidText)).toBeVisible();
    expect(sandbox.sent(order)).toHaveLength(1);
  });
}

test('the deposit requires accepting the agreement, and is not paid again after a colleague has paid it', async ({
  app,
  page,
}) => {
  await open(page, deposit.entry);
  await expectExactText(page, '未支付');
  await lastButton(page, deposit.payText).click();
  await expectExactText(page, '请同意《可退押金协议》后再进行支付');
  await deposit.agree(page);
  deposits(app.sandbox.world).set(103, { id: 7, status: '', fee: 500_000 });
  await lastButton(page, deposit.payText).click();
  await expectExactText(page, '已支付，无需重复支付');
  await expect(lastButton(page, deposit.paidText)).toBeVisible();
  expect(app.sandbox.sent(depositOrder)).toEqual([]);
});

test('a refund is available once the payment is recorded, asks for confirmation, and can be retried', async ({
  app,
  page,
}) => {
  const { sandbox } = app;
  sandbox.reply('payment/wechat-notify', errorReply);
  await open(page, deposit.entry);
  await deposit.agree(page);
  await lastButton(page, deposit.payText).click();
  await endWechatPayment(page, '成功');
  await expectExactText(page, '到账确认中，点此刷新');
  deposits(sandbox.world).set(103, { id: 7, status: '', fee: 500_000 });
  await lastButton(page, '点此刷新').click();
  await expect(page.getByText('到账确认中')).toBeHidden();

  const requestRefund = async (answer: string) => {
    await expect(lastButton(page, '申请退还押金')).not.toHaveAttribute('aria-busy', 'true');
    await lastButton(page, '申请退还押金').click();
    await expectExactText(page, '您是否确定要申请退还押金？');
    await lastButton(page, answer).click();
    await expect(page.getByText('押金退还申请')).toBeHidden();
  };
  await requestRefund('取消');
  sandbox.reply(refund, errorReply);
  await requestRefund('确定');
  await expectExactText(page, '服务器繁忙');
  sandbox.reply(refund);
  await requestRefund('确定');
  await expect(page.getByText('您的申请已提交，正在转交')).toBeVisible();
  await lastButton(page, '确定').click();
  await expect(lastButton(page, '退还押金受理中')).toBeDisabled();
  expect(sandbox.sent(refund)).toMatchObject(Array(2).fill({ params: { id: '7', stadium_id: '103' } }));

  await back(page);
  deposits(sandbox.world).set(103, { id: 7, status: '1', fee: 12_345 });
  await lastButton(page, deposit.entry).click();
  await expectExactText(page, '123');
  await expectExactText(page, '（已退还）');
  await expect(lastButton(page, '押金已退还')).toBeDisabled();
  await expectAccessible(page);
});
