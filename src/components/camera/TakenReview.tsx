import { confirm } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { place } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { Failure, quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { useLeaveQuestion } from '@/components/screen/useLeaveQuestion';
import { type TakenVideo, VideoUpload } from '@/stores/signing/VideoUpload';
import { VideoReview } from './VideoReview';

interface TakenReviewProps {
  navigation: Navigator;
  /** On the device, from where it is removed in the end. */
  video: TakenVideo;
  onRetake: () => unknown;
  /** Gets the video as it was stored. Fails when it couldn't be saved, and has told that. */
  save: (stored: TakenVideo) => Promise<unknown>;
}

const unsaved = {
  title: '放弃这段视频？',
  contentText: '返回后需要重新录制',
  contentColor: 'text2',
  confirmText: '放弃',
  cancelText: '继续签约',
  danger: true,
};

/** Shows a video that was just taken, and saves it. */
export const TakenReview = observer(({ navigation, video, onRetake, save }: TakenReviewProps) => {
  const [upload] = useState(() => new VideoUpload(video));
  useEffect(() => () => upload.drop(), [upload]);
  const isSaved = useRef(false);
  useLeaveQuestion(navigation, () => !isSaved.current, unsaved);

  async function send(): Promise<void> {
    let stored: TakenVideo;
    try {
      stored = await whileAsked(place, upload.send());
    } catch (cause) {
      const { stale, message } = Failure.from(cause);
      // It may have taken minutes: whoever has put the phone aside sees it on his return.
      const again = { title: message, contentText: '视频还在，不用重新录制', confirmText: '重试' };
      return !stale && (await confirm(again)) ? send() : undefined;
    }
    try {
      await save(stored);
      isSaved.current = true;
    } catch (cause) {
      isSaved.current = Failure.from(cause).isDone;
      throw cause;
    }
  }

  async function ask() {
    // Where the save has led to lies above this screen, and somebody has come back.
    if (isSaved.current) return toastInfo('请先重新录制视频');
    const isSure = await confirm({
      title: '保存视频签约?',
      contentText: '请确保视频清晰完整，\n以免影响审核进度',
      cancelText: '返回查看',
      confirmText: '确认保存',
    });
    if (isSure) await send();
  }

  return <VideoReview video={video} onRetake={onRetake} sent={upload.part} onSave={() => quietly(ask())} />;
});
