import { blockTaps } from 'kovan-component/overlay';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { ifSameVenue } from 'kovan-state/scope';
import { userVenueStorage } from 'kovan-state/userVenueStorage';
import { log } from 'kovan-util/actionLog';
import { Failure, ignoreFailure, markHandled } from 'kovan-util/failure';
import { observable, observableRef } from 'mobx';
import type { ComponentType } from 'react';
import type { HomeCheck } from '@/pages/home/useHomeEvents';
import { importPlayers, newShareCounts, shareSaleLink } from './campaign';
import type { StepFooter } from './StepFrame';

export interface StepProps {
  walkthrough: Walkthrough;
}

interface Step {
  Text: ComponentType<StepProps>;
  /** URL of a web page to show instead of `Text`. */
  url?: string;
  /** Returns the step's buttons and hint. */
  footer: (walkthrough: Walkthrough) => StepFooter;
  /** Path in the action log, logged when the manager reaches the step. */
  path?: string[];
  /** If false, the back button is hidden. */
  showBack?: false;
  /** Makes the card only as high as its text. */
  isShort?: true;
}

export interface Plan {
  /** Route of the walkthrough, to which the import pages return. */
  name: RouteName;
  /** The check on the home screen that opens the walkthrough. */
  check: HomeCheck;
  /** First label of the walkthrough's paths in the action log. */
  label: string;
  /**
   * Storage key for the current step. `sharedKey` is the key for the flag that is set once the manager has
   * shared the sales link.
   */
  stepKey: string;
  sharedKey: string;
  steps: Step[];
  isImported: (walkthrough: Walkthrough) => boolean;
  /**
   * Called when the manager confirms that all players have been imported. `onAllShared` is called when the
   * manager confirms that the sales link has been sent to all of them.
   */
  onAllImported: (walkthrough: Walkthrough) => unknown;
  onAllShared: (walkthrough: Walkthrough) => unknown;
  /** Marks the walkthrough as finished, on the servers and then on the device. */
  end: () => Promise<unknown>;
}

const readKey = 'RobotIntroSecondView-Read';

/** The progress of an open walkthrough. */
export class Walkthrough {
  /** Index of the current step; -1 until it has been read from the device. */
  @observable accessor step = -1;
  @observable accessor isSharedWechat = false;
  /** Whether the manager has confirmed an import since the walkthrough opened. */
  @observable accessor isImportedPlayer = false;
  /**
   * Whether the manager has returned from the phone book. They can then continue even if there was nobody to
   * import.
   */
  @observable accessor hasSeenContacts = false;
  #hasOpenedContacts = false;
  /**
   * Whether the manager has read the required text to its end, now or on an earlier visit. Only then can they
   * continue.
   */
  @observable accessor isRead = false;
  /** Whether the manager tried to continue before reading the text to its end. */
  @observable accessor hasTriedToContinue = false;
  /** Why the venue's players couldn't be loaded. */
  @observableRef accessor failure: Failure | undefined;
  readonly shares = newShareCounts();

  constructor(readonly plan: Plan) {}

  /** Opens the given step, or the one where the manager left off last time. */
  async open(step = -1) {
    rootStore.stadiumCUser.importedPlayerCount = 0;
    if (step >= 0) this.#show(step);
    const { stepKey, sharedKey } = this.plan;
    const names = [stepKey, sharedKey, readKey];
    const [stored, isShared, isRead] = await ifSameVenue(
      Promise.all(names.map((name) => userVenueStorage.getByUser(name))),
    );
    if (isShared) this.isSharedWechat = true;
    if (isRead) this.isRead = true;
    if (this.step < 0) this.#show(Math.max(0, stored));
  }

  #show(step: number) {
    // Ignores the second tap of a double tap, because the next step has its buttons in the same place.
    blockTaps();
    this.hasTriedToContinue = false;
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

  /**
   * Reloads the venue's players, because an import may have changed them. The import pages may only have
   * loaded the players that match a search, which doesn't update `playerCount`.
   */
  loadPlayers = async () => {
    this.hasSeenContacts = this.#hasOpenedContacts;
    this.failure = undefined;
    try {
      await rootStore.stadiumCUser.getPlayers();
    } catch (cause) {
      this.failure = Failure.from(cause);
    }
  };

  importPlayers = (reason: string) => {
    log({ path: [this.plan.label, '导入通讯录球友', reason] });
    this.#hasOpenedContacts = true;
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
    markHandled(ifSameVenue(end).then(this.#setIsSharedWechat));
  };

  #setIsSharedWechat = () => {
    this.isSharedWechat = true;
    userVenueStorage.setByUser(this.plan.sharedKey, 1);
  };

  /**
   * Ends the walkthrough and opens the home screen without waiting for the servers. `without` keeps the home
   * screen from opening the walkthrough again: the servers may not know yet that it has ended.
   */
  end = () => {
    const { check, end } = this.plan;
    const { nav } = rootStore;
    ignoreFailure(end());
    if (nav.containRouter('HomeTab')) nav.navigate('HomeTab');
    else nav.reset('HomeTab', { without: check });
  };
}
