import { listen, simulation } from '../simulation/record';
import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import type { Network, NetworkState } from './types';

export type * from './types';

/** Returns the browser's network state. Only mobile browsers report the type of connection. */
function read(): NetworkState {
  if (!hasPage()) return { type: 'cellular', reachable: true };
  if (!navigator.onLine) return { type: 'none', reachable: false };
  const connectionType = (navigator as { connection?: { type?: string } }).connection?.type;
  return {
    type: connectionType === 'wifi' || connectionType === 'cellular' ? connectionType : 'unknown',
    reachable: true,
  };
}

if (hasPage()) {
  window.addEventListener('online', () => simulation.emit('network.return'));
  window.addEventListener('offline', () => simulation.emit('network.loss'));
}

export const network: Network = {
  state: () => runOrSimulate('network.state', [], read),
  onReconnect: (run) => listen('network.return', run),
  onDisconnect: (run) => listen('network.loss', run),
};
