import { alert } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { defaultLoadingText, openLoading } from 'kovan-state/toast';
import { Failure } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import type { SharedPacket } from './RedPacketStore';

const gone = '<QuerySeter> no row found';

const place = () => [currentScope().user, rootStore.nav.topRoute?.key];

/** What a tap on a packet in a chat asks for: one at a time, and only for as long as that chat shows. */
export function readForTap<Found>(shared: SharedPacket, load: () => Promise<Found>): Promise<Found> {
  // The talk goes on meanwhile.
  openLoading(defaultLoadingText, shared, 30, false);
  return alert()
    .baseFetch('redPacket.tap', () => whileAsked(place, load()))
    .catch((cause) => alert().rejectWith(Failure.from(cause).message === gone ? '红包已过期' : cause));
}
