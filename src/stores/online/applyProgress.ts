import { timeText } from 'kovan-stadium/time';
import { Base } from 'kovan-state/Base';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { computed, observableRef } from 'mobx';
import { GiveUpUpgrade } from '../messages/push/GiveUpUpgrade';
import { allBookingModes } from '../upgrade/stadiumAIProject';
import {
  BOOKING_WHOLE_STATUS,
  type ChecklistItem,
  checklist,
  GIVE_UP_UPGRADE_AI_STADIUM,
  STADIUM_PREVIEW_CODE,
  STADIUM_SIGNING_STATUS,
  USER_STATUS,
  VIP_USER_STATUS,
} from './checklist';
import { onlineService } from './onlineService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyProgress: ApplyProgressStore;
  }
}

const setUp = 1;
const unanswered = -1;
const withInvestment = 2;
const minGroundsForAI = 8;
const online = { user: 3, venue: 6 };

/** The current venue's progress on the checklist for going online. */
export class ApplyProgressStore extends Base {
  /**
   * Status of each step, with the step's code as the key; see `ProgressEntry`. Steps that the servers haven't
   * sent yet are missing.
   */
  @observableRef accessor statuses: Readonly<Record<string, number>> = {};

  /** Whether the company that runs the platform invests in the venue, which then becomes an AI venue. */
  @computed get hasAI(): boolean {
    return Number(this.rootStore.applyJoin?.data.cooperate_sign_ways) === withInvestment;
  }
  @computed get menus(): readonly ChecklistItem[] {
    return this.hasAI ? checklist : checklist.filter(({ code }) => code !== STADIUM_SIGNING_STATUS);
  }

  isDone({ code }: ChecklistItem): boolean {
    return Number(this.statuses[code]) > 0;
  }
  /** Whether the venue has enough courts for the platform to invest. True if their number is unknown. */
  get canUpdateToAI(): boolean {
    return !(Number(this.rootStore.stadium.info.ground_count) < minGroundsForAI);
  }
  isUnavailable({ code }: ChecklistItem): boolean {
    return code === STADIUM_SIGNING_STATUS && !this.canUpdateToAI;
  }
  /** The remaining steps, in order. */
  @computed get left(): readonly ChecklistItem[] {
    return this.menus.filter((item) => !this.isDone(item) && !this.isUnavailable(item));
  }

  isSettingByCode(code: string): boolean {
    return this.statuses[code] === setUp;
  }
  get vipIsSetting(): boolean {
    return this.isSettingByCode(VIP_USER_STATUS);
  }
  get userIsSetting(): boolean {
    return this.isSettingByCode(USER_STATUS);
  }
  get isPreviewed(): boolean {
    return this.isSettingByCode(STADIUM_PREVIEW_CODE);
  }
  get isGiveUpUpgradeAIStadium(): boolean {
    return this.isSettingByCode(GIVE_UP_UPGRADE_AI_STADIUM);
  }

  /** Loads the status of the steps. A step that is missing from the response keeps its status. */
  async fetchList() {
    const { auth } = this.rootStore;
    const { data } = await ifSameVenue(onlineService.getProgress(currentScope().venue));
    const loadedStatuses = Object.fromEntries((data ?? []).map(({ code, status }) => [code, Number(status)]));
    this.statuses = { ...this.statuses, ...loadedStatuses };
    if (auth.is_master && loadedStatuses[GIVE_UP_UPGRADE_AI_STADIUM] === unanswered)
      this.#showGiveUpQuestion();
    return data ?? [];
  }

  /**
   * Asks the manager whether to give up the free upgrade to an AI venue, in case they missed the push message
   * with this question. Once answered, the question isn't asked again for that venue until the next sign-in.
   */
  #showGiveUpQuestion() {
    const { stadium, umengPush } = this.rootStore;
    if (!GiveUpUpgrade.answered.has(Number(stadium.info.id)))
      umengPush.giveUpQuestion ??= new GiveUpUpgrade(stadium.info);
  }

  /**
   * Tells the servers that a step is done. `status` is 1 if it is set up, 2 if there is nothing to set up.
   */
  async updateStatus(code: string, status: number) {
    await ifSameVenue(onlineService.postStatus({ stadium_id: currentScope().venue, code, status }));
    this.#mark(code, status);
  }
  updateBookingWhole(status: number) {
    return this.updateStatus(BOOKING_WHOLE_STATUS, status);
  }
  async updateAISignStatus() {
    await ifSameVenue(onlineService.postSigned(currentScope().venue));
    this.#mark(STADIUM_SIGNING_STATUS, setUp);
  }

  async updatePreviewed() {
    if (this.isPreviewed) return;
    await ifSameVenue(onlineService.postPreviewed(currentScope().venue));
    this.#mark(STADIUM_PREVIEW_CODE, setUp);
  }

  #mark(code: string, status: number) {
    this.statuses = { ...this.statuses, [code]: status };
  }

  #reload = () => {
    const { homeRefresh, stadium } = this.rootStore;
    homeRefresh.forceRefreshAll();
    return stadium.fetchStadiumPureInfo(stadium.info.id);
  };

  /** Opens the venue to online bookings. */
  stadiumBookingOnline() {
    const { stadium, user } = this.rootStore;
    const { venue } = currentScope();
    return this.sendChange('stadiumBookingOnline', {
      send: () => onlineService.postOrderOnline(venue),
      onSuccess: () => {
        user.invite_status = online.user;
        stadium.updateVenue(venue, { online_status: online.venue, order_online_time: timeText(now()) });
      },
      successText: '上线成功',
      reload: this.#reload,
    });
  }

  /** Saves the manager's confirmation that the platform shows the right information about the venue. */
  stadiumBookingOnlineSure() {
    const { stadium } = this.rootStore;
    const { venue } = currentScope();
    return this.sendChange('stadiumBookingOnlineSure', {
      send: async () => (await onlineService.postSureInfo(venue)).data,
      onSuccess: () => stadium.updateVenue(venue, { sure_status: 1 }),
      reload: this.#reload,
    });
  }

  /** Opens the venue as an AI venue. */
  async stadiumAIOnline() {
    const { stadium } = this.rootStore;
    const { venue } = currentScope();
    await this.sendChange('stadiumAIOnline', {
      send: () => onlineService.postAIOnline(venue),
      onSuccess: () => stadium.updateVenue(venue, { online_status: allBookingModes }),
      reload: this.#reload,
    });
    return stadium.info;
  }

  resetVenue() {
    this.statuses = {};
    // Allow the approval dialog again: the next venue may have been approved, too.
    globalThis.__tapJoinCheckSuccessStatus = undefined;
  }

  resetUser() {
    GiveUpUpgrade.answered.clear();
  }
}
