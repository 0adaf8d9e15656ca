import { raiseShield } from 'kovan-component/overlay';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { inScope } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { log } from 'kovan-util/actionLog';
import { Failure, handled, quietly } from 'kovan-util/failure';
import { observable, observableRef } from 'mobx';
import type { ComponentType } from 'react';
import type { HomeCheck } from '@/pages/home/useHomeEvents';
import { importPlayers, noShares, shareSaleLink } from './campaign';
import type { Foot } from './StepFrame';

export interface StepProps {
  walk: Walkthrough;
}

interface Step {
  Text: ComponentType<StepProps>;
  /** The web address of a text, which then takes the place of `Text`. */
  url?: string;
  /** What its buttons do. */
  foot: (walk: Walkthrough) => Foot;
  /** Told to the action log when the manager gets there. */
  path?: string[];
  /** No: there is no way back from here. */
  showBack?: false;
  /** The card is only as high as its text. */
  isShort?: true;
}

export interface Plan {
  /** The import pages return there. */
  name: RouteName;
  /** The home's check that opens it. */
  check: HomeCheck;
  /** The first label of its paths in the action log. */
  label: string;
  /** Under which names the device keeps the step and whether the link has been shared. */
  stepKey: string;
  sharedKey: string;
  steps: Step[];
  isImported: (walk: Walkthrough) => boolean;
  /** The manager says that all players are in, or have got the link. */
  onAllImported: (walk: Walkthrough) => unknown;
  onAllShared: (walk: Walkthrough) => unknown;
  /** Tells the servers, and then the device, that it is over. */
  end: () => Promise<unknown>;
}

const readKey = 'RobotIntroSecondView-Read';

/** One opening of a walkthrough: how far the manager has come. */
export class Walkthrough {
  /** -1 until the device has told it. */
  @observable accessor step = -1;
  @observable accessor isSharedWechat = false;
  /** An import has been confirmed since the opening. */
  @observable accessor isImportedPlayer = false;
  /** The manager is back from the phone book. Whoever found nobody to import there can go on as well. */
  @observable accessor hasSeenContacts = false;
  #opensContacts = false;
  /** The text that has to be read was seen to its end, now or earlier. */
  @observable accessor isRead = false;
  /** The manager wanted to go on before. */
  @observable accessor isHasty = false;
  /** Why the venue's players aren't known. */
  @observableRef accessor failure: Failure | undefined;
  readonly shares = noShares();

  constructor(readonly plan: Plan) {}

  /** At that step, or else where the manager stopped the last time. */
  async open(step = -1) {
    rootStore.stadiumCUser.importedPlayerCount = 0;
    if (step >= 0) this.#show(step);
    const { stepKey, sharedKey } = this.plan;
    const names = [stepKey, sharedKey, readKey];
    const [stored, isShared, isRead] = await inScope(
      Promise.all(names.map((name) => userVenueStorage.getByUser(name))),
    );
    if (isShared) this.isSharedWechat = true;
    if (isRead) this.isRead = true;
    if (this.step < 0) this.#show(Math.max(0, stored));
  }

  #show(step: number) {
    // The next step has its buttons in the same place.
    raiseShield();
    this.isHasty = false;
    this.step = Math.min(step, this.plan.steps.length - 1);
    userVenueStorage.setByUser(this.plan.stepKey, this.step);
  }

  goNext = () => {
    const { path } = this.plan.steps[this.step + 1] ?? {};
    if (path) log({ path });
    this.#show(this.step + 1);
  };

  goPrev = () => this.#show(Math.max(0, this.step - 1));

  setRead = () => {
    if (this.isRead) return;
    this.isRead = true;
    userVenueStorage.setByUser(readKey, true);
  };

  /** An import may have changed them, and the list of its result shows only those that were searched for. */
  loadPlayers = async () => {
    this.hasSeenContacts = this.#opensContacts;
    this.failure = undefined;
    try {
      await rootStore.stadiumCUser.getPlayers();
    } catch (cause) {
      this.failure = Failure.from(cause);
    }
  };

  importPlayers = (reason: string) => {
    log({ path: [this.plan.label, '导入通讯录球友', reason] });
    this.#opensContacts = true;
    importPlayers(() => {
      this.isImportedPlayer = true;
    });
  };

  share = () => {
    const reason = this.isSharedWechat ? '点击继续分享' : '分享到微信';
    log({ path: [this.plan.label, '导入微信球友', reason] });
    const onTarget = (target: string) =>
      log({ path: ['Zuvek机器人激活', '导入微信球友', '分享到微信', target] });
    const end = new Promise<void>((callback) => shareSaleLink(this.shares, onTarget, callback));
    handled(inScope(end).then(this.#setIsSharedWechat));
  };

  #setIsSharedWechat = () => {
    this.isSharedWechat = true;
    userVenueStorage.setByUser(this.plan.sharedKey, 1);
  };

  /** Opens the home at once. Until the servers have heard of the end, the walkthrough will open there again. */
  end = () => {
    const { check, end } = this.plan;
    const { nav } = rootStore;
    quietly(end());
    if (nav.containRouter('HomeTab')) nav.navigate('HomeTab');
    else nav.reset('HomeTab', { without: check });
  };
}
