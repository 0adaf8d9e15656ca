import { wechat } from 'kovan-platform/wechat';
import { Failure } from './failure';

const cancelled = -2;

/** Pays with WeChat. `order` is the `data` that a payment call of the servers answered; it goes on unchanged. */
export async function pay(order: Record<string, unknown>): Promise<unknown> {
  try {
    return await wechat.pay(order);
  } catch (cause) {
    const code = Number((cause as { code?: unknown })?.code);
    throw new Failure(code === cancelled ? '支付失败' : '支付异常', { code });
  }
}
