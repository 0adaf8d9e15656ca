import { type Focusable, FormBase } from 'kovan-state/FormBase';
import { setToken } from 'kovan-util/api';
import { isMobile, mobileFilter } from 'kovan-util/phone';
import { setIsMaster } from 'kovan-util/requestParams';
import { observable } from 'mobx';
import { loginService } from './loginService';
import { tokenStorage } from './tokenStorage';

/** Base of the stores that sign somebody in or hold a form of that kind. */
export class AuthBase<Form extends { mobile?: string; agree?: boolean }> extends FormBase<Form> {
  @observable accessor token = '';
  protected override readonly typing: FormBase<Form>['typing'] = {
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

  /** From here on every request carries the token; an empty one signs out. */
  async setToken(token = '') {
    this.carryToken(token);
    await tokenStorage.setToken(token);
  }

  /** For this run of the app only: what is stored stays. */
  protected carryToken(token: string) {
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
