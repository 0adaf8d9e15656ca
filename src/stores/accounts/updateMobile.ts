import { FormBase } from 'kovan-state/FormBase';
import type { RouteName } from 'kovan-state/routes';
import { currentScope, ifSameScreen, trackScreen } from 'kovan-state/scope';
import { filter, mobileFilter } from 'kovan-util/phone';
import { computed } from 'mobx';
import { mobileChangeService as service } from './mobileChangeService';
import { reloadUser, reloadUserOrThrow } from './profile';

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
  /** Id of the change record that the server creates when the user passes the identity check. */
  verify_id: 0,
  /** The new number and its SMS code, once the server has accepted them. */
  accepted: '',
  log_off_code: '',
};

const busyText = '正在处理中...';

/** Changes the mobile number of an account, or closes the account. */
export class UpdateMobileStore extends FormBase<typeof blankForm> {
  protected override readonly fieldFormats: FormBase<typeof blankForm>['fieldFormats'] = {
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
      const { data } = await ifSameScreen(service.getVerifyWays(this.data.old_mobile));
      if (data) {
        this.data.wechat_visible = wechat.installed && Number(data.wechat) === 1;
        this.data.realname_visible = Number(data.real_name) === 1;
      }
      return data;
    } catch (cause) {
      return this.rejectWith(cause, 'fail');
    }
  }

  /**
   * Starts changing the number `mobile`: loads the ways in which its owner can prove their identity, and
   * opens the screen for choosing one.
   */
  async setMobileWithVerifyWays(mobile: string, showLoading = false) {
    this.setMobile(mobile);
    const load = () => this.fetchVerifyWays(false);
    await (showLoading
      ? this.fetchWith('setMobileWithVerifyWays', { message: '正在处理中', callback: load })
      : this.baseFetch('setMobileWithVerifyWays', load));
    this.rootStore.nav.navigate('UpdateMobileCheckType');
  }

  async #verify(name: string, send: () => Promise<{ data: unknown }>, before?: () => unknown) {
    const { data } = await this.sendChange(name, { message: busyText, before, send });
    Object.assign(this.data, { verify_id: Number(data), accepted: '' });
    this.navigate('UpdateMobileBindNew');
    return this.data.verify_id;
  }

  verifyBindOldMobile() {
    return this.#verify('verifyBindOldMobile', () => service.postMobile(this.data));
  }

  verifyBindWechat() {
    let code = '';
    const fetchCode = async () => {
      code = await this.rootStore.wechat.fetchCode();
    };
    return this.#verify('verifyBindWechat', () => service.postWechat(this.data, code), fetchCode);
  }

  verifyBindRealname() {
    return this.#verify('verifyBindRealname', () => service.postRealName(this.data));
  }

  /**
   * Checks the new number and its SMS code on the server, unless they were already accepted: once the number
   * has been changed, the server would report it as taken.
   */
  async verifyNewMobile() {
    const { data } = this;
    const numberAndCode = [data.new_mobile, data.new_mobile_sms_code].join();
    const reply = numberAndCode === data.accepted ? undefined : await service.postNewMobileVerify(data);
    data.accepted = numberAndCode;
    return reply?.data;
  }

  async updateMobile() {
    const form = { ...this.data };
    const { user } = this.rootStore;
    const { data } = await this.sendChange<{ data?: unknown }>('updateMobile', {
      message: busyText,
      // Return nothing: `false` would cancel the change, and the response's data might be `false`.
      before: async () => void (await this.verifyNewMobile()),
      send: () => service.postHandle(form),
      successText: '手机号修改成功',
      reload: reloadUser,
      repeatGuard: {
        key: 'mobile',
        action: '更换手机号',
        shownIn: '绑定的手机号',
        // If nobody is signed in, the account's current number can't be looked up.
        findExisting: async () => {
          if (!user.isLogin()) return undefined;
          await reloadUserOrThrow();
          return filter(user.info.mobile) === filter(form.new_mobile) ? {} : undefined;
        },
      },
    });
    this.navigate('UpdateMobileSuccess');
    return data;
  }

  /**
   * Replaces the screen of the current step, so that going back never leads to a check that was already
   * passed.
   */
  navigate(route: RouteName, params?: object) {
    this.rootStore.nav.replacePure(route, params);
  }

  @computed get success_btn_text(): string {
    if (!this.rootStore.user.isLogin()) return '去登录';
    return this.data.realname_visible ? '去实名认证' : '完成';
  }

  navigateSuccess() {
    const { user, nav } = this.rootStore;
    // Close the screens for changing the number first, so that going back from the real-name check doesn't
    // lead to them.
    this.navigateSuccessBack();
    if (user.isLogin() && this.data.realname_visible)
      nav.navigate('Realname', { goNext: this.closeAccountPage, goBack: this.closeAccountPage });
  }

  /**
   * Called after the real-name check, whether it was passed or cancelled. Closes the account page if it is
   * still open.
   */
  closeAccountPage() {
    this.#finish();
    this.rootStore.nav.goBack('Account');
  }

  navigateSuccessBack() {
    const { user, nav } = this.rootStore;
    this.#finish();
    // Close all screens, so that none of them stays below the home screen after the sign-in.
    if (!user.isLogin()) return nav.reset('Login');
    // Close the account page and everything above it. If a link opened the first step, there is no account
    // page: close everything from that step on.
    nav.goBack((['Account', 'UpdateMobileCheckVerifyWay'] as const).find(nav.containRouter));
  }

  /**
   * Stops the SMS countdown and reloads the user record, which has the new number. Leaves the open screens as
   * they are.
   */
  #finish() {
    this.rootStore.sms.enableSend();
    reloadUser();
  }

  /** Asks the platform to close the venue's account. The platform reviews the request first. */
  async applyLogOff() {
    const isHere = trackScreen();
    await this.sendChange('applyLogOff', {
      send: () => service.postLogOffApply(currentScope().venue),
      successText: () => (isHere() ? '' : '注销申请已提交'),
    });
    this.navigate('LogOffApplySuccessPage');
  }

  /** Closes the success page and opens the user centre, so that going back never shows that page again. */
  leaveLogOff() {
    const { nav } = this.rootStore;
    if (nav.containRouter('UserProfile')) nav.navigate('UserProfile');
    else nav.replace('UserProfile');
  }

  /** Closes the account at once and signs the user out. */
  async logOff() {
    const { alertRepeat, user } = this.rootStore;
    let isClosed = false;
    const { data } = await this.sendChange('postUnregister', {
      send: () => service.getUnregister(this.data.log_off_code),
      onSuccess: () => {
        isClosed = true;
      },
      reload: () => (isClosed ? user.logout() : reloadUser()),
      onRefused: ({ message }) =>
        alertRepeat.tapAlertBase({
          width: 600,
          title: message || '注销失败，请稍后再试',
          alertText: '知道了',
        }),
    });
    return data;
  }
}
