import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { PlatformError } from '../error';

/** Both answer the local address of a file, which is the caller's from then on. */
export interface CameraHandle {
  /** What shows at that moment. The front camera's picture is a mirror, as on the screen. */
  takePicture(): Promise<string>;
  /** With sound. Answers once it has ended: by `stop`, after so many seconds, or because the camera has gone. */
  record(mostSeconds: number): Promise<string>;
  stop(): void;
}

export interface CameraProps {
  ref?: Ref<CameraHandle>;
  facing?: 'front' | 'back';
  /** What it is going to take. */
  mode?: 'picture' | 'video';
  /** Of a video, in bits a second. */
  bitRate?: number;
  style?: StyleProp<ViewStyle>;
  /** Only from now on anything can be taken. */
  onReady?: () => void;
  onFailure?: (failure: PlatformError) => void;
}
