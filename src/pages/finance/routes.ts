/*
 * Maps the names of the finance screens to their pages, and exports them as one object together
 * with the report routes. A page is described by a function that imports its module, a title and,
 * where needed, options for permission, header and parameters. Because the imports sit inside
 * functions, loading this table doesn't in itself load the screens. Header buttons are made with
 * `createElement`, since a .ts file can't contain JSX.
 */
import { createElement } from 'react';
import { headerPart, page } from '@/components/screen/page';
import { contactAction } from '@/components/service/contactAction';
import type { RecordParams } from '@/stores/finance/openRecord';
import type { SettleListParams } from '@/stores/orders/settleListService';
import type { RechargeListParams } from '../orders/sales/RechargeList';
import type { QualificationCheckParams } from './account/QualificationCheckPage';
import type { ReturnParams } from './records/useReturnTo';
import { reportRoutes } from './reports/routes';
import { toFinanceHome } from './unsettled/toFinanceHome';

/**
 * The permission that routes here pass as `key`. The report routes bring their own,
 * 'stadium-financial-manage', so a change to this value doesn't affect them.
 */
const key = 'stadium-settlement';

/**
 * `headerPart` returns a component, so the routes below have to turn it into an element. They pass
 * it no props: the button gets nothing from the route entry itself.
 */
const InvoiceAction = headerPart(() => import('./records/InvoiceAction'));
const RecordsButton = headerPart(() => import('./statement/RecordsButton'));

/**
 * Shared by the two 收款设置 routes, the second of which adds `step`. A change here reaches both.
 * `contactAction` goes in as it is, without `createElement`.
 */
const receiveAccountOptions = { key, label: '首页 - 收款设置', header: { right: contactAction } };

/**
 * The property names are the route names, so they must stay as they are, odd spellings included,
 * wherever code refers to them by text. Names must also be unique across `reportRoutes`: in an
 * object literal the later entry silently wins, so a duplicate below the spread would replace a
 * report page, and one above it would be replaced.
 */
export const financyRoutes = {
  // The open statement, which isn't settled yet, and the transfer of its amount
  AccountTobeSettledNew: page(() => import('./statement/CurrentStatementPage'), '结算转出', {
    key,
    label: '结算 - 详情',
  }),
  AccountTobeSettledAI: page<{ bank?: boolean }>(
    () => import('./statement/MonthStatementPage'),
    '结算对账单',
    {
      key,
      label: '月结算对账单',
      address: ['bank'],
      header: { right: createElement(RecordsButton) },
    },
  ),
  Settle: page(() => import('./transfer/SettlePage'), '转出确认', { key, label: '结算 - 确认' }),
  // Settlement records
  SettledAccount: page<ReturnParams & { prevMonth?: string }>(
    () => import('./records/TransferRecordsPage'),
    '转出记录',
    {
      key,
      label: '结算 - 确认',
      address: ['prevMonth', 'fromPage', 'to'],
      header: { fixedTitle: true, right: createElement(InvoiceAction) },
    },
  ),
  SettledAccountAI: page<ReturnParams>(() => import('./records/YearRecordsPage'), '支付记录', {
    key,
    label: '结算 - 确认',
    address: ['fromPage', 'to'],
  }),
  SettledAccountDetail: page<RecordParams>(() => import('./records/RecordPage'), '转出账单详情', {
    step: true,
    // Refers to another entry of this object by its name as text. If `SettledAccount` is renamed,
    // this has to change with it.
    instead: () => 'SettledAccount',
  }),
  SettledAccountDetailForSMSFee: page<{ params: SettleListParams }>(
    () => import('./records/CyclePage'),
    '转出账单详情',
    {
      step: true,
      header: { fixedTitle: true },
    },
  ),
  AccumulateIncome: page(() => import('./income/AccumulateIncomePage'), '累计收入'),
  AccountTobeSettled: page(() => import('./statement/FirstStatementPage'), '结算账单详情', {
    key,
    label: '结算 - 详情',
  }),
  // The account that receives the money
  MoneyCollectSettingPage: page(
    () => import('./account/MoneyCollectSettingPage'),
    '收款设置',
    receiveAccountOptions,
  ),
  MoneyCollectSettingExtPage: page(() => import('./account/MoneyCollectSettingExtPage'), '收款设置', {
    ...receiveAccountOptions,
    step: true,
  }),
  // Requires the permission, because this screen shows the owner's identity card and lets the manager replace
  // it. The screens that it leads to require the permission anyway.
  QualificationCheckPage: page<QualificationCheckParams>(
    () => import('./account/QualificationCheckPage'),
    '营业资质',
    { key, address: ['readonly'] },
  ),
  SettleBoardPage: page(() => import('./account/SettleBoardPage'), '结算管理'),
  ...reportRoutes,
  // The sales of membership cards that make up one line of a statement
  RechargeList: page<RechargeListParams>(() => import('../orders/sales/RechargeList'), '会员卡销售订单', {
    label: undefined,
    step: true,
  }),
  // The finance home screen, and the first version of the settlement pages
  Financy: page(() => import('./overview/FinancyPage'), '财务'),
  Settlement: page(() => import('./unsettled/SettlementPage'), '结算'),
  Turnover: page(() => import('./unsettled/TurnoverPage'), '营业额'),
  UnSettlement: page(() => import('./unsettled/UnSettlementPage'), '待结算账单', {
    header: { right: createElement(headerPart(() => import('./unsettled/HistoryButton'))) },
  }),
  SettlementBank: page(() => import('./unsettled/SettlementBankPage'), '添加银行卡'),
  SettlementCheck: page(() => import('./unsettled/SettlementCheckPage'), '结算'),
  SettlementSuccess: page(() => import('./unsettled/SettlementSuccessPage'), '转出确认', {
    step: true,
    header: { onBack: toFinanceHome },
  }),
  SettlementHistoryBill: page(() => import('./unsettled/HistoryBillsPage'), '历史账单'),
  FinacyHistoryBill: page(() => import('./unsettled/SampleBillPage'), '2020.05.01'),
};
