import { withDefaults } from 'kovan-util/service';
import { AGNET, orderTypes } from './codes';

type Code = number | string;

const defaults = {
  url: 'bill/list',
  page: 1,
  pageSize: 6,
  stadium_id: 0 as Code,
  search_key: '',
  settle_type: 0 as Code,
  bill_type: '' as Code,
  bill_status: 0 as Code,
  un_bill_status: 0 as Code,
  bill_stage: '' as Code,
  stage: 0 as Code,
  pay_status: '' as Code,
  is_pay: '' as Code,
  include_kovan_time: '' as Code,
  channel_code: [] as readonly string[] | string,
  un_channel_code: '',
  created_time_start: '',
  created_time_end: '',
  valid_time_start: '',
  valid_time_end: '',
  order_type: 0 as Code,
  deal_by: 0 as Code,
  is_club: -1 as Code,
  has_talk: -1 as Code,
};

type Query = typeof defaults;

/** Parameters of an order list. Fields that aren't in `defaults` are sent to the server unchanged. */
export type BillQuery = Partial<Query> & { [more: string]: unknown };

/** Whether a filter is set. `code` may also be a comma-separated list of codes. */
const isSet = (code: Code) => code !== '' && Number(code) !== 0;

/** Converts the filters that most screens use to those of the newer request, `bill/list-v2`. */
function forNewList(query: Query): Query {
  const { bill_type, settle_type, bill_stage, stage, pay_status, is_pay, deal_by, channel_code } = query;
  const kind = Number(deal_by) === AGNET ? orderTypes.manual : isSet(settle_type) ? settle_type : bill_type;
  return {
    ...query,
    bill_type: isSet(bill_type) ? bill_type : kind,
    bill_stage: bill_stage === '' && isSet(stage) ? stage : bill_stage,
    pay_status: isSet(pay_status) || is_pay === '' ? pay_status : is_pay,
    channel_code: Array.isArray(channel_code) ? channel_code.join(',') : '',
  };
}

export function billListRequest(params: BillQuery) {
  const fullQuery = withDefaults(defaults, params);
  const { url, pageSize, ...query } = fullQuery.url === 'bill/list-v2' ? forNewList(fullQuery) : fullQuery;
  const { channel_code } = query;
  const isJoined = Number(params.version) === 3 && Array.isArray(channel_code);
  return {
    url,
    params: {
      is_pay1: 1,
      page_size: pageSize,
      ...query,
      stadium_id: query.stadium_id || 0,
      channel_code: isJoined ? channel_code.join(',') : channel_code,
    },
  };
}
