import { fields, get, post } from 'kovan-util/service';

/** Any other status is neither open to changes nor cancelled. */
export const blockStatus = { active: 1, cancelled: 2 };

/** The same grounds at the same hours every week, for one customer. The servers make its orders. */
export interface BlockBookingRecord {
  id: number;
  status: number;
  trade_no?: string;
  /** The membership card that pays. */
  card_id?: number | string;
  customer: string;
  mobile: string;
  remark: string;
  /** 1: not on statutory holidays. */
  is_exclude?: number;
  week_desc: string;
  /** "18:00-20:00" */
  clock_desc: string;
  ground_desc: string;
  effect_desc: string;
  /** Fen. */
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
  /** Joined by commas, as are the grounds. */
  weeks: string;
  grounds: string;
  is_exclude: number;
  card_id: number;
}

export interface BlockPlace extends BlockTimes {
  stadium_id: number;
  ground_ids: number[];
  block_week_days: number[];
}

/** The block is saved, and takes effect once `params` is paid. */
export interface PaymentDemand {
  type: 'pay';
  id: number;
  params: { real_cost: number };
}

type Saved = PaymentDemand | { type?: undefined } | null;
type Attempt = BlockBookingRequest & { is_confirm: 0 | 1 };

export const blockPageSize = 10;

export const blockService = {
  getBlocks: get('stadium-block/list', {
    page: 1,
    page_size: blockPageSize,
    stadium_id: 0,
    v: 2,
    search_key: '',
  }).gives<{ data: BlockBookingRecord[]; total: number }>(),
  /** Refuses a period that isn't free, and says why. */
  getClash: get('stadium-ground-block/select-block', fields<BlockPlace>),
  /** In fen. */
  postPrice: post('stadium-block/test-add', fields<BlockBookingRequest>).gives<number>(),
  postAdd: post('stadium-block/add', fields<Attempt>).gives<Saved>(),
  postEdit: post('stadium-block/edit', fields<Attempt>).gives<Saved>(),
  postDelete: post('stadium-block/del', (id: number) => ({ id })),
  /** Takes back a save whose payment failed. */
  postCancel: post('stadium-block/del', (id: number) => ({ id, cancel: 1 })),
};
