import { ChatRoom } from 'kovan-chat-helper/ChatRoom';
import {
  MESSAGE_TYPE_FORBIDDEN_MANAGER,
  MESSAGE_TYPE_REMOVE_FORBIDDEN_MANAGER,
  MESSAGE_TYPE_SYSTEM,
} from 'kovan-chat-helper/kinds';
import { isSilent, noticeRenderers } from 'kovan-chat-helper/messages/notices';
import { UserProfileCache } from 'kovan-chat-helper/profiles';
import { chatService, type Profile, type TalkBill, type TalkGroupInfo } from 'kovan-chat-helper/service';
import type { ImMessage } from 'kovan-chat-helper/types';
import { messaging } from 'kovan-platform/messaging';
import { canReceiveRedPacketMessage } from 'kovan-red-package/PacketModel';
import { redPacketRenderers } from 'kovan-red-package/renderers';
import { sendChange } from 'kovan-state/alerts';
import { toastFail } from 'kovan-state/toast';
import { dayjs, now } from 'kovan-util/clock';
import { Failure, quietly } from 'kovan-util/failure';
import { computed, observable, observableRef } from 'mobx';

const muteKinds = [MESSAGE_TYPE_FORBIDDEN_MANAGER, MESSAGE_TYPE_REMOVE_FORBIDDEN_MANAGER];

/** The talk between a venue and the players of one order. */
export class OrderRoom extends ChatRoom {
  readonly renderers = {
    side: redPacketRenderers.side,
    center: { ...noticeRenderers.center, ...redPacketRenderers.center },
  };
  readonly requestParams: object;

  @observableRef accessor groupInfo: TalkGroupInfo = {};
  @observableRef accessor bill: TalkBill | undefined;
  /** Nothing while they are unknown. */
  @observableRef accessor members: Profile[] | undefined;
  /** Both are decided when the order is read, and stand until the room closes. */
  isOrderEnd = false;
  @observable accessor isChatEnd = false;
  /** When the group's record came, which knows of everything before. */
  #readAt = Number.POSITIVE_INFINITY;

  constructor(readonly orderId: string) {
    super();
    this.requestParams = { user_id: this.userId, bill_id: orderId };
  }

  /** Fails with a text for the user, who can't stay then. */
  async open() {
    if (!Number(this.userId)) throw new Failure('只有馆长可以进入订单聊天');
    if (!Number(this.orderId)) throw new Failure('没有找到该订单的聊天');
    this.enter();
    quietly(this.fetchCurrentPlayers());
    quietly(this.#fetchBill());
    const { data } = await chatService.getGroupInfo(this.orderId);
    if (!data?.session_id) throw new Failure('无法读取聊天信息，请稍后再试!');
    this.#readAt = now().valueOf();
    this.groupInfo = data;
    this.managerName = data.manager_name ?? '';
    if (!this.isMangerForbidden) quietly(chatService.getSystemEnter(this.orderId, 'b'));
    await this.join(data.session_id);
    // Where the servers hold no record, the conversation carries it.
    const own: TalkGroupInfo | undefined = this.talk?.attributes.groupInfo;
    if (!(Number(data.id) > 0) && own) this.groupInfo = own;
    const { members = [] } = (await quietly(messaging.conversation(data.session_id))) ?? {};
    // Their names are there before anybody looks.
    await quietly(UserProfileCache.getUsers(members));
  }

  async #fetchBill() {
    const { data } = await chatService.getBillInfo(this.orderId);
    if (!data) return;
    this.bill = data;
    this.isOrderEnd = dayjs(data.valid_time_end).isBefore(now());
    this.isChatEnd = Number(data.talk_status) === 2;
  }

  async fetchCurrentPlayers() {
    const { data } = await chatService.getUserListByBillId(this.orderId);
    this.members = data ?? [];
    return this.members;
  }

  /** What the platform has told of it since the group's record was read. */
  @computed private get toldOfMute(): (string | undefined)[] {
    const isNews = (message: ImMessage) =>
      message.msgType === MESSAGE_TYPE_SYSTEM &&
      muteKinds.includes(message.subType ?? '') &&
      (this.isNew(message) || message.createdAt >= this.#readAt);
    return this.messages.filter(isNews).map(({ subType }) => subType);
  }

  /** Whoever has booked may keep the venue from writing here. */
  get isMangerForbidden(): boolean {
    const last = this.toldOfMute.at(-1);
    if (last) return last === MESSAGE_TYPE_FORBIDDEN_MANAGER;
    return Number(this.groupInfo.manager_forbidden) === 1;
  }

  /** A venue that was muted when it came in doesn't see the messages either, until it is freed for the first time. */
  get isCovered(): boolean {
    const wasFreed = this.toldOfMute.includes(MESSAGE_TYPE_REMOVE_FORBIDDEN_MANAGER);
    return Number(this.groupInfo.manager_forbidden) === 1 && !wasFreed;
  }

  protected refusal() {
    return this.isChatEnd ? '该订单已结束超过6小时，无法继续聊天！' : '';
  }

  protected isShown(message: ImMessage) {
    return super.isShown(message) && canReceiveRedPacketMessage(message) && !isSilent(message);
  }

  /** Takes players into the order and its room. Who plays already is left out. */
  async invitePlayer(players: Profile[]) {
    if (this.isOrderEnd) return this.sendReminderMessage('该订单已结束，无法再次邀请球友。');
    const present = new Set(this.members?.map(({ id }) => String(id)));
    const added = players.filter(({ id }) => !Number(id) || !present.has(String(id)));
    if (!added.length) return;
    await sendChange('chat.invite', {
      message: '正在处理中...',
      // Until the room has them too they aren't read again: the next try would leave them out.
      send: async () => {
        const mobiles = added.map(({ mobile }) => mobile);
        const { data } = await chatService.postBillInviteUsers(this.orderId, mobiles);
        const ids = Object.values(data ?? {}).map(String);
        if (this.talk && ids.length) await messaging.addMembers(this.talk.id, ids);
        await quietly(this.fetchCurrentPlayers());
      },
    });
  }

  /** What the name of the group may not be, as Kiko says it; else it is saved, without blanks. */
  async rename(text: string) {
    const name = text.replace(/\s/g, '');
    if (!name) return this.sendReminderMessage('群名不能为空。');
    if (name.length > longestName) this.sendReminderMessage('群名太长，已经帮您截取前10个汉字。');
    if (!this.isJoined) return;
    // Half an emoji is none.
    const whole = name.slice(0, longestName).replace(/[\ud800-\udbff]$/, '');
    await this.talk!.rename(whole).catch(() => toastFail('群名修改失败，请稍后再试'));
  }
}

const longestName = 10;
