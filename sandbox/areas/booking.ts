import { dayjs, now } from 'kovan-util/clock';
import { settings } from 'kovan-util/settings';
import type { GroundSeed } from '../data/grounds';
import { type OrderSeed, ordersOf, priceOf, type Row, slotHoursOf, slotsOf } from '../data/orders';
import type { VenueSeed } from '../data/venues';
import { stamp } from '../replies';
import { type Call, type Routes, requireFields } from '../types';
import type { World } from '../world';
import { isAI, venueOf } from './venue';

const groundsOf = (world: World, venue: VenueSeed) =>
  world.grounds.filter(({ stadium_id }) => stadium_id === venue.id);

const ordersOn = (world: World, venue: VenueSeed, from: string, to: string): OrderSeed[] =>
  ordersOf(world).filter(
    ({ stadium_id, valid_time_start, valid_time_end }) =>
      stadium_id === venue.id && valid_time_start < to && valid_time_end > from,
  );

/** Returns the slots of a day, each with the number of courts that are still free. */
function slots(call: Call) {
  requireFields(call.params, 'date');
  const { world } = call;
  const venue = venueOf(call);
  const step = slotHoursOf(venue);
  const day = dayjs(call.params.date).startOf('day');
  const orders = ordersOn(world, venue, day.format('YYYY-MM-DD'), day.add(1, 'day').format('YYYY-MM-DD'));
  const rows = groundsOf(world, venue).flatMap((ground) =>
    slotsOf(world, ground, day, day.add(1, 'day'), orders),
  );
  const entries = Array.from({ length: 24 / step }, (_, code) => {
    const date_time = stamp(day.add(code * step, 'hour'));
    const offered = rows.filter((row) => row.valid_time_start === date_time);
    const priceTypes = [...new Set(offered.map(({ price_type }) => price_type))].sort();
    return {
      time_code: code,
      time_type: 0,
      date_time,
      is_half_time: step === 0.5 ? 1 : 0,
      hold_type: 0,
      avaliable: offered.length ? 1 : 0,
      leave_count: offered.filter(({ ordered }) => !ordered).length,
      price_type: priceTypes[0] ?? 0,
      price_types: priceTypes.length ? priceTypes : [0],
      price: offered[0]?.price ?? 0,
      order_info: null,
    };
  });
  return Object.fromEntries(entries.map((entry) => [entry.time_code, entry]));
}

export interface Offer {
  can_be_ordered: boolean;
  real_fee: number;
  price_type: 0 | 1;
  list?: Row[];
}

/**
 * Returns a court's price from `start` to `end`, and whether it can be booked for that period. For this, all
 * of its slots must be free and sold in the same way, per hour or per person, and the period must not be
 * over.
 */
export function offerOf(
  world: World,
  venue: VenueSeed,
  ground: GroundSeed,
  start: string,
  end: string,
): Offer {
  const [from, to] = [dayjs(start), dayjs(end)];
  const list = slotsOf(world, ground, from, to, ordersOn(world, venue, start, end));
  const slotCount = Math.ceil(to.diff(from, 'minute') / (60 * slotHoursOf(venue)));
  const price_type = list[0]?.price_type ?? 0;
  const isFree = list.every((row) => !row.ordered && row.price_type === price_type);
  return {
    can_be_ordered: slotCount > 0 && list.length >= slotCount && isFree && to.isAfter(now()),
    real_fee: priceOf(list),
    price_type,
    ...(list.length && { list }),
  };
}

/**
 * Returns the start and end that a request asks for. Older screens send an hour and a duration, newer ones
 * both times.
 */
export function periodOf({ date, hour_start, hour_last, start_time, end_time }: Record<string, any>) {
  const at = (hour: number) => stamp(dayjs(date).startOf('day').add(hour, 'hour'));
  const start = start_time || at(Number(hour_start) || 0);
  return [start, end_time || (start_time ? start : at(Number(hour_start) + Number(hour_last)))] as const;
}

function offers(call: Call) {
  requireFields(call.params, 'date');
  const venue = venueOf(call);
  const [start, end] = periodOf(call.params);
  return Object.fromEntries(
    groundsOf(call.world, venue).map((ground) => [ground.id, offerOf(call.world, venue, ground, start, end)]),
  );
}

/** Returns the coming days, each with the number of slots that are sold per person and by the hour. */
function week(call: Call) {
  requireFields(call.params, 'date');
  const venue = venueOf(call);
  const grounds = groundsOf(call.world, venue);
  return Object.fromEntries(
    Array.from({ length: 8 }, (_, index) => {
      const day = dayjs(call.params.date).startOf('day').add(index, 'day');
      const rows = grounds.flatMap((ground) => slotsOf(call.world, ground, day, day.add(1, 'day'), []));
      const count = (kind: number) => rows.filter(({ price_type }) => price_type === kind).length;
      return [day.format('YYYY-MM-DD'), { per_capital: count(1), hour_booking: count(0) }];
    }),
  );
}

export const booking: Routes = {
  'POST user/login-admin': (call) => {
    const page = call.params.menu === 'ai-broadcast-test' ? 'ai_broadcast' : 'sold_hours';
    return isAI(call) ? { murl: `${settings.website}/${page}.html` } : null;
  },
  'GET stadium-ground/week-available': week,
  'GET stadium-ground/daily-free-b': slots,
  'GET stadium-ground/daily-free-c': slots,
  'GET stadium-ground/list-for-time-block': offers,
  'GET stadium-ground/list-for-time-block-b': offers,
  'GET stadium-ground/list-for-time-block-c': offers,
};
