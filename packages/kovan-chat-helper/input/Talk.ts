import { audio } from 'kovan-platform/audio';
import { isCancelled, type PlatformError } from 'kovan-platform/error';
import { files } from 'kovan-platform/files';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { toastFail, toastInfo } from 'kovan-state/toast';
import { quietly } from 'kovan-util/failure';
import { observable } from 'mobx';
import { voicePlayer } from '../messages/voicePlayer';
import type { VoiceContent } from '../types';

const sentSound = require('./sent.wav');

/** Seconds. */
const longest = 45;

/** One press of the talk button. */
class Take {
  seconds = 0;
  isWanted = false;
  readonly end = new AbortController();
}

/** Records for as long as a finger holds the talk button, and sends what it has heard. */
export class Talk {
  @observable accessor isHeld = false;
  /** Whoever speaks is heard. */
  @observable accessor isOn = false;
  /** The finger has left the button at its upper edge: lifting it there sends nothing. */
  @observable accessor isAbove = false;
  #take: Take | undefined;

  constructor(readonly send: (voice: VoiceContent) => boolean) {}

  async press() {
    if (this.#take) return;
    const take = new Take();
    this.#take = take;
    this.isHeld = true;
    this.isAbove = false;
    const isAllowed = await permissionHelper.microphone.request();
    if (!isAllowed || take.end.signal.aborted) return;
    voicePlayer.stop();
    try {
      const onProgress = (seconds: number) => take === this.#take && this.#count(take, seconds);
      const path = await audio.record({ signal: take.end.signal, onProgress });
      if (take === this.#take) this.cut();
      if (!take.isWanted || !this.send({ path, duration: take.seconds })) quietly(files.remove(path));
      else if (!this.#take) quietly(audio.play(sentSound));
    } catch (cause) {
      if (take === this.#take) this.#finish();
      else if (!take.isWanted) return;
      if (!isCancelled(cause)) toastFail((cause as PlatformError).message);
    }
  }

  #count(take: Take, seconds: number) {
    this.isOn = true;
    take.seconds = Math.floor(seconds);
    if (take.seconds >= longest) this.#keep(true);
  }

  lift() {
    this.#keep(!this.isAbove);
  }

  #keep(isWanted: boolean) {
    const take = this.#take;
    if (!take) return;
    if (take.seconds) take.isWanted = isWanted;
    else toastInfo('说话时间太短了');
    this.#finish();
  }

  /** Something else has taken the finger, the microphone or the screen. */
  cut() {
    if (this.#take?.seconds) toastInfo('录音被打断，请重录');
    this.#finish();
  }

  #finish() {
    const take = this.#take;
    this.#take = undefined;
    this.isHeld = false;
    this.isOn = false;
    take?.end.abort();
  }
}
