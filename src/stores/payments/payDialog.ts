import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    payDialog: PayDialogStore;
  }
}

type PayCallback = (type: number) => unknown;

/**
 * State of the sheet that confirms a payment before it starts. `callback` is called with the chosen payment
 * method, and has to make the payment and hide the sheet. The methods are -1 (none), 0 (WeChat), 1 (Alipay),
 * 2 (membership card) and 3 (platform balance).
 */
export class PayDialogStore extends Base {
  @observable accessor visible = false;
  @observable accessor type = -1;
  /** Amount to pay, in fen. */
  fee = 0;
  callback: PayCallback | undefined;

  setFee(fee = 0) {
    this.fee = fee;
    return this;
  }
  setCallback(callback?: PayCallback) {
    this.callback = callback;
    return this;
  }
  setType(type = -1) {
    this.type = type;
    return this;
  }
  show() {
    this.visible = true;
    return this;
  }
  hide() {
    this.visible = false;
    return this;
  }
  done() {
    this.callback?.(this.type);
    return this;
  }

  /** Closes the sheet when the user or the venue changes: its payment was for the previous one. */
  resetVenue() {
    this.hide().setCallback();
  }
}
