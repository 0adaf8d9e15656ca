export interface NetworkState {
  type: 'wifi' | 'cellular' | 'none' | 'other' | 'unknown';
  reachable: boolean;
}

export interface Network {
  state(): Promise<NetworkState>;
  /** Runs whenever there is a network again. Answers how to stop listening. */
  onReturn(run: () => void): () => void;
  /** The same for when it is lost. */
  onLoss(run: () => void): () => void;
}
