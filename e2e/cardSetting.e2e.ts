import { expect, test } from './app';
import { expectAccessible } from './axe';
import { expectToast } from './steps';

test('card kinds can be edited once they have loaded, and their prices are saved in fen', async ({
  app,
  page,
}) => {
  const button = (name: string) => page.getByRole('button', { name }).last();
  const kind = (name: string) => page.getByRole('group', { name });
  app.sandbox.reply('stadium-vip-setting/info', { code: 400, message: '服务器繁忙' });
  await app.open('/UserCardSetting');
  await app.agree();
  await app.signIn();
  await page.getByText('飞羽智能羽毛球馆').click();
  await page.getByRole('checkbox').click();
  await button('去设置').click();
  await expect(page.getByText('服务器繁忙')).toBeVisible();
  await expect(button('完成')).toBeDisabled();
  const kinds = [
    { valid_sn: 1, face_value: 50000, sale_price: 45000, valid_month: 12 },
    { valid_sn: 2, face_value: 10000, sale_price: 9990, valid_month: 0 },
  ];
  app.sandbox.reply('stadium-vip-setting/info', () => ({ status: 1, recharge_rules: JSON.stringify(kinds) }));
  await button('重试').click();

  await kind('类型一').getByText('删除').click();
  await button('确定').click();
  await expect(kind('类型一').getByLabel('售价')).toHaveValue('99.90');
  await expect(page.getByText('删除')).toHaveCount(0);

  await button('添加充值设置').click();
  await button('完成').click();
  await expectToast(page, '类型2请填写“面值”');
  await expect(kind('类型二').getByLabel('面值')).toBeFocused();
  await kind('类型二').getByLabel('面值').fill('20');
  await kind('类型二').getByLabel('售价').fill('19.9');
  await button('请选择有效期长度').click();
  await page.getByRole('button', { name: /^确[定认]$/ }).click();
  await expect(kind('类型二').getByText('长期有效')).toBeVisible();

  await page.getByLabel('返回').last().click();
  await expect(page.getByText('确定退出？')).toBeVisible();
  await button('取消').click();
  await expect(page.getByText('确定退出？')).toBeHidden();
  await expectAccessible(page);

  await button('完成').click();
  await expect(page.getByText('设置成功')).toBeVisible();
  const [{ params }] = app.sandbox.sent('stadium-vip-setting/save');
  expect(JSON.parse(params.recharge_rules)).toMatchObject([
    { valid_sn: 1, face_value: 10000, sale_price: 9990 },
    { valid_sn: 2, face_value: 2000, sale_price: 1990, valid_month: 0 },
  ]);
});
