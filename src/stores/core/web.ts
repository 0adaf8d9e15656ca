import { Base } from 'kovan-state/Base';
import type { RouteName } from 'kovan-state/routes';
import { openLoading } from 'kovan-state/toast';
import { settings } from 'kovan-util/settings';

declare module 'kovan-state/rootStore' {
  interface Stores {
    web: WebStore;
  }
}

/** Shared by the screens that show web pages. */
export class WebStore extends Base {
  /** Shows a loading toast that doesn't block taps, so that the manager can leave a slow page. */
  override toastLoading(text = '加载中') {
    openLoading(text, this, undefined, false);
  }

  /** Closes the loading toast once the page has loaded, unless another store has opened one meanwhile. */
  closeLoading() {
    if (this.toastLoadingKey) this.toastClose();
  }

  navigate(route: RouteName, params: object = {}) {
    this.rootStore.nav.getNavigation()?.navigate(route, params);
  }

  onRobotMore() {
    this.navigate('WebEmptyHeader', { url: settings.campaignPage, onBack: true });
  }
}
