import { observable } from 'mobx';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    mask: MaskStore;
  }
}

/** A transparent cover over the whole screen; a wheel lies over it. */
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

  /** The handler runs once; the press is dealt with in any case. */
  hardwareBackPress() {
    const back = this.#back;
    this.#back = undefined;
    back?.();
    return true;
  }
}
