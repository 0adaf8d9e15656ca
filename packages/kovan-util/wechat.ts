import { device } from 'kovan-platform/device';
import { type Wechat, type WechatAuth, wechat } from 'kovan-platform/wechat';
import { Failure } from './failure';

const cancelled = -2;
/** WeChat may have taken the money and still say so. */
export const unclearPayment = '支付异常';

export const getWechat = (): Wechat => wechat;

export const registerWechat = (appId: string) => wechat.registerApp(appId);

export async function checkInstall(): Promise<true> {
  if (await wechat.isInstalled().catch(() => false)) return true;
  throw new Failure('没有安装微信软件，请您安装微信之后再试');
}

/** Asks for the user's WeChat identity; its `code` works once. */
export async function auth(): Promise<WechatAuth> {
  if (device.os === 'android') await checkInstall();
  const answer = await wechat.auth('snsapi_userinfo').catch((cause) => {
    throw new Failure(cause.errStr || '登录失败');
  });
  if (answer.errCode !== 0) throw new Failure(answer.errStr);
  return answer;
}

/** `order` is what the servers answered to the payment request. */
export const pay = (order: Record<string, unknown>) =>
  wechat.pay(order).catch(({ code }) => {
    throw new Failure(code === cancelled ? '支付失败' : unclearPayment);
  });
