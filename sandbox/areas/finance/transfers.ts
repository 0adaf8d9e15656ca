/*
 * Moves money from venues to their managers, and settles what a venue owes. A request to settle is
 * compared with the open statement, turned into a new record and checked for obstacles, and only
 * then is the record put at the front of the world's settlements. Withdrawals take money out
 * before the next settlement: from the user's wallet, or from the venues' accounts, where
 * `statement` later deducts them. The panel's request changes the stored payout that the other
 * handlers read.
 */
import { today } from 'kovan-util/clock';
import { settleTypes } from '../../../src/stores/finance/codes';
import { changeWallet } from '../../data/wallet';
import { stamp } from '../../replies';
import { type Call, open, Refusal, type Routes, refuse, requireFields } from '../../types';
import {
  accountsOf,
  newSettlement,
  openStatement,
  settlementsOf,
  settlementsOfLastMonth,
} from '../orders/settlements';
import { tally } from '../orders/turnover';
import { wechatOrder } from '../payments';
import { venueOf } from '../venue';
import { payeeOf } from './account';
import { dayLimit, limitText, obstacles, payoutKinds, payoutOf, withdrawalsOf } from './payout';

const payout = (call: Call) => payoutOf(call.world, venueOf(call).id);

/**
 * Only these obstacles stop a transfer with a dialog. `limit` has no entry because it depends on
 * the way of payment and on `is_force`, which `isLimited` handles.
 */
const obstacleDialogs: Record<string, object> = {
  invoice: { code: 0, title: '请先上传发票', content: '上月的结算发票还未上传\n\n上传后即可继续转出' },
  deposit: { code: 1, title: '保证金不足', content: '场馆保证金低于约定金额\n充值后即可继续转出' },
};

/**
 * Returns the record that settling the open statement would create. Refuses requests about another period or
 * amount.
 */
function settlementFromRequest(call: Call) {
  requireFields(call.params, 'date_from', 'date_end', 'earning');
  const { date_from, date_end, earning } = call.params;
  const { settle_start_time, settle_end_time, settle_type } = openStatement(call);
  // The start has to match exactly, so that no time between two settlements is left out, but the
  // end may be earlier than that of the open statement. Comparing the strings works because the
  // times have the same fixed format, with the largest unit first.
  if (date_from !== settle_start_time || date_end > settle_end_time) refuse('该时间段已结算');
  const added = newSettlement(call.world, venueOf(call).id, [date_from, date_end], settle_type);
  // The amount is calculated again for the requested period. If it has changed since the app
  // loaded it, for example through a withdrawal, the manager has to confirm the new one.
  if (Number(earning) !== added.earning) refuse('结算金额已变化，请刷新后重试');
  return added;
}

/**
 * Converts a request of `UnSettlementStore` into one for the open statement. The store sends a month and its
 * amount rounded down to whole yuan, but the exact amount is settled.
 */
function asOpenStatement(call: Call): Call {
  requireFields(call.params, 'date_from', 'date_end', 'earning', 'payee_bank_card_no');
  const { settle_start_time, settle_end_time, pure_earning, settle_type } = openStatement(call);
  // These two are settled by the month without a request from the manager.
  if (settle_type === settleTypes.split || settle_type === settleTypes.aiMonth)
    refuse('该场馆按月结算，无需申请');
  // With 12345 fen open, the store sends 12300, which equals 12345 - 45, and the request goes on
  // with 12345. Any other amount becomes -1, which no positive settlement equals, so that
  // `settlementFromRequest` refuses it with its usual message.
  const isAgreed = Number(call.params.earning) === pure_earning - (pure_earning % 100);
  const earning = isAgreed ? pure_earning : -1;
  return {
    ...call,
    params: { ...call.params, date_from: settle_start_time, date_end: settle_end_time, earning },
  };
}

/**
 * A missing `is_force` gives NaN and "0" gives 0, so both leave the limit in force. Any other
 * number gets past it.
 */
const isLimited = (call: Call) => payout(call).obstacle === 'limit' && !Number(call.params.is_force);

/** Pays the manager the requested amount from `balance`, both in fen. `take` deducts it. */
function withdraw({ user, params }: Call, balance: number, take: (amount: number) => unknown) {
  requireFields(params, 'amount');
  const amount = Number(params.amount);
  if (!user.wechat_openid) refuse('请先绑定微信');
  // Allows 1 to 5000 yuan, both included. `isInteger` also refuses NaN, which would pass both
  // comparisons. All checks come before `take`, so a refused request deducts nothing.
  if (!Number.isInteger(amount) || amount < 100 || amount > 500_000) refuse('参数错误：amount');
  if (amount > balance) refuse('可转出金额不足');
  take(amount);
  return { amount };
}

export const transfers: Routes = {
  'GET settlement-record/check': (call) => {
    // With the `limit` obstacle, this check still returns status 1. The manager learns of the
    // limit only on submitting the transfer.
    const dialog = obstacleDialogs[payout(call).obstacle];
    return dialog ? { status: 0, ...dialog } : { status: 1 };
  },
  'GET settlement-record/pre-add': payeeOf,
  'POST settlement-record/add': (call) => {
    // A `settle_day` marks a request of `UnSettlementStore`, whose month and rounded amount
    // `settlementFromRequest` would refuse without the conversion.
    const added = settlementFromRequest(call.params.settle_day ? asOpenStatement(call) : call);
    const { obstacle, settle_type } = payout(call);
    if (obstacleDialogs[obstacle]) refuse(obstacles[obstacle]);
    if (added.earning <= 0) refuse('暂无入账金额');
    if (settle_type !== settleTypes.wechat) requireFields(call.params, 'payee_name');
    const toAlipay = settle_type === settleTypes.alipay;
    // The daily limit concerns only WeChat and Alipay; bank transfers go through. It is returned
    // as a reply, with `type` 1 for Alipay and 0 for WeChat.
    if ((toAlipay || settle_type === settleTypes.wechat) && isLimited(call))
      return { code: 403, message: limitText, data: dayLimit(Number(toAlipay)) };
    settlementsOf(call.world).unshift(added);
    return added;
  },
  'POST settlement-record/payment': (call) => {
    const added = settlementFromRequest(call);
    // A fee above zero means that the venue has something to pay. The record is added in the
    // callback for the payment, and is already marked as audited.
    if (added.fee <= 0) refuse('暂无支付金额');
    return wechatOrder({ ...call, params: { fee: added.fee } }, () =>
      settlementsOf(call.world).unshift({ ...added, audit_status: 2, audit_time: added.created_time }),
    );
  },

  'POST withdraw/towechat': (call) => {
    requireFields(call.params, 'withdraw_type');
    const { world, user } = call;
    const tradeFields = { type: 12, title: '余额返还', remark: '返还至微信零钱' };
    return withdraw(call, user.withdraw_money ?? 0, (amount) =>
      changeWallet(world, user, -amount, tradeFields),
    );
  },
  'POST withdraw/merchant-towechat': (call) => {
    requireFields(call.params, 'stadium_id', 'is_force');
    if (isLimited(call)) throw new Refusal(limitText, 403, dayLimit());
    const { world, user } = call;
    const accounts = accountsOf(world, user);
    return withdraw(call, tally(accounts, 'balance').fen, (amount) => {
      // Empties the accounts in order until the amount is reached. For 500 fen from balances of
      // 300, 0 and 400, it records 300 for the first venue, nothing for the second and 200 for the
      // third. `withdraw` has already refused amounts above the sum of the balances.
      let rest = amount;
      for (const { stadium_id, balance } of accounts) {
        const fen = Math.min(rest, balance);
        if (fen) withdrawalsOf(world).push({ stadium_id, fen, created_time: stamp() });
        rest -= fen;
      }
    });
  },

  /**
   * Called by the sandbox's panels beside the app. The real servers have no such request. Also reopens what
   * was settled today.
   */
  'POST sandbox/payout': open(({ world, params: { stadium_id, settle_type, obstacle } }) => {
    const { id } = world.venue(stadium_id) ?? refuse('场馆不存在');
    // `hasOwn` refuses names that every object inherits, such as `toString`, which a plain lookup
    // or `in` would accept.
    if (!payoutKinds[settle_type] || !Object.hasOwn(obstacles, obstacle)) refuse('没有这种结算');
    const records = settlementsOf(world);
    const kept = records.filter((one) => one.stadium_id !== id || !one.created_time.startsWith(today()));
    // Changes the array in place, because `settlementsOf` hands the same one to the other
    // handlers. Assigning a new array here would have no effect on them.
    records.splice(0, records.length, ...kept);
    // The obstacle alone would contradict the records, so last month's settlements lose their
    // invoice as well.
    if (obstacle === 'invoice') for (const one of settlementsOfLastMonth(world, id)) one.invoice_status = 0;
    // `settle_type` may arrive as a string. It must be stored as a number, because the other
    // handlers compare it with `===`.
    return Object.assign(payoutOf(world, id), { settle_type: Number(settle_type), obstacle });
  }),
};
