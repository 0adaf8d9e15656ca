export interface Recording {
  /** Ends it. */
  signal: AbortSignal;
  /** Hears the seconds several times a second, for the first time once it really records. */
  onProgress: (seconds: number) => void;
}

export interface Playing {
  /** Ends it. */
  signal?: AbortSignal;
  /** Hears several times a second how much is over, and of how much. */
  onProgress?: (seconds: number, length: number) => void;
}

export interface Audio {
  /**
   * A browser asks for its microphone when it opens it: better before a finger holds a button. Elsewhere, and
   * after that, there is nothing to wait for.
   */
  prepare(): Promise<void>;
  /** Somebody who speaks, as small as a message should be. Answers the local address of a new file, the caller's from then on. */
  record(options: Recording): Promise<string>;
  /** Answers when it is over or was ended. The sound is an address, or a file of the app's own. */
  play(sound: string, options?: Playing): Promise<void>;
}
