import { type CarrierEvent, type CarrierPayload, carrierLogin } from 'kovan-platform/carrierLogin';
import { network } from 'kovan-platform/network';
import { notice } from 'kovan-state/alerts';
import { Base } from 'kovan-state/Base';
import { currentScope, ifSameUser } from 'kovan-state/scope';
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

const mobileDataText = '请确保数据流量开关已开启，然后重试';

const failureTexts: Record<number, string> = {
  [-20202]: mobileDataText,
  [-20201]: mobileDataText,
  [-20206]: mobileDataText,
  [-40102]: mobileDataText,
  [-40202]: mobileDataText,
  [-40302]: mobileDataText,
  [-20205]: '连接超时',
};

const { service, privacy } = loginAgreements;

/**
 * Options for the mobile carrier's sign-in page, which shows the phone's own number, partly hidden, and links
 * to these agreements.
 */
const authPage = {
  firstPrivacyTitle: `《${service.title}》`,
  firstPrivacyUrl: service.url,
  secondPrivacyTitle: `《${privacy.title}》`,
  secondPrivacyUrl: privacy.url,
  thirdPrivacyTitle: '',
  thirdPrivacyUrl: '',
  client: 1,
};

/** Signs in with the phone's own number, which the carrier verifies. */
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

  /** Updates `connectionInfo`. Resolves to true if the internet is reachable. */
  async fetchConnection(): Promise<boolean> {
    const { type, reachable } = await network.state().catch(() => ({ type: 'unknown', reachable: false }));
    this.connectionInfo = type;
    return reachable;
  }

  /**
   * Handles a tap on the button for signing in with the phone's own number. Opens the carrier's sign-in page
   * if the phone uses mobile data.
   */
  async login() {
    const { auth } = this.rootStore;
    if (!auth.data.agree) return auth.rejectWith('您还未同意平台协议');
    try {
      carrierLogin.check();
    } catch (cause) {
      // Checked first, so that nobody turns Wi-Fi off for a sign-in that isn't available.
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

  /**
   * On the first tap, starts loading the carrier's token while the network is still being checked. If loading
   * fails, shows the error only if the user is already waiting for the carrier's page.
   */
  initToken() {
    if (this.isInit) return;
    this.isInit = true;
    this.init();
    this.prevGetToken(false);
  }

  /** Starts the carrier's SDK, unless it was already started. After a failure, the next call tries again. */
  start(): Promise<CarrierPayload> {
    this.#sdk ??= carrierLogin.initialize(settings.services.onceLoginId).catch((cause) => {
      this.#sdk = undefined;
      throw cause;
    });
    return this.#sdk;
  }

  /** Loads the carrier's token in advance. Resolves to `undefined` if that fails. */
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
    // Don't open the page if the user has signed in another way meanwhile.
    if (this.data.isNeedShowAuthPage && currentScope().user === user) await this.showAuthPage();
    return result;
  }

  /**
   * Opens the carrier's sign-in page as soon as the carrier's token has loaded. Resolves to false only if
   * this call loads the token itself and that fails.
   */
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

  /**
   * Signs the user in once they have confirmed the sign-in on the carrier's page. The next sign-in loads a new
   * carrier token, also after a failure: a token works only once, and expires within minutes.
   */
  onRequestTokenSuccess(payload: CarrierPayload) {
    this.reset();
    const { status, cid } = this.toJson(payload);
    if (Number(status) !== 200) return this.reject(payload);
    return this.fetchWith('localMobileLogin.onRequestTokenSuccess', async () => {
      try {
        const token = await ifSameUser(this.#exchangeToken(cid).finally(this.dismissAuthPage));
        return await this.rootStore.auth.fetchUserInfoWithSetToken(token);
      } catch (cause) {
        return this.rejectWith(cause);
      }
    });
  }

  /**
   * Exchanges the carrier's token for one that signs the user in to the app. The server sends the mobile
   * number encrypted, and expects it back encrypted with the `key` from the same response.
   */
  async #exchangeToken(cid: string): Promise<string> {
    // `kovan-util/cipher` is bundled with the stores, so they have to load first.
    await this.rootStore.boot.loadStores();
    const { decode, encode } = await import('kovan-util/cipher');
    const { data } = await loginService.acquirePhone(cid);
    const mobile = decode(data.encrypt_mobile);
    if (!mobile) throw new Failure('登录失败，请稍后再试');
    const { account } = this.rootStore.auth;
    return (await loginService.postOnceLogin(encode(mobile, data.key), cid, account)).data.token;
  }

  onRequestTokenFail(payload: CarrierPayload | Error) {
    this.reset();
    if (payload instanceof Error) return this.makeToast(payload.message);
    const { errorCode, msg = '' } = this.toJson(payload);
    const offline = String(msg).toLowerCase().includes('unable to resolve host');
    this.makeToast(offline ? mobileDataText : failureTexts[errorCode]);
  }

  makeToast(text?: string) {
    if (text) nativeToast(text);
  }
}
