import { FormBase } from 'kovan-state/FormBase';
import type { RouteName } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { filter, mobileFilter } from 'kovan-util/phone';
import { computed } from 'mobx';
import { mobileChangeService as service } from './mobileChangeService';
import { reloadUser } from './profile';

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
  log_off_code: '',
};

const busy = '正在处理中...';

/** Moves an account to another mobile number, or closes it. */
export class UpdateMobileStore extends FormBase<typeof blankForm> {
  protected override readonly typing: FormBase<typeof blankForm>['typing'] = {
    old_mobile: { format: mobileFilter },
    new_mobile: { format: mobileFilter },
    old_mobile_sms_code: { format: filter },
    new_mobile_sms_code: { format: filter },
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

  /**
   * One action, its loading text, and its failure as a toast of the failing kind. `hasLeft`: the screen that began it
   * is no longer on top, so the next step would take the place of one that is none of this flow.
   */
  #act<T>(
    name: string,
    message: string | undefined,
    callback: (hasLeft: () => boolean) => Promise<T>,
  ): Promise<T> {
    const { nav } = this.rootStore;
    const from = nav.topRoute?.key;
    const run = () =>
      callback(() => nav.topRoute?.key !== from).catch((cause) => this.rejectWith(cause, 'fail'));
    return message ? this.fetchWith(name, { message, callback: run }) : this.baseFetch(name, run);
  }

  async fetchVerifyWays(clearFirst = true) {
    if (clearFirst) this.reset();
    const { wechat, sms } = this.rootStore;
    sms.enableSend();
    try {
      const { data } = await service.getVerifyWays(this.data.old_mobile);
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
  setMobileWithVerifyWays(mobile: string, showLoading = false) {
    this.setMobile(mobile);
    return this.#act('setMobileWithVerifyWays', showLoading ? '正在处理中' : undefined, async (hasLeft) => {
      await this.fetchVerifyWays(false);
      if (!hasLeft()) this.rootStore.nav.navigate('UpdateMobileCheckType');
    });
  }

  #verify(name: string, message: string | undefined, check: () => Promise<{ data: unknown }>) {
    return this.#act(name, message, async (hasLeft) => {
      const { data } = await check();
      if (hasLeft()) return undefined;
      this.data.verify_id = Number(data);
      this.navigate('UpdateMobileBindNew');
      return this.data.verify_id;
    });
  }

  verifyBindOldMobile() {
    return this.#verify('verifyBindOldMobile', busy, () => service.postMobile(this.data));
  }

  verifyBindWechat() {
    return this.#verify('verifyBindWechat', undefined, async () =>
      service.postWechat(this.data, await this.rootStore.wechat.fetchCode()),
    );
  }

  verifyBindRealname() {
    return this.#verify('verifyBindRealname', busy, () => service.postRealName(this.data));
  }

  verifyNewMobile() {
    return this.#act(
      'verifyNewMobile',
      undefined,
      async () => (await service.postNewMobileVerify(this.data)).data,
    );
  }

  updateMobile() {
    return this.#act('updateMobile', busy, async (hasLeft) => {
      await this.verifyNewMobile();
      this.toastLoading(busy);
      const { data } = await service.postHandle(this.data);
      if (hasLeft()) {
        this.toastSuccess('手机号修改成功');
        this.#finish();
      } else this.navigate('UpdateMobileSuccess');
      return data;
    });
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
  applyLogOff() {
    return this.#act('user.applyLogOff', undefined, async (hasLeft) => {
      await service.postLogOffApply(currentScope().venue);
      if (hasLeft()) this.toastSuccess('注销申请已提交');
      else this.navigate('LogOffApplySuccessPage');
    });
  }

  /** The success page doesn't stay beneath the user centre: back from there would come to it again. */
  leaveLogOff() {
    const { nav } = this.rootStore;
    if (nav.containRouter('UserProfile')) nav.navigate('UserProfile');
    else nav.replace('UserProfile');
  }

  /** Closes the account; its screen tells a failure. */
  logOff() {
    return this.baseFetch(
      'postUnregister',
      async () => (await service.getUnregister(this.data.log_off_code)).data,
    );
  }
}
