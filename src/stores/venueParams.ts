import { currentScope } from 'kovan-state/scope';

/** Returns the id of the venue that a record belongs to: the current one, unless the record names another. */
export const venueIdOf = (record?: { stadium_id?: unknown } | null) =>
  Number(record?.stadium_id) || currentScope().venue;

/** Returns the request parameter for a venue; its value is 0 if no id is given. */
export const venueParams = (stadium_id?: number) => ({ stadium_id: stadium_id || 0 });
