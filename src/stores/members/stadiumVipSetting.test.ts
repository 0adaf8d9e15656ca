import { rootStore } from 'kovan-state/rootStore';
import { assembleStores } from '@/app/stores';
import { routes } from '../../../sandbox/areas';
import { currentToast, settled, signInAs, useSandbox, waitUntil } from '../../../sandbox/testing';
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
  signInAs(sandbox(), 1);
  stadium.setInfo({ id: 101 });
});

/** Sets up the venue's kinds of card: one without a name for each price, in yuan. */
async function setUpKinds(...prices: number[]) {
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

it('sends exact fen, renumbers the kinds of card and keeps fields that it does not show', async () => {
  const existingKind = { valid_sn: 7, face_value: 10005, sale_price: 9990, valid_month: '3', discount: 85 };
  sandbox().reply('stadium-vip-setting/info', () => ({
    status: 1,
    recharge_rules: JSON.stringify([existingKind]),
  }));
  await setting.fetchInfo();
  setting.addRechargeRule();
  setting.editRule(1, { face_value: '100', sale_price: '19.9', valid_month: 0 });
  await Promise.allSettled([setting.submit(), setting.submit()]);
  expect(saves().map(({ params }) => params.stadium_id)).toEqual(['101']);
  expect(savedRules()).toMatchObject([
    { ...existingKind, valid_sn: 1, valid_month: 3 },
    { valid_sn: 2, face_value: 10000, sale_price: 1990, valid_month: 0, status: 'off' },
  ]);
  expect([currentToast(), setting.isChanged]).toEqual(['设置成功', false]);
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
  expect([currentToast(), saves()]).toEqual([text, []]);
});

it.each([1, 0])('reads "45." and ".5" as amounts with the sales switch at %i', async (status) => {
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
  ['could not be loaded', { code: 500, message: '服务器忙' }],
  ['could not be parsed', { code: 200, data: { status: 1, recharge_rules: '[{' } }],
])("does not overwrite another venue's settings that %s", async (_, reply) => {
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
  expect([currentToast(), setting.data.recharge_rules[0].sale_price, setting.isChanged]).toEqual([
    '售价过低',
    '88',
    true,
  ]);
});

it('a price retyped with the same value, or an empty new kind of card, is not a change', async () => {
  await setting.fetchInfo();
  const { sale_price } = setting.data.recharge_rules[0]!;
  setting.editRule(0, { sale_price: `${Number(sale_price)}.` });
  setting.addRechargeRule();
  expect(setting.isChanged).toBe(false);
});

it('does not send a kind of card that was never filled in', async () => {
  stadium.setInfo({ id: 102 });
  await setting.fetchInfo();
  await setting.submit();
  expect(savedRules()).toEqual([]);
});

it('requires no face value for a kind of card that holds no money', async () => {
  await setting.fetchInfo();
  await setting.submit();
  expect(savedRules()[2]).toMatchObject({ card_type: 2, face_value: 0, sale_price: 9990, discount: 80 });
});

it('keeps the kinds of card when a load fails, and has none after a null list or a venue switch', async () => {
  const numbers = () => setting.rechargeRules?.map(({ valid_sn }) => valid_sn);
  await setting.fetchCards();
  sandbox().reply('stadium-vip-setting/info', () => ({ status: 0, recharge_rules: '[{' }));
  await setting.fetchCards();
  expect([numbers(), setting.status, currentToast()]).toEqual([[6, 5, 4, 3, 2, 1], 1, '会员卡设置读取失败']);
  sandbox().reply('stadium-vip-setting/info', () => ({ status: 1, recharge_rules: 'null' }));
  await setting.fetchCards();
  expect([numbers(), setting.cardsFailure]).toEqual([[], undefined]);
  setting.resetVenue();
  expect([numbers(), setting.status]).toEqual([undefined, 0]);
});

it('edits the kind of card that was opened, not another one with the same price', async () => {
  await setUpKinds(450, 450);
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

describe('a kind of card from an outdated list', () => {
  const remove = (valid_sn: number) => vipSettingService.postDeleteVipCard(101, valid_sn);
  const kindNamed = (name: string) => setting.rechargeRules!.find(({ card_name }) => card_name === name)!;
  /** Saves the kinds of card the way the old settings page does, which renumbers them. */
  async function save(change: (kinds: CardKind[]) => object[]) {
    const { data } = await vipSettingService.getStadiumVipSetting(101);
    const kinds = change(JSON.parse(data!.recharge_rules!)).map((kind, at) => ({
      ...kind,
      valid_sn: at + 1,
    }));
    await vipSettingService.postStadiumVipSetting({ ...data!, recharge_rules: JSON.stringify(kinds) });
  }
  const numbersPutOnSale = () =>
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

  it('is put on sale under its current number', async () => {
    await save((kinds) => kinds.slice(1));
    await setting.postOnVipCard(kindNamed('白天月卡'));
    await settled();
    expect([numbersPutOnSale(), kindNamed('白天月卡').status, kindNamed('优惠卡').status]).toEqual([
      ['4'],
      'on',
      'unpublished',
    ]);
  });

  it.each([
    ['deleted', () => remove(5)],
    [
      'replaced',
      () => save((kinds) => kinds.map((kind, at) => (at === 4 ? { ...kind, card_name: '夜卡' } : kind))),
    ],
    ['given another price', () => save((kinds) => kinds.map((kind) => ({ ...kind, sale_price: 1 })))],
  ])('is not put on sale if it was %s meanwhile', async (_, change) => {
    const kind = kindNamed('白天月卡');
    await change();
    await expect(setting.postOnVipCard(kind)).rejects.toThrow('该会员卡刚刚有改动，请核对后再操作');
    expect([numbersPutOnSale(), currentToast()]).toEqual([[], '该会员卡刚刚有改动，请核对后再操作']);
  });

  it.each([
    ['puts it on sale', () => {}, '上架成功', ['7']],
    [
      'does not put another one on sale that now has its number',
      () => save((kinds) => kinds.map((kind) => ({ ...kind, card_name: '夜卡' }))),
      '该会员卡刚刚有改动，请核对后再操作',
      [],
    ],
  ])(
    'that was just added and has not been loaded yet: the offer to sell it %s',
    async (_, change, text, expectedNumbers) => {
      const info = 'stadium-vip-setting/info';
      const putOnSale = setting.postAddVipCard(new VipCardRule(newKind));
      await waitUntil(() => sandbox().sent('stadium-vip-setting/add').length);
      sandbox().reply(info, new TypeError('offline'));
      const offer = await putOnSale;
      await settled();
      sandbox().reply(info);
      await change();
      await offer().catch(() => {});
      expect([currentToast(), numbersPutOnSale()]).toEqual([text, expectedNumbers]);
    },
  );

  it('is not confused with an identical one: if either was deleted, the manager has to choose again', async () => {
    const duplicate = { face_value: 100, sale_price: 100, valid_month: 1, status: 'off' };
    await save((kinds) => [...kinds, duplicate, duplicate]);
    await setting.fetchCards();
    await remove(8);
    await expect(setting.postDelVipCard(setting.rechargeRules![1])).rejects.toThrow();
    await setting.postDelVipCard(setting.rechargeRules![0]);
    await settled();
    expect(setting.rechargeRules!.map(({ valid_sn }) => valid_sn)).toEqual([6, 5, 4, 3, 2, 1]);
  });
});

describe.each([
  ['reached the servers', () => sandbox().loseReply(save)],
  [
    'never reached the servers',
    () => sandbox().reply(save, new TypeError('offline'), routes[`POST ${save}`]!),
  ],
])(
  'after a save that %s and got no response, kinds of card without a name are recognised',
  (_, loseResponse) => {
    it.each<[string, number[], () => void, () => void, number[]]>([
      [
        'next to a new one',
        [450, 400, 350],
        () => [add(4), price(1, 1)],
        () => [price(1, 400), price(3, 40)],
        [450, 400, 350, 40],
      ],
      [
        'if a new one has the previous price of another',
        [450],
        () => [price(0, 400), add(450)],
        () => price(1, 460),
        [400, 460],
      ],
      [
        'if two have swapped their prices',
        [450, 400],
        () => [price(0, 400), price(1, 450)],
        () => price(1, 460),
        [400, 460],
      ],
      [
        'if one now has the price of a deleted one',
        [450, 400],
        () => [setting.data.recharge_rules.shift(), price(0, 450)],
        () => price(0, 460),
        [460],
      ],
      [
        'if one was added twice',
        [450, 400],
        () => [add(180), add(180)],
        () => setting.data.recharge_rules.pop(),
        [450, 400, 180],
      ],
    ])('%s', async (_, prices, wrong, right, expectedPrices) => {
      await setUpKinds(...prices);
      await setting.fetchInfo();
      wrong();
      loseResponse();
      await expect(setting.submit()).rejects.toThrow();
      right();
      await setting.submit();
      expect(savedPrices()).toEqual(expectedPrices);
      expect(confirm).not.toHaveBeenCalled();
    });
  },
);

it('after a deletion whose response was lost, the next save keeps all changes of a colleague', async () => {
  await setUpKinds(450, 401, 350, 301);
  await setting.fetchInfo();
  const his = new StadiumVipSettingStore();
  his.setStore(rootStore);
  await his.fetchInfo();
  setting.data.recharge_rules.shift();
  price(1, 360);
  sandbox().loseReply(save);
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

it('keeps what is typed during the reload after a save', async () => {
  await setting.fetchInfo();
  setting.editRule(0, { sale_price: '88' });
  await setting.submit();
  // The manager can type while the page reloads after the save.
  setting.editRule(0, { sale_price: '89' });
  await settled();
  expect([setting.data.recharge_rules[0]!.sale_price, setting.isChanged]).toEqual(['89', true]);
  await setting.submit();
  expect(savedRules(1)[0].sale_price).toBe(8900);
});

it('deletes a kind of card from its form even if the response to an edit there was lost', async () => {
  await setting.fetchCards();
  const kind = setting.rechargeRules!.find(({ status }) => status === 'unpublished')!;
  const card = new VipCardRule(kind);
  card.edit({ sale_price: '300' });
  sandbox().loseReply('stadium-vip-setting/edit');
  await expect(setting.postEditVipCard(card)).rejects.toThrow();
  await settled();
  await expect(setting.postDelVipCard(kind)).rejects.toThrow('该会员卡刚刚有改动，请核对后再操作');
  expect(await setting.postDelVipCard(kind, card.isShown)).toBe(true);
});

it('loads the venue prices into a kind of card saved without them, and asks nothing about them', async () => {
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

describe('if two managers have changed the same kind of card', () => {
  const dialogText = () => confirm.mock.lastCall?.[0]?.contentText;

  it('shows its current face value and price together, as the price depends on the face value', async () => {
    await setting.fetchInfo();
    const { data } = await vipSettingService.getStadiumVipSetting(101);
    const recharge_rules = data!.recharge_rules!.replace('"face_value":10000', '"face_value":20000');
    await vipSettingService.postStadiumVipSetting({ ...data!, recharge_rules });
    setting.editRule(1, { sale_price: '110' });
    await setting.submit();
    expect(dialogText()).toBe('现在是\n类型二：面值200元，售价99.90元，有效期：长期有效');
    expect(savedRules(1)[1]).toMatchObject({ face_value: 10000, sale_price: 11000 });
  });

  it('does not mistake a percentage for an amount in yuan', async () => {
    await setting.fetchCards();
    const [his, mine] = [0, 1].map(() => new VipCardRule(setting.rechargeRules![0]));
    his.edit({ discount_mode: 1 });
    his.clearPrices();
    await setting.postEditVipCard(his);
    const [first, ...rows] = mine.data.discount_desc;
    mine.edit({ discount_desc: [{ ...first, typed: '45' }, ...rows] });
    await setting.postEditVipCard(mine);
    expect(dialogText()).toBe('现在是\n类型：储值+优惠卡，订场折扣无、无、无');
    const { discount_mode, discount_desc } = sandbox().sent('stadium-vip-setting/edit')[1].params;
    expect([discount_mode, JSON.parse(discount_desc)[0].new_price]).toEqual(['0', 4500]);
  });
});

it('keeps the edit of a nameless kind of card whose price was changed meanwhile', async () => {
  const { data } = await vipSettingService.getStadiumVipSetting(101);
  const rule = { valid_sn: 1, face_value: 10000, sale_price: 9000, valid_month: 12, status: 'off' };
  const saveKinds = (...rules: object[]) =>
    vipSettingService.postStadiumVipSetting({ ...data!, recharge_rules: JSON.stringify(rules) });
  await saveKinds(rule);
  await setting.fetchInfo();
  await saveKinds(
    { ...rule, sale_price: 9500 },
    { ...rule, valid_sn: 2, face_value: 20000, sale_price: 18000 },
  );
  setting.editRule(0, { valid_month: 6 });
  await setting.submit();
  expect(savedRules(2)).toMatchObject([{ sale_price: 9500, valid_month: 6 }, { sale_price: 18000 }]);
});

it('does not add a kind of card again after a lost response', async () => {
  await setting.fetchInfo();
  setting.addRechargeRule();
  setting.editRule(6, { face_value: '100', sale_price: '19.9', valid_month: 0 });
  sandbox().loseReply('stadium-vip-setting/save');
  await expect(setting.submit()).rejects.toThrow();
  await setting.submit();
  expect([savedRules(1).length, confirm.mock.calls]).toEqual([7, []]);
});

it('edits a kind of card that was renamed meanwhile', async () => {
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

it('does not edit a kind of card that was sold meanwhile', async () => {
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
  expect([setting.status, currentToast()]).toEqual([1, '不能关闭']);
});

it('allows the setup once the money agreement was read, even if nothing was loaded yet', async () => {
  resetStadiumAgree();
  expect(await setting.getAgree()).toBe(false);
  await StadiumMoneyManagementAgreement.postReadAtIfUnRead();
  resetStadiumAgree();
  expect(await setting.getAgree()).toBe(true);
});
