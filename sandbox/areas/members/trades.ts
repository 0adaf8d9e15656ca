import { now } from 'kovan-util/clock';
import { tradeTypes } from '../../../src/stores/payments/tradeTypes';
import { changeCardBalance, isPurchase, sortNewestFirst, type TradeSeed, tradesOf } from '../../data/ledger';
import { memberCards } from '../../data/members';
import { ordersOf } from '../../data/orders';
import { pageOf } from '../../replies';
import { type Call, type Routes, refuse, requireFields } from '../../types';
import type { World } from '../../world';
import { ownTrades } from '../payments/wallet';
import { venueOf } from '../venue';
import { cardOf, endOfDay, memberOf } from './cards';

/** A person at one venue. */
export type Person = { stadium_id: number; user_id?: number };

const sum = (trades: Record<string, any>[]) => trades.reduce((fen, { fee }) => fen + fee, 0);

/**
 * Returns what was paid with a card, in total and this month, in fen. Counts purchases at the counter, and
 * orders that weren't cancelled.
 */
export function costsOf(world: World, cardId: number) {
  const paid = [
    ...ordersOf(world).filter(({ card_id, bill_status }) => card_id === cardId && bill_status === 1),
    ...tradesOf(world).filter((trade) => trade.card_id === cardId && isPurchase(trade)),
  ];
  const recent = paid.filter(({ created_time }) => now().isSame(created_time, 'month'));
  return { all_cost: sum(paid), monthly_cost: sum(recent) };
}

const channelOf = ({ channel_code = 'stadium_balance' }: TradeSeed): string => channel_code;

function matchingTrades(call: Call) {
  const { id } = venueOf(call);
  requireFields(call.params, 'user_id');
  const { user_id, card_id, channel } = call.params;
  return tradesOf(call.world).filter(
    (trade) =>
      trade.stadium_id === id &&
      trade.user_id === Number(user_id) &&
      (!Number(card_id) || trade.card_id === Number(card_id)) &&
      (!channel || channelOf(trade) === channel),
  );
}

function rowOf(world: World, trade: TradeSeed) {
  const bill = ordersOf(world).find(({ id }) => id === trade.bill_id);
  return {
    title: memberCards(world).find(({ id }) => id === trade.card_id)?.card_name,
    remark2: trade.marks,
    channel_code: channelOf(trade),
    ...trade,
    ...(bill && { bill, click: { api: 'bill/detail', page_key: 'BillDetail', param: { billId: bill.id } } }),
  };
}

/** Returns the orders that a person has paid at a venue without a membership card. */
const paidOrdersOf = (world: World, { stadium_id, user_id }: Person) =>
  ordersOf(world).filter(
    (bill) =>
      bill.stadium_id === stadium_id &&
      bill.user_id === user_id &&
      bill.bill_status === 1 &&
      bill.paid_time &&
      !bill.card_id,
  );

/**
 * Returns the sum that a person has paid at a venue without a membership card, in total and this month, in
 * fen.
 */
export function paidCostsOf(world: World, person: Person) {
  const paid = paidOrdersOf(world, person).map(({ cost: fee, paid_time }) => ({ fee, paid_time }));
  const recent = paid.filter(({ paid_time }) => now().isSame(paid_time, 'month'));
  return { all_cost: sum(paid), monthly_cost: sum(recent) };
}

const orderRows = (call: Call) =>
  paidOrdersOf(call.world, { stadium_id: venueOf(call).id, user_id: Number(call.params.user_id) })
    .filter(({ channel_code }) => !call.params.channel || channel_code === call.params.channel)
    .map((bill) => ({
      id: 90000 + bill.id,
      stadium_id: bill.stadium_id,
      type: 1,
      op: -1,
      fee: bill.cost,
      remark: '订场',
      channel_code: bill.channel_code,
      created_time: bill.paid_time,
      bill_id: bill.id,
      bill,
    }));

function rowsOf(call: Call): { op: number; fee: number }[] {
  const { world, user, params } = call;
  if (Number(params.user_id) === user.id) return ownTrades(call);
  const ofCards = matchingTrades(call).map((trade) => rowOf(world, trade));
  if (Number(params.card_id)) return ofCards;
  return sortNewestFirst([...ofCards, ...orderRows(call)]);
}

/** Routes for the history of the members' cards, and of the manager's own wallet. */
export const trades: Routes = {
  'GET trade-log/list-channel': () => [
    { id: 2, name: 'Kovan钱包支付', code: 'balance' },
    { id: 6, name: '场馆会员卡支付', code: 'stadium_balance' },
    { id: 1, name: '微信支付', code: 'wechat_app' },
  ],
  'GET trade-log/list-v2': (call) => ({
    page: Number(call.params.page) || 1,
    data: pageOf(rowsOf(call), call.params),
  }),
  'GET trade-log/in-and-out-v2': (call) => {
    const [paidIn, paidOut] = [1, -1].map((way) => sum(rowsOf(call).filter(({ op }) => op === way)));
    return { in: paidIn, out: paidOut };
  },
  /** Extends an expired card and restores the balance that it had when it expired. */
  'POST stadium-balance/time-expand': (call) => {
    const { world, params } = call;
    const { user_id } = memberOf(call);
    const expiry = tradesOf(world).find(({ id }) => id === Number(params.trade_log_id));
    if (expiry?.user_id !== user_id || expiry.type !== tradeTypes.expired || channelOf(expiry))
      return refuse('该记录不能延长');
    const card = Object.assign(cardOf(call, expiry.card_id), {
      valid_time_end: endOfDay(params.delay_to),
      status: 1,
    });
    expiry.channel_code = 'stadium_balance';
    changeCardBalance(world, card, expiry.fee, { type: 13, remark: `延长至${params.delay_to}` });
  },
};
