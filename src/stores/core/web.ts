import { Base } from 'kovan-state/Base';
import { settings } from 'kovan-util/settings';

declare module 'kovan-state/rootStore' {
  interface Stores {
    web: WebStore;
  }
}

/** What the pages that show web pages share. */
export class WebStore extends Base {
  override toastLoading(text = '加载中') {
    super.toastLoading(text);
  }

  navigate(route: string, params: object = {}) {
    this.rootStore.nav.getNavigation()?.navigate(route, params);
  }

  onRobotMore() {
    this.navigate('WebEmptyHeader', { url: settings.campaignPage, onBack: true });
  }
}
