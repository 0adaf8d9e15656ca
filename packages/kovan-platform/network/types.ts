export interface NetworkState {
  type: 'wifi' | 'cellular' | 'none' | 'other' | 'unknown';
  reachable: boolean;
}

export interface Network {
  state(): Promise<NetworkState>;
}
