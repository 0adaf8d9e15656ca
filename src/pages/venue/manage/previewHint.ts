import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen, userKey } from 'kovan-state/scope';
import { safeStorage } from 'kovan-state/userVenueStorage';
import { ignoreFailure } from 'kovan-util/failure';
import { papersService } from '@/stores/venue/papersService';

/**
 * Starts the tour that shows where to preview the venue's page. Runs only once for each user and venue, and
 * only while the venue has no announcement (`description`), no details of its building and no photos.
 */
export async function showPreviewHint(start: () => void) {
  const { stadium } = rootStore;
  const { id, description, detail } = stadium.info;
  const hasContent = Boolean(description) || Number(detail?.ground_max_height) > 0;
  if (hasContent) return;
  const key = userKey(`StadiumManagePage-intro-${id}`);
  if (await safeStorage.get(key, 0)) return;
  const response = await ifSameScreen(ignoreFailure(papersService.getPhotoCheck(id)));
  if (response?.data?.thumbnails_url) return;
  start();
  await safeStorage.set(key, 1);
}
