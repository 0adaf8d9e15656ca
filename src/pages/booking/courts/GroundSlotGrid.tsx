import { colors } from 'kovan-style/colors';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNow } from '@/components/screen/useNow';
import type { GroundRecord } from '@/stores/venue/ground';
import type { OnBooked } from './cellLook';
import { GroundNameColumn } from './GroundNameColumn';
import { GroundRow } from './GroundRow';
import { CellBackgrounds, GridLines, NowLine, PastOverlay } from './gridBackground';
import { NowFlag, SlotHeaderRow } from './SlotHeaderRow';
import { cellHeight, cellWidth, headHeight, leftOf, lineWidth, sideWidth } from './sizes';
import { TableScroll } from './TableScroll';
import type { TableScroller } from './table';
import { timePositionOf } from './timePosition';
import { useRenderedRange } from './useRenderedRange';

export interface SlotGridHandle {
  /** Scrolls the slot with this index to the left edge. */
  scrollToHour(index: number): void;
}

interface Props {
  ref?: Ref<SlotGridHandle>;
  grounds: GroundRecord[];
  marks: string[];
  /** "YYYY-MM-DD" */
  date: string;
  /**
   * The availability of each court, by its id: a string with one letter per slot (see `cellsOf`). `undefined`
   * until the day has loaded.
   */
  cells?: Record<number, string>;
  onBooked: OnBooked;
}

const styles = StyleSheet.create({
  /** White means free, so the grid only turns white once the day has loaded. */
  paper: { backgroundColor: colors.white },
  rest: { flexGrow: 1 },
  head: {
    height: headHeight,
    borderBottomWidth: lineWidth,
    borderBottomColor: colors.underline,
    backgroundColor: colors.white,
  },
});

/**
 * Grid that shows when each court is free on one day. Only the cells on the screen and around it are
 * rendered.
 */
export function GroundSlotGrid({ ref, grounds, marks, date, cells, onBooked }: Props) {
  const table = useRef<TableScroller>(null);
  useImperativeHandle(ref, () => ({
    scrollToHour: (index) => table.current?.scrollTo(index * cellWidth),
  }));

  const renderedRange = useRenderedRange(cells && date);
  const [from, to] = renderedRange.columns;
  const [first, last] = renderedRange.rows;
  const rows = (cells ? grounds.slice(first, last) : []).map((ground, index) => ({
    ground,
    top: (first + index) * cellHeight,
    cells: cells?.[ground.id] ?? '',
  }));
  const time = useNow();
  const { past, line } = timePositionOf(marks, date, time);

  return (
    <TableScroll
      ref={table}
      label="各片场的时段"
      onMove={renderedRange.onMove}
      onLayout={renderedRange.onLayout}
      corner={<View style={[styles.head, { width: sideWidth }]} />}
      head={
        <View style={[styles.head, styles.rest]}>
          {line !== undefined && <NowFlag line={line} time={time.format('HH:mm')} />}
          <SlotHeaderRow marks={marks} />
        </View>
      }
      side={<GroundNameColumn grounds={grounds} />}
    >
      <View
        style={[cells && styles.paper, { width: leftOf(marks.length), height: grounds.length * cellHeight }]}
      >
        <GridLines columns={marks.length} rows={grounds.length} />
        {rows.map(({ ground, ...row }) => (
          <CellBackgrounds key={ground.id} {...row} />
        ))}
        {cells && past > 0 && <PastOverlay past={past} />}
        {line !== undefined && <NowLine line={line} />}
        {rows.map((row) => (
          <GroundRow
            key={row.ground.id}
            {...row}
            marks={marks}
            past={past}
            from={from}
            to={to}
            onBooked={onBooked}
          />
        ))}
      </View>
    </TableScroll>
  );
}
