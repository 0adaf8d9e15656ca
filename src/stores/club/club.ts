import { chatClient } from 'kovan-chat-helper/api';
import { chatSession } from 'kovan-chat-helper/session';
import { Base } from 'kovan-state/Base';
import type { RootStore } from 'kovan-state/rootStore';
import { currentScope, inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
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

/** Closed as often as that, a hint stays away. */
const tipLimit = 3;

/** The venue's clubs: which one is current, and what a manager does there, by subject. */
export class ClubStore extends Base<ClubInfo> {
  /** Tells the venue's app from that of the players. */
  readonly client: string = 'kovanstadium';
  readonly theme = { themeBlack: true };

  readonly activityControllerInstance = new ActivityController();
  readonly chatControllerInstance = new ChatController();
  readonly clubInfoManagerControllerInstance = new ClubInfoManagerController();
  readonly largeActivityControllerInstance = new LargeActivityController();
  readonly memberControllerInstance = new MemberController();
  readonly rankingControllerInstance = new RankingController();

  @observableRef accessor tipCounts: { [key in TipKey]?: number } = {};
  #asked = 0;
  #shown = 0;

  get #controllers(): Base[] {
    return Object.values(this).filter((one) => one instanceof Base);
  }

  setStore(rootStore: RootStore) {
    super.setStore(rootStore);
    for (const controller of this.#controllers) controller.setStore(rootStore);
    // Environment and venue were chosen before this store was made.
    this.setClubChatBaseUrl(rootStore.env.getBaseChatUrl());
    this.#readTips();
  }

  setClubChatBaseUrl(url: string) {
    chatClient.setBaseUrl(url);
  }

  /** Of the current club; 0 when none was chosen. */
  get id(): number {
    return Number(this.info.id) || 0;
  }

  /** To be called before anything is asked about a club: its answers count only while it is the current one. */
  choose(id: number | string) {
    if (Number(id) !== this.id) this.setInfo({ id: Number(id) });
  }

  /** The record is asked for. Answers what shows the reply, unless it is older than what shows by then. */
  ask() {
    const turn = ++this.#asked;
    return (info?: ClubInfo | null) => {
      if (turn <= this.#shown) return;
      this.#shown = turn;
      // Without a name it would count as not read yet.
      this.setInfo({ club_name: '', ...info, id: this.id });
    };
  }

  /** The servers have taken these fields; a reply that is under way doesn't know of them yet. */
  change(fields: Partial<ClubInfo>) {
    this.#shown = this.#asked;
    this.setInfo({ ...this.info, ...fields });
  }

  /** Back to the list, which lies beneath unless a link has led here. Whoever has lost his right gets out, too. */
  goStadiumClubsPage() {
    const { nav } = this.rootStore;
    if (nav.containRouter('StadiumClubsPage')) nav.navigatePure('StadiumClubsPage');
    else nav.replace('StadiumClubsPage');
  }

  isBottomTipShow(key: TipKey): boolean {
    return (this.tipCounts[key] ?? 0) < tipLimit;
  }

  /** A hint was closed, which is remembered for the venue. */
  addBottomTipCount(key: TipKey) {
    const count = (this.tipCounts[key] ?? 0) + 1;
    this.tipCounts = { ...this.tipCounts, [key]: count };
    this.rootStore.stadium.setCacheWithStadiumId(key, count);
  }

  #readTips() {
    if (!currentScope().venue) return;
    const read = (key: TipKey) => this.rootStore.stadium.getCacheWithStadiumId<number>(key, 0);
    quietly(
      inScope(Promise.all(tipKeys.map(read))).then((counts) => {
        this.tipCounts = Object.fromEntries(tipKeys.map((key, at) => [key, counts[at]]));
      }),
    );
  }

  resetVenue() {
    this.setInfo();
    for (const controller of this.#controllers) controller.resetVenue?.();
    this.tipCounts = {};
    this.#readTips();
  }

  resetUser() {
    chatSession.end();
  }
}
