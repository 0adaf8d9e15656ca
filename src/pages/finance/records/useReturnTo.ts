import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { hasRoute } from 'kovan-state/routes';
import { useOnGoBack } from '@/components/screen/useOnGoBack';

export interface ReturnParams {
  /** Route of the screen to return to. */
  fromPage?: string;
  /** Tab of the home screen to return to, if there is no `fromPage`. */
  to?: string;
}

export function useReturnTo(navigation: Navigator, { fromPage, to }: ReturnParams) {
  const { nav } = rootStore;
  function leave() {
    if (!fromPage || !hasRoute(fromPage)) return nav.navigate('HomeTab', {}, to);
    // Closes this screen first if `fromPage` isn't in the stack: it would open above this screen, and going
    // back from it would lead here again, endlessly.
    if (!nav.containRouter(fromPage)) nav.pop();
    nav.navigate(fromPage);
  }
  useOnGoBack(navigation, fromPage || to ? leave : undefined);
}
