import type { ScreenProps } from 'kovan-state/navigator';
import { getParam } from 'kovan-state/params';
import { rootStore } from 'kovan-state/rootStore';
import { RecordingReview } from '@/components/camera/RecordingReview';
import type { RecordedVideo } from '@/stores/signing/VideoUpload';

function save(video: RecordedVideo) {
  const { applyController: apply } = rootStore;
  apply.actionLog('视频签约入驻协议', { postData: { video_url: video.url } });
  return apply.saveVideo({ ...video, stadiumId: apply.getStadiumId() });
}

/**
 * Shows the video that the manager has just recorded to sign the venue's application, and lets them save it.
 */
export default function ApplyVideoSignCheckPage(screen: ScreenProps<'ApplyVideoSignCheckPage'>) {
  const video = getParam(screen, 'video');
  if (!video) return null;
  const onRetake = () => rootStore.nav.navigate('ApplyVideoSignNewPage');
  return <RecordingReview navigation={screen.navigation} video={video} save={save} onRetake={onRetake} />;
}
