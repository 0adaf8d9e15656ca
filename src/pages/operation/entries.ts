import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { toastInfo } from 'kovan-state/toast';
import type { ActionLog } from 'kovan-util/actionLog';
import { type Entry, enter } from '@/components/entry';
import { CompositeDialogs } from '@/components/service/CompositeDialogs';
import { seeMissed } from '@/pages/entry/state';
import { clearSoon } from '@/pages/home/ai/entries';
import { timers } from '@/stores/core/timers';
import { marketing } from './marketing';
import { isUnbound, orderTip } from './texts';

const underReview = 1;
const promotion = { key: 'stadium-promotion' };

/** Staff need rights for most of these; the way to each screen checks them. */
export const entries = {
  material: { act: clearSoon('setNewMaterialRead'), to: 'StadiumPublicity' },
  aiPosters: { to: 'TemplatePickPage', params: { title: 'AI馆专用海报', is_ai: true } },
  transfers: { to: 'SettledAccount', params: { title: '转出记录' } },
  receiveSetting: { to: 'MoneyCollectSettingPage' },
} satisfies Record<string, Entry>;

export function marketingEntries(): Record<'qrCode' | 'material' | 'posters' | 'precision', Entry> {
  const { qrCode, posters, precision } = marketing(rootStore.stadium.info);
  return {
    qrCode,
    material: entries.material,
    posters: { ...posters, act: clearSoon('setNewPosterRead') },
    precision: { ...precision, params: promotion },
  };
}

/** The platform lends these tools to a venue. */
export function enterMarketing(entry: Entry) {
  if (Number(rootStore.stadium.info.is_enable_manager_tessaro)) enter(entry);
  else toastInfo('暂无权限，请联系客服');
}

export function editVenue(actionLog?: ActionLog) {
  const { info, getApplyStadiumByList: listed } = rootStore.stadium;
  if ([info, listed].some((venue) => Number(venue?.apply_status) === underReview))
    toastInfo('审核中，部分资料不可修改');
  const step = '修改场馆信息';
  actionLog?.([step]);
  const inner: ActionLog = (path = [], more = {}) => actionLog?.([step, ...path], more);
  enter({ to: 'StadiumManagePage', params: { actionLog: inner } });
}

export const ordersTip = () => orderTip(rootStore.stadium.getApplyStadiumByList ?? {});

/** The missed ones count as seen once their list covers the page. */
function clearMissed() {
  const { id, his_bill_count } = rootStore.stadium.getApplyStadiumByList ?? {};
  timers.after(500, () => seeMissed({ id, his_bill_count }));
}

export const orders: Entry = {
  act: clearMissed,
  to: 'BillPure',
  params: { from_source: 'bill', targetRoute: 'BillPure', timeType: 0 },
};

/** The page knows the manager by his token, which goes to the platform's own servers only. */
export function openListingNote() {
  const { auth, env, stadium } = rootStore;
  const url = `${env.getBaseUrl()}stadium/publicity?stadium_id=${Number(stadium.info.id) || 0}`;
  enter({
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
  if (!isUnbound(settlement)) return enter({ to: 'AccountTobeSettledNew' });
  const asked = { title: '您尚未绑定收款账号，绑定后可立即转出账户余额～', confirmText: '去绑定' };
  if (await confirm(asked)) enter(entries.receiveSetting);
}
