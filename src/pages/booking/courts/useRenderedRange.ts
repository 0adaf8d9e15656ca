import { screenHeight, screenWidth } from 'kovan-style/style';
import { startTransition, useCallback, useEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { cellHeight, cellWidth, headHeight, inset, sideWidth } from './sizes';

/** Number of rows or columns that are added or removed at a time while the grid scrolls. */
const step = 2;
const width = screenWidth - sideWidth;

const steppedIndex = (offset: number, cellSize: number) =>
  step * Math.max(0, Math.floor(offset / cellSize / step));

/**
 * Returns the range of visible cells along one axis: the index of the first, and the index after the last.
 */
const visibleRange = (offset: number, cellSize: number, screen: number) =>
  [Math.max(0, Math.floor(offset / cellSize)), Math.ceil((offset + screen) / cellSize)] as const;

/** Returns the range of visible cells, extended by at least one `step` on either side. */
const extendedRange = (start: number, cellSize: number, screen: number) =>
  [Math.max(0, start - step), start + Math.ceil(screen / cellSize) + 2 * step] as const;

/**
 * Whether the grid of `day` has been painted. `useDeferredValue` can't replace this: it may render the
 * off-screen cells before the first frame, which would delay that frame.
 */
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
 * Returns the columns and rows to render. A new day begins with those on the screen; their neighbours follow
 * after the first frame.
 */
export function useRenderedRange(day: string | undefined) {
  const offset = useRef({ x: 0, y: 0 });
  const [start, setStart] = useState({ column: 0, row: 0 });
  const onMove = useCallback((change: { x?: number; y?: number }) => {
    const { x, y } = Object.assign(offset.current, change);
    const [column, row] = [steppedIndex(x, cellWidth), steppedIndex(y, cellHeight)];
    setStart((old) => (column === old.column && row === old.row ? old : { column, row }));
  }, []);
  // Height of the area that shows the cells. Changes when the phone is rotated or an error bar appears.
  const [height, setHeight] = useState(screenHeight);
  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // Ignore a height of 0, which a screen reports while another one covers it. This keeps the rows rendered.
    if (layout.height) setHeight(layout.height - headHeight);
  };
  const isNew = !useIsPainted(day);
  const { x, y } = offset.current;
  return {
    onMove,
    onLayout,
    columns: isNew
      ? visibleRange(x - inset, cellWidth, width)
      : extendedRange(start.column, cellWidth, width),
    rows: isNew ? visibleRange(y, cellHeight, height) : extendedRange(start.row, cellHeight, height),
  };
}
