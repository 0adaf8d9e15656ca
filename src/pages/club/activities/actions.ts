import { ACTIVITY_STATUS } from '@/stores/club/kinds';
import type { ClubActivity } from '@/stores/club/types';

const { CREATED, LAUNCH_SUCCESS, CREATE_ORDER } = ACTIVITY_STATUS;

/** Returns what the manager can do with an activity. `isOwn`: whether they created it. */
export function actionsOf({ status, users_has_joined }: ClubActivity, isOwn: boolean) {
  const isOpen = [CREATED, LAUNCH_SUCCESS, CREATE_ORDER].includes(Number(status));
  const isParticipant = Number(users_has_joined) === 1;
  return {
    canCancel: isOpen && isOwn,
    canExit: isOpen && isParticipant && !isOwn,
    canJoin: isOpen && !isParticipant,
    /** Whether joining requires agreeing to the rules. The organiser and the players have already agreed. */
    mustAgree: isOpen && !isParticipant && !isOwn,
  };
}
