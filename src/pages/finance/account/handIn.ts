import { rootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';
import { firstFailure } from 'kovan-util/validate';
import { paperTypes } from '@/stores/apply/QualificationModel';

export const handingIn = 'ApplyController.handIn';

const papers = Object.keys(paperTypes);

/** What keeps the papers from being handed in. The application names the back of the card before its front. */
export function faultFromTop(): string | undefined {
  const { qualificationModel: model, errorModel } = rootStore.applyController;
  const rules = [...model.rules].sort(
    (one, other) => papers.indexOf(one.field) - papers.indexOf(other.field),
  );
  return firstFailure(model.data, rules)?.message ?? errorModel.fault;
}

/** Here the servers take the pictures from their checks: this sends nothing, but waits for the last verdict. */
export function handIn(goOn: () => void) {
  const { applyController: apply, stadium } = rootStore;
  return apply.baseFetch(handingIn, async () => {
    await inScope(apply.paperChecks.finished());
    const fault = faultFromTop();
    if (fault) return apply.toast(fault);
    stadium.updateAttr({ is_fill_qualification: 1 });
    quietly(stadium.fetchStadiumPureInfo(stadium.info.id, stadium.info));
    apply.toastSuccess('提交成功');
    await inScope(delay(300));
    goOn();
  });
}
