import { confirm } from 'kovan-state/alerts';
import type { Navigator, ScreenProps } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import { Failure, quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { VideoReview } from '@/components/camera/VideoReview';
import { useLeaveQuestion } from '@/components/useLeaveQuestion';
import { place } from '@/stores/place';
import { VideoUpload } from '@/stores/signing/VideoUpload';

const unsaved = {
  title: '放弃这段视频？',
  contentText: '返回后需要重新录制',
  contentColor: 'text2',
  confirmText: '放弃',
  cancelText: '继续签约',
  danger: true,
};

const Confirm = observer(({ navigation }: { navigation: Navigator }) => {
  const { videoSignModel: model, nav } = rootStore;
  const { url_full: url, thumb_full: thumb, duration } = model;
  const [upload] = useState(() =>
    model.isNewVideoSign ? new VideoUpload({ url, thumb, duration }) : undefined,
  );
  useEffect(() => () => upload?.drop(), [upload]);
  useLeaveQuestion(navigation, () => model.isNewVideoSign, unsaved);

  async function send(video: VideoUpload): Promise<void> {
    try {
      Object.assign(model, await whileAsked(place, video.send()));
    } catch (cause) {
      const { stale, message } = Failure.from(cause);
      // It may have taken minutes: whoever has put the phone aside sees it on his return.
      const asksAgain = { title: message, contentText: '视频还在，不用重新录制', confirmText: '重试' };
      return !stale && (await confirm(asksAgain)) ? send(video) : undefined;
    }
    await model.saveVideo();
  }

  async function save() {
    if (!upload || !model.isNewVideoSign) return toastInfo('请先重新录制视频');
    const isSure = await confirm({
      title: '保存视频签约?',
      contentText: '请确保视频清晰完整，\n以免影响审核进度',
      cancelText: '返回查看',
      confirmText: '确认保存',
    });
    if (isSure) await send(upload);
  }

  return (
    <VideoReview
      video={{ url, thumb, duration }}
      sent={upload?.part}
      onRetake={() => nav.navigate('VideoSignPage')}
      onSave={() => quietly(save())}
    />
  );
});

/** Shows the video of a signing. One that was just recorded can be saved. */
export default observer(({ navigation }: ScreenProps) => (
  <Confirm key={rootStore.videoSignModel.url_full} navigation={navigation} />
));
