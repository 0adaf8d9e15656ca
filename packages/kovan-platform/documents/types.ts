export interface PickedDocument {
  /** Of a copy that the app may read; it needn't end like the name. */
  uri: string;
  name: string;
  /** These two only where the system tells them. */
  type?: string;
  size?: number;
}

export interface Documents {
  /** Any file, or those of one content type. Phones disagree about types, so the caller checks what it got. */
  pick(only?: string): Promise<PickedDocument>;
  bytesOf(uri: string): Promise<Uint8Array>;
}
