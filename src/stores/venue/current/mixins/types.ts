import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { Base } from 'kovan-state/Base';

/** Base class of the venue mixins: `info` is the current venue, `list.data` contains the user's venues. */
export type VenueClass = new (...args: any[]) => Base<VenueRecord, VenueRecord>;
