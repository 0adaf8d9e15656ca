/*
 * Pins down the texts about a card's rules, validity, rights and prices. The clock is set to the
 * same moment before each test, because validity lines and expiry warnings depend on the current
 * time. Most cases are tables that pair a few fields with the expected text, so a row shows which
 * fields decide the wording.
 */
import { setClock } from 'kovan-util/clock';
import { pricesOf, productOf, remarkOf, rightsOf, usageOf } from './rights';
import { getCardDesc, getCN, getExpiredMonth, getExpiryTip, getRules, getValidityLine } from './wording';

beforeEach(() => setClock('2026-05-13 10:17'));
afterAll(() => setClock());

// The object in `recharge_rule_info` wins over the JSON text in `recharge_rule`. Broken JSON, the
// text 'null' and a missing card give an empty object rather than an exception.
test.each([
  [{ recharge_rule_info: { discount: 80 }, recharge_rule: '{"discount":70}' }, { discount: 80 }],
  [{ recharge_rule: '{"discount":70}' }, { discount: 70 }],
  [{ recharge_rule: '{"disc' }, {}],
  [{ recharge_rule: 'null' }, {}],
  [undefined, {}],
])('the card %j has the rules %j', (card, rules) => expect(getRules(card)).toEqual(rules));

// Each row is spread over a default end in 2027 and names only what differs. A zeroed purchase
// time is replaced by the clock's day, while an empty end, one in year 1 or one fifty years ahead
// reads as valid forever.
test.each([
  [{ recharge_time: '2023-03-01 10:00:00', max_count: 3 }, '2023.03.01 — 2027.03.01'],
  [{ recharge_time: '0000-00-00 00:00:00', card_type: 4 }, '2026.05.13 — 2027.03.01 | 有效期内，订场免费'],
  [{ valid_time_end: '0001-01-01 00:00:00' }, '永久有效'],
  [{ valid_time_end: '' }, '永久有效'],
  [{ valid_time_end: '2076-05-13 00:00:00' }, '永久有效'],
])('the validity of a card with %j is shown as %s', (card, text) =>
  expect(getValidityLine({ valid_time_end: '2027-03-01 23:59:59', ...card })).toBe(text),
);

// Days go by the calendar, and the last one counts: an end at midnight on the 13th has passed by
// 10:17 but still warns of 1 day. The 19th gives 7, while the 20th would be the eighth day and
// gives no warning.
test.each([
  ['2026-05-12 23:59:59', ''],
  ['2026-05-13 00:00:00', '还有1天过期'],
  ['2026-05-13 23:59:59', '还有1天过期'],
  ['2026-05-19 23:59:59', '还有7天过期'],
  ['2026-05-20 11:17:00', ''],
  ['0000-00-00 00:00:00', ''],
])('a card that ends %s warns "%s"', (valid_time_end, tip) =>
  expect(getExpiryTip({ valid_time_end })).toBe(tip),
);

test('months of validity, counts, and what happens to an empty card are put into words', () => {
  expect([12, '', undefined].map((valid_month) => getExpiredMonth({ valid_month }))).toEqual([
    '自购卡日起12个月有效 ',
    '自购卡日起长期有效 ',
    '自购卡日起长期有效 ',
  ]);
  // Zero gives an empty string, and 10 reads 一十, not the shorter 十.
  expect([0, 1, 10, 11, 99].map(getCN)).toEqual(['', '一', '一十', '一十一', '九十九']);
  // The string '0' is truthy in JavaScript, so this fails if the flag is tested without converting
  // it to a number.
  expect(['0', '1'].map((is_auto_disable) => getCardDesc(3, '*', { is_auto_disable }))).toEqual([
    '*有效期内，卡内余额为0时可继续享有订场折扣优惠',
    '*有效期内，卡内余额为0元时自动失效',
  ]);
  // An unknown kind gives an empty string, without even the separator.
  expect(getCardDesc(6, '*')).toBe('');
});

// The columns are the rules, the player's card, the end of the rights sentence and a pattern for
// the remark. A `$` proves that nothing follows, such as a sentence on expiry for `card_type` 3.
test.each([
  [{ card_type: 1 }, {}, '，可用该卡支付', '注：卡内余额为0元时，该卡自动失效'],
  [
    { card_type: 1 },
    { card_type: 1, max_count: 5, reduce_money: 550 },
    '5次订场立减5元的优惠',
    '立减优惠次数',
  ],
  [{ card_type: 2, discount: 70 }, { card_type: 2, max_count: 2 }, '2次订场7折的优惠', '折扣优惠次数'],
  [{ card_type: 2, discount: '85' }, {}, '订场费用可享8.5折优惠', '共同使用$'],
  [{ card_type: 3, discount: 80, face_value: 1, is_auto_disable: 1 }, {}, '享有8折优惠', '共同使用$'],
  [{ card_type: 4, discount: 0 }, {}, '，订场免费', '共同使用$'],
  [{ card_type: 5, face_value: 1, is_auto_disable: 1 }, {}, '以下优惠：', '该卡自动失效；$'],
])('the rights and the remark for the rules %j on the card %j', (rules, card, rights, remark) => {
  expect(rightsOf(rules, card).endsWith(rights)).toBe(true);
  expect(remarkOf(rules, card)).toMatch(new RegExp(remark));
});

test('prices are numbered separately for each mode', () => {
  // The modes 0 and '0' share one count, so the third row becomes 时段价格二 although another mode
  // stands between them.
  const discount_desc = [
    { mode: 0, org_price: 6000, new_price: 50 },
    { mode: 1, org_price: 2000, new_price: -1 },
    { mode: '0', org_price: 8000, new_price: 0 },
  ];
  expect(pricesOf({ card_type: 5, discount_desc })).toEqual([
    ['时段价格一：60.00元', '会员价：0.50元'],
    ['人次价格一：20.00元', '会员价：免费'],
    ['时段价格二：80.00元', '会员价：80.00元'],
  ]);
  // The same rows as JSON text in percentage mode: 50 now reads 50% instead of 0.50元.
  const percent = pricesOf({ card_type: 5, discount_mode: 1, discount_desc: JSON.stringify(discount_desc) });
  expect(percent.map(([, text]) => text)).toEqual(['会员折扣：50%', '会员折扣：免费', '会员折扣：100%']);
});

test('the usage rules list when a card cannot be used, and what it allows', () => {
  // Day 0 is Sunday and is listed last, so these weeks read 周一、三、日.
  const period = { weeks: [0, 1, 3], time_start: '18:00', time_end: '20:00', status: 1 };
  const disable_time = JSON.stringify([period, { ...period, status: 0 }]);
  const card = { usable_count: 4, disable_time_list: [{ ...period, weeks: [6] }] };
  // With `card_type` 2 the closed period on the card is ignored, and a discount of 80 without
  // money leaves nothing to list.
  expect(usageOf({ card_type: 2, discount: 80 }, card)).toBeUndefined();
  expect(usageOf({ card_type: 4, discount: 0, disable_time }, card)).toEqual({
    periods: [
      ['周一、三、日 ', '18:00-20:00'],
      ['周六 ', '18:00-20:00'],
    ],
    lines: ['订场次数：剩余可订场4次'],
  });
  // The 4 remaining bookings on `card` don't appear for these rules, because that line needs a
  // discount of 0.
  const stored = { discount: 100, face_value: 100, allow_other: 1, allow_other_desc: '饮料', is_recharge: 1 };
  expect(usageOf(stored, card)?.lines).toEqual(['可购买场馆内其他商品: 饮料', '允许会员卡进行充值']);
});

test.each([
  [{ face_value: 50000, discount_rate: 80 }, '面值¥500.00 + 订场8折'],
  [{ face_value: 50000, card_type: 1, max_count: 5, reduce_money: 500 }, '面值¥500.00(立减5元 x 5次)'],
  [{ discount_rate: 0 }, '订场免费'],
])('the purchased card %j is described as %s', (card, text) => expect(productOf(card)).toBe(text));
