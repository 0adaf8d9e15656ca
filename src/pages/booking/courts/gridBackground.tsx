import { colors } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { cellRunsOf } from './cells';
import { cellHeight, cellWidth, leftOf, lineWidth } from './sizes';
import { tiled } from './tiled';
import type { TimePosition } from './timePosition';

const { quietSoft: dark, bg: light } = colors;
const stripes = `linear-gradient(135deg, ${dark} 25%, ${light} 25%, ${light} 50%, ${dark} 50%, ${dark} 75%, ${light} 75%)`;
/** The gap between booked cells and the grid lines. */
const cellGap = getSize(5);
const nowWidth = getSize(4);

const upright = { position: 'absolute', top: 0, bottom: 0 } as const;
const sheet = StyleSheet.create({
  down: { ...upright, width: lineWidth, backgroundColor: colors.rule },
  across: { position: 'absolute', left: 0, right: 0, height: lineWidth, backgroundColor: colors.rule },
  b: {
    position: 'absolute',
    height: cellHeight - lineWidth - 2 * cellGap,
    marginTop: cellGap,
    marginLeft: lineWidth + cellGap,
    borderRadius: getSize(10),
    backgroundColor: colors.booked,
  },
  c: {
    position: 'absolute',
    height: cellHeight - lineWidth,
    backgroundColor: light,
    ...tiled(stripes, Math.round(getSize(28))),
  },
  past: { ...upright, left: 0, backgroundColor: colors.white50 },
  now: { ...upright, width: nowWidth, marginLeft: -nowWidth / 2, backgroundColor: colors.badge },
});

/** The lines between the cells. They aren't rendered again when only the day changes. */
export const GridLines = memo(({ columns, rows }: { columns: number; rows: number }) => (
  <View style={StyleSheet.absoluteFill}>
    {Array.from({ length: columns }, (_, column) => (
      <View key={`down${column}`} style={[sheet.down, { left: leftOf(column) }]} />
    ))}
    {Array.from({ length: rows }, (_, row) => (
      <View key={`across${row}`} style={[sheet.across, { top: (row + 1) * cellHeight - lineWidth }]} />
    ))}
  </View>
));

/** The backgrounds of one court's cells: solid for booked hours, hatched for closed ones. */
export const CellBackgrounds = memo(({ cells, top }: { cells: string; top: number }) =>
  cellRunsOf(cells).map(({ code, from, to }) => {
    const width = (to - from) * cellWidth - (code === 'b' ? lineWidth + 2 * cellGap : 0);
    return <View key={from} style={[sheet[code], { top, left: leftOf(from), width }]} />;
  }),
);

export const NowLine = ({ line }: { line: number }) => <View style={[sheet.now, { left: leftOf(line) }]} />;

/** Overlay that fades the background of the past hours, but not their text, which is drawn on top of it. */
export const PastOverlay = ({ past }: Pick<TimePosition, 'past'>) => (
  <View style={[sheet.past, { width: leftOf(past) }]} />
);
