import { ChatRoom } from 'kovan-chat-helper/ChatRoom';
import {
  MESSAGE_TYPE_FORBIDDEN_MANAGER,
  MESSAGE_TYPE_REMOVE_FORBIDDEN_MANAGER,
  MESSAGE_TYPE_SYSTEM,
} from 'kovan-chat-helper/kinds';
import { isHiddenNotice, noticeRenderers } from 'kovan-chat-helper/messages/notices';
import { UserProfileCache } from 'kovan-chat-helper/profiles';
import { chatService, type Profile, type TalkBill, type TalkGroupInfo } from 'kovan-chat-helper/service';
import type { ImMessage } from 'kovan-chat-helper/types';
import { messaging } from 'kovan-platform/messaging';
import { canReceiveRedPacketMessage } from 'kovan-red-package/PacketModel';
import { redPacketRenderers } from 'kovan-red-package/renderers';
import { sendChange } from 'kovan-state/alerts';
import { toastFail } from 'kovan-state/toast';
import { dayjs, now } from 'kovan-util/clock';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { computed, observable, observableRef } from 'mobx';

const muteKinds = [MESSAGE_TYPE_FORBIDDEN_MANAGER, MESSAGE_TYPE_REMOVE_FORBIDDEN_MANAGER];

/** The chat room of a venue and the players of one order. */
export class OrderRoom extends ChatRoom {
  readonly renderers = {
    side: redPacketRenderers.side,
    center: { ...noticeRenderers.center, ...redPacketRenderers.center },
  };
  readonly requestParams: object;

  @observableRef accessor groupInfo: TalkGroupInfo = {};
  @observableRef accessor bill: TalkBill | undefined;
  /** The order's players; `undefined` until loaded. */
  @observableRef accessor members: Profile[] | undefined;
  /** Whether the booked time is over. Like `isChatEnd`, this is only checked when the room opens. */
  isOrderEnd = false;
  @observable accessor isChatEnd = false;
  /**
   * When `groupInfo` was loaded, in epoch milliseconds. That record already reflects all earlier messages, so
   * only later ones can still mute or unmute the venue.
   */
  #groupLoadedAt = Number.POSITIVE_INFINITY;

  constructor(readonly orderId: string) {
    super();
    this.requestParams = { user_id: this.userId, bill_id: orderId };
  }

  /** Opens the room. If that fails, rejects with a message for the user, and the screen closes. */
  async open() {
    if (!Number(this.userId)) throw new Failure('只有馆长可以进入订单聊天');
    if (!Number(this.orderId)) throw new Failure('没有找到该订单的聊天');
    this.enter();
    ignoreFailure(this.fetchCurrentPlayers());
    ignoreFailure(this.#fetchBill());
    const { data } = await chatService.getGroupInfo(this.orderId);
    if (!data?.session_id) throw new Failure('无法读取聊天信息，请稍后再试!');
    this.#groupLoadedAt = now().valueOf();
    this.groupInfo = data;
    this.managerName = data.manager_name ?? '';
    if (!this.isMangerForbidden) ignoreFailure(chatService.getSystemEnter(this.orderId, 'b'));
    await this.join(data.session_id);
    // If the servers have no record of the group, use the one that is stored in the conversation.
    const storedInfo: TalkGroupInfo | undefined = this.talk?.attributes.groupInfo;
    if (!(Number(data.id) > 0) && storedInfo) this.groupInfo = storedInfo;
    const { members = [] } = (await ignoreFailure(messaging.conversation(data.session_id))) ?? {};
    // Loads the members' names before they are needed.
    await ignoreFailure(UserProfileCache.getUsers(members));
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

  /**
   * The types of the messages that have muted or unmuted the venue since `groupInfo` was loaded, oldest
   * first.
   */
  @computed private get muteNotices(): (string | undefined)[] {
    const isNewMuteNotice = (message: ImMessage) =>
      message.msgType === MESSAGE_TYPE_SYSTEM &&
      muteKinds.includes(message.subType ?? '') &&
      (this.isNew(message) || message.createdAt >= this.#groupLoadedAt);
    return this.messages.filter(isNewMuteNotice).map(({ subType }) => subType);
  }

  /** Whether the player who made the booking has muted the venue. The venue then can't write here. */
  get isMangerForbidden(): boolean {
    const last = this.muteNotices.at(-1);
    if (last) return last === MESSAGE_TYPE_FORBIDDEN_MANAGER;
    return Number(this.groupInfo.manager_forbidden) === 1;
  }

  /**
   * Whether the messages are hidden. A venue that was already muted when it opened the room can't read them
   * until it is first unmuted.
   */
  get hidesMessages(): boolean {
    const wasUnmuted = this.muteNotices.includes(MESSAGE_TYPE_REMOVE_FORBIDDEN_MANAGER);
    return Number(this.groupInfo.manager_forbidden) === 1 && !wasUnmuted;
  }

  protected rejectionReason() {
    return this.isChatEnd ? '该订单已结束超过6小时，无法继续聊天！' : '';
  }

  protected isShown(message: ImMessage) {
    return super.isShown(message) && canReceiveRedPacketMessage(message) && !isHiddenNotice(message);
  }

  /** Adds players to the order and to its chat room. Skips those who already take part. */
  async invitePlayer(players: Profile[]) {
    if (this.isOrderEnd) return this.sendReminderMessage('该订单已结束，无法再次邀请球友。');
    const present = new Set(this.members?.map(({ id }) => String(id)));
    const newPlayers = players.filter(({ id }) => !Number(id) || !present.has(String(id)));
    if (!newPlayers.length) return;
    await sendChange('chat.invite', {
      message: '正在处理中...',
      // Reload the order's players only after the new ones were added to the chat room. Otherwise, if adding
      // them there failed, the next attempt would skip them.
      send: async () => {
        const mobiles = newPlayers.map(({ mobile }) => mobile);
        const { data } = await chatService.postBillInviteUsers(this.orderId, mobiles);
        const ids = Object.values(data ?? {}).map(String);
        if (this.talk && ids.length) await messaging.addMembers(this.talk.id, ids);
        await ignoreFailure(this.fetchCurrentPlayers());
      },
    });
  }

  /**
   * Renames the group, after removing all spaces from the name. An empty name is ignored, and one that is too
   * long is cut off; in both cases, a message in the chat says so.
   */
  async rename(text: string) {
    const name = text.replace(/\s/g, '');
    if (!name) return this.sendReminderMessage('群名不能为空。');
    if (name.length > maxNameLength) this.sendReminderMessage('群名太长，已经帮您截取前10个汉字。');
    if (!this.isJoined) return;
    // Drops an emoji that was cut in half.
    const whole = name.slice(0, maxNameLength).replace(/[\ud800-\udbff]$/, '');
    await this.talk!.rename(whole).catch(() => toastFail('群名修改失败，请稍后再试'));
  }
}

const maxNameLength = 10;
