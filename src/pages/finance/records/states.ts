import type { StatusKind } from 'kovan-component/Status';
import { settleTypes } from '@/stores/finance/codes';
import type { SettlementRecordRow, SettlementStatementItem } from '@/stores/finance/types';

export interface State {
  text: string;
  kind: StatusKind;
}

export type RecordStates = Pick<SettlementRecordRow, 'settle_type' | 'audit_status' | 'invoice_status'>;

/** States of an audit, indexed by `audit_status`. */
export const auditStatuses: State[] = [
  { text: '未提交', kind: 'past' },
  { text: '受理中', kind: 'waiting' },
  { text: '已审核', kind: 'done' },
  { text: '审核失败', kind: 'due' },
];

/**
 * Returns the state of a transfer's audit. Only transfers to a bank card are audited: those to WeChat arrive
 * at once.
 */
function auditState({ settle_type, audit_status }: RecordStates): State | undefined {
  if (Number(settle_type) === settleTypes.wechat) return { text: '已转出', kind: 'done' };
  if ((Number(settle_type) || 0) === settleTypes.bank) return auditStatuses[audit_status] ?? auditStatuses[1];
}

export function statesOf(record: RecordStates): State[] {
  const invoice: State =
    record.invoice_status > 0 ? { text: '已上传发票', kind: 'past' } : { text: '未上传发票', kind: 'next' };
  const audit = auditState(record);
  return audit ? [invoice, audit] : [invoice];
}

/** Whether the record is an AI venue's monthly statement rather than a transfer. */
export const isMonthStatement = ({ settle_type }: Partial<RecordStates>) =>
  Number(settle_type) >= settleTypes.aiMonth;

/** Returns the fees charged minus those refunded, in fen. */
export const feesToPay = (lines: SettlementStatementItem[]) =>
  Math.max(
    0,
    lines.reduce(
      (sum, { code, fee }) => (code ? sum + (code === 'deduct' ? 1 : -1) * (Number(fee) || 0) : sum),
      0,
    ),
  );
