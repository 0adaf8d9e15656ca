import { ClubController } from './ClubController';
import { clubService } from './clubService';
import { refreshMembers } from './events';
import { nameOf } from './texts';
import type { ClubMember } from './types';

const textOf = ({ data }: { data: string | null }) => data ?? '';

/** What a manager does with the members of a club. */
export class MemberController extends ClubController {
  postAddMember(user_id: number[]) {
    return this.changeClub('addMembers', {
      send: () => clubService.postAddMember({ user_id }),
      done: textOf,
      reload: refreshMembers,
    });
  }

  postRemoveMember(member: ClubMember) {
    return this.changeClub('removeMember', {
      send: () => clubService.postRemoveMember({ user_id: Number(member.user_id) }),
      done: `已将球友${nameOf(member)}移出俱乐部`,
      reload: refreshMembers,
    });
  }

  /** Mutes some members and lets others talk again. `onDone` runs wherever the manager is by then. */
  async postForbidMemberTalk(deny_users: number[], allow_users: number[], onDone = () => {}) {
    if (!deny_users.length && !allow_users.length) return;
    await this.changeClub('muteMembers', {
      send: () => clubService.postForbidMemberTalk({ deny_users, allow_users }),
      after: onDone,
      done: textOf,
      reload: refreshMembers,
    });
  }
}
