export interface RecordOptions {
  /** Ends the recording when aborted. */
  signal: AbortSignal;
  /**
   * Called several times a second with the length of the recording so far, in seconds. The first call comes
   * once recording has really begun.
   */
  onProgress: (seconds: number) => void;
}

export interface PlayOptions {
  /** Ends playback when aborted. */
  signal?: AbortSignal;
  /** Called several times a second with the position and the total length, both in seconds. */
  onProgress?: (seconds: number, length: number) => void;
}

export interface Audio {
  /**
   * In a browser, asks for permission to use the microphone. Call it before the user holds down a button to
   * record, because the permission dialog would interrupt them. Resolves at once on a phone, or if the user
   * has already agreed.
   */
  prepare(): Promise<void>;
  /**
   * Records speech to a file that is small enough to send in a message. Resolves to the local URL of the new
   * file, which the caller must delete when it is no longer needed.
   */
  record(options: RecordOptions): Promise<string>;
  /**
   * Plays a sound. Resolves once it has ended or been aborted. `sound` is a URL or one of the app's own
   * files.
   */
  play(sound: string, options?: PlayOptions): Promise<void>;
}
