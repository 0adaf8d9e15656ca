export interface StoredFile {
  objId?: string;
  url: string;
  metaData: { name: string };
}

/** What a message carries. The players' app and the servers read and write the same. */
export interface Content {
  _lctype: number;
  _lctext?: string;
  _lcattrs?: Record<string, any>;
  _lcfile?: StoredFile;
}

export interface DeliveredMessage {
  id: string;
  /** The conversation's. */
  cid: string;
  /** Who sent it: a person's id as text. */
  from: string;
  /** Milliseconds. */
  timestamp: number;
  content: Content;
}

export interface Conversation {
  id: string;
  name: string;
  members: string[];
  /** Kept by the service, the same for everybody. */
  attributes: Record<string, any>;
}

/** Ids and address of the messaging service, from the settings. */
export interface ServiceAccess {
  server: string;
  id: string;
  key: string;
}

/** Where the page of a conversation's history begins: behind the newest one without it. */
export type Before = Pick<DeliveredMessage, 'id' | 'timestamp'> | undefined;

/** Somebody has taken others into a conversation, or out of it. */
export interface MembersChange {
  kind: 'joined' | 'left';
  /** The conversation's. */
  cid: string;
  members: string[];
}

/** The line to the messaging service. It mends itself when it breaks; `onReturn` tells that it was away. */
export interface Messaging {
  /** One person at a time: a login of another takes the place of the first. Each room logs its person in anew. */
  login(access: ServiceAccess, userId: string): Promise<void>;
  logout(): Promise<void>;
  /** Nothing where the service has no such conversation. */
  conversation(id: string): Promise<Conversation | null>;
  /** Makes whoever is signed in a member. */
  join(id: string): Promise<Conversation | null>;
  /** A new one, of these persons and whoever is signed in. */
  create(name: string, userIds: string[]): Promise<Conversation>;
  /** Answers whom the service has taken in. */
  addMembers(id: string, userIds: string[]): Promise<string[]>;
  send(id: string, content: Content): Promise<DeliveredMessage>;
  /** Newest last. */
  history(id: string, before: Before, limit: number): Promise<DeliveredMessage[]>;
  markRead(id: string): Promise<void>;
  /** Changes the name, or single attributes by their path ("a.b"). */
  save(id: string, changes: { name?: string; attributes?: Record<string, any> }): Promise<void>;
  /** Puts a file of the device where everybody in the room can load it. */
  upload(uri: string, name: string): Promise<StoredFile>;
  /** Whatever others write into a conversation that was joined, and what the same person writes elsewhere. */
  onMessage(handle: (message: DeliveredMessage) => void): () => void;
  onMembers(handle: (change: MembersChange) => void): () => void;
  onReturn(handle: () => void): () => void;
}
