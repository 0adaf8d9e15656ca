import { getApi } from 'kovan-util/api';
import { get, post, typedParams, withDefaults } from 'kovan-util/service';
import type { CardPriceQuery, NewOrder } from '../booking/cartOrder';
import { type BillQuery, billListRequest } from './billQuery';
import type { BillDetailSection } from './detailTypes';
import type { BillPage, BillRecord, TurnoverSummaryGroup } from './types';

const listDefaults = { stadium_id: 0, list_type: 1, page: 1, page_size: 12 };

/**
 * Parameters for a list of orders or payments. They may include a filter that the server has sent together
 * with an amount: it selects the orders or payments that make up this amount.
 */
type ListQuery = Partial<typeof listDefaults> & Record<string, unknown>;

export const exportParams = { page_size: 100_000, is_export: 1 };

/** For export requests: creating a file for a whole year takes the server a while. */
export const longTimeout = { timeout: 120_000 };

/** Selects the orders whose totals `getBillSummary` returns. */
export interface SummaryQuery {
  stadium_id?: number;
  version?: number;
  money_type?: number;
  /** Comma-separated codes of the order types. */
  bill_type?: string;
  bill_status?: number;
  pay_status?: number;
  include_kovan_time?: number;
  channel_code?: string;
  un_channel_code?: string;
  valid_time_start?: string;
  valid_time_end?: string;
}

interface Selection {
  stadium_id?: number;
  ground_ids?: number[];
  date?: string;
  hour_start?: number;
  hour_last?: number;
  start_time?: string;
  end_time?: string;
}

interface GroundCommand {
  stadium_id?: number;
  /** Id of an order, or of a court light if `from_source` is 1. */
  id?: number;
  from_source?: number;
  duration?: number | string;
  ext_ids?: unknown;
}

const groundCommand = ({ stadium_id = 0, id = 0, from_source = 0, duration = '' }: GroundCommand) => ({
  stadium_id,
  id,
  from_source,
  duration,
});

/** Requests for reading and changing orders. */
export const billService = {
  getBillList(query: BillQuery = {}) {
    const { url, params } = billListRequest(query);
    return getApi<BillPage>(url, params);
  },
  /** Returns the URL of an export file with all orders that match `query`. */
  getBillExport(query: BillQuery) {
    const { url, params } = billListRequest({ ...query, page: 1, ...exportParams });
    return getApi<string | null>(url, params, longTimeout);
  },
  getBillListBySettle: get('bill/list-for-settle', {
    ...listDefaults,
    valid_time_start: '',
    valid_time_end: '',
  }).returns<BillPage>(),
  getBillListBySettleRecordId: get(
    'bill/list-for-settle-history',
    (query: ListQuery & { settlement_record_id?: number } = {}) => {
      const defaults = { ...listDefaults, settlement_record_id: 0 };
      const fullQuery: Record<string, unknown> = withDefaults(defaults, query);
      return Object.fromEntries(Object.keys(defaults).map((name) => [name, fullQuery[name]]));
    },
  ).returns<BillPage>(),
  getPaymentListStadiumConsume: get(
    'payment/list-stadium-consume',
    ({
      created_time_start = '',
      created_time_end = '',
      ...query
    }: ListQuery &
      Partial<Record<'created_time_start' | 'created_time_end' | 'from_time' | 'to_time', string>> = {}) =>
      withDefaults(listDefaults, {
        ...query,
        from_time: query.from_time || created_time_start,
        to_time: query.to_time || created_time_end,
      }),
  ).returns<BillPage>(),
  /**
   * Returns the totals of the selected orders, in one group for each kind of income. The servers decide which
   * types of orders a group contains.
   */
  getBillSummary: get('turnover/summary', typedParams<SummaryQuery>).returns<
    (TurnoverSummaryGroup | null)[] | null
  >(),

  /** Returns the price of the selected courts and times, in fen. */
  getBillPreviewCost: get('bill/preview-cost-by-manager', (selection: Selection) => {
    const { ground_ids = [], date = '', hour_start = '', hour_last = '' } = selection;
    const { stadium_id, start_time = '', end_time = '' } = selection;
    return { stadium_id: stadium_id || 0, ground_ids, date, hour_start, hour_last, start_time, end_time };
  }).returns<number>(),
  postCreateBill: post('bill/create-by-manager', typedParams<NewOrder>).returns<{
    bill?: BillRecord;
    tickets?: object[];
  } | null>(),
  postPrepayBillOrder: post('payment/prepay', typedParams<CardPriceQuery>).returns<number>(),
  postBillCancel: post('bill/cancel-by-manager', (id: number) => ({ bill_id: id })),
  postBillConfirm: post('bill/confirm', (id: number) => ({ bill_id: id })),
  postBillDeny: post('bill/deny', (id: number) => ({ bill_id: id })),
  /** Switches the automatic acceptance of WeChat orders on or off. Returns whether it is on now. */
  postAutoReceive: post('stadium-setting/switch-wechat-stadium-auto-receive-bill', (venueId: number) => ({
    stadium_id: venueId,
  })).returns<number>(),
  postChangeBillPayStatus: post('bill/pay', (id: number) => ({ id })),

  /** If `is_old` is 1, `id` is the id of a payment, not of an order. */
  getBillDetail: get('bill/detail', (id: number, is_old = 0) => ({ id, is_old })).returns<{
    items?: BillDetailSection[] | null;
  } | null>(),
  /**
   * Checks whether an order's courts can be opened (`op` 1) or closed (`op` 0). Fails with code 301 if the
   * manager has to see a notice or answer a question first.
   */
  getGroundOpCheck: get('bill/ground-op-check', (id: number, op: 0 | 1) => ({
    bill_id: id,
    op,
    from_source: 0,
  })),
  /**
   * Returns the ids of the lights that were switched on. `postCloseGround` returns those that were switched
   * off.
   */
  postOpenGround: post('local/ground-open', groundCommand).returns<number[] | null>(),
  postCloseGround: post('local/ground-close', (command: GroundCommand) => ({
    ...groundCommand(command),
    bill_id: command.id ?? 0,
    ext_ids: command.ext_ids ?? '',
  })).returns<number[] | null>(),
};
