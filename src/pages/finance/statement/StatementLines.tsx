import { Card, Column } from 'kovan-component/layout';
import { createStyle } from 'kovan-style/style';
import { type ObservableSet, observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import type { SettlementStatementItem as Line } from '@/stores/finance/types';
import { type Opener, ordersBehind } from './lineOrders';
import { amountOf, Head, Note, SubRow } from './lineRows';
import { type LineStyle, lineStyles, titles } from './lineStyles';

export interface StatementLinesProps {
  /** The whole statement: the style picks its lines. */
  lines: Line[];
  look: keyof typeof lineStyles;
  /** Draws all of them, whatever the style would pick. */
  all?: boolean;
  /** The statement is a record of that venue, and its lines open orders that are settled. */
  settledFor?: number;
  /** One of `titles`. */
  titleOf?: (line: Line) => string;
  /** Where the lines lead elsewhere than to a statement's orders. */
  opener?: Opener;
  /** Of `useUnfolded`, where a screen draws its statement in two cards. */
  unfolded?: ObservableSet<string>;
}

/** The names of the lines whose sub-lines show. */
export const useUnfolded = () => useState(() => observable.set<string>())[0];

const styles = createStyle({
  card: { paddingHorizontal: 28, paddingTop: 12, paddingBottom: 28, gap: 16 },
  box: { paddingHorizontal: 20, borderRadius: 12 },
  inner: { paddingLeft: 20, marginBottom: 16, borderRadius: 12 },
});

interface SubLineProps {
  line: Line;
  style: LineStyle;
  unfolded: ObservableSet<string>;
  opener: Opener;
}

/** Watches its own name only: in a long statement a tap draws one row anew. */
export const SubLine = observer(({ line, style, unfolded, opener }: SubLineProps) => {
  const { name, items, ext_desc } = line;
  const isHeading = Boolean(items?.length && Number(line.is_expand));
  const isOpen = items?.length && !isHeading ? unfolded.has(name) : undefined;
  const toggle = () => unfolded.delete(name) || unfolded.add(name);
  return (
    <>
      <SubRow
        line={line}
        isOpen={isOpen}
        bold={isHeading}
        amount={style.verbatim ? String(line.value ?? '') : amountOf(line)}
        note={style.note === 'label' ? ext_desc : undefined}
        onPress={isHeading ? opener(line, 'heading') : items?.length ? toggle : opener(line, 'row')}
      />
      {style.note === 'row' && ext_desc ? (
        <Column style={styles.pb16}>
          <Note text={ext_desc} />
        </Column>
      ) : null}
      {(isHeading || isOpen) && (
        <Column color="white" style={styles.inner}>
          {items?.map((item, index) => (
            <SubRow
              key={index}
              line={item}
              amount={String(item.value ?? '')}
              note={item.ext_desc}
              onPress={opener(item, 'inner')}
            />
          ))}
        </Column>
      )}
    </>
  );
});

/** The white card of a statement's lines; nothing where the style finds none. */
export const StatementLines = observer((props: StatementLinesProps) => {
  const { lines, all, settledFor, titleOf = titles.byName } = props;
  const style: LineStyle = lineStyles[props.look];
  const own = useUnfolded();
  const unfolded = props.unfolded ?? own;
  const opener: Opener =
    props.opener ??
    ((line, place) =>
      place === 'heading' || (place === 'top' && !style.opensTop)
        ? undefined
        : ordersBehind(line, titleOf, settledFor));
  const drawn = [...lines.entries()].filter(([, line]) => all || style.takes(line));
  if (!drawn.length) return null;
  return (
    <Card color="white" style={[styles.card, style.boxed && styles.pt28]}>
      {drawn.map(([index, line], place) => (
        <Column key={index} color={style.boxed ? 'bg' : undefined} style={style.boxed && styles.box}>
          {place > 0 && !style.boxed && <Column height={2} color="rule" style={styles.mt8} />}
          <Head
            line={line}
            color={style.color(line, index)}
            remarkSize={style.remarkSize}
            onPress={opener(line, 'top')}
          />
          {line.ext_desc ? (
            <Column style={styles.pb16}>
              <Note text={line.ext_desc} color="text2" />
            </Column>
          ) : null}
          <Column color="bg" style={!style.boxed && styles.box}>
            {line.items?.map((item, at) => (
              <SubLine key={at} line={item} style={style} unfolded={unfolded} opener={opener} />
            ))}
          </Column>
        </Column>
      ))}
    </Card>
  );
});
