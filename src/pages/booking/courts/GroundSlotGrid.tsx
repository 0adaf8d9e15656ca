import { getSize, screenHeight, screenWidth } from 'kovan-style/style';
import { type Ref, useCallback, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import type { GroundRecord } from '@/stores/venue/ground';
import { GroundNameColumn } from './GroundNameColumn';
import { GroundRow } from './GroundRow';
import { SlotHeaderRow } from './SlotHeaderRow';
import { cellHeight, cellWidth, headHeight, inset, sideWidth } from './sizes';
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
  cells: Record<number, string>;
  onBooked: (ground: GroundRecord, time: string) => void;
}

/** So many rows and columns come and go at once while the grid moves. */
const step = 4;

/** What is drawn along one side: the screen, and a step more before and behind it. */
const near = (start: number, cell: number, screen: number) =>
  [Math.max(0, start - step), start + Math.ceil(screen / cell) + 2 * step] as const;

/** Grounds against the slots of a day. Only the cells near the screen are there. */
export function GroundSlotGrid({ ref, grounds, marks, cells, onBooked }: Props) {
  const table = useRef<TableScroller>(null);
  useImperativeHandle(ref, () => ({
    scrollToHour: (index) => table.current?.scrollTo(index * cellWidth),
  }));

  const [start, setStart] = useState({ column: 0, row: 0 });
  const onMove = useCallback(({ x, y }: { x?: number; y?: number }) => {
    const stepOf = (place: number, cell: number) => step * Math.max(0, Math.floor(place / cell / step));
    setStart((old) => {
      const column = x === undefined ? old.column : stepOf(x, cellWidth);
      const row = y === undefined ? old.row : stepOf(y, cellHeight);
      return column === old.column && row === old.row ? old : { column, row };
    });
  }, []);
  const [from, to] = near(start.column, cellWidth, screenWidth - sideWidth);
  const [first, last] = near(start.row, cellHeight, screenHeight - getSize(460));
  const times = marks.join('');

  return (
    <TableScroll
      ref={table}
      onMove={onMove}
      corner={<View style={{ width: sideWidth, height: headHeight, backgroundColor: 'white' }} />}
      head={<SlotHeaderRow marks={marks} />}
      side={<GroundNameColumn grounds={grounds} />}
    >
      <View style={{ width: marks.length * cellWidth + inset, height: grounds.length * cellHeight }}>
        {grounds.slice(first, last).map((ground, index) => (
          <GroundRow
            key={ground.id}
            top={(first + index) * cellHeight}
            cells={cells[ground.id] ?? ''}
            {...{ ground, times, from, to, onBooked }}
          />
        ))}
      </View>
    </TableScroll>
  );
}
