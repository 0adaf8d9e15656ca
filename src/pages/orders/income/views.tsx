import { SwitchTabWithOnlyTitleToggle } from 'kovan-component/tabs/switchTab';
import { Fragment } from 'react';
import { type DrillDownTab, tabBarStyle } from '../turnover/DrillDownScreen';
import { billLists } from '../turnover/lists';
import { PagedBillList } from '../turnover/PagedBillList';
import { LaborCostSavingPanel } from './LaborCostSavingPanel';
import { incomeLists } from './lists';

/** Amounts and counts for one month, each `undefined` until it is loaded. Amounts are in fen. */
export interface Income {
  /** Any day of the month; the current month by default. */
  date?: string;
  total_fee?: number;
  ai_stadium_fee?: number;
  ai_robot_fee?: number;
  add_business_time?: number;
  add_business_time_count?: number;
  save_person_cost?: number;
  members_payment?: number;
}

/** Divides a month's income into tabs. */
export type IncomeView = (income: Income) => DrillDownTab[];

const { AddBusinessTimeBillList, AICreateBillList, PeakMarketingBillList, RobotIncomeBillList } = incomeLists;

/** Tabs inside a tab. They show only their titles, without amounts. */
const NestedTabs = ({ tabs }: { tabs: DrillDownTab[] }) => (
  <SwitchTabWithOnlyTitleToggle tabBarStyle={tabBarStyle} tabs={tabs.map(({ label }) => ({ label }))}>
    {tabs.map(({ label, body }) => (
      <Fragment key={label}>{body}</Fragment>
    ))}
  </SwitchTabWithOnlyTitleToggle>
);

function venueTabs(income: Income, showTime: boolean): DrillDownTab[] {
  const { date, members_payment } = income;
  return [
    {
      label: '新增营业时间',
      fen: income.add_business_time,
      count: income.add_business_time_count,
      body: <PagedBillList list={AddBusinessTimeBillList} showTotal date={date} showTime={showTime} />,
    },
    {
      label: '节省人力成本',
      fen: income.save_person_cost,
      // `income` doesn't include the monthly amount fixed by the agreement, so pass the amount for this one
      // month as both props.
      body: (
        <LaborCostSavingPanel members_payment={members_payment} members_payment_origin={members_payment} />
      ),
    },
    {
      label: 'AI新服务',
      yuan: '0',
      body: <PagedBillList list={billLists.AINewServiceBillList} date={date} showTotal />,
    },
  ];
}

const MarketingIncomeTabs = ({ date }: Pick<Income, 'date'>) => (
  <NestedTabs
    tabs={[
      { label: '智能组局', body: <PagedBillList list={AICreateBillList} date={date} /> },
      { label: '高低平峰营销', body: <PagedBillList list={PeakMarketingBillList} date={date} showTotal /> },
    ]}
  />
);

export const AddedIncomeView: IncomeView = (income) => venueTabs(income, true);

export const AIVenueIncomeView: IncomeView = (income) => [
  { label: '智能场馆', fen: income.ai_stadium_fee, body: <NestedTabs tabs={venueTabs(income, false)} /> },
  { label: 'AI运营机器人', fen: income.ai_robot_fee, body: <MarketingIncomeTabs date={income.date} /> },
];

export const MarketingIncomeView: IncomeView = ({ date, ai_robot_fee, ai_stadium_fee }) => [
  { label: '智能组局', fen: ai_robot_fee, body: <PagedBillList list={RobotIncomeBillList} date={date} /> },
  {
    label: '高低平峰营销',
    fen: ai_stadium_fee,
    body: <PagedBillList list={PeakMarketingBillList} date={date} />,
  },
];
