import { rootStore } from 'kovan-state/rootStore';

/**
 * Opens a home screen at the end of a flow. If it isn't open yet, closes the screens of the flow first, so
 * that going back doesn't return to them.
 */
export function exitFlowTo(home: 'HomeTab' | 'WechatStadiumManagePage' | 'WechatStadiumManageMarket') {
  const { nav } = rootStore;
  if (!nav.containRouter(home)) nav.pop((nav.state?.routes.length ?? 1) - 1);
  nav.navigate(home);
}
