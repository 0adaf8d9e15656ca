import type { Content, Conversation, DeliveredMessage } from 'kovan-platform/messaging/types';
import { now } from 'kovan-util/clock';
import { perWorld } from '../world';

interface Room extends Conversation {
  messages: DeliveredMessage[];
}

interface Connection {
  userId: string;
  close(): void;
  send(event: string, value: unknown): void;
}

/** Sets a field of a record by its path, such as "a.b". */
function put(record: Record<string, any>, path: string, value: unknown) {
  const [first = '', ...rest] = path.split('.');
  if (!rest.length) record[first] = value;
  else {
    record[first] = { ...record[first] };
    put(record[first], rest.join('.'), value);
  }
}

/** The stand-in for the messaging service: its conversations, and the connections of the users. */
class Hub {
  readonly #rooms = new Map<string, Room>();
  readonly #connections = new Set<Connection>();
  /** Id of the conversation that the app opened last. */
  lastOpenedId = '';
  #serial = 0;
  #heldOperations: Record<string, Promise<void>> = {};

  /** Returns the conversation with this id. Creates it if there is none yet. */
  room(id: string, make: () => { name?: string; members: string[]; attributes?: object }): Room {
    const known = this.#rooms.get(id);
    if (known) return known;
    const room: Room = { id, name: '', attributes: {}, messages: [], ...make() };
    this.#rooms.set(id, room);
    return room;
  }

  find = (id: string) => this.#rooms.get(id);

  /** Closes a conversation, as the platform does: nobody can write to it any more. */
  remove = (id: string) => this.#rooms.delete(id);

  /**
   * Adds a message to a conversation, and sends it to its members on all connections but `senderConnection`.
   */
  post(
    id: string,
    from: string,
    content: Content,
    timestamp = now().valueOf(),
    senderConnection?: Connection,
  ) {
    const room = this.#rooms.get(id);
    if (!room) throw new Error('会话不存在');
    const key = content._lcattrs?.sent_key;
    const known = key && room.messages.find((one) => one.content._lcattrs?.sent_key === key);
    if (known) return known;
    const message = { id: `m${++this.#serial}`, cid: id, from, timestamp, content };
    // A message with an earlier time goes before the later ones.
    const index = room.messages.findLastIndex((one) => one.timestamp <= timestamp) + 1;
    room.messages.splice(index, 0, message);
    for (const connection of this.#connections)
      if (connection !== senderConnection && room.members.includes(connection.userId))
        connection.send('message', message);
    return message;
  }

  /** Holds back an operation, such as "join", and its reply until the returned function is called. */
  holdOperation(operation: string) {
    let release = () => {};
    this.#heldOperations[operation] = new Promise((resolve) => {
      release = resolve;
    });
    return () => {
      delete this.#heldOperations[operation];
      release();
    };
  }

  isConnected = (userId: string) => [...this.#connections].some((connection) => connection.userId === userId);

  /** Closes all connections, as a bad network does. */
  disconnectAll() {
    for (const connection of this.#connections) connection.close();
    this.#connections.clear();
  }

  /**
   * Connects a client. `write` sends a JSON string to the client. Of the returned functions, `take` handles a
   * JSON string from the client, and `leave` disconnects it.
   */
  connect(write: (text: string) => void, close: () => void) {
    const connection: Connection = {
      userId: '',
      close,
      send: (event, value) => write(JSON.stringify({ event, value })),
    };
    this.#connections.add(connection);
    const take = async (text: string) => {
      const { userId, number, operation, args } = JSON.parse(text);
      if (!number) {
        connection.userId = userId;
        return write('{}');
      }
      await this.#heldOperations[operation];
      try {
        write(JSON.stringify({ number, value: this.#answer(connection, operation, args) ?? null }));
      } catch (cause) {
        write(JSON.stringify({ number, error: (cause as Error).message }));
      }
    };
    return { take, leave: () => void this.#connections.delete(connection) };
  }

  #answer(connection: Connection, operation: string, [id, ...args]: any[]) {
    if (operation === 'hello') return;
    const room =
      operation === 'create' ? this.#create(id, [connection.userId, ...args[0]]) : this.#rooms.get(id);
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
        this.lastOpenedId = id;
        this.#add(room, [connection.userId]);
        return conversation;
      case 'addMembers':
        return this.#add(room, args[0]);
      case 'send':
        return this.post(id, connection.userId, args[0], undefined, connection);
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
    for (const connection of this.#connections)
      if (members.length && room.members.includes(connection.userId)) connection.send('members', change);
    return userIds;
  }
}

export const hub = perWorld(() => new Hub());
