import { type Focusable, FormBase } from 'kovan-state/FormBase';
import { setToken } from 'kovan-util/api';
import { isMobile, mobileFilter } from 'kovan-util/phone';
import { setIsMaster } from 'kovan-util/requestParams';
import { observable } from 'mobx';
import { loginService } from './loginService';
import { tokenStorage } from './tokenStorage';

/** Base class for stores that sign a user in or hold a similar form. */
export class AuthBase<Form extends { mobile?: string; agree?: boolean }> extends FormBase<Form> {
  @observable accessor token = '';
  protected override readonly fieldFormats: FormBase<Form>['fieldFormats'] = {
    mobile: { format: mobileFilter, complete: isMobile },
  };

  toggleAgree() {
    this.data.agree = !this.data.agree;
  }

  setMobile(text: string) {
    this.data.mobile = mobileFilter(text);
  }

  setMobileWith(next?: Focusable | null) {
    return this.setAttr('mobile', next);
  }

  /** Stores the token and sends it with every request from now on. An empty token signs out. */
  async setToken(token = '') {
    this.setSessionToken(token);
    await tokenStorage.setToken(token);
  }

  /** Uses the token until the app closes, without changing the stored one. */
  protected setSessionToken(token: string) {
    this.token = token;
    setToken(token);
  }

  setIsMaster() {
    const { auth, storage } = this.rootStore;
    return storage.setWithout('loginIsMaster', auth.is_master);
  }

  async restoreIsMaster() {
    const { auth, storage } = this.rootStore;
    const stored = await storage.getData('loginIsMaster', true, 'null', false);
    if (stored === null) return;
    auth.is_master = Boolean(stored);
    setIsMaster(stored ? 1 : 0);
  }

  verifyMobile(mobile: string) {
    return loginService.getVerifyMobile(mobile);
  }

  override resetUser() {
    super.resetUser();
    this.token = '';
  }
}
