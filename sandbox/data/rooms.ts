import { dayjs, now } from 'kovan-util/clock';
import { hub } from '../messaging/hub';
import { postPlatformMessage, postText } from '../messaging/write';
import { perWorld, type World } from '../world';
import type { OrderSeed } from './orders';
import { players } from './regulars';

/** Returns the id that a manager has on the players' side of the platform. */
export const playerIdOf = (userId: number) => 9000 + userId;

/**
 * Maps the id of an order to the ids of its players, except the one who booked. Includes those whom the
 * manager has invited.
 */
const guests = perWorld(() => new Map<number, number[]>());

export const guestsOf = (world: World, { id, user_id }: OrderSeed) => {
  const known = guests(world).get(id);
  if (known) return known;
  const first = players.filter((player) => player.id !== user_id).slice(0, 4);
  const ids = first.map((player) => player.id);
  guests(world).set(id, ids);
  return ids;
};

/** Returns the id of an order's chat room. A new room already contains messages from its players. */
export function orderRoomId(world: World, order: OrderSeed) {
  const id = `bill-${order.id}`;
  const rooms = hub(world);
  if (rooms.find(id)) return id;
  const members = [order.user_id, ...guestsOf(world, order)].map(String);
  const [first, second] = members;
  rooms.room(id, () => ({ members }));
  const time = (minutes: number) =>
    Math.min(dayjs(order.created_time).valueOf(), now().valueOf() - 3_600_000) + minutes * 60_000;
  const enter = (from: string, minutes: number) =>
    postPlatformMessage(world, id, { from, type: 'system', status: 'enter' }, time(minutes));
  enter(first!, 0);
  postText(world, id, first!, '大家好，场地订好了:smile:', time(1));
  enter(second!, 3);
  postText(world, id, second!, '收到，我带两筒球', time(4));
  postText(world, id, first!, '馆长，晚上停车方便吗？', time(12));
  return id;
}
