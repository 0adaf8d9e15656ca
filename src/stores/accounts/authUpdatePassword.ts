/*
 * Holds the form for changing the signed-in user's password and submits it. `submit` checks
 * `mobileRules` before `newPasswordRules` and rejects with the message of the first rule that
 * fails; otherwise it sends the SMS code, the number from `mobile` and the new password. `mobile`
 * and `mobileRules` test the same manager record, so the form's number is required exactly when it
 * is used.
 */
import { FormBase } from 'kovan-state/FormBase';
import { filter } from 'kovan-util/phone';
import { firstFailure, type Rule } from 'kovan-util/validate';
import { stadiumUserService } from './stadiumUserService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    authUpdatePassword: AuthUpdatePasswordStore;
  }
}

const blankForm = { mobile: '', smsCode: '', newPassword: '', confirmNewPassword: '' };

const typedMobileRules: Rule<typeof blankForm>[] = [
  { field: 'mobile', test: 'required', message: '请输入手机号码' },
  { field: 'mobile', test: 'mobile', message: '手机号格式错误' },
];

export const newPasswordRules: Rule<typeof blankForm>[] = [
  { field: 'smsCode', test: 'required', message: '请输入验证码' },
  { field: 'newPassword', test: 'required', message: '请输入新密码' },
  {
    field: 'confirmNewPassword',
    test: (again, { newPassword }) => again === newPassword,
    message: '两次密码不一致',
  },
];

/** Changes the signed-in user's password, after a check by SMS code. */
export class AuthUpdatePasswordStore extends FormBase<typeof blankForm> {
  constructor() {
    super(blankForm);
  }

  /** The manager's mobile number. Staff have no manager record, so they enter their number in the form. */
  get mobile(): string {
    // A number from the manager record is used as it is, while a typed one first passes through
    // `filter`.
    return this.rootStore.stadiumManager.info.mobile || filter(this.data.mobile);
  }

  get mobileRules() {
    return this.rootStore.stadiumManager.info.mobile ? [] : typedMobileRules;
  }

  async submit() {
    if (this.loading('submit')) return this.rejectWith('正在处理中');
    const failed = firstFailure(this.data, [...this.mobileRules, ...newPasswordRules]);
    if (failed) return this.rejectWith(failed.message);
    const { smsCode, newPassword: password } = this.data;
    // Read from the getter, because `this.data.mobile` isn't validated and may be blank when the
    // manager record supplies the number.
    const { mobile } = this;
    await this.sendChange('submit', {
      message: '正在处理中',
      send: () => stadiumUserService.postResetPassword({ smsCode, mobile, password }),
      onSuccess: this.reset,
      successText: '密码更新成功',
    });
  }
}
