import { postApi } from 'kovan-util/api';
import { digest } from 'kovan-util/digest';
import { post, withoutToken } from 'kovan-util/service';

interface LoginResponse {
  token: string;
}

/**
 * A WeChat identity, as the servers know it. `token` and `mobile` are only set if an account is bound to it.
 */
export interface WechatLoginResult {
  token?: string;
  mobile?: string;
  openid?: string;
  unionid?: string;
}

/** The account type: `is_master` is 1 for a manager's main account, 0 for a staff member's sub-account. */
interface Account {
  is_master?: number;
}

interface LoginFields {
  mobile: string;
  smsCode: string;
  password: string;
  is_sms?: boolean;
  is_master?: boolean;
}

export const passwordDigest = digest;

/** Requests for signing in. All are sent without a token, except `postWechatBindCurrentUserWithCode`. */
export const loginService = {
  postSendSms: post('sms/send', (mobile: string) => ({ mobile }), withoutToken),

  postLogin({ mobile, smsCode, password, is_sms = true, is_master = true }: LoginFields) {
    const account = { mobile, is_master: is_master ? 1 : 0 };
    return is_sms
      ? postApi<LoginResponse>(
          'stadium-user/login-by-mobile',
          { ...account, sms_code: smsCode },
          withoutToken,
        )
      : postApi<LoginResponse>(
          'stadium-user/login',
          { ...account, password: passwordDigest(password) },
          withoutToken,
        );
  },

  postWechatLogin: post(
    'stadium-user/login-weixin',
    (code: string, account: Account = {}) => ({ code, ...account }),
    withoutToken,
  ).returns<WechatLoginResult>(),
  postWechatBind: post(
    'stadium-user/bind-mobile',
    (mobile: string, code: string, openid: string, unionid: string, account: Account = {}) => ({
      mobile,
      sms_code: code,
      openid,
      unionid,
      ...account,
    }),
    withoutToken,
  ).returns<LoginResponse>(),
  getVerifyMobile: post('stadium-user/verify-by-mobile', (mobile: string) => ({ mobile }), withoutToken),
  acquirePhone: post('stadium-user/acquire-phone', (cid: string) => ({ cid }), withoutToken).returns<{
    encrypt_mobile: string;
    key: string;
  }>(),
  postOnceLogin: post(
    'stadium-user/once-login',
    (mobile: string, cid: string, account: Account = {}) => ({ mobile, cid, ...account }),
    withoutToken,
  ).returns<LoginResponse>(),
  postWechatBindCurrentUserWithCode: post('user/bind-current-user-with-code', (code: string) => ({ code }), {
    timeout: 10_000,
  }).returns<WechatLoginResult>(),
};
