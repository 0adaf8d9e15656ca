import { encode } from 'kovan-util/cipher';
import { now } from 'kovan-util/clock';
import { settings } from 'kovan-util/settings';
import { membersOf } from '../data/members';
import { ordersOf, type Player, players } from '../data/orders';
import { pageOf, stamp } from '../replies';
import { need, type Routes, refuse } from '../types';
import { part, type World } from '../world';
import { countsOf, moneyOf, spendingOf } from './members';
import { costsOf, paidOrdersOf } from './members/trades';
import { venueOf } from './venue';

const member = 1;
const ordinary = 2;
const addedThisMonth = 4;

/** The names that the venues gave to players. */
const remarks = part((): Record<string, string> => ({}));

/** A player as a venue knows them. */
function rowOf(world: World, stadium_id: number, { id, username, mobile }: Player) {
  const kept = membersOf(world).find((one) => one.stadium_id === stadium_id && one.user_id === id);
  return {
    id,
    username,
    name: kept?.name ?? '',
    remark_name: remarks(world)[`${stadium_id}.${id}`] ?? '',
    avatar: '',
    mobile,
    user_type: kept ? member : ordinary,
    vip_id: kept?.id ?? 0,
    has_vip_card: kept ? moneyOf(world, kept).has_vip_card : 0,
    created_time: kept?.created_time ?? stamp(now().subtract((id % 6) * 20, 'day')),
    ...countsOf(world, { stadium_id, user_id: id }),
  };
}

type Row = ReturnType<typeof rowOf>;

/** Each column can be asked for from the top (1, 3, 5) or from the bottom (2, 4, 6). */
function sort(rows: Row[], order: number) {
  const column = (['latest_bill_time', 'play_count', 'bill_count'] as const)[Math.ceil(order / 2) - 1];
  if (!column) return rows;
  const sorted = rows.toSorted((a, b) => ((a[column] ?? '') < (b[column] ?? '') ? -1 : 1));
  return order % 2 ? sorted.reverse() : sorted;
}

const isOfType = (row: Row, type: number) =>
  type === addedThisMonth ? now().isSame(row.created_time, 'month') : !type || row.user_type === type;

/** Somebody who has booked, or whom a venue keeps as a member. */
function playerOf(world: World, id: unknown): Player {
  const player = players.find((one) => one.id === Number(id));
  if (player) return player;
  const kept = membersOf(world).find(({ user_id }) => user_id === Number(id)) ?? refuse('球友不存在');
  return { id: kept.user_id, username: kept.user_name, mobile: kept.mobile, vip_name: kept.name };
}

export const masked = (mobile: string) => mobile.replace(/^(\d{3})\d{4}/, '$1****');

export const playerRoutes: Routes = {
  'GET user/info': ({ world, params }) => {
    need(params, 'id', 'stadium_id');
    const row = rowOf(world, Number(params.stadium_id), playerOf(world, params.id));
    const { id, username, remark_name, avatar, vip_id, mobile } = row;
    return { id, username, remark_name, avatar, vip_id, mobile: masked(mobile) };
  },
  'POST user/extra-info': ({ world, params }) => {
    need(params, 'user_id', 'stadium_id');
    if (params.card_id) return costsOf(world, Number(params.card_id));
    const [venue, player] = [Number(params.stadium_id), playerOf(world, params.user_id)];
    const { play_count, bill_count, latest_bill_time, vip_id } = rowOf(world, venue, player);
    // A member's spending is what the trade log lists.
    if (vip_id)
      return {
        play_count,
        bill_count,
        latest_bill_time,
        ...spendingOf(world, { stadium_id: venue, user_id: player.id }),
      };
    const paid = paidOrdersOf(world, venue, player.id);
    const sum = (bills: typeof paid) => bills.reduce((fen, { cost }) => fen + cost, 0);
    const monthly_cost = sum(paid.filter(({ paid_time }) => now().isSame(paid_time, 'month')));
    return { play_count, bill_count, latest_bill_time, monthly_cost, all_cost: sum(paid) };
  },
  'POST user/remark-name': (call) => {
    need(call.params, 'remark_name', 'user_id', 'vip_id');
    const { id } = playerOf(call.world, call.params.user_id);
    remarks(call.world)[`${venueOf(call).id}.${id}`] = call.params.remark_name;
  },
  'POST user/dial-phone': ({ world, params }) => {
    if (Number(params.bill_id)) {
      const bill = ordersOf(world).find(({ id }) => id === Number(params.bill_id)) ?? refuse('订单不存在');
      return encode(bill.user_mobile, settings.cipherKey);
    }
    need(params, 'stadium_id', 'user_id');
    return encode(playerOf(world, params.user_id).mobile, settings.cipherKey);
  },
  'POST user/tellog': ({ params }) => need(params, 'stadium_id', 'to_user_id', 'phone_number'),
  'GET user/list-info': ({ world, params }) => {
    need(params, 'stadium_id');
    const { order_type = 0, user_type = 0, search_key = '', no_secret } = params;
    const venue = Number(params.stadium_id);
    const kept = membersOf(world).filter(({ stadium_id }) => stadium_id === venue);
    const ids = new Set([...players.map(({ id }) => id), ...kept.map(({ user_id }) => user_id)]);
    const everybody = [...ids].map((id) => rowOf(world, venue, playerOf(world, id)));
    const found = everybody.filter(
      (row) =>
        isOfType(row, Number(user_type)) &&
        [row.username, row.name, row.mobile].some((text) => text.includes(search_key)),
    );
    const rows = pageOf(sort(found, Number(order_type)), params, 10);
    return {
      total: found.length,
      vip_count: everybody.filter((row) => row.user_type === member).length,
      user_count: everybody.filter((row) => row.user_type === ordinary).length,
      data: Number(no_secret) ? rows : rows.map((row) => ({ ...row, mobile: masked(row.mobile) })),
    };
  },
  /** The platform has no walkthrough waiting for the venue. */
  'GET stadium-special-operation/list': ({ params }) => {
    need(params, 'stadium_id');
    return [];
  },
};
