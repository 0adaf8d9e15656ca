import type { VenueRecord } from 'kovan-stadium/venue/types';
import type { Base } from 'kovan-state/Base';

/** What the venue mixins extend: `info` is the current venue, `list.data` are the person's venues. */
export type VenueClass = new (...args: any[]) => Base<VenueRecord, VenueRecord>;
