import { cancelOverlays, raiseShield } from 'kovan-component/overlay';
import type { NavigationState } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteName } from 'kovan-util/requestParams';
import { openPendingLink, startScreens } from './links';
import { markOpened } from './ownScreens';

/** Follows every change of the root stack. */
export function onNavigation(state: NavigationState | undefined) {
  if (!state) return;
  const { config, nav, init, homeTab, stadium } = rootStore;
  const left = nav.topRoute;
  markOpened(state);
  nav.setRootState(state, ({ hasChanged, topRoute }) => {
    setRouteName(topRoute?.name ?? '');
    homeTab?.setCurrentRoute(topRoute?.name);
    homeTab?.keepVenue(left, state);
    if (!hasChanged) return;
    // The next screen may have 提交 where this one had 确定.
    raiseShield();
    // Midnight may have passed while another screen lay above.
    init?.onRefreshDateTime();
    if (topRoute?.name === 'HomeTab' && stadium?.isResignViewShowed && !stadium.ignoreResign)
      config.addHomeDialog({ name: 'checkAgreeResign' });
    openPendingLink();
  });
  // What belonged to the former screen would seem to be about this one. The start leads on by itself, under a dialog.
  const front = nav.topRoute?.key;
  if (left && left.key !== front && !startScreens.includes(left.name)) cancelOverlays(front);
}
