import { dayjs, now } from 'kovan-util/clock';
import { hub } from '../messaging/hub';
import { say, tell } from '../messaging/write';
import { part, type World } from '../world';
import type { OrderSeed } from './orders';
import { players } from './regulars';

/** The person as the players' side knows a manager. */
export const playerIdOf = (userId: number) => 9000 + userId;

/** Who plays in an order beside whoever has booked it, and whom the manager has invited. */
const guests = part(() => new Map<number, number[]>());

export const guestsOf = (world: World, { id, user_id }: OrderSeed) => {
  const known = guests(world).get(id);
  if (known) return known;
  const first = players.filter((player) => player.id !== user_id).slice(0, 4);
  const ids = first.map((player) => player.id);
  guests(world).set(id, ids);
  return ids;
};

/** The room of an order, in which its players have talked already. */
export function orderRoom(world: World, order: OrderSeed) {
  const id = `bill-${order.id}`;
  const rooms = hub(world);
  if (rooms.find(id)) return id;
  const members = [order.user_id, ...guestsOf(world, order)].map(String);
  const [first, second] = members;
  rooms.room(id, () => ({ members }));
  const time = (minutes: number) =>
    Math.min(dayjs(order.created_time).valueOf(), now().valueOf() - 3_600_000) + minutes * 60_000;
  const enter = (from: string, minutes: number) =>
    tell(world, id, { from, type: 'system', status: 'enter' }, time(minutes));
  enter(first!, 0);
  say(world, id, first!, '大家好，场地订好了:smile:', time(1));
  enter(second!, 3);
  say(world, id, second!, '收到，我带两筒球', time(4));
  say(world, id, first!, '馆长，晚上停车方便吗？', time(12));
  return id;
}
