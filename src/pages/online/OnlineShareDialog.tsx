import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';

/** Shows the poster of a venue that has gone online. Only the icon below it closes the dialog. */
export const OnlineShareDialog = {
  async show() {
    const [{ Content }] = await Promise.all([import('./OnlinePoster'), rootStore.boot.loadStores('all')]);
    return confirm({
      title: <Content />,
      width: 718,
      footerVisible: false,
      withClose: true,
      withCloseCancelCallback: true,
      backWithCancel: false,
      canCancel: false,
    });
  },
};
