import { pictureAddress } from 'kovan-state/pictureAddress';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { PROJECT_VIDEO_SIGN_AGREE, type ProjectItem } from '@/stores/upgrade/upgradeItems';

const run = 'upgrade.openVideo';

export const isOpeningVideo = () => rootStore.stadiumAIProject.loading(run);

/** Leads to the recorder, or to the item's video, which can be taken anew from there. */
export function openVideo(item: ProjectItem, id: number, isStored: boolean) {
  const { nav, stadiumAIProject: project, videoSignModel } = rootStore;
  const type = id === PROJECT_VIDEO_SIGN_AGREE ? 1 : 2;
  const { check_video_thumb: thumb = '', user_content, check_video_duration: duration = 0 } = item;
  const url = user_content ?? '';

  return project.baseFetch(run, async () => {
    const { venue } = currentScope();
    if (!isStored) {
      videoSignModel.init(venue, type);
      return nav.navigate('VideoSignPage');
    }
    const addresses = Promise.all([thumb, url].map((path) => pictureAddress(path, true)));
    const [thumb_full, url_full] = await inScope(addresses).catch(project.rejectWith);
    videoSignModel.init(venue, type);
    Object.assign(videoSignModel, { thumb, url, duration, thumb_full, url_full });
    nav.navigate('VideoConfirmPage');
  });
}
