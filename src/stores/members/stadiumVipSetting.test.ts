import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { routes } from '../../../sandbox/areas';
import { settled, signedIn, told, until, useSandbox } from '../../../sandbox/testing';
import { resetStadiumAgree, StadiumMoneyManagementAgreement } from '../agreements/venue';
import type { CardKind } from './cardKind';
import { StadiumVipSettingStore } from './stadiumVipSetting';
import { VipCardRule } from './VipCardRule';
import { vipSettingService } from './vipSettingService';

const sandbox = useSandbox();
assembleStores();
const { stadium, stadiumVipSetting: setting } = rootStore;

const save = 'stadium-vip-setting/save';
const saves = () => sandbox().sent(save);
const savedRules = (at = 0) => JSON.parse(saves()[at].params.recharge_rules);
const savedPrices = () =>
  savedRules(saves().length - 1).map(({ sale_price }: CardKind) => Number(sale_price) / 100);
const confirm = jest.spyOn(rootStore.alert, 'confirm');

beforeEach(() => {
  confirm.mockReset().mockResolvedValue(true);
  signedIn(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});

/** Kinds without a name, at these prices. */
async function sell(...prices: number[]) {
  const kinds = prices.map((yuan, at) => ({
    valid_sn: at + 1,
    face_value: 50_000,
    sale_price: yuan * 100,
    valid_month: 12,
  }));
  const { data } = await vipSettingService.getStadiumVipSetting(101);
  await vipSettingService.postStadiumVipSetting({ ...data!, recharge_rules: JSON.stringify(kinds) });
}
const price = (at: number, yuan: number, { editRule } = setting) =>
  editRule(at, { sale_price: String(yuan) });
function add(yuan: number, { data, addRechargeRule, editRule } = setting) {
  addRechargeRule();
  editRule(data.recharge_rules.length - 1, {
    face_value: '500',
    sale_price: String(yuan),
    valid_month: 12,
  });
}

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

it('takes no price for changed that was typed as it stands, and no rule that was never filled in', async () => {
  await setting.fetchInfo();
  const { sale_price } = setting.data.recharge_rules[0]!;
  setting.editRule(0, { sale_price: `${Number(sale_price)}.` });
  setting.addRechargeRule();
  expect(setting.isChanged).toBe(false);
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

it('changes the kind that was opened, not one at the same price', async () => {
  await sell(450, 450);
  await setting.fetchCards();
  const card = new VipCardRule(setting.rechargeRules![0]);
  card.edit({ sale_price: '400', card_name: '金卡' });
  await setting.postEditVipCard(card);
  await settled();
  expect(setting.rechargeRules).toMatchObject([
    { valid_sn: 2, sale_price: 40000 },
    { valid_sn: 1, sale_price: 45000 },
  ]);
});

describe('a kind that is put on sale from an older list', () => {
  const remove = (valid_sn: number) => vipSettingService.postDeleteVipCard(101, valid_sn);
  const named = (name: string) => setting.rechargeRules!.find(({ card_name }) => card_name === name)!;
  /** As the old settings page leaves them. */
  async function save(change: (kinds: CardKind[]) => object[]) {
    const { data } = await vipSettingService.getStadiumVipSetting(101);
    const kinds = change(JSON.parse(data!.recharge_rules!)).map((kind, at) => ({
      ...kind,
      valid_sn: at + 1,
    }));
    await vipSettingService.postStadiumVipSetting({ ...data!, recharge_rules: JSON.stringify(kinds) });
  }
  const sales = () =>
    sandbox()
      .sent('stadium-vip-setting/on')
      .map(({ params }) => params.valid_sn);

  const newKind = {
    card_name: '周年卡',
    card_type: 1,
    face_value: 50000,
    sale_price: 45000,
    valid_month: 12,
  };

  beforeEach(() => setting.fetchCards());

  it('is named by the number that it has by now', async () => {
    await save((kinds) => kinds.slice(1));
    await setting.postOnVipCard(named('白天月卡'));
    await settled();
    expect([sales(), named('白天月卡').status, named('优惠卡').status]).toEqual([['4'], 'on', 'unpublished']);
  });

  it.each([
    ['deleted', () => remove(5)],
    [
      'replaced',
      () => save((kinds) => kinds.map((kind, at) => (at === 4 ? { ...kind, card_name: '夜卡' } : kind))),
    ],
    ['sold for another price', () => save((kinds) => kinds.map((kind) => ({ ...kind, sale_price: 1 })))],
  ])('is told when it was %s meanwhile', async (_, change) => {
    const kind = named('白天月卡');
    await change();
    await expect(setting.postOnVipCard(kind)).rejects.toThrow('该会员卡刚刚有改动，请核对后再操作');
    expect([sales(), told()]).toEqual([[], '该会员卡刚刚有改动，请核对后再操作']);
  });

  it.each([
    ['puts it on sale', () => {}, '上架成功', ['7']],
    [
      'puts no other on sale that has its number by now',
      () => save((kinds) => kinds.map((kind) => ({ ...kind, card_name: '夜卡' }))),
      '该会员卡刚刚有改动，请核对后再操作',
      [],
    ],
  ])('that is new and could not be read yet: the offer %s', async (_, change, text, sold) => {
    const info = 'stadium-vip-setting/info';
    const putOnSale = setting.postAddVipCard(new VipCardRule(newKind));
    await until(() => sandbox().sent('stadium-vip-setting/add').length);
    sandbox().reply(info, new TypeError('offline'));
    const offer = await putOnSale;
    await settled();
    sandbox().reply(info);
    await change();
    await offer().catch(() => {});
    expect([told(), sales()]).toEqual([text, sold]);
  });

  it('is never taken for its double: that is told, and then either can be deleted', async () => {
    const double = { face_value: 100, sale_price: 100, valid_month: 1, status: 'off' };
    await save((kinds) => [...kinds, double, double]);
    await setting.fetchCards();
    await remove(8);
    await expect(setting.postDelVipCard(setting.rechargeRules![1])).rejects.toThrow();
    await setting.postDelVipCard(setting.rechargeRules![0]);
    await settled();
    expect(setting.rechargeRules!.map(({ valid_sn }) => valid_sn)).toEqual([6, 5, 4, 3, 2, 1]);
  });
});

describe.each([
  ['has arrived', () => sandbox().lose(save)],
  ['never arrived', () => sandbox().reply(save, new TypeError('offline'), routes[`POST ${save}`]!)],
])('after a save without an answer that %s, kinds without a name are known again', (_, breakLine) => {
  it.each<[string, number[], () => void, () => void, number[]]>([
    [
      'beside a new one',
      [450, 400, 350],
      () => [add(4), price(1, 1)],
      () => [price(1, 400), price(3, 40)],
      [450, 400, 350, 40],
    ],
    [
      'of which a new one has the former price',
      [450],
      () => [price(0, 400), add(450)],
      () => price(1, 460),
      [400, 460],
    ],
    [
      'that have changed prices',
      [450, 400],
      () => [price(0, 400), price(1, 450)],
      () => price(1, 460),
      [400, 460],
    ],
    [
      'of which one has the price of one that is gone',
      [450, 400],
      () => [setting.data.recharge_rules.shift(), price(0, 450)],
      () => price(0, 460),
      [460],
    ],
    [
      'of which one was added twice',
      [450, 400],
      () => [add(180), add(180)],
      () => setting.data.recharge_rules.pop(),
      [450, 400, 180],
    ],
  ])('%s', async (_, prices, wrong, right, saved) => {
    await sell(...prices);
    await setting.fetchInfo();
    wrong();
    breakLine();
    await expect(setting.submit()).rejects.toThrow();
    right();
    await setting.submit();
    expect(savedPrices()).toEqual(saved);
    expect(confirm).not.toHaveBeenCalled();
  });
});

it('takes out none of a colleague’s kinds after a save that took one out and had no answer', async () => {
  await sell(450, 401, 350, 301);
  await setting.fetchInfo();
  const his = new StadiumVipSettingStore();
  his.setStore(rootStore);
  await his.fetchInfo();
  setting.data.recharge_rules.shift();
  price(1, 360);
  sandbox().lose(save);
  await expect(setting.submit()).rejects.toThrow();
  await settled();

  price(1, 411, his);
  price(3, 311, his);
  for (const yuan of [500, 600]) add(yuan, his);
  await his.submit();
  await settled();
  price(1, 370);
  await setting.submit();
  expect(savedPrices().sort()).toEqual([311, 370, 411, 500, 600]);
});

it('keeps what is typed while it reads again after a save', async () => {
  await setting.fetchInfo();
  setting.editRule(0, { sale_price: '88' });
  await setting.submit();
  // Nobody waits for that reading.
  setting.editRule(0, { sale_price: '89' });
  await settled();
  expect([setting.data.recharge_rules[0]!.sale_price, setting.isChanged]).toEqual(['89', true]);
  await setting.submit();
  expect(savedRules(1)[0].sale_price).toBe(8900);
});

it('deletes a kind in its form also after a save of its own that had no answer', async () => {
  await setting.fetchCards();
  const kind = setting.rechargeRules!.find(({ status }) => status === 'unpublished')!;
  const card = new VipCardRule(kind);
  card.edit({ sale_price: '300' });
  sandbox().lose('stadium-vip-setting/edit');
  await expect(setting.postEditVipCard(card)).rejects.toThrow();
  await settled();
  await expect(setting.postDelVipCard(kind)).rejects.toThrow('该会员卡刚刚有改动，请核对后再操作');
  expect(await setting.postDelVipCard(kind, card.isShown)).toBe(true);
});

it('gives a kind that was saved without the venue’s prices its prices, and asks nothing about them', async () => {
  await setting.fetchCards();
  const kind = setting.rechargeRules!.find(({ card_name }) => card_name === '体验卡')!;
  const card = new VipCardRule(kind);
  card.setKind(5);
  const late = card.loadPrices();
  await card.loadPrices();
  const [first, ...more] = card.data.discount_desc;
  card.edit({ face_value: '100', discount_mode: 0, discount_desc: [{ ...first!, typed: '45' }, ...more] });
  await late;
  await setting.postEditVipCard(card);
  expect(confirm).not.toHaveBeenCalled();
  const { params } = sandbox().sent('stadium-vip-setting/edit')[0]!;
  expect(JSON.parse(params.discount_desc)[0].new_price).toBe(4500);
});

describe('where both have changed the same', () => {
  const asked = () => confirm.mock.lastCall?.[0]?.contentText;

  it('money, the manager reads what it is by now: no price is for another face value', async () => {
    await setting.fetchInfo();
    const { data } = await vipSettingService.getStadiumVipSetting(101);
    const recharge_rules = data!.recharge_rules!.replace('"face_value":10000', '"face_value":20000');
    await vipSettingService.postStadiumVipSetting({ ...data!, recharge_rules });
    setting.editRule(1, { sale_price: '110' });
    await setting.submit();
    expect(asked()).toBe('现在是\n类型二：面值200元，售价99.90元，有效期：长期有效');
    expect(savedRules(1)[1]).toMatchObject({ face_value: 10000, sale_price: 11000 });
  });

  it('discount, no percent is taken for yuan', async () => {
    await setting.fetchCards();
    const [his, mine] = [0, 1].map(() => new VipCardRule(setting.rechargeRules![0]));
    his.edit({ discount_mode: 1 });
    his.clearPrices();
    await setting.postEditVipCard(his);
    const [first, ...rows] = mine.data.discount_desc;
    mine.edit({ discount_desc: [{ ...first, typed: '45' }, ...rows] });
    await setting.postEditVipCard(mine);
    expect(asked()).toBe('现在是\n类型：储值+优惠卡，订场折扣无、无、无');
    const { discount_mode, discount_desc } = sandbox().sent('stadium-vip-setting/edit')[1].params;
    expect([discount_mode, JSON.parse(discount_desc)[0].new_price]).toEqual(['0', 4500]);
  });
});

it('loses no change of a rule that was only told by its price, which is another by now', async () => {
  const { data } = await vipSettingService.getStadiumVipSetting(101);
  const rule = { valid_sn: 1, face_value: 10000, sale_price: 9000, valid_month: 12, status: 'off' };
  const write = (...rules: object[]) =>
    vipSettingService.postStadiumVipSetting({ ...data!, recharge_rules: JSON.stringify(rules) });
  await write(rule);
  await setting.fetchInfo();
  await write({ ...rule, sale_price: 9500 }, { ...rule, valid_sn: 2, face_value: 20000, sale_price: 18000 });
  setting.editRule(0, { valid_month: 6 });
  await setting.submit();
  expect(savedRules(2)).toMatchObject([{ sale_price: 9500, valid_month: 6 }, { sale_price: 18000 }]);
});

it('adds a kind once that the servers have had since a save without an answer', async () => {
  await setting.fetchInfo();
  setting.addRechargeRule();
  setting.editRule(6, { face_value: '100', sale_price: '19.9', valid_month: 0 });
  sandbox().lose('stadium-vip-setting/save');
  await expect(setting.submit()).rejects.toThrow();
  await setting.submit();
  expect([savedRules(1).length, confirm.mock.calls]).toEqual([7, []]);
});

it('changes a kind that was renamed meanwhile', async () => {
  await setting.fetchCards();
  const [his, mine] = [0, 1].map(() => new VipCardRule(setting.rechargeRules![0]));
  his!.edit({ card_name: '新年卡' });
  await setting.postEditVipCard(his!);
  mine!.edit({ sale_price: '88' });
  await setting.postEditVipCard(mine!);
  expect(sandbox().sent('stadium-vip-setting/edit')[1].params).toMatchObject({
    card_name: '新年卡',
    sale_price: '8800',
  });
});

it('changes no kind that was sold meanwhile', async () => {
  await setting.fetchCards();
  const card = new VipCardRule({ ...setting.rechargeRules![0], sale_count: 0 });
  card.edit({ sale_price: '1' });
  const { data } = await vipSettingService.getStadiumVipSetting(101);
  const recharge_rules = data!.recharge_rules!.replaceAll('"sale_count":0', '"sale_count":1');
  await vipSettingService.postStadiumVipSetting({ ...data!, recharge_rules });
  await expect(setting.postEditVipCard(card)).rejects.toThrow('该卡已售卖过，不能修改');
  expect(sandbox().sent('stadium-vip-setting/edit')).toEqual([]);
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
