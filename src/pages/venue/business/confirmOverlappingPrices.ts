import { confirm } from 'kovan-state/alerts';
import type { BusinessInfoModel } from '@/stores/venue/business/BusinessInfoModel';
import { endOf, overlapsOf, startOf } from '@/stores/venue/business/checks';
import type { PriceItem } from '@/stores/venue/business/types';

/**
 * Keys of the pairs of overlapping prices that the manager has confirmed. An overlap can be intentional,
 * because only one of the two prices is charged.
 */
const confirmedOverlaps = new Set<string>();
/**
 * Returns a key for two prices, made from their weekdays, hours and courts. The objects themselves can't
 * serve as the key, because each load creates new ones.
 */
const overlapKey = (pair: PriceItem[]) =>
  pair.map((item) => [item.weeks, startOf(item), endOf(item), item.grounds].join()).join(' ');

/**
 * Asks before a save whether overlapping prices are intentional. Resolves to true if they are, or if there is
 * nothing to confirm. Doesn't ask again about a pair that the manager has confirmed.
 *
 * If `checksUnchanged` is true, also asks when the form has no changes, because its prices may have been
 * saved automatically, without this question.
 */
export async function confirmOverlappingPrices(
  { data, isChanged }: BusinessInfoModel,
  checksUnchanged = false,
): Promise<boolean> {
  const open = overlapsOf(data.stadium_prices).filter((pair) => !confirmedOverlaps.has(overlapKey(pair)));
  if (!(isChanged || checksUnchanged) || !open.length) return true;
  const items = data.stadium_prices.flatMap((item, at) => (open.flat().includes(item) ? at + 1 : []));
  const isConfirmed = await confirm({
    title: `第${items.join('、')}项的时段重叠`,
    contentText: '同一片场的同一时段只会按其中一项收费，可错开星期或时段',
    cancelText: '返回修改',
    confirmText: '仍要保存',
  });
  if (isConfirmed) for (const pair of open) confirmedOverlaps.add(overlapKey(pair));
  return isConfirmed;
}
