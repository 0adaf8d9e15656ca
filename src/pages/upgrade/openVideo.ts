import { pictureUrl } from 'kovan-state/pictureUrl';
import { rootStore } from 'kovan-state/rootStore';
import { screenKey } from 'kovan-state/scope';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { PROJECT_VIDEO_SIGN_AGREE } from '@/stores/upgrade/upgradeItems';

const run = 'upgrade.openVideo';

export const isOpeningVideo = () => rootStore.stadiumAIProject.loading(run);

/**
 * Opens the video recorder for the upgrade step `id`. If `isStored` is true, shows the step's stored video
 * first; the manager can record it again from there.
 */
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
    const urls = Promise.all([thumb, url].map((path) => pictureUrl(path, true)));
    const [thumb_full, url_full] = await ifUnchanged(screenKey, urls).catch(project.rejectWith);
    start({ thumb, url, duration, thumb_full, url_full });
  });
}
