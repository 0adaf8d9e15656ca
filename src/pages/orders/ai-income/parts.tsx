import type { ReactNode } from 'react';
import type { SummaryQuery } from '@/stores/orders/billService';
import type { TurnoverSummaryGroup } from '@/stores/orders/types';
import { LaborCostSavingPanel } from '../income/LaborCostSavingPanel';
import { type BillListPreset, PagedBillList } from '../turnover/PagedBillList';
import { serviceLists } from './lists';

/** One of the figures into which a month's income divides, and what stands behind it. */
interface Part {
  label: string;
  /** Gets the figure's group, unless it couldn't load. */
  draw: (date?: string, group?: TurnoverSummaryGroup) => ReactNode;
}

export interface ServiceView {
  /** What the summary counts; its groups come in the order of the parts. */
  query: SummaryQuery;
  /** For so many groups. Nothing while their number, on which the parts hang, isn't known. */
  partsOf: (count?: number) => Part[] | undefined;
}

const orders = (label: string, list: BillListPreset, showTime = false): Part => ({
  label,
  draw: (date) => <PagedBillList showTotal list={list} date={date} showTime={showTime} />,
});

const { AIIdleSalesBillList, CardSalesList, AIActivitySalesBillList } = serviceLists;
const { AIAddBusinessTimeBillList, AIPremiumIncomeBillList } = serviceLists;

const robotParts = [
  orders('闲置时段销售', AIIdleSalesBillList, true),
  orders('个性会员卡销售', CardSalesList),
  orders('活动销售', AIActivitySalesBillList),
];

const addedHours = orders('新增营业时间', AIAddBusinessTimeBillList, true);
const premium = orders('溢价增收', AIPremiumIncomeBillList, true);
const wages: Part = {
  label: '节省人力成本',
  draw: (_, group) => (
    <LaborCostSavingPanel
      members_payment={group?.total_cost}
      members_payment_origin={group?.total_origin}
      members_payment_days={group?.total_days}
    />
  ),
};

/** What the robot has sold. */
export const AIMarketingIncomeLists: ServiceView = {
  query: {
    version: 2,
    money_type: 2,
    bill_type: '11,12,13,14,16,3,7,15',
    un_channel_code: 'stadium_balance',
  },
  partsOf: () => robotParts,
};

/** What the equipment has brought in and saved. */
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
    // A venue without a premium has no group for it.
    return count > 2 ? [addedHours, premium, wages] : [addedHours, wages];
  },
};
