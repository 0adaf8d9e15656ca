/**
 * A message as the push service delivers it. On Android, its content is in `extra`; on iOS, the message
 * itself is the content.
 */
export type PushMessage = Record<string, any>;

export interface Push {
  /** Starts the push service on Android. On iOS, `token` does that. */
  register(): Promise<void>;
  /** Resolves to the device's push token. Rejects if the service hasn't issued one yet. */
  token(): Promise<string>;
  /** Sets an alias under which the servers can reach this device. */
  setAlias(alias: string): Promise<void>;
  /**
   * Removes an alias. Rejects if the native app doesn't support this; messages for the alias then keep
   * coming.
   */
  removeAlias(alias: string): Promise<void>;
  /** Returns the content that the servers put into a message: an object, or its JSON string. */
  contentOf(message: PushMessage): unknown;
  /** Calls `handle` for messages that arrive while the app is open. */
  onReceive(handle: (message: PushMessage) => void): () => void;
  /** Calls `handle` for messages that the user taps. */
  onOpen(handle: (message: PushMessage) => void): () => void;
  /**
   * Resolves to the message that the user tapped to start the app, if there was one. On Android, always
   * resolves to `undefined`.
   */
  launchMessage(): Promise<PushMessage | undefined>;
}
