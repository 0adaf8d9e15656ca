import { Base } from 'kovan-state/Base';
import { ifSameUser } from 'kovan-state/scope';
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

/** WeChat sign-in is hidden if the device's clock is set to an earlier date than this. */
const offeredSince = '2019-11-15 00:00:00';

/** Signs in with WeChat, or binds the WeChat identity to an account. */
export class WechatStore extends Base<WechatLoginResult> {
  @observable accessor installed = false;
  inited = false;
  /** Codes that were already used, as the SDK may return a code twice. */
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

  /**
   * Gets a code from WeChat and sends it. Resolves to `undefined` if that code was used before. Rejects if
   * another user has signed in meanwhile.
   */
  async #fetchAndSendCode(
    loadingText: string,
    send: (code: string) => Promise<{ data: WechatLoginResult }>,
  ): Promise<WechatLoginResult | undefined> {
    const code = await ifSameUser(this.fetchCode());
    if (this.codes.has(code)) return undefined;
    this.codes.set(code, { code });
    this.toastLoading(loadingText);
    try {
      const { data } = await ifSameUser(send(code));
      this.codes.set(code, { code, res: data });
      this.setInfo(data);
      return data;
    } finally {
      this.toastClose();
    }
  }

  login() {
    const { account } = this.rootStore.auth;
    return this.#fetchAndSendCode('微信登录中', (code) => loginService.postWechatLogin(code, account));
  }

  /** Binds a mobile number to the WeChat identity of the last sign-in. Resolves to the account's token. */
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
    return this.#fetchAndSendCode('处理中', (code) => loginService.postWechatBindCurrentUserWithCode(code));
  }

  bindWithLogin() {
    return this.fetchWith('wechat.bindWithLogin', async () => {
      try {
        return await this.bindWith();
      } catch (cause) {
        // Show the message only if it comes from the servers, in which case the error has a code. WeChat's
        // own messages don't help the user.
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
