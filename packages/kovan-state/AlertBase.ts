import { observable, observableRef, runInAction } from 'mobx';
import type { ReactNode } from 'react';
import { Base } from './Base';

/**
 * Called once the dialog has closed. If `unHide` is true and the dialog has two buttons, it is called
 * immediately instead, and the dialog stays open.
 */
export type FollowUp = (() => unknown) & { unHide?: boolean };

export type Close = (next?: FollowUp) => void;

export interface AlertConfig {
  state: boolean;
  withHideMask: boolean;
  /** Whether the dialog has one button instead of two. */
  isAlert: boolean;
  contentCenter: boolean;
  title: ReactNode;
  titleFontSize?: number;
  contentText: ReactNode;
  confirmText: string;
  confirmTextColor?: string;
  /** Whether the action is destructive. The confirm button is then red. */
  danger?: boolean;
  cancelText: string;
  cancelTextColor?: string;
  alertText: string;
  /** Called when the confirm button is tapped. The dialog stays open until this calls `close`. */
  callback?: (close: Close) => unknown;
  /** Whether the back key cancels the dialog. */
  backWithCancel: boolean;
  /** Whether cancelling closes the dialog. */
  canCancel: boolean;
  /** Whether the dialog stays open when another screen opens. */
  keepOpen?: boolean;
  cancelCallback?: () => unknown;
  footerVisible: boolean;
  /** Shown below the buttons. */
  footerSuffix?: ReactNode;
  /** Whether to show a close icon below a dialog with two buttons. */
  withClose: boolean;
  withCloseCancelCallback?: boolean;
  /** Shown below the message. */
  component?: ReactNode;
  /** Shown instead of `contentText`. */
  content?: ReactNode;
  contentColor?: string;
  contentSize?: number;
  titleColor?: string;
  /** Padding around the content below the title, in design units. */
  padding?: number;
  /** Style of the box that contains the title, the content and the buttons. */
  style?: object;
  /** Width of the dialog, in design units. */
  width?: number;
  onOutside?: () => void;
  /**
   * Called when the back key is pressed, after the dialog has been cancelled if `backWithCancel` is set.
   * Returns true if the key press has been handled.
   */
  onHardwareBackPress?: () => boolean;
}

/** Like `AlertConfig`, but `callback` runs once the dialog has closed. */
export type AskOptions = Partial<Omit<AlertConfig, 'callback'>> & { callback?: FollowUp };

const defaults: AlertConfig = {
  state: false,
  withHideMask: true,
  isAlert: false,
  contentCenter: false,
  title: '',
  contentText: '',
  confirmText: '确认',
  cancelText: '取消',
  alertText: '我知道了',
  backWithCancel: true,
  canCancel: true,
  footerVisible: true,
  withClose: false,
};

/**
 * Shows one dialog at a time. `alert` and `confirm` resolve once it has closed: to true if it was confirmed,
 * otherwise to false.
 */
export class AlertBase extends Base {
  @observableRef accessor config: AlertConfig = defaults;
  #resolveDialog: ((confirmed: boolean) => void) | undefined;
  /** Whether a confirmed action is still running. Meanwhile, the dialog can't be cancelled. */
  @observable accessor isBusy = false;

  alert(config: Partial<AlertConfig> = {}): Promise<boolean> {
    return this.#open({ ...config, isAlert: true });
  }

  confirm(config: Partial<AlertConfig> = {}): Promise<boolean> {
    return this.#open({ ...config, isAlert: false });
  }

  async #open(config: Partial<AlertConfig>): Promise<boolean> {
    // Another call may have opened its dialog in the meantime: close that one, too.
    do await this.hide();
    while (this.config.state);
    runInAction(() => {
      this.config = { ...defaults, ...config, state: false };
    });
    const { dev } = this.rootStore;
    dev?.add('alert', config.isAlert ? 'alert' : 'confirm');
    dev?.add(
      'alert text',
      [config.title, config.contentText].filter((part) => typeof part === 'string'),
    );
    this.show();
    return new Promise((resolve) => {
      this.#resolveDialog = resolve;
    });
  }

  show() {
    this.dismissKeyboard();
    this.config = { ...this.config, state: true };
  }

  hide(next?: unknown): Promise<true> {
    return this.#close(next, false);
  }

  async #close(next: unknown, confirmed: boolean): Promise<true> {
    const resolveDialog = this.#resolveDialog;
    this.#resolveDialog = undefined;
    this.rootStore.dev?.add('alert', 'hide');
    runInAction(() => {
      // Lets the next dialog be cancelled, even if this one's action is still running.
      this.isBusy = false;
      this.config = { ...this.config, state: false };
    });
    await new Promise((resolve) => setTimeout(resolve));
    if (typeof next === 'function') next();
    resolveDialog?.(confirmed);
    return true;
  }

  tapConfirm() {
    this.#press(true);
  }

  tapAlert() {
    this.#press(false);
  }

  #press(canStayOpen: boolean) {
    const { state, callback } = this.config;
    // Ignore the second of two quick taps: the dialog has already closed.
    if (!state) return;
    const dialog = this.#resolveDialog;
    const close: Close = (next) => {
      if (canStayOpen && next?.unHide) {
        next();
        return;
      }
      // Another dialog may be open by the time a slow callback ends: leave that one alone.
      if (this.#resolveDialog === dialog) this.#close(next, true);
      else next?.();
      this.toastClose();
    };
    if (callback) callback(close);
    else close();
  }

  /** Runs `work`. Until it ends, the dialog that started it can't be cancelled. */
  async blockCancelWhile<T>(work: () => Promise<T>): Promise<T> {
    this.isBusy = true;
    try {
      return await work();
    } finally {
      this.isBusy = false;
    }
  }

  tapCancel() {
    if (this.isBusy) return;
    const { state, canCancel, cancelCallback } = this.config;
    if (state && canCancel) this.hide(cancelCallback);
    this.toastClose();
  }

  /**
   * Closes the dialog when another screen opens. No button was tapped, so no callback runs, and the promise
   * that `alert` or `confirm` returned resolves to false.
   */
  leave() {
    if (this.config.state && !this.config.keepOpen) this.hide();
  }

  /** Handles a tap on the close icon of a dialog opened with `withClose`. */
  tapClose() {
    const { withCloseCancelCallback, cancelCallback } = this.config;
    this.hide(withCloseCancelCallback && cancelCallback);
  }

  tapConfirmBase({ callback, ...options }: AskOptions = {}) {
    return this.confirm({ confirmText: '确定', ...options, callback: (close) => close(callback) });
  }

  tapAlertBase({ callback, ...options }: AskOptions = {}) {
    return this.alert({ alertText: '确定', ...options, callback: (close) => close(callback) });
  }

  /** Closes the dialog, because it was meant for the previous user. */
  resetUser() {
    if (this.config.state) this.hide();
  }

  /** Does nothing, like `showWithout`. Both are kept for code outside this repository. */
  on() {}
  showWithout() {}
}
