import { confirm } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { screenKey } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { type RecordedVideo, VideoUpload } from '@/stores/signing/VideoUpload';
import { VideoReview } from './VideoReview';

interface RecordingReviewProps {
  navigation: Navigator;
  /** A video on the device. Both files, the video and its thumbnail, are removed when the review closes. */
  video: RecordedVideo;
  onRetake: () => unknown;
  /** Receives the uploaded video. Must show its own error, and reject if saving fails. */
  save: (stored: RecordedVideo) => Promise<unknown>;
}

const unsaved = {
  title: '放弃这段视频？',
  contentText: '返回后需要重新录制',
  contentColor: 'text2',
  confirmText: '放弃',
  cancelText: '继续签约',
  danger: true,
};

/** Shows a video that has just been recorded, and uploads and saves it. */
export const RecordingReview = observer(({ navigation, video, onRetake, save }: RecordingReviewProps) => {
  const [upload] = useState(() => new VideoUpload(video));
  useEffect(() => () => upload.discard(), [upload]);
  const isSaved = useRef(false);
  useLeaveQuestion(navigation, () => !isSaved.current, unsaved);

  async function send(): Promise<void> {
    let stored: RecordedVideo;
    try {
      stored = await ifUnchanged(screenKey, upload.send());
    } catch (cause) {
      const { stale, message } = Failure.from(cause);
      // Offer the retry in a dialog, which stays open: the upload may have taken minutes, and the manager may
      // have put the phone aside.
      const retryDialog = { title: message, contentText: '视频还在，不用重新录制', confirmText: '重试' };
      return !stale && (await confirm(retryDialog)) ? send() : undefined;
    }
    try {
      await save(stored);
      isSaved.current = true;
    } catch (cause) {
      isSaved.current = Failure.from(cause).hasSucceeded;
      throw cause;
    }
  }

  async function confirmAndSend() {
    // Don't save the same video twice: the manager may have come back here after saving it.
    if (isSaved.current) return toastInfo('请先重新录制视频');
    const isSure = await confirm({
      title: '保存视频签约?',
      contentText: '请确保视频清晰完整，\n以免影响审核进度',
      cancelText: '返回查看',
      confirmText: '确认保存',
    });
    if (isSure) await send();
  }

  return (
    <VideoReview
      video={video}
      onRetake={onRetake}
      uploadProgress={upload.progress}
      onSave={() => ignoreFailure(confirmAndSend())}
    />
  );
});
