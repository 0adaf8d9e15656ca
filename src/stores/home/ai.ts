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

/** What the AI home and the AI pages around it show of the current venue, and their small flows. */
export class AIStore extends AILoading {
  /** Promotion in hours of low demand; the servers don't offer it yet. */
  @observable accessor promo = false;
  /** Its authorization lies over the page. */
  @observable accessor promoVisible = false;
  /** Seconds before the manager may agree. */
  @observable accessor promoTimeDownCount = secondsToRead;
  @observable accessor KoRobotOpenAgree = false;
  @observable accessor KoRobotOpenSuccessVisible = false;
  #countdown: ReturnType<typeof setInterval> | undefined;

  /** The lists of the AI pages, by the page's name; "StadiumAI" is the tab's own. */
  ref: Record<string, HomeList | null | undefined> = {};

  setRef(name: string, list: HomeList | null) {
    this.ref[name] = list;
    if (name === 'StadiumAI') this.rootStore.homeRefresh.setListBy(1, list);
  }

  refresh(name = 'StadiumAI') {
    return this.refreshList(this.ref[name]);
  }

  /** The venue is paid by monthly statement: its orders show what was traded, not what is credited. */
  @computed get isAi(): boolean {
    return isSettledAsAI(this.settlement.method);
  }

  /** Players who have booked may join the players' talk. */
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

  /** The loading toast stays until the agreement's page has come. */
  togglePromoVisible() {
    if (this.promoVisible) return this.#hidePromo();
    // It keeps no taps: who doesn't want to wait may leave.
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
      after: () => this.#hidePromo(),
      done: '已同意授权',
    });
  }

  override resetVenue() {
    super.resetVenue();
    this.#hidePromo();
    this.KoRobotOpenAgree = false;
    this.hideKoRobotOpenSuccess();
  }
}
