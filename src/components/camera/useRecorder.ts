import { useFocusEffect } from '@react-navigation/native';
import type { CameraHandle } from 'kovan-platform/camera';
import { files } from 'kovan-platform/files';
import { notice } from 'kovan-state/alerts';
import { trackScreen } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { useCallback, useRef, useState } from 'react';
import { Recording } from './Recording';

interface RecorderOptions {
  /** Seconds after which a recording ends by itself. */
  limit: number;
  /** Shortest recording that is accepted, in seconds. */
  minimum?: number;
  /**
   * Receives the local URL of a complete recording. The caller has to delete the file once it is no longer
   * needed.
   */
  onVideo: (video: { url: string; duration: number }) => unknown;
}

/**
 * Shown after every failed or interrupted recording, because the phone's storage may be full. In that case a
 * recording can't start, or stops as if a call had interrupted it.
 */
const fullStorageHint = '如果手机空间不足，请先清理';

/**
 * Records videos with a `LiveCamera`: pass it the returned `camera` as `ref` and `setReady` as `onReady`.
 * Tells the user if a recording fails, is interrupted or is too short.
 */
export function useRecorder({ limit, minimum = 1, onVideo }: RecorderOptions) {
  const camera = useRef<CameraHandle>(null);
  const [recording] = useState(() => new Recording(limit));
  const [isReady, setReady] = useState(false);

  const discard = useCallback(() => {
    recording.stopCamera();
    recording.reset();
  }, [recording]);
  useFocusEffect(useCallback(() => discard, [discard]));

  async function start() {
    const isHere = trackScreen();
    try {
      const { isInterrupted, ...video } = await recording.start(camera.current!);
      if (isHere() && !isInterrupted && video.duration >= minimum) return onVideo(video);
      ignoreFailure(files.remove(video.url));
      if (!isHere()) return;
      // A dialog rather than a toast: the user may be away, for example on a call, and sees it on return.
      if (isInterrupted) notice({ title: '录制被打断，请重录', contentText: fullStorageHint });
      else toastInfo('录制不完整，请重录');
    } catch (cause) {
      if (isHere()) notice({ title: Failure.from(cause).message, contentText: fullStorageHint });
    }
  }

  return { camera, recording, isReady, setReady, start };
}

export type Recorder = ReturnType<typeof useRecorder>;
