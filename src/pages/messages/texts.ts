import { isZero } from 'kovan-util/date';
import { shortYuan } from 'kovan-util/money';
import { formatNumber } from 'kovan-util/number';
import { payTextWith } from '@/stores/payments/payText';

/**
 * Data that comes with a notice's text, such as a player's name and the date of an order. Any field may be
 * missing or have an unexpected type.
 */
export type Extra = Readonly<Record<string, unknown>>;

export const textOf = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

/** Formats an amount in fen as yuan with the unit. Empty if the notice has no amount. */
export const amountOf = (fen: unknown) => textOf(fen) && `${shortYuan(textOf(fen))}元`;

/**
 * Returns a pattern that captures everything up to `word`. Avoids `.*?`, because players choose their own
 * names, and matching several such groups against a crafted name could take minutes.
 */
const captureUntil = (word: string) => `((?:(?!${word}).)*)${word}`;
const maxTextLength = 1000;

const orderPrefix = '^(?:订场订单！|取消订单！)?';
const orderPattern = new RegExp(
  `${orderPrefix}(.*?)(?:（.*?）)?预订了${captureUntil('，')}${captureUntil('支付')}${captureUntil('元。')}`,
  'm',
);
const oldOrderPattern = new RegExp(
  `${orderPrefix}${captureUntil('预定了')}(.*?)(\\d+)-(\\d+)点的(.*)，(.*?)支付 (\\d+)元。`,
  'm',
);

type ParsedOrder = Partial<Record<'username' | 'date_desc' | 'channel_name' | 'cost', string>>;

/** Reads an order's details from a notice's text. Over time, the servers have used two different wordings. */
function parseOrder(content: string): ParsedOrder {
  const text = content.slice(0, maxTextLength);
  const match = orderPattern.exec(text);
  if (match) {
    const [, username, date_desc, channel, cost] = match;
    return { username, date_desc, channel_name: `${channel}支付`, cost };
  }
  const [, username, date, from, to, ground, channel, cost] = oldOrderPattern.exec(text) ?? [];
  if (!cost) return {};
  const [start, end] = [Number(from), Number(to)];
  const date_desc = `${date} ${formatNumber(start)}:00-${formatNumber(end)} (${end - start}h) ${ground}`;
  return { username, date_desc, channel_name: `${channel}支付`, cost };
}

/**
 * Returns the lines of an order notice. Older notices lack some details in `extra`, which are then read from
 * the notice's text.
 */
export function orderTexts(content: string, extra: Extra) {
  const parsed = extra.username && extra.date_desc && extra.channel_name ? {} : parseOrder(content);
  const field = (name: keyof ParsedOrder) => textOf(extra[name]) || parsed[name] || '';
  const date = field('date_desc').replaceAll('（', '(').replaceAll('）', ')');
  const payment = payTextWith(field('channel_name'), textOf(extra.channel_code), !isZero(extra.paid_time));
  return {
    what: `${date} ${textOf(extra.ground_name).replaceAll('、', ' ')}`.trim(),
    cost: field('cost') && `${field('cost')}元`,
    name: field('username'),
    mobile: textOf(extra.user_mobile),
    payment,
    // A missing `paid_time` alone doesn't mean unpaid: older notices have none.
    status: content.includes('取消订单！') ? '已取消' : payment === '未收款' ? '未支付' : '已支付',
  };
}

/** Returns a line about a top-up of a member's card, with its time, amount and bonus. */
export function rechargeText({ time, recharge_desc, fee }: Extra): string {
  const [paid, bonus] = textOf(recharge_desc).match(/\d+(?:\.\d+)?/g) ?? [];
  return textOf(time) + (bonus ? ` 充值${paid}元， 赠送${bonus}元` : ` 充值 ${amountOf(fee)}`);
}
