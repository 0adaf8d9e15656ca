export interface StoredFile {
  objId?: string;
  url: string;
  metaData: { name: string };
}

/** Content of a message. The players' app and the servers use the same format. */
export interface Content {
  _lctype: number;
  _lctext?: string;
  _lcattrs?: Record<string, any>;
  _lcfile?: StoredFile;
}

export interface DeliveredMessage {
  id: string;
  /** The conversation's id. */
  cid: string;
  /** The sender's user id, as a string. */
  from: string;
  /** In milliseconds. */
  timestamp: number;
  content: Content;
}

export interface Conversation {
  id: string;
  name: string;
  members: string[];
  /** Data that the messaging service stores with the conversation, the same for all members. */
  attributes: Record<string, any>;
}

/** URL and credentials of the messaging service, from the build's settings (`kovan-util/settings`). */
export interface ServiceAccess {
  server: string;
  id: string;
  key: string;
}

/**
 * Marks a page of a conversation's history: the page ends just before this message. `undefined` marks the
 * newest page.
 */
export type HistoryCursor = Pick<DeliveredMessage, 'id' | 'timestamp'> | undefined;

/** Users who were added to a conversation or removed from it. */
export interface MembersChange {
  kind: 'joined' | 'left';
  /** The conversation's id. */
  cid: string;
  members: string[];
}

/** The connection to the messaging service. It reconnects by itself; `onReturn` reports each reconnect. */
export interface Messaging {
  /**
   * Signs a user in to the messaging service, replacing any other user. Called every time a chat room opens,
   * so it must be safe to repeat.
   */
  login(access: ServiceAccess, userId: string): Promise<void>;
  logout(): Promise<void>;
  /** Resolves to `null` if the service has no such conversation. */
  conversation(id: string): Promise<Conversation | null>;
  /** Adds the signed-in user to a conversation. */
  join(id: string): Promise<Conversation | null>;
  /** Creates a conversation between the given users and the signed-in user. */
  create(name: string, userIds: string[]): Promise<Conversation>;
  /** Resolves to the ids of the users that the service has added. */
  addMembers(id: string, userIds: string[]): Promise<string[]>;
  send(id: string, content: Content): Promise<DeliveredMessage>;
  /** Resolves to messages in chronological order, the newest last. */
  history(id: string, before: HistoryCursor, limit: number): Promise<DeliveredMessage[]>;
  markRead(id: string): Promise<void>;
  /**
   * Changes the conversation's name, or some of its attributes. The key of an attribute can be a path: "a.b"
   * changes only `b` in `a`.
   */
  save(id: string, changes: { name?: string; attributes?: Record<string, any> }): Promise<void>;
  /** Uploads a local file so that everybody in the conversation can load it. */
  upload(uri: string, name: string): Promise<StoredFile>;
  /**
   * Calls `handle` for messages in joined conversations, including those that the same user sends from
   * another device.
   */
  onMessage(handle: (message: DeliveredMessage) => void): () => void;
  onMembers(handle: (change: MembersChange) => void): () => void;
  /** Calls `handle` whenever the connection is restored after an interruption. */
  onReturn(handle: () => void): () => void;
}
