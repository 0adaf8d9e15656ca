import { rootStore } from 'kovan-state/rootStore';
import { ifSameVenue } from 'kovan-state/scope';
import { ignoreFailure } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { firstFailure } from 'kovan-util/validate';
import { paperTypes } from '@/stores/apply/QualificationModel';

export const handInAction = 'ApplyController.handIn';

const documentFields = Object.keys(paperTypes);

/**
 * Returns why the documents can't be handed in. Checks them from top to bottom, unlike the model's own
 * `rules`, which check the back of the identity card before its front.
 */
export function firstDocumentFault(): string | undefined {
  const { qualificationModel: model, errorModel } = rootStore.applyController;
  const rules = [...model.rules].sort(
    (one, other) => documentFields.indexOf(one.field) - documentFields.indexOf(other.field),
  );
  return firstFailure(model.data, rules)?.message ?? errorModel.fault;
}

/**
 * Hands in the documents. Nothing is sent, because the servers already received each picture when they
 * checked it. This only waits for the last check.
 */
export function handIn(onDone: () => void) {
  const { applyController: apply, stadium } = rootStore;
  return apply.baseFetch(handInAction, async () => {
    await ifSameVenue(apply.paperChecks.finished());
    const fault = firstDocumentFault();
    if (fault) return apply.toast(fault);
    stadium.updateAttr({ is_fill_qualification: 1 });
    ignoreFailure(stadium.fetchStadiumPureInfo(stadium.info.id, stadium.info));
    apply.toastSuccess('提交成功');
    await ifSameVenue(delay(300));
    onDone();
  });
}
