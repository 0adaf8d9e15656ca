import { sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { memberService, memberType } from '@/stores/members/memberService';

/**
 * While the venue is being set up, tells the servers whether it has any members (or players, depending on
 * `user_type`). Does nothing while `hasPeople` is undefined.
 *
 * If the manager is only going back (`isGoingBack`), just withdraws an earlier report that is no longer true.
 */
export async function reportHasPeople(
  user_type: number,
  hasPeople: boolean | undefined,
  isGoingBack = false,
) {
  const { stadium, applyProgress } = rootStore;
  if (stadium.is_demo_stadium_or_online || hasPeople === undefined) return;
  const wasReported = user_type === memberType ? applyProgress?.vipIsSetting : applyProgress?.userIsSetting;
  if (wasReported ? hasPeople : isGoingBack) return;
  const step = { stadium_id: currentScope().venue, status: hasPeople ? 1 : 2, user_type };
  await sendChange('people.tell', {
    send: () => memberService.postSureAdd(step),
    reload: applyProgress?.fetchList,
  });
}
