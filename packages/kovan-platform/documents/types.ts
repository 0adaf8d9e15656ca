export interface PickedDocument {
  /** Of a copy that the app may read; it needn't end like the name. */
  uri: string;
  name: string;
  /** These two only where the system tells them. */
  type?: string;
  size?: number;
}

export interface Documents {
  /** Any file: phones disagree about types, so the caller checks what it got. */
  pick(): Promise<PickedDocument>;
  bytesOf(uri: string): Promise<Uint8Array>;
}
