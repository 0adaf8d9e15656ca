import { observable } from 'mobx';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    mask: MaskStore;
  }
}

/**
 * A layer that covers the whole screen. Behind an open picker it dims the screen; otherwise it is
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
   * Runs the handler of the back key once. Always returns true, because the press is handled even without a
   * handler.
   */
  hardwareBackPress() {
    const back = this.#back;
    this.#back = undefined;
    back?.();
    return true;
  }
}
