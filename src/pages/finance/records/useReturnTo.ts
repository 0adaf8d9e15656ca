import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { hasRoute } from 'kovan-state/routes';
import { useWayBack } from '@/components/screen/useWayBack';

export interface ReturnParams {
  /** The screen that the way back leads to. */
  fromPage?: string;
  /** Or else a tab of the home. */
  to?: string;
}

export function useReturnTo(navigation: Navigator, { fromPage, to }: ReturnParams) {
  const { nav } = rootStore;
  function leave() {
    if (!fromPage || !hasRoute(fromPage)) return nav.navigate('HomeTab', {}, to);
    // Opened above this screen, its own way back would lead here again, for ever.
    if (!nav.containRouter(fromPage)) nav.pop();
    nav.navigate(fromPage);
  }
  useWayBack(navigation, fromPage || to ? leave : undefined);
}
