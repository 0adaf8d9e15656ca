import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { ifUnchanged } from 'kovan-util/ifUnchanged';
import { confirmOverlappingPrices } from '@/pages/venue/business/confirmOverlappingPrices';
import type { PageFault } from '@/stores/apply/ErrorModel';
import { BUSINESS_INFO_PAGE, STADIUM_INFO_PAGE } from '@/stores/apply/pages';

export type ShowPage = (page: number) => void;

/**
 * Waits for `work`, but rejects silently if another screen is on top by then. Use it before showing a dialog
 * or opening a new screen.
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
 * Resolves to true unless prices overlap by mistake. In that case, shows the page with the prices. That
 * page's own button asks the same question, but the manager may have left the page through a tab.
 */
export async function confirmOverlaps(show: ShowPage): Promise<boolean> {
  const { businessInfoModel: model, isPublic } = rootStore.applyController;
  // Until players can see the prices, they are also saved automatically, without this question. So ask even
  // if they haven't changed since the last save.
  const isConfirmed = await confirmOverlappingPrices(model, !isPublic(BUSINESS_INFO_PAGE));
  if (!isConfirmed) show(BUSINESS_INFO_PAGE);
  return isConfirmed;
}

/**
 * Loads the latest version of the application. Resolves to true if it can be submitted or, if `checkVideo` is
 * false, signed on video. If something is missing, was rejected or isn't intended, shows the page that it is
 * on.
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

/** Submits the application, once it is complete and the manager has confirmed. */
export async function submit(show: ShowPage) {
  const { applyController: apply, nav } = rootStore;
  if (!(await checkApplication(show, true)) || !(await confirm({ title: '确认提交?' }))) return;
  await saveAll(show);
  const submitData = await apply.postAddStadiumSubmit((fault) => showFault(fault, show));
  nav.reset('ApplySucceedPage', { submitData });
}
