import type { CameraHandle } from 'kovan-platform/camera';
import { observable } from 'mobx';

/** What the camera could record beyond a limit, so that the count ends every take. */
const spare = 10;

/** A video while it is being taken: it counts its seconds and ends at its limit, which may change meanwhile. */
export class Recording {
  /** From the start until its file is there. */
  @observable accessor isOn = false;
  /** It was told to end: by the user, or by its limit. */
  @observable accessor isEnding = false;
  @observable accessor seconds = 0;
  @observable accessor limit: number;
  readonly #longest: number;
  #camera: CameraHandle | undefined;
  #ticks: ReturnType<typeof setInterval> | undefined;

  /** Seconds; no limit that is set later is above `longest`. */
  constructor(limit: number, longest = limit) {
    this.limit = limit;
    this.#longest = longest;
  }

  /** Answers once the recording has ended. It is cut when nobody has told it to: a call took the camera away. */
  async start(camera: CameraHandle) {
    this.#camera = camera;
    this.isOn = true;
    const ticks = setInterval(() => {
      // What was told to end gets its first second, but none for the writing of its file.
      if (this.isEnding ? !this.seconds : this.seconds < this.limit) this.seconds++;
      if (this.isEnding || this.seconds >= this.limit) this.#end();
    }, 1000);
    this.#ticks = ticks;
    try {
      const url = await camera.record(this.#longest + spare);
      return { url, duration: this.seconds, isCut: !this.isEnding };
    } finally {
      if (ticks === this.#ticks) this.forget();
    }
  }

  #end() {
    this.isEnding = true;
    this.cut();
  }

  /** The system has taken the finger or the screen away: nobody can have read to the end. */
  cut() {
    this.#camera?.stop();
  }

  /** Not within the first second: it would be the second of two fast taps, and no file has anything in it yet. */
  stop() {
    if (this.seconds) this.#end();
  }

  /** The finger has left the button. What has no second yet gets its first one. */
  release() {
    this.isEnding = true;
    this.stop();
  }

  /** The screen has been left, and the camera with it. */
  forget() {
    clearInterval(this.#ticks);
    this.#ticks = undefined;
    this.isOn = false;
    this.isEnding = false;
    this.seconds = 0;
  }
}
