import { Base } from 'kovan-state/Base';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { computed } from 'mobx';
import { countdownOf, stopCountdowns } from './countdown';
import { loginService } from './loginService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    sms: SmsStore;
  }
}

const rules: Rule<{ mobile: string }>[] = [
  { field: 'mobile', test: 'required', message: '请输入手机号' },
  { field: 'mobile', test: 'mobile', message: '手机号错误' },
];

/** Sends SMS codes. All forms that use this store share one countdown. */
export class SmsStore extends Base {
  readonly #countdown = countdownOf('sms');

  @computed get time(): number {
    return this.#countdown.time;
  }

  @computed get canSend(): boolean {
    return !this.#countdown.running;
  }

  countDown() {
    this.#countdown.start();
  }

  resetCountDown() {
    this.#countdown.stop();
  }

  enableSend() {
    this.#countdown.stop();
  }

  disableSend() {
    this.#countdown.start();
  }

  async sendSms(text: string) {
    if (!this.canSend) return;
    const mobile = text.replace(/\s/g, '');
    const failed = firstFailure({ mobile }, rules);
    if (failed) return this.rejectWith(failed.message);
    this.toastLoading('短信发送中');
    this.countDown();
    try {
      await loginService.postSendSms(mobile);
    } catch (cause) {
      this.enableSend();
      return this.rejectWith(cause);
    } finally {
      this.toastClose();
    }
  }

  /** Stops the countdowns, so that the next user of this phone can request a code at once. */
  resetUser() {
    stopCountdowns();
  }
}
