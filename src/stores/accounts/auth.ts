import { log } from 'kovan-util/actionLog';
import { Failure } from 'kovan-util/failure';
import { filter, isMobile } from 'kovan-util/phone';
import { setIsMaster } from 'kovan-util/requestParams';
import { storage } from 'kovan-util/storage';
import { firstFailure } from 'kovan-util/validate';
import { computed, observable } from 'mobx';
import { AuthBase } from './AuthBase';
import { loginService } from './loginService';
import { tokenStorage } from './tokenStorage';
import { postEnterAppAction, postLoginAction } from './userActionService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    auth: AuthStore;
  }
}

interface Focusable {
  focus(): void;
}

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

/** Signing in, and the sign-in that is restored when the app starts. */
export class AuthStore extends AuthBase<typeof blankForm> {
  /** The main account of a manager, or the sub account of a staff member. */
  @observable accessor is_master = true;
  @observable accessor mode = smsMode;

  constructor() {
    super(blankForm);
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
    setTimeout(() => {
      this.data = { ...blankForm };
    }, 5000);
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
    const form = { ...this.data, mobile: this.data.mobile.replace(/\s/g, '') };
    const inputs: Record<string, Focusable | null | undefined> = {
      mobile: mobileInput,
      smsCode: codeInput,
      password: passwordInput,
    };
    const failed = firstFailure(form, [
      { field: 'mobile', test: 'required', message: '请输入手机号' },
      { field: 'mobile', test: 'mobile', message: '手机号格式错误' },
      { field: 'smsCode', test: (code) => !this.is_sms || code !== '', message: '请输入验证码' },
      { field: 'password', test: (password) => this.is_sms || password !== '', message: '请输入密码' },
      { field: 'agree', test: Boolean, message: '您还未同意平台协议' },
    ]);
    if (failed) {
      inputs[failed.field]?.focus();
      return this.rejectWith(failed.message);
    }
    this.toastLoading('正在努力登录中');
    this.baseFetch('login', async () => {
      try {
        const { data } = await loginService.postLogin({
          ...form,
          is_sms: this.is_sms,
          is_master: this.is_master,
        });
        await this.setToken(data.token);
        await this.setIsMaster();
        await this.fetchUserInfo();
        this.afterLogin();
      } catch (cause) {
        await this.forget();
        return this.rejectWith(cause);
      }
    });
  }

  /** Leaves nobody signed in. */
  private async forget() {
    await this.setToken('').catch(() => {});
    this.rootStore.user.setInfo();
  }

  async fetchUserInfo() {
    const { user, stadiumManager } = this.rootStore;
    try {
      await user.fetchInfo();
    } catch (cause) {
      this.reset();
      await this.setToken('');
      return this.rejectWith(cause);
    }
    if (user.is_stadium_manager) await stadiumManager?.fetchStadiumManagerInfo(false);
    this.reset();
    postLoginAction();
    return this.resolve();
  }

  /** The end of the one-key sign-in: the token is there already. */
  async fetchUserInfoWithSetToken(token: string) {
    try {
      await this.setToken(token);
      await this.rootStore.user.fetchInfo();
      this.afterLogin();
      this.reset();
      return this.resolve(true);
    } catch (cause) {
      return this.reject(cause);
    }
  }

  afterLogin() {
    log({ path: '首次登录', notice_key: '首次登录' });
    return this.setAppOpenTimes();
  }

  async setAppOpenTimes() {
    const key = this.getKey('AppOpenTimes');
    await storage.set(key, Number(await storage.getWithDefault(key, 0)) + 1);
  }

  async wechatLogin() {
    if (!this.data.agree) return this.rejectWith('您还未同意平台协议');
    return this.baseFetch('wechatLogin', async () => {
      try {
        const answer = await this.rootStore.wechat?.login();
        if (!answer?.token || !answer.mobile) {
          this.rootStore.nav.navigatePure('WechatLoginBind');
          return;
        }
        await this.setToken(answer.token);
        return await this.fetchWith('auth.wechatLoginFetchUserInfo', async () => {
          const user = await this.rootStore.user.fetchInfo();
          this.afterLogin();
          return user;
        });
      } catch (cause) {
        return this.rejectWith(cause);
      }
    });
  }

  async wechatBind(mobileText: string, code: string) {
    const mobile = filter(mobileText);
    if (!mobile) return this.rejectWith('请输入手机号');
    if (!isMobile(mobile)) return this.reject('手机号格式错误');
    if (!code) return this.reject('请输入验证码');
    return this.fetchWith('wechatBind', async () => {
      try {
        await this.setToken(await this.rootStore.wechat?.bind(mobile, code));
      } catch (cause) {
        return this.rejectWith(cause);
      }
      return this.fetchWith('auth.wechatBindFetchUserInfo', async () => {
        const user = await this.rootStore.user.fetchInfo();
        log({ path: ['馆长绑定微信登录'] });
        return user;
      });
    });
  }

  /** At start-up: restores the stored sign-in, or rejects, and then the sign-in screen opens. */
  async check() {
    this.toastLoading();
    const { user, stadiumManager } = this.rootStore;
    try {
      const [token, record] = [await tokenStorage.getToken(), await tokenStorage.getUser()];
      if (!token || !record?.id) throw new Failure('failed');
      await this.setToken(token);
      user.setInfo(record);
      await this.restoreIsMaster();
      try {
        await user.fetchInfo();
      } catch (cause) {
        return await this.rejectWith(cause);
      }
      await this.setIsMaster();
      this.setAppOpenTimes();
      if (stadiumManager) stadiumManager.fill_visible = false;
      if (user.is_stadium_manager) {
        await stadiumManager?.fetchStadiumManagerInfo(false);
        postEnterAppAction();
      }
    } catch (cause) {
      await this.forget();
      return this.reject(cause);
    } finally {
      this.toastClose();
    }
  }

  resetUser() {
    this.token = '';
  }
}
