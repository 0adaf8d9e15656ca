import type { ContactRecord } from 'kovan-contact/records';
import { fetchWith, sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { ifSameScreen } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { log } from 'kovan-util/actionLog';
import { reloadUser } from '@/stores/accounts/profile';
import { marketingService, posterMethods } from '@/stores/marketing/marketingService';
import { type Cost, confirmCost, requestPrice } from '../cost';
import type { PosterChoice } from './PosterChoice';

export interface PosterParams {
  title?: string;
  is_ai?: boolean;
  /** Where the page was opened from, for the action log. */
  actionLogTitle?: string;
  actionLogSecondTitle?: string;
}

const noPosterText = '请先选择海报';
export const noContactsText = '请先选择联系人';

/** Costs by the `action` in the servers' response. Without an `action`, sending is free. */
const costs: Record<string, Cost> = { userbalance: 'charged', recharge: 'short' };

const pathOf = ({ actionLogTitle, actionLogSecondTitle }: PosterParams, ...steps: string[]) =>
  ['运营功能', actionLogTitle, actionLogSecondTitle, ...steps].filter((label) => label !== undefined);

/** Has the servers create the venue's poster, then offers to share it on WeChat. */
export async function shareToWechat(
  { selectedTemplate: id, stadium_id }: PosterChoice,
  params: PosterParams,
) {
  const { alert, config, share } = rootStore;
  if (!config.checkManualMarketWithToast()) return;
  log({ path: pathOf(params) });
  if (!id) return toastInfo(noPosterText);
  const poster = { id, stadium_id, mobiles: '', method: posterMethods.wechat };
  const createPoster = () => ifSameScreen(marketingService.postPoster(poster));
  const { data } = await fetchWith('marketing.drawPoster', createPoster).catch(alert.rejectWith);
  if (!data) return alert.rejectWith('海报生成失败，请稍后再试');
  share.onWxShare(data);
}

/**
 * Lets the manager pick contacts from the phone book. Then sends them the poster that is chosen at that
 * point.
 */
export function sendBySms(choice: PosterChoice, params: PosterParams) {
  const { config, nav } = rootStore;
  if (!config.checkManualMarketWithToast()) return;
  const callback = (contacts: ContactRecord[]) => send(choice, contacts, params);
  nav.navigate('ContactPickPage', { title: '短信发送', callback });
}

async function send(
  { selectedTemplate: id, stadium_id }: PosterChoice,
  contacts: ContactRecord[],
  params: PosterParams,
) {
  log({ path: pathOf(params, '短信发送', `${contacts.length}人`) });
  if (!contacts.length) return toastInfo(noContactsText);
  if (!id) return toastInfo(noPosterText);
  const sms = { id, stadium_id, mobiles: contacts.map(({ mobile }) => mobile).join(',') };
  await sendChange('marketing.sendPoster', {
    async before() {
      const { data } = await requestPrice(() => marketingService.postCheckBalance(sms));
      return confirmCost(costs[data?.action ?? ''] ?? 'none', data?.message);
    },
    send: () => marketingService.postPoster({ ...sms, method: posterMethods.sms }),
    successText: '短信发送已提交',
    reload: reloadUser,
    repeatGuard: { key: `poster ${stadium_id} ${id}`, action: '发送', shownIn: '账单记录' },
  });
  rootStore.nav.navigate('TemplateSmsSendSuccessPage', { title: params.title ?? '短信发送成功' });
}
