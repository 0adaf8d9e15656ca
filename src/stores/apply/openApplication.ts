import { rootStore } from 'kovan-state/rootStore';
import { ignoreFailure } from 'kovan-util/failure';

/**
 * Opens the wizard for joining the platform with the latest application of the venue `stadium_id`, or with a
 * new one if `stadium_id` is 0.
 *
 * Shows the page that `choosePage` returns once the application has loaded. Without `choosePage`, shows the
 * page with a rejection to fix or, if there is none, the first incomplete page.
 */
export function openApplication(stadium_id = 0, choosePage?: () => number, more: object = {}) {
  const { boot, nav, stadium } = rootStore;
  const from = nav.topRoute?.key;
  const open = async () => {
    await boot.loadStores('all');
    const { applyController: apply } = rootStore;
    // Keep the changes of a wizard that is already open below this screen, perhaps for another venue.
    const { isOpen } = apply;
    if (isOpen && apply.isForVenue(stadium_id)) await apply.refresh();
    else {
      if (isOpen) await apply.savePages(apply.unsavedPrivatePages);
      await apply.getStadiumInfo({ stadium_id });
      // Restore stored changes for a wizard that was already open. A newly opened one does so by itself.
      if (isOpen) await apply.restoreDraft();
    }
    if (nav.topRoute?.key === from)
      apply.jumpToPage({ ...more, ...(choosePage && { force: true, toPage: choosePage() }) });
  };
  return ignoreFailure(stadium.fetchWith('openApplication', open).catch(stadium.rejectWith));
}
