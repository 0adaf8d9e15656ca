import { useIsFocused } from '@react-navigation/native';
import { Box, Button } from 'kovan-component/Box';
import { Failed, Loading } from 'kovan-component/states';
import { type LoadedVideo, Video, type VideoHandle } from 'kovan-platform/video';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Controls } from './Controls';
import { black, type VideoParams } from './params';
import { useLandscape } from './useLandscape';

interface PlayerProps {
  url: string;
  params: VideoParams;
  /** How long the loading screen stays after the video has loaded, in milliseconds. */
  delay: number;
}

/**
 * Milliseconds after which a loading video is reported as failed. If the video loads later, it is still
 * shown.
 */
const loadTimeout = 15_000;

/** Milliseconds after the last touch until the controls disappear. */
const controlsTimeout = 3000;

const fill = StyleSheet.absoluteFill;

interface AttemptProps extends PlayerProps {
  isLandscape: boolean;
  onRetry: () => void;
}

function PlayerContent({ url, params, delay, isLandscape, onRetry }: AttemptProps) {
  const { loop, autoPlay = true, showControl = true, onLoad, onEnd } = params;
  const video = useRef<VideoHandle>(null);
  const isFocused = useIsFocused();
  const [loaded, setLoaded] = useState<LoadedVideo>();
  const [isCovered, setCovered] = useState(true);
  const [loadError, setLoadError] = useState<'late' | 'broken' | undefined>(url ? undefined : 'broken');
  const [isPlaying, setPlaying] = useState(false);
  const [seconds, setSeconds] = useState(0);
  const [touches, setTouches] = useState(0);

  useEffect(() => {
    const timer = loaded
      ? setTimeout(() => setCovered(false), delay)
      : setTimeout(() => setLoadError((known) => known ?? 'late'), loadTimeout);
    return () => clearTimeout(timer);
  }, [loaded, delay]);

  // Play only while the video is visible. Otherwise, the loading screen would hide its beginning, or its
  // sound would be heard while another screen covers it.
  useEffect(() => {
    if (!isCovered && isFocused && autoPlay) video.current?.play();
    else video.current?.pause();
  }, [isCovered, isFocused, autoPlay]);

  useEffect(() => {
    if (!touches || !isPlaying) return;
    const timer = setTimeout(() => setTouches(0), controlsTimeout);
    return () => clearTimeout(timer);
  }, [touches, isPlaying]);

  const touch = () => setTouches((count) => count + 1);
  const hasFailed = loadError === 'broken' || (loadError === 'late' && !loaded);
  const canShowControls = showControl && !isCovered && !hasFailed;
  const hasControls = canShowControls && (touches > 0 || !isPlaying);
  return (
    <Box flex color={black}>
      {url ? (
        <Video
          ref={video}
          uri={url}
          loop={loop}
          cover={loaded?.isPortrait && !isLandscape}
          style={fill}
          onLoad={(next) => {
            setLoaded(next);
            onLoad?.();
          }}
          onFailure={() => setLoadError('broken')}
          onPlaying={setPlaying}
          onProgress={setSeconds}
          onEnd={onEnd}
        />
      ) : null}
      {canShowControls && (
        <Button
          accessibilityLabel={hasControls ? '隐藏播放控制' : '显示播放控制'}
          style={fill}
          onPress={() => (touches ? setTouches(0) : touch())}
        />
      )}
      {hasControls && (
        <Controls
          isPlaying={isPlaying}
          isLandscape={isLandscape}
          seconds={seconds}
          duration={loaded?.duration ?? 0}
          onPlay={() => {
            touch();
            if (isPlaying) video.current?.pause();
            else video.current?.play();
          }}
          onSeek={(to) => {
            touch();
            setSeconds(to);
            video.current?.seek(to);
          }}
        />
      )}
      {(isCovered || hasFailed) && (
        <Box color={black} style={fill}>
          {hasFailed ? (
            <Failed failure="请检查网络后重试" onRetry={onRetry} />
          ) : (
            <Loading text="拼命加载中" />
          )}
        </Box>
      )}
    </Box>
  );
}

/** A video on a black background. Pauses while another screen covers it. */
export function Player(props: PlayerProps) {
  const isLandscape = useLandscape();
  const [attempt, setAttempt] = useState(0);
  return (
    <PlayerContent
      key={attempt}
      {...props}
      isLandscape={isLandscape}
      onRetry={() => setAttempt(attempt + 1)}
    />
  );
}
