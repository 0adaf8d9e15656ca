import { consent } from 'kovan-platform/consent';
import { eventBus } from 'kovan-util/eventBus';
import { storage } from 'kovan-util/storage';
import { observable } from 'mobx';
import { Base } from '../Base';

declare module '../rootStore' {
  interface Stores {
    boot: BootStore;
  }
}

const consentKey = 'userAgreeAndPrivacyAgree';

/** What must be known before the first screen: until the privacy terms are accepted nothing is sent. */
export class BootStore extends Base {
  @observable accessor ready = false;
  @observable accessor agreed = false;

  async load() {
    const state = await consent.state().catch(() => 'unknown');
    this.agreed =
      state === 'unknown' ? Boolean(await storage.getWithDefault(consentKey, false)) : state === 'given';
    this.ready = true;
  }

  async agree() {
    await Promise.allSettled([consent.give(), storage.set(consentKey, true)]);
    this.agreed = true;
    eventBus.emit('userAgreeAndPrivacyAgreeEvent');
  }
}
