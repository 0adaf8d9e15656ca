import type { VenueRecord } from './types';

/**
 * Returns the parameters of the pages for a venue that hasn't joined the platform yet, such as
 * `IntroIndexUnEntryPage`.
 */
export const introParams = (venue: VenueRecord) => ({
  applyStatus: Number(venue.apply_status),
  hasQualification: Boolean(
    venue.is_fill_qualification && (venue.stadium_detail ?? venue.detail)?.sign_video,
  ),
  stadiumId: venue.id,
});
