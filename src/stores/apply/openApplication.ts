import { rootStore } from 'kovan-state/rootStore';
import { quietly } from 'kovan-util/failure';

/**
 * Opens the wizard with a venue's application as the servers have it; 0 begins a new one. It shows the page with
 * something to mend, or the one that `choosePage` names once the application is there.
 */
export function openApplication(stadium_id = 0, choosePage?: () => number, more: object = {}) {
  const { boot, nav, stadium } = rootStore;
  const from = nav.topRoute?.key;
  const open = async () => {
    await boot.loadStores('all');
    const { applyController: apply } = rootStore;
    // A wizard may lie below the question that led here, also that of another venue.
    const { isOpen } = apply;
    if (isOpen && apply.holds(stadium_id)) await apply.refresh();
    else {
      if (isOpen) await apply.savePages(apply.privatePages);
      await apply.getStadiumInfo({ stadium_id });
      // A new one does so by itself.
      if (isOpen) await apply.resume();
    }
    if (nav.topRoute?.key === from)
      apply.jumpToPage({ ...more, ...(choosePage && { force: true, toPage: choosePage() }) });
  };
  return quietly(stadium.fetchWith('openApplication', open).catch(stadium.rejectWith));
}
