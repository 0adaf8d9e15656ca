import { get } from 'kovan-util/service';

/** What the operation system can do, as the platform's editors describe it. */
export interface ProductFeature {
  id: number;
  title?: string;
  /** HTML */
  content: string;
}

/** A payment for some months of the operation system. */
export interface ManageFeeRecord {
  title?: string;
  /** Fen. */
  fee: number;
  created_time: string;
  start_date: string;
  expired_date: string;
  channel_name: string;
}

export const purchasesOfPage = 10;

export const operationService = {
  getFeatures: get('product-features/list').gives<ProductFeature[] | null>(),
  getPurchases: get('payment/list-stadium-manage', (stadium_id: number, page: number) => ({
    page,
    page_size: purchasesOfPage,
    stadium_id,
  })).gives<ManageFeeRecord[] | { page_list?: ManageFeeRecord[] | null } | null>(),
};
