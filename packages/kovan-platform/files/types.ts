export interface Files {
  /** Answers the local address of the copy. */
  download(url: string, name: string): Promise<string>;
  remove(uri: string): Promise<void>;
}
