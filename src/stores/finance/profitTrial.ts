import { toYuanWithFen } from 'kovan-util/money';
import type { ProfitReport, ReportRow } from './reportService';

export const isSet = (flag: ReportRow['is_add']) => Number(flag) > 0;

const costOf = (row?: ReportRow) => Number(row?.cost) || 0;
const effectOnProfit = (row?: ReportRow) => (isSet(row?.is_add) ? costOf(row) : -costOf(row));

/**
 * Sets a row's amount. `value` keeps its unit "元" if it had one, because the page shows the `value` of a
 * sub-row as it is.
 */
function setAmount(row: ReportRow | undefined, fen: number) {
  const unit = String(row?.value).includes('元') ? '元' : '';
  if (row) Object.assign(row, { cost: fen, value: toYuanWithFen(fen) + unit });
}

/**
 * Recalculates the totals of a profit report. Its second section contains the costs. The rows of its third
 * section are, in this order: the operating profit, two adjustments, the resulting subtotal, a third
 * adjustment and the net profit.
 */
function recompute(report: ProfitReport) {
  const [, costs, results] = report.items?.items ?? [];
  if (!costs) return;
  const total = (costs.items ?? []).reduce((sum, row) => sum - effectOnProfit(row), 0);
  const profit = (Number(report.earning_money) || 0) - total;
  setAmount(costs, total);
  Object.assign(report, { cost_money: total, profit_money: profit });

  const [operating, first, second, gross, third, net] = results?.items ?? [];
  const adjusted = profit + effectOnProfit(first) + effectOnProfit(second);
  setAmount(operating, profit);
  setAmount(gross, adjusted);
  setAmount(net, adjusted + effectOnProfit(third));
}

export type RowPath = [section: number, row: number, subRow?: number];

/** Returns a copy of the report with a new amount in one row and recalculated totals. */
export function withAmount(original: ProfitReport, [section, at, subAt]: RowPath, fen: number): ProfitReport {
  const report: ProfitReport = JSON.parse(JSON.stringify(original));
  const row = report.items?.items?.[section]?.items?.[at];
  const edited = subAt === undefined ? row : row?.items?.[subAt];
  if (!row || !edited) return original;
  if (edited !== row) {
    // Replace only what this sub-row contributes: the row's amount includes all of its sub-rows.
    const previousAmount = Number(edited.cost ?? edited.click?.param?.total_money) || 0;
    setAmount(row, row.items?.length === 1 ? fen : costOf(row) - previousAmount + fen);
  }
  setAmount(edited, fen);
  edited.click = { ...edited.click, param: { ...edited.click?.param, total_money: fen } };
  recompute(report);
  return report;
}
