import { expect, test } from './app';
import { expectAccessible } from './axe';

test('if the cards fail to load, the list does not claim that there are none, and a retry loads them', async ({
  app,
  page,
}) => {
  const card = { id: 6001, card_name: '夜场卡', card_type: 2, discount_rate: 85, balance: 0 };
  app.sandbox.reply('stadium-vip-card-setting/list', { code: 500, message: '服务器繁忙' }, () => [card]);
  await app.open();
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();
  await page.getByLabel('添加订场').click();
  await page.getByLabel('订场球友手机').fill('13910010001');
  await page.getByRole('button', { name: /会员卡\s*可选/ }).click();

  const retry = page.getByRole('button', { name: '重试' });
  await expect(retry).toBeVisible();
  await expect(page.getByText('暂无可用会员卡')).toBeHidden();
  await expectAccessible(page);
  await retry.click();

  const option = page.getByRole('radio', { name: /夜场卡/ });
  await option.click();
  await expect(option).toBeChecked();
  await expect(page.getByText('已选1张，可享订场8.5折')).toBeVisible();
  await option.click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('确认不选择会员卡?')).toBeVisible();
  await expectAccessible(page);
});
