import { useLayoutEffect, useRef } from 'react';
import type { PagedList } from './PagedList';
import type { Viewport } from './Viewport';

/**
 * Rows that come or go above the screen don't move what it shows: a finger may be on its way. `places` says where each
 * `size` of the rows begin, and where the last ones end.
 */
export function useSamePlace(rows: PagedList, viewport: Viewport, places: number[], size: number) {
  const { list } = rows;
  const placeOf = (index: number) => {
    const chunk = Math.floor(index / size);
    const [start = 0, end = start] = places.slice(chunk, chunk + 2);
    return start + ((index % size) / size) * (end - start);
  };
  const stood = useRef(list);
  useLayoutEffect(() => {
    rows.countSeen = () => {
      const end = viewport.offset + viewport.height;
      return viewport.isAtTop ? list.filter((_, index) => placeOf(index) < end).length : undefined;
    };
    const old: any[] = stood.current;
    stood.current = list;
    if (old === list) return;
    const at = old.findIndex((_, index) => placeOf(index + 1) > viewport.offset);
    // A row that has moved alone isn't followed.
    const isPair = (row: any, index: number) =>
      row?.id !== undefined && row.id === old[at]?.id && list[index + 1]?.id === old[at + 1]?.id;
    const now = at > 0 ? list.findIndex(isPair) : at;
    if (now >= 0 && now !== at)
      rows.scrollTo({ y: viewport.offset + placeOf(now) - placeOf(at), animated: false });
  });
}
