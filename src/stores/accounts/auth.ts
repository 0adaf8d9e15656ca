import type { Focusable } from 'kovan-state/FormBase';
import { log } from 'kovan-util/actionLog';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, ignoreFailure, markHandled } from 'kovan-util/failure';
import { filter } from 'kovan-util/phone';
import { setIsMaster } from 'kovan-util/requestParams';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { computed, observable, when } from 'mobx';
import type { StadiumManagerStore } from '../people/stadiumManager';
import { AuthBase } from './AuthBase';
import { loginService } from './loginService';
import { tokenStorage } from './tokenStorage';
import type { UserRecord } from './types';
import { postEnterAppAction, postLoginAction } from './userActions';

declare module 'kovan-state/rootStore' {
  interface Stores {
    auth: AuthStore;
  }
}

type ManagerRequest = ReturnType<StadiumManagerStore['requestInfo']>;

const smsMode = 0;
const passwordMode = 1;

const blankForm = {
  mobile: '',
  master_mobile: '',
  sub_mobile: '',
  sms_mode: 0,
  smsCode: '',
  password: '',
  agree: false,
};

const notAgreedText = '您还未同意平台协议';

const mobileRules: Rule<{ mobile: string }>[] = [
  { field: 'mobile', test: 'required', message: '请输入手机号' },
  { field: 'mobile', test: 'mobile', message: '手机号格式错误' },
];
export const smsRules: Rule<{ mobile: string; smsCode: string }>[] = [
  ...mobileRules,
  { field: 'smsCode', test: 'required', message: '请输入验证码' },
];
const passwordRules: Rule<typeof blankForm>[] = [
  ...mobileRules,
  { field: 'password', test: 'required', message: '请输入密码' },
];

/** Signs the user in, and restores the stored sign-in when the app starts. */
export class AuthStore extends AuthBase<typeof blankForm> {
  /** True for a manager's main account, false for a staff member's sub-account. */
  @observable accessor is_master = true;
  @observable accessor mode = smsMode;
  /** True if the stored sign-in couldn't be checked because the servers didn't respond. */
  @observable accessor isUnchecked = false;
  #cancelRetry: (() => void) | undefined;
  #resetTimer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    super(blankForm);
  }

  /** Request parameter for the account type: 1 for a main account, 0 for a staff member's sub-account. */
  get account() {
    return { is_master: this.is_master ? 1 : 0 };
  }

  @computed get is_sms(): boolean {
    return this.mode === smsMode;
  }

  @computed override get can_submit(): boolean {
    const { mobile, smsCode, password, agree } = this.data;
    return Boolean(mobile && (this.is_sms ? smsCode : password) && agree);
  }

  /** Clears the form after 5 seconds, by which time the sign-in screen has closed. */
  override reset() {
    clearTimeout(this.#resetTimer);
    this.#resetTimer = setTimeout(() => super.reset(), 5000);
  }

  override resetUser() {
    clearTimeout(this.#resetTimer);
    super.reset();
  }

  /** Switches between main account and sub-account. Each keeps the mobile number that was typed for it. */
  toggleIsMaster() {
    const { data } = this;
    if (this.is_master) {
      data.master_mobile = data.mobile;
      data.mobile = data.sub_mobile;
    } else {
      data.sub_mobile = data.mobile;
      data.mobile = data.master_mobile;
    }
    this.is_master = !this.is_master;
    setIsMaster(this.is_master ? 1 : 0);
    this.toast(`已为您切换到“${this.is_master ? '主账号' : '子账号'}”`, 'info', 1);
  }

  switchMode() {
    this.mode = this.is_sms ? passwordMode : smsMode;
    this.toast(`已为您切换到“${this.is_sms ? '短信验证码登录' : '密码登录'}”`, 'info', 1);
  }

  async login(
    mobileInput?: Focusable | null,
    codeInput?: Focusable | null,
    passwordInput?: Focusable | null,
  ) {
    if (this.loading('login')) return this.rejectWith('正在登录中');
    const { is_sms, is_master } = this;
    const form = { ...this.data, mobile: this.data.mobile.replace(/\s/g, '') };
    const failed = firstFailure(form, [
      ...(is_sms ? smsRules : passwordRules),
      { field: 'agree', test: Boolean, message: notAgreedText },
    ]);
    if (failed) {
      const inputs = { mobile: mobileInput, smsCode: codeInput, password: passwordInput };
      inputs[failed.field as keyof typeof inputs]?.focus();
      return this.rejectWith(failed.message);
    }
    this.toastLoading('正在努力登录中');
    this.baseFetch('login', async () => {
      try {
        const { data } = await loginService.postLogin({ ...form, is_sms, is_master });
        await this.fetchUserInfo(data.token);
      } catch (cause) {
        return this.rejectWith(cause);
      }
    });
  }

  loginByCode() {
    this.mode = smsMode;
    return this.login();
  }

  /**
   * Completes a sign-in, whatever the method: stores the token, loads the user, calls `onUserLoaded` and then
   * opens the first screen. If a step fails, nobody is signed in.
   */
  async #signIn(
    token: string,
    onUserLoaded: (manager?: ManagerRequest) => unknown,
    storedUser?: UserRecord,
  ): Promise<UserRecord> {
    const { user, nav } = this.rootStore;
    const isRestoring = storedUser !== undefined;
    // A link can open a sign-in page while somebody is signed in. Sign that user out first, so that none of
    // their data is left behind.
    if (!isRestoring && user.isLogin()) await user.logout();
    // Whether to keep the token for a retry if the servers don't respond: only when restoring a stored
    // sign-in, or when the user signs in again after a stored sign-in couldn't be checked.
    const keepsToken = isRestoring || this.isUnchecked;
    this.isUnchecked = false;
    await this.setToken(token);
    // A previous user's record is still stored if they never signed out, because their stored sign-in couldn't
    // be checked or restored. The phone would then keep receiving their messages.
    const previousId = Number((storedUser ?? (await ignoreFailure(tokenStorage.getUser())))?.id);
    const manager = storedUser?.was_manager ? this.#requestManager() : undefined;
    let record: UserRecord;
    try {
      record = await user.fetchInfo(false);
      if (previousId && previousId !== Number(record.id)) this.rootStore.umengPush?.removeAliasOf(previousId);
      await onUserLoaded(manager);
    } catch (cause) {
      // Clean up only if this token is still in use: another sign-in may have succeeded meanwhile.
      if (this.token === token) {
        this.isUnchecked = keepsToken && !isRefusal(cause);
        if (this.isUnchecked) this.setSessionToken('');
        else {
          await this.setToken('');
          if (previousId) this.rootStore.umengPush?.removeAliasOf(previousId);
        }
        user.resetUser();
      }
      throw cause;
    }
    // The first screen replaces only the top one, so remove the screens below it: the sign-in screen may be
    // among them.
    nav.removeScreensBelow();
    // Wait until the first screen opens, so that the user can't sign in a second time.
    await user.init();
    return record;
  }

  /**
   * Requests the manager's record in parallel with the user's record to save time, although only the user's
   * record shows whether it is needed.
   */
  #requestManager(): ManagerRequest {
    const { boot } = this.rootStore;
    return markHandled(boot.loadStores().then(() => this.rootStore.stadiumManager.requestInfo()));
  }

  async #fetchManager(request?: ManagerRequest) {
    const { user, stadiumManager } = this.rootStore;
    if (user.is_stadium_manager) await stadiumManager?.fetchStadiumManagerInfo(false, request);
  }

  async fetchUserInfo(token = this.token) {
    await this.#signIn(token, async () => {
      await this.#fetchManager();
      await this.afterLogin();
    });
    postLoginAction();
    this.reset();
  }

  /**
   * Loads the manager's record, then calls `next` even if that failed: only chats with players need the
   * record, and it can load later.
   */
  async #finishSignIn(next: () => unknown = this.afterLogin) {
    await ignoreFailure(this.#fetchManager());
    await next();
  }

  /** Completes a sign-in with the phone's own number, which the carrier has verified. */
  async fetchUserInfoWithSetToken(token: string) {
    await this.#signIn(token, () => this.#finishSignIn());
    this.reset();
    return true;
  }

  afterLogin() {
    log({ path: '首次登录', notice_key: '首次登录' });
    return this.setAppOpenTimes();
  }

  /**
   * Counts how often the user has opened the app. The count is kept per user, so load the user record first.
   */
  async setAppOpenTimes() {
    const { storage } = this.rootStore;
    await storage.set('AppOpenTimes', (await storage.getNumber('AppOpenTimes', 0)) + 1);
  }

  async wechatLogin() {
    if (!this.data.agree) return this.rejectWith(notAgreedText);
    return this.baseFetch('wechatLogin', async () => {
      try {
        const response = await this.rootStore.wechat.login();
        if (!response?.token || !response.mobile) {
          this.rootStore.nav.navigatePure('WechatLoginBind');
          return;
        }
        const { token } = response;
        return await this.fetchWith('auth.wechatLoginFetchUserInfo', () =>
          this.#signIn(token, () => this.#finishSignIn()),
        );
      } catch (cause) {
        return this.rejectWith(cause);
      }
    });
  }

  async wechatBind(credentials: { mobile: string; sms_code: string }) {
    const form = { ...blankForm, mobile: filter(credentials.mobile), smsCode: credentials.sms_code };
    const failed = firstFailure(form, smsRules);
    if (failed) return this.rejectWith(failed.message);
    return this.fetchWith('wechatBind', async () => {
      try {
        const token = await this.rootStore.wechat.bind(form.mobile, form.smsCode);
        return await this.#signIn(token, () => this.#finishSignIn(() => log({ path: ['馆长绑定微信登录'] })));
      } catch (cause) {
        return this.rejectWith(cause);
      }
    });
  }

  /** Retries a stored sign-in that couldn't be checked at start-up. Called when the network may be back. */
  resume() {
    const canRetry = () =>
      this.isUnchecked && this.rootStore.nav.isTopRouter('Login') && !this.loading('login');
    this.#cancelRetry?.();
    // Waits, because a check may still be running or an agreement may cover the sign-in screen.
    if (!this.rootStore.stadium?.info.id) this.#cancelRetry = when(canRetry, () => markHandled(this.check()));
  }

  /** Restores the stored sign-in at start-up. If it rejects, the sign-in screen opens. */
  async check() {
    this.toastLoading();
    const { user, stadiumManager } = this.rootStore;
    try {
      this.isUnchecked = false;
      await this.restoreIsMaster();
      const [token, record] = await Promise.all([tokenStorage.getToken(), tokenStorage.getUser()]);
      if (!token || !record?.id) {
        await this.setToken('');
        throw new Failure('failed');
      }
      user.setInfo(record);
      await this.#signIn(
        token,
        async (manager) => {
          await this.setAppOpenTimes();
          if (stadiumManager) stadiumManager.fill_visible = false;
          await this.#fetchManager(manager);
          if (user.is_stadium_manager) postEnterAppAction();
        },
        record,
      ).catch(this.rejectWith);
    } finally {
      // Close the toast only if this store opened it: the first screen may already be showing its own, which
      // must stay open.
      if (this.toastLoadingKey) this.toastClose();
    }
  }
}
