import { Base } from 'kovan-state/Base';
import { setToken } from 'kovan-util/api';
import { isMobile, mobileFilter } from 'kovan-util/phone';
import { setIsMaster } from 'kovan-util/requestParams';
import { storage } from 'kovan-util/storage';
import { computed, observable } from 'mobx';
import { loginService } from './loginService';
import { tokenStorage } from './tokenStorage';

interface Focusable {
  focus(): void;
}

const blankForm = {
  mobile: '',
  smsCode: '',
  password: '',
  stadium_name: '',
  stadium_addr: '',
  name: '',
  post: '',
  tel: '',
  old_password: '',
  confirm_password: '',
};

/** Base of the stores that sign somebody in or hold a form of that kind. */
export class AuthBase<Form extends object = typeof blankForm> extends Base {
  namespace = 'auth';
  @observable accessor token = '';
  @observable accessor data: Form;
  readonly #blank: Form;

  constructor(form: Form = blankForm as unknown as Form) {
    super();
    this.#blank = form;
    this.data = { ...form };
  }

  get mustFillData() {
    return Object.keys(this.#blank);
  }

  @computed get can_submit(): boolean {
    return this.mustFillData.every((name) => Boolean(this.data[name as keyof Form]));
  }

  setAttr<K extends keyof Form>(name: K) {
    return (value: Form[K]) => {
      this.data[name] = value;
    };
  }

  toggleAgree() {
    const data = this.data as { agree?: boolean };
    data.agree = !data.agree;
  }

  reset() {
    this.data = { ...this.#blank };
  }

  setMobile(text: string) {
    (this.data as { mobile?: string }).mobile = mobileFilter(text);
  }

  /** What is typed shows at once; it is grouped a moment later, so that the input keeps up with fast typing. */
  setMobileWith(next?: Focusable | null) {
    return (text: string) => {
      (this.data as { mobile?: string }).mobile = text;
      setTimeout(() => {
        this.setMobile(text);
        if (isMobile(text)) next?.focus();
      });
    };
  }

  async setToken(token = '') {
    this.token = token;
    setToken(token);
    this.rootStore.club?.setToken?.(token);
    await tokenStorage.setToken(token);
  }

  setIsMaster() {
    return storage.set('loginIsMaster', this.rootStore.auth.is_master);
  }

  async restoreIsMaster() {
    const stored = await storage.getWithDefault<boolean | null>('loginIsMaster', null);
    if (stored === null) return;
    this.rootStore.auth.is_master = Boolean(stored);
    setIsMaster(stored ? 1 : 0);
  }

  verifyMobile(mobile: string) {
    return loginService.getVerifyMobile(mobile);
  }
}
