import { receivedFilter } from '@/stores/home/incomeService';
import { billService } from '@/stores/orders/billService';
import { OWNER, orderTypes, ROBOT, STAGE_OVER, STAGES_AHEAD } from '@/stores/orders/codes';
import { createdOfMonth, monthRange, validOfMonth } from '@/stores/orders/periods';
import { cardSaleList } from '../turnover/lists';
import type { BillListPreset } from '../turnover/PagedBillList';

export const validOfAllTime = () => ({ valid_time_start: '', valid_time_end: '' });

const receivedList = (periodOf: (date?: string) => object, isEnd: boolean): BillListPreset => ({
  query: (date) => ({ ...receivedFilter, bill_stage: isEnd ? STAGE_OVER : STAGES_AHEAD, ...periodOf(date) }),
  amount: 'settle',
  ai: !isEnd,
});

export const incomeLists = {
  AddBusinessTimeBillList: {
    service: billService.getBillListBySettle,
    query: (date) => ({
      deal_by: OWNER,
      settle_type: orderTypes.addedHours,
      include_kovan_time: 1,
      list_type: 4,
      un_channel_code: 'stadium_balance',
      ...validOfMonth(date),
    }),
  },
  AICreateBillList: { query: (date) => ({ deal_by: ROBOT, ...validOfMonth(date) }) },
  PeakMarketingBillList: {
    query: (date) => ({
      deal_by: OWNER,
      settle_type: orderTypes.idleHours,
      include_kovan_time: 1,
      ...createdOfMonth(date),
    }),
  },
  /** Orders of all time, whatever month the page shows. */
  RobotIncomeBillList: { query: () => ({ deal_by: ROBOT }) },

  MonthUnEndBillList: receivedList(validOfMonth, false),
  MonthEndBillList: receivedList(validOfMonth, true),
  UnEndBillList: receivedList(validOfAllTime, false),
  EndBillList: receivedList(validOfAllTime, true),
  MonthCardSaleList: cardSaleList(monthRange),
  CardSaleList: cardSaleList(() => ['', '']),
} satisfies Record<string, BillListPreset>;
