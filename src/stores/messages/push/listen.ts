import { type PushMessage, push } from 'kovan-platform/push';
import { rootStore } from 'kovan-state/rootStore';
import { when } from 'mobx';

const forwardTo = (entry: 'onOpenNotification' | 'onReceiveNotification') => (message: PushMessage) =>
  when(
    () => Boolean(rootStore.boot.stage),
    () => rootStore.umengPush[entry](message),
  );

/**
 * Listens for push messages, and returns a function that removes the listeners. Call this as soon as the app
 * starts: the tap that started the app is reported only once, before the push store has loaded.
 */
export function listenToPush(): () => void {
  const unsubscribers = [
    push.onOpen(forwardTo('onOpenNotification')),
    push.onReceive(forwardTo('onReceiveNotification')),
  ];
  return () => {
    for (const stop of unsubscribers) stop();
  };
}
