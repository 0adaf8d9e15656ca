import { get, post, typedParams } from 'kovan-util/service';

/**
 * Statuses of a block booking. The servers send others, too: those bookings can't be changed, but aren't
 * cancelled.
 */
export const blockStatus = { active: 1, cancelled: 2 };

/**
 * A block booking: the same grounds at the same hours every week, for one customer. The servers create its
 * orders.
 */
export interface BlockBookingRecord {
  id: number;
  status: number;
  trade_no?: string;
  /** Id of the membership card used for payment. */
  card_id?: number | string;
  customer: string;
  mobile: string;
  remark: string;
  /** 1 if statutory holidays are left out. */
  is_exclude?: number;
  week_desc: string;
  /** "18:00-20:00" */
  clock_desc: string;
  ground_desc: string;
  effect_desc: string;
  /** In fen. */
  block_cost?: number;
  block_ground_list: (number | string)[];
  block_week_list: (number | string)[];
  effect_time_start: string;
  effect_time_end: string;
}

export interface BlockTimes {
  block_clock_start: number;
  block_clock_start_min: number;
  block_clock_end: number;
  block_clock_end_min: number;
  effect_time_start: string;
  effect_time_end: string;
}

export interface BlockBookingRequest extends BlockTimes {
  /** 0 for a new block. */
  id: number;
  stadium_id: number;
  customer: string;
  mobile: string;
  remark: string;
  /** Weekdays, separated by commas like the ids in `grounds`. */
  weeks: string;
  grounds: string;
  is_exclude: number;
  card_id: number;
}

export interface ClashQuery extends BlockTimes {
  stadium_id: number;
  ground_ids: number[];
  block_week_days: number[];
}

/**
 * The response to a save that requires a payment. The block booking takes effect once the order in `params`
 * is paid.
 */
export interface PaymentDemand {
  type: 'pay';
  id: number;
  params: { real_cost: number };
}

type SaveResponse = PaymentDemand | { type?: undefined } | null;
type SaveRequest = BlockBookingRequest & { is_confirm: 0 | 1 };

export const blockPageSize = 10;

export const blockService = {
  getBlocks: get('stadium-block/list', {
    page: 1,
    page_size: blockPageSize,
    stadium_id: 0,
    v: 2,
    search_key: '',
  }).returns<{ data: BlockBookingRecord[]; total: number }>(),
  /** Rejects with the reason if the period isn't free. */
  getClash: get('stadium-ground-block/select-block', typedParams<ClashQuery>),
  /** Calculates the price of a block booking, in fen. */
  postPrice: post('stadium-block/test-add', typedParams<BlockBookingRequest>).returns<number>(),
  postAdd: post('stadium-block/add', typedParams<SaveRequest>).returns<SaveResponse>(),
  postEdit: post('stadium-block/edit', typedParams<SaveRequest>).returns<SaveResponse>(),
  postDelete: post('stadium-block/del', (id: number) => ({ id })),
  /** Undoes a save whose payment failed. */
  postCancel: post('stadium-block/del', (id: number) => ({ id, cancel: 1 })),
};
