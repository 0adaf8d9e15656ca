import { files } from 'kovan-platform/files';
import {
  type Before,
  type Content,
  type Conversation,
  type DeliveredMessage,
  messaging,
  type StoredFile,
} from 'kovan-platform/messaging';
import { dayjs, now } from 'kovan-util/clock';
import { handled, quietly } from 'kovan-util/failure';
import { actionBound, computed, observable, observableRef, runInAction } from 'mobx';
import { mergeMessages } from './merge';
import { contentTypes, toMessage } from './message';
import type { CustomMessageAttrs, ImMessage, Outgoing } from './types';

/** Messages of a page of history, and the most that are fetched at once to close a gap. */
const [pageSize, gapSize] = [10, 100];

/** No more than these are counted as unread. */
const unreadLimit = 20;

/** Messages often come one by one: the list is drawn once for all of a moment. Milliseconds. */
const publishDelay = 25;

type Store = (uri: string, filename?: string) => StoredFile | Promise<StoredFile>;

const upload: Store = async (uri, filename) => messaging.upload(uri, filename || (await files.nameOf(uri)));
/** Where a file lies before anybody else can load it. */
const local: Store = (url) => ({ url, metaData: { name: '' } });

/** A message as it travels. */
async function pack(message: Outgoing, attrs: CustomMessageAttrs, store: Store): Promise<Content> {
  if ('text' in message) {
    const { type = contentTypes.text } = attrs;
    const _lctype = type === contentTypes.text ? contentTypes.text : contentTypes.custom;
    return { _lctype, _lctext: message.text, _lcattrs: attrs };
  }
  if ('image' in message) {
    const { path, filename, ...image } = message.image;
    const _lcfile = await store(path, filename);
    // By this path other clients open it.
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

/** A conversation that the app has joined, with all its messages; it outlives the screens that show it. */
export class Talk {
  /** Oldest first. */
  @observableRef accessor messages: readonly ImMessage[] = [];
  @observable accessor name = '';
  @observable accessor hasEarlier = true;
  /** Counts how often the list has begun anew. */
  @observable accessor turn = 0;
  @observableRef accessor attributes: Conversation['attributes'] = {};
  /** While rooms show it, what a broken line has kept back is fetched as soon as it is mended. */
  readonly shownIn = new Set<object>();
  #isClosed = false;
  #merged: ImMessage[] = [];
  #added: ImMessage[] = [];
  /** What was here before the line was away. Until the gap after it is closed, whatever has come since proves nothing. */
  #beforeGap: Set<string> | undefined;
  /** How far back its history has been read. */
  #oldest: Before;
  #loading: Promise<unknown> = Promise.resolve();
  #publishing: ReturnType<typeof setTimeout> | undefined;

  constructor(
    readonly id: string,
    readonly userId: string,
  ) {}

  /** What others have written since the person last read here, the newest first. */
  @computed get unReadMessages(): ImMessage[] {
    const marks = this.attributes.__lastReadAt__;
    // Others have read here, but the person never has: he is new, and what was said before is no news.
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

  /** The person has signed out: nothing more is said in his name. */
  close() {
    this.#isClosed = true;
  }

  add(...messages: ImMessage[]) {
    this.#added.push(...messages);
    this.#publishing ??= setTimeout(() => this.publish(), publishDelay);
  }

  @actionBound publish() {
    clearTimeout(this.#publishing);
    this.#publishing = undefined;
    if (this.#added.length) this.#merged = mergeMessages(this.#merged, this.#added);
    this.#added = [];
    this.messages = this.#merged;
  }

  get #ids() {
    return new Set(this.#merged.flatMap(({ id }) => id || []));
  }

  /** The line is back: something may have been said meanwhile. */
  noteGap() {
    this.publish();
    this.#beforeGap ??= this.#ids;
  }

  /** Loads what has been written since the last time. Too much of it, and the list begins anew. */
  catchUp = () =>
    this.#inTurn(async () => {
      this.publish();
      // What comes while the page is loading is behind the gap.
      const known = this.#beforeGap ?? this.#ids;
      this.#beforeGap = undefined;
      const size = known.size ? gapSize : pageSize;
      const page = await messaging.history(this.id, undefined, size).catch((cause) => {
        this.#beforeGap = known;
        throw cause;
      });
      const isJoined = page.some(({ id }) => known.has(id));
      if (known.size && !isJoined) {
        this.#merged = this.#merged.filter(({ id }) => !known.has(id));
        this.turn++;
      }
      if (!isJoined || !this.#oldest) this.reach(page, size);
      this.add(...page.map(this.#read));
      this.publish();
    });

  loadEarlier = () =>
    this.#inTurn(async () => {
      const page = await messaging.history(this.id, this.#oldest, pageSize);
      this.reach(page, pageSize);
      // In front, for many may have come in the same moment.
      const known = new Set(this.#merged.map(({ id }) => id));
      const earlier = page.filter(({ id }) => !known.has(id)).map(this.#read);
      this.#merged = mergeMessages(earlier, this.#merged);
      this.publish();
    });

  /** One page after the other: what closes a gap must not meet what is older than the gap. */
  #inTurn(load: () => Promise<void>): Promise<void> {
    const loaded = this.#loading.then(load);
    this.#loading = quietly(loaded);
    return loaded;
  }

  #read = (message: DeliveredMessage) => toMessage(message, this.userId);

  @actionBound private reach(page: DeliveredMessage[], size: number) {
    const [first] = page;
    if (first) this.#oldest = { id: first.id, timestamp: first.timestamp };
    this.hasEarlier = page.length === size;
  }

  /** Shows the message at once; it stays as "failed" when the service doesn't get it. */
  send(message: Outgoing, attrs: CustomMessageAttrs): Promise<void> {
    const sent = {
      ...attrs,
      sent_key: `${now().valueOf()}-${++serial}-${Math.random().toString(36).slice(2)}`,
    };
    return handled(this.#deliver(message, sent));
  }

  async #deliver(message: Outgoing, attrs: CustomMessageAttrs) {
    // A phone whose clock is slow would put it above what is there already.
    this.publish();
    const timestamp = Math.max(now().valueOf(), (this.#merged.at(-1)?.createdAt ?? 0) + 1);
    const frame = { id: '', cid: this.id, from: this.userId, timestamp };
    const echo = toMessage({ ...frame, content: await pack(message, attrs, local) }, this.userId);
    this.add({ ...echo, status: 'send' });
    try {
      const content = await pack(message, attrs, upload);
      if (this.#isClosed) return;
      this.add(toMessage(await messaging.send(this.id, content), this.userId));
      // From here on it is heard from the service; a picture goes on being shown from here.
      if ('voice' in message) quietly(files.remove(message.voice.path));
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

  /** For the service and for the other phones of the same person. */
  async read() {
    // A phone whose clock is slow has read the last one all the same.
    const readAt = dayjs(Math.max(now().valueOf(), this.messages.at(-1)?.createdAt ?? 0)).toISOString();
    const attributes = { [`__lastReadAt__.${this.userId}`]: readAt };
    const { __lastReadAt__: marks } = this.attributes;
    this.attributes = { ...this.attributes, __lastReadAt__: { ...marks, [this.userId]: readAt } };
    await Promise.all([messaging.markRead(this.id), messaging.save(this.id, { attributes })].map(quietly));
  }
}
