import { postApi } from 'kovan-util/api';
import { digest } from 'kovan-util/digest';
import { post, withoutToken } from 'kovan-util/service';

interface SignedIn {
  token: string;
}

/** What the servers know of a WeChat identity. With `token` and `mobile` an account is bound to it. */
export interface WechatLoginResult {
  token?: string;
  mobile?: string;
  openid?: string;
  unionid?: string;
}

/** 1: the main account of a manager, 0: the sub account of a staff member. */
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

/** Signing in: none of these requests carries a bearer token but the last. */
export const loginService = {
  postSendSms: post('sms/send', (mobile: string) => ({ mobile }), withoutToken),

  postLogin({ mobile, smsCode, password, is_sms = true, is_master = true }: LoginFields) {
    const account = { mobile, is_master: is_master ? 1 : 0 };
    return is_sms
      ? postApi<SignedIn>('stadium-user/login-by-mobile', { ...account, sms_code: smsCode }, withoutToken)
      : postApi<SignedIn>(
          'stadium-user/login',
          { ...account, password: passwordDigest(password) },
          withoutToken,
        );
  },

  postWechatLogin: post(
    'stadium-user/login-weixin',
    (code: string, account: Account = {}) => ({ code, ...account }),
    withoutToken,
  ).gives<WechatLoginResult>(),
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
  ).gives<SignedIn>(),
  getVerifyMobile: post('stadium-user/verify-by-mobile', (mobile: string) => ({ mobile }), withoutToken),
  acquirePhone: post('stadium-user/acquire-phone', (cid: string) => ({ cid }), withoutToken).gives<{
    encrypt_mobile: string;
    key: string;
  }>(),
  postOnceLogin: post(
    'stadium-user/once-login',
    (mobile: string, cid: string, account: Account = {}) => ({ mobile, cid, ...account }),
    withoutToken,
  ).gives<SignedIn>(),
  postWechatBindCurrentUserWithCode: post('user/bind-current-user-with-code', (code: string) => ({ code }), {
    timeout: 10_000,
  }).gives<WechatLoginResult>(),
};
