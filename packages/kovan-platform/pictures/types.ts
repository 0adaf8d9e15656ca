import type { Size } from './geometry';

export type PictureSource = 'camera' | 'album';

export interface ResizeOptions extends Size {
  /** 1 to 100. */
  quality?: number;
}

/** One of the album, as it is there. */
export interface AlbumPicture {
  uri: string;
  /** These two only where the album tells them. */
  name?: string;
  /** Bytes. */
  size?: number;
}

/** Pictures are handed about as local addresses. What is picked or made is a copy, the caller's from then on. */
export interface Pictures {
  /** Rejects with an empty message when the user chooses none. */
  pick(source: PictureSource): Promise<string>;
  /** Up to so many at once. Rejects with an empty message when the user chooses none. */
  pickMany(most: number): Promise<AlbumPicture[]>;
  sizeOf(uri: string): Promise<Size>;
  /** Cuts the middle of the picture to the given proportion; a square without one. */
  crop(uri: string, proportion?: Size): Promise<string>;
  /** Fits the whole picture into the box as JPEG; a smaller one keeps its size. On Android a logo or seal that is a PNG stays one. */
  resize(uri: string, options: ResizeOptions): Promise<string>;
  /** The picture at an address, held in memory alone: of what a phone shows from the net it keeps a copy. */
  hold(address: string): Promise<string>;
  /** The content, as the body of an upload. */
  contentOf(uri: string): Promise<Blob | Uint8Array<ArrayBuffer>>;
}
