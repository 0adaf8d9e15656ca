import { fields, get, post } from 'kovan-util/service';

const ofVenue = (stadium_id = 0, more: object = {}) => ({ stadium_id, ...more });

/** A share that a player has received. */
export interface Receipt {
  username: string;
  /** The path of a picture. */
  user_avatar?: string;
  created_time: string;
  fee: number;
}

/** Somebody in the room who can be given a packet. */
export interface RoomPlayer {
  user_id: number;
  username: string;
  mobile: string;
  avatar?: string;
  /** In a club: how many games they have started and joined. */
  initiator?: number;
  participants?: number;
}

/** What a venue has given, what players have received of it and what they have spent of that. */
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
  /** The order whose room it is; not in a club. */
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
  })).gives<object>(),
  /** A player receives a share of it. */
  postOpenRedPacket: post('red-packet/open', (red_packet_id: number, stadium_id = 0) => ({
    red_packet_id,
    stadium_id,
  })),
  /** The fastest first. Without a page: all of them. */
  getRedPacketReceipts: get(
    'red-packet/member-record',
    fields<{ red_packet_id: number; stadium_id: number } & Partial<Page>>,
  ).gives<Receipt[] | null>(),
  postRedPacket: post('red-packet/create', fields<RedPacketCreateRequest>),
  getRedPacketRecordSummary: get('red-packet/record-summary', ofVenue).gives<Partial<PacketTotals> | null>(),
  getRedPacketRecordList: get('red-packet/record-list', ofVenue).gives<object[] | null>(),
  getRedPacketBillRoomPlayers: get(
    'red-packet/bill-room-players',
    fields<{ stadium_id: number; bill_id: number; keyword: string }>,
  ).gives<RoomPlayer[] | null>(),
  getRedPacketBillRoomMemberCount: get(
    'red-packet/bill-room-member-count',
    fields<{ stadium_id: number; bill_id: number }>,
  ).gives<number>(),
  getClubPlayers: get('club/members', (page: Page & { club_id: number; keyword: string }) => ({
    ...page,
    without_current_user: 1,
  })).gives<RoomPlayer[] | null>(),
};
