import type { SettlementStatementItem as Line } from '@/stores/finance/types';

interface LegacyLine extends Line {
  label?: string;
  num?: number | string;
  params?: Record<string, unknown> | null;
  expand?: boolean | number;
}

/**
 * Converts a statement line that may still have the older field names `label`, `num`, `params` and `expand`
 * to the current ones.
 */
export const convertLegacyLine = ({ label, num, params, expand, ...line }: LegacyLine): Line => ({
  ...line,
  caption: label || line.name,
  value_desc: Number(num) ? `（${num}）` : line.value_desc,
  is_expand: expand ?? line.is_expand,
  click: { param: params ?? line.click?.param },
  items: line.items?.map(convertLegacyLine),
});
