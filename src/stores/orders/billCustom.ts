import { timeText } from 'kovan-stadium/time';
import { Base } from 'kovan-state/Base';
import type { RouteName } from 'kovan-state/routes';
import { currentScope, ifSameScreen } from 'kovan-state/scope';
import { dayjs, now } from 'kovan-util/clock';
import {
  CHANNEL_CODE_STADIUM,
  OWNER,
  PAID,
  PAY_DEFAULT,
  STAGE_DEFAULT,
  STAGE_OVER,
  STATUS_CANCEL,
  STATUS_DEFAULT,
} from './codes';

declare module 'kovan-state/rootStore' {
  interface Stores {
    billCustom: BillCustomStore;
  }
}

type Fields = Record<string, any>;

/**
 * An amount or a count. A tap on it opens the list of the orders behind it, for which the server sends the
 * query `params`.
 */
interface Figure {
  from?: string;
  to?: string;
  params?: Fields;
  label?: string;
  name?: string;
  key?: string;
  settle?: boolean;
  route?: RouteName;
}

const defaults = {
  stadium_id: 0,
  deal_by: OWNER,
  is_pay: PAY_DEFAULT,
  bind_status: -1,
  stage: STAGE_DEFAULT,
  created_time_start: '',
  created_time_end: '',
  channel_code: [],
  un_bill_status: STATUS_DEFAULT,
};

/** Formats a time, by default the current one. */
const formatTime = (time?: string) => timeText(time ? dayjs(time) : now());

const periodOf = ({ valid_time_start, valid_time_end }: Fields) => ({
  valid_time_start: formatTime(valid_time_start),
  valid_time_end: formatTime(valid_time_end),
});

const feeKeys = ['cost_sms', 'cost_pay'];
const feeRoute = 'SettledAccountDetailForSMSFee';

/**
 * Opens the list of orders behind an amount or a count, or a single order. Each method returns a tap handler.
 */
export class BillCustomStore extends Base {
  #openList(route: RouteName = 'CustomBill', fields: Fields = {}, title = '') {
    const params = { ...defaults, stadium_id: currentScope().venue, ...fields };
    // Use `open`: unlike `navigate`, it doesn't go back to an earlier list of the same type. One list can
    // lead to another, through an order or a fee.
    this.rootStore.nav.open(route, { params, title });
  }

  billDetail(id: number | string = 0, params: Fields = {}) {
    const open = async () => {
      const { nav, permission } = this.rootStore;
      // Check the permission here, because `push` doesn't.
      if (await ifSameScreen(permission.allows('stadium-bill-manage')))
        nav.push('BillDetail', { ...params, billId: id });
    };
    return () => {
      if (!Number(id)) return this.rejectWith('订单不存在', 'fail');
      return this.fetchWith('billDetail', { message: '加载中...', callback: open }).catch((cause) =>
        this.rejectWith(cause, 'fail'),
      );
    };
  }

  toBillList(from?: string, to?: string, fields: Fields = {}, title = '') {
    return () => {
      const period = periodOf({ valid_time_start: from, valid_time_end: to });
      this.#openList(fields.route, { ...period, ...fields }, title);
    };
  }

  stadiumRecharge(from?: string, to?: string) {
    return () =>
      this.#openList(
        'RechargeList',
        {
          from_time: formatTime(from),
          to_time: formatTime(to),
          deal_by: OWNER,
          is_pay: PAID,
          stage: STAGE_OVER,
          un_bill_status: STATUS_CANCEL,
          un_channel_code: CHANNEL_CODE_STADIUM,
        },
        '会员卡销售订单',
      );
  }

  toBillListOrRecharge({ from, to, params = {}, label, name, settle = false }: Figure) {
    if (name === 'vip_card_sale') {
      return this.stadiumRecharge(params.from_time || from, params.end_time || to);
    }
    return this.toList({ params, label, settle, route: params.route || 'CustomBill' });
  }

  toList({ params = {}, label, settle = false, route = 'BillListForEarning' }: Figure) {
    return () => this.#openList(route, { ...params, route, settle, ...periodOf(params) }, label);
  }

  toListForWaitingSettle({ key = '', ...figure }: Figure) {
    const route = feeKeys.includes(key) ? feeRoute : 'BillListForWaitingSettle';
    return this.toList({ ...figure, route });
  }

  toListForHistorySettle({ key = '', label = '', ...figure }: Figure) {
    const { params = {} } = figure;
    if (params.id) return this.billDetail(params.id, params);
    const route = feeKeys.includes(key) ? feeRoute : 'BillListForHistorySettle';
    // Remove the number in brackets, which only applies to the statement.
    return this.toList({ ...figure, route, label: label.replace(/（.*?）/, '') });
  }

  toListForFinance(figure: Figure) {
    return this.toList({ ...figure, route: 'BillListForFinance' });
  }
}
