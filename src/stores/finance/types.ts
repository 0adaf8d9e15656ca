// Money is fen unless it says otherwise. The servers may send any number as a text.

/** A line of a statement; three levels of them are drawn. */
export interface SettlementStatementItem {
  /** Only fee lines have one. "deduct" is a charge, any other comes back. */
  code?: string;
  name: string;
  /** Set here: shows in place of a name that is only a key. */
  caption?: string;
  /** Yuan as they are shown, with or without "元"; nothing to compute with. */
  value?: string | number;
  /** Stands right behind the name. */
  value_desc?: string;
  value_css?: { color?: string };
  /** Stands under the line. */
  ext_desc?: string;
  /** The title of its orders. */
  desc?: string;
  fee?: number;
  /** Its sub-lines always show. */
  is_expand?: boolean | number;
  items?: SettlementStatementItem[] | null;
  /** `param` is the query of the orders behind it. */
  click?: { key?: string; param?: Record<string, any> | null } | null;
}

export interface SettlementStatement {
  items?: SettlementStatementItem[] | null;
  settle_start_time?: string;
  settle_end_time?: string;
  /** Due to the venue. */
  settle_money?: number;
  /** Owed by the venue. */
  unsettle_money?: number;
  pure_earning?: number;
  settle_type?: number;
}

/** `status` 0 blocks: with `code` 0 until invoices are handed in, with 1 until the deposit is topped up. */
export interface SettlementCheckResult {
  status?: number | string | null;
  code?: number | string | null;
  title?: string;
  content?: string;
}

/** Who gets the money. An Alipay account stands in `bank_name` for a company, in `card_no` for a person. */
export interface SettlementPreview {
  payee_name: string;
  bank_id: number;
  bank_name: string;
  card_no: string;
}

export interface SettlementAddRequest {
  stadium_id: number;
  date_from: string;
  /** The last day. */
  date_end: string;
  earning: number;
  fee: number;
  payee_name: string;
  payee_bank_id: number;
  payee_bank_card_no: string;
  /** 1 once the manager has chosen to go past the day's limit. */
  is_force?: number;
  /** Only the first settlement pages name it. */
  settle_day?: string;
}

/** A transfer, or the statement of a month that is over. */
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
  /** A list, or its JSON. */
  items?: string | SettlementStatementItem[] | null;
}

/** Of the records of a month, or of a year. */
export interface SettlementMonthTotals {
  total?: number;
  counts?: number;
  fee?: number;
}

/** What a transfer that is refused for the day's limit carries. */
export interface WithdrawLimitInfo {
  current_count?: number;
  total_count?: number;
  /** Yuan. */
  max_fee?: number;
  /** 0 is WeChat change, any other Alipay. */
  type?: number;
}

export interface IncomeDetailItem extends SettlementStatementItem {
  /** With sub-items it is a plain heading. */
  expand?: boolean | number;
}

/** Some servers write these names with capitals. */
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
