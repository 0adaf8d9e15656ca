import { cancelOverlays } from 'kovan-component/overlay';
import { type PushMessage, push } from 'kovan-platform/push';
import { Base } from 'kovan-state/Base';
import { showSlow } from 'kovan-state/toast';
import { Failure, quietly } from 'kovan-util/failure';
import { whileAsked } from 'kovan-util/question';
import { setDeviceToken } from 'kovan-util/requestParams';
import { settings } from 'kovan-util/settings';
import { observable, observableRef, when } from 'mobx';
import { timers } from '../../core/timers';
import { afterOrderNews } from '../../orders/changes';
import { Alias, removeFormer } from './Alias';
import type { GiveUpUpgrade } from './GiveUpUpgrade';
import { route } from './kinds';
import { forgetNotifications, getInfo, type NotificationMessage, unwrap } from './notification';

declare module 'kovan-state/rootStore' {
  interface Stores {
    umengPush: UmengPushStore;
  }
}

/** Where sign-in and choice of venue end. A screen that is opened earlier would be replaced by one of these. */
const firstScreens = [
  'HomeTab',
  'IntroIndexUnEntryPage',
  'ApplySucceedWithNoticeStaffPage',
  'ApplySucceedForInstallPage',
];

/** A message that comes again this soon after it was handled is the same delivery. */
const echoTime = 300;
const retryTime = 3000;

/** Makes the device known to the push service, and takes the messages that arrive or are tapped. */
export class UmengPushStore extends Base {
  @observable accessor token = '';
  /** The question whether to give up the free upgrade, while it shows. */
  @observableRef accessor givingUp: GiveUpUpgrade | undefined;
  /** An answer to an application has just come. */
  applyChecking = false;

  #alias: Alias | undefined;
  #hasReadLaunch = false;
  /** The messages that are being handled, or have just been. */
  #underWay = new Set<string>();
  #signOuts = 0;

  constructor() {
    super();
    quietly(removeFormer());
  }

  /** After every sign-in. */
  startPushSdk() {
    const { env, user } = this.rootStore;
    if (user.isLogin()) this.#alias = new Alias(env.getEnvName(`_${user.info.id}`));
    quietly(push.register());
    this.initLastData();
  }

  /** Asks for the device's token until there is one; every request carries it from then on. */
  init() {
    if (!this.token) quietly(push.token().then(this.setToken));
  }

  setToken(token: string) {
    this.token = token;
    setDeviceToken(token);
  }

  async setAlias() {
    await this.#alias?.register(this.init);
  }

  /** The system tells the message that started the app whenever it is asked. */
  async initLastData() {
    if (this.#hasReadLaunch) return;
    this.#hasReadLaunch = true;
    const message = await quietly(push.launchMessage());
    if (message) await this.onOpenNotification(message);
  }

  onOpenNotification(message: PushMessage) {
    return this.#once('tap', message, async (payload, wait) => {
      await wait(when(this.#isAtWork));
      // They would lie over what the message opens, and seem to be about it.
      cancelOverlays();
      this.rootStore.video?.closeView();
      const [full] = await showSlow(wait(Promise.all([getInfo(payload), this.#loadStores()])));
      await route(full ?? payload, true);
    });
  }

  /** The payload says all that an arrival needs: an alarm waits for no server. A tap may follow, and finds the rest. */
  async onReceiveNotification(message: PushMessage) {
    if (!this.rootStore.user.isLogin()) return;
    await this.#once('arrival', message, async (payload, wait) => {
      const full = getInfo(payload);
      await wait(this.#loadStores());
      await route(payload, false);
      await full;
    });
  }

  /** Only the same message is refused, no other waits. What `handle` waits for with `wait` ends with a sign-out. */
  async #once(
    way: 'tap' | 'arrival',
    message: PushMessage,
    handle: (payload: NotificationMessage, wait: <T>(step: Promise<T>) => Promise<T>) => Promise<void>,
  ) {
    if (!message || message.msg_id === settings.services.ignoredPushId) return;
    const payload = unwrap(message);
    const key = `${way} ${payload.uni_md5 || JSON.stringify(payload)}`;
    const underWay = this.#underWay;
    if (underWay.has(key)) return;
    underWay.add(key);
    try {
      await handle(payload, (step) => whileAsked(() => this.#signOuts, step));
    } catch (cause) {
      // The message centre still lists it.
      this.rootStore.dev.add('push', Failure.from(cause).message);
    }
    setTimeout(() => underWay.delete(key), echoTime);
  }

  #isAtWork = () => {
    const { user, nav } = this.rootStore;
    return user.isLogin() && Boolean(nav.state?.routes.some(({ name }) => firstScreens.includes(name)));
  };

  /** Most messages are about something behind the home. */
  async #loadStores() {
    while (!(await quietly(this.rootStore.boot.loadStores('all').then(() => true))))
      await timers.pause(retryTime);
  }

  /** Drops the messages that still wait. */
  clearLastData() {
    this.#signOuts++;
    afterOrderNews.forget();
    this.#underWay = new Set();
    this.applyChecking = false;
    this.givingUp = undefined;
  }

  resetUser() {
    this.clearLastData();
    this.#alias?.remove();
    this.#alias = undefined;
    // A phone takes seconds to remove thousands. The sign-out doesn't wait for that.
    quietly(forgetNotifications());
  }
}
