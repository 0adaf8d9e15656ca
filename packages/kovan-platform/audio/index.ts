import type { AudioPlayer, AudioRecorder } from 'expo-audio';
import { Platform } from 'react-native';
import { failed } from '../error';
import type { Audio, PlayOptions, RecordOptions } from './types';

export type * from './types';

const load = () => import('expo-audio');
type Library = Awaited<ReturnType<typeof load>>;

/**
 * Returns the recording options as the native module expects them: flat, with the platform-specific settings
 * next to the shared ones.
 */
const speechOptions = ({ IOSOutputFormat, AudioQuality }: Library) => ({
  extension: '.m4a',
  sampleRate: 22_050,
  numberOfChannels: 1,
  bitRate: 32_000,
  ...(Platform.OS === 'ios'
    ? { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.LOW }
    : { outputFormat: 'mpeg4', audioEncoder: 'aac' }),
});

/**
 * Enables or disables recording. It is enabled only while needed, because an iPhone plays sound quietly as
 * long as recording is enabled.
 */
const setRecording = ({ setAudioModeAsync }: Library, allowsRecording: boolean) =>
  setAudioModeAsync({ allowsRecording, playsInSilentMode: true });

const untilAborted = (signal: AbortSignal) =>
  new Promise<void>((resolve) => {
    if (signal.aborted) resolve();
    else signal.addEventListener('abort', () => resolve());
  });

async function recordToEnd(recorder: AudioRecorder, { signal, onProgress }: RecordOptions): Promise<string> {
  let progressTimer: ReturnType<typeof setInterval> | undefined;
  try {
    await recorder.prepareToRecordAsync();
    recorder.record();
    progressTimer = setInterval(() => onProgress(recorder.getStatus().durationMillis / 1000), 200);
    await untilAborted(signal);
    await recorder.stop();
    return recorder.uri!;
  } finally {
    clearInterval(progressTimer);
    // Without `release`, a recorder that has failed keeps the microphone, and the next recordings may fail
    // too.
    recorder.release();
  }
}

async function take(options: RecordOptions): Promise<string> {
  const library = await load();
  try {
    await setRecording(library, true);
    return await recordToEnd(new library.AudioModule.AudioRecorder(speechOptions(library)), options);
  } catch (cause) {
    throw failed('录音失败，请重试', cause);
  } finally {
    await setRecording(library, false).catch(() => {});
  }
}

/**
 * Plays a sound until it ends or is aborted. Call it right after creating the player: a loading error is
 * reported only once, and a later listener would miss it.
 */
async function playToEnd(player: AudioPlayer, { signal, onProgress }: PlayOptions) {
  try {
    await new Promise<void>((resolve, reject) => {
      player.addListener('playbackStatusUpdate', ({ error, didJustFinish, isLoaded, ...status }) => {
        if (error) reject(error);
        else if (didJustFinish) resolve();
        else if (isLoaded) onProgress?.(status.currentTime, status.duration);
      });
      if (signal) untilAborted(signal).then(resolve);
      if (!signal?.aborted) player.play();
    });
  } finally {
    // Lets other apps' music resume on Android.
    player.pause();
    player.remove();
    // Without `release`, the player stays in memory, and after forty players an Android phone stops playing
    // sound.
    player.release();
  }
}

/** The latest recording. The next one waits for it, because ending one recording would also end the other. */
let last: Promise<unknown> = Promise.resolve();

export const audio: Audio = {
  prepare: async () => {},
  record(options) {
    const next = last.then(() => take(options));
    last = next.catch(() => {});
    return next;
  },
  async play(sound, options = {}) {
    try {
      const library = await load();
      await setRecording(library, false);
      // Without `keepAudioSessionActive`, an iPhone stops all audio when this sound ends, including a
      // recording that has just begun.
      const player = library.createAudioPlayer(sound, { updateInterval: 250, keepAudioSessionActive: true });
      await playToEnd(player, options);
    } catch (cause) {
      throw failed('播放失败', cause);
    }
  },
};
