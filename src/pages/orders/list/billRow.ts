import { rootStore } from 'kovan-state/rootStore';
import { formatTime, isZero } from 'kovan-util/date';
import { BILL_CANCEL } from '@/stores/orders/codes';
import type { BillRecord } from '@/stores/orders/types';
import type { CardSale } from '@/stores/payments/paymentService';

type NameFields = Pick<BillRecord, 'username' | 'vip_name' | 'user_mobile'>;

/**
 * Returns the player's name for an order: the account's name and, in brackets, the name that the venue has
 * given the member.
 */
export function renderName({ username, vip_name, user_mobile }: NameFields): string {
  if (!vip_name) return username || `用户${(user_mobile ?? '').slice(-4)}`;
  return !username || username === vip_name ? vip_name : `${username}(${vip_name})`;
}

/** Returns an order's time and courts, in one line. */
export const periodLine = (bill: BillRecord): string => {
  const grounds = Array.isArray(bill.ground_names) ? bill.ground_names.join('、') : '';
  return `${rootStore.bill.billDateText(bill)}\u2002${grounds}`;
};

/**
 * Whether to show the transaction amount `money` instead of the credited amount: only for venues that are
 * paid by monthly statement.
 */
export const showsTransactionAmount = (money: number | null | undefined): money is number =>
  rootStore.ai.isAi && money !== undefined && money !== null;

/**
 * Returns the label and amount for an order's row: the transaction amount if the venue's orders show it,
 * otherwise `credited` with the label `name`.
 *
 * If that amount is 0 and the order isn't cancelled, returns the order's price instead.
 */
export function rowAmountOf(bill: BillRecord, credited: number | undefined, name: string): [string, number?] {
  const { money, cost, paid_time, bill_status } = bill;
  const [label, fen] = showsTransactionAmount(money) ? ['交易金额', money] : [name, credited];
  if (Number(fen) || bill_status === BILL_CANCEL) return [label, fen];
  return [isZero(paid_time) ? '未收款' : '订单金额', cost];
}

export const dateTimeText = (time?: string) => formatTime('YYYY.MM.DD HH:mm', time);

/** Returns the value of a sold card, in fen: its price plus the bonus. */
export const faceValueOf = ({ fee, recharge_present }: Pick<CardSale, 'fee' | 'recharge_present'>) =>
  (Number(fee) || 0) + (Number(recharge_present) || 0);
