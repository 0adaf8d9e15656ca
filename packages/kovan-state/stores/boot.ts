import { consent } from 'kovan-platform/consent';
import { unreachable } from 'kovan-util/apiResult';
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

  /** The stores of signed-in people are there. */
  @observable accessor hasStores = false;
  #load: () => Promise<unknown> = async () => {};
  #loading: Promise<void> | undefined;

  /** The sign-in screen shows without most stores, so they are a bundle of their own. */
  setStoreLoader(load: () => Promise<unknown>) {
    this.#load = load;
  }

  /** Always the same promise, until a load has failed. */
  loadStores(): Promise<void> {
    this.#loading ??= this.#load().then(
      () => {
        this.hasStores = true;
      },
      () => {
        this.#loading = undefined;
        throw unreachable();
      },
    );
    return this.#loading;
  }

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
