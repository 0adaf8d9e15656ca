import { notice } from 'kovan-state/alerts';
import { currentScope, forUser } from 'kovan-state/scope';
import { settlementService } from '../orders/settlementService';
import type { SettlementAddRequest } from './types';

/**
 * Answers nothing when the servers have taken the transfer, else how the day's limit has held it up. Its outcome
 * outlasts a venue switch. `onDoubt`: it has failed for the current venue, maybe only on its way back.
 */
export async function sendTransfer(request: SettlementAddRequest, onDoubt: () => void) {
  const { data } = await forUser(settlementService.postSettlementAdd(request)).catch((failure) => {
    if (request.stadium_id === currentScope().venue) onDoubt();
    throw failure;
  });
  return Number(data?.code) === 403 ? { message: data?.message, limit: data?.data ?? {} } : undefined;
}

/** In the place of a second try, when the amount is no longer that of the first. `list` is where to look for it. */
export const tellMayBeSent = (title: string, list: string) =>
  notice({ title, contentText: `上一次提交可能已受理，\n请先核对${list}。` });
