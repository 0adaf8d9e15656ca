import type { Focusable } from 'kovan-state/FormBase';
import { log } from 'kovan-util/actionLog';
import { isRefusal } from 'kovan-util/apiResult';
import { Failure, handled, quietly } from 'kovan-util/failure';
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

type ManagerAnswer = ReturnType<StadiumManagerStore['askForInfo']>;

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

const unagreed = '您还未同意平台协议';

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

/** Signing in, and the sign-in that is restored when the app starts. */
export class AuthStore extends AuthBase<typeof blankForm> {
  /** The main account of a manager, or the sub account of a staff member. */
  @observable accessor is_master = true;
  @observable accessor mode = smsMode;
  /** The stored sign-in couldn't be checked for want of an answer. */
  @observable accessor isUnchecked = false;
  #stopWaiting: (() => void) | undefined;
  #emptying: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    super(blankForm);
  }

  /** How requests name the kind of account. */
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

  /** Empties the form once the sign-in screen has gone. */
  override reset() {
    clearTimeout(this.#emptying);
    this.#emptying = setTimeout(() => super.reset(), 5000);
  }

  override resetUser() {
    clearTimeout(this.#emptying);
    super.reset();
  }

  /** Each kind of account keeps the mobile number that was typed for it. */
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
      { field: 'agree', test: Boolean, message: unagreed },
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
   * Every way of signing in ends here: the token counts, and whom it belongs to is loaded. Only when all of it
   * has arrived the app leaves for its first screen; when something fails nobody is signed in.
   */
  async #enter(
    token: string,
    greet: (manager?: ManagerAnswer) => unknown,
    stored?: UserRecord,
  ): Promise<UserRecord> {
    const { user, nav } = this.rootStore;
    const isStored = stored !== undefined;
    // A link opens some ways of signing in over somebody who is at work: nothing of theirs may stay.
    if (!isStored && user.isLogin()) await user.logout();
    // Also whoever signs in anew after such a start leaves a sign-in that can be tried again.
    const mayStay = isStored || this.isUnchecked;
    this.isUnchecked = false;
    await this.setToken(token);
    const manager = stored?.was_manager ? this.#askForManager() : undefined;
    let record: UserRecord;
    try {
      record = await user.fetchInfo(false);
      await greet(manager);
    } catch (cause) {
      // Another way of signing in may have succeeded meanwhile.
      if (this.token === token) {
        this.isUnchecked = mayStay && !isRefusal(cause);
        if (this.isUnchecked) this.carryToken('');
        else await this.setToken('');
        user.resetUser();
      }
      throw cause;
    }
    // The first screen takes the place of the top one; the sign-in screen may lie under it.
    nav.forgetBelow();
    // It is still on its way: until then the person waits, and can't sign in a second time.
    await user.init();
    return record;
  }

  /** Along with the user's own record, which then tells whether the answer counts. */
  #askForManager(): ManagerAnswer {
    const { boot } = this.rootStore;
    return handled(boot.loadStores().then(() => this.rootStore.stadiumManager.askForInfo()));
  }

  async #fetchManager(asked?: ManagerAnswer) {
    const { user, stadiumManager } = this.rootStore;
    if (user.is_stadium_manager) await stadiumManager?.fetchStadiumManagerInfo(false, asked);
  }

  async fetchUserInfo(token = this.token) {
    await this.#enter(token, async () => {
      await this.#fetchManager();
      await this.afterLogin();
    });
    postLoginAction();
    this.reset();
  }

  /** Without the manager's record nobody talks with players; it may also come later. */
  async #greetAnyway(greet: () => unknown = this.afterLogin) {
    await quietly(this.#fetchManager());
    await greet();
  }

  /** The end of the one-key sign-in. */
  async fetchUserInfoWithSetToken(token: string) {
    await this.#enter(token, () => this.#greetAnyway());
    this.reset();
    return true;
  }

  afterLogin() {
    log({ path: '首次登录', notice_key: '首次登录' });
    return this.setAppOpenTimes();
  }

  /** Each person has a count of its own, so the user record must be there. */
  async setAppOpenTimes() {
    const { storage } = this.rootStore;
    await storage.set('AppOpenTimes', (await storage.getNumber('AppOpenTimes', 0)) + 1);
  }

  async wechatLogin() {
    if (!this.data.agree) return this.rejectWith(unagreed);
    return this.baseFetch('wechatLogin', async () => {
      try {
        const answer = await this.rootStore.wechat.login();
        if (!answer?.token || !answer.mobile) {
          this.rootStore.nav.navigatePure('WechatLoginBind');
          return;
        }
        const { token } = answer;
        return await this.fetchWith('auth.wechatLoginFetchUserInfo', () =>
          this.#enter(token, () => this.#greetAnyway()),
        );
      } catch (cause) {
        return this.rejectWith(cause);
      }
    });
  }

  async wechatBind(typed: { mobile: string; sms_code: string }) {
    const form = { ...blankForm, mobile: filter(typed.mobile), smsCode: typed.sms_code };
    const failed = firstFailure(form, smsRules);
    if (failed) return this.rejectWith(failed.message);
    return this.fetchWith('wechatBind', async () => {
      try {
        const token = await this.rootStore.wechat.bind(form.mobile, form.smsCode);
        return await this.#enter(token, () => this.#greetAnyway(() => log({ path: ['馆长绑定微信登录'] })));
      } catch (cause) {
        return this.rejectWith(cause);
      }
    });
  }

  /** The network may be back: a stored sign-in that got no answer at start-up is tried again. */
  resume() {
    const isDue = () => this.isUnchecked && this.rootStore.nav.isTopRouter('Login') && !this.loading('login');
    this.#stopWaiting?.();
    // A check may still run, or an agreement lie over the sign-in screen.
    if (!this.rootStore.stadium?.info.id) this.#stopWaiting = when(isDue, () => handled(this.check()));
  }

  /** At start-up: restores the stored sign-in, or rejects, and then the sign-in screen opens. */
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
      await this.#enter(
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
      // The first screen may be on its way under a toast of its own.
      if (this.toastLoadingKey) this.toastClose();
    }
  }
}
