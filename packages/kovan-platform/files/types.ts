export interface Files {
  /** Keeps a copy of what lies at the address; one of the same name is replaced. Answers the local address. */
  download(url: string, name: string): Promise<string>;
  remove(uri: string): Promise<void>;
}
