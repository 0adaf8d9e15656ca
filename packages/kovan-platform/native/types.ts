export interface Native {
  has(name: string): boolean;
  /** Throws with a text for the user where the shell has no such module; `what` is its name for him ("微信"). */
  get(name: string, what: string): Record<string, any>;
  /** A TurboModule hands its constants over by a function, any other as properties. */
  constant(name: string, key: string): any;
  /** Follows an event of a module. Where the module is missing nothing ever comes. */
  listen(name: string, event: string, handle: (payload: any) => void): () => void;
}
