export interface Upload {
  headers: Record<string, string>;
  signal: AbortSignal;
  /** Called repeatedly with the uploaded fraction, from 0 to 1. */
  onProgress: (fraction: number) => void;
}

export interface Files {
  /** Downloads a file, replacing an earlier one of the same name. Resolves to its local URL. */
  download(url: string, name: string): Promise<string>;
  /** Resolves to the name of a local file, with an extension that matches the content. */
  nameOf(uri: string): Promise<string>;
  /**
   * Deletes a local file. For a file downloaded in an earlier run, pass only its name: an iPhone moves the
   * app's folder with every update.
   */
  remove(uri: string): Promise<void>;
  /**
   * Uploads a large file and reports its progress. Resolves to the server's response, whatever its status.
   */
  upload(uri: string, url: string, options: Upload): Promise<{ status: number; body: string }>;
}
