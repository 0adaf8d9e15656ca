import type { Content, Conversation, DeliveredMessage } from 'kovan-platform/messaging/types';
import { now } from 'kovan-util/clock';
import { part } from '../world';

interface Room extends Conversation {
  messages: DeliveredMessage[];
}

interface Line {
  userId: string;
  close(): void;
  tell(event: string, value: unknown): void;
}

/** Sets "a.b" of a record. */
function put(record: Record<string, any>, path: string, value: unknown) {
  const [first = '', ...rest] = path.split('.');
  if (!rest.length) record[first] = value;
  else {
    record[first] = { ...record[first] };
    put(record[first], rest.join('.'), value);
  }
}

/** The stand-in for the messaging service: conversations, and whoever is on the line. */
class Hub {
  readonly #rooms = new Map<string, Room>();
  readonly #lines = new Set<Line>();
  /** The conversation that the app has opened last. */
  opened = '';
  #serial = 0;
  #held: Record<string, Promise<void>> = {};

  /** A conversation of that id; made when there is none yet. */
  room(id: string, make: () => { name?: string; members: string[]; attributes?: object }): Room {
    const known = this.#rooms.get(id);
    if (known) return known;
    const room: Room = { id, name: '', attributes: {}, messages: [], ...make() };
    this.#rooms.set(id, room);
    return room;
  }

  find = (id: string) => this.#rooms.get(id);

  /** Closed by the platform: nobody can write into it any more. */
  remove = (id: string) => this.#rooms.delete(id);

  /** Writes into a conversation and tells all its members, but not the line on which it came. */
  post(id: string, from: string, content: Content, timestamp = now().valueOf(), own?: Line) {
    const room = this.#rooms.get(id);
    if (!room) throw new Error('会话不存在');
    const key = content._lcattrs?.sent_key;
    const known = key && room.messages.find((one) => one.content._lcattrs?.sent_key === key);
    if (known) return known;
    const message = { id: `m${++this.#serial}`, cid: id, from, timestamp, content };
    // What is said to have been written earlier stands there.
    const place = room.messages.findLastIndex((one) => one.timestamp <= timestamp) + 1;
    room.messages.splice(place, 0, message);
    for (const line of this.#lines)
      if (line !== own && room.members.includes(line.userId)) line.tell('message', message);
    return message;
  }

  /** Holds the answers to an operation ("join") until the function that it answers is called. */
  hold(operation: string) {
    let release = () => {};
    this.#held[operation] = new Promise((resolve) => {
      release = resolve;
    });
    return () => {
      delete this.#held[operation];
      release();
    };
  }

  isOnLine = (userId: string) => [...this.#lines].some((line) => line.userId === userId);

  /** Breaks all lines, as a bad network does. */
  cut() {
    for (const line of this.#lines) line.close();
    this.#lines.clear();
  }

  /** Somebody's line: takes what is written on it, and writes back. */
  connect(write: (text: string) => void, close: () => void) {
    const line: Line = { userId: '', close, tell: (event, value) => write(JSON.stringify({ event, value })) };
    this.#lines.add(line);
    const take = async (text: string) => {
      const { userId, number, operation, args } = JSON.parse(text);
      if (!number) {
        line.userId = userId;
        return write('{}');
      }
      await this.#held[operation];
      try {
        write(JSON.stringify({ number, value: this.#answer(line, operation, args) ?? null }));
      } catch (cause) {
        write(JSON.stringify({ number, error: (cause as Error).message }));
      }
    };
    return { take, leave: () => void this.#lines.delete(line) };
  }

  #answer(line: Line, operation: string, [id, ...args]: any[]) {
    if (operation === 'hello') return;
    const room = operation === 'create' ? this.#create(id, [line.userId, ...args[0]]) : this.#rooms.get(id);
    if (!room) {
      if (['conversation', 'join'].includes(operation)) return null;
      throw new Error('会话不存在');
    }
    const { messages, ...conversation } = room;
    switch (operation) {
      case 'conversation':
      case 'create':
        return conversation;
      case 'join':
        this.opened = id;
        this.#add(room, [line.userId]);
        return conversation;
      case 'addMembers':
        return this.#add(room, args[0]);
      case 'send':
        return this.post(id, line.userId, args[0], undefined, line);
      case 'history': {
        const [before, limit] = args;
        const end = before ? messages.findIndex((one) => one.id === before.id) : messages.length;
        return messages.slice(Math.max(0, end - limit), Math.max(0, end));
      }
      case 'markRead':
        return;
      case 'save': {
        const [{ name = room.name, attributes = {} }] = args;
        room.name = name;
        for (const [path, value] of Object.entries(attributes)) put(room.attributes, path, value);
        return;
      }
      default:
        throw new Error(`没有这个操作：${operation}`);
    }
  }

  #create = (name: string, members: string[]) =>
    this.room(`talk-${++this.#serial}`, () => ({ name, members }));

  #add(room: Room, userIds: string[]) {
    const members = userIds.filter((one) => !room.members.includes(one));
    room.members.push(...members);
    const change = { kind: 'joined', cid: room.id, members };
    for (const line of this.#lines)
      if (members.length && room.members.includes(line.userId)) line.tell('members', change);
    return userIds;
  }
}

export const hub = part(() => new Hub());
