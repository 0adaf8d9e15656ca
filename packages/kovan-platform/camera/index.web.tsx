import { useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { failed, type PlatformError } from '../error';
import { jpegOf } from '../pictures/draw';
import { runOrSimulate } from '../simulation/runOrSimulate';
import { closeStream, openStream, startRecorder } from './stream';
import type { CameraProps } from './types';

export type * from './types';

/**
 * Video formats in order of preference: first what the servers accept and iPhones play, then alternatives for
 * browsers that can't record that.
 */
const types = ['video/mp4;codecs=avc1.42E01E,mp4a.40.2', 'video/mp4', 'video/webm'];

async function drawFrame(video: HTMLVideoElement, isMirrored: boolean) {
  const canvas = document.createElement('canvas');
  canvas.width = video.videoWidth;
  canvas.height = video.videoHeight;
  const context = canvas.getContext('2d')!;
  if (isMirrored) context.setTransform(-1, 0, 0, 1, canvas.width, 0);
  context.drawImage(video, 0, 0);
  return jpegOf(canvas, 90);
}

/** A live camera preview. Unmounting switches the camera off. */
export function Camera({ ref, facing = 'back', mode = 'picture', bitRate, ...props }: CameraProps) {
  const view = useRef<HTMLVideoElement>(null);
  const stream = useRef<MediaStream>(undefined);
  const recorder = useRef<MediaRecorder>(undefined);
  const latest = useRef(props);
  latest.current = props;

  useEffect(() => {
    let isWanted = true;
    const show = async (opened: MediaStream) => {
      if (!isWanted) return closeStream(opened);
      stream.current = opened;
      view.current!.srcObject = opened;
      await view.current!.play();
      if (isWanted) latest.current.onReady?.();
    };
    openStream({ facing, mode })
      .then(show)
      .catch((cause: PlatformError) => isWanted && latest.current.onFailure?.(cause));
    return () => {
      isWanted = false;
      closeStream(stream.current);
    };
  }, [facing, mode]);

  const isMirrored = facing === 'front';
  useImperativeHandle(ref, () => {
    const stop = () => recorder.current?.state === 'recording' && recorder.current.stop();
    return {
      takePicture: () =>
        runOrSimulate('camera.takePicture', [], () =>
          drawFrame(view.current!, isMirrored).catch((cause) => {
            throw failed('拍照失败，请重试', cause);
          }),
        ),
      record: (maxSeconds) =>
        runOrSimulate('camera.record', [maxSeconds], async () => {
          try {
            const started = startRecorder(stream.current!, types, { videoBitsPerSecond: bitRate });
            recorder.current = started.recorder;
            const timer = setTimeout(stop, maxSeconds * 1000);
            return await started.file.finally(() => clearTimeout(timer));
          } catch (cause) {
            throw failed('录制失败，请重试', cause);
          }
        }),
      stop,
    };
  }, [isMirrored, bitRate]);

  const style = {
    width: '100%',
    height: '100%',
    objectFit: mode === 'video' ? 'contain' : 'cover',
    transform: isMirrored ? 'scaleX(-1)' : undefined,
  } as const;
  return (
    <View style={props.style}>
      <video ref={view} muted playsInline aria-hidden style={style} />
    </View>
  );
}
