import { useLayoutEffect, useRef } from 'react';
import type { PagedList } from './PagedList';
import type { Viewport } from './Viewport';

/**
 * Keeps the visible rows in place when rows above them are added or removed, because the user may be about to
 * tap one. `offsets` holds the offset of each chunk of `size` rows, and the end of the last chunk.
 */
export function useKeepScrollPosition(rows: PagedList, viewport: Viewport, offsets: number[], size: number) {
  const { list } = rows;
  const offsetOf = (index: number) => {
    const chunk = Math.floor(index / size);
    const [start = 0, end = start] = offsets.slice(chunk, chunk + 2);
    return start + ((index % size) / size) * (end - start);
  };
  const previousList = useRef(list);
  useLayoutEffect(() => {
    rows.countVisible = () => {
      const end = viewport.offset + viewport.height;
      return viewport.isNearTop ? list.filter((_, index) => offsetOf(index) < end).length : undefined;
    };
    const old: any[] = previousList.current;
    previousList.current = list;
    if (old === list) return;
    const at = old.findIndex((_, index) => offsetOf(index + 1) > viewport.offset);
    // The next row must match too, so that the list doesn't follow a single row that has moved.
    const isPair = (row: any, index: number) =>
      row?.id !== undefined && row.id === old[at]?.id && list[index + 1]?.id === old[at + 1]?.id;
    const now = at > 0 ? list.findIndex(isPair) : at;
    if (now >= 0 && now !== at)
      rows.scrollTo({ y: viewport.offset + offsetOf(now) - offsetOf(at), animated: false });
  });
}
