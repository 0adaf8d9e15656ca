import { rootStore } from 'kovan-state/rootStore';
import { hasRoute, type RouteName } from 'kovan-state/routes';
import { currentScope } from 'kovan-state/scope';
import { defaultLoadingText } from 'kovan-state/toast';
import type { Entry } from '@/components/entry';
import { timers } from '@/stores/core/timers';
import { openAiReport } from './aiReport';

export const pathOf = (label: string) => ['管理功能', '经营管理', label];

/**
 * Selects the bookings tab of the orders page. Also clears the badge for new orders on the tile that opens
 * the page, but only once the page covers the tile.
 */
export function beforeOrders() {
  const { billRecharge, homeStadiumManager } = rootStore;
  const { venue } = currentScope();
  timers.after(2000, () => venue === currentScope().venue && homeStadiumManager.clearNewBills());
  billRecharge.setRouteName('Bill');
}

/**
 * Opens a screen that is slow to appear, with a loading toast in the meantime. The toast doesn't appear if
 * the user lacks permission.
 */
function openWithLoading(to: RouteName) {
  const { nav, stadium } = rootStore;
  nav.guard(to, {}, () => {
    if (hasRoute(to)) stadium.toastLoadingShort(defaultLoadingText, 0.5);
    nav.navigatePure(to);
  });
}

const restringing = { path: pathOf('进入绑线管理'), needsAI: true };

/** What taps on the tiles of the management tab do. */
export const entries = {
  orders: { act: beforeOrders, to: 'Bill', params: { from_source: 'bill' } },
  blocks: { path: pathOf('包场管理'), to: 'StadiumGroundBookingWholeManagePage', open: openWithLoading },
  venue: { path: pathOf('进入场馆管理'), to: 'StadiumManagePage', open: openWithLoading },
  analysis: { path: pathOf('进入AI经营分析'), needsAI: true, to: 'BusinessAnalysisPage', open: openAiReport },
  finance: { needsAI: true, to: 'FinanceRobotPage', params: { key: 'stadium-financial-manage' } },
  training: { path: pathOf('进入培训管理'), to: 'StadiumTrainManageIndexPage' },
  restringing: { ...restringing, to: 'BindRecordManagePage' },
  closedRestringing: restringing,
  staff: { path: pathOf('进入账号管理'), to: 'UsersList' },
  ranking: { to: 'StadiumRankingPage' },
} satisfies Record<string, Entry>;
