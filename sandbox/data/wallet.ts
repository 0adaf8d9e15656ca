import { now } from 'kovan-util/clock';
import { stamp } from '../replies';
import type { SandboxUser } from '../types';
import { part, type World } from '../world';

/** One movement of a manager's own money. It belongs to the person, and shows in each of his venues. */
export interface WalletTrade {
  id: number;
  user_id: number;
  /** 1 payment, 3 cancellation, 5 recharge, 12 withdrawal. */
  type: number;
  /** 1 in, -1 out. */
  op: number;
  fee: number;
  title: string;
  remark: string;
  /** Only "balance" touches the wallet. */
  channel_code: string;
  created_time: string;
}

/** Newest first; those of the wallet come to the balance that `people` begin with. */
const past = [
  [1, 1, -3_650, '短信费', '平台服务', 'balance'],
  [4, 12, -30_000, '余额返还', '返还至微信零钱', 'balance'],
  [9, 1, -29_900, '运维服务', '微信支付', 'wechat_app'],
  [12, 3, 1_250, '短信费退回', '发送失败的短信', 'balance'],
  [20, 5, 50_000, '余额充值', '微信支付', 'balance'],
  [31, 1, -2_600, '短信费', '平台服务', 'balance'],
  [45, 5, 5_000, '充值赠额', '', 'balance'],
  [45, 5, 100_000, '余额充值', '微信支付', 'balance'],
] as const;

export const walletTrades = part(({ users }): WalletTrade[] =>
  users
    .filter(({ present_money }) => present_money)
    .flatMap(({ id: user_id }) =>
      past.map(([daysAgo, type, fen, title, remark, channel_code], at) => ({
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

type Words = Pick<WalletTrade, 'type' | 'title' | 'remark'>;

/** Writes `fen` (negative: paid) into the person's log, for money that went past the wallet. */
export function logTrade(world: World, user: SandboxUser, fen: number, channel_code: string, words: Words) {
  const movement = { op: Math.sign(fen), fee: Math.abs(fen), channel_code, created_time: stamp() };
  walletTrades(world).unshift({ id: world.nextId(), user_id: user.id, ...movement, ...words });
}

/** The one way to change a wallet: its principal, its total and its log together. Negative `fen` leave it. */
export function moveWallet(world: World, user: SandboxUser, fen: number, words: Words) {
  logTrade(world, user, fen, 'balance', words);
  user.withdraw_money = (user.withdraw_money ?? 0) + fen;
  user.balance = (user.balance ?? 0) + fen;
}
