import { Card, Column } from 'kovan-component/layout';
import { createStyle } from 'kovan-style/style';
import { type ObservableSet, observable } from 'mobx';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import type { SettlementStatementItem as Line } from '@/stores/finance/types';
import { type GetTapHandler, getOrdersTapHandler } from './lineOrders';
import { amountWithUnit, Note, SubRow, TopRow } from './lineRows';
import { type LineStyle, lineStyles, titles } from './lineStyles';

export interface StatementLinesProps {
  /** All lines of the statement. `styleName` determines which of them are shown. */
  lines: Line[];
  styleName: keyof typeof lineStyles;
  /** Shows every line, even those that the style would leave out. */
  all?: boolean;
  /** Venue id of a past statement. If set, tapping a line opens the venue's settled orders. */
  settledFor?: number;
  /** Returns the title of the order list that a line opens. Pass one of the functions in `titles`. */
  titleOf?: (line: Line) => string;
  /** Overrides what a tap on a line does. By default, a tap opens the orders behind the line. */
  getTapHandler?: GetTapHandler;
  /**
   * The set of expanded lines, from `useExpandedLines`. Pass it if a screen splits its statement into two
   * cards, so that both cards share one set.
   */
  expandedLines?: ObservableSet<string>;
}

/** Returns an observable set with the names of the expanded lines. */
export const useExpandedLines = () => useState(() => observable.set<string>())[0];

const styles = createStyle({
  card: { paddingHorizontal: 28, paddingTop: 12, paddingBottom: 28, gap: 16 },
  box: { paddingHorizontal: 20, borderRadius: 12 },
  inner: { paddingLeft: 20, marginBottom: 16, borderRadius: 12 },
});

interface SubLineProps {
  line: Line;
  style: LineStyle;
  expandedLines: ObservableSet<string>;
  getTapHandler: GetTapHandler;
}

/**
 * A second-level line with its sub-lines. It reads `expandedLines` itself, so that a tap re-renders only such
 * lines, not the whole statement.
 */
export const SubLine = observer(({ line, style, expandedLines, getTapHandler }: SubLineProps) => {
  const { name, items, ext_desc } = line;
  const isHeading = Boolean(items?.length && Number(line.is_expand));
  const isOpen = items?.length && !isHeading ? expandedLines.has(name) : undefined;
  const toggle = () => expandedLines.delete(name) || expandedLines.add(name);
  return (
    <>
      <SubRow
        line={line}
        isOpen={isOpen}
        bold={isHeading}
        amount={style.verbatim ? String(line.value ?? '') : amountWithUnit(line)}
        note={style.note === 'label' ? ext_desc : undefined}
        onPress={
          isHeading ? getTapHandler(line, 'heading') : items?.length ? toggle : getTapHandler(line, 'row')
        }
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
              onPress={getTapHandler(item, 'inner')}
            />
          ))}
        </Column>
      )}
    </>
  );
});

/** A white card with a statement's lines. Renders nothing if the style shows none of them. */
export const StatementLines = observer((props: StatementLinesProps) => {
  const { lines, all, settledFor, titleOf = titles.byName } = props;
  const style: LineStyle = lineStyles[props.styleName];
  const ownExpandedLines = useExpandedLines();
  const expandedLines = props.expandedLines ?? ownExpandedLines;
  const getTapHandler: GetTapHandler =
    props.getTapHandler ??
    ((line, level) =>
      level === 'heading' || (level === 'top' && !style.opensTop)
        ? undefined
        : getOrdersTapHandler(line, titleOf, settledFor));
  const visibleLines = [...lines.entries()].filter(([, line]) => all || style.shows(line));
  if (!visibleLines.length) return null;
  return (
    <Card color="white" style={[styles.card, style.boxed && styles.pt28]}>
      {visibleLines.map(([index, line], position) => (
        <Column key={index} color={style.boxed ? 'bg' : undefined} style={style.boxed && styles.box}>
          {position > 0 && !style.boxed && <Column height={2} color="rule" style={styles.mt8} />}
          <TopRow
            line={line}
            color={style.color(line, index)}
            remarkSize={style.remarkSize}
            onPress={getTapHandler(line, 'top')}
          />
          {line.ext_desc ? (
            <Column style={styles.pb16}>
              <Note text={line.ext_desc} color="text2" />
            </Column>
          ) : null}
          <Column color="bg" style={!style.boxed && styles.box}>
            {line.items?.map((item, itemIndex) => (
              <SubLine
                key={itemIndex}
                line={item}
                style={style}
                expandedLines={expandedLines}
                getTapHandler={getTapHandler}
              />
            ))}
          </Column>
        </Column>
      ))}
    </Card>
  );
});
