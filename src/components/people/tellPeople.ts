import { sendChange } from 'kovan-state/alerts';
import { rootStore } from 'kovan-state/rootStore';
import { currentScope } from 'kovan-state/scope';
import { memberService, memberType } from '@/stores/members/memberService';

/**
 * While the venue applies: tells whether it has members, or ordinary players. Going back only corrects what was
 * told before, and what isn't known is never told.
 */
export async function tellPeople(user_type: number, hasSome: boolean | undefined, fromBack = false) {
  const { stadium, applyProgress } = rootStore;
  if (stadium.is_demo_stadium_or_online || hasSome === undefined) return;
  const isTold = user_type === memberType ? applyProgress?.vipIsSetting : applyProgress?.userIsSetting;
  if (isTold ? hasSome : fromBack) return;
  const step = { stadium_id: currentScope().venue, status: hasSome ? 1 : 2, user_type };
  await sendChange('people.tell', {
    send: () => memberService.postSureAdd(step),
    reload: applyProgress?.fetchList,
  });
}
