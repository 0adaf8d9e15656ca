export interface Capture {
  /**
   * Saves an image of a view and resolves to its local URL. `view` is the `ref.current` of a box with
   * `collapsable={false}`. If `name` has at least three letters, the file name begins with it where the
   * system allows that.
   */
  view(view: unknown, name?: string): Promise<string>;
  /**
   * Saves a picture to the album, or downloads it in a browser. `uri` may be local or remote. `name` is the
   * name of the downloaded file.
   */
  save(uri: string, name?: string): Promise<void>;
}
