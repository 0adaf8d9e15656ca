import { toYuanWithFen, typedFen } from 'kovan-util/money';
import { type CardKind, type DisableTime, type DiscountPriceRow, listOf } from './cardKind';

/** A price row while it is edited. Only what was typed in this form is converted when it is sent. */
export interface PriceRow extends DiscountPriceRow {
  /** Yuan for a member price, else percent. */
  typed?: string;
}

type Amount = 'face_value' | 'sale_price' | 'balance';

/** A kind of card, or a card that is set for a member, while it is edited. Amounts are texts in yuan. */
export type CardForm = Omit<CardKind, Amount | 'discount_desc' | 'disable_time'> &
  Record<Amount, string> & { discount_desc: PriceRow[]; disable_time: DisableTime[] };

/** The rights of a card that is held, while they are edited. */
export interface RightsForm {
  valid_time_end: string;
  limit_order: number;
  /** Yuan. */
  balance: string;
  is_auto_disable: number;
  is_recharge: number;
  discount_desc: PriceRow[];
  remark: string;
}

const blankForm = (): CardForm => ({
  valid_sn: 0,
  card_type: 1,
  card_name: '',
  status: 'off',
  sale_count: 0,
  created_time: '',
  face_value: '',
  sale_price: '',
  balance: '',
  discount: '',
  discount_mode: '',
  discount_desc: [],
  valid_month: '',
  valid_time_end: '',
  recharge_time: '',
  valid_holiday: 1,
  disable_time: [],
  limit_order: 1,
  limit_mode: 0,
  limit_type: 0,
  allow_other: 0,
  allow_other_desc: '',
  is_auto_disable: 0,
  is_recharge: 0,
});

const amounts = ['face_value', 'sale_price', 'balance'];
const texts = ['card_name', 'status', 'created_time', 'valid_time_end', 'recharge_time', 'allow_other_desc'];
const lists = ['discount_desc', 'disable_time'];

/** Numbers may come as texts. Lists are copied: the record may be on show elsewhere. */
function readField(name: string, value: any) {
  if (lists.includes(name)) return listOf<object>(value).map((row) => ({ ...row }));
  if (amounts.includes(name)) return toYuanWithFen(value);
  return texts.includes(name) ? String(value) : Number(value);
}

export function formOf(kind: Partial<CardKind> = {}): CardForm {
  const blank = blankForm();
  const given = Object.entries(kind).filter(([name, value]) => name in blank && (value ?? '') !== '');
  return { ...blank, ...Object.fromEntries(given.map(([name, value]) => [name, readField(name, value)])) };
}

type Mode = number | string | undefined;

export const isDiscountMode = (discount_mode: Mode) => Number(discount_mode) > 0;

/** The `new_price` that a row is sent with; NaN where it is wrong. */
export function priceOf({ typed, new_price }: PriceRow, mode: Mode): number {
  if (typed === undefined) return Number(new_price ?? 0);
  if (!typed.trim()) return 0;
  if (!isDiscountMode(mode)) return typedFen(typed);
  return /^[+-]?\d+\.?$/.test(typed.trim()) ? Number(typed) : Number.NaN;
}

/** What the input of a row shows. */
export function priceText({ typed, new_price }: PriceRow, mode: Mode): string {
  if (typed !== undefined) return typed;
  if (!Number(new_price)) return '';
  return isDiscountMode(mode) ? String(new_price) : toYuanWithFen(new_price);
}

/** What to tell when one of the rows is wrong. */
export const priceFault = (rows: PriceRow[], mode: Mode): string | undefined =>
  rows.every((row) => Number.isSafeInteger(priceOf(row, mode)))
    ? undefined
    : `请填写正确的${isDiscountMode(mode) ? '订场折扣' : '会员价'}`;
