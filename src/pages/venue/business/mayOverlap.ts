import { confirm } from 'kovan-state/alerts';
import type { BusinessInfoModel } from '@/stores/venue/business/BusinessInfoModel';
import { endOf, overlapsOf, startOf } from '@/stores/venue/business/checks';
import type { PriceItem } from '@/stores/venue/business/types';

/** The overlaps that are meant: the platform may charge of two prices the one that the manager wants. */
const agreed = new Set<string>();
/** By when and where they count: every load brings new rows. */
const nameOf = (pair: PriceItem[]) =>
  pair.map((item) => [item.weeks, startOf(item), endOf(item), item.grounds].join()).join(' ');

/**
 * Before prices go out: whether those that overlap are meant so. Asks about each two until the manager says yes. Where
 * they are saved by themselves, `isUnasked`, also about those that haven't changed since.
 */
export async function mayOverlap(
  { data, isChanged }: BusinessInfoModel,
  isUnasked = false,
): Promise<boolean> {
  const open = overlapsOf(data.stadium_prices).filter((pair) => !agreed.has(nameOf(pair)));
  if (!(isChanged || isUnasked) || !open.length) return true;
  const items = data.stadium_prices.flatMap((item, at) => (open.flat().includes(item) ? at + 1 : []));
  const isMeant = await confirm({
    title: `第${items.join('、')}项的时段重叠`,
    contentText: '同一片场的同一时段只会按其中一项收费，可错开星期或时段',
    cancelText: '返回修改',
    confirmText: '仍要保存',
  });
  if (isMeant) for (const pair of open) agreed.add(nameOf(pair));
  return isMeant;
}
