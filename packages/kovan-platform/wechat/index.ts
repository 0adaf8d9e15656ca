import { PlatformError } from '../error';
import { native } from '../native';
import { wechatFailure } from './failure';
import type { Wechat } from './types';

export type * from './types';

const OTHER_FAULT = -1;

/**
 * Calls the native module and converts its errors: their codes are strings, but a `WechatFailure` has
 * numbers.
 */
async function call<T>(operation: keyof Wechat, ...args: unknown[]): Promise<T> {
  try {
    return await native.get('KovanWechat', '微信')[operation](...args);
  } catch (cause) {
    const { errCode, code } = cause as Record<string, any>;
    // Keeps only the messages of the app's own errors. The SDK seldom provides a message, and React Native
    // then fills in an English one.
    const text = cause instanceof PlatformError ? cause.message : '';
    throw wechatFailure(text, Number(errCode ?? code) || OTHER_FAULT, cause);
  }
}

export const wechat: Wechat = {
  registerApp: (appId) => call('registerApp', appId),
  isInstalled: () => call('isInstalled'),
  auth: (scope = 'snsapi_userinfo') => call('auth', scope),
  async pay(order) {
    const response = await call<{ errCode?: number } | undefined>('pay', order);
    // Some modules also resolve to the SDK's response if the payment has failed or was cancelled.
    const errCode = Number(response?.errCode);
    if (errCode) throw wechatFailure('', errCode, response);
    return response;
  },
  shareToSession: (card) => call('shareToSession', card),
  shareToTimeline: (card) => call('shareToTimeline', card),
  shareMiniProgram: (card) => call('shareMiniProgram', card),
};
