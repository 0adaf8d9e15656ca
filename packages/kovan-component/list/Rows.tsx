import { screenHeight } from 'kovan-style/units';
import { compareShallow, computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Fragment, useCallback, useEffect, useMemo, useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { PagedList } from './PagedList';
import { useSamePlace } from './useSamePlace';
import type { Viewport } from './Viewport';

/** Fits grids of two, three, four and six columns. */
const gridChunk = 12;
/** Few rows at a time, so that a fast finger never waits for many. */
const lineChunk = 4;

interface ChunkProps {
  rows: PagedList;
  start: number;
  size: number;
  renderItem: NonNullable<PagedList['settings']['renderItem']>;
  style: StyleProp<ViewStyle>;
  onHeight: (start: number, height: number) => void;
}

const Chunk = observer(({ rows, start, size, renderItem, style, onHeight }: ChunkProps) => {
  // Further pages draw none of them anew, but for those that look at the whole list.
  const own = useMemo(
    () => computed(() => rows.list.slice(start, start + size), { equals: compareShallow }),
    [rows, start, size],
  );
  const propsOf = (item: any, index: number) => ({
    item,
    index,
    get list() {
      return rows.list;
    },
    scrollRef: rows,
  });
  return (
    <View
      style={style}
      onLayout={({ nativeEvent }: LayoutChangeEvent) => onHeight(start, nativeEvent.layout.height)}
    >
      {own.get().map((item, at) => (
        <Fragment key={start + at}>{renderItem(propsOf(item, start + at))}</Fragment>
      ))}
    </View>
  );
});

interface RowsProps extends Pick<ChunkProps, 'rows' | 'renderItem'> {
  viewport: Viewport;
  /** Where the first row begins in the scrolled content. */
  top: number;
  /** Of the block around the rows. */
  blockStyle?: StyleProp<ViewStyle>;
}

/** Draws the rows near the screen; empty boxes of the same height keep the place of all others. */
export const Rows = observer(({ rows, renderItem, viewport, top, blockStyle }: RowsProps) => {
  const { list } = rows;
  const [heights, setHeights] = useState<Record<number, number>>({});
  const onHeight = useCallback((start: number, height: number) => {
    setHeights((old) => (old[start] === height ? old : { ...old, [start]: height }));
  }, []);

  const flow = useMemo(() => {
    const { flexDirection, flexWrap, justifyContent, gap, rowGap } = StyleSheet.flatten(blockStyle) ?? {};
    // In a grid, rows that are drawn together begin a line of their own.
    return { width: '100%' as const, flexDirection, flexWrap, justifyContent, gap, rowGap };
  }, [blockStyle]);
  const known = Object.values(heights);
  const usual = known.reduce((sum, height) => sum + height, 0) / known.length || 0;
  const [from, to] = viewport.drawn;

  const size = flow.flexWrap === 'wrap' ? gridChunk : lineChunk;
  const gap = Number(flow.rowGap ?? flow.gap ?? 0);
  let place = top;
  let away = 0;
  let isMeasured = true;
  const chunks = [];
  const places: number[] = [];
  const keepPlace = (key: string) => {
    if (away) chunks.push(<View key={key} style={{ width: '100%', height: away }} />);
    away = 0;
  };
  for (let start = 0; start < list.length; start += size) {
    const height = heights[start] ?? usual;
    isMeasured &&= start in heights;
    places.push(place);
    // Before any height is known only the first rows are drawn.
    const isNear = known.length ? place + height >= from && place <= to : start === 0;
    if (isNear) {
      keepPlace('above');
      chunks.push(
        <Chunk
          key={start}
          rows={rows}
          start={start}
          size={size}
          renderItem={renderItem}
          onHeight={onHeight}
          style={flow}
        />,
      );
    } else away += height + (away && gap);
    place += height + gap;
  }
  keepPlace('below');
  places.push(place);
  useSamePlace(rows, viewport, places, size);

  // Inside another scroll view a list is as high as its rows, and never full.
  const hasRoom = isMeasured && place < Math.min(viewport.height, screenHeight);
  useEffect(() => {
    if (hasRoom) rows.fill(place - top);
  });
  return chunks;
});
