import { Base } from 'kovan-state/Base';
import { forUser } from 'kovan-state/scope';
import { delay } from 'kovan-util/tools';
import { observable } from 'mobx';
import { applicationService } from '../accounts/applicationService';

declare module 'kovan-state/rootStore' {
  interface Stores {
    applyState: ApplyStateStore;
  }
}

/** Whether the person has asked to enter the platform. */
export class ApplyStateStore extends Base {
  @observable accessor state = false;
  readonly delay = delay;

  async fetchState() {
    const { data } = await forUser(applicationService.getInviteState());
    this.state = Number(data) > 0;
  }

  resetUser() {
    this.state = false;
  }
}
