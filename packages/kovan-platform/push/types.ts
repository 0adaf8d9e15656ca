/** As the push service hands it over; on Android the content lies in `extra`, on iOS it is the record itself. */
export type PushMessage = Record<string, any>;

export interface Push {
  /** Starts the service where that is a step of its own. */
  register(): Promise<void>;
  /** Rejects while the service has given the device no token. */
  token(): Promise<string>;
  /** The servers then reach this device under the alias. */
  setAlias(alias: string): Promise<void>;
  /** Rejects in a shell that can't do it; messages for the alias then go on coming. */
  removeAlias(alias: string): Promise<void>;
  /** What the servers put into a message: a record or its JSON text. */
  contentOf(message: PushMessage): unknown;
  /** A message that arrived while the app was open. */
  onReceive(handle: (message: PushMessage) => void): () => void;
  /** A message that the user tapped. */
  onOpen(handle: (message: PushMessage) => void): () => void;
  /** The message whose tap started the app, where the system keeps it. */
  launchMessage(): Promise<PushMessage | undefined>;
}
