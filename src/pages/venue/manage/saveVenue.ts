import type { VenueRecord } from 'kovan-stadium/venue/types';
import { sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';

interface VenueChange {
  /** Runs first. Returning false cancels the change. */
  before?: () => unknown;
  /** Called once the servers have the change. */
  onSuccess?: () => unknown;
  send: (venueId: number) => Promise<unknown>;
  /** The venue's new values, which the app shows after the change until it has reloaded the venue. */
  savedFields?: VenueRecord | (() => VenueRecord);
  successText?: string;
}

export function reloadVenue(): Promise<VenueRecord> {
  const { stadium } = rootStore;
  return stadium.fetchStadiumPureInfo(stadium.info.id, stadium.info);
}

/** Changes the current venue on the servers, then reloads it. */
export function saveVenue(
  name: string,
  { before, send, onSuccess, savedFields = {}, successText }: VenueChange,
) {
  const { stadium } = rootStore;
  const id = Number(stadium.info.id);
  return sendChange(name, {
    before,
    send: () => send(id),
    onSuccess() {
      stadium.updateVenue(id, typeof savedFields === 'function' ? savedFields() : savedFields);
      return onSuccess?.();
    },
    successText,
    reload: () => Number(stadium.info.id) === id && stadium.fetchStadiumPureInfo(id),
  });
}
