import { isRefusal } from 'kovan-util/apiResult';
import { quietly } from 'kovan-util/failure';
import { ClubController } from './ClubController';
import { clubService } from './clubService';
import { refreshClubs, refreshMembers } from './events';
import { nameOf } from './texts';
import type { ClubMember } from './types';

/** What a manager does with the members of a club. Every change reads the club and the lists anew. */
export class MemberController extends ClubController {
  postAddMember(user_id: number[]) {
    return this.#change(() => clubService.postAddMember({ user_id }));
  }

  postRemoveMember(member: ClubMember) {
    const done = `已将球友${nameOf(member)}移出俱乐部`;
    return this.#change(() => clubService.postRemoveMember({ user_id: Number(member.user_id) }), done);
  }

  /** Mutes some members and lets others talk again. */
  async postForbidMemberTalk(deny_users: number[], allow_users: number[]) {
    if (!deny_users.length && !allow_users.length) return;
    await this.#change(() => clubService.postForbidMemberTalk({ deny_users, allow_users }));
  }

  /** Without a text of its own it tells that of the reply. */
  #change(post: () => Promise<{ data: unknown }>, done?: string) {
    const send = () =>
      post().catch((cause) => {
        // Another manager was faster: what shows is no longer so.
        if (isRefusal(cause)) this.#refresh();
        throw cause;
      });
    return this.send('changeMembers', send, (data) => {
      this.toast(done ?? String(data ?? ''));
      this.#refresh();
    });
  }

  #refresh() {
    quietly(this.rootStore.club.clubInfoManagerControllerInstance.getClubDetail());
    refreshMembers();
    refreshClubs();
  }
}
