import { raiseShield } from 'kovan-component/overlay';
import type { NavigationState } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { setRouteName } from 'kovan-util/requestParams';
import { openPendingLink } from './links';

/** Follows every change of the root stack. */
export function onNavigation(state: NavigationState | undefined) {
  if (!state) return;
  const { config, nav, init, homeTab, stadium } = rootStore;
  nav.setRootState(state, ({ hasChanged, topRoute }) => {
    setRouteName(topRoute?.name ?? '');
    homeTab?.setCurrentRoute(topRoute?.name);
    if (!hasChanged) return;
    // The next screen may have 提交 where this one had 确定.
    raiseShield();
    // Midnight may have passed while another screen lay above.
    if (topRoute?.name === 'HomeTab') init?.followDay();
    if (topRoute?.name === 'HomeTab' && stadium?.isResignViewShowed && !stadium.ignoreResign)
      config.addHomeDialog({ name: 'checkAgreeResign' });
    openPendingLink();
  });
}
