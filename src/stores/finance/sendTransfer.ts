import { notice } from 'kovan-state/alerts';
import { Failure } from 'kovan-util/failure';
import { settlementService } from '../orders/settlementService';
import type { SettlementAddRequest, WithdrawLimitInfo } from './types';

/** The day's limit has held a transfer up. */
export class HeldUp extends Failure {
  constructor(
    message?: string,
    readonly limit: WithdrawLimitInfo = {},
  ) {
    super(message || '今日转出已达上限');
  }
}

/** Rejects with `HeldUp` for a limit that the servers tell inside a successful reply. */
export async function sendTransfer(request: SettlementAddRequest) {
  const { data } = await settlementService.postSettlementAdd(request);
  if (Number(data?.code) === 403) throw new HeldUp(data?.message, data?.data ?? {});
}

/**
 * In the place of a second try, when the amount is no longer that of the first. `list` is where to look for what may
 * have gone out; after nothing but refusals there is none.
 */
export const tellNewAmount = (title: string, list?: string) =>
  notice({ title, contentText: list ? `上一次提交可能已受理，\n请先核对${list}。` : '请核对金额后再提交。' });
