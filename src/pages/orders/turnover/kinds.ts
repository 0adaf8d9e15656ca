import { billLists } from './lists';
import type { BillListPreset } from './PagedBillList';

/** Names of the two fields of a record that hold an amount in fen and the number of its orders. */
export type FigureFields = readonly [fee: string, count: string];

interface Part {
  label: string;
  list: BillListPreset;
  /** Fields with this part's amount and number of orders in the home screen's data for today. */
  today: FigureFields;
  /** Fields with this part's amount and number of orders in a row of the list of days. */
  past: FigureFields;
}

/** One of today's amounts on the home screen, and the parts that it is split into. */
export interface TurnoverKind {
  figures: 'todayIncome' | 'todayPlayBill';
  total: FigureFields;
  parts: Part[];
  /**
   * Whether the lists of a venue that is paid by monthly statement have a footer with the order amount and
   * the transaction amount.
   */
  hasAiTotals?: boolean;
  /** The list to show for a past day, instead of the tabs. */
  pastList?: BillListPreset;
}

const part = (label: string, list: BillListPreset, today: FigureFields, past = today): Part => ({
  label,
  list,
  today,
  past,
});

export const kinds = {
  received: {
    figures: 'todayIncome',
    total: ['turnover_total', 'turnover_count'],
    hasAiTotals: true,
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
    hasAiTotals: true,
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

/**
 * Reads an amount and its number of orders from a record. The servers may send numbers as strings, and may
 * omit zeros.
 */
export const figureOf = (record: Figures, [fee, count]: FigureFields): Figure => ({
  fen: Number(record[fee]) || 0,
  count: Number(record[count]) || 0,
});

/** Returns the record's own total, or the sum of the parts if it has none. */
export function totalOf(record: Figures, total: FigureFields | undefined, parts: FigureFields[]): Figure {
  const sum = (fieldIndex: 0 | 1) => {
    const ownTotal = total && record[total[fieldIndex]];
    const terms =
      ownTotal === undefined || ownTotal === null
        ? parts.map((fields) => record[fields[fieldIndex]])
        : [ownTotal];
    return terms.reduce<number>((all, term) => all + (Number(term) || 0), 0);
  };
  return { fen: sum(0), count: sum(1) };
}
