import { device } from 'kovan-platform/device';
import { type Wechat, type WechatAuth, wechat } from 'kovan-platform/wechat';
import { Failure } from './failure';

const cancelled = -2;
/** What nobody has paid: the manager gave up, or WeChat never opened. */
export const notPaid = '支付失败';
/** How long WeChat's answer may still take when the app is in front again. */
const patience = 5000;

export const getWechat = (): Wechat => wechat;

export const registerWechat = (appId: string) => wechat.registerApp(appId);

/** Fails with a text for the user, who may have WeChat, but an app that can't reach it. */
export async function checkInstall(missing = '没有安装微信软件，请您安装微信之后再试'): Promise<true> {
  const isInstalled = await wechat.isInstalled().catch(({ errStr }) => {
    throw new Failure(errStr || missing);
  });
  if (isInstalled) return true;
  throw new Failure(missing);
}

/** Asks for the user's WeChat identity; its `code` works once. */
export async function auth(): Promise<WechatAuth> {
  if (device.os === 'android') await checkInstall();
  const answer = await whileAway(wechat.auth('snsapi_userinfo')).catch((cause) => {
    throw new Failure(cause.errStr || '登录失败');
  });
  if (answer.errCode !== 0) throw new Failure(answer.errStr);
  return answer;
}

/** Ends without an answer some seconds after the user has come back by the phone's own switcher. */
async function whileAway<T>(answer: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let giveUp = () => {};
  const forget = () => clearTimeout(timer);
  const stops = [
    forget,
    device.onBackground(forget),
    device.onForeground(() => {
      forget();
      timer = setTimeout(giveUp, patience);
    }),
  ];
  const noAnswer = new Promise<never>((_, reject) => {
    giveUp = () => reject(new Failure());
  });
  try {
    return await Promise.race([answer, noAnswer]);
  } finally {
    for (const stop of stops) stop();
  }
}

/** `order` is what the servers answered to the payment request. A failure is a refusal only if nobody has paid. */
export const pay = (order: Record<string, unknown>) =>
  whileAway(wechat.pay(order)).catch(async ({ code }) => {
    if (code === cancelled) throw new Failure(notPaid);
    await checkInstall();
    // WeChat may have the money: it is as after a request without an answer.
    throw new Failure('支付异常', { isNetWorkError: true });
  });
