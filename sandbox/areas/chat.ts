/*
 * Serves the chats of booked orders from the players' side, and lets the sandbox speak or mute in
 * a player's name. Handlers that concern an order find it through orderOf, which refuses an
 * unknown id. Guest lists and mute flags are then changed on the stored data, while messages go to
 * the room that orderRoomId gives. The sandbox's own route works instead on the chat that the hub
 * holds as last opened, so a chat has to be opened before it is called.
 */
import { dayjs, now } from 'kovan-util/clock';
import { type ClubSeed, clubsOf } from '../data/clubs';
import { type OrderSeed, ordersOf } from '../data/orders';
import { playersOf } from '../data/players';
import { players } from '../data/regulars';
import { guestsOf, orderRoomId, playerIdOf } from '../data/rooms';
import { hub } from '../messaging/hub';
import { postPlatformMessage, postText } from '../messaging/write';
import { pageOf } from '../replies';
import { type Call, open, type Routes, refuse, requireFields } from '../types';
import { perWorld, type World } from '../world';

/** The mobile numbers in the contacts that each manager has uploaded, by user id. */
const phoneBooks = perWorld(() => new Map<number, string[]>());

/**
 * An id of undefined triggers the default too, so a request without bill_id falls back to its id
 * parameter. With neither, Number gives NaN, which equals no order's id, and the request is
 * refused.
 */
function orderOf({ world, params }: Call, id: unknown = params.id): OrderSeed {
  return ordersOf(world).find((one) => one.id === Number(id)) ?? refuse('订单不存在');
}

/**
 * Looks among the users first, by their player id rather than their user id, so a user wins over a
 * player with the same id. An id that nobody has gives undefined. For players, id 9 gets
 * /avatars/9.jpg, while 10 gets an empty avatar because it isn't divisible by three.
 */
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

/**
 * Unknown ids become empty arrays that flatMap drops, so the result can be shorter than ids. Order
 * and duplicates are kept.
 */
const profiles = (world: World, ids: number[]) => ids.flatMap((id) => profile(world, id) ?? []);

/**
 * What the sandbox's chat panel can do in the name of a player, in the chat that the app opened last. The
 * player is the one who booked the order, or a member of the club.
 */
const playerActions: Record<string, (world: World, opened: OpenChat, text: string) => unknown> = {
  // An order's booker speaks if there is an order; otherwise it is the second member in the club's
  // list, and a club with fewer than two members is refused.
  说话: (world, { order, club }, text) =>
    postText(
      world,
      hub(world).lastOpenedId,
      String(order?.user_id ?? club!.members[1]?.user_id ?? refuse('俱乐部还没有成员')),
      text || '你好，馆长',
    ),
  屏蔽馆长: (world, opened) => muteManager(world, opened, 1),
  解除屏蔽: (world, opened) => muteManager(world, opened, 0),
};

export const playerActionNames = Object.keys(playerActions);

/**
 * At least one of the two is set when this comes from lastOpenedChat. The speaking action relies
 * on that when it asserts that the club exists.
 */
interface OpenChat {
  order?: OrderSeed;
  club?: ClubSeed;
}

/**
 * The two kinds of chat are told apart by room id: `bill-12` belongs to order 12, while a club is
 * matched by its whole session_id.
 */
function lastOpenedChat(world: World): OpenChat {
  const { lastOpenedId } = hub(world);
  const order = ordersOf(world).find(({ id }) => lastOpenedId === `bill-${id}`);
  const club = clubsOf(world).find(({ session_id }) => lastOpenedId === session_id);
  return order || club ? { order, club } : refuse('请先在手机里打开一个订单的球友互动，或者一个俱乐部');
}

/**
 * Stores the flag on the order first, then posts the change to its room as a system message from
 * the booker. 1 mutes and 0 lifts the mute.
 */
function muteManager(world: World, { order }: OpenChat, manager_forbidden: number) {
  if (!order) return refuse('俱乐部的成员不能屏蔽馆长');
  order.manager_forbidden = manager_forbidden;
  const status = manager_forbidden ? 'manager_forbidden' : 'remove_manager_forbidden';
  postPlatformMessage(world, orderRoomId(world, order), {
    from: String(order.user_id),
    type: 'system',
    status,
  });
}

const groupOf = (call: Call) => orderOf(call, call.params.group_id);
/**
 * The routes that add and remove members change this array in place, so they depend on guestsOf
 * handing out the list it keeps, not a copy.
 */
const playing = (call: Call) => guestsOf(call.world, groupOf(call));
const requestedMembers = ({ params }: Call): number[] => {
  requireFields(params, 'members');
  return params.members.split(',').map(Number);
};
const speak = (call: Call, text: string) =>
  postText(call.world, orderRoomId(call.world, groupOf(call)), String(playerIdOf(call.user.id)), text);

/** Routes of the players' API: the chats of orders, and who plays with whom. */
export const chat: Routes = {
  'POST sandbox/chat': open(({ world, params }) => {
    const { deed, text } = params;
    // Checking own keys keeps inherited names such as toString from being taken for an action.
    if (!Object.hasOwn(playerActions, deed)) refuse('没有这个操作');
    playerActions[deed]!(world, lastOpenedChat(world), text);
    return { done: true };
  }),
  'GET c/talk/group-info': (call) => {
    requireFields(call.params, 'group_id');
    const { world, user } = call;
    const order = orderOf(call, call.params.group_id);
    const { stadium_id, user_id, username, valid_time_end } = order;
    // For order 12 the id is 70012 and business_id is 12. The handlers here compare group_id with
    // the plain order id, so it is the second value that they understand.
    return {
      id: 70_000 + order.id,
      business_id: order.id,
      session_id: orderRoomId(world, order),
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
    requireFields(call.params, 'group_id', 'from_source');
    const order = orderOf(call, call.params.group_id);
    const { from_source } = call.params;
    order.is_talk = 1;
    postPlatformMessage(call.world, orderRoomId(call.world, order), {
      from: String(playerIdOf(call.user.id)),
      type: 'system',
      status: 'enter',
      from_source,
      extra_data: { from_source },
    });
  },
  'POST c/talk/group-member-add': (call) => void playing(call).push(...requestedMembers(call)),
  'POST c/talk/group-member-del': (call) => {
    const ids = playing(call);
    // Replacing the contents by splice keeps the same array, so the stored list changes. The
    // filter is evaluated before the splice empties it: guests 7, 9 and 12 with members "9" leave
    // 7 and 12.
    ids.splice(0, ids.length, ...ids.filter((id) => !requestedMembers(call).includes(id)));
  },
  'GET c/talk/group-member-list': (call) => profiles(call.world, playing(call)),
  'POST c/talk/save-nickname': ({ params, user }) => {
    requireFields(params, 'nickname');
    user.username = params.nickname;
  },
  'GET c/talk/manager-disable': (call) => muteManager(call.world, { order: groupOf(call) }, 1),
  'GET c/talk/manager-enable': (call) => muteManager(call.world, { order: groupOf(call) }, 0),
  'POST c/talk/cant-not-go': (call) => void speak(call, '我去不了了'),
  'POST c/talk/quick-action': (call) => void speak(call, call.params.text),
  'GET c/bill/join-invite': (call) => {
    requireFields(call.params, 'is_join');
    // Called just for its refusal of an unknown order; the answer to the invitation isn't stored.
    orderOf(call, call.params.bill_id);
  },
  'POST c/bill/update-bill-talk-session': (call) => {
    requireFields(call.params, 'talk_session_id');
    orderOf(call, call.params.bill_id);
  },
  'POST c/bill/update-talk-active': (call) => void orderOf(call),
  'POST c/user/update-latest-talk-time': (call) => {
    requireFields(call.params, 'stadium_id');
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
    // With an end at 20:00, the status is 1 until 02:00 the next day and 2 after that, unless the
    // order carries a talk_status of its own.
    const isOver = dayjs(order.valid_time_end).add(6, 'hour').isBefore(now());
    return {
      ...order,
      talk_status: order.talk_status ?? (isOver ? 2 : 1),
      manager_users: [{ id: playerIdOf(call.user.id), is_main: 1 }],
    };
  },
  'POST c/bill/invite': (call) => {
    requireFields(call.params, 'id', 'mobiles');
    const { world } = call;
    const order = orderOf(call);
    const invited = playersOf(world).filter(({ mobile }) => call.params.mobiles.includes(mobile));
    const participants = guestsOf(world, order);
    // The set removes repeated ids, and the filter below keeps present guests from being added
    // twice. The answer still names those guests, since it is built from all matched ids.
    const ids = [...new Set(invited.map(({ id }) => id))];
    participants.push(...ids.filter((id) => !participants.includes(id)));
    return Object.fromEntries(ids.map((id) => [String(id), String(id)]));
  },
  'GET c/user/list-by-bill': (call) => {
    requireFields(call.params, 'bill_id');
    const order = orderOf(call, call.params.bill_id);
    return profiles(call.world, [order.user_id, ...guestsOf(call.world, order)]);
  },
  'GET c/user/list-by-ids': ({ world, params }) => {
    requireFields(params, 'ids');
    // Accepts one id or an array of them: "7" and ["7"] both become [7].
    return profiles(world, [params.ids].flat().map(Number));
  },
  'GET c/user/list-recent-play-with': ({ world }) =>
    profiles(
      world,
      players.map(({ id }) => id),
    ),
  'POST c/user-contact/save': ({ world, user, params }) => {
    requireFields(params, 'contacts');
    // Each upload replaces the user's earlier list instead of adding to it.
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
