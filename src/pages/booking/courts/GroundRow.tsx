import { colors } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { GroundRecord } from '@/stores/venue/ground';
import { type CellCode, cellTexts } from './cells';
import { cellHeight, cellWidth, gap, inset } from './sizes';

type OnBooked = (ground: GroundRecord, time: string) => void;

interface CellProps {
  code: CellCode;
  time: string;
  ground: GroundRecord;
  onBooked: OnBooked;
}

const sheet = StyleSheet.create({
  row: { position: 'absolute', flexDirection: 'row' },
  cell: {
    width: cellWidth - gap,
    height: cellHeight - gap,
    marginRight: gap,
    lineHeight: cellHeight - gap,
    fontSize: getSize(24),
    textAlign: 'center',
  },
  f: { color: colors.black, backgroundColor: '#ffffff' },
  b: { color: colors.label, backgroundColor: '#FFF1C9' },
  c: { color: colors.placeholder },
});

/** Drawn by the hundred: the toolkit's own text with ready styles. */
const Cell = memo(({ code, time, ground, onBooked }: CellProps) =>
  code === 'b' ? (
    <Text
      allowFontScaling={false}
      accessibilityRole="button"
      accessibilityLabel={`${ground.name} ${time} ${cellTexts.b}`}
      style={[sheet.cell, sheet.b]}
      onPress={() => onBooked(ground, time)}
    >
      {cellTexts.b}
    </Text>
  ) : (
    <Text allowFontScaling={false} style={[sheet.cell, sheet[code]]}>
      {cellTexts[code]}
    </Text>
  ),
);

interface RowProps {
  ground: GroundRecord;
  /** One letter a slot. */
  cells: string;
  /** Where the slots begin, "HH:mm" after "HH:mm". */
  times: string;
  top: number;
  /** The first column that is drawn, and the one behind the last. */
  from: number;
  to: number;
  onBooked: OnBooked;
}

/** A ground's cells. Texts are compared by what they say, so a row that didn't change isn't drawn again. */
export const GroundRow = memo(({ ground, cells, times, top, from, to, onBooked }: RowProps) => (
  <View style={[sheet.row, { top, left: inset + from * cellWidth }]}>
    {[...cells.slice(from, to)].map((code, index) => {
      const column = from + index;
      return (
        <Cell
          key={column}
          code={code as CellCode}
          time={times.slice(5 * column, 5 * column + 5)}
          {...{ ground, onBooked }}
        />
      );
    })}
  </View>
));
