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

/** 1 not started, 2 playing, 3 cancelled, 4 over */
export function stageOf({ bill_status, valid_time_start, valid_time_end }: OrderSeed, time = stamp()) {
  if (bill_status === 3) return 3;
  if (time < valid_time_start) return 1;
  return time < valid_time_end ? 2 : 4;
}

/** Courts open an hour before the order begins. */
export const isTooEarly = ({ valid_time_start }: OrderSeed) =>
  dayjs(valid_time_start).diff(now(), 'minute') > 60;

export const courtsOf = (world: World, { ground_ids }: OrderSeed) =>
  equipmentOf(world).mains.filter(({ stadium_ground_id }) => ground_ids.includes(stadium_ground_id));

/** Until an order begins, its courts may be open for the one before it. */
export function isOpen(world: World, order: OrderSeed) {
  const courts = courtsOf(world, order);
  return (
    courts.length > 0 &&
    courts.every(({ status }) => status) &&
    (stageOf(order) === 2 || Boolean(order.is_open))
  );
}

/** The order that is being played on a court. */
export const playingOn = (world: World, groundId?: number) =>
  ordersOf(world).find((order) => order.ground_ids.includes(Number(groundId)) && stageOf(order) === 2);

/** A period ends before the start of the next one, or with its own last second. */
export const isIn = (time: string, from?: string, to?: string) =>
  (!from || time >= from) && (!to || time < to || (time === to && to.endsWith(':59')));

/** Of its payment: statements name an order by it. */
export const tradeNumberOf = ({ bill_code }: OrderSeed) => `4200${bill_code.slice(2)}`;

const hasWord = (order: OrderSeed, word: string) =>
  tradeNumberOf(order) === word ||
  [order.username, order.vip_name, order.user_mobile, order.bill_code].some((text) => text?.includes(word));

/** Ordinary and club orders together are all that players pay for: what they book, and by phone what their cards pay. */
const areOfPlayers = (kinds: number[]) => kinds.includes(1) && kinds.includes(7);

const isOfKind = ({ settle_type, channel_code }: OrderSeed, kinds: number[]) =>
  kinds.includes(settle_type) ||
  (areOfPlayers(kinds) && (settle_type !== 4 || channel_code === 'stadium_balance'));

/** Added and idle hours are the platform's: the venue's own cards don't pay for them. */
const hasKovanTime = ({ settle_type }: OrderSeed) => [2, 5, 6].includes(settle_type);

/** Its players can talk with each other and with the venue: they have booked by themselves. */
const hasRoom = ({ deal_by }: OrderSeed) => deal_by === 1;

/** 1 asks for yes, 0 for no, all else for nothing. */
const fits = (asked: unknown, value: unknown) => String(asked) !== (value ? '0' : '1');

/** Lists with a `version` read `pay_status` alone. To the older ones a 0 means "any". */
const payStatusOf = ({ version, pay_status, is_pay }: Call['params']) =>
  version ? pay_status : Number(pay_status) || Number(is_pay) ? 1 : '';

const by =
  (field: 'created_time' | 'valid_time_start' | 'is_talk', sign: 1 | -1) =>
  (one: OrderSeed, other: OrderSeed) =>
    sign * String(one[field]).localeCompare(String(other[field]));

const ordering: Record<number, (one: OrderSeed, other: OrderSeed) => number> = {
  1: by('created_time', -1),
  2: by('created_time', 1),
  3: by('valid_time_start', -1),
  4: by('valid_time_start', 1),
  5: by('is_talk', -1),
  6: by('is_talk', 1),
};

/** The orders of the call's venue that a list, or a figure, asks for. An empty field asks for nothing. */
export function matching(call: Call, params = call.params): OrderSeed[] {
  const { id } = venueOf(call);
  const codesIn = (...values: unknown[]) => values.map((value) => numbers(value).filter(Boolean));
  const [kinds] = codesIn(params.bill_type, params.settle_type).filter(({ length }) => length);
  const [stages] = codesIn(params.bill_stage, params.stage).filter(({ length }) => length);
  const [codes, otherCodes] = [list(params.channel_code), list(params.un_channel_code)];
  const is = (field: string, value: unknown) => !Number(params[field]) || Number(params[field]) === value;
  const time = stamp();
  return ordersOf(call.world)
    .filter(
      (order) =>
        order.stadium_id === id &&
        isIn(order.created_time, params.created_time_start, params.created_time_end) &&
        isIn(order.valid_time_start, params.valid_time_start, params.valid_time_end) &&
        (!kinds || isOfKind(order, kinds)) &&
        (!stages || stages.includes(stageOf(order, time))) &&
        (!codes.length || codes.includes(order.channel_code)) &&
        !otherCodes.includes(order.channel_code) &&
        is('bill_status', order.bill_status) &&
        order.bill_status !== Number(params.un_bill_status) &&
        is('deal_by', order.deal_by) &&
        fits(payStatusOf(params), order.paid_time) &&
        fits(params.include_kovan_time, hasKovanTime(order)) &&
        fits(params.bind_status, order.settle_type === 2) &&
        fits(params.is_club, order.settle_type === 7) &&
        fits(params.has_talk, hasRoom(order)) &&
        (!params.search_key || hasWord(order, params.search_key)),
    )
    .sort(ordering[Number(params.order_type)] ?? (() => 0));
}
