import type { ReactNode } from 'react';
import type { SummaryQuery } from '@/stores/orders/billService';
import type { TurnoverSummaryGroup } from '@/stores/orders/types';
import { LaborCostSavingPanel } from '../income/LaborCostSavingPanel';
import { type BillListPreset, PagedBillList } from '../turnover/PagedBillList';
import { serviceLists } from './lists';

/** One part of a month's income, shown as a tab. */
interface IncomePart {
  label: string;
  /**
   * Renders the content of the tab. `group` contains this part's totals, or is `undefined` if they couldn't
   * be loaded.
   */
  render: (date?: string, group?: TurnoverSummaryGroup) => ReactNode;
}

export interface ServiceView {
  /**
   * Parameters of the request for the summary. The server returns one group of totals for each part of the
   * income, in the same order as `partsOf`.
   */
  query: SummaryQuery;
  /**
   * Returns the parts of the income, one for each tab. `count` is the number of groups in the summary.
   * Returns `undefined` if the parts depend on `count` and the summary hasn't loaded yet.
   */
  partsOf: (count?: number) => IncomePart[] | undefined;
}

const ordersPart = (label: string, list: BillListPreset, showTime = false): IncomePart => ({
  label,
  render: (date) => <PagedBillList showTotal list={list} date={date} showTime={showTime} />,
});

const { AIIdleSalesBillList, CardSalesList, AIActivitySalesBillList } = serviceLists;
const { AIAddBusinessTimeBillList, AIPremiumIncomeBillList } = serviceLists;

const robotParts = [
  ordersPart('闲置时段销售', AIIdleSalesBillList, true),
  ordersPart('个性会员卡销售', CardSalesList),
  ordersPart('活动销售', AIActivitySalesBillList),
];

const addedHours = ordersPart('新增营业时间', AIAddBusinessTimeBillList, true);
const premium = ordersPart('溢价增收', AIPremiumIncomeBillList, true);
const wages: IncomePart = {
  label: '节省人力成本',
  render: (_, group) => (
    <LaborCostSavingPanel
      members_payment={group?.total_cost}
      members_payment_origin={group?.total_origin}
      members_payment_days={group?.total_days}
    />
  ),
};

/** Income from what the robot has sold. */
export const AIMarketingIncomeLists: ServiceView = {
  query: {
    version: 2,
    money_type: 2,
    bill_type: '11,12,13,14,16,3,7,15',
    un_channel_code: 'stadium_balance',
  },
  partsOf: () => robotParts,
};

/** Additional income of an AI venue, and the wages that it saves. */
export const AIStadiumIncomeLists: ServiceView = {
  query: {
    money_type: 2,
    bill_type: '2,17,8',
    pay_status: 1,
    include_kovan_time: 1,
    channel_code: 'balance,wechat_app',
  },
  partsOf(count) {
    if (count === undefined) return;
    // If the venue has no premium income, the summary leaves out the group for it.
    return count > 2 ? [addedHours, premium, wages] : [addedHours, wages];
  },
};
