import { failed } from '../error';
import { runOrSimulate } from '../simulation/runOrSimulate';
import { simulate } from '../simulation/simulate';
import type { CameraProps } from './types';

const question = {
  title: '打开相机',
  lines: ['浏览器没有可用的相机或麦克风，选择“成功”将使用示例画面'],
};

async function sample() {
  const { sampleStream } = await import('./sample');
  return simulate('camera.sample', [], question, {
    succeed: sampleStream,
    fail: () => failed('相机打开失败'),
  });
}

/**
 * Opens a camera or microphone. The browser asks for permission itself. `names` are the devices' names for
 * error messages; `sample` provides a stream if the machine has no such device.
 */
export async function openDevice(
  constraints: MediaStreamConstraints,
  names: string[],
  sample: () => Promise<MediaStream>,
): Promise<MediaStream> {
  try {
    return await navigator.mediaDevices.getUserMedia(constraints);
  } catch (cause) {
    const { name } = cause as Error;
    if (name === 'NotAllowedError') {
      const all = names.join('和');
      throw failed(`未获取${all}权限，请在浏览器中允许使用${all}`, cause);
    }
    // Pages loaded without HTTPS have no `mediaDevices` at all.
    if (name === 'NotFoundError' || !navigator.mediaDevices) return sample();
    throw failed(`${names[0]}打开失败`, cause);
  }
}

export const openStream = ({ facing, mode }: CameraProps) =>
  runOrSimulate('camera.open', [facing, mode], () => {
    const video = { facingMode: facing === 'front' ? 'user' : 'environment', width: { ideal: 854 } };
    const hasSound = mode === 'video';
    return openDevice({ video, audio: hasSound }, hasSound ? ['相机', '麦克风'] : ['相机'], sample);
  });

export const closeStream = (stream?: MediaStream) => {
  for (const track of stream?.getTracks() ?? []) track.stop();
};

/**
 * Starts recording in the first of `types` that the browser supports. The returned `file` also resolves if
 * the recording ends because the stream is closed.
 */
export function startRecorder(stream: MediaStream, types: string[], options: MediaRecorderOptions) {
  const mimeType = types.find((type) => MediaRecorder.isTypeSupported(type));
  const recorder = new MediaRecorder(stream, { ...options, mimeType });
  const parts: Blob[] = [];
  const file = new Promise<string>((resolve, reject) => {
    recorder.ondataavailable = ({ data }) => parts.push(data);
    recorder.onerror = reject;
    recorder.onstop = () => resolve(URL.createObjectURL(new Blob(parts, { type: recorder.mimeType })));
  });
  recorder.start();
  return { recorder, file };
}
