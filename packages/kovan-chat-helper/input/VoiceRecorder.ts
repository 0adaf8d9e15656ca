import { audio } from 'kovan-platform/audio';
import { isCancelled, type PlatformError } from 'kovan-platform/error';
import { files } from 'kovan-platform/files';
import { permissionHelper } from 'kovan-state/permissionHelper';
import { toastFail, toastInfo } from 'kovan-state/toast';
import { ignoreFailure } from 'kovan-util/failure';
import { observable } from 'mobx';
import { voicePlayer } from '../messages/voicePlayer';
import type { VoiceContent } from '../types';

const sentSound = require('./sent.wav');

/** Maximum length of a recording, in seconds. */
const maxSeconds = 45;

/** A recording, made with one press of the talk button. */
class Take {
  seconds = 0;
  shouldSend = false;
  readonly end = new AbortController();
}

/** Records while the talk button is held down, then sends the recording. */
export class VoiceRecorder {
  @observable accessor isHeld = false;
  /** Whether the microphone is recording. */
  @observable accessor isRecording = false;
  /** Whether the finger has moved up off the button. Lifting the finger there discards the recording. */
  @observable accessor isAboveButton = false;
  #take: Take | undefined;

  constructor(readonly send: (voice: VoiceContent) => boolean) {}

  async press() {
    if (this.#take) return;
    const take = new Take();
    this.#take = take;
    this.isHeld = true;
    this.isAboveButton = false;
    const isAllowed = await permissionHelper.microphone.request();
    if (!isAllowed || take.end.signal.aborted) return;
    voicePlayer.stop();
    try {
      const onProgress = (seconds: number) => take === this.#take && this.#count(take, seconds);
      const path = await audio.record({ signal: take.end.signal, onProgress });
      if (take === this.#take) this.interrupt();
      if (!take.shouldSend || !this.send({ path, duration: take.seconds })) ignoreFailure(files.remove(path));
      else if (!this.#take) ignoreFailure(audio.play(sentSound));
    } catch (cause) {
      if (take === this.#take) this.#finish();
      else if (!take.shouldSend) return;
      if (!isCancelled(cause)) toastFail((cause as PlatformError).message);
    }
  }

  #count(take: Take, seconds: number) {
    this.isRecording = true;
    take.seconds = Math.floor(seconds);
    if (take.seconds >= maxSeconds) this.#stop(true);
  }

  release() {
    this.#stop(!this.isAboveButton);
  }

  #stop(shouldSend: boolean) {
    const take = this.#take;
    if (!take) return;
    if (take.seconds) take.shouldSend = shouldSend;
    else toastInfo('说话时间太短了');
    this.#finish();
  }

  /** Discards the recording because something else has taken over the touch, the microphone or the screen. */
  interrupt() {
    if (this.#take?.seconds) toastInfo('录音被打断，请重录');
    this.#finish();
  }

  #finish() {
    const take = this.#take;
    this.#take = undefined;
    this.isHeld = false;
    this.isRecording = false;
    take?.end.abort();
  }
}
