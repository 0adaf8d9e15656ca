import { toYuanWithFen } from 'kovan-util/money';
import { type SettleListParams, settleRowsOf } from '@/stores/orders/settleListService';
import { earningSums, financeSums, type Line, type Sums, settledSums, waitingSums } from './sums';

const page = { total_count: 2, total_money: 4500, total_cost: 5000 };

const read = ({ sums, below = [] }: Sums) =>
  [sums, ...below].map((line) =>
    line
      .map(({ label, fen, after = '' }) => label + (fen === undefined ? '?' : toYuanWithFen(fen)) + after)
      .join(''),
  );

test.each<[string, (line: Line) => Sums, Partial<Line>, string]>([
  ['no zero before the first page has loaded', earningSums, { page: undefined }, '入账金额合计：?'],
  ['a page without totals', earningSums, { page: {} }, '入账金额合计：0.00'],
  ['card sales', earningSums, { params: { list_type: 'vip_recharge_bill', total_fee: 1 } }, '合计：45.00'],
  ['a finance report', financeSums, {}, '金额合计：45.00'],
  ['the total of the tapped line', financeSums, { params: { total_fee: 1230 } }, '金额合计：12.30'],
  [
    'a line without a total of its own',
    waitingSums,
    { params: { total: null } },
    '订单金额：50.00，入账金额：45.00',
  ],
  ['an unknown cost', settledSums, { page: { total_money: 100, total_cost: -1 } }, '入账金额：1.00'],
  ['a cost of 0', settledSums, { params: { total: 0 } }, '订单金额：0.00，入账金额：0.00'],
  [
    'card sales waiting for settlement',
    waitingSums,
    { params: { total: -1, list_type: 'vip_recharge_bill' } },
    '合计：0.00',
  ],
  [
    'settled card sales',
    settledSums,
    { params: { total: -1, list_type: 'vip_recharge_bill' } },
    '入账金额：0.00',
  ],
  [
    'block bookings waiting for settlement',
    waitingSums,
    { params: { total: 9, total_add: 9, list_type: 'stadium_block' } },
    '入账金额：0.00',
  ],
  [
    'a line with its own labels',
    settledSums,
    { params: { total: 900, total_settle: 800, title_cost: '售价', title_settle: '到账' } },
    '售价：9.00，到账：8.00',
  ],
])('the first line of the totals bar: %s', (_, sumsOf, line, text) => {
  expect(read(sumsOf({ params: {}, title: '', page, ...line }))).toEqual([text]);
});

const split = (added: string) => [`增收金额：${added}分账金额：3.00`];
const returned = (added: string) => [`增收金额：${added}平台返回金额：3.00`];
const cards = (all: string, card: string) => [
  ...split('8.00'),
  `其中已收款：${all}`,
  `(会员卡：${card}、包场：5.00)`,
  '应返回平台分成：-0.70',
];

test.each<[SettleListParams, title: string, waiting: string[], settled: string[]]>([
  [{ list_type: 'kovan_bill', vip_money: 1000 }, '', cards('15.00', '10.00'), cards('15.00', '10.00')],
  [{ list_type: 'kovan_vip_bill' }, '', cards('5.00', '0.00'), []],
  [{ list_type: 'kovan_block_bill', total_add: 600 }, '分成返还', returned('6.00'), returned('6.00')],
  [{ list_type: 'vip_reject' }, '返还', ['分账返回平台金额：-3.00'], ['分账返回平台金额：-3.00']],
  [{ list_type: '!market_bill', total_add: 600 }, '', split('6.00'), split('8.00')],
  [{ list_type: 'vip_recharge_bill_ai' }, '返还', returned('8.00'), returned('8.00')],
  [{ list_type: 'premium_price', total_add: 0 }, '', split('8.00'), []],
  [{ total_add: 0, has_vip: 0 }, '', cards('5.00', '0.00'), []],
  [{ total_add: null, has_vip: 1 }, '返还', [], []],
  [{ list_type: 'kovan_bill', has_profit: 0 }, '返还', ['增收分成：3.00'], ['增收分成：3.00']],
])('the breakdown of the money for a line with %j', (lineParams, title, waiting, settled) => {
  const params = {
    total: 900,
    total_settle: 800,
    total_money: 300,
    block_money: 500,
    rebate_money: 70,
    ...lineParams,
  };
  const below = [waitingSums, settledSums].map((sumsOf) => read(sumsOf({ params, title, page })).slice(1));
  expect(below).toEqual([waiting, settled]);
});

test('the rows of a page are its first list that is not empty', () => {
  const [items, page_list, data] = [[{ id: 1 }], [{ id: 2 }], [{ id: 3 }]];
  const pages = [{ items, page_list }, { items: [], page_list, data }, { page_list: [], data }, null];
  expect(pages.map(settleRowsOf)).toEqual([items, page_list, data, []]);
});
