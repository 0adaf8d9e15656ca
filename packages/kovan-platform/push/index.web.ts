import { answered, hasPage, hasUser } from '../simulation/answered';
import { listen, simulation } from '../simulation/record';
import type { Push } from './types';

export type * from './types';

/** Runs by itself after sign-in, so it asks nobody. Messages come by `kovanSimulation.emit('push.open', ...)`. */
export const push: Push = {
  register: () => answered('push.register', [], () => {}),
  token: () => answered('push.token', [], () => 'browser-push-token'),
  setAlias: (alias) => answered('push.setAlias', [alias], () => {}),
  removeAlias: (alias) => answered('push.removeAlias', [alias], () => {}),
  contentOf: ({ extra }) => extra,
  onReceive: (handle) => listen('push.receive', handle),
  onOpen: (handle) => listen('push.open', handle),
  launchMessage: () => answered('push.launchMessage', [], () => undefined),
};

// The page that frames the app during development has a panel that delivers messages.
if (__DEV__ && hasPage())
  window.addEventListener('message', ({ source, data }) => {
    if (source === window.parent && ['push.open', 'push.receive'].includes(data?.event))
      simulation.emit(data.event, data.message);
  });
else if (__DEV__ && hasUser() && process.env.EXPO_PUBLIC_SANDBOX)
  import('./line').then(({ openLine }) => openLine(process.env.EXPO_PUBLIC_SANDBOX!));
