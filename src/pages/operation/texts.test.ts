import type { PriceItem } from '@/stores/venue/business/types';
import { businessTimes, cashOutName, cashOutText, orderTip, pricesText } from './texts';

const price = (
  hour_from: number,
  hour_to: number,
  yuan: number,
  more: Partial<PriceItem> = {},
): PriceItem => ({ id: 1, price_type: 0, weeks: [], grounds: [], hour_from, hour_to, price: yuan, ...more });

test.each<[string, PriceItem[], string, string]>([
  ['one price', [price(8, 14, 25)], '08:00-14:00', '25元/时'],
  ['two prices with the same texts', [price(8, 14, 25.8), price(8, 14, 25)], '08:00-14:00', '25元/时'],
  [
    'a price per person, from half past eight',
    [price(8, 24, 30, { price_type: 1, min_from: 30 })],
    '08:30-24:00',
    '30元/人',
  ],
  [
    'more prices than fit',
    [price(8, 10, 20), price(10, 14, 30), price(14, 18, 40), price(18, 22, 50)],
    '08:00-10:00  10:00-14:00  ...',
    '20元/时  30元/时  40元/时  ...',
  ],
  ['a price that was never set', [price(0, 0, 0)], '', ''],
])('the texts for hours and prices, with %s', (_, items, hours, prices) => {
  expect([businessTimes(items), pricesText(items)]).toEqual([hours, prices]);
});

test.each([
  [{ new_bill_count: 2, his_bill_count: 5 }, '您有2个新订单!'],
  [{ new_bill_count: 0, his_bill_count: 5 }, '您错过5个订单!'],
  [{}, '暂无新订单'],
])('for the order counts %j the tip is %s', (venue, tip) => {
  expect(orderTip(venue)).toBe(tip);
});

test.each([
  [{ method: 0, setting_status: 0, title: '' }, '微信零钱', '收款帐号未绑定'],
  [{ method: 1, setting_status: 1, title: '工商银行(5678)' }, '银行卡', '工商银行(5678)'],
  [{ method: 1, setting_status: 1, title: '' }, '银行卡', '对公账户'],
  [{ method: 2, setting_status: 1, title: '' }, '支付宝', '微信(小林)零钱'],
  [{ method: -1, setting_status: true, title: '' }, '', '微信(小林)零钱'],
])('with the settings %j, money goes to "%s", shown as "%s"', (summary, kind, account) => {
  expect([cashOutName({ money: 0, ...summary }), cashOutText({ money: 0, ...summary }, '小林')]).toEqual([
    kind,
    account,
  ]);
});
