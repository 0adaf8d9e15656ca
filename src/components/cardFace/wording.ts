import { dayjs, now, today } from 'kovan-util/clock';
import { dottedDate, isZero } from 'kovan-util/date';
import { numToChinese } from 'kovan-util/numerals';
import { toJson } from 'kovan-util/tools';
import type { DisableTime } from '@/stores/members/cardKind';
import { hasNoEndDate, isValidForever } from '@/stores/members/validity';
import { cardKinds, type MemberCard } from '@/stores/members/vipSettingService';

/** The servers send numbers either as numbers or as strings. */
type NumberLike = number | string;
type Flag = NumberLike | boolean;

export interface RulePrice {
  /** 0: price per hour, 1: price per person. */
  mode?: NumberLike;
  org_price?: NumberLike;
  /**
   * In fen if the card's `discount_mode` is 0, otherwise the percentage of `org_price` that is paid. 0 means
   * no reduction; a negative value means free of charge.
   */
  new_price?: NumberLike | null;
}

/**
 * The fields of a card's rules that the UI uses. They are either the rules of a card on sale, or those under
 * which a player's card was bought.
 */
export interface CardRules {
  card_name?: string;
  card_type?: NumberLike;
  face_value?: NumberLike;
  sale_price?: NumberLike;
  discount?: NumberLike;
  discount_mode?: NumberLike;
  /**
   * The venue's prices, and what cardholders pay instead. Like `disable_time`, either a list or that list as
   * a JSON string.
   */
  discount_desc?: RulePrice[] | string | null;
  disable_time?: DisableTime[] | string | null;
  valid_month?: NumberLike;
  expired_str?: string;
  limit_order?: NumberLike;
  limit_mode?: NumberLike;
  limit_type?: NumberLike;
  allow_other?: Flag;
  allow_other_desc?: string;
  is_auto_disable?: Flag;
  is_recharge?: Flag;
}

/**
 * The fields of a player's card that the UI uses in addition to its `CardRules`. For a card on sale, only
 * `disable_time_list` is set: the periods in which the venue is closed.
 */
export type PlayerCard = Partial<MemberCard> & { disable_time_list?: DisableTime[] };

/** Converts `value` to a number. A missing or invalid value becomes 0. */
export const toNumber = (value: unknown): number => Number(value) || 0;

export const kindOf = (card: Pick<CardRules, 'card_type'>) => Number(card.card_type ?? cardKinds.stored);

/**
 * Returns the rules under which a card was bought. If `recharge_rule_info` is missing or empty, reads them
 * from the JSON text in `recharge_rule`.
 */
export function getRules(card?: PlayerCard | null): CardRules {
  const { recharge_rule_info: info, recharge_rule } = card ?? {};
  const rules = info && Object.keys(info).length ? info : toJson(recharge_rule, {});
  return typeof rules === 'object' ? rules : {};
}

export const isValueCard = (card?: Pick<CardRules, 'card_type'> | null): boolean =>
  Number(card?.card_type) === cardKinds.stored;

export const _isAvailableDiscount = (percent?: NumberLike): boolean =>
  Number(percent) > 0 && Number(percent) < 100;
export const isAvailableDiscount = (card?: Pick<CardRules, 'discount'> | null): boolean =>
  _isAvailableDiscount(card?.discount);

export function getExpiredTime(card: PlayerCard): string {
  if (isValidForever(card)) return '永久有效';
  const start = dottedDate(isZero(card.recharge_time) ? today() : card.recharge_time);
  return `${start} — ${dottedDate(card.valid_time_end)}`;
}

/**
 * Returns the expiry warning for a card in its last seven days, otherwise ''. A card that expires today has
 * one day left.
 */
export function getExpiryTip(card: PlayerCard): string {
  const end = dayjs(card.valid_time_end);
  if (hasNoEndDate(card) || end.isBefore(now(), 'day')) return '';
  const days = end.diff(now(), 'day');
  return days <= 6 ? `还有${days + 1}天过期` : '';
}

/**
 * Returns how long a card is valid after its purchase. The default texts end with a space, which separates
 * them from any text that follows.
 */
export function getExpiredMonth({ expired_str, valid_month }: CardRules): string {
  if (expired_str) return expired_str;
  return Number(valid_month) ? `自购卡日起${valid_month}个月有效 ` : '自购卡日起长期有效 ';
}

export const getCN = (count: number): string => (count > 0 ? numToChinese(count) : '');

/**
 * Returns a label for each price, such as "时段价格一" or "人次价格一". Prices per hour and prices per person are
 * numbered separately.
 */
export const getPriceLabels = (rows: RulePrice[]): string[] =>
  rows.map(({ mode }, at) => {
    const count = rows.slice(0, at + 1).filter((row) => !toNumber(row.mode) === !toNumber(mode)).length;
    return `${toNumber(mode) ? '人次价格' : '时段价格'}${getCN(count)}`;
  });

const endsWhenEmpty = '有效期内，卡内余额为0元时自动失效';
const sentences: Record<number, [usual: string, autoDisabled?: string]> = {
  [cardKinds.stored]: [endsWhenEmpty],
  [cardKinds.discount]: ['有效期内，享有订场折扣优惠'],
  [cardKinds.storedDiscount]: ['有效期内，卡内余额为0时可继续享有订场折扣优惠', endsWhenEmpty],
  [cardKinds.season]: ['有效期内，订场免费'],
  [cardKinds.memberPrices]: ['有效期内，卡内余额为0时可继续享有订场优惠', endsWhenEmpty],
};

/** Returns what a card of this kind grants, in one line. */
export function getCardDesc(
  kind: NumberLike | undefined,
  prefix = '',
  card?: Pick<CardRules, 'is_auto_disable'>,
) {
  const [usual, autoDisabled = usual] = sentences[Number(kind)] ?? [];
  return usual ? prefix + (toNumber(card?.is_auto_disable) ? autoDisabled : usual) : '';
}

/** Returns a discount as text, or as a number to which the caller has to add "折". */
export function getDiscountDesc(percent: NumberLike | undefined, isClientB = false): string | number {
  const paidPercent = toNumber(percent);
  if (paidPercent === 0) return isClientB ? '0折' : '免费';
  return paidPercent >= 100 ? '不打折' : paidPercent / 10;
}

/** Returns a discount as "8.5折", "0折" or "不打折". */
export const getDiscountText = (percent?: NumberLike): string =>
  getDiscountDesc(percent, true) + (_isAvailableDiscount(percent) ? '折' : '');

/**
 * Returns the period in which a card is valid, and what the card grants. If its number of reductions is
 * limited, returns just the period: the text about what a card grants also says when it expires, and such a
 * card expires by other rules.
 */
export const getValidityLine = (card: PlayerCard): string =>
  getExpiredTime(card) + (toNumber(card.max_count) > 0 ? '' : getCardDesc(card.card_type, ' | ', card));
