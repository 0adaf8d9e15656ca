import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { signedIn, told, useSandbox } from '../../../sandbox/testing';
import { resetStadiumAgree, StadiumMoneyManagementAgreement } from '../agreements/venue';

const sandbox = useSandbox();
assembleStores();
const { stadium, stadiumVipSetting: setting } = rootStore;

const saves = () => sandbox().sent('stadium-vip-setting/save');
const savedRules = () => JSON.parse(saves()[0].params.recharge_rules);

beforeEach(() => {
  signedIn(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});

it('sends exact fen, numbers the rules anew and keeps what it does not show', async () => {
  const held = { valid_sn: 7, face_value: 10005, sale_price: 9990, valid_month: '3', discount: 85 };
  sandbox().reply('stadium-vip-setting/info', () => ({ status: 1, recharge_rules: JSON.stringify([held]) }));
  await setting.fetchInfo();
  setting.addRechargeRule();
  setting.editRule(1, { face_value: '100', sale_price: '19.9', valid_month: 0 });
  await Promise.allSettled([setting.submit(), setting.submit()]);
  expect(saves().map(({ params }) => params.stadium_id)).toEqual(['101']);
  expect(savedRules()).toMatchObject([
    { ...held, valid_sn: 1, valid_month: 3 },
    { valid_sn: 2, face_value: 10000, sale_price: 1990, valid_month: 0, status: 'off' },
  ]);
  expect([told(), setting.isChanged]).toEqual(['设置成功', false]);
});

it.each([
  [{ face_value: '', sale_price: '' }, '类型2请填写“面值”'],
  [{ face_value: '45o' }, '类型2请填写“面值”'],
  [{ face_value: '0' }, '类型2“面值”不能小于0'],
  [{ sale_price: '1e3' }, '类型2请填写“售价”'],
  [{ sale_price: '-5' }, '类型2“售价”不能小于0'],
  [{ valid_month: '' as const }, '类型2请选择“有效期”'],
])('refuses %j', async (change, text) => {
  await setting.fetchInfo();
  setting.editRule(1, change);
  await expect(setting.submit()).rejects.toThrow(text);
  expect([told(), saves()]).toEqual([text, []]);
});

it.each([1, 0])('reads "45." and ".5" as amounts with the switch at %i', async (status) => {
  await setting.fetchInfo();
  setting.editRule(0, { face_value: '45.', sale_price: '.5' });
  if (!status) setting.toggle();
  await setting.submit();
  expect(savedRules()[0]).toMatchObject({ face_value: 4500, sale_price: 50 });
});

it('checks nothing while sales are off', async () => {
  await setting.fetchInfo();
  setting.editRule(0, { face_value: '五百' });
  setting.toggle();
  await setting.submit();
  expect([saves()[0].params.status, savedRules()[0].face_value]).toEqual(['0', 0]);
});

it.each([
  ['failed', { code: 500, message: '服务器忙' }],
  ['unreadable', { code: 200, data: { status: 1, recharge_rules: '[{' } }],
])("saves nothing over another venue's settings after a %s load", async (_, reply) => {
  await setting.fetchInfo();
  setting.resetVenue();
  stadium.setInfo({ id: 102 });
  sandbox().reply('stadium-vip-setting/info', reply);
  await expect(setting.fetchInfo()).rejects.toThrow();
  await expect(setting.submit()).rejects.toThrow();
  expect(saves()).toEqual([]);
});

it('keeps the edits when the save fails', async () => {
  await setting.fetchInfo();
  setting.editRule(0, { sale_price: '88' });
  sandbox().reply('stadium-vip-setting/save', { code: 400, message: '售价过低' });
  await expect(setting.submit()).rejects.toThrow();
  expect([told(), setting.data.recharge_rules[0].sale_price, setting.isChanged]).toEqual([
    '售价过低',
    '88',
    true,
  ]);
});

it('sends no rule that was never filled in', async () => {
  stadium.setInfo({ id: 102 });
  await setting.fetchInfo();
  await setting.submit();
  expect(savedRules()).toEqual([]);
});

it('asks no face value of a kind that holds no money', async () => {
  await setting.fetchInfo();
  await setting.submit();
  expect(savedRules()[2]).toMatchObject({ card_type: 2, face_value: 0, sale_price: 9990, discount: 80 });
});

it('keeps the kinds when a load fails, and has none after a null list or at another venue', async () => {
  const numbers = () => setting.rechargeRules?.map(({ valid_sn }) => valid_sn);
  await setting.fetchCards();
  sandbox().reply('stadium-vip-setting/info', () => ({ status: 0, recharge_rules: '[{' }));
  await setting.fetchCards();
  expect([numbers(), setting.status, told()]).toEqual([[6, 5, 4, 3, 2, 1], 1, '会员卡设置读取失败']);
  sandbox().reply('stadium-vip-setting/info', () => ({ status: 1, recharge_rules: 'null' }));
  await setting.fetchCards();
  expect([numbers(), setting.cardsFailure]).toEqual([[], undefined]);
  setting.resetVenue();
  expect([numbers(), setting.status]).toEqual([undefined, 0]);
});

it('leaves the switch where it was when the server refuses', async () => {
  await setting.fetchCards();
  sandbox().reply('stadium-vip-setting/change-status', { code: 400, message: '不能关闭' });
  await expect(setting.postChangeStatus()).rejects.toThrow();
  expect([setting.status, told()]).toEqual([1, '不能关闭']);
});

it('may be set up once the agreement on the money was read, also when nothing was loaded yet', async () => {
  resetStadiumAgree();
  expect(await setting.getAgree()).toBe(false);
  await StadiumMoneyManagementAgreement.postReadAtIfUnRead();
  resetStadiumAgree();
  expect(await setting.getAgree()).toBe(true);
});
