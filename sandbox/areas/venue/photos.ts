import type { PhotoCheck } from '../../../src/stores/venue/papersService';
import { type Routes, refuse, requireFields } from '../../types';
import { perWorld } from '../../world';
import { venueOf, venueWithPermission } from '.';

const [underReview, accepted, refused] = [0, 1, 2];

const samplePhotos = {
  thumbnails_url: '/2025/10/08/facade.jpg',
  media_url: ['/2025/10/08/hall.jpg', '/2025/10/08/courts.jpg', '/2025/10/08/hall-2.jpg'],
};

/** The latest photo submission of each venue, by venue id. */
const photosOf = perWorld(
  (): Record<number, PhotoCheck> => ({
    101: { ...samplePhotos, status: accepted },
    102: { ...samplePhotos, status: refused, thumbnails: '招牌不清晰，请重新拍摄' },
  }),
);

export const photos: Routes = {
  'GET stadium/check-stadium-photo': (call) => photosOf(call.world)[venueOf(call).id],
  'POST stadium/save-stadium-photo': (call) => {
    requireFields(call.params, 'thumbnails', 'media');
    const venue = venueWithPermission(call, 'stadium-info');
    const { thumbnails, media } = call.params;
    const media_url = media.split(',');
    if (media_url.length < 3 || media_url.length > 5) refuse('场馆内部展示图需为三至五张');
    const status = venue.is_wechat_stadium ? accepted : underReview;
    photosOf(call.world)[venue.id] = { status, thumbnails_url: thumbnails, media_url };
    if (status === accepted) venue.media = media;
  },
};
