import { Base } from 'kovan-state/Base';
import type { Change } from 'kovan-state/change';
import { quietly } from 'kovan-util/failure';
import { refreshClubs } from './events';

/** Base of the club store's controllers. */
export class ClubController extends Base {
  /** `sendChange` for the current club: its record and the list of clubs are read again too. */
  protected changeClub<Reply>(name: string, what: Change<Reply>): Promise<Reply> {
    return this.sendChange(name, {
      message: '正在处理中',
      ...what,
      reload: () => {
        refreshClubs();
        quietly(this.rootStore.club.clubInfoManagerControllerInstance.getClubDetail());
        return what.reload?.();
      },
    });
  }
}
