import { useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { failed } from '../error';
import { jpegOf } from '../pictures/draw';
import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import type { PictureOf, VideoProps } from './types';

export type * from './types';

async function captureFirstFrame(uri: string) {
  const video = document.createElement('video');
  await new Promise((resolve, reject) => {
    Object.assign(video, { onloadeddata: resolve, onerror: reject, muted: true, preload: 'auto', src: uri });
  });
  const canvas = document.createElement('canvas');
  canvas.width = video.videoWidth;
  canvas.height = video.videoHeight;
  canvas.getContext('2d')!.drawImage(video, 0, 0);
  return jpegOf(canvas, 90);
}

export const pictureOf: PictureOf = (uri) =>
  runOrSimulate('video.pictureOf', [uri], () =>
    hasPage()
      ? captureFirstFrame(uri).catch((cause) => {
          throw failed('视频处理失败', cause);
        })
      : 'file:///beginning.jpg',
  );

/** A video without controls. It plays only when `play` is called. */
export function Video({ ref, uri, loop, cover, style, ...props }: VideoProps) {
  const view = useRef<HTMLVideoElement>(null);
  useImperativeHandle(
    ref,
    () => ({
      // Some browsers refuse to play a video until the user has tapped the page. Ignore that error: the video
      // then stays paused.
      play: () => void view.current?.play().catch(() => {}),
      pause: () => view.current?.pause(),
      seek: (seconds) => {
        if (view.current) view.current.currentTime = seconds;
      },
    }),
    [],
  );
  return (
    <View style={style}>
      <video
        ref={view}
        src={uri}
        loop={loop}
        playsInline
        preload="auto"
        style={{ width: '100%', height: '100%', objectFit: cover ? 'cover' : 'contain' }}
        onLoadedMetadata={({ currentTarget: { duration, videoWidth, videoHeight } }) =>
          props.onLoad?.({
            duration: Number.isFinite(duration) ? duration : 0,
            isPortrait: videoHeight > videoWidth,
          })
        }
        onError={() => props.onFailure?.()}
        onPlay={() => props.onPlaying?.(true)}
        onPause={() => props.onPlaying?.(false)}
        onTimeUpdate={({ currentTarget }) => props.onProgress?.(currentTarget.currentTime)}
        onEnded={() => props.onEnd?.()}
      />
    </View>
  );
}
