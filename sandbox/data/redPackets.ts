import { dayjs, now } from 'kovan-util/clock';
import { hub } from '../messaging/hub';
import { tell } from '../messaging/write';
import { stamp } from '../replies';
import type { SandboxUser } from '../types';
import { part, type World } from '../world';
import { clubsOf } from './clubs';
import { ordersOf } from './orders';
import { type PlayerSeed, playersOf } from './players';
import { orderRoom, playerIdOf } from './rooms';

interface ReceiptSeed {
  user_id: number;
  username: string;
  user_avatar: string;
  created_time: string;
  fee: number;
  is_used: boolean;
}

/** Money is fen. */
export interface PacketSeed {
  id: number;
  stadium_id: number;
  club_id: number;
  bill_id: number;
  packet_type: number;
  total_fee: number;
  total_count: number;
  title: string;
  expired_time: number;
  created_time: string;
  receivable_time: string;
  special_user_id: number;
  create_user_id: number;
  receipts: ReceiptSeed[];
}

type Place = Pick<PacketSeed, 'stadium_id' | 'club_id' | 'bill_id'>;

/** The conversation of an order or a club. */
const chatOf = (world: World, { club_id, bill_id }: Place): string =>
  club_id
    ? clubsOf(world).find(({ id }) => id === club_id)!.session_id
    : orderRoom(world, ordersOf(world).find(({ id }) => id === bill_id)!);

export const membersIn = (world: World, place: Place) => hub(world).find(chatOf(world, place))!.members;

export function playersIn(world: World, place: Place): PlayerSeed[] {
  const members = membersIn(world, place);
  return playersOf(world).filter(
    ({ id, stadium_id }) => stadium_id === place.stadium_id && members.includes(String(id)),
  );
}

const received = ({ receipts }: PacketSeed) => receipts.reduce((sum, { fee }) => sum + fee, 0);

type Opener = Pick<PlayerSeed, 'id' | 'username'>;

/** Who comes first gets more. */
function addReceipt(packet: PacketSeed, { id, username }: Opener, created_time = stamp()) {
  const [fee, count] = [packet.total_fee - received(packet), packet.total_count - packet.receipts.length];
  packet.receipts.push({
    user_id: id,
    username,
    user_avatar: '',
    created_time,
    fee: count === 1 ? fee : Math.min(fee - count + 1, Math.ceil((fee / count) * 1.3)),
    is_used: false,
  });
}

/** A packet as whoever asks sees it. */
export function packetFor(world: World, user: SandboxUser, { receipts, ...packet }: PacketSeed) {
  const own = receipts.find(({ user_id }) => user_id === user.id);
  const creator = world.users.find(({ id }) => id === packet.create_user_id);
  const special = playersOf(world).find(({ id }) => id === packet.special_user_id);
  const isOver = receipts.length === packet.total_count;
  return {
    ...packet,
    packet_status: isOver ? 2 : 0,
    create_user_name: creator?.username,
    create_user_avatar: '',
    special_user_name: special?.username ?? '',
    special_user_mobile: special?.mobile ?? '',
    is_system: 0,
    is_opened: own ? 1 : 0,
    is_received: own ? 1 : 0,
    receive_fee: own?.fee ?? 0,
    receive_count: receipts.length,
    receive_total_fee: received({ ...packet, receipts }),
  };
}

const titles = ['周末一起打球', '谢谢大家捧场', 'Kovan有约，打球啦！'];

/** What the AI venue has given before: in turn into a club and into the chat of an order that is over. */
export const packetsOf = part((world): PacketSeed[] => {
  const orders = ordersOf(world).filter(
    ({ stadium_id, valid_time_end }) => stadium_id === 101 && valid_time_end < stamp(),
  );
  return Array.from({ length: 14 }, (_, at) => {
    const order = orders[at * 9]!;
    const isSpecial = at % 5 === 3;
    const packet: PacketSeed = {
      id: 900 - at,
      stadium_id: 101,
      club_id: at % 2 ? 0 : 9101,
      bill_id: at % 2 ? order.id : 0,
      packet_type: isSpecial ? 1 : 0,
      total_fee: isSpecial ? 2000 : 5000 - (at % 3) * 1200,
      total_count: isSpecial ? 1 : 5,
      title: titles[at % titles.length]!,
      expired_time: 8,
      created_time: stamp(now().subtract(at * 3 + 1, 'day')),
      receivable_time: at % 2 ? order.valid_time_end : '',
      special_user_id: 0,
      create_user_id: 1,
      receipts: [],
    };
    const players = playersOf(world).slice(0, Math.min(packet.total_count, (at * 2) % 7));
    if (isSpecial) packet.special_user_id = players[0]?.id ?? 8001;
    for (const [minutes, player] of players.entries())
      addReceipt(packet, player, stamp(dayjs(packet.created_time).add(minutes + 1, 'minute')));
    for (const [turn, receipt] of packet.receipts.entries()) receipt.is_used = turn % 2 === 0;
    return packet;
  });
});

/** A player opens a packet, which all in its chat hear of. */
export function openPacket(world: World, packetId: number, player: Opener) {
  const packet = packetsOf(world).find(({ id }) => id === packetId)!;
  addReceipt(packet, player);
  tell(world, chatOf(world, packet), {
    from: String(player.id),
    type: 'red_packet_message',
    status: 'tip',
    from_source: 'c',
    extra_data: { id: packet.id, fromUser: { user_name: player.username } },
  });
}

/** Puts a new packet into its chat. */
export function givePacket(world: World, user: SandboxUser, packet: PacketSeed) {
  packetsOf(world).unshift(packet);
  tell(world, chatOf(world, packet), {
    from: String(playerIdOf(user.id)),
    type: 'red_packet_message',
    status: 'info',
    from_source: 'b',
    extra_data: packetFor(world, user, packet),
  });
}

/** Of each packet that was given within the last hour, one more share finds its player. */
export function openNext(world: World) {
  const recently = stamp(now().subtract(1, 'hour'));
  for (const packet of packetsOf(world)) {
    const { id, receipts, total_count, special_user_id, receivable_time, created_time } = packet;
    const isOver = receipts.length === total_count || (receivable_time && receivable_time < stamp());
    if (created_time < recently || isOver) continue;
    const next = playersIn(world, packet).find(
      (player) =>
        (!special_user_id || player.id === special_user_id) &&
        !receipts.some(({ user_id }) => user_id === player.id),
    );
    if (next) openPacket(world, id, next);
  }
}
