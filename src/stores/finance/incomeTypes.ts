/** The servers may send any number as a text. */
type Numeric = number | string | null;

/** `key` names the day, `value` is yuan. */
export interface DayIncome {
  key: string;
  value?: Numeric;
}

/** `value` is yuan, `rate` percent. */
export interface IncomeSource {
  key: string;
  value?: Numeric;
  rate?: Numeric;
  color: string;
}

export interface IncomeSources {
  /** Fen. */
  total_money?: Numeric;
  items?: IncomeSource[] | null;
}

export interface IncomeSummary {
  /** Fen. */
  month_summary?: { total_money?: Numeric; turnover?: Numeric } | null;
  day_summary?: { items?: DayIncome[] | null } | null;
  pie_summary?: IncomeSources | null;
}

export interface TurnoverFigures {
  /** Fen. */
  turnover?: Numeric;
  /** What the settlement pages offer to transfer, in yuan. */
  ground_time?: Numeric;
}

export type IncomeKind = 'stadium_bill' | 'single_bill' | 'kovan_bill' | 'cancel_bill' | 'recharge_payment';

/** `cost` is fen. A kind without orders may be missing. */
export type IncomeByKind = { [kind in IncomeKind]?: { cost?: Numeric; count?: Numeric } | null };
