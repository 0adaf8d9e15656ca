import { rootStore } from 'kovan-state/rootStore';
import { userKey, whileHere } from 'kovan-state/scope';
import { kept } from 'kovan-state/userVenueStorage';
import { quietly } from 'kovan-util/failure';
import { papersService } from '@/stores/venue/papersService';

/** Once for each venue that has said nothing of itself yet: shows where its page can be seen. */
export async function showPreviewHint(start: () => void) {
  const { stadium } = rootStore;
  const { id, description, detail } = stadium.info;
  const isBegun = Boolean(description) || Number(detail?.ground_max_height) > 0;
  if (isBegun) return;
  const key = userKey(`StadiumManagePage-intro-${id}`);
  if (await kept.get(key, 0)) return;
  const answer = await whileHere(quietly(papersService.getPhotoCheck(id)));
  if (answer?.data?.thumbnails_url) return;
  start();
  await kept.set(key, 1);
}
