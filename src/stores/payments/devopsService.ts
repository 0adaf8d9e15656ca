import { fields, get, post } from 'kovan-util/service';
import type { WechatOrder } from './paymentService';

/** Yuan, unlike all other money: shown and sent as it came. */
type Yuan = number | string;

export interface DevopsPackage {
  title: string;
  money: Yuan;
  count: number | string;
  desc?: string;
}

export interface DevopsSettings {
  items?: DevopsPackage[] | null;
  /** The agreement's title and its page. */
  license?: string;
  url?: string;
  /** Until when the service is paid, as a sentence. */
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

/** The fee for a venue's maintenance. */
export const devopsService = {
  getDevopsSettings: get('config/devops-settings', { stadium_id: 0 }).gives<DevopsSettings | null>(),
  /** The reply's `message` is the order's number. */
  postDevopsOrder: post(
    'payment/stadium-devops-recharge',
    fields<{ stadium_id: number; fee: Yuan; count: DevopsPackage['count'] }>,
  ).gives<WechatOrder>(),
  getDevopsPayments: get('payment/list-stadium-devops', {
    stadium_id: 0,
    page: 1,
    page_size: devopsPageSize,
    pageSize: devopsPageSize,
  }).gives<{ page_list?: DevopsPaymentRow[] } | null>(),
};
