import type { VenueRecord } from 'kovan-stadium/venue/types';
import { orderBubbleText } from '@/pages/entry/state';
import type { SettlementSummary } from '@/stores/home/aiFigures';
import { getDurationText } from '@/stores/venue/business/texts';
import type { PriceItem } from '@/stores/venue/business/types';

const separator = '  ';

/**
 * Joins the first `count` distinct strings. Adds "..." if there are at least `count`, even if none is left
 * out.
 */
function joinFirst(count: number, texts: string[]): string {
  const shown = [...new Set(texts)].slice(0, count);
  return [...shown, ...(shown.length === count ? ['...'] : [])].join(separator);
}

/** Whether the price has ever been set. If it hasn't, the item has no hours. */
const isSet = ({ hour_to }: PriceItem) => hour_to > 0;

export const businessTimes = (items: PriceItem[]) =>
  joinFirst(
    2,
    items
      .filter(isSet)
      .map((item) => getDurationText(item.hour_from, item.hour_to, item.min_from, item.min_to)),
  );

/** Lists the first three distinct prices, in whole yuan. */
export const pricesText = (items: PriceItem[]) =>
  joinFirst(
    3,
    items
      .filter(isSet)
      .map(({ price = 0, price_type }) => `${Math.trunc(price)}元/${price_type === 1 ? '人' : '时'}`),
  );

export function orderTip(venue: VenueRecord): string {
  const tip = orderBubbleText(venue);
  return tip ? `${tip}!` : '暂无新订单';
}

const alipay = 2;

/** Returns the type of account that the venue's money goes to. */
export function cashOutName({ method }: SettlementSummary): string {
  if (method < 0) return '';
  return { 0: '微信零钱', [alipay]: '支付宝' }[method] ?? '银行卡';
}

export const isUnbound = ({ setting_status }: SettlementSummary) => !Number(setting_status);

export function cashOutText(summary: SettlementSummary, nickname = ''): string {
  const { method, setting_status, title } = summary;
  if (isUnbound(summary)) return '收款帐号未绑定';
  if (title) return title;
  if (method === 1 && Number(setting_status) === 1) return '对公账户';
  return nickname ? `微信(${nickname})零钱` : '微信零钱';
}
