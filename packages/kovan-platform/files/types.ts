export interface Upload {
  headers: Record<string, string>;
  signal: AbortSignal;
  /** Hears again and again which part has been sent, from 0 to 1. */
  onProgress: (part: number) => void;
}

export interface Files {
  /** Keeps a copy of what lies at the address; one of the same name is replaced. Answers the local address. */
  download(url: string, name: string): Promise<string>;
  /** What a file on the device is called. The ending tells what is in it. */
  nameOf(uri: string): Promise<string>;
  /**
   * Also a copy of an earlier start, by the name that it was given: an iPhone's folder gets another address with each
   * update.
   */
  remove(uri: string): Promise<void>;
  /** Puts a large file there and tells how far it has come. Answers what the server said, whatever that was. */
  upload(uri: string, url: string, options: Upload): Promise<{ status: number; body: string }>;
}
