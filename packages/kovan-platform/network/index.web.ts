import { answered, hasPage } from '../simulation/answered';
import type { Network, NetworkState } from './types';

export type * from './types';

/** Only browsers on phones tell the kind of connection. */
function read(): NetworkState {
  if (!hasPage()) return { type: 'cellular', reachable: true };
  if (!navigator.onLine) return { type: 'none', reachable: false };
  const told = (navigator as { connection?: { type?: string } }).connection?.type;
  return { type: told === 'wifi' || told === 'cellular' ? told : 'unknown', reachable: true };
}

export const network: Network = { state: () => answered('network.state', [], read) };
