import { Base } from 'kovan-state/Base';
import type { Change } from 'kovan-state/change';
import { ignoreFailure } from 'kovan-util/failure';
import { refreshClubs } from './events';

/** Base class of the club store's controllers. */
export class ClubController extends Base {
  /**
   * Like `sendChange`, but for changes to the current club: also reloads the club's record and the list of
   * clubs.
   */
  protected changeClub<Reply>(name: string, change: Change<Reply>): Promise<Reply> {
    return this.sendChange(name, {
      message: '正在处理中',
      ...change,
      reload: () => {
        refreshClubs();
        ignoreFailure(this.rootStore.club.clubInfoManagerControllerInstance.getClubDetail());
        return change.reload?.();
      },
    });
  }
}
