import { get, post, typedParams } from 'kovan-util/service';
import type { WechatOrder } from '../payments/paymentService';
import { venueParams } from '../venueParams';

/** Printed material for a venue's hall. Money is in fen. */
export interface Material {
  product_id: number;
  /** Fallback id, used if `product_id` is missing or 0. */
  type?: number;
  product_name: string;
  /** Unit price. */
  price: number;
  /** The quantity to order. The servers provide the initial value. */
  count: number;
  min: number;
  max: number;
  desc: string;
  position_desc: string;
  /** Storage path or URL of the picture. */
  image: string;
  /** Court numbers to print on a set of signs. */
  ground?: string;
}

export interface Receiver {
  address: string;
  name: string;
  mobile: string;
  remark: string;
}

/** A paid order for printed materials. */
export interface MaterialRecord extends Receiver {
  id: number;
  /** Total price, in fen. */
  money: number | string;
  created_at: string;
  products?: { product_name: string; amount: number; unit: string; price: number }[] | null;
}

interface NewOrder extends Receiver {
  stadium_id: number;
  /** JSON: a list of products, each with its `product_id` and `amount`. */
  products: string;
}

export const recordPageSize = 10;

export const promotionService = {
  getMaterials: get('products/list', (venueId?: number) => ({
    ...venueParams(venueId),
    category_id: 1,
  })).returns<Material[] | null>(),
  postOrder: post('products/checkout', typedParams<NewOrder>).returns<WechatOrder>(),
  getRecords: get('products/orders', (venueId: number, page: number) => ({
    ...venueParams(venueId),
    page,
    page_size: recordPageSize,
    pageSize: recordPageSize,
  })).returns<{ page_list?: MaterialRecord[] } | null>(),
  /** Moves the venue further up its city's list with each call, even though this is a GET request. */
  getRankAdded: get('stadium/add-rank', venueParams),
};
