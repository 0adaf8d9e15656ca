import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { type Entry, openEntry } from '@/components/entry';

export const receiveSetting: Entry = {
  path: ['管理功能', '智能营业', '进入收款设置'],
  to: 'MoneyCollectSettingPage',
};

const statementRoute = 'AccountTobeSettledNew';

const askFirst = (contentText: string, confirmText: string) =>
  confirm({ title: '重要须知', contentText, cancelText: '返回', confirmText });

/**
 * Asks the manager to submit the venue's business documents. Once they are submitted, the screen `next`
 * replaces the page for the documents.
 */
export async function requestDocuments(next: RouteName) {
  const { nav } = rootStore;
  if (!(await askFirst('为了保护您的资金安全，设置收款信息之前请先提交营业资质验证。', '立即验证'))) return;
  const callback = () => nav.guard(next, {}, () => nav.replace(next));
  openEntry({ to: 'QualificationCheckPage', params: { callback } });
}

/**
 * Opens the statement, where the manager can transfer the money. If the receiving account hasn't been set up
 * or the business documents haven't been submitted, asks for that first. Which of the two is required depends
 * on the venue's status.
 */
async function openTransfer(onSetting: () => void) {
  const { ai, stadium, nav } = rootStore;
  const { online_status, is_fill_qualification } = stadium.info;
  if (Number(online_status) >= 4 && !stadium.wechatStadiumId) {
    if (Number(ai.settlement.setting_status)) nav.navigate(statementRoute);
    else if (await askFirst('请先完成设置收款。', '立即设置')) onSetting();
  } else if (Number(is_fill_qualification)) nav.navigate(statementRoute);
  else await requestDocuments(statementRoute);
}

/**
 * Returns what a tap on this month's amount opens, which depends on how the venue is paid. `method` is one of
 * `payoutMethods`: `wechat`, `bank` and `alipay` are 0 and above, `split` is -1, `aiMonth` is -2, and
 * anything lower is `aiBank`.
 */
export function settleEntry(onSetting: () => void): Entry {
  const { ai, stadium } = rootStore;
  const method = Number(ai.settlement.method) || 0;
  if (method >= 0) return { to: statementRoute, open: () => openTransfer(onSetting) };
  if (method === -1)
    return { to: statementRoute, params: { title: stadium.hasLimitAI(true, 1) ? '分账明细' : '场馆收入' } };
  return { to: 'AccountTobeSettledAI', params: method === -2 ? {} : { title: '待结算对账单', bank: true } };
}
