export interface Native {
  has(name: string): boolean;
  /**
   * Returns a native module. If the installed app lacks it, throws an error whose message asks the user to
   * update the app and names the missing `feature`, such as "微信".
   */
  get(name: string, feature: string): Record<string, any>;
  /**
   * Returns a module's constant. A TurboModule provides its constants through a function, other modules as
   * properties.
   */
  constant(name: string, key: string): any;
  /**
   * Calls `handle` on every `event` of the module. Returns a function that stops listening. Does nothing if
   * the module is missing.
   */
  listen(name: string, event: string, handle: (payload: any) => void): () => void;
}
