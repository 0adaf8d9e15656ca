/*
 * Composes the sentences that explain a membership card, from what it grants to the one-line
 * summary of a purchase. The card's rules and the player's card are separate records, and the
 * latter defaults to an empty one, so that rules can be described on their own. Numeric fields may
 * also be strings, which is why they are converted before they are compared.
 */
import { toYuan, toYuanWithFen } from 'kovan-util/money';
import { getWeekDayStrArr } from 'kovan-util/weekUtil';
import { listOf } from '@/stores/members/cardKind';
import { cardKinds } from '@/stores/members/vipSettingService';
import {
  type CardRules,
  getDiscountText,
  getPriceLabels,
  isValueCard,
  kindOf,
  type PlayerCard,
  toNumber,
} from './wording';

/**
 * Reads `max_count`, the number that the sentences name, and not `usable_count`, which `usageOf`
 * reports as the bookings that remain.
 */
const hasLimitedUses = (card: PlayerCard) => toNumber(card.max_count) > 0;

function grantText(rules: CardRules, card: PlayerCard): string {
  const kind = kindOf(rules);
  const discount = getDiscountText(rules.discount);
  // The order of these checks matters: member prices come before counted uses, and counted uses
  // before the plain sentence for a stored-value card.
  if (kind === cardKinds.memberPrices) return '可用该卡支付及享受以下优惠：';
  if (hasLimitedUses(card)) {
    const each = isValueCard(card) ? `立减${toYuan(card.reduce_money)}元` : discount;
    return `可用该卡支付，并享有${card.max_count}次订场${each}的优惠`;
  }
  if (kind === cardKinds.stored) return '可用该卡支付';
  // The discount is the percentage that is still paid: 85 reads 8.5折, and 0 makes bookings free.
  if (!toNumber(rules.discount)) return '订场免费';
  return toNumber(rules.face_value)
    ? `可用该卡支付，其中订场费用享有${discount}优惠`
    : `订场费用可享${discount}优惠`;
}

export const rightsOf = (rules: CardRules, card: PlayerCard = {}): string =>
  `在会员卡有效期内，在该会员卡所在的场馆订场，${grantText(rules, card)}`;

export function remarkOf(rules: CardRules, card: PlayerCard = {}): string {
  const kind = kindOf(rules);
  const alone = '注：该卡不可与其他会员卡共同使用';
  if (hasLimitedUses(card))
    return isValueCard(card)
      ? '注：该卡可与其他会员卡共同使用，当卡内余额为0元且立减优惠次数同时为0时，该卡自动失效'
      : `${alone}，当卡内余额为0元且折扣优惠次数同时为0时，该卡自动失效`;
  if (kind === cardKinds.stored) return '注：卡内余额为0元时，该卡自动失效';
  // A card of kind `storedDiscount` never gets the sentence on expiry here, even with a positive
  // `face_value` and `is_auto_disable` set.
  const expiresWhenEmpty =
    kind !== cardKinds.storedDiscount && toNumber(rules.face_value) > 0 && toNumber(rules.is_auto_disable);
  return expiresWhenEmpty ? `${alone}，当卡内余额为0元时，该卡自动失效；` : alone;
}

/**
 * Returns each of the venue's prices, and what the cardholder pays instead. The list is empty unless the
 * card's kind is `memberPrices`.
 */
export function pricesOf(rules: CardRules): [usual: string, reduced: string][] {
  if (kindOf(rules) !== cardKinds.memberPrices) return [];
  const rows = listOf(rules.discount_desc);
  // `at` indexes both the labels and `rows`, so `getPriceLabels` has to keep the order and number
  // of the rows.
  return getPriceLabels(rows).map((label, at) => {
    const { org_price, new_price } = rows[at];
    const price = toNumber(new_price);
    // A `new_price` of 0 means no reduction: 100% in percentage mode, otherwise the usual price. A
    // negative one means free in both modes.
    const [name, value] = toNumber(rules.discount_mode)
      ? ['会员折扣', `${price || 100}%`]
      : ['会员价', `${toYuanWithFen(price || org_price)}元`];
    return [`${label}：${toYuanWithFen(org_price)}元`, `${name}：${price < 0 ? '免费' : value}`];
  });
}

export interface Usage {
  /** When the card can't be used. */
  periods: [days: string, hours: string][];
  lines: string[];
}

function otherGoodsText({ allow_other, allow_other_desc }: CardRules): string {
  if (!toNumber(allow_other)) return '不可购买场馆内其他商品';
  return `可购买场馆内其他商品${allow_other_desc ? `: ${allow_other_desc}` : ''}`;
}

/** Returns the card's usage rules, or `undefined` if it only gives a discount and is valid at all times. */
export function usageOf(rules: CardRules, card: PlayerCard = {}): Usage | undefined {
  // Periods that arrive as JSON text count only if their `status` is positive. Those in an array
  // are taken as they are.
  const isText = typeof rules.disable_time === 'string';
  const cardPeriods = listOf(rules.disable_time).filter(({ status }) => !isText || toNumber(status) > 0);
  // Only a season card adds the periods from the player's card; other kinds ignore that list.
  const closedPeriods = kindOf(rules) === cardKinds.season ? (card.disable_time_list ?? []) : [];
  const periods = [...cardPeriods, ...closedPeriods].map(
    ({ weeks, time_start, time_end }): [string, string] => [
      `周${getWeekDayStrArr(weeks).join('、')} `,
      `${time_start}-${time_end}`,
    ],
  );
  const hasMoney = toNumber(rules.face_value) > 0;
  const isFree = toNumber(rules.discount) === 0;
  if (!periods.length && !hasMoney && !isFree) return undefined;

  const lines: string[] = [];
  // A free card with bookings left shows their number instead of the line on other goods, even if
  // it has a face value.
  if (isFree && toNumber(card.usable_count) > 0) lines.push(`订场次数：剩余可订场${card.usable_count}次`);
  else if (hasMoney) lines.push(otherGoodsText(rules));
  if (toNumber(rules.is_recharge) > 0) lines.push('允许会员卡进行充值');
  return { periods, lines };
}

/** Describes in one line what the player bought: the card's face value and its discount. */
export function productOf(card: PlayerCard): string {
  // A missing rate counts as 100, which means no discount.
  const rate = Number(card.discount_rate ?? 100);
  const money = toNumber(card.face_value) > 0 ? `面值¥${toYuanWithFen(card.face_value)}` : '';
  // The plus sign needs both money and a discount: 50000 fen at a rate of 80 gives 面值¥500.00 +
  // 订场8折.
  const face = money && rate < 100 ? `${money} + ` : money;
  if (hasLimitedUses(card)) {
    const each = isValueCard(card) ? `立减${toYuan(card.reduce_money)}元` : `订场${rate / 10}折`;
    return `${face}(${each} x ${card.max_count}次)`;
  }
  return rate >= 100 ? face : `${face}订场${rate ? `${rate / 10}折` : '免费'}`;
}
