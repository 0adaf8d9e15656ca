export interface PickedDocument {
  /** URI of a copy that the app can read. The extension may differ from that of `name`. */
  uri: string;
  name: string;
  /** `type` and `size` are set only if the system provides them. */
  type?: string;
  size?: number;
}

export interface Documents {
  /**
   * Lets the user pick a file. `acceptedType` limits the choice to a MIME type, but the caller must still
   * check the file. Its `type` alone isn't enough for that: phones assign different types to the same file.
   */
  pick(acceptedType?: string): Promise<PickedDocument>;
  bytesOf(uri: string): Promise<Uint8Array>;
}
