import { toYuanWithFen } from 'kovan-util/money';
import type { ProfitReport, ReportRow } from './reportService';

export const isSet = (flag: ReportRow['is_add']) => Number(flag) > 0;

const costOf = (row?: ReportRow) => Number(row?.cost) || 0;
const effectOf = (row?: ReportRow) => (isSet(row?.is_add) ? costOf(row) : -costOf(row));

/** A sub-row shows its `value` as it stands, so it has a "元" only where it came with one. */
function setAmount(row: ReportRow | undefined, fen: number) {
  const unit = String(row?.value).includes('元') ? '元' : '';
  if (row) Object.assign(row, { cost: fen, value: toYuanWithFen(fen) + unit });
}

/** The second section is the costs. The third leads from their profit over three adjustments to two more results. */
function recompute(report: ProfitReport) {
  const [, costs, results] = report.items?.items ?? [];
  if (!costs) return;
  const total = (costs.items ?? []).reduce((sum, row) => sum - effectOf(row), 0);
  const profit = (Number(report.earning_money) || 0) - total;
  setAmount(costs, total);
  Object.assign(report, { cost_money: total, profit_money: profit });

  const [operating, first, second, gross, third, net] = results?.items ?? [];
  const adjusted = profit + effectOf(first) + effectOf(second);
  setAmount(operating, profit);
  setAmount(gross, adjusted);
  setAmount(net, adjusted + effectOf(third));
}

export type RowPlace = [section: number, row: number, subRow?: number];

/** The report as it would be with another amount in one row. */
export function withAmount(given: ProfitReport, [section, at, subAt]: RowPlace, fen: number): ProfitReport {
  const report: ProfitReport = JSON.parse(JSON.stringify(given));
  const row = report.items?.items?.[section]?.items?.[at];
  const edited = subAt === undefined ? row : row?.items?.[subAt];
  if (!row || !edited) return given;
  if (edited !== row) {
    // The amounts of its other sub-rows stay in it.
    const former = Number(edited.cost ?? edited.click?.param?.total_money) || 0;
    setAmount(row, row.items?.length === 1 ? fen : costOf(row) - former + fen);
  }
  setAmount(edited, fen);
  edited.click = { ...edited.click, param: { ...edited.click?.param, total_money: fen } };
  recompute(report);
  return report;
}
