import { confirm } from 'kovan-state/alerts';
import type { BusinessInfoModel } from '@/stores/venue/business/BusinessInfoModel';
import { overlapsOf } from '@/stores/venue/business/checks';
import type { PriceItem } from '@/stores/venue/business/types';

/** The overlaps that are meant: the platform may charge of two prices the one that the manager wants. */
const agreed = new Set<string>();
/** By when and where they count: every load brings new rows. */
const nameOf = (pair: PriceItem[]) =>
  pair
    .map(({ weeks, hour_from, min_from = 0, hour_to, min_to = 0, grounds }) =>
      [weeks, hour_from, min_from, hour_to, min_to, grounds].join(),
    )
    .join(' ');

/** Before prices `goOut`: whether those that overlap are meant so. Asks about each two until the manager says yes. */
export async function mayOverlap(
  { data, isChanged }: BusinessInfoModel,
  goOut = isChanged,
): Promise<boolean> {
  const open = overlapsOf(data.stadium_prices).filter((pair) => !agreed.has(nameOf(pair)));
  if (!goOut || !open.length) return true;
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
