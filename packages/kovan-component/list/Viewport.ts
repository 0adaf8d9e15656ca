import { screenHeight } from 'kovan-style/units';
import { computed, observable, runInAction } from 'mobx';

/** The part of a scrolled content that is seen, in steps of half a screen: rows needn't follow every event. */
export class Viewport {
  @observable accessor step = 0;
  /** Not moved at all. Only there the sign of a reload may show: an iPhone moves all rows down to make room for it. */
  @observable accessor isAtStart = true;
  @observable accessor height = screenHeight;
  offset = 0;
  readonly #half = screenHeight / 2;

  resizedTo(height: number) {
    runInAction(() => Object.assign(this, { height }));
  }

  scrolledTo(offset: number) {
    this.offset = offset;
    const step = Math.max(0, Math.floor(offset / this.#half));
    const isAtStart = offset <= 0;
    if (step !== this.step || isAtStart !== this.isAtStart)
      runInAction(() => Object.assign(this, { step, isAtStart }));
  }

  @computed get isAtTop() {
    return this.step === 0;
  }

  /** What is drawn: the screen, and two more above and below it for a fast finger. */
  @computed get drawn(): [top: number, bottom: number] {
    const top = this.step * this.#half;
    return [top - 2 * screenHeight, top + 3.5 * screenHeight];
  }
}
