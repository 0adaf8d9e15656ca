export interface Capture {
  /**
   * The local address of a picture of the view. `view` is what the `ref` of a box with `collapsable={false}` holds.
   * With a name of three letters or more, the file's name begins with it where the system allows that.
   */
  view(view: unknown, name?: string): Promise<string>;
  /** Puts a picture, a local one or one from the net, into the album (a browser downloads it), under that name. */
  save(uri: string, name?: string): Promise<void>;
}
