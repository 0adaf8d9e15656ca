import { toYuanWithFen } from 'kovan-util/money';
import { cardKinds, type MemberCard } from '@/stores/members/vipSettingService';

/** A `figure` is set large in the figures' font, a `headline` large in words, a `note` small. */
export type Piece = [text: string, look?: 'figure' | 'headline' | 'note'];

function discount(percent: number): Piece[] {
  if (percent >= 100) return [['订场不打折']];
  return percent > 0 ? [['订场'], [`${percent / 10}`, 'figure'], ['折']] : [['订场免费', 'headline']];
}

function benefit(card: MemberCard, kind: number): Piece[] {
  const left = Number(card.usable_count ?? 0);
  const times: Piece[] = left > 0 ? [[`x ${left}次`]] : [];
  if (kind === cardKinds.memberPrices) return [['优惠卡']];
  if (kind !== cardKinds.stored) return [...discount(Number(card.discount_rate ?? 100)), ...times];
  const yuan = Math.trunc(Number(card.reduce_money ?? 0) / 100);
  return left > 0 ? [[`立减${yuan}元`], ...times] : [];
}

function limit({ limit_mode, limit_order = 1, limit_type }: MemberCard) {
  const span = Number(limit_mode) ? '共可使用' : '限每天使用';
  return `(${span}${limit_order}次，仅用于${Number(limit_type) ? '人次场' : '小时场'})`;
}

export const kindOf = (card: MemberCard) => Number(card.card_type ?? cardKinds.stored);

/** What a card is worth to its holder: the money on it, and what it takes off a booking. */
export function worthOf(card: MemberCard): Piece[] {
  const kind = kindOf(card);
  if (kind === cardKinds.season)
    return [
      ['订场免费', 'headline'],
      [limit(card), 'note'],
    ];
  const more = benefit(card, kind);
  if (kind === cardKinds.discount) return more;
  const money: Piece[] = [['余额'], [`¥${toYuanWithFen(card.balance ?? 0)}`, 'figure']];
  return more.length ? [...money, ['+'], ...more] : money;
}
