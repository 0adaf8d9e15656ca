import { Base } from 'kovan-state/Base';
import { forUser } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import { Failure } from 'kovan-util/failure';
import { settings } from 'kovan-util/settings';
import { auth, checkInstall, registerWechat } from 'kovan-util/wechat';
import { observable } from 'mobx';
import { loginService, type WechatLoginResult } from './loginService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    wechat: WechatStore;
  }
}

export const APPID = settings.services.wechatAppId;

/** WeChat sign-in is hidden on a device whose clock is set before this day. */
const offeredSince = '2019-11-15 00:00:00';

/** Turns a WeChat permission into a sign-in, or binds the WeChat identity to an account. */
export class WechatStore extends Base<WechatLoginResult> {
  @observable accessor installed = false;
  inited = false;
  /** The SDK may answer twice; each code is exchanged once. */
  readonly codes = new Map<string, { code: string; res?: WechatLoginResult }>();

  async init() {
    if (this.inited) return;
    this.inited = true;
    await registerWechat(APPID);
  }

  reset() {
    this.codes.clear();
  }

  async checkIsInstall() {
    const found = await this.init()
      .then(() => checkInstall())
      .catch(() => false);
    this.installed = found && !now().isBefore(offeredSince);
  }

  async fetchCode(): Promise<string> {
    try {
      return (await auth()).code;
    } finally {
      this.toastClose();
    }
  }

  /** Answers nothing for a code that was used before. A permission counts only for whom it was asked. */
  async #exchange(
    loadingText: string,
    send: (code: string) => Promise<{ data: WechatLoginResult }>,
  ): Promise<WechatLoginResult | undefined> {
    const code = await forUser(this.fetchCode());
    if (this.codes.has(code)) return undefined;
    this.codes.set(code, { code });
    this.toastLoading(loadingText);
    try {
      const { data } = await forUser(send(code));
      this.codes.set(code, { code, res: data });
      this.setInfo(data);
      return data;
    } finally {
      this.toastClose();
    }
  }

  login() {
    const { account } = this.rootStore.auth;
    return this.#exchange('微信登录中', (code) => loginService.postWechatLogin(code, account));
  }

  /** Binds a mobile number to the WeChat identity of the last sign-in; answers the account's token. */
  bind(mobile: string, code: string): Promise<string> {
    const { openid = '', unionid = '' } = this.info;
    const { account } = this.rootStore.auth;
    return this.fetchWith('bind', {
      message: '正在处理中',
      callback: () =>
        loginService
          .postWechatBind(mobile, code, openid, unionid, account)
          .then(({ data }) => data.token, this.rejectWith),
    });
  }

  /** Binds WeChat to the account that is signed in. */
  bindWith() {
    return this.#exchange('处理中', (code) => loginService.postWechatBindCurrentUserWithCode(code));
  }

  bindWithLogin() {
    return this.fetchWith('wechat.bindWithLogin', async () => {
      try {
        return await this.bindWith();
      } catch (cause) {
        // Only the servers' refusals carry a code; WeChat's own texts say little to the user.
        const { code, message, stale } = Failure.from(cause);
        return this.rejectWith(stale ? cause : (code && message) || '绑定失败');
      }
    });
  }

  resetUser() {
    this.setInfo();
    this.reset();
  }
}
