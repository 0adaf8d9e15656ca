import { observable, observableRef, runInAction } from 'mobx';
import type { ReactNode } from 'react';
import { Base } from './Base';

/** Runs once the dialog has gone. One that carries `unHide` runs at once instead, and the dialog stays. */
export type FollowUp = (() => unknown) & { unHide?: boolean };

export type Close = (next?: FollowUp) => void;

/** What an alert shows and does. */
export interface AlertConfig {
  state: boolean;
  withHideMask: boolean;
  /** One button instead of two. */
  isAlert: boolean;
  contentCenter: boolean;
  title: ReactNode;
  titleFontSize?: number;
  contentText: ReactNode;
  confirmText: string;
  confirmTextColor?: string;
  /** Confirming destroys something: the button is red. */
  danger?: boolean;
  cancelText: string;
  cancelTextColor?: string;
  alertText: string;
  /** What the confirm button does; the dialog closes when `close` is called. */
  callback?: (close: Close) => unknown;
  /** The back key cancels. */
  backWithCancel: boolean;
  /** Cancelling closes the dialog. */
  canCancel: boolean;
  /** Whatever opens another screen leaves it open. */
  stays?: boolean;
  cancelCallback?: () => unknown;
  footerVisible: boolean;
  /** Drawn under the buttons. */
  footerSuffix?: ReactNode;
  /** A close icon under a confirm. */
  withClose: boolean;
  withCloseCancelCallback?: boolean;
  /** Drawn under the message. */
  component?: ReactNode;
  /** Goes before `contentText`. */
  content?: ReactNode;
  contentColor?: string;
  contentSize?: number;
  titleColor?: string;
  /** Around what stands under the title. */
  padding?: number;
  /** Of the card. */
  style?: object;
  /** In design units. */
  width?: number;
  onOutside?: () => void;
  /** In the place of what the back key does otherwise. */
  onHardwareBackPress?: () => boolean;
}

/** As `AlertConfig`, but its handlers run when the dialog has closed. */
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
 * One dialog at a time. What opens a dialog answers a promise: yes once it was confirmed and has closed, no
 * when it went any other way.
 */
export class AlertBase extends Base {
  @observableRef accessor config: AlertConfig = defaults;
  #answer: ((confirmed: boolean) => void) | undefined;
  /** Something that was confirmed is under way. */
  @observable accessor isHeld = false;

  alert(config: Partial<AlertConfig> = {}): Promise<boolean> {
    return this.#open({ ...config, isAlert: true });
  }

  confirm(config: Partial<AlertConfig> = {}): Promise<boolean> {
    return this.#open({ ...config, isAlert: false });
  }

  async #open(config: Partial<AlertConfig>): Promise<boolean> {
    // A dialog that was asked for at the same moment may have opened meanwhile; it gives way as well.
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
      this.#answer = resolve;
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
    const answer = this.#answer;
    this.#answer = undefined;
    this.rootStore.dev?.add('alert', 'hide');
    runInAction(() => {
      // The next dialog has nothing to do with it.
      this.isHeld = false;
      this.config = { ...this.config, state: false };
    });
    await new Promise((resolve) => setTimeout(resolve));
    if (typeof next === 'function') next();
    answer?.(confirmed);
    return true;
  }

  tapConfirm() {
    this.#press(true);
  }

  tapAlert() {
    this.#press(false);
  }

  #press(mayStay: boolean) {
    const { state, callback } = this.config;
    // The second of two fast taps finds the dialog closed.
    if (!state) return;
    const dialog = this.#answer;
    const close: Close = (next) => {
      if (mayStay && next?.unHide) {
        next();
        return;
      }
      // A slow handler may end when another dialog already shows.
      if (this.#answer === dialog) this.#close(next, true);
      else next?.();
      this.toastClose();
    };
    if (callback) callback(close);
    else close();
  }

  /** Until the work has ended nobody leaves the dialog that has started it. */
  async holdWhile<T>(work: () => Promise<T>): Promise<T> {
    this.isHeld = true;
    try {
      return await work();
    } finally {
      this.isHeld = false;
    }
  }

  tapCancel() {
    if (this.isHeld) return;
    const { state, canCancel, cancelCallback } = this.config;
    if (state && canCancel) this.hide(cancelCallback);
    this.toastClose();
  }

  /** Another screen comes: nobody has pressed a button, so nothing but the answer tells of it. */
  leave() {
    if (this.config.state && !this.config.stays) this.hide();
  }

  /** The close icon of a dialog opened with `withClose`. */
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

  /** A question to the former person is not for the next one. */
  resetUser() {
    if (this.config.state) this.hide();
  }

  /** Kept for callers. */
  on() {}
  showWithout() {}
}
