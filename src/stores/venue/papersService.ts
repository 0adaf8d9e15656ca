import { get, post } from 'kovan-util/service';
import type { StadiumInfo } from '../apply/StadiumInfoModel';
import { venueParams } from '../venueParams';

/** The photos that were submitted last, and the result of their review. */
export interface PhotoCheck {
  /** 0 while the photos are under review. The app treats all other values alike. */
  status?: number | null;
  /** Storage path of the photo of the facade. `media_url` contains those of the interior. */
  thumbnails_url?: string;
  media_url?: string[] | null;
  /** Why the photo of the facade was rejected. `media` is the reason for the interior. */
  thumbnails?: string;
  media?: string;
}

/** Requests that submit changes to a venue for review by the platform. */
export const papersService = {
  postStadiumInfo: post(
    'stadium/save-stadium-info',
    (venueId: number | undefined, record: StadiumInfo, tags: number[]) => ({
      ...record,
      tags: JSON.stringify(tags),
      ...venueParams(venueId),
    }),
  ),
  getPhotoCheck: get('stadium/check-stadium-photo', venueParams).returns<PhotoCheck | null>(),
  postPhotos: post(
    'stadium/save-stadium-photo',
    (venueId: number | undefined, facade: string, interior: string[]) => ({
      ...venueParams(venueId),
      thumbnails: facade,
      media: interior.join(','),
    }),
  ),
};
