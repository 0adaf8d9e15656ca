import { cancelOverlays } from 'kovan-component/overlay';
import { type PushMessage, push } from 'kovan-platform/push';
import { Base } from 'kovan-state/Base';
import { showLoadingIfSlow } from 'kovan-state/toast';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { setDeviceToken } from 'kovan-util/requestParams';
import { settings } from 'kovan-util/settings';
import { observable, observableRef, when } from 'mobx';
import { timers } from '../../core/timers';
import { afterRemoteOrderChange } from '../../orders/changes';
import { Alias, resumeRemovals } from './Alias';
import { route } from './actionsByType';
import type { GiveUpUpgrade } from './GiveUpUpgrade';
import { forgetNotifications, getInfo, type NotificationMessage, unwrap } from './notification';

declare module 'kovan-state/rootStore' {
  interface Stores {
    umengPush: UmengPushStore;
  }
}

/**
 * The screens that can open first once the user has signed in and a venue has been chosen. A tapped message
 * waits until one of them is open: this first screen replaces any that the message would have opened earlier.
 */
const firstScreens = [
  'HomeTab',
  'IntroIndexUnEntryPage',
  'ApplySucceedWithNoticeStaffPage',
  'ApplySucceedForInstallPage',
];

/** In milliseconds. A message received again within this time after being handled is a duplicate. */
const duplicateTime = 300;
const retryTime = 3000;

/** Registers the device with the push service, and handles messages that arrive or are tapped. */
export class UmengPushStore extends Base {
  @observable accessor token = '';
  /** The question whether the venue gives up the free upgrade to an AI venue, while it is open. */
  @observableRef accessor giveUpQuestion: GiveUpUpgrade | undefined;
  /**
   * Whether a message with a decision by the platform has just arrived. While this is true, further ones are
   * ignored.
   */
  applyChecking = false;

  #alias: Alias | undefined;
  #hasReadLaunch = false;
  /** Keys of messages that are being handled or have just been handled. */
  #activeKeys = new Set<string>();
  #signOutCount = 0;

  constructor() {
    super();
    ignoreFailure(resumeRemovals());
  }

  /** Registers the device and handles the message that started the app. Called after every sign-in. */
  startPushSdk() {
    const { user } = this.rootStore;
    if (user.isLogin()) this.#alias = this.#aliasOf(Number(user.info.id));
    ignoreFailure(push.register());
    this.initLastData();
  }

  /**
   * Requests the device's token if it is still missing. All later requests to the servers contain the token.
   */
  init() {
    if (!this.token) ignoreFailure(push.token().then(this.setToken));
  }

  setToken(token: string) {
    this.token = token;
    setDeviceToken(token);
  }

  async setAlias() {
    await this.#alias?.register(this.init);
  }

  /**
   * Stops the messages for a user whose stored sign-in has ended without a sign-out, because the servers
   * rejected it or somebody else has signed in. The device still has their alias from an earlier start of the
   * app.
   */
  removeAliasOf(userId: number) {
    ignoreFailure(push.register());
    this.#aliasOf(userId).remove();
  }

  #aliasOf(userId: number) {
    return new Alias(this.rootStore.env.getEnvName(`_${userId}`));
  }

  /**
   * Handles the message that started the app. Only runs once, because the system returns the same message
   * every time.
   */
  async initLastData() {
    if (this.#hasReadLaunch) return;
    this.#hasReadLaunch = true;
    const message = await ignoreFailure(push.launchMessage());
    if (message) await this.onOpenNotification(message);
  }

  onOpenNotification(message: PushMessage) {
    return this.#once('tap', message, async (payload, wait) => {
      await wait(when(this.#hasFirstScreen));
      // Close open dialogs: they would cover the screen that the message opens, and seem to belong to it.
      cancelOverlays();
      this.rootStore.video?.closeView();
      const [full] = await showLoadingIfSlow(wait(Promise.all([getInfo(payload), this.#loadStores()])));
      await route(full ?? payload, true);
    });
  }

  /**
   * Handles an incoming message. The payload is sufficient for this, so an alarm doesn't have to wait for the
   * servers. The complete message is loaded in case it is tapped later.
   */
  async onReceiveNotification(message: PushMessage) {
    if (!this.rootStore.user.isLogin()) return;
    await this.#once('arrival', message, async (payload, wait) => {
      const full = getInfo(payload);
      await wait(this.#loadStores());
      await route(payload, false);
      await full;
    });
  }

  /**
   * Calls `handle`, unless the same message is already being handled. Different messages are handled in
   * parallel. `handle` passes its steps to `wait`, which rejects if the user has signed out meanwhile: the
   * remaining steps are then skipped.
   */
  async #once(
    trigger: 'tap' | 'arrival',
    message: PushMessage,
    handle: (payload: NotificationMessage, wait: <T>(step: Promise<T>) => Promise<T>) => Promise<void>,
  ) {
    if (!message || message.msg_id === settings.services.ignoredPushId) return;
    const payload = unwrap(message);
    const key = `${trigger} ${payload.uni_md5 || JSON.stringify(payload)}`;
    const activeKeys = this.#activeKeys;
    if (activeKeys.has(key)) return;
    activeKeys.add(key);
    try {
      await handle(payload, (step) => ifUnchanged(() => this.#signOutCount, step));
    } catch (cause) {
      // Only log the failure, because the message is still listed in the message centre.
      this.rootStore.dev.add('push', Failure.from(cause).message);
    }
    setTimeout(() => activeKeys.delete(key), duplicateTime);
  }

  #hasFirstScreen = () => {
    const { user, nav } = this.rootStore;
    return user.isLogin() && Boolean(nav.state?.routes.some(({ name }) => firstScreens.includes(name)));
  };

  /**
   * Loads all stores, and retries until that succeeds. Most messages need more stores than the home screen
   * does.
   */
  async #loadStores() {
    while (!(await ignoreFailure(this.rootStore.boot.loadStores('all').then(() => true))))
      await timers.pause(retryTime);
  }

  /** Drops the messages that are still waiting to be handled. */
  clearLastData() {
    this.#signOutCount++;
    afterRemoteOrderChange.forget();
    this.#activeKeys = new Set();
    this.applyChecking = false;
    this.giveUpQuestion = undefined;
  }

  resetUser() {
    this.clearLastData();
    this.#alias?.remove();
    this.#alias = undefined;
    // Not awaited: a phone needs seconds to delete thousands of notifications.
    ignoreFailure(forgetNotifications());
  }
}
