import { consent } from 'kovan-platform/consent';
import { unreachableFailure } from 'kovan-util/apiResult';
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

/** 'home' stands for the stores of the home screen, 'all' for those of every other area as well. */
export type StoreStage = 'home' | 'all';
type StoreLoader = Record<StoreStage, () => Promise<unknown>>;

/**
 * What the app must find out before it shows the first screen. Nothing is sent until the privacy policy is
 * accepted.
 */
export class BootStore extends Base {
  @observable accessor ready = false;
  @observable accessor agreed = false;
  /**
   * The route to open first, set once the stored flags have been read. Normally the start screen,
   * 'BootIndex'. If the privacy policy is accepted and there is no session to restore, it is 'Login', because
   * the start screen would only cost time then.
   */
  @observable accessor firstRoute: 'BootIndex' | 'Login' | undefined;

  /**
   * The last stage whose stores have loaded. `undefined` while there are only the stores of the sign-in
   * screen.
   */
  @observable accessor stage: StoreStage | undefined;
  #load: Partial<StoreLoader> = {};
  #loading: { [stage in StoreStage]?: Promise<void> } = {};

  /**
   * Sets the functions that load the stores of each stage. The sign-in screen needs neither stage, the home
   * screen only 'home'.
   */
  setStoreLoader(load: Partial<StoreLoader>) {
    this.#load = load;
  }

  /**
   * Loads the stores of a stage. Returns the same promise every time, unless loading has failed: the next
   * call then tries again.
   */
  loadStores(stage: StoreStage = 'home'): Promise<void> {
    this.#loading[stage] ??= this.#fetch(stage).catch(() => {
      this.#loading[stage] = undefined;
      throw unreachableFailure();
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
