/*
 * Asks the server for the user's invite state and keeps it as a boolean, which goes back to false
 * in `resetUser`.
 */
import { Base } from 'kovan-state/Base';
import { ifSameUser } from 'kovan-state/scope';
import { delay } from 'kovan-util/tools';
import { observable } from 'mobx';
import { applicationService } from '../accounts/applicationService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyState: ApplyStateStore;
  }
}

/** Whether the user has applied to join the platform. */
export class ApplyStateStore extends Base {
  @observable accessor state = false;
  readonly delay = delay;

  async fetchState() {
    const { data } = await ifSameUser(applicationService.getInviteState());
    // Missing or non-numeric data becomes NaN or 0, so it counts as not applied.
    this.state = Number(data) > 0;
  }

  resetUser() {
    this.state = false;
  }
}
