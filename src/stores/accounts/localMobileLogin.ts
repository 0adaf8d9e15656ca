import { type CarrierEvent, type CarrierPayload, carrierLogin } from 'kovan-platform/carrierLogin';
import { network } from 'kovan-platform/network';
import { notice } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { currentScope, forUser } from 'kovan-state/scope';
import { Failure } from 'kovan-util/failure';
import { settings } from 'kovan-util/settings';
import { computed, observable } from 'mobx';
import { loginAgreements } from './loginAgreements';
import { loginService } from './loginService';
import { nativeToast } from './nativeToast';

declare module 'kovan-state/rootStore' {
  interface Stores {
    localMobileLogin: LocalMobileLoginStore;
  }
}

const idle = 0;
const fetching = 1;
const ready = 2;

const blank = { oneLoginStatus: idle, isNeedShowAuthPage: false };

const needsMobileData = '请确保数据流量开关已开启，然后重试';

const failureTexts: Record<number, string> = {
  [-20202]: needsMobileData,
  [-20201]: needsMobileData,
  [-20206]: needsMobileData,
  [-40102]: needsMobileData,
  [-40202]: needsMobileData,
  [-40302]: needsMobileData,
  [-20205]: '连接超时',
};

const { service, privacy } = loginAgreements;

/** What the carrier's own page shows beside the masked number. */
const authPage = {
  firstPrivacyTitle: `《${service.title}》`,
  firstPrivacyUrl: service.url,
  secondPrivacyTitle: `《${privacy.title}》`,
  secondPrivacyUrl: privacy.url,
  thirdPrivacyTitle: '',
  thirdPrivacyUrl: '',
  client: 1,
};

/** Signs in with the number of the phone's own SIM card, which the carrier confirms. */
export class LocalMobileLoginStore extends Base {
  @observable accessor data = { ...blank };
  @observable accessor connectionInfo = 'wifi';
  isInit = false;
  #sdk: Promise<CarrierPayload> | undefined;

  @computed get isWifiConnect(): boolean {
    return this.isWifi(this.connectionInfo);
  }

  isWifi(type: string): boolean {
    return type.toLowerCase() === 'wifi';
  }

  init() {
    this.addEventListener('onRequestTokenSuccess', this.onRequestTokenSuccess);
    this.addEventListener('onRequestTokenFail', this.onRequestTokenFail);
  }

  addEventListener(event: CarrierEvent, handle: (payload: CarrierPayload) => unknown) {
    return carrierLogin.listen(event, handle);
  }

  reset() {
    this.data = { ...blank };
  }

  /** Whether the internet can be reached, and over what. */
  async fetchConnection(): Promise<boolean> {
    const { type, reachable } = await network.state().catch(() => ({ type: 'unknown', reachable: false }));
    this.connectionInfo = type;
    return reachable;
  }

  /** The button of the sign-in screen. */
  async login() {
    const { auth } = this.rootStore;
    if (!auth.data.agree) return auth.rejectWith('您还未同意平台协议');
    try {
      carrierLogin.check();
    } catch (cause) {
      // Nobody shall switch his wifi off for it.
      return auth.rejectWith(cause);
    }
    this.initToken();
    const reachable = await this.fetchConnection();
    if (this.isWifiConnect) {
      const title = '手机号登录需要移动网络验证，\n请先关闭您的wifi';
      return void notice({ width: 600, title });
    }
    if (!reachable) return this.toast('请保证移动网络畅通');
    await this.startWithAuthPage();
  }

  /** The first press prepares the carrier's token. Nobody waits for it yet, so nobody is told of a failure. */
  initToken() {
    if (this.isInit) return;
    this.isInit = true;
    this.init();
    this.prevGetToken(false);
  }

  /** Starts the SDK once; a start that failed is tried again. */
  start(): Promise<CarrierPayload> {
    this.#sdk ??= carrierLogin.initialize(settings.services.onceLoginId).catch((cause) => {
      this.#sdk = undefined;
      throw cause;
    });
    return this.#sdk;
  }

  /** Answers nothing when there is none. */
  async prevGetToken(notify = true) {
    const { user } = currentScope();
    let result: Record<string, any>;
    this.data.oneLoginStatus = fetching;
    try {
      await this.start();
      result = this.toJson(await carrierLogin.preGetToken());
      if (Number(result.status) !== 200) throw result;
      this.data.oneLoginStatus = ready;
    } catch (cause) {
      const { isNeedShowAuthPage } = this.data;
      this.reset();
      if (notify || isNeedShowAuthPage) this.onRequestTokenFail(cause as CarrierPayload);
      return undefined;
    }
    // Whoever has signed in another way meanwhile is at work.
    if (this.data.isNeedShowAuthPage && currentScope().user === user) await this.showAuthPage();
    return result;
  }

  /** Opens the carrier's page at once, or as soon as its token is there. Answers no when there is none. */
  async startWithAuthPage(): Promise<boolean> {
    const { oneLoginStatus } = this.data;
    if (oneLoginStatus === ready) {
      await this.showAuthPage();
      return true;
    }
    this.data.isNeedShowAuthPage = true;
    if (oneLoginStatus === fetching) {
      this.toast('努力加载中，请稍后');
      return true;
    }
    this.toastLoadingShort();
    const token = await this.prevGetToken();
    this.toastClose();
    return Boolean(token);
  }

  async showAuthPage() {
    this.data.isNeedShowAuthPage = false;
    await carrierLogin.requestToken(authPage);
  }

  dismissAuthPage() {
    return carrierLogin.dismissAuthPage();
  }

  /** The person has agreed on the carrier's page; the carrier's token is exchanged for one of the platform. */
  onRequestTokenSuccess(payload: CarrierPayload) {
    const { status, cid } = this.toJson(payload);
    if (Number(status) !== 200) return this.reject(payload);
    return this.fetchWith('localMobileLogin.onRequestTokenSuccess', async () => {
      try {
        const token = await forUser(this.#exchange(cid).finally(this.dismissAuthPage));
        return await this.rootStore.auth.fetchUserInfoWithSetToken(token);
      } catch (cause) {
        return this.rejectWith(cause);
      }
    });
  }

  /** The number goes back enciphered with the key that came with it. */
  async #exchange(cid: string): Promise<string> {
    // It is no bundle of its own: it comes with what the stores share.
    await this.rootStore.boot.loadStores();
    const { decode, encode } = await import('kovan-util/cipher');
    const { data } = await loginService.acquirePhone(cid);
    const mobile = decode(data.encrypt_mobile);
    if (!mobile) throw new Failure('登录失败，请稍后再试');
    const { account } = this.rootStore.auth;
    return (await loginService.postOnceLogin(encode(mobile, data.key), cid, account)).data.token;
  }

  onRequestTokenFail(payload: CarrierPayload | Error) {
    if (payload instanceof Error) return this.makeToast(payload.message);
    const { errorCode, msg = '' } = this.toJson(payload);
    const offline = String(msg).toLowerCase().includes('unable to resolve host');
    this.makeToast(offline ? needsMobileData : failureTexts[errorCode]);
  }

  makeToast(text?: string) {
    if (text) nativeToast(text);
  }
}
