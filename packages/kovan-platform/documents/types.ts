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
   * Lets the user pick a file. `acceptedType` limits the choice to a MIME type. Phones assign different types
   * to the same file, so the caller must still check it.
   */
  pick(acceptedType?: string): Promise<PickedDocument>;
  bytesOf(uri: string): Promise<Uint8Array>;
}
