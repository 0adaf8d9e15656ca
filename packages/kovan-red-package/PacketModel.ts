import { SYSTEM_USER_ID } from 'kovan-chat-helper/kinds';
import { isPlayersApp } from 'kovan-chat-helper/side';
import type { ImMessage } from 'kovan-chat-helper/types';
import { now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';

/** Message type of every chat message about red packets. */
export const RED_PACKET_MESSAGE = 'red_packet_message';

/** Packet type with shares of random size (拼手气). */
export const RED_PACKET_TYPE_PIN = 0;
/** Packet type for one specific person (指定人). */
export const RED_PACKET_TYPE_ZHI = 1;

/** Values of `packet_status` that mean that nobody can receive a share any more. */
const finished = [2, 3];

/** Whether a chat shows this message. Players don't see the notices about other players' shares. */
export const canReceiveRedPacketMessage = ({ msgType, subType, from, user }: ImMessage) =>
  msgType !== RED_PACKET_MESSAGE || subType !== 'tip' || !isPlayersApp() || from === user.id;

/** A red packet, created from the servers' data or from a chat message. Amounts are in fen. */
export class PacketModel {
  id = 0;
  stadium_id = 0;
  /** Either `club_id` or `bill_id` is set: the packet was given in that club's or order's chat. */
  club_id = 0;
  bill_id = 0;
  packet_type = RED_PACKET_TYPE_PIN;
  packet_status = 0;
  title = '';
  created_time = '';
  /** Deadline for receiving a share. */
  receivable_time = '';

  total_fee = 0;
  total_count = 0;
  receive_total_fee = 0;
  receive_count = 0;

  create_user_id = 0;
  create_user_name = '';
  create_user_avatar = '';
  manager_avatar = '';
  special_user_id = 0;
  special_user_name = '';
  special_user_mobile = '';
  /** 1 if the platform itself gave the packet. */
  is_system = 0;

  /** `is_opened`, `is_received` and `receive_fee` refer to the current user. */
  is_opened = 0;
  is_received = 0;
  receive_fee = 0;

  /**
   * Creates a packet from untrusted data, because any client can write to a chat. Numbers may be strings;
   * values of any other type are treated as missing.
   */
  static fromJson(record?: unknown): PacketModel {
    const values: Record<string, unknown> = Object(record);
    const numberOf = (name: string) => (typeof values[name] === 'object' ? 0 : Number(values[name]) || 0);
    const textOf = (name: string) => (typeof values[name] === 'string' ? values[name] : '');
    const packet = new PacketModel();
    const fields = Object.entries(packet).map(([name, defaultValue]) => [
      name,
      typeof defaultValue === 'number' ? numberOf(name) : textOf(name),
    ]);
    Object.assign(packet, Object.fromEntries(fields));
    packet.packet_type ||= numberOf('type');
    return packet;
  }

  get isSpecial() {
    return this.packet_type === RED_PACKET_TYPE_ZHI;
  }

  get isSystem() {
    return this.is_system === 1 || this.create_user_id === SYSTEM_USER_ID;
  }

  get isReceived() {
    return this.is_received === 1;
  }

  get isFinished() {
    return finished.includes(this.packet_status);
  }

  /**
   * Whether the user has opened the packet. In the managers' app, this is also true once nobody can open it
   * any more, because managers give packets but never open them.
   */
  get isOpened() {
    return Boolean(this.is_opened || this.is_received) || (this.isFinished && !isPlayersApp());
  }

  get enableOpen() {
    return !this.isFinished && !this.isReceived;
  }

  isFor(userId: number) {
    return !this.isSpecial || this.special_user_id === userId;
  }

  get isAllReceived() {
    return this.receive_count === this.total_count && !(this.isSystem && !this.total_count);
  }

  get isOverdue() {
    return !isZero(this.receivable_time) && now().isAfter(this.receivable_time);
  }

  /** Returns the packet's status as shown to the venue. A packet given in a club never expires. */
  get progress() {
    if (this.club_id <= 0 && this.isOverdue) return '已失效';
    if (this.receive_count === this.total_count) return '已领完';
    return this.receive_count > 0 ? '已领取' : '未领取';
  }
}
