import { billLists } from './lists';
import type { BillListPreset } from './PagedBillList';

/** Where a figure stands in a record: its amount and its number of orders. */
export type Fields = readonly [fee: string, count: string];

interface Part {
  label: string;
  list: BillListPreset;
  /** In the home's figures, and in a day of the month list. */
  today: Fields;
  past: Fields;
}

/** One of today's figures, and how it divides. */
export interface TurnoverKind {
  figures: 'todayIncome' | 'todayPlayBill';
  total: Fields;
  parts: Part[];
  /** Its lists follow the way in which the venue is settled. */
  tellsAi?: boolean;
  /** A past day has this one list in place of tabs. */
  pastList?: BillListPreset;
}

const part = (label: string, list: BillListPreset, today: Fields, past = today): Part => ({
  label,
  list,
  today,
  past,
});

export const kinds = {
  received: {
    figures: 'todayIncome',
    total: ['turnover_total', 'turnover_count'],
    tellsAi: true,
    parts: [
      part(
        '订场订单',
        billLists.IncomeBookingBillList,
        ['bill_total', 'bill_count'],
        ['billsum', 'billcount'],
      ),
      part(
        '会员卡销售',
        billLists.CardSaleList,
        ['recharge_total', 'recharge_count'],
        ['rechargesum', 'rechargecount'],
      ),
    ],
  },
  manual: {
    figures: 'todayIncome',
    total: ['manual_total_fee', 'manual_total_count'],
    parts: [
      part(
        '未收款',
        billLists.ManualUnpaidList,
        ['manual_unpaid', 'manual_unpaid_count'],
        ['unpay_money', 'unpay_count'],
      ),
      part(
        '已收款',
        billLists.ManualPaidPlatformList,
        ['manual_paid_kovan', 'manual_paid_kovan_count'],
        ['pay_money', 'pay_count'],
      ),
      part(
        '已收款/非平台交易',
        billLists.ManualPaidOfflineList,
        ['manual_paid', 'manual_paid_count'],
        ['off_money', 'off_count'],
      ),
    ],
  },
  play: {
    figures: 'todayPlayBill',
    total: ['total_fee', 'total_count'],
    tellsAi: true,
    parts: [
      part('未开始', billLists.PlayBillUnstartList, ['unstart_fee', 'unstart_count']),
      part('进行中', billLists.PlayBillPlayingList, ['playing_fee', 'playing_count']),
      part('已结束', billLists.PlayBillEndList, ['end_fee', 'end_count']),
    ],
    pastList: billLists.PlayBillEndList,
  },
  card: {
    figures: 'todayIncome',
    total: ['bill_card_total', 'card_bill_count'],
    parts: [
      part(
        '订场订单',
        billLists.VipCardBookingBillList,
        ['vip_bill_money', 'vip_bill_count'],
        ['bill_sum', 'bill_count'],
      ),
      part(
        '场馆内消费',
        billLists.VipCardInnerPayList,
        ['vip_consume_money', 'vip_consume_count'],
        ['consume_sum', 'consume_count'],
      ),
    ],
  },
} satisfies Record<string, TurnoverKind>;

export interface Figure {
  fen: number;
  count: number;
}

type Figures = Record<string, unknown>;

/** The servers write numbers as texts too, and leave out what is 0. */
export const figureOf = (record: Figures, [fee, count]: Fields): Figure => ({
  fen: Number(record[fee]) || 0,
  count: Number(record[count]) || 0,
});

/** The whole as the record names it; where it doesn't, the sum of its parts. */
export function wholeOf(record: Figures, total: Fields | undefined, parts: Fields[]): Figure {
  const sum = (side: 0 | 1) => {
    const named = total && record[total[side]];
    const terms =
      named === undefined || named === null ? parts.map((fields) => record[fields[side]]) : [named];
    return terms.reduce<number>((all, term) => all + (Number(term) || 0), 0);
  };
  return { fen: sum(0), count: sum(1) };
}
