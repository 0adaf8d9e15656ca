import { fields, get, post } from 'kovan-util/service';
import { ofVenue } from '../ofVenue';
import type { WechatOrder } from '../payments/paymentService';

/** What is printed for a venue's hall. Money is fen. */
export interface Material {
  product_id: number;
  /** The id of materials that have none of their own. */
  type?: number;
  product_name: string;
  /** Of one. */
  price: number;
  /** How many are chosen; the servers name the first choice. */
  count: number;
  min: number;
  max: number;
  desc: string;
  position_desc: string;
  /** An object path or an address. */
  image: string;
  /** The numbers of the grounds that are printed on a set of signs. */
  ground?: string;
}

export interface Receiver {
  address: string;
  name: string;
  mobile: string;
  remark: string;
}

/** An order that has been paid. */
export interface MaterialRecord extends Receiver {
  id: number;
  /** Fen. */
  money: number | string;
  created_at: string;
  products?: { product_name: string; amount: number; unit: string; price: number }[] | null;
}

interface NewOrder extends Receiver {
  stadium_id: number;
  /** JSON: a list of `product_id` and `amount`. */
  products: string;
}

export const recordsOfPage = 10;

export const promotionService = {
  getMaterials: get('products/list', (venueId?: number) => ({
    ...ofVenue(venueId),
    category_id: 1,
  })).gives<Material[] | null>(),
  postOrder: post('products/checkout', fields<NewOrder>).gives<WechatOrder>(),
  getRecords: get('products/orders', (venueId: number, page: number) => ({
    ...ofVenue(venueId),
    page,
    page_size: recordsOfPage,
    pageSize: recordsOfPage,
  })).gives<{ page_list?: MaterialRecord[] } | null>(),
  /** Moves the venue up in the list of its city, each time anew. */
  getRankAdded: get('stadium/add-rank', ofVenue),
};
