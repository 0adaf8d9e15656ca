import { get, post, typedParams } from 'kovan-util/service';
import type { WechatOrder } from './paymentService';

/** An amount in yuan, not in fen. It is shown and sent exactly as received. */
type Yuan = number | string;

export interface DevopsPackage {
  title: string;
  money: Yuan;
  count: number | string;
  desc?: string;
}

export interface DevopsSettings {
  items?: DevopsPackage[] | null;
  /** Title of the agreement that the manager has to accept before paying. `url` is its web page. */
  license?: string;
  url?: string;
  /** A sentence to display that says until when the service is paid for. */
  expired_devops?: string;
}

export interface DevopsPaymentRow {
  id: number;
  title?: string;
  created_time?: string;
  channel_name?: string;
  money_title?: string;
  money?: Yuan;
}

export const devopsPageSize = 10;

/** Requests about a venue's maintenance fee. */
export const devopsService = {
  getDevopsSettings: get('config/devops-settings', { stadium_id: 0 }).returns<DevopsSettings | null>(),
  /** The response contains the order number as its `message`. */
  postDevopsOrder: post(
    'payment/stadium-devops-recharge',
    typedParams<{ stadium_id: number; fee: Yuan; count: DevopsPackage['count'] }>,
  ).returns<WechatOrder>(),
  getDevopsPayments: get('payment/list-stadium-devops', {
    stadium_id: 0,
    page: 1,
    page_size: devopsPageSize,
    pageSize: devopsPageSize,
  }).returns<{ page_list?: DevopsPaymentRow[] } | null>(),
};
