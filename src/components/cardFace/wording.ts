import { dayjs, now, today } from 'kovan-util/clock';
import { dayText, isZero } from 'kovan-util/date';
import { numToChinese } from 'kovan-util/numerals';
import { toJson } from 'kovan-util/tools';
import type { DisableTime } from '@/stores/members/cardKind';
import { isEndless, isForEver } from '@/stores/members/validity';
import { cardKinds, type MemberCard } from '@/stores/members/vipSettingService';

/** The servers send a number now as a number, now as a text. */
type Figure = number | string;
type Flag = Figure | boolean;

export interface RulePrice {
  /** 0 by the hour, 1 by the head. */
  mode?: Figure;
  org_price?: Figure;
  /** Fen or percent, by the card's `discount_mode`; 0 no reduction, below 0 free. */
  new_price?: Figure | null;
}

/** What the views read of a kind of card: one that is on sale, or the one of which a held card was bought. */
export interface CardRules {
  card_name?: string;
  card_type?: Figure;
  face_value?: Figure;
  sale_price?: Figure;
  discount?: Figure;
  discount_mode?: Figure;
  /** Lists, or their JSON texts. */
  discount_desc?: RulePrice[] | string | null;
  disable_time?: DisableTime[] | string | null;
  valid_month?: Figure;
  expired_str?: string;
  limit_order?: Figure;
  limit_mode?: Figure;
  limit_type?: Figure;
  allow_other?: Flag;
  allow_other_desc?: string;
  is_auto_disable?: Flag;
  is_recharge?: Flag;
}

/** What the views read of a held card beside its rules; for a kind on sale just the venue's closed periods. */
export type HeldCard = Partial<MemberCard> & { disable_time_list?: DisableTime[] };

/** What is missing counts as 0. */
export const numberOf = (value: unknown): number => Number(value) || 0;

export const kindOf = (card: Pick<CardRules, 'card_type'>) => Number(card.card_type ?? cardKinds.stored);

/** The rules under which a card was bought. Where they come as a text, an empty record may stand beside it. */
export function getRules(card?: HeldCard | null): CardRules {
  const { recharge_rule_info: info, recharge_rule } = card ?? {};
  const rules = info && Object.keys(info).length ? info : toJson(recharge_rule, {});
  return typeof rules === 'object' ? rules : {};
}

export const isValueCard = (card?: Pick<CardRules, 'card_type'> | null): boolean =>
  Number(card?.card_type) === cardKinds.stored;

export const _isAvailableDiscount = (percent?: Figure): boolean =>
  Number(percent) > 0 && Number(percent) < 100;
export const isAvailableDiscount = (card?: Pick<CardRules, 'discount'> | null): boolean =>
  _isAvailableDiscount(card?.discount);

export function getExpiredTime(card: HeldCard): string {
  if (isForEver(card)) return '永久有效';
  const start = dayText(isZero(card.recharge_time) ? today() : card.recharge_time);
  return `${start} — ${dayText(card.valid_time_end)}`;
}

/** The warning of a card's last week; a card that ends today has one day. */
export function getExpiryTip(card: HeldCard): string {
  const end = dayjs(card.valid_time_end);
  if (isEndless(card) || end.isBefore(now(), 'day')) return '';
  const days = end.diff(now(), 'day');
  return days <= 6 ? `还有${days + 1}天过期` : '';
}

/** Ends with a blank, for what follows it. */
export function getExpiredMonth({ expired_str, valid_month }: CardRules): string {
  if (expired_str) return expired_str;
  return Number(valid_month) ? `自购卡日起${valid_month}个月有效 ` : '自购卡日起长期有效 ';
}

export const getCN = (count: number): string => (count > 0 ? numToChinese(count) : '');

/** "时段价格一", "人次价格一": the rows of each mode are counted apart. */
export const getPriceLabels = (rows: RulePrice[]): string[] =>
  rows.map(({ mode }, at) => {
    const count = rows.slice(0, at + 1).filter((row) => !numberOf(row.mode) === !numberOf(mode)).length;
    return `${numberOf(mode) ? '人次价格' : '时段价格'}${getCN(count)}`;
  });

const endsWhenEmpty = '有效期内，卡内余额为0元时自动失效';
const sentences: Record<number, [usual: string, autoDisabled?: string]> = {
  [cardKinds.stored]: [endsWhenEmpty],
  [cardKinds.discount]: ['有效期内，享有订场折扣优惠'],
  [cardKinds.storedDiscount]: ['有效期内，卡内余额为0时可继续享有订场折扣优惠', endsWhenEmpty],
  [cardKinds.season]: ['有效期内，订场免费'],
  [cardKinds.memberPrices]: ['有效期内，卡内余额为0时可继续享有订场优惠', endsWhenEmpty],
};

/** What a card of that kind grants, in one line. */
export function getCardDesc(
  kind: Figure | undefined,
  prefix = '',
  card?: Pick<CardRules, 'is_auto_disable'>,
) {
  const [usual, autoDisabled = usual] = sentences[Number(kind)] ?? [];
  return usual ? prefix + (numberOf(card?.is_auto_disable) ? autoDisabled : usual) : '';
}

/** A number still needs its "折". */
export function getDiscountDesc(percent: Figure | undefined, isClientB = false): string | number {
  const paid = numberOf(percent);
  if (paid === 0) return isClientB ? '0折' : '免费';
  return paid >= 100 ? '不打折' : paid / 10;
}

/** "8.5折", "0折", "不打折". */
export const getDiscountText = (percent?: Figure): string =>
  getDiscountDesc(percent, true) + (_isAvailableDiscount(percent) ? '折' : '');

/** A card whose reductions are counted ends by rules of its own, which this line doesn't tell. */
export const getValidityLine = (card: HeldCard): string =>
  getExpiredTime(card) + (numberOf(card.max_count) > 0 ? '' : getCardDesc(card.card_type, ' | ', card));
