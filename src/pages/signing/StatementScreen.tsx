import { blockTaps } from 'kovan-component/overlay';
import { useState } from 'react';
import { RecordingReview } from '@/components/camera/RecordingReview';
import { StatementRecorder, type StatementRecorderProps } from '@/components/camera/StatementRecorder';
import type { RecordedVideo } from '@/stores/signing/VideoUpload';

export interface StatementScreenProps
  extends Pick<StatementRecorderProps, 'navigation' | 'text' | 'hasFailed' | 'onRetry' | 'hint'> {
  /** Saves the uploaded video. If that fails, shows the error and rejects. */
  save: (stored: RecordedVideo) => Promise<unknown>;
}

/**
 * Records a video of up to 30 seconds in which the manager reads `text` aloud, then lets them review and save
 * it.
 */
export function StatementScreen({ save, ...recorder }: StatementScreenProps) {
  const [video, setVideo] = useState<RecordedVideo>();
  const show = (next?: RecordedVideo) => {
    // Ignore the second tap of a double tap. It would press the other button, because the record button and
    // 重录 replace each other.
    blockTaps();
    setVideo(next);
  };
  if (!video) return <StatementRecorder {...recorder} byTaps limit={30} onVideo={show} />;
  return (
    <RecordingReview navigation={recorder.navigation} video={video} save={save} onRetake={() => show()} />
  );
}
