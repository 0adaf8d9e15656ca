import type { VenueRecord } from 'kovan-stadium/venue/types';
import { rootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';

/** Sends a change of the current venue, once at a time. When the servers have it, every screen shows `saved`. */
export function saveToVenue(name: string, send: (venueId: number) => Promise<unknown>, saved?: VenueRecord) {
  const { stadium } = rootStore;
  return stadium.fetchWith(name, async () => {
    await inScope(send(Number(stadium.info.id))).catch(stadium.rejectWith);
    stadium.updateAttr(saved);
  });
}
