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

/** Card sales and payments in the venue are no bookings: the order's screen has to be told. */
const payment = { is_old: 1 };

/** The cards that were sold in a period: all of them, or those of a `card_cate`. */
export const cardSaleList = (
  rangeOf: (date?: string) => Range,
  keys: { card_cate?: number } = {},
): BillListPreset => ({
  query(date) {
    const [from_time, to_time] = rangeOf(date);
    return { from_time, to_time, ...keys };
  },
  async service({ page, pageSize, stadium_id, from_time, to_time, card_cate }) {
    const asked = { page, page_size: pageSize, stadium_id, from_time, to_time, card_cate };
    const { data } = await paymentService.getRechargeList(asked);
    const { total, total_fee } = data ?? {};
    // A page behind the last one counts nothing.
    const isCounted = page === 1 || Number(total);
    const totals = { total_counts: total, total_cost: total_fee, total_money: total_fee };
    return { data: { ...data, total_data: isCounted ? totals : undefined } };
  },
  pageSize: 10,
  Row: CardSaleItem,
  extParams: payment,
});

const madeOn = (keys: object) => (date?: string) => ({ ...keys, ...createdOfDay(date) });

const paidBookings = { version: '3', bill_type: '1,7', pay_status: 1 };

const manual = (keys: object): BillListPreset => ({
  query: madeOn({ version: 3, bill_type: orderTypes.manual, ...keys }),
});

const played = (bill_stage: number): BillListPreset => ({
  query: (date) => ({ version: 3, bill_stage, ...validOfDay(date) }),
});

const groundIncome = (keys: object): BillListPreset => ({
  query: () => ({ order_type: 1, ...keys, ...validOfDay(undefined, { lastSecond: true }) }),
  Row: AmountFirstItem,
  nodataText: '找不到符合结果',
});

export const billLists = {
  IncomeBookingBillList: {
    query: madeOn({ ...paidBookings, money_type: 2, channel_code: 'wechat_app,balance', order_type: 1 }),
    amount: (isAi) => (isAi ? 'cost' : 'settle'),
  },
  CardSaleList: cardSaleList((date) => dayRange(date, { lastSecond: true })),

  ManualUnpaidList: manual({ pay_status: 0 }),
  ManualPaidPlatformList: manual({ pay_status: 1, un_channel_code: 'off_line' }),
  ManualPaidOfflineList: manual({ pay_status: 1, channel_code: 'off_line' }),

  PlayBillUnstartList: played(STAGE_UNSTART),
  PlayBillPlayingList: played(STAGE_PLAYING),
  PlayBillEndList: played(STAGE_OVER),

  /** `fee` is the part that the card has paid. */
  VipCardBookingBillList: {
    query: madeOn({ ...paidBookings, channel_code: 'stadium_balance' }),
    amount: 'fee',
  },
  VipCardInnerPayList: {
    service: billService.getPaymentListStadiumConsume,
    query: madeOn({ deal_by: ROBOT }),
    Row: VipCardInnerPayItem,
    extParams: payment,
  },

  GroundIncomeKovanList: groundIncome({ is_pay: 1, deal_by: OWNER }),
  GroundIncomeManualList: groundIncome({ is_pay: 0, deal_by: AGNET }),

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
