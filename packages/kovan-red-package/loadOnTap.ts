import { alert } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { defaultLoadingText, openLoading } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import type { SharedPacket } from './RedPacketStore';

const notFoundMessage = '<QuerySeter> no row found';

const currentScreen = () => [currentScope().user, rootStore.nav.topRoute?.key];

/**
 * Loads data after a tap on a packet in a chat. Only one tap is handled at a time, and its result is dropped
 * if the user has left the chat.
 */
export function loadOnTap<Found>(shared: SharedPacket, load: () => Promise<Found>): Promise<Found> {
  // The last argument keeps the chat usable while the data loads.
  openLoading(defaultLoadingText, shared, 30, false);
  return alert()
    .baseFetch('redPacket.tap', () => ifUnchanged(currentScreen, load()))
    .catch((cause) =>
      alert().rejectWith(Failure.from(cause).message === notFoundMessage ? '红包已过期' : cause),
    );
}
