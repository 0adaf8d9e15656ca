import { rootStore } from 'kovan-state/rootStore';
import { setClock } from 'kovan-util/clock';
import { toYuanWithFen } from 'kovan-util/money';
import { firstFailure } from 'kovan-util/validate';
import { assembleStores } from '@/app/stores';
import type { RightsForm } from '@/stores/members/cardForms';
import { memberCards } from '../../../../sandbox/data/members';
import { currentToast, signInAs, useSandbox, waitUntil } from '../../../../sandbox/testing';
import { CardRights } from './CardRights';

const sandbox = useSandbox();
assembleStores();

const cardInSandbox = (id: number) => memberCards(sandbox().world).find((card) => card.id === id)!;
const savedParams = () =>
  sandbox()
    .sent('stadium-balance/edit-vip-card')
    .map(({ params }) => params);

function open(id: number, edits: Partial<RightsForm> = {}) {
  const rights = new CardRights(JSON.parse(JSON.stringify(cardInSandbox(id))), {
    id: 1,
    user_id: cardInSandbox(id).user_id,
  });
  Object.assign(rights.data, edits);
  return rights;
}

type DialogOptions = {
  title?: unknown;
  contentText?: unknown;
  cancelText?: string;
  cancelCallback?: () => void;
};

/**
 * Confirms all dialogs from now on. Returns a list to which each dialog's options are added. With
 * `keepsCurrent`, chooses to keep what a colleague has changed. `meanwhile` runs while the first dialog is
 * open.
 */
function answerDialogs(meanwhile?: () => unknown, keepsCurrent = false) {
  const dialogs: DialogOptions[] = [];
  Object.assign(rootStore.alert, {
    tapConfirmBase: async (question: DialogOptions) => {
      if (dialogs.push(question) === 1) meanwhile?.();
      if (!keepsCurrent || question.cancelText !== '保留现有') return true;
      question.cancelCallback?.();
      return false;
    },
  });
  return dialogs;
}

beforeEach(() => {
  setClock('2026-05-13 10:17');
  signInAs(sandbox(), 1);
  rootStore.stadium.setInfo({ id: 101 });
});

it('an amount that is retyped with the same value does not count as a change', async () => {
  const rights = open(6008);
  const [first] = rights.data.discount_desc;
  const { balance } = rights.data;
  rights.setAttr('balance')(balance.replace('.00', ''));
  rights.setAttr('discount_desc')([
    { ...first!, typed: toYuanWithFen(first!.new_price) },
    ...rights.data.discount_desc.slice(1),
  ]);
  expect(rights.isChanged).toBe(false);
  answerDialogs();
  await rights.save();
  expect(JSON.parse(savedParams()[0].discount_desc)).toEqual(
    cardInSandbox(6008).recharge_rule_info.discount_desc,
  );
  rights.setAttr('balance')('1');
  expect(rights.isChanged).toBe(true);
});

it.each(['880.00', '880'])(
  'does not undo a payment made meanwhile when the balance is left at %s',
  async (balance) => {
    const rights = open(6001, { remark: '老客户', balance });
    cardInSandbox(6001).balance = 80000;
    const dialogs = answerDialogs(() => (cardInSandbox(6001).balance = 78001));
    await rights.save();
    expect(dialogs).toEqual([{ title: '确认修改有效期至2027.02.02?' }]);
    expect(savedParams()).toMatchObject([
      { id: '6001', balance: '780.01', remark: '老客户', is_recharge: '1' },
    ]);
    expect(currentToast()).toBe('保存成功');
  },
);

it.each([
  ['overwrite them', false, '2028-01-01', '19.90'],
  ['keep them', true, '2030-01-01', '800.00'],
])(
  'if a colleague has changed the same fields, the manager sees the current values and can %s',
  async (_, keepsCurrent, valid_time_end, balance) => {
    const rights = open(6001, { valid_time_end: '2028-01-01', balance: '19.9' });
    const remark = '延长两年';
    Object.assign(cardInSandbox(6001), { valid_time_end: '2030-01-01 23:59:59', balance: 80000, remark });
    const dialogs = answerDialogs(undefined, keepsCurrent);
    await rights.save();
    expect(dialogs[0].contentText).toBe('现在是\n有效期至：2030.01.01\n余额：800.00元');
    expect(dialogs[1].contentText).toBe(keepsCurrent ? undefined : '余额由800.00元改为19.90元');
    expect(savedParams()).toMatchObject([{ valid_time_end, balance, remark }]);
  },
);

it('asks again about a typed balance if the card was used to pay while the question was open', async () => {
  const rights = open(6001, { balance: '900' });
  const dialogs = answerDialogs(() => (cardInSandbox(6001).balance = 80000));
  await rights.save();
  expect(dialogs.map(({ contentText }) => contentText)).toEqual([
    '余额由880.00元改为900.00元',
    '现在是\n余额：800.00元',
    '余额由800.00元改为900.00元',
  ]);
  expect([savedParams().length, cardInSandbox(6001).balance]).toEqual([1, 90000]);
});

it('does not undo a payment made while the manager was reading what a colleague had changed', async () => {
  const card = cardInSandbox(6001);
  const rights = open(6001, { remark: '老客户' });
  const dialogs = answerDialogs(() => (card.remark = '周先生的朋友'));
  const originalConfirm = rootStore.alert.tapConfirmBase;
  rootStore.alert.tapConfirmBase = async (question) => {
    if (question?.title === '这里刚刚有改动') card.balance -= 8000;
    return originalConfirm(question);
  };
  expect(await rights.save()).toBe(true);
  expect(dialogs.map(({ title }) => title)).toEqual(['确认修改有效期至2027.02.02?', '这里刚刚有改动']);
  expect([card.remark, card.balance]).toEqual(['老客户', 80000]);
});

it('shows the current value of a price that a colleague has changed too', async () => {
  const [first, ...more] = open(6008).data.discount_desc;
  const rights = open(6008, { discount_desc: [{ ...first, typed: '45' }, ...more] });
  cardInSandbox(6008).recharge_rule_info.discount_desc[0].new_price = 4000;
  const dialogs = answerDialogs();
  await rights.save();
  expect(dialogs[0].contentText).toContain('时段价格一：60.00元，会员价：40.00元');
  expect(JSON.parse(savedParams()[0].discount_desc)[0].new_price).toBe(4500);
});

it('does not send back an empty price row from the servers', async () => {
  const rows = cardInSandbox(6008).recharge_rule_info.discount_desc as unknown[];
  const { length } = rows;
  rows.push(null);
  answerDialogs();
  await open(6008, { remark: '老客户' }).save();
  expect(JSON.parse(savedParams()[0].discount_desc)).toHaveLength(length);
});

it.each([[[]], [undefined]])(
  'loads the prices of the venue into a card that was saved without any: %j',
  async (rows) => {
    Object.assign(cardInSandbox(6008).recharge_rule_info, { discount_desc: rows });
    sandbox().reply('stadium-vip-setting/setting', () => [{ mode: 0, org_price: 6000 }]);
    const rights = open(6008);
    await rights.loadPrices();
    expect(rights.isChanged).toBe(false);
    const [first, ...more] = rights.data.discount_desc;
    rights.setAttr('discount_desc')([{ ...first!, typed: '45' }, ...more]);
    const dialogs = answerDialogs();
    await rights.save();
    expect(dialogs).toHaveLength(1);
    expect(JSON.parse(savedParams()[0].discount_desc)[0].new_price).toBe(4500);
  },
);

it.each([
  ['are missing from the response', () => ({ recharge_rule_info: undefined })],
  ['arrive without price rows', (rules: object) => ({ recharge_rule_info: { ...rules, discount_desc: [] } })],
  [
    'arrive as JSON text beside an empty record',
    (rules: object) => ({ recharge_rule_info: {}, recharge_rule: JSON.stringify(rules) }),
  ],
])('does not change the prices of a card whose rules %s', async (_, replyFields) => {
  const card = cardInSandbox(6008);
  sandbox().reply('stadium-balance/vip-card', () => [{ ...card, ...replyFields(card.recharge_rule_info) }]);
  const rights = new CardRights({ ...card, recharge_rule_info: undefined }, { id: 1, user_id: card.user_id });
  const prices = JSON.stringify(card.recharge_rule_info.discount_desc);
  await rights.loadPrices();
  rights.setAttr('remark')('老客户');
  answerDialogs();
  expect(await rights.save()).toBe(true);
  expect([card.remark, JSON.stringify(card.recharge_rule_info.discount_desc)]).toEqual(['老客户', prices]);
});

it('prices that load during a rejected save do not count as unsaved changes', async () => {
  cardInSandbox(6008).recharge_rule_info.discount_desc = [];
  const { remark } = open(6008).data;
  const rights = open(6008, { remark: '老客户' });
  answerDialogs();
  sandbox().reply('stadium-balance/edit-vip-card', { code: 400, message: '服务器繁忙' });
  const release = sandbox().holdReplies('stadium-balance/edit-vip-card');
  const saving = rights.save();
  await waitUntil(() => savedParams().length);
  await rights.loadPrices();
  release();
  await expect(saving).rejects.toThrow();
  rights.setAttr('remark')(remark);
  expect(rights.isChanged).toBe(false);
});

it('allows top-ups of a card whose rules come as JSON text beside an empty record', async () => {
  const { recharge_rule_info: rules } = cardInSandbox(6001);
  Object.assign(cardInSandbox(6001), { recharge_rule: JSON.stringify(rules), recharge_rule_info: {} });
  answerDialogs();
  await open(6001, { remark: '老客户' }).save();
  expect(savedParams()).toMatchObject([{ remark: '老客户', is_recharge: '1' }]);
});

it('does not give back a free booking that was used meanwhile, on a card that expires today', async () => {
  Object.assign(cardInSandbox(6007), { limit_mode: 9, usable_count: 5 });
  const rights = open(6007);
  cardInSandbox(6007).usable_count = 4;
  const dialogs = answerDialogs();
  await rights.save();
  expect(dialogs[0].title).toBe('确认修改有效期至2026.05.13\n\n剩余可用4次?');
  expect(savedParams()).toMatchObject([{ limit_order: '4', valid_time_end: '2026-05-13', is_recharge: '0' }]);
  expect(savedParams()[0]).not.toHaveProperty('discount_desc');
});

it('saves nothing if the card cannot be reloaded', async () => {
  const rights = open(6001);
  memberCards(sandbox().world).shift();
  await expect(rights.save()).rejects.toThrow();
  expect([currentToast(), savedParams()]).toEqual(['会员卡不存在或已作废', []]);
});

it('suggests an end date in fifty years for a card without one', () => {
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
])('validates the input %j', (edits, message) => {
  const { data, rules } = open(6008, edits);
  expect(firstFailure(data, rules)?.message).toBe(message);
});
