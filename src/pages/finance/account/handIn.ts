import { rootStore } from 'kovan-state/rootStore';
import { inScope } from 'kovan-state/scope';
import { quietly } from 'kovan-util/failure';
import { delay } from 'kovan-util/tools';

export const handingIn = 'ApplyController.handIn';

/** The servers have the pictures from their checks: this sends nothing, but waits for the last verdict. */
export function handIn(goOn: () => void) {
  const { applyController: apply, stadium } = rootStore;
  return apply.baseFetch(handingIn, async () => {
    await inScope(apply.paperChecks.finished());
    if (!apply.qualificationModel.validData() || !apply.errorModel.validData()) return;
    stadium.updateAttr({ is_fill_qualification: 1 });
    quietly(stadium.fetchStadiumPureInfo(stadium.info.id, stadium.info));
    apply.toastSuccess('提交成功');
    await inScope(delay(300));
    goOn();
  });
}
