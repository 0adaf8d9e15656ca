/** The servers may send any number as a string. */
type Numeric = number | string | null;

/** The income of one day. `key` is the day, `value` is in yuan. */
export interface DayIncome {
  key: string;
  value?: Numeric;
}

/** A source of income. `value` is in yuan; `rate` is its share of the total, in percent. */
export interface IncomeSource {
  key: string;
  value?: Numeric;
  rate?: Numeric;
  color: string;
}

export interface IncomeSources {
  /** In fen. */
  total_money?: Numeric;
  items?: IncomeSource[] | null;
}

export interface IncomeSummary {
  /** Amounts in fen. */
  month_summary?: { total_money?: Numeric; turnover?: Numeric } | null;
  day_summary?: { items?: DayIncome[] | null } | null;
  pie_summary?: IncomeSources | null;
}

export interface TurnoverFigures {
  /** In fen. */
  turnover?: Numeric;
  /** Despite the name, the amount in yuan that the settlement pages offer to transfer. */
  ground_time?: Numeric;
}

export type IncomeKind = 'stadium_bill' | 'single_bill' | 'kovan_bill' | 'cancel_bill' | 'recharge_payment';

/**
 * Income by kind of order. Despite its name, `cost` is the income, in fen; for `cancel_bill`, it is an amount
 * to subtract. A kind without orders may be missing.
 */
export type IncomeByKind = { [kind in IncomeKind]?: { cost?: Numeric; count?: Numeric } | null };
