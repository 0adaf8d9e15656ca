import { notice } from 'kovan-state/alerts';
import { refusedFailure } from 'kovan-util/apiResult';
import { Failure } from 'kovan-util/failure';
import { settlementService } from '../orders/settlementService';
import type { SettlementAddRequest, WithdrawLimitInfo } from './types';

/** Thrown if the daily limit prevents a transfer. */
export class DailyLimitFailure extends Failure {
  constructor(
    message?: string,
    readonly limit: WithdrawLimitInfo = {},
  ) {
    super(message || '今日转出已达上限');
  }
}

/**
 * Requests a transfer. Rejects with `DailyLimitFailure` if the daily limit prevents it: the servers report
 * that in a successful response, with an error code in its data. Any other error code there is a failure, too.
 */
export async function sendTransfer(request: SettlementAddRequest) {
  const { data } = await settlementService.postSettlementAdd(request);
  const code = Number(data?.code);
  if (code === 403) throw new DailyLimitFailure(data?.message, data?.data ?? {});
  if (code >= 400 && code < 600) throw refusedFailure({ code, message: data?.message ?? '', data: null });
}

/**
 * Tells the manager that the amount to transfer has changed since a failed attempt. `list` is the name of the
 * list in which the manager can check whether an earlier attempt succeeded; omit it if the servers rejected
 * every attempt.
 */
export const showNewAmount = (title: string, list?: string) =>
  notice({ title, contentText: list ? `上一次提交可能已受理，\n请先核对${list}。` : '请核对金额后再提交。' });
