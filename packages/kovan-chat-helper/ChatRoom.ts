import { rootStore } from 'kovan-state/rootStore';
import { toastFail, toastInfo } from 'kovan-state/toast';
import { now } from 'kovan-util/clock';
import { emojiIfLoaded, loadEmoji } from 'kovan-util/emojiLazy';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { getUserType, getUserTypeName } from 'kovan-util/requestParams';
import { computed, observable, observableRef, runInAction } from 'mobx';
import { customRendererOf } from './customMessages';
import { defaultChatName, im } from './im';
import type { JoinedConversation } from './JoinedConversation';
import { dropRepeats, mergeMessages } from './merge';
import { sideOf } from './message';
import { KIKO } from './profiles';
import { chatSession } from './session';
import { appSource } from './side';
import type {
  CustomMessageAttrs,
  ImMessage,
  OutgoingMessage,
  Position,
  Renderer,
  Renderers,
  Room,
} from './types';

/**
 * Minimum number of messages to load at a time. They have to fill the screen: otherwise, the list won't
 * request more by itself.
 */
const minRows = 20;

const plainKinds = ['text', 'image', 'voice', 'video'];

/**
 * Base class of the app's chat rooms. A room has a conversation, its messages, and reminders that only this
 * user sees.
 */
export abstract class ChatRoom implements Room {
  /** The signed-in user's id, which the messaging service uses too. */
  readonly userId = String(rootStore.stadiumManager.info.user_id ?? '');
  /** Parameters added to every request that the app sends while the room is open. */
  abstract readonly requestParams: object;
  /** Renderers for messages other than text, images, voice and video, such as notices and red packets. */
  abstract readonly renderers: Renderers;
  /** The name shown for messages from the venue. */
  managerName = '';
  /**
   * Whether messages show the sender's name. Set it to true in large rooms, where avatars aren't enough to
   * tell people apart.
   */
  readonly showsSenderNames: boolean = false;

  @observableRef accessor talk: JoinedConversation | undefined;
  @observable accessor isJoined = false;
  /** The error if joining failed. Cleared when the room tries to join again. */
  @observableRef accessor failure: Failure | undefined;
  @observable accessor isLoadingEarlier = false;
  /**
   * Messages that exist only on this device: reminders, and media that the user tried to send before the
   * conversation was joined.
   */
  @observableRef accessor localMessages: readonly ImMessage[] = [];
  #isOpen = false;
  #newestAtOpening = 0;
  #serial = 0;

  get title() {
    return this.talk?.name || defaultChatName;
  }

  get draft() {
    return chatSession.drafts.get(JSON.stringify(this.requestParams)) ?? '';
  }
  set draft(text) {
    chatSession.drafts.set(JSON.stringify(this.requestParams), text);
  }

  rendererOf({ msgType = '', subType = '' }: ImMessage, position: Position): Renderer | undefined {
    const table = this.renderers[position === 'center' ? 'center' : 'side'] ?? {};
    for (const kind of [`${msgType}.${subType}`, msgType]) {
      const renderer = Object.hasOwn(table, kind) ? table[kind] : customRendererOf(kind, position);
      if (renderer) return renderer;
    }
    return undefined;
  }

  @computed get messages(): ImMessage[] {
    const { talk, localMessages } = this;
    const all = localMessages.length
      ? mergeMessages(talk?.messages ?? [], localMessages)
      : (talk?.messages ?? []);
    return dropRepeats(all).filter((message) => this.isShown(message));
  }

  /** Whether to show the message. Message types that this version of the app doesn't know are hidden. */
  protected isShown(message: ImMessage): boolean {
    const isPlain = plainKinds.includes(message.msgType ?? '');
    const places = ['center', sideOf(message, this.userId)] as const;
    return isPlain || places.some((position) => this.rendererOf(message, position));
  }

  isNew = ({ createdAt }: ImMessage) => this.isJoined && createdAt > this.#newestAtOpening;

  enter() {
    this.#isOpen = true;
    chatSession.take(this);
  }

  /**
   * Shows the messages that the app already has, then joins the conversation and loads newer messages.
   * Rejects with a `Failure` whose message can be shown to the user.
   */
  async join(sessionId: string) {
    this.failure = undefined;
    try {
      await this.#join(sessionId);
    } catch (cause) {
      this.failure = Failure.from(cause);
      throw this.failure;
    }
  }

  async #join(sessionId: string) {
    this.talk = im.find(sessionId);
    ignoreFailure(loadEmoji());
    await im.init(this.userId);
    const talk = await im.joinConversation(sessionId);
    if (!this.#isOpen) return;
    this.talk = talk;
    talk.openRooms.add(this);
    // Continue if the history can't be loaded: the chat can be used without it.
    await talk.catchUp().catch((cause) => toastFail(Failure.from(cause).message));
    this.#newestAtOpening = talk.messages.findLast(({ id }) => id)?.createdAt ?? 0;
    this.isJoined = true;
    ignoreFailure(talk.read());
    if (this.messages.length < minRows) this.loadEarlier();
  }

  /** Closes the room. Resolves once the conversation is marked as read. */
  async leave() {
    this.#isOpen = false;
    this.talk?.openRooms.delete(this);
    chatSession.release(this);
    if (this.isJoined && this.talk) await this.talk.read();
  }

  /**
   * Loads earlier messages, for example when the user scrolls near the oldest loaded one. After a failure,
   * scrolling there again retries.
   */
  loadEarlier = async () => {
    const { talk } = this;
    if (!this.isJoined || !talk?.hasEarlier || this.isLoadingEarlier) return;
    this.isLoadingEarlier = true;
    const targetCount = this.messages.length + minRows;
    const load = async () => {
      while (this.#isOpen && talk.hasEarlier && this.messages.length < targetCount) await talk.loadEarlier();
    };
    await ignoreFailure(load());
    runInAction(() => {
      this.isLoadingEarlier = false;
    });
  };

  /** Returns a notice that explains why the room doesn't accept messages, or '' if it does. */
  protected rejectionReason(): string {
    return '';
  }

  /** Returns whether the room accepted the message. If not, the text stays in the input. */
  send(message: OutgoingMessage): boolean {
    const reason = this.rejectionReason();
    if (reason) {
      this.sendReminderMessage(reason);
      return false;
    }
    if ('text' in message) {
      // Emoji are sent as short codes, so the emoji table must be loaded first.
      const emoji = emojiIfLoaded();
      if (!this.isJoined || !emoji) {
        if (this.failure) toastFail(this.failure.message);
        else toastInfo('正在进入聊天，请稍后再发送');
        return false;
      }
      this.talk?.send({ text: emoji.stringify(message.text) }, this.#withSender(message.attrs));
    } else if (this.isJoined) this.talk?.send(message, this.#withSender());
    else this.#addLocalMessage({ from: this.userId, status: 'failed', ...toLocalMessage(message) });
    return true;
  }

  #withSender(attrs: CustomMessageAttrs = {}): CustomMessageAttrs {
    const from_source = appSource();
    const sender = { from_source, user_type: getUserType(), user_type_name: getUserTypeName() };
    return { ...attrs, ...sender, extra_data: { ...attrs.extra_data, ...sender } };
  }

  /** Shows a reminder that only this user sees. It looks like a message from `KIKO`. */
  sendReminderMessage(text: string) {
    this.#addLocalMessage({ from: KIKO.id, msgType: 'text', text });
  }

  #addLocalMessage(more: Partial<ImMessage> & { from: string }) {
    const message = {
      id: '',
      cid: this.talk?.id ?? '',
      localId: `note-${++this.#serial}`,
      attrs: {},
      createdAt: Math.max(now().valueOf(), (this.messages.at(-1)?.createdAt ?? 0) + 1),
      user: { id: this.userId },
      ...more,
    };
    this.localMessages = [...this.localMessages, message];
  }
}

const toLocalMessage = (message: OutgoingMessage): Partial<ImMessage> => ({
  msgType: Object.keys(message)[0],
  attrs: { from_source: appSource() },
  ...message,
});
