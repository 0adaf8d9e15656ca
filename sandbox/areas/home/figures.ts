import { dayjs, now, today } from 'kovan-util/clock';
import { type OrderSeed, ordersOf } from '../../data/orders';
import { stamp } from '../../replies';
import type { Call } from '../../types';
import { stageOf, totalsOf } from '../orders';
import { isAI, venueOf } from '../venue';

const ofVenue = (call: Call) => {
  const { id } = venueOf(call);
  return ordersOf(call.world).filter(({ stadium_id }) => stadium_id === id);
};

const isValid = ({ bill_status }: OrderSeed) => bill_status === 1;
const isManual = ({ settle_type }: OrderSeed) => settle_type === 4;
const isByCard = ({ channel_code }: OrderSeed) => channel_code === 'stadium_balance';
const isOutside = ({ channel_code }: OrderSeed) => channel_code === 'off_line';
const isUnpaid = ({ paid_time }: OrderSeed) => !paid_time;

const madeOn = (orders: OrderSeed[], date: string) =>
  orders.filter(({ created_time }) => created_time.startsWith(date));
const playedOn = (orders: OrderSeed[], date: string) =>
  orders.filter((order) => isValid(order) && order.valid_time_start.startsWith(date));
const thisMonth = () => now().format('YYYY-MM');

/** What was received for an order, which staff may have entered; its price while it is unpaid. */
const amountOf = (order: OrderSeed): number => (isUnpaid(order) ? order.cost : (order.money ?? order.cost));

/** Amount and number of some orders under the names that a reply has for them. */
const figures = (orders: OrderSeed[], amount: string, count: string) => {
  return { [amount]: orders.reduce((sum, order) => sum + amountOf(order), 0), [count]: orders.length };
};

/** Orders that staff have added, by how they were paid. */
const manualFigures = (orders: OrderSeed[]) => {
  const manual = orders.filter(isManual);
  const paid = manual.filter((order) => !isUnpaid(order));
  return {
    ...figures(manual.filter(isUnpaid), 'manual_unpaid', 'manual_unpaid_count'),
    ...figures(paid.filter(isOutside), 'manual_paid', 'manual_paid_count'),
    ...figures(
      paid.filter((order) => !isOutside(order)),
      'manual_paid_kovan',
      'manual_paid_kovan_count',
    ),
  };
};

export function todayBill(call: Call) {
  const orders = madeOn(ofVenue(call), today()).filter(isValid);
  const byPlayers = orders.filter((order) => !isManual(order) && !isByCard(order));
  const sales = { recharge_total: 50000, recharge_count: 1 };
  const { total_cost, total_counts } = totalsOf(byPlayers);
  return {
    turnover_total: total_cost + sales.recharge_total,
    turnover_count: total_counts + sales.recharge_count,
    ...sales,
    ...figures(byPlayers, 'bill_total', 'bill_count'),
    ...figures(orders.filter(isByCard), 'bill_card_total', 'card_bill_count'),
    ...manualFigures(orders),
    player_count: new Set(orders.map(({ user_mobile }) => user_mobile)).size,
  };
}

export function todayPlay(call: Call) {
  const orders = playedOn(ofVenue(call), today());
  const at = (stage: number) => orders.filter((order) => stageOf(order) === stage);
  const grounds = (some: OrderSeed[]) => some.reduce((sum, { ground_ids }) => sum + ground_ids.length, 0);
  const [coming, playing, over] = [at(1), at(2), at(4)];
  return {
    ...figures(orders, 'total_fee', 'total_count'),
    ...figures(coming, 'unstart_fee', 'unstart_count'),
    ...figures(playing, 'playing_fee', 'playing_count'),
    ...figures(over, 'end_fee', 'end_count'),
    user_count: 4 * grounds(playing),
    user_flow_count: 4 * grounds([...playing, ...over]),
  };
}

/** What the venue earned this month in hours that would have stayed empty. */
export function aiEarning(call: Call) {
  const orders = ofVenue(call).filter(
    (order) => isValid(order) && order.settle_type === 5 && order.created_time.startsWith(thisMonth()),
  );
  const { total_settle, total_counts } = totalsOf(orders);
  const payment_save = isAI(call) ? 480000 : 0;
  return {
    total: total_settle + payment_save,
    pure_earning: total_settle,
    payment_save,
    bill_earning: total_settle,
    bill_count: total_counts,
    members_payment: 0,
  };
}

export function bills(call: Call) {
  const orders = ofVenue(call);
  const count = (date: string, status: number) =>
    madeOn(orders, date).filter(({ bill_status }) => bill_status === status).length;
  return {
    today_count: count(today(), 1),
    today_cancel: count(today(), 3),
    month_count: count(thisMonth(), 1),
    month_cancel: count(thisMonth(), 3),
    has_new: true,
  };
}

export function settlement(call: Call) {
  const orders = ofVenue(call).filter(
    (order) => isValid(order) && !isManual(order) && order.valid_time_start.startsWith(thisMonth()),
  );
  const isOver = (order: OrderSeed) => stageOf(order) === 4;
  return {
    method: isAI(call) ? -2 : 0,
    money: totalsOf(orders.filter(isOver)).total_settle,
    settled_money: totalsOf(orders.filter((order) => !isOver(order))).total_settle,
    setting_status: 1,
    title: now().format('YYYY.MM.DD'),
  };
}

export const businessTime = (call: Call) => {
  const { business_clock_start: start, business_clock_end: end } = venueOf(call);
  return { is_ai: isAI(call), hours: end - start, times: [`${start}:00-${end}:00`] };
};

export function situation(call: Call) {
  const date = call.params.date || today();
  const orders = playedOn(ofVenue(call), date);
  const taken = (hour: number) => {
    const time = stamp(dayjs(date).startOf('day').add(hour, 'hour'));
    return orders.filter(
      ({ valid_time_start, valid_time_end }) => valid_time_start <= time && valid_time_end > time,
    );
  };
  const received = orders.filter((order) => !isUnpaid(order));
  return {
    graph: Object.fromEntries(Array.from({ length: 24 }, (_, hour) => [hour, taken(hour).length])),
    ...figures(received, 'total_receive', 'total_receive_count'),
    ...figures(received.filter(isManual), 'manual_receive', 'manual_receive_count'),
    ...figures(
      received.filter((order) => !isManual(order)),
      'kovan_receive',
      'kovan_receive_count',
    ),
    ...figures(orders.filter(isManual), 'manual_total_fee', 'manual_total_count'),
    ...manualFigures(orders),
  };
}

/** Orders of today whose players haven't heard from the venue. */
export const unspoken = (call: Call) => ({
  total: playedOn(ofVenue(call), today()).filter(({ is_talk }) => !is_talk).length,
});

export const income = (call: Call) => ({
  total: totalsOf(madeOn(ofVenue(call), thisMonth()).filter(isValid)).total_cost,
});
