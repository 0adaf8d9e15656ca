import { rootStore } from 'kovan-state/rootStore';
import { toastFail, toastInfo } from 'kovan-state/toast';
import { now } from 'kovan-util/clock';
import { emojiIfLoaded, loadEmoji } from 'kovan-util/emojiLazy';
import { Failure, quietly } from 'kovan-util/failure';
import { getUserType, getUserTypeName } from 'kovan-util/requestParams';
import { computed, observable, observableRef, runInAction } from 'mobx';
import { customRendererOf } from './customMessages';
import { defaultChatName, im } from './im';
import { dropRepeats, mergeMessages } from './merge';
import { sideOf } from './message';
import { KIKO } from './profiles';
import { chatSession } from './session';
import { ownSide } from './side';
import type { Talk } from './Talk';
import type { CustomMessageAttrs, ImMessage, Outgoing, Position, Renderer, Renderers, Room } from './types';

/** With fewer new rows than these, some of them low, the list would not ask again by itself. */
const enough = 20;

const plainKinds = ['text', 'image', 'voice', 'video'];

/** What every chat of the app has: a conversation, its list of messages and a voice of its own. */
export abstract class ChatRoom implements Room {
  /** Who writes here; the messaging service knows the person by this id. */
  readonly userId = String(rootStore.stadiumManager.info.user_id ?? '');
  /** Goes with every request of the app while the room is open. */
  abstract readonly requestParams: object;
  /** Draws the platform's own kinds of messages. */
  abstract readonly renderers: Renderers;
  /** The name under which the venue writes. */
  managerName = '';
  /** So many write here that their pictures alone don't tell them apart. */
  readonly hasNames: boolean = false;

  @observableRef accessor talk: Talk | undefined;
  @observable accessor isJoined = false;
  /** Why it couldn't be joined, until the next try. */
  @observableRef accessor failure: Failure | undefined;
  @observable accessor isLoadingEarlier = false;
  /** What was never sent: reminders, and what came before the conversation was there. */
  @observableRef accessor notes: readonly ImMessage[] = [];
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
    const { talk, notes } = this;
    const all = notes.length ? mergeMessages(talk?.messages ?? [], notes) : (talk?.messages ?? []);
    return dropRepeats(all).filter((message) => this.isShown(message));
  }

  /** Kinds that this version of the app doesn't know leave no gap. */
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

  /** Shows what the app holds already, then joins and loads what is new. Fails with a text for the user. */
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
    quietly(loadEmoji());
    await im.init(this.userId);
    const talk = await im.joinConversation(sessionId);
    if (!this.#isOpen) return;
    this.talk = talk;
    talk.shownIn.add(this);
    // Without its history one can talk all the same.
    await talk.catchUp().catch((cause) => toastFail(Failure.from(cause).message));
    this.#newestAtOpening = talk.messages.findLast(({ id }) => id)?.createdAt ?? 0;
    this.isJoined = true;
    quietly(talk.read());
    if (this.messages.length < enough) this.loadEarlier();
  }

  /** Ends when the service knows what was read here. */
  async leave() {
    this.#isOpen = false;
    this.talk?.shownIn.delete(this);
    chatSession.release(this);
    if (this.isJoined && this.talk) await this.talk.read();
  }

  /** Runs when the list comes near to its oldest message. A failure may be tried again by scrolling. */
  loadEarlier = async () => {
    const { talk } = this;
    if (!this.isJoined || !talk?.hasEarlier || this.isLoadingEarlier) return;
    this.isLoadingEarlier = true;
    const wanted = this.messages.length + enough;
    const load = async () => {
      while (this.#isOpen && talk.hasEarlier && this.messages.length < wanted) await talk.loadEarlier();
    };
    await quietly(load());
    runInAction(() => {
      this.isLoadingEarlier = false;
    });
  };

  /** Something that keeps the room from taking a message, as a text for the user. */
  protected refusal(): string {
    return '';
  }

  /** Answers whether the room has taken it: a text that it hasn't stays where it was typed. */
  send(message: Outgoing): boolean {
    const refusal = this.refusal();
    if (refusal) {
      this.sendReminderMessage(refusal);
      return false;
    }
    if ('text' in message) {
      // It travels with the codes of its emoji.
      const emoji = emojiIfLoaded();
      if (!this.isJoined || !emoji) {
        if (this.failure) toastFail(this.failure.message);
        else toastInfo('正在进入聊天，请稍后再发送');
        return false;
      }
      this.talk?.send({ text: emoji.stringify(message.text) }, this.#signed(message.attrs));
    } else if (this.isJoined) this.talk?.send(message, this.#signed());
    else this.#note({ from: this.userId, status: 'failed', ...kindOf(message) });
    return true;
  }

  #signed(attrs: CustomMessageAttrs = {}): CustomMessageAttrs {
    const from_source = ownSide();
    const sender = { from_source, user_type: getUserType(), user_type_name: getUserTypeName() };
    return { ...attrs, ...sender, extra_data: { ...attrs.extra_data, ...sender } };
  }

  /** Kiko says something that only this person sees. */
  sendReminderMessage(text: string) {
    this.#note({ from: KIKO.id, msgType: 'text', text });
  }

  #note(more: Partial<ImMessage> & { from: string }) {
    const note = {
      id: '',
      cid: this.talk?.id ?? '',
      localId: `note-${++this.#serial}`,
      attrs: {},
      createdAt: Math.max(now().valueOf(), (this.messages.at(-1)?.createdAt ?? 0) + 1),
      user: { id: this.userId },
      ...more,
    };
    this.notes = [...this.notes, note];
  }
}

const kindOf = (message: Outgoing): Partial<ImMessage> => ({
  msgType: Object.keys(message)[0],
  attrs: { from_source: ownSide() },
  ...message,
});
