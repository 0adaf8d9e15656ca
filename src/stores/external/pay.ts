import { Base } from 'kovan-state/Base';
import { payText, payTextWith } from '../payments/payText';

declare module 'kovan-state/rootStore' {
  interface Stores {
    pay: PayStore;
    reset: ResetStore;
  }
}

/** Texts for the payment methods. */
export class PayStore extends Base {
  payText = payText;
  payTextWith = payTextWith;
}

/** Withdraws the consent to the top-up agreement. */
export class ResetStore extends Base {
  recharge() {
    this.rootStore.rechargePlatform.resetAgree();
  }
}
