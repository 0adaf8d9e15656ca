import { confirm } from 'kovan-state/alerts';
import type { Navigator } from 'kovan-state/navigator';
import { rootStore } from 'kovan-state/rootStore';
import { Failure, ignoreFailure } from 'kovan-util/failure';
import { unsavedQuestion } from '@/components/screen/useLeaveQuestion';
import { BUSINESS_INFO_PAGE } from '@/stores/apply/pages';
import { confirmOverlaps, type ShowPage } from './submit';

/** Saves all unsaved pages. Resolves to false if the manager stays in the wizard to correct something. */
async function saveBeforeLeaving(navigation: Navigator, show: ShowPage): Promise<boolean> {
  const { applyController: apply } = rootStore;
  try {
    if (apply.unsavedPages.includes(BUSINESS_INFO_PAGE) && !(await confirmOverlaps(show))) return false;
    if (apply.unsavedPages.length) await apply.savePages(apply.unsavedPages);
    if (!apply.businessInfoModel.hasIncompleteEdits || !navigation.isFocused()) return true;
  } catch (cause) {
    // Don't ask about unsaved edits while another screen is on top: the question would seem to be about that
    // screen.
    if (Failure.from(cause).stale || !navigation.isFocused()) return true;
  }
  const leaves = await confirm(unsavedQuestion);
  if (leaves) apply.abandonEdits();
  else if (apply.businessInfoModel.hasIncompleteEdits) apply.businessInfoModel.validData();
  return leaves;
}

/**
 * Saves the venue's application and leaves the wizard. Called when the manager goes back from the first page.
 */
export async function saveAndLeave(navigation: Navigator, show: ShowPage) {
  const { applyController, message, nav, stadium } = rootStore;
  // If there is nothing to save, go on without `await`. Shortly after the browser's back button is pressed,
  // the browser restores the page's URL, which would undo any later navigation.
  const { unsavedPages, businessInfoModel } = applyController;
  if (
    (unsavedPages.length || businessInfoModel.hasIncompleteEdits) &&
    !(await saveBeforeLeaving(navigation, show))
  )
    return;
  if (!navigation.isFocused()) return;
  // If one page couldn't be saved, save the others now, before the home screen below reloads the venue's
  // application.
  applyController.saveInBackground(applyController.getStadiumId());
  if (nav.isSingleStack) return applyController.backToIntroPage();
  nav.pop();
  ignoreFailure(stadium.fetchList(false));
  message.getData();
}
