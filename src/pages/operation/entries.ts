import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import type { ActionLog } from 'kovan-util/actionLog';
import { type Entry, openEntry } from '@/components/entry';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { markMissedOrdersSeen } from '@/pages/entry/state';
import { clearNewMarkLater } from '@/pages/home/ai/entries';
import { timers } from '@/stores/core/timers';
import { marketingTools } from './marketingTools';
import { isUnbound, orderTip } from './texts';

const underReview = 1;
const promotionParams = { key: 'stadium-promotion' };

/**
 * Screens that open from the home screen of a venue without robots. Most of them need a permission, which is
 * checked when they are opened.
 */
export const entries = {
  material: { act: clearNewMarkLater('setNewMaterialRead'), to: 'StadiumPublicity' },
  aiPosters: { to: 'TemplatePickPage', params: { title: 'AI馆专用海报', is_ai: true } },
  transfers: { to: 'SettledAccount', params: { title: '转出记录' } },
  receiveSetting: { to: 'MoneyCollectSettingPage' },
} satisfies Record<string, Entry>;

export function marketingEntries(): Record<'qrCode' | 'material' | 'posters' | 'precision', Entry> {
  const { qrCode, posters, precision } = marketingTools(rootStore.stadium.info);
  return {
    qrCode,
    material: entries.material,
    posters: { ...posters, act: clearNewMarkLater('setNewPosterRead') },
    precision: { ...precision, params: promotionParams },
  };
}

/** Opens a marketing tool, if the platform has enabled these tools for the venue. */
export function openMarketingTool(entry: Entry) {
  if (Number(rootStore.stadium.info.is_enable_manager_tessaro)) openEntry(entry);
  else toastInfo('暂无权限，请联系客服');
}

export function editVenue(actionLog?: ActionLog) {
  const { info, getApplyStadiumByList: listedVenue } = rootStore.stadium;
  if ([info, listedVenue].some((venue) => Number(venue?.apply_status) === underReview))
    toastInfo('审核中，部分资料不可修改');
  const step = '修改场馆信息';
  actionLog?.([step]);
  const venueLog: ActionLog = (path = [], more = {}) => actionLog?.([step, ...path], more);
  openEntry({ to: 'StadiumManagePage', params: { actionLog: venueLog } });
}

export const ordersTip = () => orderTip(rootStore.stadium.getApplyStadiumByList ?? {});

/**
 * Marks the missed orders as seen after half a second, when the order list covers the home screen, which
 * mentions them.
 */
function clearMissed() {
  const { id, his_bill_count } = rootStore.stadium.getApplyStadiumByList ?? {};
  timers.after(500, () => markMissedOrdersSeen({ id, his_bill_count }));
}

export const orders: Entry = {
  act: clearMissed,
  to: 'BillPure',
  params: { from_source: 'bill', targetRoute: 'BillPure', timeType: 0 },
};

/**
 * Opens a web page that explains where players can find the venue. The URL contains the manager's token, but
 * only goes to the platform's own servers.
 */
export function openListingNote() {
  const { auth, env, stadium } = rootStore;
  const url = `${env.getBaseUrl()}stadium/publicity?stadium_id=${Number(stadium.info.id) || 0}`;
  openEntry({
    to: 'Web',
    params: {
      title: '收录说明',
      url: `${url}&token=${encodeURIComponent(auth.token)}`,
      rightBtnText: '联系客服',
      rightBtnCallback: () => CompositeDialogs.tapContactCustomerService(),
    },
  });
}

export async function transferOut() {
  const { settlement } = rootStore.ai;
  if (!isUnbound(settlement)) return openEntry({ to: 'AccountTobeSettledNew' });
  const confirmOptions = { title: '您尚未绑定收款账号，绑定后可立即转出账户余额～', confirmText: '去绑定' };
  if (await confirm(confirmOptions)) openEntry(entries.receiveSetting);
}
