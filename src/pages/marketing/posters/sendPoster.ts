import type { ContactRecord } from 'kovan-contact/records';
import { fetchWith, sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { whileHere } from 'kovan-state/scope';
import { toastInfo } from 'kovan-state/toast';
import { log } from 'kovan-util/actionLog';
import { reloadUser } from '@/stores/accounts/profile';
import { marketingService, posterMethods } from '@/stores/marketing/marketingService';
import { agreeToCost, askPrice, type Cost } from '../cost';
import type { PosterChoice } from './PosterChoice';

/** Of the page that shows the posters. */
export interface PosterParams {
  title?: string;
  is_ai?: boolean;
  /** Where it was opened, for the action log. */
  actionLogTitle?: string;
  actionLogSecondTitle?: string;
}

const noPoster = '请先选择海报';
export const nobody = '请先选择联系人';

/** How the servers name what a send costs; they say nothing where it costs nothing. */
const costs: Record<string, Cost> = { userbalance: 'charged', recharge: 'short' };

const pathOf = ({ actionLogTitle, actionLogSecondTitle }: PosterParams, ...steps: string[]) =>
  ['运营功能', actionLogTitle, actionLogSecondTitle, ...steps].filter((label) => label !== undefined);

/** Has the poster drawn for the venue, and offers WeChat's targets. */
export async function shareToWechat(
  { selectedTemplate: id, stadium_id }: PosterChoice,
  params: PosterParams,
) {
  const { alert, config, share } = rootStore;
  if (!config.checkManualMarketWithToast()) return;
  log({ path: pathOf(params) });
  if (!id) return toastInfo(noPoster);
  const poster = { id, stadium_id, mobiles: '', method: posterMethods.wechat };
  const draw = () => whileHere(marketingService.postPoster(poster));
  const { data } = await fetchWith('marketing.drawPoster', draw).catch(alert.rejectWith);
  if (!data) return alert.rejectWith('海报生成失败，请稍后再试');
  share.onWxShare(data);
}

/** Sends what is chosen by then to contacts of the phone book. */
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
  if (!contacts.length) return toastInfo(nobody);
  if (!id) return toastInfo(noPoster);
  const sms = { id, stadium_id, mobiles: contacts.map(({ mobile }) => mobile).join(',') };
  await sendChange('marketing.sendPoster', {
    async before() {
      const { data } = await askPrice(() => marketingService.postCheckBalance(sms));
      return agreeToCost(costs[data?.action ?? ''] ?? 'none', data?.message);
    },
    send: () => marketingService.postPoster({ ...sms, method: posterMethods.sms }),
    done: '短信发送已提交',
    reload: reloadUser,
    once: { of: `poster ${stadium_id} ${id}`, act: '发送', records: '账单记录' },
  });
  rootStore.nav.navigate('TemplateSmsSendSuccessPage', { title: params.title ?? '短信发送成功' });
}
