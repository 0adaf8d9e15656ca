import { rootStore } from 'kovan-state/rootStore';
import { toJS } from 'mobx';
import type { SettlementStatementItem as Line } from '@/stores/finance/types';

/** A `heading` is a line of the second level whose sub-lines always show, a `row` any other. */
type Place = 'top' | 'heading' | 'row' | 'inner';

/** Gives what a tap on a line does; nothing for one that leads nowhere. */
export type Opener<Drawn = Line> = (line: Drawn, place: Place) => (() => unknown) | undefined;

export const queryOf = ({ click }: Line) =>
  click?.param && Object.keys(click.param).length ? toJS(click.param) : undefined;

/** Opens the orders behind a line of the open statement or, with `settledFor`, of that venue's record. */
export function ordersBehind(line: Line, titleOf: (line: Line) => string, settledFor?: number) {
  const query = queryOf(line);
  const params = query && settledFor ? { stadium_id: settledFor, ...query } : query;
  const { toListForHistorySettle, toListForWaitingSettle } = rootStore.billCustom;
  const toList = settledFor ? toListForHistorySettle : toListForWaitingSettle;
  return params && (() => toList({ key: line.click?.key, params, label: titleOf(line), settle: true })());
}
