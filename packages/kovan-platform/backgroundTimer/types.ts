export interface BackgroundTimer {
  /** Runs once, also while the app is covered. Answers what cancels it. */
  after(ms: number, run: () => void): () => void;
}
