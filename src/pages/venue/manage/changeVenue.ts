import type { VenueRecord } from 'kovan-stadium/venue/types';
import { sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';

interface VenueChange {
  send: (venueId: number) => Promise<unknown>;
  /** What every screen shows once the servers have it, until the venue has been read again. */
  saved?: VenueRecord;
  done?: string;
}

/** Changes the current venue, and reads it again. */
export function changeVenue(name: string, { send, saved, done }: VenueChange) {
  const { stadium } = rootStore;
  const id = Number(stadium.info.id);
  return sendChange(name, {
    async send() {
      await send(id);
      stadium.updateVenue(id, saved ?? {});
    },
    done,
    reload: () => Number(stadium.info.id) === id && stadium.fetchStadiumPureInfo(id),
  });
}
