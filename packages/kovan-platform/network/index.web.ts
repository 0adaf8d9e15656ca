import { answered, hasPage } from '../simulation/answered';
import { listen, simulation } from '../simulation/record';
import type { Network, NetworkState } from './types';

export type * from './types';

/** Only browsers on phones tell the kind of connection. */
function read(): NetworkState {
  if (!hasPage()) return { type: 'cellular', reachable: true };
  if (!navigator.onLine) return { type: 'none', reachable: false };
  const told = (navigator as { connection?: { type?: string } }).connection?.type;
  return { type: told === 'wifi' || told === 'cellular' ? told : 'unknown', reachable: true };
}

if (hasPage()) {
  window.addEventListener('online', () => simulation.emit('network.return'));
  window.addEventListener('offline', () => simulation.emit('network.loss'));
}

export const network: Network = {
  state: () => answered('network.state', [], read),
  onReturn: (run) => listen('network.return', run),
  onLoss: (run) => listen('network.loss', run),
};
