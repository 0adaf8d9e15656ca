import { screenHeight } from 'kovan-style/units';
import { compareShallow, computed } from 'mobx';
import { observer } from 'mobx-react-lite';
import { Fragment, useCallback, useEffect, useMemo, useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { PagedList } from './PagedList';
import { useKeepScrollPosition } from './useKeepScrollPosition';
import type { Viewport } from './Viewport';

/**
 * Items per chunk in a grid. `Rows` draws or leaves out whole chunks. The number is divisible by 2, 3, 4 and
 * 6, so that in a grid with that many columns, no chunk ends in the middle of a line.
 */
const gridChunk = 12;
/** Items per chunk in a plain list. Only a few, so that a chunk renders quickly during fast scrolling. */
const lineChunk = 4;

interface ChunkProps {
  /** The list object. The rows themselves are in `rows.list`. */
  rows: PagedList;
  start: number;
  size: number;
  renderItem: NonNullable<PagedList['settings']['renderItem']>;
  style: StyleProp<ViewStyle>;
  onHeight: (start: number, height: number) => void;
}

const Chunk = observer(({ rows, start, size, renderItem, style, onHeight }: ChunkProps) => {
  // Computed, so that loading more pages doesn't re-render these rows, unless `renderItem` reads the whole
  // `list`.
  const chunkRows = useMemo(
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
      {chunkRows.get().map((item, at) => (
        <Fragment key={start + at}>{renderItem(propsOf(item, start + at))}</Fragment>
      ))}
    </View>
  );
});

interface RowsProps extends Pick<ChunkProps, 'rows' | 'renderItem'> {
  viewport: Viewport;
  /** Offset of the first row in the scrolled content. */
  top: number;
  /** Style of the view around the rows. Each chunk of rows gets the same flex layout. */
  blockStyle?: StyleProp<ViewStyle>;
}

/** Draws only the rows near the screen, and replaces the others with empty boxes of the same height. */
export const Rows = observer(({ rows, renderItem, viewport, top, blockStyle }: RowsProps) => {
  const { list } = rows;
  const [heights, setHeights] = useState<Record<number, number>>({});
  const onHeight = useCallback((start: number, height: number) => {
    setHeights((old) => (old[start] === height ? old : { ...old, [start]: height }));
  }, []);

  const chunkStyle = useMemo(() => {
    const { flexDirection, flexWrap, justifyContent, gap, rowGap } = StyleSheet.flatten(blockStyle) ?? {};
    // Full width, so that each chunk of a grid starts on a new line.
    return { width: '100%' as const, flexDirection, flexWrap, justifyContent, gap, rowGap };
  }, [blockStyle]);
  const knownHeights = Object.values(heights);
  const averageHeight = knownHeights.reduce((sum, height) => sum + height, 0) / knownHeights.length || 0;
  const [from, to] = viewport.drawnRange;

  const size = chunkStyle.flexWrap === 'wrap' ? gridChunk : lineChunk;
  const gap = Number(chunkStyle.rowGap ?? chunkStyle.gap ?? 0);
  let offset = top;
  let skippedHeight = 0;
  let isMeasured = true;
  const chunks = [];
  const offsets: number[] = [];
  const addSpacer = (key: string) => {
    if (skippedHeight) chunks.push(<View key={key} style={{ width: '100%', height: skippedHeight }} />);
    skippedHeight = 0;
  };
  for (let start = 0; start < list.length; start += size) {
    const height = heights[start] ?? averageHeight;
    isMeasured &&= start in heights;
    offsets.push(offset);
    // Only the first chunk is drawn until its height has been measured.
    const isNear = knownHeights.length ? offset + height >= from && offset <= to : start === 0;
    if (isNear) {
      addSpacer('above');
      chunks.push(
        <Chunk
          key={start}
          rows={rows}
          start={start}
          size={size}
          renderItem={renderItem}
          onHeight={onHeight}
          style={chunkStyle}
        />,
      );
    } else skippedHeight += height + (skippedHeight && gap);
    offset += height + gap;
  }
  addSpacer('below');
  offsets.push(offset);
  useKeepScrollPosition(rows, viewport, offsets, size);

  // Compare with the screen's height too: inside another scroll view, the list is as tall as its content, so
  // it would always have room and would load every page.
  const hasRoom = isMeasured && offset < Math.min(viewport.height, screenHeight);
  useEffect(() => {
    if (hasRoom) rows.fill(offset - top);
  });
  return chunks;
});
