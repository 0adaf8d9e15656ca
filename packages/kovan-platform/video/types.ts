import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface VideoHandle {
  play(): void;
  pause(): void;
  seek(seconds: number): void;
}

export interface LoadedVideo {
  /** In seconds, or 0 if the file doesn't say. */
  duration: number;
  isPortrait: boolean;
}

/**
 * Saves the first frame of a local video as a JPEG. Resolves to the local URL of that file, which the caller
 * should delete after use.
 */
export type PictureOf = (uri: string) => Promise<string>;

export interface VideoProps {
  ref?: Ref<VideoHandle>;
  uri: string;
  loop?: boolean;
  /** Whether the video fills its box. What doesn't fit is then cropped. */
  cover?: boolean;
  style?: StyleProp<ViewStyle>;
  onLoad?: (video: LoadedVideo) => void;
  onFailure?: () => void;
  /** Called when the video starts or pauses, whatever the cause. */
  onPlaying?: (isPlaying: boolean) => void;
  /** Called several times a second with the position in seconds. */
  onProgress?: (seconds: number) => void;
  onEnd?: () => void;
}
