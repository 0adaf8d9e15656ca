import type { Size } from './geometry';

export type PictureSource = 'camera' | 'album';

export interface ResizeOptions extends Size {
  /** JPEG quality, from 1 to 100. */
  quality?: number;
}

/** A picture that the user picked from the album. */
export interface AlbumPicture {
  uri: string;
  /** `name` and `size` are set only if the album provides them. */
  name?: string;
  /** In bytes. */
  size?: number;
}

/**
 * Picks and edits pictures, which are passed around as local URLs. Every result is a new copy, which the
 * caller should delete after use. That doesn't affect the original.
 */
export interface Pictures {
  /** Lets the user take or choose a picture. Rejects with an empty message if the user cancels. */
  pick(source: PictureSource): Promise<string>;
  /**
   * Lets the user choose up to `maxCount` pictures at once. Rejects with an empty message if the user chooses
   * none.
   */
  pickMany(maxCount: number): Promise<AlbumPicture[]>;
  sizeOf(uri: string): Promise<Size>;
  /** Crops the picture around its centre to the given aspect ratio, by default a square. */
  crop(uri: string, proportion?: Size): Promise<string>;
  /**
   * Scales the whole picture down to fit the given size and saves it as JPEG. A smaller picture keeps its
   * size. On Android, a logo or seal that is a PNG stays a PNG.
   */
  resize(uri: string, options: ResizeOptions): Promise<string>;
  /**
   * Downloads a private picture into memory and resolves to a local URL for it. No copy stays on the device.
   * If the picture were shown directly from its remote URL, one would stay in the phone's cache.
   */
  hold(address: string): Promise<string>;
  /** Reads a picture's content for the body of an upload. */
  contentOf(uri: string): Promise<Blob | Uint8Array<ArrayBuffer>>;
}
