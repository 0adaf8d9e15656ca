import { ACTIVITY_STATUS } from '@/stores/club/kinds';
import type { ClubActivity } from '@/stores/club/types';

const { CREATED, LAUNCH_SUCCESS, CREATE_ORDER } = ACTIVITY_STATUS;

/** What the manager can do with an activity; `isOwn` says that he has started it. */
export function actionsOf({ status, users_has_joined }: ClubActivity, isOwn: boolean) {
  const isOpen = [CREATED, LAUNCH_SUCCESS, CREATE_ORDER].includes(Number(status));
  const isIn = Number(users_has_joined) === 1;
  return {
    canCancel: isOpen && isOwn,
    canExit: isOpen && isIn && !isOwn,
    canJoin: isOpen && !isIn,
    /** Whoever has started or joined it has agreed to the rules. */
    mustAgree: isOpen && !isIn && !isOwn,
  };
}
