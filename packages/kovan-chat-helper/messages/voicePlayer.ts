import { audio } from 'kovan-platform/audio';
import { rootStore } from 'kovan-state/rootStore';
import { toastFail } from 'kovan-state/toast';
import { observable, reaction } from 'mobx';
import type { ImMessage } from '../types';

/**
 * Plays one voice message at a time. The playback state is kept here and not in the rows, because the list
 * reuses its rows.
 */
class VoicePlayer {
  /** `localId` of the message that is being played. */
  @observable accessor playing: string | undefined;
  @observable accessor seconds = 0;
  /**
   * Lengths in seconds of messages that came without a `duration`, by `localId`. A message's length becomes
   * known only when it is played.
   */
  readonly lengths = observable.map<string, number>();
  #end: AbortController | undefined;

  lengthOf = ({ localId, voice }: ImMessage) => voice?.duration || this.lengths.get(localId) || 0;

  async toggle({ localId, voice }: ImMessage) {
    const isOver = this.playing === localId;
    this.stop();
    if (isOver || !voice) return;
    const end = new AbortController();
    this.#end = end;
    this.playing = localId;
    this.seconds = 0;
    const stopWatching = reaction(
      () => rootStore.nav.topRoute?.key,
      () => this.stop(),
    );
    const onProgress = (seconds: number, length: number) => {
      if (end !== this.#end) return;
      this.seconds = Math.floor(seconds);
      if (!voice.duration && Number.isFinite(length)) this.lengths.set(localId, Math.floor(length));
    };
    try {
      await audio.play(voice.path, { signal: end.signal, onProgress });
    } catch {
      if (end === this.#end) toastFail('播放失败');
    }
    stopWatching();
    if (end === this.#end) this.stop();
  }

  stop() {
    this.#end?.abort();
    this.#end = undefined;
    this.playing = undefined;
  }
}

export const voicePlayer = new VoicePlayer();
