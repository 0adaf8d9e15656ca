import { isZero } from 'kovan-util/date';
import { shortYuan } from 'kovan-util/money';
import { formatNumber } from 'kovan-util/number';
import { payTextWith } from '@/stores/payments/payText';

/** The business data of a notice. Any field may be missing, or be something else than it should. */
export type Extra = Readonly<Record<string, unknown>>;

export const textOf = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

/** With its unit; nothing for an amount that the notice doesn't tell. */
export const amountOf = (fen: unknown) => textOf(fen) && `${shortYuan(textOf(fen))}元`;

/** Not `.*?`: players choose their own names, and a row of those takes minutes over a text made for it. */
const upTo = (word: string) => `((?:(?!${word}).)*)${word}`;
const longestText = 1000;

const opening = '^(?:订场订单！|取消订单！)?';
const present = new RegExp(
  `${opening}(.*?)(?:（.*?）)?预订了${upTo('，')}${upTo('支付')}${upTo('元。')}`,
  'm',
);
const former = new RegExp(`${opening}${upTo('预定了')}(.*?)(\\d+)-(\\d+)点的(.*)，(.*?)支付 (\\d+)元。`, 'm');

type Told = Partial<Record<'username' | 'date_desc' | 'channel_name' | 'cost', string>>;

/** What the text of an order notice tells, in either of the two wordings that the servers have used. */
function parseOrder(content: string): Told {
  const text = content.slice(0, longestText);
  const found = present.exec(text);
  if (found) {
    const [, username, date_desc, channel, cost] = found;
    return { username, date_desc, channel_name: `${channel}支付`, cost };
  }
  const [, username, date, from, to, ground, channel, cost] = former.exec(text) ?? [];
  if (!cost) return {};
  const [start, end] = [Number(from), Number(to)];
  const date_desc = `${date} ${formatNumber(start)}:00-${formatNumber(end)} (${end - start}h) ${ground}`;
  return { username, date_desc, channel_name: `${channel}支付`, cost };
}

/** The lines of an order notice. What older ones lack in their business data comes from their text. */
export function orderTexts(content: string, extra: Extra) {
  const told = extra.username && extra.date_desc && extra.channel_name ? {} : parseOrder(content);
  const field = (name: keyof Told) => textOf(extra[name]) || told[name] || '';
  const date = field('date_desc').replaceAll('（', '(').replaceAll('）', ')');
  const payment = payTextWith(field('channel_name'), textOf(extra.channel_code), !isZero(extra.paid_time));
  return {
    what: `${date} ${textOf(extra.ground_name).replaceAll('、', ' ')}`.trim(),
    cost: field('cost') && `${field('cost')}元`,
    name: field('username'),
    mobile: textOf(extra.user_mobile),
    payment,
    // A missing time of payment alone proves nothing: older notices tell none.
    status: content.includes('取消订单！') ? '已取消' : payment === '未收款' ? '未支付' : '已支付',
  };
}

/** When a member's card was topped up, with how much, and with what gift. */
export function rechargeText({ time, recharge_desc, fee }: Extra): string {
  const [paid, given] = textOf(recharge_desc).match(/\d+(?:\.\d+)?/g) ?? [];
  return textOf(time) + (given ? ` 充值${paid}元， 赠送${given}元` : ` 充值 ${amountOf(fee)}`);
}
