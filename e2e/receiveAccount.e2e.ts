import type { Page } from '@playwright/test';
import { type accountStates, setAccountState } from '../sandbox/areas/finance/account';
import { type App, expect, test } from './app';
import {
  button,
  checkScreen,
  choosePicture,
  enterWithPayout,
  expectText,
  expectToast,
  field,
  lastButton,
  openAsStaff,
  sentParams,
  stack,
} from './steps';

test.describe.configure({ timeout: 180_000 });

const [bank, wechat, alipay] = [0, 1, 3];
const bindPath = (channel: string) => `stadium-manager-bank/authorize-${channel}`;

/**
 * Opens the settlement board of a venue with this payout method and account state. `changes` overrides fields
 * of the venue.
 */
async function openBoard(app: App, settleType: number, state: keyof typeof accountStates, changes = {}) {
  const { world } = app.sandbox;
  setAccountState(world, Object.assign(world.venue(104)!, changes), state);
  await enterWithPayout(app, settleType);
  await app.open('/SettleBoardPage');
  await checkScreen(app.page, '收款设置');
}

async function upload(page: Page, name: string) {
  await choosePicture(button(page, `上传${name}`));
  await expect(button(page, name === '附件' ? '附件1' : name)).toBeVisible();
}

async function fill(page: Page, values: Record<string, string>) {
  for (const [name, text] of Object.entries(values)) await field(page, name).fill(text);
}

async function bind(page: Page, name = '立即绑定') {
  await button(page, name).click();
  await button(page, '确定继续').click();
}

test('once the documents are submitted and WeChat is bound, the settlement board shows the account as set up', async ({
  app,
  page,
}) => {
  await openBoard(app, wechat, 'badPapers');
  await button(page, '转出').click();
  await expectText(page, '请先完成收款设置');
  await button(page, /^收款设置/).click();
  await button(page, '立即验证').click();
  await checkScreen(page, '营业执照未填写');

  const [portrait, emblem] = ['法人身份证人像面(正面)', '法人身份证国徽面(反面)'];
  for (const name of ['营业执照', portrait, emblem, '法人手持身份证人像面(正面)', '附件'])
    await upload(page, name);
  await expectText(page, '*图片有反光，请重新拍摄');
  await checkScreen(page, '*身份证与营业执照的法人不一致');
  await expectText(page, '请填写正确的经营资质信息');
  for (const name of [emblem, portrait]) {
    await button(page, `删除${name}`).click();
    await upload(page, name);
  }
  await button(page, '提交设置').click();

  await checkScreen(page, '已上传');
  await fill(page, { 微信号: 'zhao_yuqiu', 微信绑定的手机号: '13800000004' });
  await bind(page);
  await lastButton(page, /成功/).click();
  await checkScreen(page, '微信头像与昵称');
  expect(sentParams(app, bindPath('weixin'))).toMatchObject([
    {
      stadium_id: '104',
      wechat: 'zhao_yuqiu',
      mobile: '13800000004',
      code: expect.stringMatching(/^wechat/),
    },
  ]);

  await button(page, /^上传营业资质/).click();
  await checkScreen(page, '营业执照法人信息');
  await expect(button(page, /^删除|提交设置|上传附件/)).toHaveCount(0);
  await lastButton(page, '返回').click();
  await expect(page).toHaveURL(/MoneyCollectSettingPage$/);
  await lastButton(page, '返回').click();
  await expect(button(page, /^收款设置/)).not.toContainText('未设置');
});

const card = {
  户名: '南苑体育有限公司',
  账号: '6222020200098765',
  开户行: '工商银行南苑支行',
  手机号: '13800000004',
};

test('a bank card is bound together with the business licence', async ({ app, page }) => {
  await openBoard(app, bank, 'unbound');
  await button(page, /^收款设置/).click();
  await checkScreen(page, '银行卡收款');
  await upload(page, '营业执照');
  await fill(page, card);
  for (const way of ['返回', '邀请码绑定']) {
    await lastButton(page, way).click();
    await expectText(page, '确定退出？');
    await button(page, '取消').click();
  }
  await bind(page, '收款银行账号绑定');
  await checkScreen(page, '随时手动结算');
  await expect(button(page, /绑定$|重新上传/)).toHaveCount(0);
  expect(sentParams(app, bindPath('bank'))).toMatchObject([
    { business_license: expect.stringMatching(/\w/) },
  ]);
});

test('a wrong invitation code can be corrected, and going back skips the first form', async ({
  app,
  page,
}) => {
  await openBoard(app, bank, 'unbound');
  await button(page, /^收款设置/).click();
  await button(page, '邀请码绑定').click();
  await checkScreen(page, '激活码');
  await fill(page, { 激活码: '1', ...card });
  await bind(page, '收款银行账号绑定');
  await expectText(page, '邀请码错误');
  await fill(page, { 激活码: '8888' });
  await bind(page, '收款银行账号绑定');
  await expectText(page, '随时手动结算');
  await lastButton(page, '返回').click();
  await expect(page).toHaveURL(/SettleBoardPage$/);
});

for (const [is_wechat_stadium, label] of ['企业支付宝账号', '支付宝个人账号'].entries())
  test(`Alipay is bound as ${label}`, async ({ app, page }) => {
    await openBoard(app, alipay, 'unbound', { is_wechat_stadium });
    await button(page, /^收款设置/).click();
    await fill(page, { [label]: 'nanyuan@example.com', 支付宝实名认证: '南苑体育' });
    await checkScreen(page, '请选择结算方式');
    await expect(page.getByRole('link')).toHaveCount(is_wechat_stadium ? 0 : 2);
    await page.getByRole('radio', { name: '每周三自动结算' }).click();
    await bind(page);
    await checkScreen(page, '收款结算方式');
    expect(sentParams(app, bindPath('alipay'))).toMatchObject([
      { account: 'nanyuan@example.com', realname: '南苑体育', auto_settle: '1' },
    ]);
  });

test('a failed load shows an error, and neither form nor documents until a retry succeeds', async ({
  app,
  page,
}) => {
  await app.openAndSignIn('13800000004');
  for (const [route, path, text] of [
    ['MoneyCollectSettingPage', bindPath('list'), '微信头像与昵称'],
    ['QualificationCheckPage', 'stadium-enter-manage/info', '营业执照法人信息'],
  ] as const) {
    app.sandbox.reply(path, { code: 400, message: '服务繁忙' });
    await app.open(`/${route}`);
    await checkScreen(page, '服务繁忙');
    await expect(page.getByText(text)).toHaveCount(0);
    app.sandbox.reply(path);
    await button(page, '重试').click();
    await expectText(page, text);
  }
});

test("staff without permission can't open the owner's documents or transfer money through a link", async ({
  app,
  page,
}) => {
  await openAsStaff(app);
  await expect(page.getByLabel('添加订场')).toBeVisible();
  await app.open('/QualificationCheckPage');
  await expectToast(page, '无权限访问');
  await expect(page.getByText('营业执照法人信息')).toHaveCount(0);
  await app.open('/SettleBoardPage');
  await button(page, '转出').click();
  await expectToast(page, '无权限访问');
  expect(await stack(page)).toEqual(['SettleBoardPage']);
});

test('the documents can be changed, unless the URL makes them read-only', async ({ app, page }) => {
  await app.openAndSignIn('13800000004');
  for (const [query, buttons] of [
    ['', 1],
    ['?readonly=true', 0],
  ] as const) {
    await app.open(`/QualificationCheckPage${query}`);
    await expectText(page, '营业执照法人信息');
    await expect(button(page, '提交设置')).toHaveCount(buttons);
  }
});
