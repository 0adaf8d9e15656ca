import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import type { Failure } from 'kovan-util/failure';
import type { SettlementCheckResult } from './types';

/** Returns a code as a number. Unlike `Number`, doesn't convert null and '' to 0. */
const codeOf = (value: unknown) => Number.parseFloat(String(value));

export const isBlocked = (result?: SettlementCheckResult | null) => codeOf(result?.status) === 0;

/**
 * Buttons of the dialogs that say why the venue can't settle yet, indexed by the `code` of
 * `SettlementCheckResult`. The confirm button only opens the page `to`. The top-up page itself tells the
 * manager that the payment has succeeded.
 */
const requiredActions = [
  { confirmText: '立即上传', cancelText: '返回', to: 'InvoiceIndexPage', params: {}, blankLines: false },
  {
    confirmText: '去充值',
    cancelText: '取消',
    to: 'PlatformRechargePage',
    params: { btnText: '立即充值', rechargeParams: { remark: 'deposit' } },
    blankLines: true,
  },
] as const;

/** Shows what has to be done before the venue may settle, and opens the page for it. */
export async function offerRequiredAction({ code, title, content }: SettlementCheckResult) {
  const requiredAction = requiredActions[codeOf(code)];
  if (!requiredAction) return;
  const { to, params, blankLines, ...buttons } = requiredAction;
  const { venue } = currentScope();
  const lines = (content ?? '').split('\n').filter((line) => blankLines || line.trim());
  const isConfirmed = await confirm({
    ...buttons,
    title,
    contentText: lines.join('\n'),
    contentColor: 'danger',
  });
  if (!isConfirmed || venue !== currentScope().venue) return;
  const prevMonth = now().subtract(1, 'month').format('YYYY-MM');
  rootStore.nav.navigate(to, { prevMonth, selectedAll: true, fromPage: 'AccountTobeSettledNew', ...params });
}

export function showCheckFailure({ message }: Failure) {
  if (message) notice({ title: message.replace('。', '').replaceAll('，', '\n') });
}
