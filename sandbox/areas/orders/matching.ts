import { dayjs, now } from 'kovan-util/clock';
import { equipmentOf } from '../../data/equipment';
import { type OrderSeed, ordersOf } from '../../data/orders';
import { stamp } from '../../replies';
import type { Call } from '../../types';
import type { World } from '../../world';
import { venueOf } from '../venue';

const list = (value: unknown): string[] =>
  (Array.isArray(value) ? value : String(value ?? '').split(',')).map(String).filter(Boolean);

export const numbers = (value: unknown) => list(value).map(Number);

/** Returns the stage of an order: 1 not started, 2 being played, 3 cancelled, 4 over. */
export function stageOf({ bill_status, valid_time_start, valid_time_end }: OrderSeed, time = stamp()) {
  if (bill_status === 3) return 3;
  if (time < valid_time_start) return 1;
  return time < valid_time_end ? 2 : 4;
}

/**
 * Whether it is too early to open the order's courts. They can be opened from an hour before the order
 * begins.
 */
export const isTooEarly = ({ valid_time_start }: OrderSeed) =>
  dayjs(valid_time_start).diff(now(), 'minute') > 60;

export const courtsOf = (world: World, { ground_ids }: OrderSeed) =>
  equipmentOf(world).mains.filter(({ stadium_ground_id }) => ground_ids.includes(stadium_ground_id));

/**
 * Whether the courts are open for this order. Before it begins, they may be open for the previous order, so
 * `is_open` has to be set as well.
 */
export function isOpen(world: World, order: OrderSeed) {
  const courts = courtsOf(world, order);
  return (
    courts.length > 0 &&
    courts.every(({ status }) => status) &&
    (stageOf(order) === 2 || Boolean(order.is_open))
  );
}

/** Returns the order that is being played on a court. */
export const playingOn = (world: World, groundId?: number) =>
  ordersOf(world).find((order) => order.ground_ids.includes(Number(groundId)) && stageOf(order) === 2);

/**
 * Whether a time is in the period. `to` is excluded if it is the start of the next period, and included if it
 * is the last second (`:59`).
 */
export const isInPeriod = (time: string, from?: string, to?: string) =>
  (!from || time >= from) && (!to || time < to || (time === to && to.endsWith(':59')));

/** Returns the payment number under which statements list the order. */
export const tradeNumberOf = ({ bill_code }: OrderSeed) => `4200${bill_code.slice(2)}`;

const matchesSearch = (order: OrderSeed, word: string) =>
  tradeNumberOf(order) === word ||
  [order.username, order.vip_name, order.user_mobile, order.bill_code].some((text) => text?.includes(word));

/**
 * Whether the requested kinds mean "all orders that players pay for". Lists send 1 (ordinary) and 7 (club)
 * together for that. Manual orders aren't among them, unless a membership card paid.
 */
const includesPlayerOrders = (kinds: number[]) => kinds.includes(1) && kinds.includes(7);

const isOfKind = ({ settle_type, channel_code }: OrderSeed, kinds: number[]) =>
  kinds.includes(settle_type) ||
  (includesPlayerOrders(kinds) && (settle_type !== 4 || channel_code === 'stadium_balance'));

/**
 * Whether the order is for added or idle hours. These belong to the platform, so the venue's own cards can't
 * pay for them.
 */
const hasKovanTime = ({ settle_type }: OrderSeed) => [2, 5, 6].includes(settle_type);

/**
 * Whether the order has a chat between its players and the venue. Only orders that players have booked
 * themselves have one.
 */
const hasChat = ({ deal_by }: OrderSeed) => deal_by === 1;

/** Whether a value passes a filter: 1 asks for true, 0 for false, and anything else accepts both. */
const passesFilter = (filter: unknown, value: unknown) => String(filter) !== (value ? '0' : '1');

/**
 * Returns the payment filter of a request. If the request has a `version`, that is `pay_status`. In older
 * requests, 0 means "any", and `is_pay` can be set instead.
 */
const payStatusOf = ({ version, pay_status, is_pay }: Call['params']) =>
  version ? pay_status : Number(pay_status) || Number(is_pay) ? 1 : '';

const compareBy =
  (field: 'created_time' | 'valid_time_start' | 'is_talk', sign: 1 | -1) =>
  (one: OrderSeed, other: OrderSeed) =>
    sign * String(one[field]).localeCompare(String(other[field]));

const comparators: Record<number, (one: OrderSeed, other: OrderSeed) => number> = {
  1: compareBy('created_time', -1),
  2: compareBy('created_time', 1),
  3: compareBy('valid_time_start', -1),
  4: compareBy('valid_time_start', 1),
  5: compareBy('is_talk', -1),
  6: compareBy('is_talk', 1),
};

/** Returns the venue's orders that match a request's filters. Empty fields are ignored. */
export function matchingOrders(call: Call, params = call.params): OrderSeed[] {
  const { id } = venueOf(call);
  const codesIn = (...values: unknown[]) => values.map((value) => numbers(value).filter(Boolean));
  const [kinds] = codesIn(params.bill_type, params.settle_type).filter(({ length }) => length);
  const [stages] = codesIn(params.bill_stage, params.stage).filter(({ length }) => length);
  const [codes, otherCodes] = [list(params.channel_code), list(params.un_channel_code)];
  const matchesField = (field: string, value: unknown) =>
    !Number(params[field]) || Number(params[field]) === value;
  const time = stamp();
  return ordersOf(call.world)
    .filter(
      (order) =>
        order.stadium_id === id &&
        isInPeriod(order.created_time, params.created_time_start, params.created_time_end) &&
        isInPeriod(order.valid_time_start, params.valid_time_start, params.valid_time_end) &&
        (!kinds || isOfKind(order, kinds)) &&
        (!stages || stages.includes(stageOf(order, time))) &&
        (!codes.length || codes.includes(order.channel_code)) &&
        !otherCodes.includes(order.channel_code) &&
        matchesField('bill_status', order.bill_status) &&
        order.bill_status !== Number(params.un_bill_status) &&
        matchesField('deal_by', order.deal_by) &&
        passesFilter(payStatusOf(params), order.paid_time) &&
        passesFilter(params.include_kovan_time, hasKovanTime(order)) &&
        passesFilter(params.bind_status, order.settle_type === 2) &&
        passesFilter(params.is_club, order.settle_type === 7) &&
        passesFilter(params.has_talk, hasChat(order)) &&
        (!params.search_key || matchesSearch(order, params.search_key)),
    )
    .sort(comparators[Number(params.order_type)] ?? (() => 0));
}
