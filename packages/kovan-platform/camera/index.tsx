import { CameraView } from 'expo-camera';
import { Directory, Paths } from 'expo-file-system';
import { useKeepAwake } from 'expo-keep-awake';
import { useImperativeHandle, useRef } from 'react';
import { Platform } from 'react-native';
import { failed } from '../error';
import { failedWriting } from '../room';
import type { CameraProps } from './types';

export type * from './types';

/** A take that broke off tells nobody where its file lies, and a closed app removes none: they go at the next start. */
async function removeLeftovers() {
  const folder = new Directory(Paths.cache, 'Camera');
  if (folder.exists) folder.delete();
}
removeLeftovers();

/** iOS keeps to the bit rate only with a codec that was named; Android takes the camera's own. */
const codec = Platform.OS === 'ios' ? 'avc1' : undefined;

/** What the camera sees. Permissions are the caller's business; it is switched off by taking it away. */
export function Camera({ ref, facing = 'back', mode = 'picture', bitRate, ...props }: CameraProps) {
  // A phone that nobody touches locks itself after half a minute, and that ends the take.
  useKeepAwake(undefined, { suppressDeactivateWarnings: true });
  const view = useRef<CameraView>(null);
  useImperativeHandle(ref, () => {
    type Taking = Promise<{ uri: string } | undefined>;
    const answer = async (file: Taking | undefined, text: string, fail = failed) => {
      const taken = await file?.catch((cause) => {
        throw fail(text, cause);
      });
      if (!taken?.uri) throw fail(text);
      return taken.uri;
    };
    return {
      takePicture: () =>
        answer(view.current?.takePictureAsync({ quality: 0.9 }), '拍照失败，请重试', failedWriting),
      record: (maxDuration) => answer(view.current?.recordAsync({ maxDuration, codec }), '录制失败，请重试'),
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
