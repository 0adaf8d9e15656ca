import { eventBus } from 'kovan-util/eventBus';
import { get, post, typedParams } from 'kovan-util/service';
import { reloadHome } from '../home/reloadHome';
import { orderEvent } from '../orders/changes';

export interface BindProgressStep {
  /** Missing if the step hasn't happened yet. */
  id?: number;
  created_time?: string;
  /** 1: done. */
  status?: number;
  description: string;
}

/** An order to restring a player's racket. Money is in fen. */
export interface BindOrder {
  id: number;
  stadium_id: number;
  username: string;
  /** Storage path of the picture. */
  user_avatar?: string;
  user_mobile?: string;
  /** State of the order. If `bindStates` doesn't list it, the venue is waiting for the player. */
  bind_status?: number;
  status_desc?: string;
  status_color?: string;
  product_name?: string;
  pulling_force?: string;
  cost?: number;
  created_time: string;
  days?: number;
  /** Number of the cabinet door behind which the racket is. */
  sale_number?: string;
  remark?: string;
  progress?: BindProgressStep[] | null;
  progress_title?: string;
}

/** A type of restringing that players can order. */
export interface StadiumProduct {
  id: number;
  stadium_id: number;
  name: string;
  /** Price in fen. */
  cost: number;
  /**
   * Days that the work takes. Like `description`, this is set once for the whole venue and repeated in every
   * product.
   */
  days: number;
  description: string;
}

export interface CabinetDoor {
  id: number;
  name: string;
  /** Id of the order whose racket is behind the door; 0 if the door is free. */
  bill_id: number;
}

interface DoorPage {
  all_count: number;
  unused_count: number;
  inused_count: number;
  data?: CabinetDoor[] | null;
}

/**
 * A restringing order of a WeChat venue. Such venues have no cabinet for rackets, and their managers enter
 * the orders by hand.
 */
export interface WireBillOrder {
  id: number;
  stadium_id: number;
  username: string;
  mobile: string;
  user_avatar?: string;
  wire_name: string;
  /** String tension in pounds. */
  size: string;
  /** Price in fen. */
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
  getBillList: get('bill/list', orderQuery).returns<{ page_list?: BindOrder[] | null } | null>(),
  getBillDetail: get('bill/info', (id: number) => ({ id })).returns<BindOrder>(),
  /** Opens the cabinet door of an order. */
  postDoorOpen: post('local/door-open', (bill_id = 0, isReOpen = 0) => ({ bill_id, is_reopen: isReOpen })),
  postNoticePlayer: post('bill/notice-player-for-bind-wire', (id: number) => ({ id })),
  /** Turns off the cabinet's alarm. */
  postLocalCloseAlarm: post('local/close-alarm'),
  /** Ends an order, which also frees its cabinet door. */
  postEndBill: post('bill/end-by-manager', (bill_id: number) => ({ bill_id })),

  getEquipmentSaleCounterList: get('equipment-sale-counter/list-door', {
    stadium_id: 0,
    type: -1,
    search_value: '',
    page: 1,
    page_size: doorsPerPage,
  }).returns<DoorPage | null>(),
  /**
   * Opens a cabinet door, given the door's own id instead of an order's. Never retry or prefetch this, even
   * though it is a GET request.
   */
  getEquipmentSaleCounterOpen: get('equipment-sale-counter/open-door', (id: number) => ({ id })).returns<
    string | null
  >(),

  getStadiumProductList: get('stadium-product/list', {
    stadium_id: 0,
    product_type: 0,
    page: 1,
    page_size: 6,
  }).returns<StadiumProduct[] | null>(),
  getStadiumProductInfo: get('stadium-product/info', byId).returns<StadiumProduct | null>(),
  postStadiumProductAdd: post('stadium-product/add', (product: Omit<StadiumProduct, 'id'>) => ({
    ...product,
    type: 0,
  })).returns<StadiumProduct>(),
  postStadiumProductEdit: post('stadium-product/edit', typedParams<Omit<StadiumProduct, 'stadium_id'>>),
  postStadiumProductDel: post('stadium-product/del', byId),
  postStadiumProductComplete: post('stadium-product/complete', { stadium_id: 0, days: 2, description: '' }),

  getWireBillList: get('wire-bill/list', orderQuery).returns<{ data?: WireBillOrder[] | null } | null>(),
  postWireBillAdd: post('wire-bill/add', typedParams<NewWireBill>),
  postWireBillDelete: post('wire-bill/delete', typedParams<{ id: number; stadium_id: number }>),
};

/** Events that make lists of restringing orders reload. */
export const bindEvents = {
  /**
   * For orders placed by players. The servers report them like any other order, so their lists reload on the
   * event for all orders.
   */
  orders: orderEvent,
  manualOrders: 'onRefreshWechatStadiumBindRecordList',
};

/**
 * Call this after changing a restringing order that was entered by hand. Reloads the list of these orders,
 * and the home screen, which shows how many there are.
 */
export function reloadManualOrders() {
  eventBus.emit(bindEvents.manualOrders);
  reloadHome();
}
