import { files } from 'kovan-platform/files';
import {
  type Content,
  type Conversation,
  type DeliveredMessage,
  type HistoryCursor,
  messaging,
  type StoredFile,
} from 'kovan-platform/messaging';
import { dayjs, now } from 'kovan-util/clock';
import { ignoreFailure, markHandled } from 'kovan-util/failure';
import { actionBound, computed, observable, observableRef, runInAction } from 'mobx';
import { mergeMessages } from './merge';
import { contentTypes, toMessage } from './message';
import type { CustomMessageAttrs, ImMessage, OutgoingMessage } from './types';

/**
 * Number of messages in a page of history, and the maximum to load at once when catching up on missed
 * messages.
 */
const [pageSize, gapSize] = [10, 100];

/** Maximum number of messages in `unReadMessages`. */
const unreadLimit = 20;

/**
 * How long to collect new messages before showing them, in milliseconds. They often arrive one by one, but
 * the list should render only once.
 */
const publishDelay = 25;

type StoreFile = (uri: string, filename?: string) => StoredFile | Promise<StoredFile>;

const upload: StoreFile = async (uri, filename) =>
  messaging.upload(uri, filename || (await files.nameOf(uri)));
/**
 * Uploads nothing and keeps the file's local URL. Used for the copy that is shown while the message is being
 * sent.
 */
const keepLocal: StoreFile = (url) => ({ url, metaData: { name: '' } });

/**
 * Converts a message to the messaging service's format. `store` is `upload`, or `keepLocal` for the copy that
 * is shown while the message is being sent.
 */
async function toContent(
  message: OutgoingMessage,
  attrs: CustomMessageAttrs,
  store: StoreFile,
): Promise<Content> {
  if ('text' in message) {
    const { type = contentTypes.text } = attrs;
    const _lctype = type === contentTypes.text ? contentTypes.text : contentTypes.custom;
    return { _lctype, _lctext: message.text, _lcattrs: attrs };
  }
  if ('image' in message) {
    const { path, filename, ...image } = message.image;
    const _lcfile = await store(path, filename);
    // Other clients load the image from this URL.
    const _lcattrs = { image: { ...image, path: _lcfile.url }, ...attrs };
    return { _lctype: contentTypes.image, _lcfile, _lcattrs };
  }
  if ('voice' in message) {
    const { path, duration } = message.voice;
    return { _lctype: contentTypes.voice, _lcfile: await store(path), _lcattrs: { duration, ...attrs } };
  }
  const { path, thumb, ...video } = message.video;
  const picture = thumb && (await store(thumb)).url;
  const _lcfile = await store(path);
  const _lcattrs = { ...video, ...attrs, thumb: picture, path: _lcfile.url };
  return { _lctype: contentTypes.video, _lcfile, _lcattrs };
}

let serial = 100_000;

/** A joined conversation with its loaded messages. It outlives the screens that show it. */
export class JoinedConversation {
  /** The loaded messages, oldest first. */
  @observableRef accessor messages: readonly ImMessage[] = [];
  @observable accessor name = '';
  @observable accessor hasEarlier = true;
  /** Number of times the list was reset to the newest messages because too many had been missed. */
  @observable accessor resetCount = 0;
  @observableRef accessor attributes: Conversation['attributes'] = {};
  /**
   * Open rooms that show this conversation. While there are any, missed messages are loaded as soon as the
   * connection is back.
   */
  readonly openRooms = new Set<object>();
  #isClosed = false;
  #merged: ImMessage[] = [];
  #unpublished: ImMessage[] = [];
  /**
   * Ids of the messages loaded before the connection was lost. Messages sent while it was down are missing
   * from the list. A page of history closes this gap only if it contains one of these ids: messages received
   * since the connection came back don't count, because they came after the gap.
   */
  #idsBeforeGap: Set<string> | undefined;
  /** The oldest message loaded from the history. The next page of earlier messages ends just before it. */
  #oldest: HistoryCursor;
  #loading: Promise<unknown> = Promise.resolve();
  #publishTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(
    readonly id: string,
    readonly userId: string,
  ) {}

  /** Messages that others wrote since the user last read the conversation, newest first. */
  @computed get unReadMessages(): ImMessage[] {
    const marks = this.attributes.__lastReadAt__;
    // Don't report earlier messages as unread to a user who has just joined. That is the case if others have
    // read this conversation but this user never has.
    if (marks && !marks[this.userId]) return [];
    const readAt = marks ? dayjs(marks[this.userId]).valueOf() : 0;
    const isUnread = ({ from, createdAt }: ImMessage) => from !== this.userId && createdAt > readAt;
    return this.messages.filter(isUnread).slice(-unreadLimit).reverse();
  }

  get unReadMessageCount(): number {
    return this.unReadMessages.length;
  }

  take({ name, attributes }: Conversation) {
    this.name = name;
    this.attributes = attributes;
  }

  /** Called at sign-out. Messages that are still uploading won't be sent. */
  close() {
    this.#isClosed = true;
  }

  add(...messages: ImMessage[]) {
    this.#unpublished.push(...messages);
    this.#publishTimer ??= setTimeout(() => this.publish(), publishDelay);
  }

  @actionBound publish() {
    clearTimeout(this.#publishTimer);
    this.#publishTimer = undefined;
    if (this.#unpublished.length) this.#merged = mergeMessages(this.#merged, this.#unpublished);
    this.#unpublished = [];
    this.messages = this.#merged;
  }

  get #ids() {
    return new Set(this.#merged.flatMap(({ id }) => id || []));
  }

  /**
   * Records which messages were already loaded when the connection was lost, because others may have been
   * missed since. Called when the connection is back.
   */
  markGap() {
    this.publish();
    this.#idsBeforeGap ??= this.#ids;
  }

  /**
   * Loads the messages written since the last load. If there are too many for one page, the list is reset to
   * the newest ones.
   */
  catchUp = () =>
    this.#enqueue(async () => {
      this.publish();
      // Read the ids before the request. Messages that arrive while the page is loading came after the gap,
      // so finding them in the page doesn't prove that the gap is closed.
      const knownIds = this.#idsBeforeGap ?? this.#ids;
      this.#idsBeforeGap = undefined;
      const size = knownIds.size ? gapSize : pageSize;
      const page = await messaging.history(this.id, undefined, size).catch((cause) => {
        this.#idsBeforeGap = knownIds;
        throw cause;
      });
      const closesGap = page.some(({ id }) => knownIds.has(id));
      if (knownIds.size && !closesGap) {
        this.#merged = this.#merged.filter(({ id }) => !knownIds.has(id));
        this.resetCount++;
      }
      if (!closesGap || !this.#oldest) this.moveCursor(page, size);
      this.add(...page.map(this.#read));
      this.publish();
    });

  loadEarlier = () =>
    this.#enqueue(async () => {
      const page = await messaging.history(this.id, this.#oldest, pageSize);
      this.moveCursor(page, pageSize);
      // Put the earlier messages first, so that messages with the same timestamp stay in order.
      const loadedIds = new Set(this.#merged.map(({ id }) => id));
      const earlier = page.filter(({ id }) => !loadedIds.has(id)).map(this.#read);
      this.#merged = mergeMessages(earlier, this.#merged);
      this.publish();
    });

  /**
   * Waits for the previous load before it starts the next one. Otherwise, `catchUp` could reset the list
   * while an earlier page is loading, and that page would leave a gap in the new list.
   */
  #enqueue(load: () => Promise<void>): Promise<void> {
    const loaded = this.#loading.then(load);
    this.#loading = ignoreFailure(loaded);
    return loaded;
  }

  #read = (message: DeliveredMessage) => toMessage(message, this.userId);

  @actionBound private moveCursor(page: DeliveredMessage[], size: number) {
    const [first] = page;
    if (first) this.#oldest = { id: first.id, timestamp: first.timestamp };
    this.hasEarlier = page.length === size;
  }

  /**
   * Shows the message at once and sends it. If it can't be delivered, it stays in the list, marked as failed.
   */
  send(message: OutgoingMessage, attrs: CustomMessageAttrs): Promise<void> {
    const attrsWithKey = {
      ...attrs,
      sent_key: `${now().valueOf()}-${++serial}-${Math.random().toString(36).slice(2)}`,
    };
    return markHandled(this.#deliver(message, attrsWithKey));
  }

  async #deliver(message: OutgoingMessage, attrs: CustomMessageAttrs) {
    // Never use a timestamp earlier than the newest message's: if the phone's clock is slow, the new message
    // would appear above it.
    this.publish();
    const timestamp = Math.max(now().valueOf(), (this.#merged.at(-1)?.createdAt ?? 0) + 1);
    const frame = { id: '', cid: this.id, from: this.userId, timestamp };
    const echo = toMessage({ ...frame, content: await toContent(message, attrs, keepLocal) }, this.userId);
    this.add({ ...echo, status: 'send' });
    try {
      const content = await toContent(message, attrs, upload);
      if (this.#isClosed) return;
      this.add(toMessage(await messaging.send(this.id, content), this.userId));
      // Delete the local recording: from now on the uploaded one is played. An image's file is kept, because
      // the message still shows it.
      if ('voice' in message) ignoreFailure(files.remove(message.voice.path));
    } catch {
      this.add({ ...echo, status: 'failed' });
    }
  }

  async rename(name: string) {
    await messaging.save(this.id, { name });
    runInAction(() => {
      this.name = name;
    });
  }

  /** Marks the conversation as read, for the messaging service and for the user's other devices. */
  async read() {
    // Use at least the time of the newest message: if the phone's clock is slow, that message would otherwise
    // stay unread.
    const readAt = dayjs(Math.max(now().valueOf(), this.messages.at(-1)?.createdAt ?? 0)).toISOString();
    const attributes = { [`__lastReadAt__.${this.userId}`]: readAt };
    const { __lastReadAt__: marks } = this.attributes;
    this.attributes = { ...this.attributes, __lastReadAt__: { ...marks, [this.userId]: readAt } };
    await Promise.all(
      [messaging.markRead(this.id), messaging.save(this.id, { attributes })].map(ignoreFailure),
    );
  }
}
