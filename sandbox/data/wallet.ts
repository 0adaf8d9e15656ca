import { now } from 'kovan-util/clock';
import { stamp } from '../replies';
import type { SandboxUser } from '../types';
import { perWorld, type World } from '../world';

/**
 * An entry in a manager's payment log. It belongs to the manager, not to a venue, so all their venues show
 * it.
 */
export interface WalletTrade {
  id: number;
  user_id: number;
  /** 1 payment, 3 cancellation, 5 top-up, 12 withdrawal. */
  type: number;
  /** 1 for money in, -1 for money out. */
  op: number;
  fee: number;
  title: string;
  remark: string;
  /** Only entries with "balance" change the wallet. */
  channel_code: string;
  created_time: string;
}

/**
 * The log before the sandbox started, newest first. The entries with "balance" add up to the initial balance
 * in `people`.
 */
const initialTrades = [
  [1, 1, -3_650, '短信费', '平台服务', 'balance'],
  [4, 12, -30_000, '余额返还', '返还至微信零钱', 'balance'],
  [9, 1, -29_900, '运维服务', '微信支付', 'wechat_app'],
  [12, 3, 1_250, '短信费退回', '发送失败的短信', 'balance'],
  [20, 5, 50_000, '余额充值', '微信支付', 'balance'],
  [31, 1, -2_600, '短信费', '平台服务', 'balance'],
  [45, 5, 5_000, '充值赠额', '', 'balance'],
  [45, 5, 100_000, '余额充值', '微信支付', 'balance'],
] as const;

export const walletTrades = perWorld(({ users }): WalletTrade[] =>
  users
    .filter(({ present_money }) => present_money)
    .flatMap(({ id: user_id }) =>
      initialTrades.map(([daysAgo, type, fen, title, remark, channel_code], at) => ({
        id: 90_000 + user_id * 100 - at,
        user_id,
        type,
        title,
        remark,
        channel_code,
        op: Math.sign(fen),
        fee: Math.abs(fen),
        created_time: stamp(now().subtract(daysAgo, 'day').hour(9).minute(30).second(0)),
      })),
    ),
);

type TradeDetails = Pick<WalletTrade, 'type' | 'title' | 'remark'>;

/** Adds an entry to the user's payment log without changing the wallet. Payments have a negative `fen`. */
export function logTrade(
  world: World,
  user: SandboxUser,
  fen: number,
  channel_code: string,
  details: TradeDetails,
) {
  const movement = { op: Math.sign(fen), fee: Math.abs(fen), channel_code, created_time: stamp() };
  walletTrades(world).unshift({ id: world.nextId(), user_id: user.id, ...movement, ...details });
}

/**
 * Adds `fen` to the wallet's `withdraw_money` and `balance`, and logs the payment. A negative `fen` takes
 * money out. Never change a wallet in any other way.
 */
export function changeWallet(world: World, user: SandboxUser, fen: number, details: TradeDetails) {
  logTrade(world, user, fen, 'balance', details);
  user.withdraw_money = (user.withdraw_money ?? 0) + fen;
  user.balance = (user.balance ?? 0) + fen;
}
