import { encode } from 'kovan-util/cipher';
import { now } from 'kovan-util/clock';
import { settings } from 'kovan-util/settings';
import { membersOf } from '../data/members';
import { newOrder, ordersOf, slotsOf } from '../data/orders';
import { newPlayer, type PlayerSeed, playersOf } from '../data/players';
import { racketsOf } from '../data/restringing';
import { pageOf, stamp } from '../replies';
import { type Call, type Routes, refuse, requireFields } from '../types';
import { perWorld, type World } from '../world';
import { addMember, countsOf, moneyOf, spendingOf } from './members';
import { costsOf } from './members/trades';
import { venueOf } from './venue';

const member = 1;
const ordinary = 2;
const addedThisMonth = 4;

/** Names that venues have given to players since the sandbox started, by venue and player id. */
const remarks = perWorld((): Record<string, string> => ({}));
/** Returns the name that the venue has given the player since the sandbox started, or `undefined`. */
export const remarkOf = (world: World, stadium_id: number, user_id: number) =>
  remarks(world)[`${stadium_id}.${user_id}`];

/** Returns the venue's players. They include its members, even those who have never booked. */
function playersAt(world: World, stadium_id: number): PlayerSeed[] {
  const known = playersOf(world).filter((one) => one.stadium_id === stadium_id);
  const ids = new Set(known.map(({ id }) => id));
  const others = membersOf(world).filter((one) => one.stadium_id === stadium_id && !ids.has(one.user_id));
  return [
    ...known,
    ...others.map(({ user_id, user_name, mobile, created_time }) =>
      newPlayer(stadium_id, { id: user_id, username: user_name, mobile, created_time }),
    ),
  ];
}

/** Returns the venue's players as its player list shows them. */
function rowsAt(world: World, stadium_id: number) {
  const members = new Map(
    membersOf(world).flatMap((one) => (one.stadium_id === stadium_id ? [[one.user_id, one]] : [])),
  );
  const bookers = new Set(ordersOf(world).map(({ user_id }) => user_id));
  return playersAt(world, stadium_id).map((player) => {
    const { id, play_count, bill_count, latest_bill_time } = player;
    const membership = members.get(id);
    const newCounts = bookers.has(id) ? countsOf(world, { stadium_id, user_id: id }) : undefined;
    return {
      ...player,
      name: membership?.name ?? player.name,
      remark_name: remarkOf(world, stadium_id, id) ?? player.remark_name,
      avatar: '',
      user_type: membership ? member : ordinary,
      vip_id: membership?.id ?? 0,
      has_vip_card: membership ? moneyOf(world, membership).has_vip_card : 0,
      created_time: membership?.created_time ?? player.created_time,
      play_count: play_count + (newCounts?.play_count ?? 0),
      bill_count: bill_count + (newCounts?.bill_count ?? 0),
      latest_bill_time: newCounts?.latest_bill_time || latest_bill_time,
    };
  });
}

type Row = ReturnType<typeof rowsAt>[number];

/**
 * Sorts by the latest booking (`order` 1 and 2), the times played (3 and 4) or the number of bookings (5 and
 * 6). Odd numbers sort in descending order, even ones in ascending order. Any other number leaves the rows as
 * they are.
 */
function sort(rows: Row[], order: number) {
  const column = (['latest_bill_time', 'play_count', 'bill_count'] as const)[Math.ceil(order / 2) - 1];
  if (!column) return rows;
  const sorted = rows.toSorted((a, b) => Number(a[column] > b[column]) - Number(a[column] < b[column]));
  return order % 2 ? sorted.reverse() : sorted;
}

const isNew = ({ created_time }: Pick<Row, 'created_time'>) => now().isSame(created_time, 'month');

const isOfType = (row: Row, type: number) =>
  type === addedThisMonth ? isNew(row) : !type || row.user_type === type;

/**
 * Returns the number of players, and how many of them are new this month, for the cards on the home screen.
 */
export function playerFigures(call: Call) {
  const everybody = playersAt(call.world, venueOf(call).id);
  return { total: everybody.length, month_new: everybody.filter(isNew).length };
}

/** Returns how many players the venue had before `time`. */
export const countPlayersBefore = (world: World, stadium_id: number, time: string) =>
  playersAt(world, stadium_id).filter(({ created_time }) => created_time < time).length;

const playerOf = (world: World, stadium_id: unknown, id: unknown) =>
  rowsAt(world, Number(stadium_id)).find((one) => one.id === Number(id)) ?? refuse('球友不存在');

/**
 * Returns the players whose ids are in the request. Refuses the request if one of them isn't a player of the
 * venue.
 */
function requestedPlayers(call: Call) {
  requireFields(call.params, 'user_ids');
  const { id } = venueOf(call);
  return String(call.params.user_ids)
    .split(',')
    .map((one) => playerOf(call.world, id, one));
}

/** Adds contacts to the venue's players. Returns how many of them are new. */
export function addPlayers(world: World, stadium_id: number, contacts: { name: string; mobile: string }[]) {
  const known = new Set(playersAt(world, stadium_id).map(({ mobile }) => mobile));
  const previousSize = known.size;
  for (const { name, mobile } of contacts) {
    if (!known.has(mobile))
      playersOf(world).push(newPlayer(stadium_id, { id: 200_000 + world.nextId(), name, mobile }));
    known.add(mobile);
  }
  return known.size - previousSize;
}

/** Books a court for the players in the request from 19:00 to 21:00, on the next evening when one is free. */
function gather(call: Call) {
  const players = requestedPlayers(call);
  if (players.length < 2) refuse('请至少选择2位球友');
  const { world } = call;
  const grounds = world.grounds.filter(({ stadium_id }) => stadium_id === venueOf(call).id);
  for (let daysAhead = 1; daysAhead < 8; daysAhead++) {
    const from = now().startOf('day').add(daysAhead, 'day').hour(19);
    for (const ground of grounds) {
      const rows = slotsOf(world, ground, from, from.add(2, 'hour'), ordersOf(world));
      if (!rows.length || rows.some(({ ordered }) => ordered)) continue;
      const { id, username, name, mobile } = players[0]!;
      ordersOf(world).unshift(
        newOrder(world, {
          grounds: [ground],
          player: { id, username, mobile, vip_name: name },
          settle_type: 1,
          valid_time_start: stamp(from),
          valid_time_end: stamp(from.add(2, 'hour')),
          created_time: stamp(),
          channel_code: 'un_pay',
          tag: '组局',
        }),
      );
      return;
    }
  }
  refuse('一周内没有空闲的场地');
}

export const maskMobile = (mobile: string) => mobile.replace(/^(\d{3})\d{4}/, '$1****');

export const playerRoutes: Routes = {
  'GET user/info': ({ world, params }) => {
    requireFields(params, 'id', 'stadium_id');
    const { id, username, remark_name, avatar, vip_id, mobile } = playerOf(
      world,
      params.stadium_id,
      params.id,
    );
    return { id, username, remark_name, avatar, vip_id, mobile: maskMobile(mobile) };
  },
  'POST user/extra-info': ({ world, params }) => {
    requireFields(params, 'user_id', 'stadium_id');
    if (params.card_id) return costsOf(world, Number(params.card_id));
    const venue = Number(params.stadium_id);
    const { id, play_count, bill_count, latest_bill_time } = playerOf(world, venue, params.user_id);
    const spending = spendingOf(world, { stadium_id: venue, user_id: id });
    return { play_count, bill_count, latest_bill_time, ...spending };
  },
  'POST user/remark-name': (call) => {
    requireFields(call.params, 'remark_name', 'user_id', 'vip_id');
    const { id } = playerOf(call.world, venueOf(call).id, call.params.user_id);
    remarks(call.world)[`${venueOf(call).id}.${id}`] = call.params.remark_name;
  },
  'POST user/dial-phone': ({ world, params }) => {
    if (Number(params.bill_id)) {
      const isRequested = ({ id }: { id: number }) => id === Number(params.bill_id);
      const mobile =
        ordersOf(world).find(isRequested)?.user_mobile ?? racketsOf(world).find(isRequested)?.player.mobile;
      return encode(mobile ?? refuse('订单不存在'), settings.cipherKey);
    }
    requireFields(params, 'stadium_id', 'user_id');
    return encode(playerOf(world, params.stadium_id, params.user_id).mobile, settings.cipherKey);
  },
  'POST user/tellog': ({ params }) => requireFields(params, 'stadium_id', 'to_user_id', 'phone_number'),
  'GET user/list-info': (call) => {
    const { order_type = 0, user_type = 0, search_key = '', no_secret } = call.params;
    const everybody = rowsAt(call.world, venueOf(call).id);
    const found = everybody.filter(
      (row) =>
        isOfType(row, Number(user_type)) &&
        [row.username, row.name, row.remark_name, row.mobile].some((text) => text.includes(search_key)),
    );
    const rows = pageOf(sort(found, Number(order_type)), call.params, 10);
    const vip_count = everybody.filter((row) => row.user_type === member).length;
    return {
      total: found.length,
      vip_count,
      user_count: everybody.length - vip_count,
      data: Number(no_secret) ? rows : rows.map((row) => ({ ...row, mobile: maskMobile(row.mobile) })),
    };
  },
  'POST stadium-vip/upgrade-to-vip': (call) => {
    for (const { id, stadium_id, username, name, remark_name, mobile, user_type } of requestedPlayers(call))
      if (user_type === ordinary)
        addMember(call.world, {
          stadium_id,
          user_id: id,
          name: name || remark_name,
          user_name: username,
          mobile,
        });
  },
  'POST bill/create-by-perception': gather,
};
