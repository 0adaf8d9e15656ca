import { FormBase } from 'kovan-state/FormBase';
import type { RouteName } from 'kovan-state/routes';
import { currentScope, stillHere, whileHere } from 'kovan-state/scope';
import { filter, mobileFilter } from 'kovan-util/phone';
import { computed } from 'mobx';
import { mobileChangeService as service } from './mobileChangeService';
import { readUser, reloadUser } from './profile';

declare module 'kovan-state/rootStore' {
  interface Stores {
    updateMobile: UpdateMobileStore;
  }
}

const blankForm = {
  wechat_visible: false,
  realname_visible: false,
  old_mobile: '',
  new_mobile: '',
  old_mobile_sms_code: '',
  new_mobile_sms_code: '',
  name: '',
  idcard: '',
  /** The change record that the server opened for a passed identity check. */
  verify_id: 0,
  /** The new number that the server has accepted for it, with its code. */
  accepted: '',
  log_off_code: '',
};

const busy = '正在处理中...';

/** Moves an account to another mobile number, or closes it. */
export class UpdateMobileStore extends FormBase<typeof blankForm> {
  protected override readonly typing: FormBase<typeof blankForm>['typing'] = {
    old_mobile: { format: mobileFilter },
    new_mobile: { format: mobileFilter },
  };

  constructor() {
    super(blankForm);
  }

  setMobile(mobile: string) {
    this.data.old_mobile = mobileFilter(mobile);
  }

  showWechat() {
    this.data.wechat_visible = true;
  }

  showRealname() {
    this.data.realname_visible = true;
  }

  async fetchVerifyWays(clearFirst = true) {
    if (clearFirst) this.reset();
    const { wechat, sms } = this.rootStore;
    sms.enableSend();
    try {
      const { data } = await whileHere(service.getVerifyWays(this.data.old_mobile));
      if (data) {
        this.data.wechat_visible = wechat.installed && Number(data.wechat) === 1;
        this.data.realname_visible = Number(data.real_name) === 1;
      }
      return data;
    } catch (cause) {
      return this.rejectWith(cause, 'fail');
    }
  }

  /** Begins the change of that number: asks how its holder may prove who they are, and offers that. */
  async setMobileWithVerifyWays(mobile: string, showLoading = false) {
    this.setMobile(mobile);
    const ask = () => this.fetchVerifyWays(false);
    await (showLoading
      ? this.fetchWith('setMobileWithVerifyWays', { message: '正在处理中', callback: ask })
      : this.baseFetch('setMobileWithVerifyWays', ask));
    this.rootStore.nav.navigate('UpdateMobileCheckType');
  }

  async #verify(name: string, send: () => Promise<{ data: unknown }>, before?: () => unknown) {
    const { data } = await this.sendChange(name, { message: busy, before, send });
    Object.assign(this.data, { verify_id: Number(data), accepted: '' });
    this.navigate('UpdateMobileBindNew');
    return this.data.verify_id;
  }

  verifyBindOldMobile() {
    return this.#verify('verifyBindOldMobile', () => service.postMobile(this.data));
  }

  verifyBindWechat() {
    let code = '';
    const ask = async () => {
      code = await this.rootStore.wechat.fetchCode();
    };
    return this.#verify('verifyBindWechat', () => service.postWechat(this.data, code), ask);
  }

  verifyBindRealname() {
    return this.#verify('verifyBindRealname', () => service.postRealName(this.data));
  }

  /** Once for a number and code: after the change the servers would call it taken. */
  async verifyNewMobile() {
    const { data } = this;
    const typed = [data.new_mobile, data.new_mobile_sms_code].join();
    const reply = typed === data.accepted ? undefined : await service.postNewMobileVerify(data);
    data.accepted = typed;
    return reply?.data;
  }

  async updateMobile() {
    const form = { ...this.data };
    const { user } = this.rootStore;
    const { data } = await this.sendChange<{ data?: unknown }>('updateMobile', {
      message: busy,
      // Whatever the servers answer to it is no refusal.
      before: async () => void (await this.verifyNewMobile()),
      send: () => service.postHandle(form),
      done: '手机号修改成功',
      reload: reloadUser,
      once: {
        of: 'mobile',
        act: '更换手机号',
        records: '绑定的手机号',
        // Without a sign-in nobody can be asked whose number it is by now.
        found: async () => {
          if (!user.isLogin()) return undefined;
          await readUser();
          return filter(user.info.mobile) === filter(form.new_mobile) ? {} : undefined;
        },
      },
    });
    this.navigate('UpdateMobileSuccess');
    return data;
  }

  /** Each step takes the place of the one before: back never leads into a passed check. */
  navigate(route: RouteName, params?: object) {
    this.rootStore.nav.replacePure(route, params);
  }

  @computed get success_btn_text(): string {
    if (!this.rootStore.user.isLogin()) return '去登录';
    return this.data.realname_visible ? '去实名认证' : '完成';
  }

  navigateSuccess() {
    const { user, nav } = this.rootStore;
    // The flow is closed first, so that every way back from the real-name check leads home.
    this.navigateSuccessBack();
    if (user.isLogin() && this.data.realname_visible)
      nav.navigate('Realname', { goNext: this.closeAccount, goBack: this.closeAccount });
  }

  /** After the real-name check, passed or given up. */
  closeAccount() {
    this.#finish();
    this.rootStore.nav.goBack('Account');
  }

  navigateSuccessBack() {
    const { user, nav } = this.rootStore;
    this.#finish();
    // No screen of the flow may lie under the home screen that follows.
    if (!user.isLogin()) return nav.reset('Login');
    // A link opens the flow without the account page beneath it.
    nav.goBack((['Account', 'UpdateMobileCheckVerifyWay'] as const).find(nav.containRouter));
  }

  /** The number has changed, so the user record has; the person stays on its way through the screens. */
  #finish() {
    this.rootStore.sms.enableSend();
    reloadUser();
  }

  /** Asks the platform to close the venue's account; people look at it first. */
  async applyLogOff() {
    const isHere = stillHere();
    await this.sendChange('applyLogOff', {
      send: () => service.postLogOffApply(currentScope().venue),
      done: () => (isHere() ? '' : '注销申请已提交'),
    });
    this.navigate('LogOffApplySuccessPage');
  }

  /** The success page doesn't stay beneath the user centre: back from there would come to it again. */
  leaveLogOff() {
    const { nav } = this.rootStore;
    if (nav.containRouter('UserProfile')) nav.navigate('UserProfile');
    else nav.replace('UserProfile');
  }

  /** Closes the account at once, and signs its holder out. */
  async logOff() {
    const { alertRepeat, user } = this.rootStore;
    let isClosed = false;
    const { data } = await this.sendChange('postUnregister', {
      send: () => service.getUnregister(this.data.log_off_code),
      after: () => {
        isClosed = true;
      },
      reload: () => (isClosed ? user.logout() : reloadUser()),
      refused: ({ message }) =>
        alertRepeat.tapAlertBase({
          width: 600,
          title: message || '注销失败，请稍后再试',
          alertText: '知道了',
        }),
    });
    return data;
  }
}
