import { getApi } from 'kovan-util/api';
import { fields, get, post, withDefaults } from 'kovan-util/service';
import type { CardPayment, NewOrder } from '../booking/cartOrder';
import { type BillQuery, billListRequest } from './billQuery';
import type { BillDetailSection } from './detailTypes';
import type { BillPage, BillRecord, TurnoverSummaryGroup } from './types';

const listDefaults = { stadium_id: 0, list_type: 1, page: 1, page_size: 12 };

/** These lists are handed the filter of a figure, as the server wrote it. */
type ListQuery = Partial<typeof listDefaults> & Record<string, unknown>;

export const asFile = { page_size: 100_000, is_export: 1 };

/** The server takes a while over the file of a whole year. */
export const patient = { timeout: 120_000 };

/** Which orders the figures of a month are made of. */
export interface SummaryQuery {
  stadium_id?: number;
  version?: number;
  money_type?: number;
  /** Codes, separated by commas. */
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
  /** An order, or (`from_source` 1) a court light. */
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

/** Reading and changing orders. */
export const billService = {
  getBillList(query: BillQuery = {}) {
    const { url, params } = billListRequest(query);
    return getApi<BillPage>(url, params);
  },
  /** Answers the address of a file with all orders of that list. */
  getBillExport(query: BillQuery) {
    const { url, params } = billListRequest({ ...query, page: 1, ...asFile });
    return getApi<string | null>(url, params, patient);
  },
  getBillListBySettle: get('bill/list-for-settle', {
    ...listDefaults,
    valid_time_start: '',
    valid_time_end: '',
  }).gives<BillPage>(),
  getBillListBySettleRecordId: get(
    'bill/list-for-settle-history',
    (query: ListQuery & { settlement_record_id?: number } = {}) => {
      const defaults = { ...listDefaults, settlement_record_id: 0 };
      const known: Record<string, unknown> = withDefaults(defaults, query);
      return Object.fromEntries(Object.keys(defaults).map((name) => [name, known[name]]));
    },
  ).gives<BillPage>(),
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
  ).gives<BillPage>(),
  /** One group for each figure; which kinds of orders it holds is the servers' affair. */
  getBillSummary: get('turnover/summary', fields<SummaryQuery>).gives<
    (TurnoverSummaryGroup | null)[] | null
  >(),

  /** The price of what is picked, in fen. */
  getBillPreviewCost: get('bill/preview-cost-by-manager', (selection: Selection) => {
    const { ground_ids = [], date = '', hour_start = '', hour_last = '' } = selection;
    const { stadium_id, start_time = '', end_time = '' } = selection;
    return { stadium_id: stadium_id || 0, ground_ids, date, hour_start, hour_last, start_time, end_time };
  }).gives<number>(),
  postCreateBill: post('bill/create-by-manager', fields<NewOrder>).gives<{
    bill?: BillRecord;
    tickets?: object[];
  } | null>(),
  postPrepayBillOrder: post('payment/prepay', fields<CardPayment>).gives<number>(),
  postBillCancel: post('bill/cancel-by-manager', (id: number) => ({ bill_id: id })),
  postBillConfirm: post('bill/confirm', (id: number) => ({ bill_id: id })),
  postBillDeny: post('bill/deny', (id: number) => ({ bill_id: id })),
  /** Answers whether orders through WeChat are accepted by themselves now. */
  postAutoReceive: post('stadium-setting/switch-wechat-stadium-auto-receive-bill', (venueId: number) => ({
    stadium_id: venueId,
  })).gives<number>(),
  postChangeBillPayStatus: post('bill/pay', (id: number) => ({ id })),

  /** With `is_old` the id is that of a payment. */
  getBillDetail: get('bill/detail', (id: number, is_old = 0) => ({ id, is_old })).gives<{
    items?: BillDetailSection[] | null;
  } | null>(),
  /** Before an order's courts are opened (1) or closed (0). The code 301 brings a prompt. */
  getGroundOpCheck: get('bill/ground-op-check', (id: number, op: 0 | 1) => ({
    bill_id: id,
    op,
    from_source: 0,
  })),
  /** Both answer the ids of the lights that were switched. */
  postOpenGround: post('local/ground-open', groundCommand).gives<number[] | null>(),
  postCloseGround: post('local/ground-close', (command: GroundCommand) => ({
    ...groundCommand(command),
    bill_id: command.id ?? 0,
    ext_ids: command.ext_ids ?? '',
  })).gives<number[] | null>(),
};
