import { blockTaps, cancelOverlays } from 'kovan-component/overlay';
import type { NavigationState } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteName } from 'kovan-util/requestParams';
import { openPendingLink, startScreens } from './links';
import { recordScopes } from './scopedRouter';

/** Runs after every change of the root stack. */
export function onNavigation(state: NavigationState | undefined) {
  if (!state) return;
  const { config, nav, init, homeTab, stadium } = rootStore;
  const left = nav.topRoute;
  recordScopes(state);
  nav.setRootState(state, ({ hasChanged, topRoute }) => {
    setRouteName(topRoute?.name ?? '');
    homeTab?.setCurrentRoute(topRoute?.name);
    homeTab?.restoreHomeVenue(left, state);
    if (!hasChanged) return;
    // Blocks the second tap of a double tap: the next screen may have 提交 where this one had 确定.
    blockTaps();
    // Refresh the date, as midnight may have passed while another screen was on top.
    init?.onRefreshDateTime();
    if (topRoute?.name === 'HomeTab' && stadium?.isResignViewShowed && !stadium.ignoreResign)
      config.addHomeDialog({ name: 'checkAgreeResign' });
    openPendingLink();
  });
  // Close the overlays of the previous screen, which would seem to belong to the new one. Keep those of a
  // start screen: it opens the next screen by itself, even while a dialog is open.
  const front = nav.topRoute?.key;
  if (left && left.key !== front && !startScreens.includes(left.name)) cancelOverlays(front);
}
