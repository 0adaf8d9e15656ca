import { Base } from 'kovan-state/Base';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    payDialog: PayDialogStore;
  }
}

type PayCallback = (type: number) => unknown;

/**
 * The sheet on which a payment is confirmed before it starts. It hands the chosen kind to whoever opened it (-1
 * none, 0 WeChat, 1 Alipay, 2 membership card, 3 platform balance), who pays and hides it.
 */
export class PayDialogStore extends Base {
  @observable accessor visible = false;
  @observable accessor type = -1;
  /** Fen. */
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

  /** What was to be paid belonged to the former person or venue. */
  resetVenue() {
    this.hide().setCallback();
  }
}
