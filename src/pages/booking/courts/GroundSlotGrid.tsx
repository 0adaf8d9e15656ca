import { colors } from 'kovan-style/colors';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useMinute } from '@/components/screen/useMinute';
import type { GroundRecord } from '@/stores/venue/ground';
import type { OnBooked } from './cellLook';
import { useDrawnPart } from './drawnPart';
import { GroundNameColumn } from './GroundNameColumn';
import { GroundRow } from './GroundRow';
import { Blocks, NowLine, PastVeil, Rules } from './paper';
import { presentOf } from './present';
import { NowFlag, SlotHeaderRow } from './SlotHeaderRow';
import { cellHeight, cellWidth, headHeight, leftOf, rule, sideWidth } from './sizes';
import { TableScroll } from './TableScroll';
import type { TableScroller } from './table';

export interface SlotGridHandle {
  /** Brings the slot at that place of the day to the left edge. */
  scrollToHour(index: number): void;
}

interface Props {
  ref?: Ref<SlotGridHandle>;
  grounds: GroundRecord[];
  marks: string[];
  /** "YYYY-MM-DD" */
  date: string;
  /** Missing while the day isn't known. */
  cells?: Record<number, string>;
  onBooked: OnBooked;
}

const sheet = StyleSheet.create({
  /** White reads as free, so a day that isn't known goes without it. */
  paper: { backgroundColor: colors.white },
  rest: { flexGrow: 1 },
  head: {
    height: headHeight,
    borderBottomWidth: rule,
    borderBottomColor: colors.underline,
    backgroundColor: colors.white,
  },
});

/** Grounds against the slots of a day. Only the cells near the screen are there. */
export function GroundSlotGrid({ ref, grounds, marks, date, cells, onBooked }: Props) {
  const table = useRef<TableScroller>(null);
  useImperativeHandle(ref, () => ({
    scrollToHour: (index) => table.current?.scrollTo(index * cellWidth),
  }));

  const drawn = useDrawnPart(cells && date);
  const [from, to] = drawn.columns;
  const [first, last] = drawn.rows;
  const rows = (cells ? grounds.slice(first, last) : []).map((ground, index) => ({
    ground,
    top: (first + index) * cellHeight,
    cells: cells?.[ground.id] ?? '',
  }));
  const time = useMinute();
  const { past, line } = presentOf(marks, date, time);

  return (
    <TableScroll
      ref={table}
      label="各片场的时段"
      onMove={drawn.onMove}
      onLayout={drawn.onLayout}
      corner={<View style={[sheet.head, { width: sideWidth }]} />}
      head={
        <View style={[sheet.head, sheet.rest]}>
          {line !== undefined && <NowFlag line={line} time={time.format('HH:mm')} />}
          <SlotHeaderRow marks={marks} />
        </View>
      }
      side={<GroundNameColumn grounds={grounds} />}
    >
      <View
        style={[cells && sheet.paper, { width: leftOf(marks.length), height: grounds.length * cellHeight }]}
      >
        <Rules columns={marks.length} rows={grounds.length} />
        {rows.map(({ ground, ...row }) => (
          <Blocks key={ground.id} {...row} />
        ))}
        {cells && past > 0 && <PastVeil past={past} />}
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
