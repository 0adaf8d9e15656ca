import { toYuanWithFen, typedYuanToFen } from 'kovan-util/money';
import { type CardKind, type DisableTime, type DiscountPriceRow, listOf } from './cardKind';

/**
 * A row in a form's list of prices. Only a price that was typed in this form is converted when the form is
 * submitted; the others are sent as they were loaded.
 */
export interface PriceRow extends DiscountPriceRow {
  /** The price as it was typed: in yuan for a member price, otherwise a percentage. */
  typed?: string;
}

type Amount = 'face_value' | 'sale_price' | 'balance';

/** Form values for a kind of card, or for a card being added for a member. Amounts are strings in yuan. */
export type CardForm = Omit<CardKind, Amount | 'discount_desc' | 'disable_time'> &
  Record<Amount, string> & { discount_desc: PriceRow[]; disable_time: DisableTime[] };

/** Form values for the benefits of a card that a member already has. */
export interface RightsForm {
  valid_time_end: string;
  limit_order: number;
  /** In yuan. */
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

const amountFields = ['face_value', 'sale_price', 'balance'];
const textFields = [
  'card_name',
  'status',
  'created_time',
  'valid_time_end',
  'recharge_time',
  'allow_other_desc',
];
const listFields = ['discount_desc', 'disable_time'];

/**
 * Converts a field of a record for the form. Numbers may arrive as strings. Lists are copied, so that typing
 * in the form doesn't change the record, which may be displayed elsewhere.
 */
function readField(name: string, value: any) {
  if (listFields.includes(name)) return listOf<object>(value).map((row) => ({ ...row }));
  if (amountFields.includes(name)) return toYuanWithFen(value);
  return textFields.includes(name) ? String(value) : Number(value);
}

export function formOf(kind: Partial<CardKind> = {}): CardForm {
  const blank = blankForm();
  const filledEntries = Object.entries(kind).filter(([name, value]) => name in blank && (value ?? '') !== '');
  return {
    ...blank,
    ...Object.fromEntries(filledEntries.map(([name, value]) => [name, readField(name, value)])),
  };
}

type Mode = number | string | undefined;

export const isDiscountMode = (discount_mode: Mode) => Number(discount_mode) > 0;

/** Returns the `new_price` to send for a row, or `NaN` if the typed value is invalid. */
export function priceOf({ typed, new_price }: PriceRow, mode: Mode): number {
  if (typed === undefined) return Number(new_price ?? 0);
  if (!typed.trim()) return 0;
  if (!isDiscountMode(mode)) return typedYuanToFen(typed);
  return /^[+-]?\d+\.?$/.test(typed.trim()) ? Number(typed) : Number.NaN;
}

/** Returns what a row's input shows. */
export function priceText({ typed, new_price }: PriceRow, mode: Mode): string {
  if (typed !== undefined) return typed;
  if (!Number(new_price)) return '';
  return isDiscountMode(mode) ? String(new_price) : toYuanWithFen(new_price);
}

/** Returns the error message if a row is invalid. */
export const priceFault = (rows: PriceRow[], mode: Mode): string | undefined =>
  rows.every((row) => Number.isSafeInteger(priceOf(row, mode)))
    ? undefined
    : `请填写正确的${isDiscountMode(mode) ? '订场折扣' : '会员价'}`;
