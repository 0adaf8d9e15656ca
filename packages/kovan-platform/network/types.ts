export interface NetworkState {
  type: 'wifi' | 'cellular' | 'none' | 'other' | 'unknown';
  reachable: boolean;
}

export interface Network {
  state(): Promise<NetworkState>;
  /**
   * Calls `run` whenever the network connection is restored. On a phone, also calls it when the connection only
   * changes, such as its signal or its type. Returns a function that stops listening.
   */
  onReconnect(run: () => void): () => void;
  /** Like `onReconnect`, but for when the connection is lost. */
  onDisconnect(run: () => void): () => void;
}
