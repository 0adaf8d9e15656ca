// Amounts are in fen unless stated otherwise. The servers may send any number as a string.

/** A line of a statement. Up to three levels of lines are displayed. */
export interface SettlementStatementItem {
  /** Only set for fees. "deduct" is a charge, anything else a refund. */
  code?: string;
  name: string;
  /**
   * The text to display instead of `name`. Set by the app for lines in an older format, whose `name` may only
   * be a key.
   */
  caption?: string;
  /** Amount in yuan as it is displayed, with or without "元". Not suitable for calculations. */
  value?: string | number;
  /** Displayed right after the name. */
  value_desc?: string;
  value_css?: { color?: string };
  /** Displayed below the line. */
  ext_desc?: string;
  /** Title of the page with the line's orders. */
  desc?: string;
  fee?: number;
  /** Whether the sub-lines are always visible. */
  is_expand?: boolean | number;
  items?: SettlementStatementItem[] | null;
  /** `param` is the query for the line's orders. */
  click?: { key?: string; param?: Record<string, any> | null } | null;
}

export interface SettlementStatement {
  items?: SettlementStatementItem[] | null;
  settle_start_time?: string;
  settle_end_time?: string;
  /** Amount due to the venue. */
  settle_money?: number;
  /** Amount that the venue owes. */
  unsettle_money?: number;
  pure_earning?: number;
  settle_type?: number;
}

/**
 * Whether the venue may settle now. If `status` is 0, it first has to submit invoices (`code` 0) or top up
 * its deposit (`code` 1).
 */
export interface SettlementCheckResult {
  status?: number | string | null;
  code?: number | string | null;
  title?: string;
  content?: string;
}

/**
 * The payee of a transfer. An Alipay account is in `bank_name` for a company, and in `card_no` for a person.
 */
export interface SettlementPreview {
  payee_name: string;
  bank_id: number;
  bank_name: string;
  card_no: string;
}

export interface SettlementAddRequest {
  stadium_id: number;
  date_from: string;
  /** Last day of the period. */
  date_end: string;
  earning: number;
  fee: number;
  payee_name: string;
  payee_bank_id: number;
  payee_bank_card_no: string;
  /** 1 if the manager has chosen to exceed the daily limit. */
  is_force?: number;
  /** First day of the period, like `date_from`. Only sent by the `unSettlement` store. */
  settle_day?: string;
}

/** A transfer, or the monthly statement of a past month. */
export interface SettlementRecordRow {
  id: number;
  stadium_id?: number;
  created_time: string;
  audit_time?: string;
  date_from: string;
  date_end: string;
  earning: number;
  settle_money?: number;
  fee?: number;
  total_money?: number;
  settle_type: number;
  audit_status: number;
  /** Above 0 once an invoice is uploaded. */
  invoice_status: number;
  /** The statement's lines, as an array or a JSON string. */
  items?: string | SettlementStatementItem[] | null;
}

/** Totals of the settlement records of one month or one year. */
export interface SettlementMonthTotals {
  total?: number;
  counts?: number;
  fee?: number;
}

/** Details of the daily limit that prevents a transfer. */
export interface WithdrawLimitInfo {
  current_count?: number;
  total_count?: number;
  /** In yuan. */
  max_fee?: number;
  /** 0 for a WeChat balance (零钱), anything else for Alipay. */
  type?: number;
}

export interface IncomeDetailItem extends SettlementStatementItem {
  /** Like `is_expand`: the line is a heading whose sub-lines are always visible. */
  expand?: boolean | number;
}

/** Some servers capitalise the names of these fields. */
export interface IncomeDetail {
  items?: IncomeDetailItem[] | null;
  Items?: IncomeDetailItem[] | null;
  start_time?: string;
  StartTime?: string;
  end_time?: string;
  EndTime?: string;
  total_money?: number;
  TotalMoney?: number;
}
