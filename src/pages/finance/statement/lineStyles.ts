import type { Color } from 'kovan-style/colors';
import type { SettlementStatementItem as Line } from '@/stores/finance/types';

export interface LineStyle {
  /** Which of the top-level lines it draws. */
  takes: (line: Line) => boolean;
  /** Of a top-level amount; `index` counts in the whole statement. */
  color: (line: Line, index: number) => Color;
  /** A top-level line opens its orders. */
  opensTop?: boolean;
  /** Of the remark behind a top-level name. */
  remarkSize?: number;
  /** Where the explanation of a second-level line stands, if anywhere. */
  note?: 'row' | 'label';
  /** The amount of a second-level line stands as the servers write it, with no unit added. */
  verbatim?: boolean;
  /** Each top-level line is a grey card with its sub-lines; otherwise a rule stands between them. */
  boxed?: boolean;
}

/** What is taken off is as black as its sub-lines, on every page. */
const accent = ({ value }: Line) => (/^[-−]/.test(String(value)) ? 'black' : 'brandText');
const firstStandsOut = (line: Line, index: number) => (index ? 'black' : accent(line));
const isIncome = ({ code }: Line) => !code;

export const lineStyles = {
  fees: { takes: (line) => !isIncome(line), color: firstStandsOut, note: 'row', boxed: true },
  income: { takes: isIncome, color: firstStandsOut },
  month: { takes: isIncome, color: firstStandsOut, opensTop: true, remarkSize: 24 },
  transfer: { takes: () => true, color: (line) => line.value_css?.color || accent(line), note: 'label' },
  cycle: { takes: () => true, color: firstStandsOut, note: 'label', verbatim: true },
} satisfies Record<string, LineStyle>;

/** What the orders behind a line are called. */
export const titles = {
  byName: ({ name }: Line) => name,
  byDesc: ({ desc }: Line) => desc ?? '',
  byLabel: ({ click, name }: Line): string => click?.param?.label || name,
};
