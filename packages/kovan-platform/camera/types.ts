import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { PlatformError } from '../error';

/**
 * Controls a `Camera`. `takePicture` and `record` resolve to the local URL of a file. The caller owns the
 * file and deletes it when it is no longer needed.
 */
export interface CameraHandle {
  /** Takes a picture of what the preview shows. The front camera's picture is mirrored, as on the screen. */
  takePicture(): Promise<string>;
  /**
   * Records a video with sound. Resolves once the recording has ended: by `stop`, after `maxSeconds`, or
   * because the camera was closed.
   */
  record(maxSeconds: number): Promise<string>;
  stop(): void;
}

export interface CameraProps {
  ref?: Ref<CameraHandle>;
  facing?: 'front' | 'back';
  mode?: 'picture' | 'video';
  /** Bit rate of a video, in bits per second. */
  bitRate?: number;
  style?: StyleProp<ViewStyle>;
  /** Called when the camera is ready. No picture or video can be taken before that. */
  onReady?: () => void;
  onFailure?: (failure: PlatformError) => void;
}
