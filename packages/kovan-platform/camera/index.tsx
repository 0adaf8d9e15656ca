import { CameraView } from 'expo-camera';
import { Directory, Paths } from 'expo-file-system';
import { useKeepAwake } from 'expo-keep-awake';
import { useImperativeHandle, useRef } from 'react';
import { Platform } from 'react-native';
import { failed } from '../error';
import { writeFailed } from '../room';
import type { CameraProps } from './types';

export type * from './types';

/**
 * Deletes recordings left over from the last run: an interrupted recording doesn't report where its file is,
 * and closing the app doesn't delete it.
 */
async function removeLeftovers() {
  const folder = new Directory(Paths.cache, 'Camera');
  if (folder.exists) folder.delete();
}
removeLeftovers();

/** iOS respects the bit rate only if a codec is named; Android uses the camera's own codec. */
const codec = Platform.OS === 'ios' ? 'avc1' : undefined;

/** A live camera preview. The caller must ask for permissions first. Unmounting switches the camera off. */
export function Camera({ ref, facing = 'back', mode = 'picture', bitRate, ...props }: CameraProps) {
  // Keep the screen on: an idle phone locks itself after half a minute, which would end the recording.
  useKeepAwake(undefined, { suppressDeactivateWarnings: true });
  const view = useRef<CameraView>(null);
  useImperativeHandle(ref, () => {
    type CameraResult = Promise<{ uri: string } | undefined>;
    const uriOf = async (file: CameraResult | undefined, text: string, fail = failed) => {
      const taken = await file?.catch((cause) => {
        throw fail(text, cause);
      });
      if (!taken?.uri) throw fail(text);
      return taken.uri;
    };
    return {
      takePicture: () =>
        uriOf(view.current?.takePictureAsync({ quality: 0.9 }), '拍照失败，请重试', writeFailed),
      record: (maxDuration) => uriOf(view.current?.recordAsync({ maxDuration, codec }), '录制失败，请重试'),
      stop: () => view.current?.stopRecording(),
    };
  }, []);
  return (
    <CameraView
      ref={view}
      facing={facing}
      mode={mode}
      flash="auto"
      mirror={facing === 'front' && mode === 'picture'}
      ratio={mode === 'video' ? '16:9' : undefined}
      videoQuality="480p"
      videoBitrate={bitRate}
      style={props.style}
      onCameraReady={props.onReady}
      onMountError={({ message }) => props.onFailure?.(failed('相机打开失败', message))}
    />
  );
}
