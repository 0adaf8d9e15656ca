import { ordersOf } from '../data/orders';
import { givePacket, membersIn, openPacket, packetFor, packetsOf, playersIn } from '../data/redPackets';
import { pageOf, stamp } from '../replies';
import { type Call, type Routes, refuse, requireFields } from '../types';
import { venueOf, venueWithPermission } from './venue';

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);

/** Returns the chat that the request is about: a club's, or that of one of the venue's orders. */
function requestedChat(call: Call) {
  const { id: stadium_id } = venueOf(call);
  const [club_id, bill_id] = [Number(call.params.club_id) || 0, Number(call.params.bill_id) || 0];
  const order = ordersOf(call.world).find((one) => one.id === bill_id && one.stadium_id === stadium_id);
  if (!club_id && !order) refuse('订单不存在');
  return { stadium_id, club_id, bill_id, order };
}

const packetOf = ({ world, params }: Call) =>
  packetsOf(world).find(({ id }) => id === Number(params.red_packet_id)) ??
  refuse('<QuerySeter> no row found');

const venuePackets = (call: Call) => {
  const { id } = venueOf(call);
  return packetsOf(call.world).filter(({ stadium_id }) => stadium_id === id);
};

/** Returns the players in the chat who match the search text. */
const matchingPlayers = (call: Call) =>
  playersIn(call.world, requestedChat(call))
    .filter((player) =>
      [player.username, player.remark_name, player.mobile].some((text) =>
        text.includes(call.params.keyword ?? ''),
      ),
    )
    .map(({ id, username, mobile }) => ({ user_id: id, username, mobile, avatar: '' }));

const isWholeNumber = (text: unknown) => /^\d+$/.test(String(text));

export const redPackets: Routes = {
  'GET red-packet/info': (call) => packetFor(call.world, call.user, packetOf(call)),
  'POST red-packet/open': (call) => {
    const packet = packetOf(call);
    const { receipts, total_count, special_user_id } = packet;
    if (receipts.length === total_count) refuse('红包已领完');
    if (special_user_id && special_user_id !== call.user.id) refuse('只有指定人才能领取该红包');
    if (receipts.some(({ user_id }) => user_id === call.user.id)) refuse('您已领取过该红包');
    openPacket(call.world, packet.id, call.user);
  },
  'GET red-packet/member-record': (call) => pageOf(packetOf(call).receipts, call.params, 1000),
  'GET red-packet/record-summary': (call) => {
    const packets = venuePackets(call);
    const receipts = packets.flatMap((packet) => packet.receipts);
    const used = receipts.filter(({ is_used }) => is_used);
    return {
      total_fee: sum(packets.map(({ total_fee }) => total_fee)),
      total_count: packets.length,
      total_receive_fee: sum(receipts.map(({ fee }) => fee)),
      total_receive_count: receipts.length,
      total_used_fee: sum(used.map(({ fee }) => fee)),
      total_used_count: used.length,
    };
  },
  'GET red-packet/record-list': (call) =>
    pageOf(venuePackets(call), call.params).map((packet) => packetFor(call.world, call.user, packet)),
  'GET red-packet/bill-room-players': matchingPlayers,
  'GET red-packet/bill-room-member-count': (call) => membersIn(call.world, requestedChat(call)).length,
  'POST red-packet/create': (call) => {
    const { world, params, user } = call;
    requireFields(params, 'total_fee', 'total_count', 'title', 'expired_time', 'packet_type', 'from_source');
    venueWithPermission(call, 'stadium-red-packet');
    const { order, ...chat } = requestedChat(call);
    const [total_fee, total_count] = [Number(params.total_fee), Number(params.total_count)];
    const special_user_id = Number(params.special_user_id) || 0;
    const isSpecial = Number(params.packet_type) === 1;
    if (!isWholeNumber(params.total_fee) || !isWholeNumber(params.total_count))
      refuse('参数错误：金额或个数');
    if (total_count < 1 || total_fee < total_count) refuse('红包金额不足');
    if (total_count > membersIn(world, chat).length) refuse('红包个数不能大于群总人数');
    if (isSpecial !== playersIn(world, chat).some(({ id }) => id === special_user_id))
      refuse(isSpecial ? '请选择指定人' : '参数错误：special_user_id');
    if (order && order.valid_time_end < stamp()) refuse('订单已结束，无法再发红包');
    givePacket(world, user, {
      ...chat,
      id: world.nextId(),
      total_fee,
      total_count,
      special_user_id,
      create_user_id: user.id,
      packet_type: isSpecial ? 1 : 0,
      title: params.title,
      expired_time: Number(params.expired_time),
      created_time: stamp(),
      receivable_time: order?.valid_time_end ?? '',
      receipts: [],
    });
  },
};
