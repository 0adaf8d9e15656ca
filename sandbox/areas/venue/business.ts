import type { GroundSeed, PriceSeed } from '../../data/grounds';
import { ordersOf } from '../../data/orders';
import { listed, type VenueSeed } from '../../data/venues';
import { stamp } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import { venueWithPermission } from '.';
import { applicantVenue, applicationOf, applicationProblems, ofVenue, textOf } from './application';

type FindVenue = (call: Call) => VenueSeed;

function editable(call: Call): VenueSeed {
  const venue = venueWithPermission(call, 'stadium-info');
  const isGettingOnline = venue.apply_status === 2 && venue.online_status < 4;
  return venue.is_wechat_stadium || isGettingOnline ? venue : refuse('请联系客服申请修改');
}

/**
 * Returns a handler that replaces the venue's courts with the given list, in its order. The handler refuses
 * to remove a court with orders that haven't ended.
 */
const saveGrounds = (find: FindVenue) => (call: Call) => {
  requireFields(call.params, 'grounds', 'is_online');
  const { world } = call;
  const venue = find(call);
  const previousGrounds = ofVenue(world.grounds, venue);
  const newGrounds: Partial<GroundSeed>[] = JSON.parse(call.params.grounds);
  const names = new Set(newGrounds.map(({ name }) => name).filter(Boolean));
  if (!newGrounds.length || names.size < newGrounds.length) refuse('片场名称不能为空或重复');
  if (newGrounds.some(({ id }) => id && !previousGrounds.some((ground) => ground.id === id)))
    refuse('片场已被他人修改，请重新进入营业信息');

  const upcomingOrders = ordersOf(world).filter(
    (order) => order.bill_status === 1 && order.valid_time_end > stamp(),
  );
  const removedGrounds = previousGrounds.filter(({ id }) => !newGrounds.some((ground) => ground.id === id));
  const booked = removedGrounds.find(({ id }) =>
    upcomingOrders.some(({ ground_ids }) => ground_ids.includes(id)),
  );
  if (booked) refuse(`${booked.name}还有未结束的订单，不能删除`);

  const saved = newGrounds.map(({ id, name }, sn) => ({
    id: id || world.nextId(),
    stadium_id: venue.id,
    name: name!,
    sn,
  }));
  world.grounds = [...world.grounds.filter((ground) => !previousGrounds.includes(ground)), ...saved];
  for (const price of world.prices)
    price.grounds = price.grounds.filter((id) => !removedGrounds.some((ground) => ground.id === id));
  venue.ground_count = saved.length;
  return saved;
};

const isIntegerWithin = (value: number, min: number, max = Number.MAX_SAFE_INTEGER) =>
  Number.isInteger(value) && value >= min && value <= max;

function checkPrice(
  { price_type, weeks, hour_from, hour_to, grounds, price }: PriceSeed,
  venueGrounds: GroundSeed[],
) {
  if (!isIntegerWithin(price_type, 0, 1) || !isIntegerWithin(price, 0)) refuse('价格错误');
  if (!weeks.length || !weeks.every((day) => isIntegerWithin(day, 0, 6))) refuse('星期错误');
  if (!isIntegerWithin(hour_from, 0, 23) || !isIntegerWithin(hour_to, hour_from, 24)) refuse('时段错误');
  if (!grounds.length || !grounds.every((id) => venueGrounds.some((ground) => ground.id === id)))
    refuse('片场已被他人修改，请重新进入营业信息');
}

const clockText = (hour: number) => `${String(hour).padStart(2, '0')}:00`;

/**
 * Replaces the venue's prices, and sets its opening hours: from the first to the last hour that has a price.
 */
function setPrices({ world, params }: Call, venue: VenueSeed) {
  const grounds = ofVenue(world.grounds, venue);
  const prices: PriceSeed[] = JSON.parse(params.stadium_prices || '[]');
  for (const price of prices) checkPrice(price, grounds);

  // Create the sandbox's initial orders before the prices change: they are generated on first use, and were
  // made at the old prices.
  ordersOf(world);
  world.prices = [
    ...world.prices.filter(({ stadium_id }) => stadium_id !== venue.id),
    ...prices.map((price) => ({ ...price, id: price.id || world.nextId(), stadium_id: venue.id })),
  ];
  applicationOf(world, venue).has_vip = Number(params.has_vip);
  venue.is_half_time = Number(params.is_half_time);
  if (!prices.length) return;
  const start = Math.min(...prices.map(({ hour_from }) => hour_from));
  const end = Math.max(...prices.map(({ hour_to, min_to }) => hour_to + (min_to ? 1 : 0)));
  Object.assign(venue, {
    has_per_capital: Number(prices.some(({ price_type }) => price_type === 1)),
    business_clock_start: start,
    business_clock_end: end,
    stadium_clock_start: start,
    stadium_clock_end: end,
    ori_business_time_desc: JSON.stringify([`${clockText(start)}-${clockText(end)}`]),
  });
}

function saveBusiness(call: Call) {
  const { world, params } = call;
  requireFields(params, 'has_vip', 'ground_count', 'is_half_time', 'stadium_prices', 'is_online');
  const venue = editable(call);
  if (Number(params.ground_count) !== ofVenue(world.grounds, venue).length)
    refuse('片场已被他人修改，请重新进入营业信息');
  setPrices(call, venue);
}

/** Saves the business page of an application. It may be incomplete, unless the venue is to be listed now. */
function saveBusinessPage(call: Call) {
  const { world, params } = call;
  requireFields(params, 'stadium_id', 'has_vip', 'is_half_time', 'is_online');
  const venue = applicantVenue(call);
  const count = Number(textOf(call, 'ground_count')) || 0;
  setPrices(call, venue);
  venue.ground_count = count;
  if (!Number(params.is_online)) return;
  const { stadium, business } = applicationProblems(world, venue);
  if (stadium || business) refuse(stadium ?? business!);
  if (count !== ofVenue(world.grounds, venue).length) refuse('请先确认片场编号');
  Object.assign(venue, listed);
}

export const business: Routes = {
  'POST stadium/add-stadium-ground': saveGrounds(editable),
  'POST stadium/add-stadium-business': saveBusiness,
  'POST stadium-enter-manage/add-stadium-ground': saveGrounds(applicantVenue),
  'POST stadium-enter-manage/add-stadium-business': saveBusinessPage,
};
