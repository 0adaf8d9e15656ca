import { toYuan, toYuanWithFen } from 'kovan-util/money';
import { cardKinds, type MemberCard } from '@/stores/members/vipSettingService';
import { _isAvailableDiscount, type CardRules, getDiscountDesc, kindOf, numberOf } from './wording';

/** A `figure` is set large in the figures' font, a `headline` large in words, a `note` small. */
export type Phrase = [text: string, look?: 'figure' | 'headline' | 'note'];

export interface Worth {
  item: CardRules & Pick<MemberCard, 'usable_count' | 'reduce_money'>;
  /** Fen. */
  money?: number | string;
  moneyTxt?: string;
  /** Percent of the price that is paid. */
  discount?: number | string;
  /** As the venue sees a card: money and discount both, also where it has none. */
  isClientB?: boolean;
  /** The money also on a card that only gives a discount. */
  forceShowMoney?: boolean;
}

function discountOf({ discount = 100, isClientB }: Worth): Phrase[] {
  const text = String(getDiscountDesc(discount, isClientB));
  if (_isAvailableDiscount(discount)) return [['订场'], [text, 'figure'], ['折']];
  return text === '免费' ? [['订场免费', 'headline']] : [[`订场${text}`]];
}

function benefit(worth: Worth, kind: number): Phrase[] {
  const left = numberOf(worth.item.usable_count);
  const times: Phrase[] = left > 0 ? [[`x ${left}次`]] : [];
  if (kind === cardKinds.memberPrices) return [['优惠卡']];
  if (kind !== cardKinds.stored) return [...discountOf(worth), ...times];
  if (left > 0) return [[`立减${toYuan(worth.item.reduce_money)}元`], ...times];
  return worth.isClientB ? discountOf(worth) : [];
}

function limit({ limit_mode, limit_order = 1, limit_type }: CardRules) {
  const span = Number(limit_mode) ? '共可使用' : '限每天使用';
  return `(${span}${limit_order}次，仅用于${Number(limit_type) ? '人次场' : '小时场'})`;
}

/** What a card is worth to its holder: the money on it, and what it takes off a booking. */
export function worthOf(worth: Worth): Phrase[] {
  const { item, moneyTxt = '余额', isClientB, forceShowMoney } = worth;
  const kind = kindOf(item);
  if (kind === cardKinds.season)
    return [
      ['订场免费', 'headline'],
      [limit(item), 'note'],
    ];
  const more = benefit(worth, kind);
  if (kind === cardKinds.discount && !isClientB && !forceShowMoney) return more;
  const money: Phrase[] = [[moneyTxt], [`¥${toYuanWithFen(worth.money)}`, 'figure']];
  return more.length ? [...money, ['+'], ...more] : money;
}
