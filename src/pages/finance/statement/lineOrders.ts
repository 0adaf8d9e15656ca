import { rootStore } from 'kovan-state/rootStore';
import { toJS } from 'mobx';
import type { SettlementStatementItem as Line } from '@/stores/finance/types';

/**
 * Level of a line in a statement. `top` is the first level, `inner` the third. A second-level line is a
 * `heading` if its sub-lines are always visible, otherwise a `row`.
 */
type LineLevel = 'top' | 'heading' | 'row' | 'inner';

/** Returns the tap handler of a line, or `undefined` if the line opens nothing. */
export type GetTapHandler<LineType = Line> = (
  line: LineType,
  level: LineLevel,
) => (() => unknown) | undefined;

export const ordersQueryOf = ({ click }: Line) =>
  click?.param && Object.keys(click.param).length ? toJS(click.param) : undefined;

/**
 * Returns the tap handler that opens the orders behind a statement line, or `undefined` if the line has none.
 * Pass `settledFor`, the venue's id, if the statement is already settled.
 */
export function getOrdersTapHandler(line: Line, titleOf: (line: Line) => string, settledFor?: number) {
  const query = ordersQueryOf(line);
  const params = query && settledFor ? { stadium_id: settledFor, ...query } : query;
  const { toListForHistorySettle, toListForWaitingSettle } = rootStore.billCustom;
  const toList = settledFor ? toListForHistorySettle : toListForWaitingSettle;
  return params && (() => toList({ key: line.click?.key, params, label: titleOf(line), settle: true })());
}
