import { Base } from 'kovan-state/Base';
import type { RouteName } from 'kovan-state/routes';
import { openLoading } from 'kovan-state/toast';
import { settings } from 'kovan-util/settings';

declare module 'kovan-state/rootStore' {
  interface Stores {
    web: WebStore;
  }
}

/** What the pages that show web pages share. */
export class WebStore extends Base {
  /** Whoever doesn't want to wait for a slow page can go back. */
  override toastLoading(text = '加载中') {
    openLoading(text, this, undefined, false);
  }

  /** The page has loaded. A toast that another store has opened meanwhile stays. */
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
