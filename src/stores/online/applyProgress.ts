import { timeText } from 'kovan-stadium/time';
import { Base } from 'kovan-state/Base';
import { currentScope, inScope } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { computed, observableRef } from 'mobx';
import { GiveUpUpgrade } from '../messages/push/GiveUpUpgrade';
import { onlineAsAI } from '../upgrade/stadiumAIProject';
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

const isSet = 1;
const isAsked = -1;
const invested = 2;
const groundsForAI = 8;
const online = { user: 3, venue: 6 };

/** What the current venue has done on its way to the first online booking. */
export class ApplyProgressStore extends Base {
  /** By code, as far as the servers have told; see `ProgressEntry`. */
  @observableRef accessor statuses: Readonly<Record<string, number>> = {};

  /** The venue becomes an AI venue with the platform's investment. */
  @computed get hasAI(): boolean {
    return Number(this.rootStore.applyJoin?.data.cooperate_sign_ways) === invested;
  }
  @computed get menus(): readonly ChecklistItem[] {
    return this.hasAI ? checklist : checklist.filter(({ code }) => code !== STADIUM_SIGNING_STATUS);
  }

  isDone({ code }: ChecklistItem): boolean {
    return Number(this.statuses[code]) > 0;
  }
  /** The platform invests in venues with enough courts. */
  get canUpdateToAI(): boolean {
    return !(Number(this.rootStore.stadium.info.ground_count) < groundsForAI);
  }
  isOutOfReach({ code }: ChecklistItem): boolean {
    return code === STADIUM_SIGNING_STATUS && !this.canUpdateToAI;
  }
  /** What is still to do, in this order. */
  @computed get left(): readonly ChecklistItem[] {
    return this.menus.filter((item) => !this.isDone(item) && !this.isOutOfReach(item));
  }

  isSettingByCode(code: string): boolean {
    return this.statuses[code] === isSet;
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

  /** A step that the answer leaves out stays as it was. */
  async fetchList() {
    const { auth } = this.rootStore;
    const { data } = await inScope(onlineService.getProgress(currentScope().venue));
    const told = Object.fromEntries((data ?? []).map(({ code, status }) => [code, Number(status)]));
    this.statuses = { ...this.statuses, ...told };
    if (auth.is_master && told[GIVE_UP_UPGRADE_AI_STADIUM] === isAsked) this.#askGivingUp();
    return data ?? [];
  }

  /** The message that asked may be long gone. Once for a venue, until the next sign-in. */
  #askGivingUp() {
    const { stadium, umengPush } = this.rootStore;
    if (!GiveUpUpgrade.answered.has(Number(stadium.info.id)))
      umengPush.givingUp ??= new GiveUpUpgrade(stadium.info);
  }

  /** Tells the servers that a step is done: 1 set up, 2 there is nothing to set up. */
  async updateStatus(code: string, status: number) {
    await inScope(onlineService.postStatus({ stadium_id: currentScope().venue, code, status }));
    this.#mark(code, status);
  }
  updateBookingWhole(status: number) {
    return this.updateStatus(BOOKING_WHOLE_STATUS, status);
  }
  async updateAISignStatus() {
    await inScope(onlineService.postSigned(currentScope().venue));
    this.#mark(STADIUM_SIGNING_STATUS, isSet);
  }

  async updatePreviewed() {
    if (this.isPreviewed) return;
    await inScope(onlineService.postPreviewed(currentScope().venue));
    this.#mark(STADIUM_PREVIEW_CODE, isSet);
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
      after: () => {
        user.invite_status = online.user;
        stadium.updateVenue(venue, { online_status: online.venue, order_online_time: timeText(now()) });
      },
      done: '上线成功',
      reload: this.#reload,
    });
  }

  /** The manager confirms what the platform shows of the venue. */
  stadiumBookingOnlineSure() {
    const { stadium } = this.rootStore;
    const { venue } = currentScope();
    return this.sendChange('stadiumBookingOnlineSure', {
      send: async () => (await onlineService.postSureInfo(venue)).data,
      after: () => stadium.updateVenue(venue, { sure_status: 1 }),
      reload: this.#reload,
    });
  }

  /** Opens the venue as an AI venue. */
  async stadiumAIOnline() {
    const { stadium } = this.rootStore;
    const { venue } = currentScope();
    await this.sendChange('stadiumAIOnline', {
      send: () => onlineService.postAIOnline(venue),
      after: () => stadium.updateVenue(venue, { online_status: onlineAsAI }),
      reload: this.#reload,
    });
    return stadium.info;
  }

  resetVenue() {
    this.statuses = {};
    // The next venue may have been approved as well.
    globalThis.__tapJoinCheckSuccessStatus = undefined;
  }

  resetUser() {
    GiveUpUpgrade.answered.clear();
  }
}
