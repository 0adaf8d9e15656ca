import { FormBase } from 'kovan-state/FormBase';
import { observable } from 'mobx';

declare module 'kovan-state/rootStore' {
  interface Stores {
    joinApply: JoinApplyStore;
  }
}

/** The manager's consent to the platform's agreement, which comes before the signing on video. */
export class JoinApplyStore extends FormBase<{ agree: boolean }> {
  /** The dialog with the agreement shows. */
  @observable accessor videoSignAgreeVisible = false;

  constructor() {
    super({ agree: false });
  }

  toggleAgree() {
    this.data.agree = !this.data.agree;
  }
  openVideoSignAgree() {
    this.videoSignAgreeVisible = true;
  }
  hideVideoSignAgree() {
    this.videoSignAgreeVisible = false;
  }

  resetVenue() {
    this.reset();
    this.hideVideoSignAgree();
  }
}
