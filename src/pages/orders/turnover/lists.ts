import { billService } from '@/stores/orders/billService';
import {
  AGNET,
  OWNER,
  orderTypes,
  ROBOT,
  STAGE_OVER,
  STAGE_PLAYING,
  STAGE_UNSTART,
} from '@/stores/orders/codes';
import { createdOfDay, createdOfMonth, dayRange, type Range, validOfDay } from '@/stores/orders/periods';
import { paymentService } from '@/stores/payments/paymentService';
import type { BillListPreset } from './PagedBillList';
import { AmountFirstItem, CardSaleItem, VipCardInnerPayItem } from './rows';

/**
 * Tells the order's page that the id belongs to a payment, not to a booking. Used for card sales and
 * purchases at the venue.
 */
const payment = { is_old: 1 };

/** Returns the preset for the cards sold in a period: all of them, or those of one `card_cate`. */
export const cardSaleList = (
  rangeOf: (date?: string) => Range,
  fields: { card_cate?: number } = {},
): BillListPreset => ({
  query(date) {
    const [from_time, to_time] = rangeOf(date);
    return { from_time, to_time, ...fields };
  },
  async service({ page, pageSize, stadium_id, from_time, to_time, card_cate }) {
    const params = { page, page_size: pageSize, stadium_id, from_time, to_time, card_cate };
    const { data } = await paymentService.getRechargeList(params);
    const { total, total_fee } = data ?? {};
    // A page past the last one has no totals. Leave out `total_data` for it, so that the list keeps the
    // earlier totals.
    const isCounted = page === 1 || Number(total);
    const totals = { total_counts: total, total_cost: total_fee, total_money: total_fee };
    return { data: { ...data, total_data: isCounted ? totals : undefined } };
  },
  pageSize: 10,
  Row: CardSaleItem,
  extParams: payment,
});

const createdOn = (fields: object) => (date?: string) => ({ ...fields, ...createdOfDay(date) });

const paidBookings = { version: '3', bill_type: '1,7', pay_status: 1 };

const manualList = (fields: object): BillListPreset => ({
  query: createdOn({ version: 3, bill_type: orderTypes.manual, ...fields }),
});

const playedList = (bill_stage: number): BillListPreset => ({
  query: (date) => ({ version: 3, bill_stage, ...validOfDay(date) }),
});

const groundIncomeList = (fields: object): BillListPreset => ({
  query: () => ({ order_type: 1, ...fields, ...validOfDay(undefined, { lastSecond: true }) }),
  Row: AmountFirstItem,
  nodataText: '找不到符合结果',
});

export const billLists = {
  IncomeBookingBillList: {
    query: createdOn({ ...paidBookings, money_type: 2, channel_code: 'wechat_app,balance', order_type: 1 }),
    amount: (isAi) => (isAi ? 'cost' : 'settle'),
  },
  CardSaleList: cardSaleList((date) => dayRange(date, { lastSecond: true })),

  ManualUnpaidList: manualList({ pay_status: 0 }),
  ManualPaidPlatformList: manualList({ pay_status: 1, un_channel_code: 'off_line' }),
  ManualPaidOfflineList: manualList({ pay_status: 1, channel_code: 'off_line' }),

  PlayBillUnstartList: playedList(STAGE_UNSTART),
  PlayBillPlayingList: playedList(STAGE_PLAYING),
  PlayBillEndList: playedList(STAGE_OVER),

  /** Rows show `fee`, the part of the price that was paid with the card. */
  VipCardBookingBillList: {
    query: createdOn({ ...paidBookings, channel_code: 'stadium_balance' }),
    amount: 'fee',
  },
  VipCardInnerPayList: {
    service: billService.getPaymentListStadiumConsume,
    query: createdOn({ deal_by: ROBOT }),
    Row: VipCardInnerPayItem,
    extParams: payment,
  },

  GroundIncomeKovanList: groundIncomeList({ is_pay: 1, deal_by: OWNER }),
  GroundIncomeManualList: groundIncomeList({ is_pay: 0, deal_by: AGNET }),

  AINewServiceBillList: {
    query: (date) => ({
      deal_by: OWNER,
      settle_type: orderTypes.service,
      include_kovan_time: 1,
      ...createdOfMonth(date),
    }),
    nodataText: '暂未投放场馆',
    loadingText: '暂未投放场馆',
  },
} satisfies Record<string, BillListPreset>;
