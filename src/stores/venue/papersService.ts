import { get, post } from 'kovan-util/service';
import type { StadiumInfo } from '../apply/StadiumInfoModel';
import { ofVenue } from '../ofVenue';

/** The photos that were submitted last, and what the review made of them. */
export interface PhotoCheck {
  /** 0 under review */
  status?: number | null;
  /** Object paths: the facade, the interior. */
  thumbnails_url?: string;
  media_url?: string[] | null;
  /** Why the facade, the interior was refused. */
  thumbnails?: string;
  media?: string;
}

/** What a venue submits for the platform's review. */
export const papersService = {
  postStadiumInfo: post(
    'stadium/save-stadium-info',
    (venueId: number | undefined, record: StadiumInfo, tags: number[]) => ({
      ...record,
      tags: JSON.stringify(tags),
      ...ofVenue(venueId),
    }),
  ),
  getPhotoCheck: get('stadium/check-stadium-photo', ofVenue).gives<PhotoCheck | null>(),
  postPhotos: post(
    'stadium/save-stadium-photo',
    (venueId: number | undefined, facade: string, interior: string[]) => ({
      ...ofVenue(venueId),
      thumbnails: facade,
      media: interior.join(','),
    }),
  ),
};
