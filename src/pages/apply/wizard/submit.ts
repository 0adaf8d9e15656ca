import { confirm } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { whileAsked } from 'kovan-util/question';
import { mayOverlap } from '@/pages/venue/business/mayOverlap';
import type { PageFault } from '@/stores/apply/ErrorModel';
import { BUSINESS_INFO_PAGE, STADIUM_INFO_PAGE } from '@/stores/apply/pages';

export type Show = (page: number) => void;

/** For work after which something is asked or opened: rejects silently when another screen lies on top by then. */
export const onTop = <T>(work: Promise<T>): Promise<T> => whileAsked(() => rootStore.nav.topRoute?.key, work);

/** Leads to what keeps the application from going on. From now on the pages say themselves what they lack. */
export function refuse({ page, message }: PageFault, show: Show) {
  const { applyController: apply } = rootStore;
  apply.needValidDataByStep = true;
  apply.toast(message);
  show(page);
}

/** Answers no, and leads there, when prices overlap and aren't meant so. A tab may have led past the question. */
export async function areMeant(show: Show): Promise<boolean> {
  const { businessInfoModel: model, isPublic } = rootStore.applyController;
  // What players don't read yet is saved by itself when the app is put away.
  const isMeant = await mayOverlap(model, !isPublic(BUSINESS_INFO_PAGE));
  if (!isMeant) show(BUSINESS_INFO_PAGE);
  return isMeant;
}

/** Answers no, and leads there, when something is missing, was refused, or isn't meant so. */
export async function isComplete(show: Show, checkVideo: boolean): Promise<boolean> {
  const { applyController: apply } = rootStore;
  await onTop(apply.refresh());
  const fault = apply.getPageFault(checkVideo);
  if (fault) refuse(fault, show);
  return !fault && areMeant(show);
}

/** Pages may have been left without a save. Rejects when one can't be saved; that has been told. */
export async function saveAll(show: Show) {
  const { applyController: apply } = rootStore;
  try {
    await onTop(apply.savePages());
  } catch (cause) {
    if (apply.errorModel.data.enter_code) show(STADIUM_INFO_PAGE);
    throw cause;
  }
}

/** Hands the application in. */
export async function submit(show: Show) {
  const { applyController: apply, nav } = rootStore;
  if (!(await isComplete(show, true)) || !(await confirm({ title: '确认提交?' }))) return;
  await saveAll(show);
  const submitData = await apply.postAddStadiumSubmit((fault) => refuse(fault, show));
  nav.reset('ApplySucceedPage', { submitData });
}
