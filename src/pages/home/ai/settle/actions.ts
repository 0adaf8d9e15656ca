import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import type { RouteName } from 'kovan-state/routes';
import { type Entry, enter } from '@/components/entry';

export const receiveSetting: Entry = {
  path: ['管理功能', '智能营业', '进入收款设置'],
  to: 'MoneyCollectSettingPage',
};

const statement = 'AccountTobeSettledNew';

const askFirst = (contentText: string, confirmText: string) =>
  confirm({ title: '重要须知', contentText, cancelText: '返回', confirmText });

/** Leads to the venue's papers; once they are handed in, that screen takes their place. */
export async function askForPapers(next: RouteName) {
  const { nav } = rootStore;
  if (!(await askFirst('为了保护您的资金安全，设置收款信息之前请先提交营业资质验证。', '立即验证'))) return;
  const callback = () => nav.guard(next, {}, () => nav.replace(next));
  enter({ to: 'QualificationCheckPage', params: { callback } });
}

/** Money is transferred only to a venue that has said where to, or has shown its papers. */
async function openTransfer(onSetting: () => void) {
  const { ai, stadium, nav } = rootStore;
  const { online_status, is_fill_qualification } = stadium.info;
  if (Number(online_status) >= 4 && !stadium.wechatStadiumId) {
    if (Number(ai.settlement.setting_status)) nav.navigate(statement);
    else if (await askFirst('请先完成设置收款。', '立即设置')) onSetting();
  } else if (Number(is_fill_qualification)) nav.navigate(statement);
  else await askForPapers(statement);
}

/** Where a tap on the month's amount leads; that depends on how the venue is paid. */
export function settleEntry(onSetting: () => void): Entry {
  const { ai, stadium } = rootStore;
  const method = Number(ai.settlement.method) || 0;
  if (method >= 0) return { to: statement, open: () => openTransfer(onSetting) };
  if (method === -1)
    return { to: statement, params: { title: stadium.hasLimitAI(true, 1) ? '分账明细' : '场馆收入' } };
  return { to: 'AccountTobeSettledAI', params: method === -2 ? {} : { title: '待结算对账单', bank: true } };
}
