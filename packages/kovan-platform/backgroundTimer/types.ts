export interface BackgroundTimer {
  /**
   * Calls `run` once after `ms`, even while the app is covered. Returns a function that cancels the timer.
   */
  after(ms: number, run: () => void): () => void;
}
