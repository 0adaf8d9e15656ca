import { Base } from 'kovan-state/Base';

declare module 'kovan-state/rootStore' {
  interface Stores {
    stadiumUser: StadiumUserStore;
  }
}

/** The signed-in user's `stadium_user` record. The `user` store sets it. */
export class StadiumUserStore extends Base {
  init() {}

  reset() {
    this.setInfo();
  }

  resetUser() {
    this.reset();
  }
}
