import { failed } from '../error';
import { answered } from '../simulation/answered';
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

/** The browser asks for its permission by itself. */
async function openDevice({ facing, mode }: CameraProps): Promise<MediaStream> {
  const video = { facingMode: facing === 'front' ? 'user' : 'environment', width: { ideal: 854 } };
  try {
    return await navigator.mediaDevices.getUserMedia({ video, audio: mode === 'video' });
  } catch (cause) {
    const { name } = cause as Error;
    if (name === 'NotAllowedError') {
      const wanted = mode === 'video' ? '相机和麦克风' : '相机';
      throw failed(`未获取${wanted}权限，请在浏览器中允许使用${wanted}`, cause);
    }
    // A page without encryption has no `mediaDevices` at all.
    if (name === 'NotFoundError' || !navigator.mediaDevices) return sample();
    throw failed('相机打开失败', cause);
  }
}

export const openStream = (props: CameraProps) =>
  answered('camera.open', [props.facing, props.mode], () => openDevice(props));

export const closeStream = (stream?: MediaStream) => {
  for (const track of stream?.getTracks() ?? []) track.stop();
};

/** What the servers take, and an iPhone plays, before what other browsers offer. */
const types = ['video/mp4;codecs=avc1.42E01E,mp4a.40.2', 'video/mp4', 'video/webm'];

/** Its `stop` event also comes when the stream has been closed. */
export function startRecorder(stream: MediaStream, videoBitsPerSecond?: number) {
  const mimeType = types.find((type) => MediaRecorder.isTypeSupported(type));
  const recorder = new MediaRecorder(stream, { mimeType, videoBitsPerSecond });
  const parts: Blob[] = [];
  const file = new Promise<string>((resolve, reject) => {
    recorder.ondataavailable = ({ data }) => parts.push(data);
    recorder.onerror = reject;
    recorder.onstop = () => resolve(URL.createObjectURL(new Blob(parts, { type: recorder.mimeType })));
  });
  recorder.start();
  return { recorder, file };
}
