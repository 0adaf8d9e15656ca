import { memo } from 'react';
import type { GroundRecord } from '@/stores/venue/ground';
import { Cell, CellRow } from './Cell';
import type { OnBooked } from './cellLook';
import type { CellCode } from './cells';
import { leftOf } from './sizes';

interface RowProps {
  ground: GroundRecord;
  /** The court's cells, with one letter per slot; see `cellsOf`. */
  cells: string;
  marks: string[];
  /** The number of columns that are in the past. */
  past: number;
  top: number;
  /** The first column to render; `to` is the one after the last. */
  from: number;
  to: number;
  onBooked: OnBooked;
}

/**
 * The labels in the cells of one court. `cells` is a string, which is compared by value, so an unchanged row
 * isn't rendered again.
 */
export const GroundRow = memo(({ ground, cells, marks, past, top, from, to, onBooked }: RowProps) => (
  <CellRow top={top} left={leftOf(from)}>
    {[...cells.slice(from, to)].map((code, index) => {
      const column = from + index;
      return (
        <Cell
          key={column}
          code={code as CellCode}
          isPast={column < past}
          time={marks[column]!}
          ground={ground}
          onBooked={onBooked}
        />
      );
    })}
  </CellRow>
));
