import { addNetworkStateListener, getNetworkStateAsync, NetworkStateType } from 'expo-network';
import type { Network, NetworkState } from './types';

export type * from './types';

const types: Partial<Record<NetworkStateType, NetworkState['type']>> = {
  [NetworkStateType.WIFI]: 'wifi',
  [NetworkStateType.CELLULAR]: 'cellular',
  [NetworkStateType.NONE]: 'none',
  [NetworkStateType.UNKNOWN]: 'unknown',
};

const follow = (wanted: boolean, run: () => void) => {
  const listener = addNetworkStateListener(({ isConnected }) => isConnected === wanted && run());
  return () => listener.remove();
};

export const network: Network = {
  async state() {
    const { type, isInternetReachable, isConnected } = await getNetworkStateAsync();
    return {
      type: type ? (types[type] ?? 'other') : 'unknown',
      reachable: isInternetReachable ?? isConnected ?? false,
    };
  },
  onReconnect: (run) => follow(true, run),
  onDisconnect: (run) => follow(false, run),
};
