import { device } from 'kovan-platform/device';
import { type Wechat, type WechatAuth, wechat } from 'kovan-platform/wechat';
import { Failure } from './failure';

const cancelledCode = -2;
/** Error message for a payment that definitely wasn't made: the manager cancelled, or WeChat never opened. */
export const notPaidText = '支付失败';
/** Milliseconds to wait for WeChat's reply after the user has returned to the app. */
const replyTimeout = 5000;

export const getWechat = (): Wechat => wechat;

export const registerWechat = (appId: string) => wechat.registerApp(appId);

/**
 * Resolves to true if WeChat is installed. Rejects with a message for the user if it isn't, or if the app
 * can't access it.
 */
export async function checkInstall(missing = '没有安装微信软件，请您安装微信之后再试'): Promise<true> {
  const isInstalled = await wechat.isInstalled().catch(({ errStr }) => {
    throw new Failure(errStr || missing);
  });
  if (isInstalled) return true;
  throw new Failure(missing);
}

/** Requests the user's WeChat identity. The result's `code` can be used only once. */
export async function auth(): Promise<WechatAuth> {
  if (device.os === 'android') await checkInstall();
  const answer = await withReplyTimeout(wechat.auth('snsapi_userinfo')).catch((cause) => {
    throw new Failure(cause.errStr || '登录失败');
  });
  if (answer.errCode !== 0) throw new Failure(answer.errStr);
  return answer;
}

/**
 * Waits for WeChat's reply. Rejects if none arrives within `replyTimeout` after the user has returned to the
 * app: WeChat doesn't reply if the user left it through the phone's app switcher.
 */
async function withReplyTimeout<T>(answer: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let rejectNow = () => {};
  const clearTimer = () => clearTimeout(timer);
  const cleanups = [
    clearTimer,
    device.onBackground(clearTimer),
    device.onForeground(() => {
      clearTimer();
      timer = setTimeout(rejectNow, replyTimeout);
    }),
  ];
  const timeout = new Promise<never>((_, reject) => {
    rejectNow = () => reject(new Failure());
  });
  try {
    return await Promise.race([answer, timeout]);
  } finally {
    for (const stop of cleanups) stop();
  }
}

/**
 * Pays with WeChat. `order` is the server's response to the payment request. If this fails, but the payment
 * may have gone through, the failure has `isNetWorkError` set.
 */
export const pay = (order: Record<string, unknown>) =>
  withReplyTimeout(wechat.pay(order)).catch(async ({ code }) => {
    if (code === cancelledCode) throw new Failure(notPaidText);
    await checkInstall();
    // The payment may have gone through, so report it like a request without a response.
    throw new Failure('支付异常', { isNetWorkError: true });
  });
