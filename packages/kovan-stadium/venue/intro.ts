import type { VenueRecord } from './types';

/** What the pages of a venue that hasn't entered the platform want to know. */
export const introParams = (venue: VenueRecord) => ({
  applyStatus: Number(venue.apply_status),
  hasQualification: Boolean(
    venue.is_fill_qualification && (venue.stadium_detail ?? venue.detail)?.sign_video,
  ),
  stadiumId: venue.id,
});
