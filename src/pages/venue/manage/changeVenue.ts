import type { VenueRecord } from 'kovan-stadium/venue/types';
import { sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';

interface VenueChange {
  /** As those of `sendChange`. */
  before?: () => unknown;
  after?: () => unknown;
  send: (venueId: number) => Promise<unknown>;
  /** What every screen shows once the servers have it, until the venue has been read again. */
  saved?: VenueRecord | (() => VenueRecord);
  done?: string;
}

/** The current venue as it is by now. */
export function readVenue(): Promise<VenueRecord> {
  const { stadium } = rootStore;
  return stadium.fetchStadiumPureInfo(stadium.info.id, stadium.info);
}

/** Changes the current venue, and reads it again. */
export function changeVenue(name: string, { before, send, after, saved = {}, done }: VenueChange) {
  const { stadium } = rootStore;
  const id = Number(stadium.info.id);
  return sendChange(name, {
    before,
    send: () => send(id),
    after() {
      stadium.updateVenue(id, typeof saved === 'function' ? saved() : saved);
      return after?.();
    },
    done,
    reload: () => Number(stadium.info.id) === id && stadium.fetchStadiumPureInfo(id),
  });
}
