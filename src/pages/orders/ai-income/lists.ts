import { ROBOT } from '@/stores/orders/codes';
import { monthRange, validOfMonth } from '@/stores/orders/periods';
import { cardSaleList } from '../turnover/lists';
import type { BillListPreset } from '../turnover/PagedBillList';
import { AmountFirstItem } from '../turnover/rows';

/**
 * Returns a preset for orders that the platform's services have brought in. Rows and totals show the amounts
 * credited to the venue.
 */
const serviceList = (bill_type: string, fields: object): BillListPreset => ({
  query: (date) => ({ version: 4, money_type: 2, bill_type, ...fields, ...validOfMonth(date) }),
  amount: 'settle',
  ai: true,
  extParams: { version: 4 },
});

/**
 * Returns a preset for orders that the robot has sold. Excludes orders paid with the venue's own membership
 * cards.
 */
const robotList = (bill_type: string) => serviceList(bill_type, { un_channel_code: 'stadium_balance' });

/** Returns a preset for one type of promotion order. Rows and totals show the orders' prices. */
const promotionList = (bill_type: string): BillListPreset => ({
  query: (date) => ({ url: 'bill/list-v2', bill_type, ...validOfMonth(date) }),
});

export const serviceLists = {
  AIIdleSalesBillList: robotList('11,12,13,14,16'),
  AIActivitySalesBillList: robotList('3,7'),
  CardSalesList: cardSaleList(monthRange, { card_cate: 1 }),
  AIAddBusinessTimeBillList: serviceList('2', {
    include_kovan_time: 1,
    channel_code: 'balance,wechat_app',
  }),
  AIPremiumIncomeBillList: serviceList('17', { money_type: 0, include_kovan_time: 0 }),

  AIPromotionBillList: robotList('11,12,13,14'),
  AIPromotionType11BillList: promotionList('11'),
  AIPromotionType12BillList: promotionList('12'),
  AIPromotionType13BillList: promotionList('13'),
  AIPromotionType14BillList: promotionList('14'),

  /** Orders that the robot has placed, always for the current month. */
  AddBillIncomeList: {
    query: () => ({ deal_by: ROBOT, ...validOfMonth(undefined, { lastSecond: true }) }),
    Row: AmountFirstItem,
    nodataText: '找不到符合结果',
  },
} satisfies Record<string, BillListPreset>;
