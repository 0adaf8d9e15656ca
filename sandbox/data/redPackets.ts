import { dayjs, now } from 'kovan-util/clock';
import { hub } from '../messaging/hub';
import { postPlatformMessage } from '../messaging/write';
import { stamp } from '../replies';
import type { SandboxUser } from '../types';
import { perWorld, type World } from '../world';
import { clubsOf } from './clubs';
import { ordersOf } from './orders';
import { type PlayerSeed, playersOf } from './players';
import { orderRoomId, playerIdOf } from './rooms';

interface ReceiptSeed {
  user_id: number;
  username: string;
  user_avatar: string;
  created_time: string;
  fee: number;
  is_used: boolean;
}

/** A red packet. Money is in fen. */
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

type ChatOwner = Pick<PacketSeed, 'stadium_id' | 'club_id' | 'bill_id'>;

/** Returns the id of the conversation of an order or a club. */
const chatIdOf = (world: World, { club_id, bill_id }: ChatOwner): string =>
  club_id
    ? clubsOf(world).find(({ id }) => id === club_id)!.session_id
    : orderRoomId(world, ordersOf(world).find(({ id }) => id === bill_id)!);

export const membersIn = (world: World, owner: ChatOwner) => hub(world).find(chatIdOf(world, owner))!.members;

export function playersIn(world: World, owner: ChatOwner): PlayerSeed[] {
  const members = membersIn(world, owner);
  return playersOf(world).filter(
    ({ id, stadium_id }) => stadium_id === owner.stadium_id && members.includes(String(id)),
  );
}

const receivedFen = ({ receipts }: PacketSeed) => receipts.reduce((sum, { fee }) => sum + fee, 0);

type Opener = Pick<PlayerSeed, 'id' | 'username'>;

/** Gives the player a share of the packet. Earlier players get more. */
function addReceipt(packet: PacketSeed, { id, username }: Opener, created_time = stamp()) {
  const [fee, count] = [packet.total_fee - receivedFen(packet), packet.total_count - packet.receipts.length];
  packet.receipts.push({
    user_id: id,
    username,
    user_avatar: '',
    created_time,
    fee: count === 1 ? fee : Math.min(fee - count + 1, Math.ceil((fee / count) * 1.3)),
    is_used: false,
  });
}

/** Returns a packet as the user sees it. */
export function packetFor(world: World, user: SandboxUser, { receipts, ...packet }: PacketSeed) {
  const ownReceipt = receipts.find(({ user_id }) => user_id === user.id);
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
    is_opened: ownReceipt ? 1 : 0,
    is_received: ownReceipt ? 1 : 0,
    receive_fee: ownReceipt?.fee ?? 0,
    receive_count: receipts.length,
    receive_total_fee: receivedFen({ ...packet, receipts }),
  };
}

const titles = ['周末一起打球', '谢谢大家捧场', 'Kovan有约，打球啦！'];

/** Packets that the AI venue has already given, alternately to a club and to the chat of a past order. */
export const packetsOf = perWorld((world): PacketSeed[] => {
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
    for (const [index, receipt] of packet.receipts.entries()) receipt.is_used = index % 2 === 0;
    return packet;
  });
});

/** Opens a packet for a player, and tells everybody in its chat. */
export function openPacket(world: World, packetId: number, player: Opener) {
  const packet = packetsOf(world).find(({ id }) => id === packetId)!;
  addReceipt(packet, player);
  postPlatformMessage(world, chatIdOf(world, packet), {
    from: String(player.id),
    type: 'red_packet_message',
    status: 'tip',
    from_source: 'c',
    extra_data: { id: packet.id, fromUser: { user_name: player.username } },
  });
}

/** Adds a new packet and sends it to its chat. */
export function givePacket(world: World, user: SandboxUser, packet: PacketSeed) {
  packetsOf(world).unshift(packet);
  postPlatformMessage(world, chatIdOf(world, packet), {
    from: String(playerIdOf(user.id)),
    type: 'red_packet_message',
    status: 'info',
    from_source: 'b',
    extra_data: packetFor(world, user, packet),
  });
}

/** Lets one more player open each packet of the last hour, unless it is empty or its order is over. */
export function openNextShares(world: World) {
  const hourAgo = stamp(now().subtract(1, 'hour'));
  for (const packet of packetsOf(world)) {
    const { id, receipts, total_count, special_user_id, receivable_time, created_time } = packet;
    const isOver = receipts.length === total_count || (receivable_time && receivable_time < stamp());
    if (created_time < hourAgo || isOver) continue;
    const next = playersIn(world, packet).find(
      (player) =>
        (!special_user_id || player.id === special_user_id) &&
        !receipts.some(({ user_id }) => user_id === player.id),
    );
    if (next) openPacket(world, id, next);
  }
}
