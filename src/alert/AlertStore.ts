import { AlertBase, type AskOptions, type FollowUp } from 'kovan-state/AlertBase';
import { composeMulti } from 'kovan-state/mixins';
import { getDeviceInfo } from 'kovan-util/requestParams';
import type { ReactNode } from 'react';
import { stadiumSettingApi } from '@/stores/venue/stadiumSettingApi';
import { type CallOptions, callDialog, dial } from './phone';
import { accountDialogs } from './ready/account';
import { bookingDialogs } from './ready/booking';
import { venueDialogs } from './ready/venue';
import { configOf, serverDialogOf } from './serverDialog';
import { Stadium } from './system/upgrade';

declare module 'kovan-state/rootStore' {
  interface Stores {
    alert: AlertStore;
    /** For dialogs that are opened from a dialog of `alert`. */
    alertRepeat: AlertStore;
    /** For dialogs that cover those of `alert` and `alertRepeat`, such as the request for consent. */
    alertOther: AlertStore;
    alertAgree: AlertStore;
  }
}

const readyDialogs = { ...venueDialogs, ...bookingDialogs, ...accountDialogs };

type DialogMethods = {
  [Name in keyof typeof readyDialogs]: (...args: Parameters<(typeof readyDialogs)[Name]>) => Promise<boolean>;
};

class Store extends AlertBase {
  /** Opens a dialog, with one button if `isAlert` is set and two otherwise. */
  ask({ isAlert, ...options }: AskOptions) {
    return isAlert ? this.tapAlertBase(options) : this.tapConfirmBase(options);
  }

  /**
   * Shows the dialog that a failed response may contain. Returns false if there is none, in which case the
   * caller has to show the failure itself. `onPress` receives the server's `data` once the dialog is
   * confirmed.
   */
  tapDialog(reply: { code?: number; data?: any } = {}, onPress?: (data: any) => unknown): boolean {
    const dialog = serverDialogOf(reply);
    const config = dialog && configOf(dialog, onPress);
    if (config) config.isAlert ? this.alert(config) : this.confirm(config);
    return Boolean(dialog);
  }

  tapCallMobile(phone: string, options?: CallOptions) {
    return this.confirm(callDialog(this, phone, options));
  }

  callMobile(phone: string, handlers?: { onOpenCall?: () => unknown; done?: () => unknown }) {
    return dial(this, phone, handlers);
  }

  tapCallCustomerServicePhone() {
    return this.tapCallMobile(this.rootStore.user.customer_service_phone);
  }

  tapCartPay(payment?: object) {
    this.hide();
    this.rootStore.cart?.showPay(payment);
  }

  tapHideCartPay() {
    return this.hide(() => this.rootStore.cart?.hidePay());
  }

  /** Joins the players' group chat (球友集合) immediately, but asks for confirmation before leaving it. */
  async tapGatherConfirm() {
    if (!this.rootStore.ai?.gather) return this.#gather(1);
    const isConfirmed = await this.tapConfirmBase({
      contentText: '关闭后，您将不能进入球友集合，和球友们实时互动了哦，确认关闭么？',
      confirmText: '关闭',
    });
    if (isConfirmed) await this.#gather(0);
  }

  async #gather(joins: 0 | 1) {
    const { ai, stadium } = this.rootStore;
    await ai.sendChange('gather', {
      message: joins ? '正在开启中' : '正在关闭中',
      send: () => stadiumSettingApi.postKoInviteManagerJoinToggle(stadium.info.id, joins),
      reload: () => stadium.fetchStadiumPureInfo(stadium.info.id),
    });
    joins ? ai.openGather() : ai.hideGather();
  }

  /**
   * Asks the manager to confirm a top-up of their Kovan balance. `component` is the checkbox for the top-up
   * agreement.
   */
  tapPlatformRechargeConfirm(component: ReactNode) {
    const { rechargePlatform, nav } = this.rootStore;
    return this.confirm({
      title: '购买提醒',
      contentText: '请您对本次购买再次进行确认，购买成功后，您将享有对应权益，我们对购买的金额将不予退还。',
      component,
      width: 540,
      callback: (close) => {
        if (rechargePlatform?.agreeRecharge) close();
        else this.rejectWith('请先同意并认可Kovan余额充值协议');
      },
      cancelCallback() {
        rechargePlatform?.resetAgree();
        nav.goBack();
      },
    });
  }

  tapUpdateAppConfirm(
    text = '',
    onUpgradeCallback?: (close: () => void) => unknown,
    onUpgradeCancelCallback?: FollowUp,
    optional = true,
    newVersion = '',
  ) {
    const currentVersion = getDeviceInfo().appVersion;
    Stadium.open({
      force: !optional,
      text,
      currentVersion,
      newVersion,
      onUpgradeCallback,
      onUpgradeCancelCallback,
    });
  }
}

const dialogMethods = Object.fromEntries(
  Object.entries(readyDialogs).map(([name, optionsOf]) => [
    name,
    function (this: Store, ...args: any[]) {
      return this.ask((optionsOf as (...args: any[]) => AskOptions)(...args));
    },
  ]),
);

/**
 * Opens the app's dialogs. Each ready-made dialog has its own method, such as `tapPermission`. For any other
 * text, use methods such as `tapConfirmBase`, which shows two buttons, or `tapAlertBase`, which shows one.
 *
 * `tapConfirm`, `tapAlert`, `tapCancel` and `tapClose` don't open a dialog: they handle taps on the buttons
 * of the open one.
 */
export const AlertStore = composeMulti(Store, dialogMethods) as new () => AlertStore;
export type AlertStore = Store & DialogMethods;
