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

/** `all` are the home's stores and those of every other area. */
export type StoreStage = 'home' | 'all';
type StoreLoader = Record<StoreStage, () => Promise<unknown>>;

/** What must be known before the first screen: until the privacy terms are accepted nothing is sent. */
export class BootStore extends Base {
  @observable accessor ready = false;
  @observable accessor agreed = false;
  /** Known once the stored flags are read. Without a sign-in to restore, the start screen would only cost time. */
  @observable accessor firstRoute: 'BootIndex' | 'Login' | undefined;

  /** The stores that have arrived beside those of the sign-in. */
  @observable accessor stage: StoreStage | undefined;
  #load: Partial<StoreLoader> = {};
  #loading: { [stage in StoreStage]?: Promise<void> } = {};

  /** The sign-in screen shows without most stores, the home without those of the areas behind it. */
  setStoreLoader(load: Partial<StoreLoader>) {
    this.#load = load;
  }

  /** Always the same promise for a stage, until its load has failed. */
  loadStores(stage: StoreStage = 'home'): Promise<void> {
    this.#loading[stage] ??= this.#fetch(stage).catch(() => {
      this.#loading[stage] = undefined;
      throw unreachable();
    });
    return this.#loading[stage];
  }

  async #fetch(stage: StoreStage) {
    if (stage === 'all') await this.loadStores('home');
    await this.#load[stage]?.();
    this.stage = stage;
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
