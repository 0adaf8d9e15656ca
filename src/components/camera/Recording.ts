import type { CameraHandle } from 'kovan-platform/camera';
import { observable } from 'mobx';

/**
 * Seconds that the camera may record beyond the limit, so that the timer of `Recording` always ends the
 * recording first.
 */
const extraSeconds = 10;

/**
 * A video that is being recorded. Counts the seconds and stops at `limit`, which may change during the
 * recording.
 */
export class Recording {
  /** Whether a recording has started and the video's file isn't ready yet. */
  @observable accessor isOn = false;
  /** Whether the user or the limit has ended the recording. */
  @observable accessor isEnding = false;
  @observable accessor seconds = 0;
  @observable accessor limit: number;
  readonly #maxLimit: number;
  #camera: CameraHandle | undefined;
  #timer: ReturnType<typeof setInterval> | undefined;

  /** Both limits are in seconds. `limit` may be changed later, but not beyond `maxLimit`. */
  constructor(limit: number, maxLimit = limit) {
    this.limit = limit;
    this.#maxLimit = maxLimit;
  }

  /**
   * Records a video. Resolves once the recording has ended. `isInterrupted` is true if neither the user nor
   * the limit ended it, for example because a call took over the camera.
   */
  async start(camera: CameraHandle) {
    this.#camera = camera;
    this.isOn = true;
    const timer = setInterval(() => {
      // Count at least one second, even if the user has already ended the recording. Don't count the time it
      // takes to write the file.
      if (this.isEnding ? !this.seconds : this.seconds < this.limit) this.seconds++;
      if (this.isEnding || this.seconds >= this.limit) this.#end();
    }, 1000);
    this.#timer = timer;
    try {
      const url = await camera.record(this.#maxLimit + extraSeconds);
      return { url, duration: this.seconds, isInterrupted: !this.isEnding };
    } finally {
      if (timer === this.#timer) this.reset();
    }
  }

  #end() {
    this.isEnding = true;
    this.stopCamera();
  }

  /**
   * Stops the camera without marking the recording as finished, so that `start` reports it as interrupted.
   * Call this directly if the system takes over the touch or the screen, for example for a phone call.
   */
  stopCamera() {
    this.#camera?.stop();
  }

  /**
   * Ends the recording, but not within its first second: the tap may be the second one of a double tap, and
   * the file would still be empty.
   */
  stop() {
    if (this.seconds) this.#end();
  }

  /** Ends the recording when the finger leaves the button, but not before its first second is complete. */
  release() {
    this.isEnding = true;
    this.stop();
  }

  /** Resets the state after a recording has ended, or when the user leaves the screen. */
  reset() {
    clearInterval(this.#timer);
    this.#timer = undefined;
    this.isOn = false;
    this.isEnding = false;
    this.seconds = 0;
  }
}
