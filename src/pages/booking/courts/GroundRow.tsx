import { memo } from 'react';
import type { GroundRecord } from '@/stores/venue/ground';
import { Cell, CellLine } from './Cell';
import type { OnBooked } from './cellLook';
import type { CellCode } from './cells';
import { leftOf } from './sizes';

interface RowProps {
  ground: GroundRecord;
  /** One letter a slot. */
  cells: string;
  marks: string[];
  /** So many columns are over. */
  past: number;
  top: number;
  /** The first column that is drawn, and the one behind the last. */
  from: number;
  to: number;
  onBooked: OnBooked;
}

/** A ground's words. Texts are compared by what they say, so a row that didn't change isn't drawn again. */
export const GroundRow = memo(({ ground, cells, marks, past, top, from, to, onBooked }: RowProps) => (
  <CellLine top={top} left={leftOf(from)}>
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
  </CellLine>
));
