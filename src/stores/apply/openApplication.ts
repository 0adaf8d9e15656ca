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
    if (apply.isOpen) await apply.savePages(apply.unsavedPages);
    await apply.getStadiumInfo({ stadium_id });
    if (nav.topRoute?.key === from)
      apply.jumpToPage({ ...more, ...(choosePage && { force: true, toPage: choosePage() }) });
  };
  return quietly(stadium.fetchWith('openApplication', open).catch(stadium.rejectWith));
}
