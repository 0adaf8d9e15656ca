import { useEventListener } from 'expo';
import { createVideoPlayer, useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useImperativeHandle, useRef } from 'react';
import { failed } from '../error';
import type { PictureOf, VideoProps } from './types';

export type * from './types';

export const pictureOf: PictureOf = async (uri) => {
  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const player = createVideoPlayer(null);
  try {
    await player.replaceAsync(uri);
    let [frame] = await player.generateThumbnailsAsync(0);
    // Retries for up to two seconds, because an iPhone returns no frame until the video is ready. A broken
    // video throws instead.
    for (let tries = 0; !frame && tries < 40; tries++) {
      await new Promise((resolve) => setTimeout(resolve, 50));
      [frame] = await player.generateThumbnailsAsync(0);
    }
    const picture = await ImageManipulator.manipulate(frame!).renderAsync();
    return (await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 })).uri;
  } catch (cause) {
    throw failed('视频处理失败', cause);
  } finally {
    player.release();
  }
};

/** A video without controls. It plays only when `play` is called. */
export function Video({ ref, uri, loop = false, cover, style, ...props }: VideoProps) {
  const player = useVideoPlayer(null, (newPlayer) => {
    newPlayer.loop = loop;
    newPlayer.timeUpdateEventInterval = 0.25;
  });
  useImperativeHandle(
    ref,
    () => ({
      play: () => {
        const { currentTime, duration } = player;
        // `play` alone doesn't restart a video that has ended.
        if (duration && currentTime >= duration - 0.1) player.replay();
        else player.play();
      },
      pause: () => player.pause(),
      seek: (seconds) => {
        player.currentTime = seconds;
      },
    }),
    [player],
  );
  useEventListener(player, 'sourceLoad', ({ duration, availableVideoTracks: [track] }) => {
    const { width, height } = track?.size ?? { width: 0, height: 0 };
    props.onLoad?.({ duration, isPortrait: height > width });
  });
  useEventListener(player, 'statusChange', ({ status }) => status === 'error' && props.onFailure?.());
  useEventListener(player, 'playingChange', ({ isPlaying }) => props.onPlaying?.(isPlaying));
  useEventListener(player, 'timeUpdate', ({ currentTime }) => props.onProgress?.(currentTime));
  useEventListener(player, 'playToEnd', () => props.onEnd?.());
  const fail = useRef(props.onFailure);
  fail.current = props.onFailure;
  // Load the video only after the listeners above have been attached: they would otherwise miss the events of
  // a video that loads at once.
  useEffect(() => {
    player.replaceAsync(uri).catch(() => fail.current?.());
  }, [player, uri]);
  return (
    <VideoView
      player={player}
      style={style}
      nativeControls={false}
      contentFit={cover ? 'cover' : 'contain'}
    />
  );
}
