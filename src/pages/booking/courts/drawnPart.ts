import { getSize, screenHeight, screenWidth } from 'kovan-style/style';
import { startTransition, useCallback, useEffect, useRef, useState } from 'react';
import { cellHeight, cellWidth, headHeight, inset, sideWidth } from './sizes';

/** So many rows and columns come and go at once while the grid moves. */
const step = 2;
/** The page's head and the days. */
const above = getSize(88 + 128);
const room = { width: screenWidth - sideWidth, height: screenHeight - above - headHeight };

const stepOf = (place: number, cell: number) => step * Math.max(0, Math.floor(place / cell / step));

/** Along one side, the first cell on the screen and the one behind the last. */
const seen = (place: number, cell: number, screen: number) =>
  [Math.max(0, Math.floor(place / cell)), Math.ceil((place + screen) / cell)] as const;

/** The same with a step more before and behind it. */
const near = (start: number, cell: number, screen: number) =>
  [Math.max(0, start - step), start + Math.ceil(screen / cell) + 2 * step] as const;

/** `useDeferredValue` wouldn't do: it draws again before the frame if there is time, and so holds the frame up. */
function useIsPainted(day: string | undefined) {
  const [painted, setPainted] = useState<string>();
  if (painted && painted !== day) setPainted(undefined);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => startTransition(() => setPainted(day)));
    });
    return () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
  }, [day]);
  return painted === day;
}

/**
 * The columns and rows worth drawing. Of a day that has just come only those on the screen; their neighbours
 * follow once it has been painted.
 */
export function useDrawnPart(day: string | undefined) {
  const place = useRef({ x: 0, y: 0 });
  const [start, setStart] = useState({ column: 0, row: 0 });
  const onMove = useCallback((moved: { x?: number; y?: number }) => {
    const { x, y } = Object.assign(place.current, moved);
    const [column, row] = [stepOf(x, cellWidth), stepOf(y, cellHeight)];
    setStart((old) => (column === old.column && row === old.row ? old : { column, row }));
  }, []);
  const isNew = !useIsPainted(day);
  const { x, y } = place.current;
  return {
    onMove,
    columns: isNew ? seen(x - inset, cellWidth, room.width) : near(start.column, cellWidth, room.width),
    rows: isNew ? seen(y, cellHeight, room.height) : near(start.row, cellHeight, room.height),
  };
}
