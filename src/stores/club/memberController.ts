import { ClubController } from './ClubController';
import { clubService } from './clubService';
import { refreshMembers } from './events';
import { nameOf } from './texts';
import type { ClubMember } from './types';

const messageOf = ({ data }: { data: string | null }) => data ?? '';

/** Adds, removes and mutes members of a club. */
export class MemberController extends ClubController {
  postAddMember(user_id: number[]) {
    return this.changeClub('addMembers', {
      send: () => clubService.postAddMember({ user_id }),
      successText: messageOf,
      reload: refreshMembers,
    });
  }

  postRemoveMember(member: ClubMember) {
    return this.changeClub('removeMember', {
      send: () => clubService.postRemoveMember({ user_id: Number(member.user_id) }),
      successText: `已将球友${nameOf(member)}移出俱乐部`,
      reload: refreshMembers,
    });
  }

  /**
   * Mutes some members and lets others talk again. `onDone` runs after a success, even if the manager has
   * left the screen.
   */
  async postForbidMemberTalk(deny_users: number[], allow_users: number[], onDone = () => {}) {
    if (!deny_users.length && !allow_users.length) return;
    await this.changeClub('muteMembers', {
      send: () => clubService.postForbidMemberTalk({ deny_users, allow_users }),
      onSuccess: onDone,
      successText: messageOf,
      reload: refreshMembers,
    });
  }
}
