import { currentScope } from 'kovan-state/scope';

/** Whose a record is. One that doesn't say it is of the current venue. */
export const venueOf = (record?: { stadium_id?: unknown } | null) =>
  Number(record?.stadium_id) || currentScope().venue;

/** How requests name the venue that they are about; 0 where there is none. */
export const ofVenue = (stadium_id?: number) => ({ stadium_id: stadium_id || 0 });
