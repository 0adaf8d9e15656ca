import { observable } from 'mobx';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    mask: MaskStore;
  }
}

/**
 * A layer that blocks taps on the whole screen. It dims the screen behind an open picker; otherwise it is
 * transparent.
 */
export class MaskStore extends Base {
  @observable accessor mask = false;
  #back: (() => void) | undefined;

  show(next?: () => unknown) {
    next?.();
    this.mask = true;
  }

  hide(next?: () => unknown) {
    next?.();
    this.mask = false;
  }

  setHardwareBackPress(handler?: () => void) {
    this.#back = handler;
  }

  /**
   * Runs the back key's handler, if there is one, and removes it. Always returns true, so that the back key
   * does nothing else.
   */
  hardwareBackPress() {
    const back = this.#back;
    this.#back = undefined;
    back?.();
    return true;
  }
}
