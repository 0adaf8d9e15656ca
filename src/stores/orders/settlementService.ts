import { getApi } from 'kovan-util/api';
import { thisMonth } from 'kovan-util/clock';
import { fields, get, jsonBody, post, withDefaults } from 'kovan-util/service';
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
import { ofVenue } from '../ofVenue';
import type { WechatOrder } from '../payments/paymentService';
import type { BillPage } from './types';

const earningOf = (
  venueId = 0,
  month = thisMonth(),
  { invoice_status }: { invoice_status?: number } = { invoice_status: -1 },
) => ({ ...ofVenue(venueId), month, invoice_status });

/** The order lists that make up a settlement. */
const billLists = {
  stadium_bill: 'list-stadium',
  single_bill: 'list-single',
  kovan_bill: 'list-kovan',
  cancel_bill: 'list-cancel',
};

interface Period {
  /** Days. */
  from: string;
  to: string;
  stadium_id?: number;
}

/** Periods that are settled with the venue, or can be. */
export const settlementService = {
  getSettlementInfo: get('settlement-record/info', (id: number) => ({ id })).gives<SettlementRecordRow>(),
  getSettlementPreDetail: get('settlement-record/pre-detail', ({ from, to, stadium_id }: Period) => ({
    date_from: from,
    date_to: to,
    ...ofVenue(stadium_id),
  })).gives<IncomeByKind | null>(),
  getSettlementDuringDate: get('settlement-record/during-date', ofVenue).gives<{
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
      const known = withDefaults(defaults, query);
      return { ...known, ...ofVenue(known.stadium_id) };
    },
  ).gives<{ total?: number; data?: SettlementRecordRow[] | null } | null>(),
  getSettlementCheck: get('settlement-record/check', (venueId = 0, more: { money?: number } = {}) => ({
    stadium_id: venueId,
    ...more,
  })).gives<SettlementCheckResult | null>(),
  /** The day's limit refuses inside a successful reply, with `code` 403. */
  postSettlementAdd: post('settlement-record/add', fields<SettlementAddRequest>, jsonBody, true).gives<{
    code?: number;
    message?: string;
    data?: WithdrawLimitInfo | null;
  } | null>(),
  postSettlementPay: post(
    'settlement-record/payment',
    { stadium_id: 0, date_from: '', date_end: '', earning: 0, fee: 0 },
    jsonBody,
    true,
  ).gives<WechatOrder>(),
  getSettlementBillList({
    name = 'stadium_bill',
    ...query
  }: { name?: keyof typeof billLists } & Record<string, unknown> = {}) {
    return getApi<BillPage>(`bill/${billLists[name]}`, query);
  },
  getCanSettlementInfoList: get('settlement-record/can-settlement1', ofVenue),
  /** Settlement 0 is the open statement. */
  getSettlementInfoDetail: get('settlement-record/item-detail', (venueId: number, settlementId = 0) => ({
    stadium_id: venueId,
    settle_id: settlementId,
    retryTime: 3,
  })).gives<SettlementStatement | null>(),
  getSettlementInfoDetailEx: get('settlement-record/item-detail', (query: object = {}) => ({
    ...query,
    retryTime: 3,
  })).gives<Partial<SettlementRecordRow> | null>(),
  getPreviewSettlementInfo: get(
    'settlement-record/pre-add',
    ofVenue,
  ).gives<Partial<SettlementPreview> | null>(),
  getSettlementRecordTotalEarning: get(
    'settlement-record/calculate',
    earningOf,
  ).gives<SettlementMonthTotals | null>(),
};
