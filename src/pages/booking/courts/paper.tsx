import { colors } from 'kovan-style/colors';
import { getSize } from 'kovan-style/style';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { blocksOf } from './cells';
import type { Present } from './present';
import { cellHeight, cellWidth, leftOf, rule } from './sizes';
import { tiled } from './tiled';

const { quietSoft: dark, bg: light } = colors;
const stripes = `linear-gradient(135deg, ${dark} 25%, ${light} 25%, ${light} 50%, ${dark} 50%, ${dark} 75%, ${light} 75%)`;
/** Around a booked block, inside the lines. */
const air = getSize(5);
const nowWidth = getSize(4);

const upright = { position: 'absolute', top: 0, bottom: 0 } as const;
const sheet = StyleSheet.create({
  down: { ...upright, width: rule, backgroundColor: colors.rule },
  across: { position: 'absolute', left: 0, right: 0, height: rule, backgroundColor: colors.rule },
  b: {
    position: 'absolute',
    height: cellHeight - rule - 2 * air,
    marginTop: air,
    marginLeft: rule + air,
    borderRadius: getSize(10),
    backgroundColor: colors.booked,
  },
  c: {
    position: 'absolute',
    height: cellHeight - rule,
    backgroundColor: light,
    ...tiled(stripes, Math.round(getSize(28))),
  },
  past: { ...upright, left: 0, backgroundColor: colors.white50 },
  now: { ...upright, width: nowWidth, marginLeft: -nowWidth / 2, backgroundColor: colors.badge },
});

/** The lines between the cells; they stay when the day changes. */
export const Rules = memo(({ columns, rows }: { columns: number; rows: number }) => (
  <View style={StyleSheet.absoluteFill}>
    {Array.from({ length: columns }, (_, column) => (
      <View key={`down${column}`} style={[sheet.down, { left: leftOf(column) }]} />
    ))}
    {Array.from({ length: rows }, (_, row) => (
      <View key={`across${row}`} style={[sheet.across, { top: (row + 1) * cellHeight - rule }]} />
    ))}
  </View>
));

/** What lies under a ground's words: booked hours solid, closed ones hatched. */
export const Blocks = memo(({ cells, top }: { cells: string; top: number }) =>
  blocksOf(cells).map(({ code, from, to }) => {
    const width = (to - from) * cellWidth - (code === 'b' ? rule + 2 * air : 0);
    return <View key={from} style={[sheet[code], { top, left: leftOf(from), width }]} />;
  }),
);

export const NowLine = ({ line }: { line: number }) => <View style={[sheet.now, { left: leftOf(line) }]} />;

/** Over the blocks and under the words. */
export const PastVeil = ({ past }: Pick<Present, 'past'>) => (
  <View style={[sheet.past, { width: leftOf(past) }]} />
);
