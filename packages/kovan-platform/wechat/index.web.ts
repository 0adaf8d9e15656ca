import { runOrSimulate } from '../simulation/runOrSimulate';
import { simulate } from '../simulation/simulate';
import { CANCELLED, wechatFailure } from './failure';
import type { Wechat, WechatAuth } from './types';

export type * from './types';

const failures = {
  cancel: () => wechatFailure('用户已取消', CANCELLED),
  fail: () => wechatFailure('微信返回错误', -1),
};

const linesOf = (record: object) =>
  Object.entries(record)
    .filter(([, value]) => value !== undefined && value !== '' && typeof value !== 'object')
    .map(([name, value]) => `${name}：${String(value).slice(0, 80)}`);

const done = { ...failures, succeed: () => ({ errCode: 0 }) };

/**
 * Notifies the sandbox of the payment, as WeChat would notify the servers. The payment succeeds even if this
 * fails.
 */
async function reportPaid({ sandbox }: { sandbox?: { notifyUrl: string } }) {
  if (sandbox) await fetch(sandbox.notifyUrl, { method: 'POST' }).catch(() => undefined);
  return done.succeed();
}

let codes = 0;

/** Returns a new authorisation code each time, because the app rejects one that it has seen before. */
const newCode = (): WechatAuth => {
  codes += 1;
  return { errCode: 0, code: `wechat-code-${codes}-${Math.random().toString(36).slice(2, 8)}` };
};

export const wechat: Wechat = {
  registerApp: (appId) => runOrSimulate('wechat.registerApp', [appId], () => {}),
  isInstalled: () => runOrSimulate('wechat.isInstalled', [], () => true),
  auth: (scope = 'snsapi_userinfo') =>
    simulate('wechat.auth', [scope], { title: '微信授权登录' }, { ...failures, succeed: newCode }),
  pay: (order) =>
    simulate(
      'wechat.pay',
      [order],
      { title: '微信支付', lines: linesOf(order) },
      { ...failures, succeed: () => reportPaid(order) },
    ),
  shareToSession: (card) =>
    simulate('wechat.shareToSession', [card], { title: '分享给微信好友', lines: linesOf(card) }, done),
  shareToTimeline: (card) =>
    simulate('wechat.shareToTimeline', [card], { title: '分享到朋友圈', lines: linesOf(card) }, done),
  shareMiniProgram: (card) =>
    simulate(
      'wechat.shareMiniProgram',
      [card],
      { title: '分享小程序给微信好友', lines: linesOf(card) },
      done,
    ),
};
