import { pictureAddress } from 'kovan-state/pictureAddress';
import { rootStore } from 'kovan-state/rootStore';
import { place } from 'kovan-state/scope';
import { whileAsked } from 'kovan-util/question';
import { PROJECT_VIDEO_SIGN_AGREE } from '@/stores/upgrade/upgradeItems';

const run = 'upgrade.openVideo';

export const isOpeningVideo = () => rootStore.stadiumAIProject.loading(run);

/** Leads to the recorder, or first to the item's stored video, which can be taken anew from there. */
export function openVideo(id: number, isStored: boolean) {
  const { nav, stadium, stadiumAIProject: project, videoSignModel } = rootStore;
  const {
    check_video_thumb: thumb = '',
    check_video_duration: duration = 0,
    user_content,
  } = project.getItem(id);
  const url = user_content ?? '';
  const start = (stored = {}) => {
    videoSignModel.init(stadium.info.id, id === PROJECT_VIDEO_SIGN_AGREE ? 1 : 2);
    Object.assign(videoSignModel, stored);
    nav.navigate(isStored ? 'VideoConfirmPage' : 'VideoSignPage');
  };
  if (!isStored) return start();
  return project.baseFetch(run, async () => {
    const addresses = Promise.all([thumb, url].map((path) => pictureAddress(path, true)));
    const [thumb_full, url_full] = await whileAsked(place, addresses).catch(project.rejectWith);
    start({ thumb, url, duration, thumb_full, url_full });
  });
}
