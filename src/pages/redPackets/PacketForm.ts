import { RED_PACKET_TYPE_PIN, RED_PACKET_TYPE_ZHI } from 'kovan-red-package/PacketModel';
import { type RedPacketCreateRequest, type RoomPlayer, redPacketService } from 'kovan-red-package/service';
import { RecordForm } from 'kovan-state/RecordForm';
import { ifSameVenue } from 'kovan-state/scope';
import { toYuanWithFen, typedYuanToFen } from 'kovan-util/money';
import type { Rule } from 'kovan-util/validate';
import { observable } from 'mobx';
import type { SummaryRow } from '@/components/dialog/SummaryDialog';
import { reloadUser } from '@/stores/accounts/profile';
import { venueIdOf } from '@/stores/venueParams';

/** The chat to which the red packet is sent: that of an order or of a club. */
export interface RedPacketRoom {
  stadium_id?: number | string;
  /** Id of the order, if the chat belongs to one. */
  group_id?: number | string;
  club_id?: number | string;
  /** Number of people in the chat. If omitted for an order's chat, it is loaded from the servers. */
  member_count?: number | string;
}

const blank = {
  total_fee: '',
  total_count: '',
  title: '',
  /** Days until a received packet expires. */
  expired_time: 8,
  packet_type: RED_PACKET_TYPE_PIN,
  user: undefined as RoomPlayer | undefined,
};

type Fields = typeof blank;

export const defaultTitle = 'Kovan有约，打球啦！';
export const maxTitleLength = 30;

export const playerLabel = ({ username, mobile }: RoomPlayer) => `${username}（${mobile}）`;

export class PacketForm extends RecordForm<Fields> {
  /** Number of people in the chat, or `undefined` until it has loaded. */
  @observable accessor memberCount: number | undefined;
  readonly venue: number;
  readonly billId: number;
  readonly clubId: number;

  readonly rules: Rule<Fields>[] = [
    { field: 'total_fee', test: (yuan) => typedYuanToFen(yuan) > 0, message: '请输入正确的红包金额' },
    { field: 'total_count', test: (count) => /^\d*$/.test(count), message: '请输入正确的红包个数' },
    { field: 'total_count', test: (count) => Number(count) > 0, message: '请输入红包个数' },
    {
      field: 'total_count',
      test: (count) => this.isSpecial || Number(count) <= (this.memberCount ?? Number(count)),
      message: '红包个数不能大于群总人数',
    },
    {
      field: 'total_fee',
      test: (yuan, { total_count }) => typedYuanToFen(yuan) >= Number(total_count),
      message: ({ total_count }) => `红包金额不能低于${toYuanWithFen(total_count)}元`,
    },
    { field: 'user', test: (user) => !this.isSpecial || Boolean(user), message: '请选择指定人' },
    { field: 'title', test: (title) => title.length <= maxTitleLength, message: '字数不超过30个字' },
  ];

  constructor(room: RedPacketRoom) {
    const { group_id, club_id, member_count } = room;
    super(blank);
    this.venue = venueIdOf(room);
    this.billId = Number(group_id) || 0;
    this.clubId = Number(club_id) || 0;
    const count = Number(member_count) || 0;
    if (count > 0 || !this.billId) this.memberCount = count;
  }

  get isSpecial() {
    return this.data.packet_type === RED_PACKET_TYPE_ZHI;
  }

  override get isChanged() {
    return Boolean(this.data.total_fee || this.data.title) && super.isChanged;
  }

  /** Switches between a packet for one person, which has a single share, and one for the whole chat. */
  switchPacketType() {
    const [packet_type, total_count] = this.isSpecial
      ? [RED_PACKET_TYPE_PIN, '']
      : [RED_PACKET_TYPE_ZHI, '1'];
    this.data = { ...this.data, packet_type, total_count };
  }

  async loadMemberCount() {
    if (this.memberCount !== undefined) return;
    const room = { stadium_id: this.venue, bill_id: this.billId };
    const { data } = await ifSameVenue(redPacketService.getRedPacketBillRoomMemberCount(room));
    this.memberCount = Number(data) || 0;
  }

  get request(): RedPacketCreateRequest {
    const { total_fee, total_count, title, expired_time, packet_type, user } = this.data;
    return {
      total_fee: typedYuanToFen(total_fee),
      total_count: Number(total_count),
      title: title.trim() || defaultTitle,
      expired_time,
      packet_type,
      from_source: 0,
      club_id: this.clubId,
      ...(this.billId && { bill_id: this.billId }),
      stadium_id: this.venue,
      special_user_id: (this.isSpecial && user?.user_id) || 0,
    };
  }

  summary(): SummaryRow[] {
    const { expired_time, user } = this.data;
    const { total_fee, total_count, title } = this.request;
    return [
      ['红包类型', this.isSpecial ? '指定人' : '拼手气'],
      [this.isSpecial ? '金额' : '总金额', `${toYuanWithFen(total_fee)}元`],
      ...(this.isSpecial && user ? [['指定人', `${user.username}(${user.mobile})`] as SummaryRow] : []),
      ['红包个数', String(total_count)],
      ['内容', title],
      ['有效期', `${expired_time}天`],
    ];
  }

  submit() {
    return this.sendChange('submit', {
      send: () => redPacketService.postRedPacket(this.request),
      reload: reloadUser,
      // The key contains only the chat's ids. So if the response is lost, the manager is asked before sending
      // any further packet to this chat, because it may be a duplicate.
      repeatGuard: { key: `red packet ${this.clubId} ${this.billId}`, action: '发送', shownIn: '发出的红包' },
    });
  }
}
