import { rootStore } from 'kovan-state/rootStore';
import { isZero, timeIn } from 'kovan-util/date';
import { BILL_CANCEL } from '@/stores/orders/codes';
import type { BillRecord } from '@/stores/orders/types';
import type { CardSale } from '@/stores/payments/paymentService';

type Named = Pick<BillRecord, 'username' | 'vip_name' | 'user_mobile'>;

/** Whose order it is: the account, and behind it the name by which the venue knows the member. */
export function renderName({ username, vip_name, user_mobile }: Named): string {
  if (!vip_name) return username || `用户${(user_mobile ?? '').slice(-4)}`;
  return !username || username === vip_name ? vip_name : `${username}(${vip_name})`;
}

/** When and where. */
export const periodLine = (bill: BillRecord): string => {
  const grounds = Array.isArray(bill.ground_names) ? bill.ground_names.join('、') : '';
  return `${rootStore.bill.billDateText(bill)}\u2002${grounds}`;
};

/** A venue that is paid by monthly statement sees what was traded, not what it is credited. */
export const isTraded = (money: number | null | undefined): money is number =>
  rootStore.ai.isAi && money !== undefined && money !== null;

/** What an order's row says of its money: what came of it through the platform, or else what it costs. */
export function sumOf(bill: BillRecord, credited: number | undefined, name: string): [string, number?] {
  const { money, cost, paid_time, bill_status } = bill;
  const [label, fen] = isTraded(money) ? ['交易金额', money] : [name, credited];
  if (Number(fen) || bill_status === BILL_CANCEL) return [label, fen];
  return [isZero(paid_time) ? '未收款' : '订单金额', cost];
}

export const minuteText = (time?: string) => timeIn('YYYY.MM.DD HH:mm', time);

/** What a sold card got, in fen: its price and the gift on top of it. */
export const faceValueOf = ({ fee, recharge_present }: Pick<CardSale, 'fee' | 'recharge_present'>) =>
  (Number(fee) || 0) + (Number(recharge_present) || 0);
