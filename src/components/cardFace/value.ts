import { toYuan, toYuanWithFen } from 'kovan-util/money';
import { cardKinds, type MemberCard } from '@/stores/members/vipSettingService';
import { _isAvailableDiscount, type CardRules, getDiscountDesc, kindOf, toNumber } from './wording';

/**
 * A string and its style: `figure` is large type in the font for numbers, `headline` is large type, `note` is
 * small type.
 */
export type Phrase = [text: string, look?: 'figure' | 'headline' | 'note'];

export interface CardValue {
  item: CardRules & Pick<MemberCard, 'usable_count' | 'reduce_money'>;
  /** The card's balance or face value, in fen. */
  money?: number | string;
  moneyTxt?: string;
  /** Percentage of the price that the cardholder pays. */
  discount?: number | string;
  /** Shows the card as the venue sees it: with both money and discount, even if it has only one of them. */
  isClientB?: boolean;
  /** Shows the money even on a card that only gives a discount. */
  forceShowMoney?: boolean;
}

function discountPhrases({ discount = 100, isClientB }: CardValue): Phrase[] {
  const text = String(getDiscountDesc(discount, isClientB));
  if (_isAvailableDiscount(discount)) return [['订场'], [text, 'figure'], ['折']];
  return text === '免费' ? [['订场免费', 'headline']] : [[`订场${text}`]];
}

function benefitPhrases(value: CardValue, kind: number): Phrase[] {
  const left = toNumber(value.item.usable_count);
  const times: Phrase[] = left > 0 ? [[`x ${left}次`]] : [];
  if (kind === cardKinds.memberPrices) return [['优惠卡']];
  if (kind !== cardKinds.stored) return [...discountPhrases(value), ...times];
  if (left > 0) return [[`立减${toYuan(value.item.reduce_money)}元`], ...times];
  return value.isClientB ? discountPhrases(value) : [];
}

function limit({ limit_mode, limit_order = 1, limit_type }: CardRules) {
  const span = Number(limit_mode) ? '共可使用' : '限每天使用';
  return `(${span}${limit_order}次，仅用于${Number(limit_type) ? '人次场' : '小时场'})`;
}

/** Returns what a card is worth to its holder: the money on it and its discount on bookings. */
export function valuePhrases(value: CardValue): Phrase[] {
  const { item, moneyTxt = '余额', isClientB, forceShowMoney } = value;
  const kind = kindOf(item);
  if (kind === cardKinds.season)
    return [
      ['订场免费', 'headline'],
      [limit(item), 'note'],
    ];
  const more = benefitPhrases(value, kind);
  if (kind === cardKinds.discount && !isClientB && !forceShowMoney) return more;
  const money: Phrase[] = [[moneyTxt], [`¥${toYuanWithFen(value.money)}`, 'figure']];
  return more.length ? [...money, ['+'], ...more] : money;
}
