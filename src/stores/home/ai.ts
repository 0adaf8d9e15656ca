import { isSettledAsAI } from 'kovan-stadium/venue/modes';
import { openLoading } from 'kovan-state/toast';
import { computed, observable } from 'mobx';
import { StadiumLowPeakPromotionAuthorization } from '@/stores/agreements/venue';
import { AILoading } from './AILoading';
import type { HomeList } from './homeRefresh';

declare module 'kovan-state/rootStore' {
  interface Stores {
    ai: AIStore;
  }
}

const secondsToRead = 3;

/** Statistics and dialogs of the AI tab and the related AI pages, for the current venue. */
export class AIStore extends AILoading {
  /** Whether off-peak promotion is on. Always false, because the servers don't offer it yet. */
  @observable accessor promo = false;
  /** Whether the dialog that asks to authorise off-peak promotion is open. */
  @observable accessor promoVisible = false;
  /** Seconds until the manager may agree to off-peak promotion. Gives them time to read the agreement. */
  @observable accessor promoTimeDownCount = secondsToRead;
  @observable accessor KoRobotOpenAgree = false;
  @observable accessor KoRobotOpenSuccessVisible = false;
  #countdown: ReturnType<typeof setInterval> | undefined;

  /** The scrollable lists of the AI pages, by page name. "StadiumAI" is the AI tab itself. */
  ref: Record<string, HomeList | null | undefined> = {};

  setRef(name: string, list: HomeList | null) {
    this.ref[name] = list;
    if (name === 'StadiumAI') this.rootStore.homeRefresh.setListBy(1, list);
  }

  refresh(name = 'StadiumAI') {
    return this.refreshList(this.ref[name]);
  }

  /**
   * Whether the venue's income is settled by monthly statement. If so, its orders show the transaction amount
   * instead of the amount credited to the venue.
   */
  @computed get isAi(): boolean {
    return isSettledAsAI(this.settlement.method);
  }

  /** Whether the manager takes part in the chats of players who have booked. */
  @computed get gather(): boolean {
    return Number(this.rootStore.stadium.info.setting?.join_talk) > 0;
  }
  openGather() {
    this.#setGather(1);
  }
  hideGather() {
    this.#setGather(0);
  }
  #setGather(joins: 0 | 1) {
    const { setting } = this.rootStore.stadium.info;
    if (setting) setting.join_talk = joins;
  }

  toggleKoRobotOpenAgree() {
    this.KoRobotOpenAgree = !this.KoRobotOpenAgree;
  }
  openKoRobotOpenSuccess() {
    this.KoRobotOpenSuccessVisible = true;
  }
  hideKoRobotOpenSuccess() {
    this.KoRobotOpenSuccessVisible = false;
  }

  /**
   * Opens or closes the dialog that asks to authorise off-peak promotion. The loading toast stays until the
   * page in the dialog has loaded.
   */
  togglePromoVisible() {
    if (this.promoVisible) return this.#hidePromo();
    // The toast doesn't block taps, so that the manager can leave instead of waiting.
    openLoading('加载中...', this, undefined, false);
    this.promoVisible = true;
  }

  #hidePromo() {
    clearInterval(this.#countdown);
    if (this.toastLoadingKey) this.toastClose();
    this.promoVisible = false;
    this.promoTimeDownCount = secondsToRead;
  }

  startDowncount() {
    clearInterval(this.#countdown);
    this.#countdown = setInterval(() => {
      this.promoTimeDownCount -= 1;
      if (this.promoTimeDownCount <= 0) clearInterval(this.#countdown);
    }, 1000);
  }

  confirmPromo() {
    return this.sendChange('confirmPromo', {
      send: () => StadiumLowPeakPromotionAuthorization.postReadAtIfUnRead(),
      onSuccess: () => this.#hidePromo(),
      successText: '已同意授权',
    });
  }

  override resetVenue() {
    super.resetVenue();
    this.#hidePromo();
    this.KoRobotOpenAgree = false;
    this.hideKoRobotOpenSuccess();
  }
}
