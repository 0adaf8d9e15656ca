import { screenHeight, screenWidth } from 'kovan-style/style';
import { startTransition, useCallback, useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { cellHeight, cellWidth, headHeight, inset, sideWidth } from './sizes';

/** So many rows and columns come and go at once while the grid moves. */
const step = 2;
const width = screenWidth - sideWidth;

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
  // A turned phone or the bar of a failure changes it.
  const [height, setHeight] = useState(screenHeight);
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // A covered screen has no size, and keeps its rows for the way back.
    if (layout.height) setHeight(layout.height - headHeight);
  };
  const isNew = !useIsPainted(day);
  const { x, y } = place.current;
  return {
    onMove,
    onLayout,
    columns: isNew ? seen(x - inset, cellWidth, width) : near(start.column, cellWidth, width),
    rows: isNew ? seen(y, cellHeight, height) : near(start.row, cellHeight, height),
  };
}
