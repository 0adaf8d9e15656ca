import { raiseShield } from 'kovan-component/overlay';
import { useState } from 'react';
import { StatementRecorder, type StatementRecorderProps } from '@/components/camera/StatementRecorder';
import { TakenReview } from '@/components/camera/TakenReview';
import type { TakenVideo } from '@/stores/signing/VideoUpload';

export interface StatementScreenProps
  extends Pick<StatementRecorderProps, 'navigation' | 'text' | 'hasFailed' | 'onRetry' | 'hint'> {
  /** Gets the video as it was stored. Fails when it couldn't be saved, and has told that. */
  save: (stored: TakenVideo) => Promise<unknown>;
}

/** Records a statement of half a minute at most, shows it and saves it. */
export function StatementScreen({ save, ...recorder }: StatementScreenProps) {
  const [video, setVideo] = useState<TakenVideo>();
  const show = (next?: TakenVideo) => {
    // The button that records and 重录 give their place to each other.
    raiseShield();
    setVideo(next);
  };
  if (!video) return <StatementRecorder {...recorder} byTaps limit={30} onVideo={show} />;
  return <TakenReview navigation={recorder.navigation} video={video} save={save} onRetake={() => show()} />;
}
