import { isSettledAsAI } from 'kovan-stadium/venue/modes';
import { payoutMethods, settleTypes } from '../../../src/stores/finance/codes';
import { perWorld, type World } from '../../world';

/**
 * Ways to pay a venue, by `settle_type`. `name` is the option in the sandbox's panel, `method` the value for
 * the home screen's card.
 */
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

const defaultSettleTypes: Record<number, number> = { 101: settleTypes.aiMonth, 102: settleTypes.bank };

export const defaultSettleTypeOf = (venue: number) => defaultSettleTypes[venue] ?? settleTypes.wechat;

const payouts = perWorld(() => new Map<number, Payout>());

/**
 * Returns how a venue is paid, and what blocks its next transfer. Change the returned object to change
 * either.
 */
export function payoutOf(world: World, venue: number): Payout {
  const all = payouts(world);
  if (!all.has(venue)) all.set(venue, { settle_type: defaultSettleTypeOf(venue), obstacle: 'none' });
  return all.get(venue)!;
}

/**
 * Whether the home screen shows the venue's income like an AI venue's. That depends on how it is paid, not on
 * its equipment.
 */
export const isPaidAsAI = (world: World, venue: number) =>
  isSettledAsAI(payoutKinds[payoutOf(world, venue).settle_type]!.method);

/** Withdrawals that managers have made from a venue's account before its next transfer. */
export const withdrawalsOf = perWorld((): { stadium_id: number; fen: number; created_time: string }[] => []);

/**
 * Returns the details of a daily withdrawal limit that is used up. `type` is 0 for the WeChat balance (微信零钱)
 * and 1 for Alipay.
 */
export const dayLimit = (type = 0) => ({ current_count: 10, total_count: 10, max_fee: 5000, type });

export const limitText = '该账号今日提现次数已达上限';

/**
 * Removes an obstacle at all venues of a user. Call it when the user has done what the obstacle's dialog asks
 * for.
 */
export function clearObstacle(world: World, user: number, obstacle: Payout['obstacle']) {
  for (const { id, staff } of world.venues) {
    const payout = payoutOf(world, id);
    if (payout.obstacle === obstacle && staff.some((one) => one.user === user)) payout.obstacle = 'none';
  }
}
