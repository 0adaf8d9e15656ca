import type { ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { observer } from 'mobx-react-lite';
import { RecordingReview } from '@/components/camera/RecordingReview';
import { VideoReview } from '@/components/camera/VideoReview';

/** Shows the video with which the manager has signed. Only a newly recorded video can be saved. */
export default observer(({ navigation }: ScreenProps) => {
  const { videoSignModel: model, nav } = rootStore;
  const { url_full: url, thumb_full: thumb, duration } = model;
  const video = { url, thumb, duration };
  const onRetake = () => nav.navigate('VideoSignPage');
  if (!model.isNewVideoSign)
    return <VideoReview video={video} onRetake={onRetake} onSave={() => toastInfo('请先重新录制视频')} />;
  return (
    <RecordingReview
      key={url}
      navigation={navigation}
      video={video}
      onRetake={onRetake}
      save={model.saveVideo}
    />
  );
});
