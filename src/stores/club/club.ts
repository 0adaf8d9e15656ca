import { chatClient } from 'kovan-chat-helper/api';
import { chatSession } from 'kovan-chat-helper/session';
import { Base } from 'kovan-state/Base';
import type { RootStore } from 'kovan-state/rootStore';
import { currentScope, ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { observableRef } from 'mobx';
import { ActivityController } from './activityController';
import { ChatController } from './chatController';
import { ClubInfoManagerController } from './clubInfoManagerController';
import { LargeActivityController } from './largeActivityController';
import { MemberController } from './memberController';
import { RankingController, rankingPeriods } from './rankingController';
import type { ClubInfo } from './types';

declare module 'kovan-state/rootStore' {
  interface Stores {
    club: ClubStore;
  }
}

const tipKeys = [...rankingPeriods.map(({ tip }) => tip), 'activityCreateTipShowCount'] as const;
export type TipKey = (typeof tipKeys)[number];

/** Number of times that a hint can be closed before it stops appearing. */
const tipLimit = 3;

/** The venue's current club. Each group of actions has a controller of its own. */
export class ClubStore extends Base<ClubInfo> {
  /** Distinguishes the managers' app from the players' app. */
  readonly client: string = 'kovanstadium';
  readonly theme = { themeBlack: true };

  readonly activityControllerInstance = new ActivityController();
  readonly chatControllerInstance = new ChatController();
  readonly clubInfoManagerControllerInstance = new ClubInfoManagerController();
  readonly largeActivityControllerInstance = new LargeActivityController();
  readonly memberControllerInstance = new MemberController();
  readonly rankingControllerInstance = new RankingController();

  @observableRef accessor tipCounts: { [key in TipKey]?: number } = {};
  #lastRequestId = 0;
  #shownRequestId = 0;

  get #controllers(): Base[] {
    return Object.values(this).filter((one) => one instanceof Base);
  }

  setStore(rootStore: RootStore) {
    super.setStore(rootStore);
    for (const controller of this.#controllers) controller.setStore(rootStore);
    // Read the current environment and venue: they were chosen before this store was created.
    this.setClubChatBaseUrl(rootStore.env.getBaseChatUrl());
    this.#loadTipCounts();
  }

  setClubChatBaseUrl(url: string) {
    chatClient.setBaseUrl(url);
  }

  /** The current club's id, or 0 if none is chosen. */
  get id(): number {
    return Number(this.info.id) || 0;
  }

  /**
   * Makes a club the current one. Call it before any request about the club: responses about other clubs are
   * ignored.
   */
  choose(id: number | string) {
    if (Number(id) !== this.id) this.setInfo({ id: Number(id) });
  }

  /**
   * Marks the start of a request for the club's record. Returns a function that shows the response, unless a
   * newer one is already shown.
   */
  beginLoad() {
    const requestId = ++this.#lastRequestId;
    return (info?: ClubInfo | null) => {
      if (requestId <= this.#shownRequestId) return;
      this.#shownRequestId = requestId;
      // Always set `club_name`: the header shows no title as long as the name is missing.
      this.setInfo({ club_name: '', ...info, id: this.id });
    };
  }

  /**
   * Applies fields that the servers have saved. Pending responses are ignored, because they may lack the
   * change.
   */
  change(fields: Partial<ClubInfo>) {
    this.#shownRequestId = this.#lastRequestId;
    this.setInfo({ ...this.info, ...fields });
  }

  /**
   * Returns to the list of clubs, which isn't in the stack if the club was opened from a link. Skips the
   * permission check: a manager who has lost the permission must still be able to leave.
   */
  goStadiumClubsPage() {
    const { nav } = this.rootStore;
    if (nav.containRouter('StadiumClubsPage')) nav.navigatePure('StadiumClubsPage');
    else nav.replace('StadiumClubsPage');
  }

  isBottomTipShow(key: TipKey): boolean {
    return (this.tipCounts[key] ?? 0) < tipLimit;
  }

  /** Counts how often a hint was closed, and stores the count for the venue. */
  addBottomTipCount(key: TipKey) {
    const count = (this.tipCounts[key] ?? 0) + 1;
    this.tipCounts = { ...this.tipCounts, [key]: count };
    this.rootStore.stadium.setCacheWithStadiumId(key, count);
  }

  #loadTipCounts() {
    if (!currentScope().venue) return;
    const read = (key: TipKey) => this.rootStore.stadium.getCacheWithStadiumId<number>(key, 0);
    ignoreFailure(
      ifSameVenue(Promise.all(tipKeys.map(read))).then((counts) => {
        this.tipCounts = Object.fromEntries(tipKeys.map((key, at) => [key, counts[at]]));
      }),
    );
  }

  resetVenue() {
    this.setInfo();
    for (const controller of this.#controllers) controller.resetVenue?.();
    this.tipCounts = {};
    this.#loadTipCounts();
  }

  resetUser() {
    chatSession.end();
  }
}
