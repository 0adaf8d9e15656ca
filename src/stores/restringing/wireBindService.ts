import { eventBus } from 'kovan-util/eventBus';
import { fields, get, post } from 'kovan-util/service';
import { reloadHome } from '../home/reloadHome';
import { orderEvent } from '../orders/changes';

export interface BindProgressStep {
  /** Only a step that has happened has one. */
  id?: number;
  created_time?: string;
  /** 1: done. */
  status?: number;
  description: string;
}

/** A racket that a player leaves to be restrung. Money is fen. */
export interface BindOrder {
  id: number;
  stadium_id: number;
  username: string;
  /** A stored path. */
  user_avatar?: string;
  user_mobile?: string;
  /** A key of `bindStates`, or a state in which the venue has nothing to do. */
  bind_status?: number;
  status_desc?: string;
  status_color?: string;
  product_name?: string;
  pulling_force?: string;
  cost?: number;
  created_time: string;
  days?: number;
  /** Of the cabinet's door behind which the racket lies. */
  sale_number?: string;
  remark?: string;
  progress?: BindProgressStep[] | null;
  progress_title?: string;
}

/** A kind of restringing that players can order. */
export interface StadiumProduct {
  id: number;
  stadium_id: number;
  name: string;
  /** Fen. */
  cost: number;
  /** These two are the venue's own; every kind carries them. */
  days: number;
  description: string;
}

export interface CabinetDoor {
  id: number;
  name: string;
  /** The order whose racket lies behind it; 0 for a free door. */
  bill_id: number;
}

interface DoorPage {
  all_count: number;
  unused_count: number;
  inused_count: number;
  data?: CabinetDoor[] | null;
}

/** An order that the manager of a WeChat venue has typed in. */
export interface WireBillOrder {
  id: number;
  stadium_id: number;
  username: string;
  mobile: string;
  user_avatar?: string;
  wire_name: string;
  /** The tension in pounds. */
  size: string;
  /** Fen. */
  money: number;
  take_time: string;
  remark: string;
  created_time: string;
  status_desc?: string;
  status_color?: string;
}

type NewWireBill = Pick<
  WireBillOrder,
  'stadium_id' | 'wire_name' | 'size' | 'money' | 'take_time' | 'username' | 'mobile' | 'remark'
>;

const ordersPerPage = 6;
export const doorsPerPage = 10;

const orderQuery = {
  stadium_id: 0,
  version: 3,
  money_type: -1,
  bill_type: 9,
  bill_stage: '21,22,23,24',
  page: 1,
  page_size: ordersPerPage,
};

const byId = (id = 0) => ({ id });

export const wireBindService = {
  getBillList: get('bill/list', orderQuery).gives<{ page_list?: BindOrder[] | null } | null>(),
  getBillDetail: get('bill/info', (id: number) => ({ id })).gives<BindOrder>(),
  /** Opens the door of that order. */
  postDoorOpen: post('local/door-open', (bill_id = 0, isReOpen = 0) => ({ bill_id, is_reopen: isReOpen })),
  postNoticePlayer: post('bill/notice-player-for-bind-wire', (id: number) => ({ id })),
  /** Silences the cabinet. */
  postLocalCloseAlarm: post('local/close-alarm'),
  /** Also releases the door. */
  postEndBill: post('bill/end-by-manager', (bill_id: number) => ({ bill_id })),

  getEquipmentSaleCounterList: get('equipment-sale-counter/list-door', {
    stadium_id: 0,
    type: -1,
    search_value: '',
    page: 1,
    page_size: doorsPerPage,
  }).gives<DoorPage | null>(),
  /** Opens that door, whatever order it belongs to. Never to be repeated or asked for ahead. */
  getEquipmentSaleCounterOpen: get('equipment-sale-counter/open-door', (id: number) => ({ id })).gives<
    string | null
  >(),

  getStadiumProductList: get('stadium-product/list', {
    stadium_id: 0,
    product_type: 0,
    page: 1,
    page_size: 6,
  }).gives<StadiumProduct[] | null>(),
  getStadiumProductInfo: get('stadium-product/info', byId).gives<StadiumProduct | null>(),
  postStadiumProductAdd: post('stadium-product/add', (product: Omit<StadiumProduct, 'id'>) => ({
    ...product,
    type: 0,
  })).gives<StadiumProduct>(),
  postStadiumProductEdit: post('stadium-product/edit', fields<Omit<StadiumProduct, 'stadium_id'>>),
  postStadiumProductDel: post('stadium-product/del', byId),
  postStadiumProductComplete: post('stadium-product/complete', { stadium_id: 0, days: 2, description: '' }),

  getWireBillList: get('wire-bill/list', orderQuery).gives<{ data?: WireBillOrder[] | null } | null>(),
  postWireBillAdd: post('wire-bill/add', fields<NewWireBill>),
  postWireBillDelete: post('wire-bill/delete', fields<{ id: number; stadium_id: number }>),
};

/** Lists that hear of changes elsewhere. */
export const bindEvents = {
  /** The platform pushes these like any other order. */
  orders: orderEvent,
  entered: 'onRefreshWechatStadiumBindRecordList',
};

/** After a change of what a WeChat venue has typed in. Its management system counts these orders. */
export function reloadEntered() {
  eventBus.emit(bindEvents.entered);
  reloadHome();
}
