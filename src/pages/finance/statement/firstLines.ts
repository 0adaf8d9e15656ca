import type { SettlementStatementItem as Line } from '@/stores/finance/types';

interface FirstLine extends Line {
  label?: string;
  num?: number | string;
  params?: Record<string, unknown> | null;
  expand?: boolean | number;
}

/** The first statements had other names for a line's fields; where those are missing, the present ones count. */
export const firstLine = ({ label, num, params, expand, ...line }: FirstLine): Line => ({
  ...line,
  caption: label || line.name,
  value_desc: Number(num) ? `（${num}）` : line.value_desc,
  is_expand: expand ?? line.is_expand,
  click: { param: params ?? line.click?.param },
  items: line.items?.map(firstLine),
});
