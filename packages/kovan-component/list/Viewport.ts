import { screenHeight } from 'kovan-style/units';
import { computed, observable, runInAction } from 'mobx';

/**
 * The visible part of a scrolled list. The observable position changes in steps of half a screen, so that
 * rows don't re-render on every scroll event.
 */
export class Viewport {
  @observable accessor step = 0;
  /**
   * True while the list isn't scrolled at all. The reload indicator shows only then, because iPhones move all
   * rows down to make room for it.
   */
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

  @computed get isNearTop() {
    return this.step === 0;
  }

  /**
   * Range of offsets to draw: the visible screen, and two more screens above and below it for fast scrolling.
   */
  @computed get drawnRange(): [top: number, bottom: number] {
    const top = this.step * this.#half;
    return [top - 2 * screenHeight, top + 3.5 * screenHeight];
  }
}
