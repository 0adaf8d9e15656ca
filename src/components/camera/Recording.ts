import type { CameraHandle } from 'kovan-platform/camera';
import { observable } from 'mobx';

/** A video while it is being taken: it counts its seconds and ends at its limit, which may change meanwhile. */
export class Recording {
  @observable accessor isOn = false;
  @observable accessor seconds = 0;
  @observable accessor limit: number;
  readonly #longest: number;
  #ticks: ReturnType<typeof setInterval> | undefined;

  /** Seconds; no limit that is set later is above `longest`. */
  constructor(limit: number, longest = limit) {
    this.limit = limit;
    this.#longest = longest;
  }

  /** Answers once the recording has ended, by itself or by `stop`. */
  async start(camera: CameraHandle) {
    this.isOn = true;
    const ticks = setInterval(() => {
      if (this.seconds < this.limit) this.seconds++;
      if (this.seconds >= this.limit) camera.stop();
    }, 1000);
    this.#ticks = ticks;
    try {
      const url = await camera.record(this.#longest);
      return { url, duration: this.seconds };
    } finally {
      if (ticks === this.#ticks) this.forget();
    }
  }

  /** Not within the first second: it would be the second of two fast taps, and no file has anything in it yet. */
  stop(camera: CameraHandle) {
    if (this.seconds) camera.stop();
  }

  /** The screen has been left, and the camera with it. */
  forget() {
    clearInterval(this.#ticks);
    this.#ticks = undefined;
    this.isOn = false;
    this.seconds = 0;
  }
}
