import { getApi } from 'kovan-util/api';
import { thisMonth } from 'kovan-util/clock';
import { get, jsonBody, post, typedParams, withDefaults } from 'kovan-util/service';
import type { IncomeByKind } from '../finance/incomeTypes';
import type {
  SettlementAddRequest,
  SettlementCheckResult,
  SettlementMonthTotals,
  SettlementPreview,
  SettlementRecordRow,
  SettlementStatement,
  WithdrawLimitInfo,
} from '../finance/types';
import type { WechatOrder } from '../payments/paymentService';
import { venueParams } from '../venueParams';
import type { BillPage } from './types';

const earningParams = (
  venueId = 0,
  month = thisMonth(),
  { invoice_status }: { invoice_status?: number } = { invoice_status: -1 },
) => ({ ...venueParams(venueId), month, invoice_status });

/** Endpoints that list the orders behind each kind of income, without the prefix `bill/`. */
const billLists = {
  stadium_bill: 'list-stadium',
  single_bill: 'list-single',
  kovan_bill: 'list-kovan',
  cancel_bill: 'list-cancel',
};

interface Period {
  /** First and last day of the period, as "YYYY-MM-DD". */
  from: string;
  to: string;
  stadium_id?: number;
}

/**
 * Requests about settling accounts with the company that runs the platform: past settlements, and periods
 * that can be settled.
 */
export const settlementService = {
  getSettlementInfo: get('settlement-record/info', (id: number) => ({ id })).returns<SettlementRecordRow>(),
  getSettlementPreDetail: get('settlement-record/pre-detail', ({ from, to, stadium_id }: Period) => ({
    date_from: from,
    date_to: to,
    ...venueParams(stadium_id),
  })).returns<IncomeByKind | null>(),
  getSettlementDuringDate: get('settlement-record/during-date', venueParams).returns<{
    date_from?: string;
    date_to?: string;
  } | null>(),
  getSettlementList: get(
    'settlement-record/list',
    (
      query: {
        page?: number;
        page_size?: number;
        stadium_id?: number;
        month?: string;
        invoice_status?: number;
      } = {},
    ) => {
      const defaults = { page: 1, page_size: 6, stadium_id: 0, month: thisMonth(), invoice_status: -1 };
      const fullQuery = withDefaults(defaults, query);
      return { ...fullQuery, ...venueParams(fullQuery.stadium_id) };
    },
  ).returns<{ total?: number; data?: SettlementRecordRow[] | null } | null>(),
  getSettlementCheck: get('settlement-record/check', (venueId = 0, more: { money?: number } = {}) => ({
    stadium_id: venueId,
    ...more,
  })).returns<SettlementCheckResult | null>(),
  /** If the transfer exceeds the daily limit, the request still succeeds, but `data.code` is 403. */
  postSettlementAdd: post(
    'settlement-record/add',
    typedParams<SettlementAddRequest>,
    jsonBody,
    true,
  ).returns<{
    code?: number;
    message?: string;
    data?: WithdrawLimitInfo | null;
  } | null>(),
  postSettlementPay: post(
    'settlement-record/payment',
    { stadium_id: 0, date_from: '', date_end: '', earning: 0, fee: 0 },
    jsonBody,
    true,
  ).returns<WechatOrder>(),
  getSettlementBillList({
    name = 'stadium_bill',
    ...query
  }: { name?: keyof typeof billLists } & Record<string, unknown> = {}) {
    return getApi<BillPage>(`bill/${billLists[name]}`, query);
  },
  getCanSettlementInfoList: get('settlement-record/can-settlement1', venueParams),
  /** `settlementId` 0 is the open statement, which isn't settled yet. */
  getSettlementInfoDetail: get('settlement-record/item-detail', (venueId: number, settlementId = 0) => ({
    stadium_id: venueId,
    settle_id: settlementId,
    retryTime: 3,
  })).returns<SettlementStatement | null>(),
  getSettlementInfoDetailEx: get('settlement-record/item-detail', (query: object = {}) => ({
    ...query,
    retryTime: 3,
  })).returns<Partial<SettlementRecordRow> | null>(),
  getPreviewSettlementInfo: get(
    'settlement-record/pre-add',
    venueParams,
  ).returns<Partial<SettlementPreview> | null>(),
  getSettlementRecordTotalEarning: get(
    'settlement-record/calculate',
    earningParams,
  ).returns<SettlementMonthTotals | null>(),
};
