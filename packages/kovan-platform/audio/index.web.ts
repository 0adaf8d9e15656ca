import { closeStream, openDevice, startRecorder } from '../camera/stream';
import { cancelled, failed } from '../error';
import { hasPage, runOrSimulate } from '../simulation/runOrSimulate';
import { simulate } from '../simulation/simulate';
import type { Audio } from './types';

export type * from './types';

const question = {
  title: '打开麦克风',
  lines: ['浏览器没有可用的麦克风，选择“成功”将使用示例声音'],
};

/**
 * Recording formats in order of preference: AAC first, then alternatives for browsers that can't record it.
 */
const types = ['audio/mp4;codecs=mp4a.40.2', 'audio/mp4', 'audio/webm'];

/**
 * True once the user has accepted a sample sound in place of a missing microphone, so that they are asked
 * only once.
 */
let isSample = false;

async function sample() {
  if (!isSample)
    await simulate('audio.sample', [], question, { succeed: () => {}, fail: () => failed('麦克风打开失败') });
  isSample = true;
  const { sampleSound } = await import('./sample');
  return sampleSound();
}

const openMicrophone = () => openDevice({ audio: { channelCount: 1 } }, ['麦克风'], sample);

export const audio: Audio = {
  prepare: () =>
    runOrSimulate('audio.prepare', [], async () => {
      if (hasPage()) closeStream(await openMicrophone());
    }),
  record: ({ signal, onProgress }) =>
    runOrSimulate('audio.record', [], async () => {
      if (!hasPage()) return 'file:///voice.m4a';
      const stream = await openMicrophone();
      let progressTimer: ReturnType<typeof setInterval> | undefined;
      try {
        if (signal.aborted) throw cancelled();
        const { recorder, file } = startRecorder(stream, types, { audioBitsPerSecond: 32_000 });
        const start = performance.now();
        progressTimer = setInterval(() => onProgress((performance.now() - start) / 1000), 200);
        signal.addEventListener('abort', () => recorder.state === 'recording' && recorder.stop());
        return await file;
      } finally {
        clearInterval(progressTimer);
        closeStream(stream);
      }
    }),
  play: (sound, { signal, onProgress } = {}) =>
    runOrSimulate('audio.play', [sound], async () => {
      if (!hasPage()) return;
      const player = Object.assign(document.createElement('audio'), { src: sound });
      try {
        await new Promise((resolve, reject) => {
          Object.assign(player, {
            onended: resolve,
            onerror: reject,
            ontimeupdate: () => onProgress?.(player.currentTime, player.duration),
          });
          signal?.addEventListener('abort', resolve);
          player.play().catch(reject);
        });
      } catch (cause) {
        throw failed('播放失败', cause);
      } finally {
        player.pause();
      }
    }),
};
