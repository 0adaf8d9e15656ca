/*
 * Collects a venue manager's registration, checks it and sends it. `login` works on a copy of the
 * form, stops at the first broken rule, and clears the form and goes back only after the request
 * has been awaited.
 */
import { type Focusable, FormBase } from 'kovan-state/FormBase';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { applicationService } from '../accounts/applicationService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    authRegister: AuthRegisterStore;
  }
}

const blankForm = {
  stadium_name: '',
  username: '',
  mobile: '',
  real_name: '',
  nickname: '',
  stadium_addr: '',
  position: '',
  connect_mobile: '',
};

export type Registration = typeof blankForm;

/**
 * The order decides which message appears: an empty mobile is reported as missing before its
 * format is checked.
 */
const rules: Rule<Registration>[] = [
  { field: 'stadium_name', test: 'required', message: '请输入场馆名称' },
  { field: 'stadium_addr', test: 'required', message: '请输入场馆地址' },
  { field: 'username', test: 'required', message: '请输入姓名' },
  { field: 'mobile', test: 'required', message: '请输入联系方式' },
  { field: 'mobile', test: 'mobile', message: '手机号格式错误' },
];

/** The registration form for venue managers. */
export class AuthRegisterStore extends FormBase<Registration> {
  constructor() {
    super(blankForm);
  }

  async login(mobileInput?: Focusable | null) {
    // Removes spaces before both checking and sending, so '139 0000 0009' goes out as
    // '13900000009'.
    const form = { ...this.data, mobile: this.data.mobile.replace(/\s/g, '') };
    const failure = firstFailure(form, rules);
    if (failure) {
      if (failure.field === 'mobile') mobileInput?.focus();
      return this.rejectWith(failure.message);
    }
    await this.sendChange('login', {
      message: '正在提交中',
      send: () => applicationService.postApplyStadiumManager(form),
      successText: '提交成功',
    });
    this.reset();
    this.getNavigation()?.goBack();
  }
}
