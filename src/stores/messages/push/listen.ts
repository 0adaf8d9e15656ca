import { type PushMessage, push } from 'kovan-platform/push';
import { rootStore } from 'kovan-state/rootStore';
import { when } from 'mobx';

const handTo = (entry: 'onOpenNotification' | 'onReceiveNotification') => (message: PushMessage) =>
  when(
    () => Boolean(rootStore.boot.stage),
    () => rootStore.umengPush[entry](message),
  );

/** From the app's start on: the tap that started it is told once, and before the push store has arrived. */
export function listenToPush(): () => void {
  const stops = [push.onOpen(handTo('onOpenNotification')), push.onReceive(handTo('onReceiveNotification'))];
  return () => {
    for (const stop of stops) stop();
  };
}
