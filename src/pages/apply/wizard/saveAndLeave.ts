import { confirm } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { Failure, quietly } from 'kovan-util/failure';
import { unsaved } from '@/components/screen/useLeaveQuestion';
import { BUSINESS_INFO_PAGE } from '@/stores/apply/pages';
import { areMeant, type Show } from './submit';

/** Answers no when the manager stays because something couldn't be saved. */
async function mayLeave(navigation: Navigator, show: Show): Promise<boolean> {
  const { applyController: apply } = rootStore;
  try {
    if (apply.unsavedPages.includes(BUSINESS_INFO_PAGE) && !(await areMeant(show))) return false;
    if (apply.unsavedPages.length) await apply.savePages(apply.unsavedPages);
    if (!apply.businessInfoModel.hasBegun || !navigation.isFocused()) return true;
  } catch (cause) {
    // Over another screen the question would seem to be about that.
    if (Failure.from(cause).stale || !navigation.isFocused()) return true;
  }
  const leaves = await confirm(unsaved);
  if (leaves) apply.giveUp();
  else if (apply.businessInfoModel.hasBegun) apply.businessInfoModel.validData();
  return leaves;
}

/** The way back from the first page. */
export async function saveAndLeave(navigation: Navigator, show: Show) {
  const { applyController, message, nav, stadium } = rootStore;
  // Without a save at once: a moment later the browser is restoring its address.
  const { unsavedPages, businessInfoModel } = applyController;
  if ((unsavedPages.length || businessInfoModel.hasBegun) && !(await mayLeave(navigation, show))) return;
  if (!navigation.isFocused()) return;
  // Before the home below reads the application again: one page may have been refused, and the others not.
  applyController.keepChanges(applyController.getStadiumId());
  if (nav.isSingleStack) return applyController.backToIntroPage();
  nav.pop();
  quietly(stadium.fetchList(false));
  message.getData();
}
