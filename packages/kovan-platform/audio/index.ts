import type { AudioPlayer } from 'expo-audio';
import { Platform } from 'react-native';
import { failed } from '../error';
import type { Audio, Playing, Recording } from './types';

export type * from './types';

const load = () => import('expo-audio');
type Library = Awaited<ReturnType<typeof load>>;

/** As the native half reads it: each system's own settings stand among those that both have. */
const speech = ({ IOSOutputFormat, AudioQuality }: Library) => ({
  extension: '.m4a',
  sampleRate: 22_050,
  numberOfChannels: 1,
  bitRate: 32_000,
  ...(Platform.OS === 'ios'
    ? { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.LOW }
    : { outputFormat: 'mpeg4', audioEncoder: 'aac' }),
});

/** An iPhone that may record plays softly, so it may only while it does. */
const setRecording = ({ setAudioModeAsync }: Library, allowsRecording: boolean) =>
  setAudioModeAsync({ allowsRecording, playsInSilentMode: true });

const ended = (signal: AbortSignal) =>
  new Promise<void>((resolve) => {
    if (signal.aborted) resolve();
    else signal.addEventListener('abort', () => resolve());
  });

async function take({ signal, onProgress }: Recording): Promise<string> {
  const library = await load();
  let ticks: ReturnType<typeof setInterval> | undefined;
  try {
    await setRecording(library, true);
    const recorder = new library.AudioModule.AudioRecorder(speech(library));
    await recorder.prepareToRecordAsync();
    recorder.record();
    ticks = setInterval(() => onProgress(recorder.getStatus().durationMillis / 1000), 200);
    await ended(signal);
    await recorder.stop();
    const { uri } = recorder;
    recorder.release();
    return uri!;
  } catch (cause) {
    throw failed('录音失败，请重试', cause);
  } finally {
    clearInterval(ticks);
    await setRecording(library, false).catch(() => {});
  }
}

/** Straight after the player was made: what can't be loaded says so once, and not to whoever listens later. */
async function hear(player: AudioPlayer, { signal, onProgress }: Playing) {
  try {
    await new Promise<void>((resolve, reject) => {
      player.addListener('playbackStatusUpdate', ({ error, didJustFinish, isLoaded, ...status }) => {
        if (error) reject(error);
        else if (didJustFinish) resolve();
        else if (isLoaded) onProgress?.(status.currentTime, status.duration);
      });
      if (signal) ended(signal).then(resolve);
      if (!signal?.aborted) player.play();
    });
  } finally {
    // Lets an Android phone go on with the music of other apps.
    player.pause();
    player.remove();
    // Else it is kept, and after forty of them an Android phone plays no more.
    player.release();
  }
}

/** One at a time: the end of a take would end the next one too. */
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
      // An iPhone would else end all sound with it, a take that has just begun too.
      const player = library.createAudioPlayer(sound, { updateInterval: 250, keepAudioSessionActive: true });
      await hear(player, options);
    } catch (cause) {
      throw failed('播放失败', cause);
    }
  },
};
