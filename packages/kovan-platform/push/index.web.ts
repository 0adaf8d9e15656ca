import { listen, simulation } from '../simulation/record';
import { hasPage, hasUser, runOrSimulate } from '../simulation/runOrSimulate';
import type { Push } from './types';

export type * from './types';

/**
 * A simulated push service. Unlike other simulated services, it shows no dialogs, because the app calls it
 * automatically after sign-in. To send a message, call `kovanSimulation.emit('push.open', …)`.
 */
export const push: Push = {
  register: () => runOrSimulate('push.register', [], () => {}),
  token: () => runOrSimulate('push.token', [], () => 'browser-push-token'),
  setAlias: (alias) => runOrSimulate('push.setAlias', [alias], () => {}),
  removeAlias: (alias) => runOrSimulate('push.removeAlias', [alias], () => {}),
  contentOf: ({ extra }) => extra,
  onReceive: (handle) => listen('push.receive', handle),
  onOpen: (handle) => listen('push.open', handle),
  launchMessage: () => runOrSimulate('push.launchMessage', [], () => undefined),
};

// Receives the push messages that a developer sends for testing. During development, the app runs in a frame,
// and the page around it has a panel for that.
if (__DEV__ && hasPage())
  window.addEventListener('message', ({ source, data }) => {
    if (source === window.parent && ['push.open', 'push.receive'].includes(data?.event))
      simulation.emit(data.event, data.message);
  });
else if (__DEV__ && hasUser() && process.env.EXPO_PUBLIC_SANDBOX)
  import('./line').then(({ openPushSocket }) => openPushSocket(process.env.EXPO_PUBLIC_SANDBOX!));
