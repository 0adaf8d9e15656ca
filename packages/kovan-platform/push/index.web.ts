import { answered } from '../simulation/answered';
import { listen } from '../simulation/record';
import type { Push } from './types';

export type * from './types';

/** Runs by itself after sign-in, so it asks nobody. Messages come by `kovanSimulation.emit('push.open', ...)`. */
export const push: Push = {
  register: () => answered('push.register', [], () => {}),
  token: () => answered('push.token', [], () => 'browser-push-token'),
  setAlias: (alias) => answered('push.setAlias', [alias], () => {}),
  onReceive: (handle) => listen('push.receive', handle),
  onOpen: (handle) => listen('push.open', handle),
  launchMessage: () => answered('push.launchMessage', [], () => undefined),
};
