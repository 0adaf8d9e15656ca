import { useFocusEffect } from '@react-navigation/native';
import type { CameraHandle } from 'kovan-platform/camera';
import { files } from 'kovan-platform/files';
import { notice } from 'kovan-state/alerts';
import { stillHere } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { Failure, quietly } from 'kovan-util/failure';
import { useCallback, useRef, useState } from 'react';
import { Recording } from './Recording';

interface RecorderOptions {
  /** Seconds after which a take ends by itself. */
  limit: number;
  /** Seconds that a take needs. */
  minimum?: number;
  /** Gets the local address of a whole take, which is the caller's from then on. */
  onVideo: (video: { url: string; duration: number }) => unknown;
}

/** A full phone fails to begin a take, or ends it as a call does. */
const fullText = '如果手机空间不足，请先清理';

/** Takes videos with the `LiveCamera` that gets `camera` and `setReady`. Whatever a take lacks, its user hears. */
export function useRecorder({ limit, minimum = 1, onVideo }: RecorderOptions) {
  const camera = useRef<CameraHandle>(null);
  const [recording] = useState(() => new Recording(limit));
  const [isReady, setReady] = useState(false);

  const leave = useCallback(() => {
    recording.cut();
    recording.forget();
  }, [recording]);
  useFocusEffect(useCallback(() => leave, [leave]));

  async function start() {
    const isHere = stillHere();
    try {
      const { isCut, ...video } = await recording.start(camera.current!);
      if (isHere() && !isCut && video.duration >= minimum) return onVideo(video);
      quietly(files.remove(video.url));
      if (!isHere()) return;
      // Whoever was called away sees it on his return.
      if (isCut) notice({ title: '录制被打断，请重录', contentText: fullText });
      else toastInfo('录制不完整，请重录');
    } catch (cause) {
      if (isHere()) notice({ title: Failure.from(cause).message, contentText: fullText });
    }
  }

  return { camera, recording, isReady, setReady, start };
}

export type Recorder = ReturnType<typeof useRecorder>;
