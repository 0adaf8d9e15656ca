/*
 * Builds the requests for confirming the old mobile number, checking the new one and closing the
 * account. The old number can be confirmed by SMS code, WeChat or real name. The check of the new
 * number and `postHandle` identify the change by `verify_id`, so the form needs it before either
 * is sent.
 */
import { filter } from 'kovan-util/phone';
import { get, post } from 'kovan-util/service';

/**
 * Each request picks its own fields and renames them for the server: `old_mobile_sms_code` and
 * `new_mobile_sms_code` both become `sms_code`, in different requests.
 */
interface ChangeForm {
  old_mobile: string;
  old_mobile_sms_code: string;
  new_mobile: string;
  new_mobile_sms_code: string;
  name: string;
  idcard: string;
  /**
   * Sent as `id`. For `postHandle` it is the whole request.
   */
  verify_id: number;
}

/**
 * Requests for changing the mobile number or closing the account. Most take the whole form. Mobile numbers
 * are sent without spaces.
 */
export const mobileChangeService = {
  getVerifyWays: get('mobile-change-record/verify-ways', (mobile: string) => ({
    mobile: filter(mobile),
  })).returns<Partial<Record<'wechat' | 'real_name', number | string>> | null>(),
  postMobile: post('mobile-change-record/mobile', (form: ChangeForm) => ({
    mobile: filter(form.old_mobile),
    sms_code: form.old_mobile_sms_code,
  })).returns<number | string>(),
  postWechat: post('mobile-change-record/wechat', (form: ChangeForm, code: string) => ({
    code,
    mobile: filter(form.old_mobile),
  })).returns<number | string>(),
  postRealName: post('mobile-change-record/real-name', (form: ChangeForm) => ({
    real_name: form.name,
    identity_no: form.idcard,
    old_mobile: filter(form.old_mobile),
  })).returns<number | string>(),
  postNewMobileVerify: post('mobile-change-record/new-mobile-verify', (form: ChangeForm) => ({
    id: form.verify_id,
    mobile: filter(form.new_mobile),
    sms_code: form.new_mobile_sms_code,
  })),
  postHandle: post('mobile-change-record/handle', (form: ChangeForm) => ({ id: form.verify_id })),
  postLogOffApply: post('user/logoff-apply', (venueId: number) => ({ stadium_id: venueId })),
  getUnregister: get('user/unregister', (code: string) => ({ sms_code: code })),
};
