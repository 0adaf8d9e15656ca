import { get, post, typedParams } from 'kovan-util/service';

const venueParams = (stadium_id = 0, more: object = {}) => ({ stadium_id, ...more });

/** A share that a player has received. */
export interface Receipt {
  username: string;
  /** Storage path of the player's avatar. */
  user_avatar?: string;
  created_time: string;
  fee: number;
}

/** A member of a chat room to whom a packet can be given. */
export interface RoomPlayer {
  user_id: number;
  username: string;
  mobile: string;
  avatar?: string;
  /** In a club: how many activities the player has started (`initiator`) and joined (`participants`). */
  initiator?: number;
  participants?: number;
}

/**
 * Totals of a venue's packets: what it has given, what players have received, and what they have spent of
 * that.
 */
export interface PacketTotals {
  total_fee: number;
  total_count: number;
  total_receive_fee: number;
  total_receive_count: number;
  total_used_fee: number;
  total_used_count: number;
}

export interface RedPacketCreateRequest {
  total_fee: number;
  total_count: number;
  title: string;
  /** Days for which a received share can be used. */
  expired_time: number;
  packet_type: number;
  from_source: 0;
  club_id: number;
  /** The order whose chat the packet is sent to. Unset for packets sent to a club. */
  bill_id?: number;
  stadium_id: number;
  special_user_id: number;
}

interface Page {
  stadium_id: number;
  page: number;
  page_size: number;
}

export const redPacketService = {
  getRedPacketInfo: get('red-packet/info', (red_packet_id: number, stadium_id = 0) => ({
    red_packet_id,
    stadium_id,
  })).returns<object>(),
  /** Receives a share of a packet for the current player. */
  postOpenRedPacket: post('red-packet/open', (red_packet_id: number, stadium_id = 0) => ({
    red_packet_id,
    stadium_id,
  })),
  /** Returns the received shares, the fastest first. If `page` isn't set, returns all of them. */
  getRedPacketReceipts: get(
    'red-packet/member-record',
    typedParams<{ red_packet_id: number; stadium_id: number } & Partial<Page>>,
  ).returns<Receipt[] | null>(),
  postRedPacket: post('red-packet/create', typedParams<RedPacketCreateRequest>),
  getRedPacketRecordSummary: get(
    'red-packet/record-summary',
    venueParams,
  ).returns<Partial<PacketTotals> | null>(),
  getRedPacketRecordList: get('red-packet/record-list', venueParams).returns<object[] | null>(),
  getRedPacketBillRoomPlayers: get(
    'red-packet/bill-room-players',
    typedParams<{ stadium_id: number; bill_id: number; keyword: string }>,
  ).returns<RoomPlayer[] | null>(),
  getRedPacketBillRoomMemberCount: get(
    'red-packet/bill-room-member-count',
    typedParams<{ stadium_id: number; bill_id: number }>,
  ).returns<number>(),
  getClubPlayers: get('club/members', (page: Page & { club_id: number; keyword: string }) => ({
    ...page,
    without_current_user: 1,
  })).returns<RoomPlayer[] | null>(),
};
