import { isSettledAsAI } from 'kovan-stadium/venue/modes';
import { payoutMethods, settleTypes } from '../../../src/stores/finance/codes';
import { part, type World } from '../../world';

/** By `settle_type`: what the panel calls it, and the `method` of the home's card. */
export const payoutKinds: Record<number, { name: string; method: number }> = {
  [settleTypes.bank]: { name: '银行卡', method: payoutMethods.bank },
  [settleTypes.wechat]: { name: '微信零钱', method: payoutMethods.wechat },
  [settleTypes.split]: { name: '分账', method: payoutMethods.split },
  [settleTypes.alipay]: { name: '支付宝', method: payoutMethods.alipay },
  [settleTypes.aiMonth]: { name: 'AI馆月结', method: payoutMethods.aiMonth },
  [settleTypes.aiBank]: { name: 'AI馆银行卡', method: payoutMethods.aiBank },
};

export const obstacles = {
  none: '没有阻碍',
  invoice: '上月发票未上传',
  deposit: '保证金不足',
  limit: '今日提现已满10次',
};

export interface Payout {
  settle_type: number;
  obstacle: keyof typeof obstacles;
}

const usualTypes: Record<number, number> = { 101: settleTypes.aiMonth, 102: settleTypes.bank };

export const usualTypeOf = (venue: number) => usualTypes[venue] ?? settleTypes.wechat;

const payouts = part(() => new Map<number, Payout>());

/** How a venue is paid, and what stands in the way of its next transfer. Change it in place. */
export function payoutOf(world: World, venue: number): Payout {
  const all = payouts(world);
  if (!all.has(venue)) all.set(venue, { settle_type: usualTypeOf(venue), obstacle: 'none' });
  return all.get(venue)!;
}

/** Whatever its equipment: the home shows its income as an AI venue's. */
export const isPaidAsAI = (world: World, venue: number) =>
  isSettledAsAI(payoutKinds[payoutOf(world, venue).settle_type]!.method);

/** What managers have taken out of a venue's account ahead of its next transfer. */
export const paidOutOf = part((): { stadium_id: number; fen: number; created_time: string }[] => []);

/** `type` 0 is WeChat change, 1 Alipay. */
export const dayLimit = (type = 0) => ({ current_count: 10, total_count: 10, max_fee: 5000, type });

export const limitText = '该账号今日提现次数已达上限';

/** The person has done what the check asked for, at each of their venues. */
export function clearObstacle(world: World, user: number, obstacle: Payout['obstacle']) {
  for (const { id, staff } of world.venues) {
    const payout = payoutOf(world, id);
    if (payout.obstacle === obstacle && staff.some((one) => one.user === user)) payout.obstacle = 'none';
  }
}
