import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { confirmOverlappingPrices } from '@/pages/venue/business/confirmOverlappingPrices';
import type { PageFault } from '@/stores/apply/ErrorModel';
import { BUSINESS_INFO_PAGE, STADIUM_INFO_PAGE } from '@/stores/apply/pages';

export type ShowPage = (page: number) => void;

/**
 * Waits for `work`, but rejects without a message if another screen is on top by then. Use it before showing
 * a dialog or opening a new screen.
 */
export const ifStillOnTop = <T>(work: Promise<T>): Promise<T> =>
  ifUnchanged(() => rootStore.nav.topRoute?.key, work);

/** Shows an error and the page that it is on. From now on, every page shows what it is missing. */
export function showFault({ page, message }: PageFault, show: ShowPage) {
  const { applyController: apply } = rootStore;
  apply.needValidDataByStep = true;
  apply.toast(message);
  show(page);
}

/**
 * Asks whether overlapping prices are intentional, if there are any. If they aren't, shows the page with the
 * prices and resolves to false. The button on that page asks the same question, but the manager may have left
 * the page through a tab.
 */
export async function confirmOverlaps(show: ShowPage): Promise<boolean> {
  const { businessInfoModel: model, isPublic } = rootStore.applyController;
  // Until players can see the prices, edited prices are also saved automatically, without this question. So
  // ask even if nothing has changed since the last save.
  const isConfirmed = await confirmOverlappingPrices(model, !isPublic(BUSINESS_INFO_PAGE));
  if (!isConfirmed) show(BUSINESS_INFO_PAGE);
  return isConfirmed;
}

/**
 * Loads the latest version of the venue's application. Resolves to true if nothing is missing or rejected,
 * and any overlapping prices are intentional. Otherwise, shows the page with the problem.
 *
 * If `checkVideo` is false, a rejected signing video doesn't matter, because the manager is about to record a
 * new one.
 */
export async function checkApplication(show: ShowPage, checkVideo: boolean): Promise<boolean> {
  const { applyController: apply } = rootStore;
  await ifStillOnTop(apply.refresh());
  const fault = apply.getPageFault(checkVideo);
  if (fault) showFault(fault, show);
  return !fault && confirmOverlaps(show);
}

/**
 * Saves all pages, because tabs switch pages without saving. If a page can't be saved, shows the error and
 * then rejects.
 */
export async function saveAll(show: ShowPage) {
  const { applyController: apply } = rootStore;
  try {
    await ifStillOnTop(apply.savePages());
  } catch (cause) {
    if (apply.errorModel.data.enter_code) show(STADIUM_INFO_PAGE);
    throw cause;
  }
}

/** Submits the venue's application if it is complete and the manager confirms. */
export async function submit(show: ShowPage) {
  const { applyController: apply, nav } = rootStore;
  if (!(await checkApplication(show, true)) || !(await confirm({ title: '确认提交?' }))) return;
  await saveAll(show);
  const submitData = await apply.postAddStadiumSubmit((fault) => showFault(fault, show));
  nav.reset('ApplySucceedPage', { submitData });
}
