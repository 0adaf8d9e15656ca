import { dayjs, now } from 'kovan-util/clock';
import { type ClubSeed, clubsOf } from '../data/clubs';
import { type OrderSeed, ordersOf } from '../data/orders';
import { playersOf } from '../data/players';
import { players } from '../data/regulars';
import { guestsOf, orderRoom, playerIdOf } from '../data/rooms';
import { hub } from '../messaging/hub';
import { say, tell } from '../messaging/write';
import { pageOf } from '../replies';
import { type Call, need, open, type Routes, refuse } from '../types';
import { part, type World } from '../world';

/** The numbers that each manager has uploaded. */
const phoneBooks = part(() => new Map<number, string[]>());

function orderOf({ world, params }: Call, id: unknown = params.id): OrderSeed {
  return ordersOf(world).find((one) => one.id === Number(id)) ?? refuse('订单不存在');
}

const profile = (world: World, id: number) => {
  const user = world.users.find((one) => playerIdOf(one.id) === id);
  if (user) return { id, username: user.username, mobile: user.mobile, avatar: '' };
  const player = playersOf(world).find((one) => one.id === id);
  return (
    player && {
      id,
      username: player.username,
      mobile: player.mobile,
      avatar: id % 3 ? '' : `/avatars/${id}.jpg`,
    }
  );
};

const profiles = (world: World, ids: number[]) => ids.flatMap((id) => profile(world, id) ?? []);

/** What the player who has booked does in the room that was opened last; in a club one of its members speaks. */
const deeds: Record<string, (world: World, place: Opened, text: string) => unknown> = {
  说话: (world, { order, club }, text) =>
    say(
      world,
      hub(world).opened,
      String(order?.user_id ?? club!.members[1]?.user_id ?? refuse('俱乐部还没有成员')),
      text || '你好，馆长',
    ),
  屏蔽馆长: (world, place) => mute(world, place, 1),
  解除屏蔽: (world, place) => mute(world, place, 0),
};

export const playerDeeds = Object.keys(deeds);

interface Opened {
  order?: OrderSeed;
  club?: ClubSeed;
}

function openedIn(world: World): Opened {
  const { opened } = hub(world);
  const order = ordersOf(world).find(({ id }) => opened === `bill-${id}`);
  const club = clubsOf(world).find(({ session_id }) => opened === session_id);
  return order || club ? { order, club } : refuse('请先在手机里打开一个订单的球友互动，或者一个俱乐部');
}

function mute(world: World, { order }: Opened, manager_forbidden: number) {
  if (!order) return refuse('俱乐部的成员不能屏蔽馆长');
  order.manager_forbidden = manager_forbidden;
  const status = manager_forbidden ? 'manager_forbidden' : 'remove_manager_forbidden';
  tell(world, orderRoom(world, order), { from: String(order.user_id), type: 'system', status });
}

const groupOf = (call: Call) => orderOf(call, call.params.group_id);
const playing = (call: Call) => guestsOf(call.world, groupOf(call));
const named = ({ params }: Call): number[] => {
  need(params, 'members');
  return params.members.split(',').map(Number);
};
const speak = (call: Call, text: string) =>
  say(call.world, orderRoom(call.world, groupOf(call)), String(playerIdOf(call.user.id)), text);

/** The players' side: the rooms of orders, and who plays with whom. */
export const chat: Routes = {
  'POST sandbox/chat': open(({ world, params }) => {
    const { deed, text } = params;
    if (!Object.hasOwn(deeds, deed)) refuse('没有这个操作');
    deeds[deed]!(world, openedIn(world), text);
    return { done: true };
  }),
  'GET c/talk/group-info': (call) => {
    need(call.params, 'group_id');
    const { world, user } = call;
    const order = orderOf(call, call.params.group_id);
    const { stadium_id, user_id, username, valid_time_end } = order;
    return {
      id: 70_000 + order.id,
      business_id: order.id,
      session_id: orderRoom(world, order),
      stadium_id,
      user_id,
      username,
      valid_time_end,
      manager_name: user.username,
      manager_forbidden: order.manager_forbidden ?? 0,
      member_count: guestsOf(world, order).length + 2,
    };
  },
  'GET c/talk/system-enter': (call) => {
    need(call.params, 'group_id', 'from_source');
    const order = orderOf(call, call.params.group_id);
    const { from_source } = call.params;
    order.is_talk = 1;
    tell(call.world, orderRoom(call.world, order), {
      from: String(playerIdOf(call.user.id)),
      type: 'system',
      status: 'enter',
      from_source,
      extra_data: { from_source },
    });
  },
  'POST c/talk/group-member-add': (call) => void playing(call).push(...named(call)),
  'POST c/talk/group-member-del': (call) => {
    const ids = playing(call);
    ids.splice(0, ids.length, ...ids.filter((id) => !named(call).includes(id)));
  },
  'GET c/talk/group-member-list': (call) => profiles(call.world, playing(call)),
  'POST c/talk/save-nickname': ({ params, user }) => {
    need(params, 'nickname');
    user.username = params.nickname;
  },
  'GET c/talk/manager-disable': (call) => mute(call.world, { order: groupOf(call) }, 1),
  'GET c/talk/manager-enable': (call) => mute(call.world, { order: groupOf(call) }, 0),
  'POST c/talk/cant-not-go': (call) => void speak(call, '我去不了了'),
  'POST c/talk/quick-action': (call) => void speak(call, call.params.text),
  'GET c/bill/join-invite': (call) => {
    need(call.params, 'is_join');
    orderOf(call, call.params.bill_id);
  },
  'POST c/bill/update-bill-talk-session': (call) => {
    need(call.params, 'talk_session_id');
    orderOf(call, call.params.bill_id);
  },
  'POST c/bill/update-talk-active': (call) => void orderOf(call),
  'POST c/user/update-latest-talk-time': (call) => {
    need(call.params, 'stadium_id');
    orderOf(call, call.params.bill_id);
  },
  'GET c/stadium/info': ({ world, params }) => world.venue(params.id) ?? refuse('场馆不存在'),
  'GET c/user/search': ({ world, params }) => {
    const found = playersOf(world).filter(({ username, mobile }) =>
      [username, mobile].some((text) => text.includes(params.search_key ?? '')),
    );
    return profiles(
      world,
      pageOf(found, params).map(({ id }) => id),
    );
  },
  'GET c/bill/info': (call) => {
    const order = orderOf(call);
    const isOver = dayjs(order.valid_time_end).add(6, 'hour').isBefore(now());
    return {
      ...order,
      talk_status: order.talk_status ?? (isOver ? 2 : 1),
      manager_users: [{ id: playerIdOf(call.user.id), is_main: 1 }],
    };
  },
  'POST c/bill/invite': (call) => {
    need(call.params, 'id', 'mobiles');
    const { world } = call;
    const order = orderOf(call);
    const invited = playersOf(world).filter(({ mobile }) => call.params.mobiles.includes(mobile));
    const known = guestsOf(world, order);
    const ids = [...new Set(invited.map(({ id }) => id))];
    known.push(...ids.filter((id) => !known.includes(id)));
    return Object.fromEntries(ids.map((id) => [String(id), String(id)]));
  },
  'GET c/user/list-by-bill': (call) => {
    need(call.params, 'bill_id');
    const order = orderOf(call, call.params.bill_id);
    return profiles(call.world, [order.user_id, ...guestsOf(call.world, order)]);
  },
  'GET c/user/list-by-ids': ({ world, params }) => {
    need(params, 'ids');
    return profiles(world, [params.ids].flat().map(Number));
  },
  'GET c/user/list-recent-play-with': ({ world }) =>
    profiles(
      world,
      players.map(({ id }) => id),
    ),
  'POST c/user-contact/save': ({ world, user, params }) => {
    need(params, 'contacts');
    phoneBooks(world).set(
      user.id,
      params.contacts.map(({ mobile }: { mobile: string }) => mobile),
    );
  },
  'GET c/user/list-by-contacts': ({ world, user }) => {
    const mobiles = phoneBooks(world).get(user.id) ?? [];
    const found = playersOf(world).filter(({ mobile }) => mobiles.includes(mobile));
    return profiles(world, [...new Set(found.map(({ id }) => id))]);
  },
};
