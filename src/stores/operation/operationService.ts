import { get } from 'kovan-util/service';

/** A feature of the management system, as described by the platform's editors. */
export interface ProductFeature {
  id: number;
  title?: string;
  /** HTML */
  content: string;
}

/** A payment for using the management system for some months. */
export interface ManageFeeRecord {
  title?: string;
  /** In fen. */
  fee: number;
  created_time: string;
  start_date: string;
  expired_date: string;
  channel_name: string;
}

export const purchasesPerPage = 10;

export const operationService = {
  getFeatures: get('product-features/list').returns<ProductFeature[] | null>(),
  getPurchases: get('payment/list-stadium-manage', (stadium_id: number, page: number) => ({
    page,
    page_size: purchasesPerPage,
    stadium_id,
  })).returns<ManageFeeRecord[] | { page_list?: ManageFeeRecord[] | null } | null>(),
};
