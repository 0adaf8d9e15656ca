import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { toYuanWithFen } from 'kovan-util/money';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import type { RightsForm } from '@/stores/members/cardForms';
import { memberCards } from '../../../../sandbox/data/members';
import { signedIn, told, until, useSandbox } from '../../../../sandbox/testing';
import { CardRights } from './CardRights';

const sandbox = useSandbox();
assembleStores();

const held = (id: number) => memberCards(sandbox().world).find((card) => card.id === id)!;
const saves = () =>
  sandbox()
    .sent('stadium-balance/edit-vip-card')
    .map(({ params }) => params);

function open(id: number, edits: Partial<RightsForm> = {}) {
  const rights = new CardRights(JSON.parse(JSON.stringify(held(id))), { id: 1, user_id: held(id).user_id });
  Object.assign(rights.data, edits);
  return rights;
}

type Question = { title?: unknown; contentText?: unknown; cancelText?: string; cancelCallback?: () => void };

/** The manager says yes to every question, or keeps what stands; `meanwhile` happens while the first one stands. */
function agreeing(meanwhile?: () => unknown, keepsNow = false) {
  const asked: Question[] = [];
  Object.assign(rootStore.alert, {
    tapConfirmBase: async (question: Question) => {
      if (asked.push(question) === 1) meanwhile?.();
      if (!keepsNow || question.cancelText !== '保留现有') return true;
      question.cancelCallback?.();
      return false;
    },
  });
  return asked;
}

beforeEach(() => {
  setClock('2026-05-13 10:17');
  signedIn(sandbox(), 1);
  rootStore.stadium.setInfo({ id: 101 });
});

it('takes no amount for changed that was typed as it stands', async () => {
  const rights = open(6008);
  const [first] = rights.data.discount_desc;
  const { balance } = rights.data;
  rights.setAttr('balance')(balance.replace('.00', ''));
  rights.setAttr('discount_desc')([
    { ...first!, typed: toYuanWithFen(first!.new_price) },
    ...rights.data.discount_desc.slice(1),
  ]);
  expect(rights.isChanged).toBe(false);
  agreeing();
  await rights.save();
  expect(JSON.parse(saves()[0].discount_desc)).toEqual(held(6008).recharge_rule_info.discount_desc);
  rights.setAttr('balance')('1');
  expect(rights.isChanged).toBe(true);
});

it.each(['880.00', '880'])('undoes no payment when the balance is left at %s', async (balance) => {
  const rights = open(6001, { remark: '老客户', balance });
  held(6001).balance = 80000;
  const asked = agreeing(() => (held(6001).balance = 78001));
  await rights.save();
  expect(asked).toEqual([{ title: '确认修改有效期至2027.02.02?' }]);
  expect(saves()).toMatchObject([{ id: '6001', balance: '780.01', remark: '老客户', is_recharge: '1' }]);
  expect(told()).toBe('保存成功');
});

it.each([
  ['takes his own', false, '2028-01-01', '19.90'],
  ['keeps what stands', true, '2030-01-01', '800.00'],
])(
  'where a colleague has changed the same, the manager reads it and %s',
  async (_, keepsNow, valid_time_end, balance) => {
    const rights = open(6001, { valid_time_end: '2028-01-01', balance: '19.9' });
    const remark = '延长两年';
    Object.assign(held(6001), { valid_time_end: '2030-01-01 23:59:59', balance: 80000, remark });
    const asked = agreeing(undefined, keepsNow);
    await rights.save();
    expect(asked[0].contentText).toBe('现在是\n有效期至：2030.01.01\n余额：800.00元');
    expect(asked[1].contentText).toBe(keepsNow ? undefined : '余额由800.00元改为19.90元');
    expect(saves()).toMatchObject([{ valid_time_end, balance, remark }]);
  },
);

it('asks about a typed balance anew when the card has paid during the question', async () => {
  const rights = open(6001, { balance: '900' });
  const asked = agreeing(() => (held(6001).balance = 80000));
  await rights.save();
  expect(asked.map(({ contentText }) => contentText)).toEqual([
    '余额由880.00元改为900.00元',
    '现在是\n余额：800.00元',
    '余额由800.00元改为900.00元',
  ]);
  expect([saves().length, held(6001).balance]).toEqual([1, 90000]);
});

it('undoes no payment that was made while the manager read what a colleague had changed', async () => {
  const card = held(6001);
  const rights = open(6001, { remark: '老客户' });
  const asked = agreeing(() => (card.remark = '周先生的朋友'));
  const answer = rootStore.alert.tapConfirmBase;
  rootStore.alert.tapConfirmBase = async (question) => {
    if (question?.title === '这里刚刚有改动') card.balance -= 8000;
    return answer(question);
  };
  expect(await rights.save()).toBe(true);
  expect(asked.map(({ title }) => title)).toEqual(['确认修改有效期至2027.02.02?', '这里刚刚有改动']);
  expect([card.remark, card.balance]).toEqual(['老客户', 80000]);
});

it('tells a price that a colleague has set too', async () => {
  const [first, ...more] = open(6008).data.discount_desc;
  const rights = open(6008, { discount_desc: [{ ...first, typed: '45' }, ...more] });
  held(6008).recharge_rule_info.discount_desc[0].new_price = 4000;
  const asked = agreeing();
  await rights.save();
  expect(asked[0].contentText).toContain('时段价格一：60.00元，会员价：40.00元');
  expect(JSON.parse(saves()[0].discount_desc)[0].new_price).toBe(4500);
});

it('adds no price where the servers have lost one', async () => {
  const rows = held(6008).recharge_rule_info.discount_desc as unknown[];
  const { length } = rows;
  rows.push(null);
  agreeing();
  await open(6008, { remark: '老客户' }).save();
  expect(JSON.parse(saves()[0].discount_desc)).toHaveLength(length);
});

it.each([[[]], [undefined]])(
  'gives a card that was set without the venue’s prices its prices: %j',
  async (rows) => {
    Object.assign(held(6008).recharge_rule_info, { discount_desc: rows });
    sandbox().reply('stadium-vip-setting/setting', () => [{ mode: 0, org_price: 6000 }]);
    const rights = open(6008);
    await rights.loadPrices();
    expect(rights.isChanged).toBe(false);
    const [first, ...more] = rights.data.discount_desc;
    rights.setAttr('discount_desc')([{ ...first!, typed: '45' }, ...more]);
    const asked = agreeing();
    await rights.save();
    expect(asked).toHaveLength(1);
    expect(JSON.parse(saves()[0].discount_desc)[0].new_price).toBe(4500);
  },
);

it.each([
  ['left out', () => ({ recharge_rule_info: undefined })],
  ['without a row', (rules: object) => ({ recharge_rule_info: { ...rules, discount_desc: [] } })],
  [
    'as a text beside an empty record',
    (rules: object) => ({ recharge_rule_info: {}, recharge_rule: JSON.stringify(rules) }),
  ],
])('leaves the prices of a card whose rules come %s', async (_, rulesOf) => {
  const card = held(6008);
  sandbox().reply('stadium-balance/vip-card', () => [{ ...card, ...rulesOf(card.recharge_rule_info) }]);
  const rights = new CardRights({ ...card, recharge_rule_info: undefined }, { id: 1, user_id: card.user_id });
  const prices = JSON.stringify(card.recharge_rule_info.discount_desc);
  await rights.loadPrices();
  rights.setAttr('remark')('老客户');
  agreeing();
  expect(await rights.save()).toBe(true);
  expect([card.remark, JSON.stringify(card.recharge_rule_info.discount_desc)]).toEqual(['老客户', prices]);
});

it('asks nothing on leaving when its prices came during a save that was refused', async () => {
  held(6008).recharge_rule_info.discount_desc = [];
  const { remark } = open(6008).data;
  const rights = open(6008, { remark: '老客户' });
  agreeing();
  sandbox().reply('stadium-balance/edit-vip-card', { code: 400, message: '服务器繁忙' });
  const refuse = sandbox().hold('stadium-balance/edit-vip-card');
  const saving = rights.save();
  await until(() => saves().length);
  await rights.loadPrices();
  refuse();
  await expect(saving).rejects.toThrow();
  rights.setAttr('remark')(remark);
  expect(rights.isChanged).toBe(false);
});

it('still lets a card be topped up whose rules come as a text, beside an empty record', async () => {
  const { recharge_rule_info: rules } = held(6001);
  Object.assign(held(6001), { recharge_rule: JSON.stringify(rules), recharge_rule_info: {} });
  agreeing();
  await open(6001, { remark: '老客户' }).save();
  expect(saves()).toMatchObject([{ remark: '老客户', is_recharge: '1' }]);
});

it('gives no booking back to a card that ends today', async () => {
  Object.assign(held(6007), { limit_mode: 9, usable_count: 5 });
  const rights = open(6007);
  held(6007).usable_count = 4;
  const asked = agreeing();
  await rights.save();
  expect(asked[0].title).toBe('确认修改有效期至2026.05.13\n\n剩余可用4次?');
  expect(saves()).toMatchObject([{ limit_order: '4', valid_time_end: '2026-05-13', is_recharge: '0' }]);
  expect(saves()[0]).not.toHaveProperty('discount_desc');
});

it('saves nothing of a card that cannot be read again', async () => {
  const rights = open(6001);
  memberCards(sandbox().world).shift();
  await expect(rights.save()).rejects.toThrow();
  expect([told(), saves()]).toEqual(['会员卡不存在或已作废', []]);
});

it('offers a card without an end fifty years', () => {
  const rights = open(6004);
  expect([rights.data.valid_time_end, rights.isChanged]).toEqual(['2076-05-13', false]);
});

it.each([
  [{ balance: ' ' }, '请填写余额'],
  [{ balance: '-1' }, '请填写正确的余额'],
  [{ balance: '1e3' }, '请填写正确的余额'],
  [{ balance: '0', remark: '字'.repeat(135) }, undefined],
  [{ remark: '字'.repeat(136) }, '备注太长了'],
  [{ valid_time_end: '2026-05-13' }, '有效期不能小于原开始时间(2026.05.13)'],
  [{ discount_desc: [{ mode: 0, org_price: 1, typed: '80.555' }] }, '请填写正确的会员价'],
])('checks %j', (edits, message) => {
  const { data, rules } = open(6008, edits);
  expect(firstFailure(data, rules)?.message).toBe(message);
});
