/*
 * Draws the rows of the order and payment lists, all on top of `TwoLineRow`. `orderRow` makes the
 * two variants for bookings; card sales and purchases at the venue have records of another shape
 * and so get components of their own. Whichever it is, a tap opens the order's page through
 * `billDetail` with the item's id and the list's `params`.
 */
import { rootStore } from 'kovan-state/rootStore';
import { isZero } from 'kovan-util/date';
import { phoneText } from 'kovan-util/phone';
import { RowAmount, TwoLineRow } from '@/components/list/TwoLineRow';
import { AGNET } from '@/stores/orders/codes';
import type { BillRecord } from '@/stores/orders/types';
import type { CardSale } from '@/stores/payments/paymentService';
import { payTextWith } from '@/stores/payments/payText';
import { dateTimeText, faceValueOf } from '../list/billRow';
import { PeriodTitle } from '../list/PeriodTitle';

/**
 * Fields of a booking that can serve as its amount. The list picks one, so the same order can show
 * `settle` in one list and `cost` in another.
 */
export type AmountField = 'cost' | 'fee' | 'settle' | 'add_earning';

export interface ListRowProps<Item> {
  item: Item;
  /**
   * Only the rows made by `orderRow` use this. `CardSaleItem` and `VipCardInnerPayItem` show `fee`
   * whatever the list asks for.
   */
  amount: AmountField;
  /** Parameters for the order's page. */
  params?: object;
}

/** A purchase at the venue, paid with a membership card. */
interface InnerPayment extends Pick<BillRecord, 'id' | 'created_time' | 'channel_code' | 'deal_by'> {
  payment_desc?: string;
  paid_at?: string;
  fee?: number;
}

/** Returns the payment status. It is red if staff made the booking and the payment is still outstanding. */
function payNote({ channel_name, channel_code, deal_by }: Partial<BillRecord>, paidTime?: string) {
  const isPaid = !isZero(paidTime);
  return {
    note: payTextWith(channel_name, channel_code, isPaid),
    noteColor: Number(deal_by) === AGNET && !isPaid ? 'danger' : undefined,
  };
}

/**
 * Call this at module level only: each call returns a new component type, so a call during
 * rendering would remount the rows.
 */
const orderRow =
  (valueFirst: boolean) =>
  ({ item, amount, params }: ListRowProps<BillRecord>) => (
    <TwoLineRow
      title={<PeriodTitle bill={item} />}
      detail={dateTimeText(item.created_time)}
      value={<RowAmount fen={Number(item[amount])} />}
      valueFirst={valueFirst}
      {...payNote(item, item.paid_time)}
      onPress={rootStore.billCustom.billDetail(item.id, params)}
    />
  );

export const PagedBillListItem = orderRow(false);
export const AmountFirstItem = orderRow(true);

export const VipCardInnerPayItem = ({ item, params }: ListRowProps<InnerPayment>) => (
  <TwoLineRow
    title={item.payment_desc}
    detail={dateTimeText(item.created_time)}
    value={<RowAmount fen={item.fee} />}
    {...payNote({ channel_code: item.channel_code, deal_by: item.deal_by }, item.paid_at)}
    onPress={rootStore.billCustom.billDetail(item.id, params)}
  />
);

export function CardSaleItem({ item, params }: ListRowProps<CardSale>) {
  // Spreading the name splits it by code points, so cutting it to 8 can't halve an emoji or a rare
  // character. `trim` drops the two separating spaces if the name or the phone number is empty.
  return (
    <TwoLineRow
      title={`${[...(item.username ?? '')].slice(0, 8).join('')}  ${phoneText(item.mobile)}`.trim()}
      detail={<RowAmount label="面值：" color="brandText" fen={faceValueOf(item)} />}
      note={dateTimeText(item.paid_at)}
      value={<RowAmount label="售价：" fen={Number(item.fee) || 0} />}
      onPress={rootStore.billCustom.billDetail(item.id, params)}
    />
  );
}
