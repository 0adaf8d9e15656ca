import { now, setClock } from 'kovan-util/clock';
import { firstFailure } from 'kovan-util/validate';
import { kindRules, memberCardRules } from './cardChecks';
import { type CardForm, formOf, priceFault, priceText } from './cardForms';
import { cardRequest, rightsRequest } from './cardRequests';
import { DisableTimeRule } from './DisableTimeRule';
import { VipCardRule } from './VipCardRule';

const day = (offset: number) => now().add(offset, 'day').format('YYYY-MM-DD');
const row = (typed?: string) => ({ mode: 0, org_price: 6000, typed });

const form = (change: Partial<CardForm>): CardForm => ({
  ...formOf(),
  card_name: '金卡',
  face_value: '19.99',
  sale_price: '10',
  balance: '5',
  valid_month: 0,
  valid_time_end: day(2),
  ...change,
});

test.each<[Partial<CardForm>, string?]>([
  [{ card_name: '卡'.repeat(15), sale_price: '0' }],
  [{ card_name: ' ', sale_price: '' }, '请填写会员卡名称'],
  [{ card_name: '卡'.repeat(16) }, '会员卡名称最多15个字'],
  [{ sale_price: '', face_value: '' }, '请填写售价'],
  [{ sale_price: '1e3' }, '请填写正确的售价'],
  [{ face_value: '' }, '请填写面值'],
  [{ face_value: '.' }, '请填写正确的面值'],
  [{ card_type: 5 }, '请填写优惠方式'],
  [{ card_type: 2, face_value: '' }, '请填写订场折扣'],
  [{ card_type: 3, discount: 101 }, '请填写正确的订场折扣'],
  [{ card_type: 4, face_value: '', discount: 0 }],
  [{ valid_month: '' }, '请填写会员卡有效期'],
  [{ card_type: 5, discount_mode: 0, discount_desc: [row('12.345')] }, '请填写正确的会员价'],
  [{ discount_desc: [row('12.345')] }],
])('a kind of card with %j gives the error %s', (change, text = undefined) =>
  expect(firstFailure(form(change), kindRules)?.message).toBe(text),
);

test.each<[Partial<CardForm>, string?]>([
  [{ balance: '19.99', sale_price: '', card_name: '' }],
  [{ balance: '20' }, '余额不能大于面值'],
  [{ balance: '' }, '请填写余额'],
  [{ balance: '0' }, '请填写正确的余额'],
  [{ face_value: '', balance: '100000' }],
  [{ face_value: '0', balance: '100000.01' }, '余额不能大于十万元'],
  [{ card_type: 2, balance: '', discount: 80 }],
  [{ valid_time_end: '' }, '请填写会员卡有效期'],
  [{ valid_time_end: day(0) }, '会员卡有效期不能小于今天'],
  [{ valid_time_end: `${day(0)} 23:59:59` }, '会员卡有效期不能小于今天'],
])("a member's card with %j gives the error %s", (change, text = undefined) =>
  expect(firstFailure(form(change), memberCardRules)?.message).toBe(text),
);

test('shortly before midnight, a card may still expire tomorrow', () => {
  setClock('2026-05-13 23:30');
  expect(firstFailure(form({ valid_time_end: '2026-05-14' }), memberCardRules)).toBeUndefined();
  setClock();
});

test.each([
  ['12.34', 0, 1234],
  ['.5', 0, 50],
  ['80.', 0, 8000],
  ['-1', 0, -100],
  [' ', 0, 0],
  ['85', 1, 85],
  ['-1', 1, -1],
  ['8.5', 1, '请填写正确的订场折扣'],
  ['0x10', 1, '请填写正确的订场折扣'],
  ['1e2', 0, '请填写正确的会员价'],
])('"%s" typed in discount mode %d gives %s', (typed, discount_mode, outcome) => {
  const discount_desc = [row(typed)];
  const [sent] = JSON.parse(cardRequest(form({ discount_mode, discount_desc })).discount_desc);
  expect(priceFault(discount_desc, discount_mode) ?? sent.new_price).toBe(outcome);
  expect(sent).not.toHaveProperty('typed');
});

test('a kind of card is sent back unchanged if it was only opened, or if the same prices were typed again', () => {
  const rows = [{ mode: 0, org_price: 6000, new_price: 4990, ischange: true, price_id: 3 }];
  const periods = [{ weeks: [1, 3, 0], time_start: '08:15', time_end: '09:00', status: 1 }];
  const kind = { card_type: 5, face_value: 10005, sale_price: 1990, discount_mode: 0, valid_sn: 4 };
  const card = new VipCardRule({ ...kind, discount_desc: rows, disable_time: JSON.stringify(periods) });
  const { discount_desc, disable_time, ...sent } = card.getPostParams;
  expect(sent).toMatchObject(kind);
  expect([JSON.parse(discount_desc), JSON.parse(disable_time)]).toEqual([rows, periods]);
  expect([priceText(card.data.discount_desc[0], 0), card.isChanged]).toEqual(['49.90', false]);
  card.edit({ sale_price: '19.9', discount_desc: [{ ...card.data.discount_desc[0], typed: '49.9' }] });
  expect(card.isChanged).toBe(false);
});

test('values left over from another kind of card are not sent', () => {
  const card = new VipCardRule({ card_type: 3, discount: 85, disable_time: '[{' });
  card.edit({ card_type: 1, face_value: '19.9', balance: '300' });
  expect(card.getPostParams).toMatchObject({
    discount: 100,
    face_value: 1990,
    balance: 30000,
    disable_time: '[]',
  });
  card.setKind(4);
  expect(card.getPostParams).toMatchObject({ discount: 0, face_value: '', balance: '' });
});

test("the balance of a member's card is sent in yuan, with two decimals", () => {
  const rights = { valid_time_end: '2027-01-02 23:59:59', limit_order: 1, remark: '', discount_desc: [] };
  const more = { balance: '1,019.9', is_auto_disable: 0, is_recharge: 1 };
  expect(rightsRequest({ id: 1, card_type: 2, balance: 0 }, {}, { ...rights, ...more })).toMatchObject({
    balance: '1019.90',
    valid_time_end: '2027-01-02',
    is_recharge: 0,
    discount_desc: undefined,
  });
});

test.each([
  [[], '08:00', '09:00', '请填写星期'],
  [[1], '08:00', '08:00', '开始时间不能大于结束时间'],
  [[1], '09:30', '09:00', '开始时间不能大于结束时间'],
  [[1], '22:00', '00:00', '开始时间不能大于结束时间'],
  [[0], '08', '08:30', undefined],
])('a blocked period on %j from %s to %s gives the error %s', (weeks, time_start, time_end, fault) =>
  expect(new DisableTimeRule({ weeks, time_start, time_end }).fault).toBe(fault),
);
