import { confirm, notice } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { now } from 'kovan-util/clock';
import type { Failure } from 'kovan-util/failure';
import type { SettlementCheckResult } from './types';

/** Null and the empty text would count as 0. */
const codeOf = (value: unknown) => Number.parseFloat(String(value));

export const isBlocked = (result?: SettlementCheckResult | null) => codeOf(result?.status) === 0;

/** By the code of a blocked check. The recharge tells its success itself. */
const remedies = [
  { confirmText: '立即上传', cancelText: '返回', to: 'InvoiceIndexPage', params: {}, blankLines: false },
  {
    confirmText: '去充值',
    cancelText: '取消',
    to: 'PlatformRechargePage',
    params: { btnText: '立即充值', rechargeParams: { remark: 'deposit' } },
    blankLines: true,
  },
] as const;

/** Says what must be done before the venue may settle, and leads there. */
export async function offerRemedy({ code, title, content }: SettlementCheckResult) {
  const remedy = remedies[codeOf(code)];
  if (!remedy) return;
  const { to, params, blankLines, ...buttons } = remedy;
  const { venue } = currentScope();
  const lines = (content ?? '').split('\n').filter((line) => blankLines || line.trim());
  const agreed = await confirm({ ...buttons, title, contentText: lines.join('\n'), contentColor: 'danger' });
  if (!agreed || venue !== currentScope().venue) return;
  const prevMonth = now().subtract(1, 'month').format('YYYY-MM');
  rootStore.nav.navigate(to, { prevMonth, selectedAll: true, fromPage: 'AccountTobeSettledNew', ...params });
}

export function tellFailedCheck({ message }: Failure) {
  if (message) notice({ title: message.replace('。', '').replaceAll('，', '\n') });
}
