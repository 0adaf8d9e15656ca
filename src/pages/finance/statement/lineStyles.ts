import type { Color } from 'kovan-style/colors';
import type { SettlementStatementItem as Line } from '@/stores/finance/types';

export interface LineStyle {
  /** Whether a statement in this style includes the top-level `line`. */
  shows: (line: Line) => boolean;
  /** Returns the colour of a top-level line's amount. `index` is the line's index in the whole statement. */
  color: (line: Line, index: number) => Color;
  /** Whether tapping a top-level line opens its orders. */
  opensTop?: boolean;
  /** Font size of the remark after a top-level line's name. */
  remarkSize?: number;
  /**
   * Where to show a second-level line's explanation: below the whole row, or only below its label. Hidden by
   * default.
   */
  note?: 'row' | 'label';
  /**
   * Whether to show the amounts of second-level lines exactly as the servers send them, without adding a
   * unit.
   */
  verbatim?: boolean;
  /**
   * Whether to put each top-level line and its sub-lines on a grey card. If false, dividers separate the
   * top-level lines.
   */
  boxed?: boolean;
}

/** Returns the colour of a highlighted amount. Deductions stay black on every page, like their sub-lines. */
const accent = ({ value }: Line) => (/^[-−]/.test(String(value)) ? 'black' : 'brandText');
const accentFirst = (line: Line, index: number) => (index ? 'black' : accent(line));
const isIncome = ({ code }: Line) => !code;

export const lineStyles = {
  fees: { shows: (line) => !isIncome(line), color: accentFirst, note: 'row', boxed: true },
  income: { shows: isIncome, color: accentFirst },
  month: { shows: isIncome, color: accentFirst, opensTop: true, remarkSize: 24 },
  transfer: { shows: () => true, color: (line) => line.value_css?.color || accent(line), note: 'label' },
  /** For the breakdown of a single fee. */
  cycle: { shows: () => true, color: accentFirst, note: 'label', verbatim: true },
} satisfies Record<string, LineStyle>;

/** Functions that return the title for a line's list of orders. */
export const titles = {
  byName: ({ name }: Line) => name,
  byDesc: ({ desc }: Line) => desc ?? '',
  byLabel: ({ click, name }: Line): string => click?.param?.label || name,
};
