import { useIsFocused } from '@react-navigation/native';
import { Box, Button } from 'kovan-component/Box';
import { Failed, Loading } from 'kovan-component/states';
import { type LoadedVideo, Video, type VideoHandle } from 'kovan-platform/video';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Controls } from './Controls';
import { black, type VideoParams } from './params';
import { useSide } from './useSide';

interface PlayerProps {
  url: string;
  params: VideoParams;
  /** Milliseconds for which a loaded video is still covered. */
  delay: number;
}

/** Milliseconds until a video that hasn't loaded counts as failed. It shows all the same when it comes later. */
const patience = 15_000;

/** How long the controls stay, once nobody touches them. */
const rest = 3000;

const fill = StyleSheet.absoluteFill;

interface AttemptProps extends PlayerProps {
  isOnSide: boolean;
  onRetry: () => void;
}

function Attempt({ url, params, delay, isOnSide, onRetry }: AttemptProps) {
  const { loop, autoPlay = true, showControl = true, onLoad, onEnd } = params;
  const video = useRef<VideoHandle>(null);
  const isOnTop = useIsFocused();
  const [loaded, setLoaded] = useState<LoadedVideo>();
  const [isCovered, setCovered] = useState(true);
  const [fault, setFault] = useState<'late' | 'broken' | undefined>(url ? undefined : 'broken');
  const [isPlaying, setPlaying] = useState(false);
  const [seconds, setSeconds] = useState(0);
  const [touches, setTouches] = useState(0);

  useEffect(() => {
    const timer = loaded
      ? setTimeout(() => setCovered(false), delay)
      : setTimeout(() => setFault((known) => known ?? 'late'), patience);
    return () => clearTimeout(timer);
  }, [loaded, delay]);

  // Nothing of it is missed behind the cover, and nothing sounds under another screen.
  useEffect(() => {
    if (!isCovered && isOnTop && autoPlay) video.current?.play();
    else video.current?.pause();
  }, [isCovered, isOnTop, autoPlay]);

  useEffect(() => {
    if (!touches || !isPlaying) return;
    const timer = setTimeout(() => setTouches(0), rest);
    return () => clearTimeout(timer);
  }, [touches, isPlaying]);

  const touch = () => setTouches((count) => count + 1);
  const hasFailed = fault === 'broken' || (fault === 'late' && !loaded);
  const isControlled = showControl && !isCovered && !hasFailed;
  const hasControls = isControlled && (touches > 0 || !isPlaying);
  return (
    <Box flex color={black}>
      {url ? (
        <Video
          ref={video}
          uri={url}
          loop={loop}
          cover={loaded?.isUpright && !isOnSide}
          style={fill}
          onLoad={(next) => {
            setLoaded(next);
            onLoad?.();
          }}
          onFailure={() => setFault('broken')}
          onPlaying={setPlaying}
          onProgress={setSeconds}
          onEnd={onEnd}
        />
      ) : null}
      {isControlled && (
        <Button
          accessibilityLabel={hasControls ? '隐藏播放控制' : '显示播放控制'}
          style={fill}
          onPress={() => (touches ? setTouches(0) : touch())}
        />
      )}
      {hasControls && (
        <Controls
          isPlaying={isPlaying}
          isOnSide={isOnSide}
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

/** A video on black. It rests while another screen lies over it. */
export function Player(props: PlayerProps) {
  const isOnSide = useSide();
  const [attempt, setAttempt] = useState(0);
  return <Attempt key={attempt} {...props} isOnSide={isOnSide} onRetry={() => setAttempt(attempt + 1)} />;
}
