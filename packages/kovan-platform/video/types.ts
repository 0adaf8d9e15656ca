import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface VideoHandle {
  play(): void;
  pause(): void;
  seek(seconds: number): void;
}

export interface LoadedVideo {
  /** Seconds; 0 where the file doesn't tell. */
  duration: number;
  /** It is higher than wide. */
  isUpright: boolean;
}

/** A picture of how a video on the device begins, as a local address which is the caller's from then on. */
export type PictureOf = (uri: string) => Promise<string>;

export interface VideoProps {
  ref?: Ref<VideoHandle>;
  uri: string;
  loop?: boolean;
  /** Fills its box, and loses what stands out. */
  cover?: boolean;
  style?: StyleProp<ViewStyle>;
  onLoad?: (video: LoadedVideo) => void;
  onFailure?: () => void;
  /** It plays or rests, whoever has decided so. */
  onPlaying?: (isPlaying: boolean) => void;
  /** Seconds from the beginning, several times a second. */
  onProgress?: (seconds: number) => void;
  onEnd?: () => void;
}
