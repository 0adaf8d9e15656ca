import { SYSTEM_USER_ID } from 'kovan-chat-helper/kinds';
import { isPlayersApp } from 'kovan-chat-helper/side';
import type { ImMessage } from 'kovan-chat-helper/types';
import { now } from 'kovan-util/clock';
import { isZero } from 'kovan-util/date';

/** The kind of every chat message about red packets. */
export const RED_PACKET_MESSAGE = 'red_packet_message';

/** "拼手气": shared out by luck. */
export const RED_PACKET_TYPE_PIN = 0;
/** "指定人": for one person. */
export const RED_PACKET_TYPE_ZHI = 1;

/** Both mean that nobody can receive a share any more. */
const finished = [2, 3];

/** A player is told of his own shares alone. */
export const canReceiveRedPacketMessage = ({ msgType, subType, from, user }: ImMessage) =>
  msgType !== RED_PACKET_MESSAGE || subType !== 'tip' || !isPlayersApp() || from === user.id;

/** A red packet, as the platform and the messages in a room describe it. Money is fen. */
export class PacketModel {
  id = 0;
  stadium_id = 0;
  /** One of the two is set: the room that it was given into. */
  club_id = 0;
  bill_id = 0;
  packet_type = RED_PACKET_TYPE_PIN;
  packet_status = 0;
  title = '';
  created_time = '';
  /** Until then shares can be received. */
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
  /** Of the platform itself. */
  is_system = 0;

  /** What whoever asks has done with it. */
  is_opened = 0;
  is_received = 0;
  receive_fee = 0;

  /** Numbers may come as texts. Any client can write into a room: what is neither counts as missing. */
  static fromJson(record?: unknown): PacketModel {
    const given: Record<string, unknown> = Object(record);
    const numberOf = (name: string) => (typeof given[name] === 'object' ? 0 : Number(given[name]) || 0);
    const textOf = (name: string) => (typeof given[name] === 'string' ? given[name] : '');
    const packet = new PacketModel();
    const fields = Object.entries(packet).map(([name, blank]) => [
      name,
      typeof blank === 'number' ? numberOf(name) : textOf(name),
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

  /** For the venue also once nobody can open it any more: the manager who gave it never does. */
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

  /** How far it has come, as the venue reads it. What went into a club never runs out. */
  get progress() {
    if (this.club_id <= 0 && this.isOverdue) return '已失效';
    if (this.receive_count === this.total_count) return '已领完';
    return this.receive_count > 0 ? '已领取' : '未领取';
  }
}
