import { received } from '@/stores/home/incomeService';
import { billService } from '@/stores/orders/billService';
import { createdOfMonth, monthRange, validOfMonth } from '@/stores/orders/periods';
import { cardSaleList } from '../turnover/lists';
import type { BillListPreset } from '../turnover/PagedBillList';

export const allTime = () => ({ valid_time_start: '', valid_time_end: '' });

const receivedList = (periodOf: (date?: string) => object, isEnd: boolean): BillListPreset => ({
  query: (date) => ({ ...received, bill_stage: isEnd ? '4' : '1,2', ...periodOf(date) }),
  amount: 'settle',
  ai: !isEnd,
});

export const incomeLists = {
  AddBusinessTimeBillList: {
    service: billService.getBillListBySettle,
    query: (date) => ({
      deal_by: 1,
      settle_type: 2,
      include_kovan_time: 1,
      list_type: 4,
      un_channel_code: 'stadium_balance',
      ...validOfMonth(date),
    }),
  },
  AICreateBillList: { query: (date) => ({ deal_by: 3, ...validOfMonth(date) }) },
  PeakMarketingBillList: {
    query: (date) => ({ deal_by: 1, settle_type: 5, include_kovan_time: 1, ...createdOfMonth(date) }),
  },
  /** Of all time, whatever month its page shows. */
  RobotIncomeBillList: { query: () => ({ deal_by: 3 }) },

  MonthUnEndBillList: receivedList(validOfMonth, false),
  MonthEndBillList: receivedList(validOfMonth, true),
  UnEndBillList: receivedList(allTime, false),
  EndBillList: receivedList(allTime, true),
  MonthCardSaleList: cardSaleList(monthRange),
  CardSaleList: cardSaleList(() => ['', '']),
} satisfies Record<string, BillListPreset>;
