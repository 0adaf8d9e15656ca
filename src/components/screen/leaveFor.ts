import { rootStore } from 'kovan-state/rootStore';

/** From the end of a flow to a home. Where that isn't beneath, nothing of the flow stays under it: it would lead back. */
export function leaveFor(home: 'HomeTab' | 'WechatStadiumManagePage' | 'WechatStadiumManageMarket') {
  const { nav } = rootStore;
  if (!nav.containRouter(home)) nav.pop((nav.state?.routes.length ?? 1) - 1);
  nav.navigate(home);
}
