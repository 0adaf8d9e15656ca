import { Center, Column, Row } from 'kovan-component/layout';
import { Text } from 'kovan-component/text';
import { Icons } from 'kovan-icon/Icons';
import { createStyle } from 'kovan-style/style';
import { Amount, Figure } from '@/components/Amount';
import { type Entry, openEntry } from '@/components/entry';

/**
 * Colours of a tile's background and texts. On a coloured tile, the usual grey and brown text wouldn't be
 * legible.
 */
const tones = {
  plain: { fill: 'white', title: 'black', note: 'text2', figure: 'brandText' },
  brand: { fill: 'brand', title: 'black', note: 'btnText', figure: 'black' },
  closed: { fill: 'veiled', title: 'black', note: 'btnText', figure: 'btnText' },
  closedBrand: { fill: 'brandVeiled', title: 'white', note: 'white', figure: 'white' },
};

type Tone = keyof typeof tones;

/**
 * A statistic with its label. `value` is a count or a formatted string, `fen` an amount of money. Either is
 * `undefined` until it has loaded.
 */
export type TileFigure = { label: string } & ({ value?: number | string; unit?: string } | { fen?: number });

const styles = createStyle({
  tile: { paddingHorizontal: 24, paddingTop: 20, paddingBottom: 16 },
  grid: { rowGap: 56, paddingBottom: 40 },
});

/** A badge for a service that the venue hasn't activated. */
export const InactiveBadge = () => (
  <Center height={36} borderRadius={18} color="text2" style={[styles.plr12, styles.ml12]}>
    <Text size={24} color="white">
      未开通
    </Text>
  </Center>
);

const NewMark = () => (
  <Center width={36} height={30} borderRadius={8} color="danger" style={styles.ml8}>
    <Text bold size={24} lineHeight={30} color="white">
      新
    </Text>
  </Center>
);

/**
 * Layouts by the number of statistics in a tile: one alone, two side by side, three as rows, four in a grid.
 */
const layouts = [
  { width: '100%', size: 52, room: 10 },
  { width: '50%', size: 52, room: 4.5 },
  { width: '100%', size: 34, room: 6, isLine: true },
  { width: '50%', size: 64, room: 3.6, style: styles.grid },
] as const;

/**
 * Maximum length of a label that fits half a tile's width. If one of two statistics has a longer label, both
 * are laid out as rows.
 */
const maxHalfTileLabel = 5;

function Figures({ figures, tone }: { figures: TileFigure[]; tone: Tone }) {
  const { note, figure: color } = tones[tone];
  const isLong = figures.length === 2 && figures.some(({ label }) => label.length > maxHalfTileLabel);
  const layout = layouts[isLong ? 2 : Math.min(figures.length, layouts.length) - 1]!;
  const isLine = 'isLine' in layout;
  const figureProps = { size: layout.size, room: layout.room, color, unitSize: 24, unitColor: note };
  return (
    <Row wrap style={'style' in layout && layout.style}>
      {figures.map(({ label, ...figure }) => (
        <Column key={label} width={layout.width} row={isLine} spread={isLine} centerV={isLine}>
          <Text size={isLong ? 24 : 28} lineHeight={40} color={note} numberOfLines={1}>
            {label}
          </Text>
          <Column height={Math.round(layout.size * 1.2)}>
            {'fen' in figure ? (
              <Amount {...figureProps} {...figure} />
            ) : (
              <Figure value={undefined} {...figureProps} {...figure} />
            )}
          </Column>
        </Column>
      ))}
    </Row>
  );
}

interface FigureTileProps {
  title: string;
  note?: string;
  /** One to four statistics. */
  figures: TileFigure[];
  /** What a tap opens. Without it, the tile isn't a button. */
  entry?: Entry;
  tone?: Tone;
  hasNews?: boolean;
  height?: number;
}

/**
 * A tile that shows the name, the purpose and the current statistics of one management tool. It is as wide as
 * its column.
 */
export function FigureTile({
  title,
  note,
  figures,
  entry,
  tone = 'plain',
  hasNews,
  height = 242,
}: FigureTileProps) {
  const colors = tones[tone];
  return (
    <Column
      spread
      height={height}
      borderRadius={16}
      color={colors.fill}
      style={styles.tile}
      onPress={entry && (() => openEntry(entry))}
    >
      <Column>
        <Row centerV height={44}>
          <Text bold size={32} color={colors.title}>
            {title}
          </Text>
          {hasNews && <NewMark />}
          {(tone === 'closed' || tone === 'closedBrand') && <InactiveBadge />}
          <Column flex />
          {entry?.to && <Icons name="next" size={28} color={colors.note} />}
        </Row>
        <Text size={24} lineHeight={36} color={colors.note} numberOfLines={1}>
          {note}
        </Text>
      </Column>
      <Figures figures={figures} tone={tone} />
    </Column>
  );
}
