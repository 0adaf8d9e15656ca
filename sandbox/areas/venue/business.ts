import type { GroundSeed, PriceSeed } from '../../data/grounds';
import { ordersOf } from '../../data/orders';
import { listed, type VenueSeed } from '../../data/venues';
import { stamp } from '../../replies';
import { type Call, need, type Routes, refuse } from '../../types';
import { venueAllowing } from '.';
import { applicationOf, applying, faultsOf, ofVenue, textOf } from './application';

type Find = (call: Call) => VenueSeed;

function editable(call: Call): VenueSeed {
  const venue = venueAllowing(call, 'stadium-info');
  const isGettingOnline = venue.apply_status === 2 && venue.online_status < 4;
  return venue.is_wechat_stadium || isGettingOnline ? venue : refuse('请联系客服申请修改');
}

/** The list replaces the venue's grounds, in its order. One that is left out goes, unless somebody has booked it. */
const saveGrounds = (find: Find) => (call: Call) => {
  need(call.params, 'grounds', 'is_online');
  const { world } = call;
  const venue = find(call);
  const former = ofVenue(world.grounds, venue);
  const given: Partial<GroundSeed>[] = JSON.parse(call.params.grounds);
  const names = new Set(given.map(({ name }) => name).filter(Boolean));
  if (!given.length || names.size < given.length) refuse('片场名称不能为空或重复');
  if (given.some(({ id }) => id && !former.some((ground) => ground.id === id)))
    refuse('片场已被他人修改，请重新进入营业信息');

  const coming = ordersOf(world).filter((order) => order.bill_status === 1 && order.valid_time_end > stamp());
  const gone = former.filter(({ id }) => !given.some((ground) => ground.id === id));
  const booked = gone.find(({ id }) => coming.some(({ ground_ids }) => ground_ids.includes(id)));
  if (booked) refuse(`${booked.name}还有未结束的订单，不能删除`);

  const saved = given.map(({ id, name }, sn) => ({
    id: id || world.nextId(),
    stadium_id: venue.id,
    name: name!,
    sn,
  }));
  world.grounds = [...world.grounds.filter((ground) => !former.includes(ground)), ...saved];
  for (const price of world.prices)
    price.grounds = price.grounds.filter((id) => !gone.some((ground) => ground.id === id));
  venue.ground_count = saved.length;
  return saved;
};

const isWhole = (value: number, least: number, most = Number.MAX_SAFE_INTEGER) =>
  Number.isInteger(value) && value >= least && value <= most;

function checkPrice({ price_type, weeks, hour_from, hour_to, grounds, price }: PriceSeed, own: GroundSeed[]) {
  if (!isWhole(price_type, 0, 1) || !isWhole(price, 0)) refuse('价格错误');
  if (!weeks.length || !weeks.every((day) => isWhole(day, 0, 6))) refuse('星期错误');
  if (!isWhole(hour_from, 0, 23) || !isWhole(hour_to, hour_from, 24)) refuse('时段错误');
  if (!grounds.length || !grounds.every((id) => own.some((ground) => ground.id === id)))
    refuse('片场已被他人修改，请重新进入营业信息');
}

const clock = (hour: number) => `${String(hour).padStart(2, '0')}:00`;

/** The prices replace the venue's; it is open from the first to the last hour that has one. */
function setPrices({ world, params }: Call, venue: VenueSeed) {
  const grounds = ofVenue(world.grounds, venue);
  const prices: PriceSeed[] = JSON.parse(params.stadium_prices || '[]');
  for (const price of prices) checkPrice(price, grounds);

  // The orders that the world begins with were made at the former prices.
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
    ori_business_time_desc: JSON.stringify([`${clock(start)}-${clock(end)}`]),
  });
}

function saveBusiness(call: Call) {
  const { world, params } = call;
  need(params, 'has_vip', 'ground_count', 'is_half_time', 'stadium_prices', 'is_online');
  const venue = editable(call);
  if (Number(params.ground_count) !== ofVenue(world.grounds, venue).length)
    refuse('片场已被他人修改，请重新进入营业信息');
  setPrices(call, venue);
}

/** Half of it will do, until the venue is to be listed. */
function saveApplied(call: Call) {
  const { world, params } = call;
  need(params, 'stadium_id', 'has_vip', 'is_half_time', 'is_online');
  const venue = applying(call);
  const count = Number(textOf(call, 'ground_count')) || 0;
  setPrices(call, venue);
  venue.ground_count = count;
  if (!Number(params.is_online)) return;
  const { stadium, business } = faultsOf(world, venue);
  if (stadium || business) refuse(stadium ?? business!);
  if (count !== ofVenue(world.grounds, venue).length) refuse('请先确认片场编号');
  Object.assign(venue, listed);
}

export const business: Routes = {
  'POST stadium/add-stadium-ground': saveGrounds(editable),
  'POST stadium/add-stadium-business': saveBusiness,
  'POST stadium-enter-manage/add-stadium-ground': saveGrounds(applying),
  'POST stadium-enter-manage/add-stadium-business': saveApplied,
};
